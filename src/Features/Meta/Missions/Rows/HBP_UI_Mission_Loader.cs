/*
 * Builds the row data for daily missions, weekly missions and achievements, and carries out a
 * claim when a row's NextState is called. Each Load asks Rows for as many rows as its source has
 * entries and fills them by index. For missions of the pass, NextState leads to Claim, which marks
 * the state, gives the reward and notifies the manager; RewardsOf and OnClaimed let a subclass add
 * to that. Achievements leave the claim to AchievementManager. A loader returns the same list each
 * time, so an earlier result changes with the next Load.
 */
namespace Quorvel.Game.Meta;

/// <summary>Turns missions into rows, each with its claim. The rows are kept and written anew.</summary>
public abstract class HBP_UI_Mission_Loader : Behaviour, ILoader<List<HBP_UI_Mission_Data>>
{
    private readonly List<HBP_UI_Mission_Data> _rows = [];

    public abstract List<HBP_UI_Mission_Data> Load();

    /// <summary>
    /// With 5 rows kept, a count of 3 cuts the last 2 and a count of 7 adds 2. A field that update
    /// leaves out keeps the value of whatever had that index before.
    /// </summary>
    protected List<HBP_UI_Mission_Data> Rows(int count, Action<HBP_UI_Mission_Data, int> update)
    {
        if (_rows.Count > count) _rows.RemoveRange(count, _rows.Count - count);
        while (_rows.Count < count) _rows.Add(new());
        for (var i = 0; i < count; i++) update(_rows[i], i);
        return _rows;
    }
}

/// <summary>What the daily and the weekly missions of the pass share.</summary>
public abstract class PassMissionLoader(string tag, string name, Where_SourceSink where) : HBP_UI_Mission_Loader, ICastReward
{
    private const string MedalKey = "battle_pass_quest";

    protected MissionManager? _manager => MissionManager.Of(tag);

    /// <summary>
    /// The claim captures mission and state but not the row, so it stays with its mission when the
    /// row is written anew.
    /// </summary>
    public void UpdateTo(HBP_UI_Mission_Data row, HBPMissionReward mission, HBPMissionData state)
    {
        row.type = mission.type;
        row.key = mission.key;
        row.level = -1;
        row.progress = state.progress;
        row.reward = mission.reward;
        (row.remain, row.isClaimed, row.value, row.NextState) = (0, state.stage > 0, mission.TargetOf(0), () => Claim(mission, state));
    }

    protected virtual List<IReward> RewardsOf(HBPMissionReward mission) => mission.reward.ConvertAll(HBP_UI_Generator.GetReward);

    protected virtual void OnClaimed()
    {
    }

    private void Claim(HBPMissionReward mission, HBPMissionData state) => Prefs.Together(() =>
    {
        // Checked at the press, because the row's isClaimed dates from the last load; a second
        // press on the same mission ends here.
        if (state.stage > 0 || _manager is not { } manager) return;

        // Set before the reward and Notify, so that whatever they trigger already counts this
        // mission as claimed.
        state.stage = 1;
        manager.SendOrNot?.Invoke($"[{name} mission ({mission.key}): state 0 -> 1]", state);
        this.ClaimManyReward(RewardsOf(mission), Why_SourceSink.HomeBattlePass, where);
        manager.Notify(mission.key);
        OnClaimed();
        if (IWeeklyMedals.Running is not { } week) return;

        week.Add(week.GetAmountMedal(MedalKey), Why_SourceSink.HomeBattlePass, where, "");
        week.UpdateTime(MedalKey, 1);
    });
}

public sealed class HBP_UI_DailyMission_Loader() : PassMissionLoader(MissionManager.DailyTag, "daily", Where_SourceSink.DailyMission)
{
    /// <summary>
    /// Levels 5 to 10 add half of ra, rounded up: 5 brings 3 more, 1 brings 1 more. From 11 on the
    /// whole is added again. A reward that is no RewardInfo is only doubled from 11 on, and an
    /// amount below 1 adds nothing.
    /// </summary>
    private const int VipOfHalf = 5, VipOfDouble = 11;

    /// <summary>The rewards, and after them what the VIP level adds.</summary>
    public static List<IReward> WithVipBonus(List<IReward> rewards, int vip) => vip < VipOfHalf ? rewards :
    [
        .. rewards,
        .. rewards.Select(reward => reward switch
        {
            RewardInfo { rewardAmount: < 1 } => null,
            RewardInfo item => new RewardInfo(item.rs, vip >= VipOfDouble ? item.ra : (item.ra + 1) / 2, item.dt),
            _ => vip >= VipOfDouble ? DeepCopy.Of(reward) : null,
        }).OfType<IReward>(),
    ];

    /// <summary>
    /// Missions and states are paired by index alone. Without a manager the count is 0, so the
    /// callback that relies on one never runs.
    /// </summary>
    public override List<HBP_UI_Mission_Data> Load() =>
        Rows(_manager?.missions.Count ?? 0, (row, i) => UpdateTo(row, _manager!.missions[i], _manager.datas[i]));

    protected override List<IReward> RewardsOf(HBPMissionReward mission) => WithVipBonus(base.RewardsOf(mission), CachePvp.myVip);

    protected override void OnClaimed() => LevelCounters.Tell(1, "complete_a_daily_mission", "complete_5_quest_fastest");
}

public sealed class HBP_UI_WeeklyMission_Loader() : PassMissionLoader(MissionManager.WeeklyTag, "weekly", Where_SourceSink.WeeklyMission)
{
    public override List<HBP_UI_Mission_Data> Load() =>
        Rows(_manager?.missions.Count ?? 0, (row, i) => UpdateTo(row, _manager!.missions[i], _manager.datas[i], _manager.tag[i]));

    public void UpdateTo(HBP_UI_Mission_Data row, HBPMissionReward mission, HBPMissionData state, string tag)
    {
        // Has to come first, as it sets remain to 0 and would wipe the weekly value.
        UpdateTo(row, mission, state);
        (row.remain, row.tag) = (mission.remain, tag);
    }
}

public sealed class HBP_UI_Achievement_Loader : HBP_UI_Mission_Loader
{
    public override List<HBP_UI_Mission_Data> Load() => Rows(AchievementManager.allAchieve.Count, (row, i) => UpdateTo(row, AchievementManager.allAchieve[i]));

    /// <summary>
    /// The level counts from 0: level 0 is shown as 1, while the target, the reward and the claim's
    /// text use the 0.
    /// </summary>
    public void UpdateTo(HBP_UI_Mission_Data row, GameContext.TypeItemAchievements kind)
    {
        var manager = AchievementManager.Instance;
        var level = manager.GetShownLevel(kind);
        (row.key, row.level, row.value, row.progress) = ($"{kind}", level + 1, manager.GetValue(kind, level), manager.GetProgress(kind));
        (row.isClaimed, row.reward) = (manager.IsComplete(kind), [manager.GetReward(kind, level)]);
        row.NextState = manager.IsClaimable(kind)
            ? () => manager.Claim(kind, Why_SourceSink.HomeBattlePass, Where_SourceSink.Achievement, $"{kind} level {level}") : null;
    }
}
