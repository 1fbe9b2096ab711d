namespace Quorvel.Game.Events;

/// <summary>A player's Lunar New Year.</summary>
public struct LNY
{
    public string? code, endDate;
    public bool forceUpdate;
    public long remainTimeEndEvent, remainTimeEndReward, timeRemain;
    public int id, sequence, lastDayLogin, tier, unlockAdvance, upgradeAdvance, ticket, envelopes, blossom, envelopesLeaderBoard, level, timeEarn;
    public int[]? basicsReceived, advancesReceived1, advancesReceived2, advancesReceived3, progressAchievement, stageAchievement, progressMission,
        stageMission, packTime, packTimeNew;
    public Dictionary<string, int>? dictFriend;
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredLNY : SeasonRecord
{
    public long remainTimeEndReward, timeRemain;
    public int lastDayLogin, ticket, envelopes, blossom, envelopesLeaderBoard, level, timeEarn;
    public int[]? packTimeNew;
    public Dictionary<string, int>? dictFriend;

    public static implicit operator ObscuredLNY(LNY record) => Twin.Of<ObscuredLNY>(record);

    public static implicit operator LNY(ObscuredLNY copy) => Twin.Of<LNY>(copy);
}
