/*
 * Numbers the wings; HangarValue finds texts by these numbers and card names are built from them,
 * as Wing7Card is for WingOfArtemis, so a wing must keep its number.
 */
namespace Quorvel.Game.Data;

/// <summary>The wings a ship can wear.</summary>
public enum WingTypeEnum
{
    None = 0, WingOfJustice = 1, WingOfRedemption = 2, WingOfResolution = 3, WingOfDestruction = 4, WingOfGrace = 5,
    WingOfVoid = 6, WingOfArtemis = 7, WingOfLastStand = 8, WingOfTheIllusion = 9, WingOfTransfusion = 10,
    WingOfCrystalShield = 11, WingOfSilverArmor = 12, WingValkyrie = 13, WingNullSphere = 14, WingLastRedemption = 15,
    WingHallucinate = 16, WingGracelution = 17, WingArtemisShield = 18, WingOfHoloGranny = 19, WingOfGranite = 20,
    WingHoloGranite = 21, WingOfKamikaze = 22, WingOfNitroman = 23, WingKamikazeman = 24,
}
