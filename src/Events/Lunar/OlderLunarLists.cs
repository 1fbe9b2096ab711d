/*
 * Fills the lists of the older lunar event: goals, missions and tiers. OlderLunarList generates
 * its rows when enabled and again on each data update; a subclass supplies them through TakeData
 * and draws them through Fill. OlderLunarGoals adds the names and icons by key and a claim button,
 * whose press reaches the subclass's Claim inside one Prefs.Together. Rows are copies made from
 * the event's record, so a claim goes back to the event by the goal's key.
 */
namespace Quorvel.Game.Events;

/// <summary>What the row of an older event's goal shows.</summary>
public class MisAch_2021 : AQData
{
    public string key = "", name = "", progress = "", iconSpiteName = "";
    public float ratio;
    public bool isClaimed;
    public RewardInfo reward = new();
    public int level;
}

public sealed class MisAch_2022 : MisAch_2021
{
    /// <summary>
    /// The second reward of the stage, or null when the stage has only one or its second is None.
    /// </summary>
    public RewardInfo? reward2;
}

/// <summary>A list of the older lunar event: filled when it appears, and again at every change.</summary>
public abstract class OlderLunarList<I, D> : AQuorvelLIGenerator<I, D> where I : AQItem where D : AQData
{
    /// <summary>
    /// May be null, so TakeData gives no list without the event, while the claims rely on its being
    /// there.
    /// </summary>
    protected static WrapperLunar? Lunar => EventCenter.Get<WrapperLunar>(EData.Type.lunar_new_year);

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(nameof(EventName.Event.OnUpdateData), OnUpdateData);
        Generate();
    }

    public virtual void OnUpdateData(Message message) => ReGenerate();
}

/// <summary>Its goals of either kind.</summary>
public abstract class OlderLunarGoals<I, D>(Dictionary<string, (string Term, string Icon)> looks) : OlderLunarList<I, D>, ICastReward
    where I : ILCollection_2020 where D : MisAch_2021
{
    /// <summary>
    /// An unknown key yields a default pair of nulls, which becomes an empty text; GetIconName does
    /// the same.
    /// </summary>
    public string GetName(string key) => looks.GetValueOrDefault(key).Term ?? "";

    public string GetIconName(string key) => looks.GetValueOrDefault(key).Icon ?? "";

    protected abstract void Claim(D goal);

    /// <summary>
    /// The handler keeps this row's data, so a press claims the goal as it was when the row was
    /// filled.
    /// </summary>
    protected override void Fill(I item, D data) => item.Set(data.reward, data.name, data.iconSpiteName, data.isClaimed, data.progress, () =>
    {
        if (Presses.MayAct()) Prefs.Together(() => Claim(data));
    }, data.level, data.ratio, -1);
}

public sealed class LNY_LI_Achievement_Generator() : OlderLunarGoals<ILCollection_2022, MisAch_2022>(new()
{
    ["defeat_dancing_lion"] = ("defeat_dancing_lion", "item_defeat_dancing_lion"), ["collect_red_envelop"] = ("collect_red_envelop", "item_envelope"),
    ["use_event_lucky_wheel"] = ("use_event_lucky_wheel", "item_lucky_wheel"), ["open_gift_box"] = ("open_gift_box", "item_gift_box"),
    ["fight_dancing_lion"] = ("fight_dancing_lion", "item_dancing_lion"),
})
{
    public override void OnUpdateData(Message message) => Generate();

    // Builds a row from each goal's current stage; it needs at least one value column and a reward
    // for each stage.
    protected override List<MisAch_2022>? TakeData() => Lunar?.info.achievement.ConvertAll(goal =>
    {
        // A finished goal has a stage equal to the column count, so it is held at the last one.
        // With three columns, stage 1 shows level 2 and its own target, while stage 3 shows level
        // 3, claimed, with a ratio of 1.
        var (stage, isOpen) = (Math.Min(goal.stage, goal.valueColumns.Count - 1), goal.stage < goal.valueColumns.Count);
        return new MisAch_2022
        {
            key = goal.key, name = GetName(goal.key), iconSpiteName = GetIconName(goal.key), level = stage + 1, isClaimed = !isOpen,
            progress = AmountText.OutOf(goal.progress, goal.valueColumns[stage]), ratio = isOpen ? (float)goal.progress / goal.valueColumns[stage] : 1,
            reward = goal.reward[stage][0], reward2 = goal.reward[stage].Skip(1).Take(1).FirstOrDefault(second => second != ItemTypeEnum.None),
        };
    });

    protected override void Fill(ILCollection_2022 item, MisAch_2022 data)
    {
        // The base fills everything that both kinds of goal share; only the second reward is added
        // here.
        base.Fill(item, data);
        item.SetReward2(data.reward2);
    }

    protected override void Claim(MisAch_2022 goal)
    {
        // Checks the live record again, since the row may be older than the goal's present state;
        // a goal that is gone or not ready grants nothing.
        if (!Lunar!.info.achievement.Exists(one => one.key == goal.key && WrapperLunar.IsReady(one))) return;
        // The claim is recorded before the rewards are given. These come from the row's copy, so
        // they are still those of the stage that was shown.
        Lunar.SetClaimAchievement(goal.key);
        if (goal.reward2 != null) this.ClaimManyReward(new[] { goal.reward, goal.reward2 }, Why_SourceSink.Achievement, Where_SourceSink.LunarNewYear);
        else EventCollector.Claim(goal.reward, Why_SourceSink.Achievement, Where_SourceSink.LunarNewYear, "Achievement " + goal.name);
    }
}

/// <summary>The record holds no missions, so it lists none.</summary>
public sealed class LNY_LI_Mission_Generator() : OlderLunarGoals<ILCollection_2020, MisAch_2021>(new()
{
    ["play_caimpaign"] = ("play_campain", "UI5_DailyQuest_Icon_Quest_PassLevel"),
    ["play_pvp"] = ("title_daily_quest_play_pvp", "UI5_DailyQuest_Icon_Quest_PlayPvp"),
    ["play_2v2_or_tournament"] = ("play_2vs2_or_tournament", "UI5_DailyQuest_Icon_Quest_PlayPvp2"),
    ["play_event_stage"] = ("play_event_stage", "item_play-event"),
    ["play_boss_assault"] = ("play_boss_assault", "UI5_DailyQuest_Icon_Quest_KillBoss"), ["play_trial"] = ("play_trial_mode", "UI5_Achievemnt_Icon_PlayTrial"),
    ["play_endless"] = ("title_daily_quest_play_endless", "UI5_DailyQuest_Icon_Quest_Endless"),
    ["open_chest"] = ("open_mystic_chest", "UI5_Event_Xmas_Misstion_icon_Unlockchest"),
})
{
    protected override List<MisAch_2021>? TakeData() => null;

    protected override void Claim(MisAch_2021 goal)
    {
        // Records the claim first and then grants, like the achievements, but without checking
        // again that the goal is ready.
        Lunar!.SetClaimMission(goal.key);
        EventCollector.Claim(goal.reward, Why_SourceSink.EventMission, Where_SourceSink.LunarNewYear, "Mission " + goal.name);
    }
}

/// <summary>The record holds no rewards for tiers, so it lists none.</summary>
public sealed class LNY_LI_BattlePass_Generator : OlderLunarList<ILBattlePass_2021, BattlePass_2021>
{
    protected override List<BattlePass_2021>? TakeData() => null;

    /// <summary>
    /// An active tier shows as received and any other as up_coming, with the tier number as its
    /// label.
    /// </summary>
    protected override void Fill(ILBattlePass_2021 item, BattlePass_2021 data) =>
        item.SetLabel($"{data.tier}", data.active ? ILBattlePass_2021.State.received : ILBattlePass_2021.State.up_coming);
}
