/*
 * Holds the numbers that a plain ship's bullets and guns read through Instance, and the values it
 * begins a level with. On wake it sets numItemPowerGet to 0, looks up the name and bonuses of the
 * ship in use, and then sets lives, gold chance and drone powers. A ship on trial takes the place
 * of the saved one in that lookup.
 */
using static Quorvel.Game.Flow.GameContext;

namespace Quorvel.Game.Combat;

/// <summary>How strong a plain ship's weapons are, and what it begins a level with.</summary>
public sealed partial class GetDataShopToMain : QuorvelSDK.CrossPromotion.Singleton<GetDataShopToMain>
{
    private const int LivesAlone = 199, LivesInDuel = 3;

    /// <summary>By ship type, from 1.</summary>
    private static readonly (string Name, int Power, int Lives)[] Planes =
        [("Plane1", 0, 0), ("Plane2", 1, 0), ("Plane3", 2, 1), ("Plane4Noel", 1, 1), ("Plane5Noel", 2, 2), ("Plane6", 1, 1), ("Plane7", 3, 3)];

    /// <summary>
    /// Bullets read their power whenever they are enabled, but PlayerShoot copies quantity and
    /// speed only in SetDataWeaponSystem, so a later change to those two waits for its next call.
    /// </summary>
    public int mainWeaponPower = 100, mainWeaponQuantity = 3, missilePower = 150, windSlashPower = 200, secondaryWeaponPower = 400;
    public int powerWingman1Galting, powerWingman2AutoGalting, powerWingman3Laser, powerWingman4DouleGalting, powerWingman5HomingMissile;
    public float mainWeaponSpeed = 14;

    public int lifeQuantity { get; private set; }

    public int goldDropChance { get; private set; }

    /// <summary>None for a later ship.</summary>
    public string? namePlaneUse { get; private set; }

    public int powerBonusPlane { get; private set; }

    public int lifeBonusPlane { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        numItemPowerGet = 0;
        GetDataItemBonus();
        GetValueBullet();
        ShowWingmanChoose();
    }

    private void GetDataItemBonus()
    {
        // Type 7 reads Planes[6] and gets 3 and 3. A type outside 1 to 7 yields the default tuple:
        // a null name and two zeros.
        var isTried = ModeRules.Now.Tries(TypeOpenPopupFromTry.Aircraft);
        (namePlaneUse, powerBonusPlane,
            lifeBonusPlane) = Planes.ElementAtOrDefault((isTried ? CacheGame.GetZizurShipUserTry() : CacheGame.GetZizurShipUserSelected()) - 1);
    }

    private void GetValueBullet() => (lifeQuantity, goldDropChance) = (BattleState.IsAgainstPlayers ? LivesInDuel : LivesAlone, 1);

    private void ShowWingmanChoose() =>
        powerWingman1Galting = powerWingman2AutoGalting = powerWingman3Laser = powerWingman4DouleGalting = powerWingman5HomingMissile = 1;
}
