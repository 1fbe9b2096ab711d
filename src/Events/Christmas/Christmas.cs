/*
 * Holds a player's Christmas progress twice, as the plain Christmas struct and as the
 * ObscuredChristmas object that is worked on, with implicit conversions through Twin.Of both ways.
 */
namespace Quorvel.Game.Events;

/// <summary>A player's Christmas.</summary>
public struct Christmas
{
    public string? code, endDate;
    public bool forceUpdate;
    public long remainTimeEndEvent;
    public int id, sequence, lastDayLogin, tier, unlockAdvance, upgradeAdvance, cookies, cookiesLeaderBoard, level, timePlay, ticket, cookiesForTier;
    /// <summary>
    /// These arrays may be null, so readers need a fallback, as ChristmasRules has when it reads
    /// socks.
    /// </summary>
    public int[]? basicsReceived, advancesReceived1, advancesReceived2, advancesReceived3, progressAchievement, stageAchievement, progressMission,
        stageMission, packTime, socks, exchangeTime;
    public int timePlayGem;
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredChristmas : SeasonRecord
{
    public int lastDayLogin, cookies, cookiesLeaderBoard, level, timePlay, ticket, cookiesForTier;
    public int[]? socks, exchangeTime;

    public static implicit operator ObscuredChristmas(Christmas record) => Twin.Of<ObscuredChristmas>(record);

    public static implicit operator Christmas(ObscuredChristmas copy) => Twin.Of<Christmas>(copy);
}
