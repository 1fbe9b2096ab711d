namespace Quorvel.Game.Events;

/// <summary>Some rewards that one card may hold, and how easily it is drawn.</summary>
[SettingsGroup]
public sealed class GroupRewardByRatio
{
    public Reward[] rewardInfos = [];
    public float ratio = 1;

    public RewardInfo Draw() => rewardInfos.GetRandom()!;
}

/// <summary>The cards of the five fights, from the template of this name. The last two groups of each are locked at first.</summary>
public sealed class DataConfigThanksgiving2023 : Behaviour
{
    /// <summary>The place of the first locked group.</summary>
    public const int FirstLocked = 12;

    public GroupRewardByRatio[] groupRewardByRatiosNormal = [], groupRewardByRatiosHard = [], groupRewardByRatiosHell = [], groupRewardByRatiosInsane = [],
        groupRewardByRatiosNightmare = [];

    public static DataConfigThanksgiving2023 Own => Templates.Get(nameof(DataConfigThanksgiving2023)).Need<DataConfigThanksgiving2023>();

    public GroupRewardByRatio[] GroupsOf(int level) => level switch
    {
        1 => groupRewardByRatiosNormal, 2 => groupRewardByRatiosHard, 3 => groupRewardByRatiosHell, 4 => groupRewardByRatiosInsane,
        _ => groupRewardByRatiosNightmare,
    };

    public bool Holds(int level, int group, RewardInfo reward) =>
        GroupsOf(level).ElementAtOrDefault(group)?.rewardInfos.Any(one => $"{one.type}" == reward.rs && one.amount == reward.ra) == true;
}
