/*
 * Holds a player's Zezi Ruvuzed as a plain struct, which the messages carry, and as a class to
 * work on. The two declare the same fields and must be kept in step when one changes.
 */
namespace Quorvel.Game.Events;

/// <summary>A player's Zezi Ruvuzed.</summary>
public struct ZeziRuvuzed
{
    public string? code, endDate;
    public bool forceUpdate;
    public long remainTimeEndEvent;
    public int id, sequence, lastDayLogin, tier, unlockAdvance, upgradeAdvance, medal, medalTier, medalLeaderBoard, card, spinTime, dropCardToday,
        totalOpenCard;
    public int[]? basicsReceived, advancesReceived1, advancesReceived2, advancesReceived3, progressAchievement, stageAchievement, progressMission,
        stageMission, packTime, specialsTime, timeChargeShop;
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredZeziRuvuzed
{
    public string? code, endDate;
    public bool forceUpdate;
    public long remainTimeEndEvent;
    public int id, sequence, lastDayLogin, tier, unlockAdvance, upgradeAdvance, medal, medalTier, medalLeaderBoard, card, spinTime, dropCardToday,
        totalOpenCard;
    public int[]? basicsReceived, advancesReceived1, advancesReceived2, advancesReceived3, progressAchievement, stageAchievement, progressMission,
        stageMission, packTime, specialsTime, timeChargeShop;

    /// <summary>
    /// Converts without a cast and yields a separate object: a new card count set on it does not
    /// reach the struct it came from.
    /// </summary>
    public static implicit operator ObscuredZeziRuvuzed(ZeziRuvuzed record) => Twin.Of<ObscuredZeziRuvuzed>(record);

    /// <summary>
    /// The way back, needed before changed numbers can go out in CSUpdateZeziRuvuzed, which takes
    /// the struct.
    /// </summary>
    public static implicit operator ZeziRuvuzed(ObscuredZeziRuvuzed copy) => Twin.Of<ZeziRuvuzed>(copy);
}
