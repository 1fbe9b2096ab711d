/*
 * Numbers the drones; the number less one finds a description, and it also forms the card's name,
 * as in Drone11Card for Zipzap.
 */
namespace Quorvel.Game.Data;

/// <summary>The drones that fly beside the ship.</summary>
public enum WingmanTypeEnum
{
    None = 0, GatlingGun = 1, AutoGatlingGun = 2, Lazer = 3, DoubleGalting = 4, HomingMissile = 5, Splasher = 6,
    LightningBlade = 7, Calamity = 8, Salvation = 9, Starlight = 10, Zipzap = 11, Fireman = 12, GreatGatling = 13,
    Lightsaber = 14, Salvamity = 15, HomingStarlight = 16, Zipling = 17, Splashman = 18, MagicWheel = 19,
    CrystalArcheno = 20, MagicArcher = 21, Cyclops = 22, DeathRay = 23, DoubleDeathRay = 24,
}
