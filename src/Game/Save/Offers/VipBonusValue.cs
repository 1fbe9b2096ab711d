namespace Quorvel.Game.Meta;

/// <summary>The perks of the player's VIP level; all 0 without one. Shares are fractions: 0.05 is 5 %.</summary>
public static partial class VipBonusValue
{
    private static readonly VipBonusValueSheetSource None = new();

    private static VipBonusValueSheetSource _perks = None;
    private static int _edition = -1;

    public static float percentBonusAircraftDamage => Math.Max(0, Perks.aircraftDamage);
    public static float percentBonusAircraftHP => Math.Max(0, Perks.aircraftHP);
    public static float percentBonusDroneDamage => Math.Max(0, Perks.droneDamage);
    public static float percentBonusWingSkillDamage => Math.Max(0, Perks.wingDamage);
    public static float percentBonusCollectGold => Math.Max(0, Perks.collectGold);
    public static int useSkillAircraftBonus => Math.Max(0, Perks.aircraftSkillNum);
    public static int useSkillWingBonus => Math.Max(0, Perks.wingSkillNumber);
    public static int dailyKeyGolden => Math.Max(0, Perks.keyGolden);
    public static int dailyKeyMystic => Math.Max(0, Perks.keyMystic);
    public static int dailyKeyEngine => Math.Max(0, Perks.keyEngine);
    public static int dailyBooster => Math.Max(0, Perks.dailyBooster);
    public static float rewardsDailyTask => Math.Max(0, Perks.dailyMissionReward);
    public static float thirtyDaysBonus => Math.Max(0, Perks.loginReward);
    public static int itempPowerUpDrop => Math.Max(0, Perks.powerupStartInGame);
    public static float dailyGoldLimit => Math.Max(0, Perks.dailyGoldLimit);
    public static int numberHelperExploration => Math.Max(0, Perks.numberHelperExploration);
    public static int ticketLuckyWheel => Math.Max(0, Perks.ticketLuckyWheel);
    public static int aircraftRandomCard => Math.Max(0, Perks.randomAircraftCard);
    public static int droneRandomCard => Math.Max(0, Perks.randomDroneCard);
    public static int wingRandomCard => Math.Max(0, Perks.randomWingCard);
    public static int timeBonusVip => Math.Max(0, Perks.timeBonusClanWar);

    // Another save, another level.
    private static VipBonusValueSheetSource Perks => _edition == Prefs.Edition ? _perks : Read(CachePvp.GetVipFromVipPoint(CachePvp.myVipPoint));

    /// <summary>Takes the perks of the level that the player has now.</summary>
    public static void GetVipBonusValue() => Read(CachePvp.myVip);

    private static VipBonusValueSheetSource Read(int level)
    {
        _edition = Prefs.Edition;
        return _perks = level < 1 ? None : VipBonusValueSheetSource.Get(level);
    }
}
