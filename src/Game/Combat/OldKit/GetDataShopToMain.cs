namespace Quorvel.Game.Combat;

/// <summary>How strong a plain ship's weapons are; they start at what a new player has.</summary>
public sealed class GetDataShopToMain
{
    public int mainWeaponPower = 100, mainWeaponQuantity = 3, missilePower = 150, windSlashPower = 200, secondaryWeaponPower = 400;
    public int powerWingman1Galting = 50, powerWingman2AutoGalting = 50, powerWingman3Laser = 75, powerWingman4DouleGalting = 50, powerWingman5HomingMissile = 80;
    public float mainWeaponSpeed = 14;

    public static GetDataShopToMain Instance { get; } = new();
}
