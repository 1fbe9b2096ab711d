/*
 * Shows a season's rewards in two kinds of list and pays out what the player claims from them.
 * Both redraw from the season handed to their event callback. The tier list gathers the unclaimed
 * rewards, has the season mark them and grants them in one go; the goal list fills a row for each
 * goal and gives that row its own claim callback. Marking and granting share one Prefs.Together
 * block. Flags, progress and stages live in the season, so a redraw needs nothing from the lists
 * but the rows they already made.
 */
namespace Quorvel.Game.Events;

/// <summary>The tiers of a season's pass, with a button that claims all that is reached.</summary>
public abstract class SeasonTierList<W> : Event_LI_BattlePass_Generator<W> where W : SeasonEvent
{
    public Button claimAll = null!;

    protected SeasonTierList(Why_SourceSink why, Where_SourceSink where = Where_SourceSink.EventBattlePass) => (whySS, whereSS, _maxTier) = (why, where, 30);

    protected override void OnWake()
    {
        claimAll.Clicked.Add(ClaimAll);
        // A refused press runs the same method, so it ends in ClaimAll's message when nothing is
        // open.
        claimAll.Refused.Add(ClaimAll);
    }

    public override void OnEventCallBack(W wrapper)
    {
        base.OnEventCallBack(wrapper);
        claimAll.Usable = OpenIn(wrapper).Count > 0;
    }

    public void ClaimAll()
    {
        if (!Presses.MayAct() || Simple.Center.Instance.Get<W>() is not { } season || EventScreens.TellsEnd(season)) return;

        // Gathered before MarkAll, because OpenIn goes by the received flags and could miss what
        // has just been marked.
        var open = OpenIn(season);
        if (open.Count == 0) EventScreens.Refuse(ScriptLocalization.msg_cant_claim);
        else Prefs.Together(() =>
        {
            MarkAll(season);
            this.ClaimManyReward(open, whySS, whereSS);
        });
    }

    /// <summary>
    /// An override has to mark the same rewards that OpenIn lists, since ClaimAll grants that list
    /// whatever is marked here.
    /// </summary>
    protected virtual void MarkAll(W season) => season.ClaimReached();

    protected override Action<int>[] GetActionClaim(W wrapper) => [wrapper.ClaimBasic, wrapper.ClaimAdvance0, wrapper.ClaimAdvance1, wrapper.ClaimAdvance2];

    /// <summary>
    /// After the end the real flags give way to those of HandedOver, so a reached tier no longer
    /// looks open to claim.
    /// </summary>
    protected override (int[][] Claimed, bool HasAdvance, int Reached) GetData(W wrapper) =>
        (wrapper.Available ? wrapper.Received : HandedOver(wrapper), wrapper.HasAdvance, wrapper.Tier);

    protected override BattlePassData GetSource(int tier) => Simple.Center.Instance.Get<W>()!.RewardsOf(tier);

    /// <summary>Once the season is over, what was reached and not claimed has come by mail: it has its tick like the rest.</summary>
    private static int[][] HandedOver(W season) => Array.ConvertAll(season.Received, lane => lane.Select((_, index) => index < season.Tier ? 1 : 0).ToArray());

    /// <summary>
    /// Tiers count from 1 and flags from 0. With Tier 2 and no advance lanes, it takes the first
    /// column of RewardsOf(1) and RewardsOf(2), and keeps those whose flags received[0][0] and
    /// received[0][1] are 0. An ended season gives an empty list, which also makes the claim button
    /// unusable.
    /// </summary>
    private static List<RewardInfo> OpenIn(W season)
    {
        if (!season.Available) return [];
        var (lanes, received) = (season.HasAdvance ? season.Received.Length : 1, season.Received);
        // The lane is counted before OfType drops empty columns, so a null reward does not shift
        // the lanes after it.
        return
        [
            .. Enumerable.Range(0, season.Tier)
                .SelectMany(index => season.RewardsOf(index + 1).Columns.Take(lanes).Where((_, lane) => received[lane][index] == 0)).OfType<RewardInfo>(),
        ];
    }
}

/// <summary>A season's missions or its achievements, as rows under the first grid below it.</summary>
public abstract class SeasonGoalList<W>(bool listsAchievements, bool putsCompletedFirst) : SeasonView<W> where W : SeasonEvent
{
    /// <summary>How many cards a box to choose from holds.</summary>
    private const string CardsInBox = "20";

    /// <summary>
    /// Made at the first event and reused. A row's position here is its goal's index in the source,
    /// whatever its place on the screen.
    /// </summary>
    private List<ILCollection_2022>? items;

    public override void OnEvent(W season) => OnEventCallBack(season);

    public void OnEventCallBack(W season)
    {
        var (grid, source) = (Object.GetInChildren<Grid>(alsoInactive: true)!, listsAchievements ? season.sourceAchievement : season.sourceMission);
        items ??= grid.Cells<ILCollection_2022>(Templates.Get(nameof(ILCollection_2022)), source.Count);
        foreach (var (index, goal) in source.Index())
        {
            // A goal that is not open yet is hidden but still filled, which keeps rows and goals
            // in step.
            items[index].Object.Active = IsOpen(goal);
            Fill(items[index], index, goal, season.Record);
        }
        // Order yields a new sequence and leaves items as it was, so only the place under the
        // parent changes. Unclaimed rows come before claimed ones, or after them with
        // putsCompletedFirst; between two unclaimed rows, a ratio of 0.9 goes above 0.4.
        foreach (var (place, item) in items.Order(Comparer<ILCollection_2022>.Create(OnCustomSort)).Index()) item.Object.IndexInParent = place;
        grid.Arrange();
        grid.Object.GetInParent<ScrollView>()!.ResetPosition();
    }

    /// <summary>Among open rows the furthest leads.</summary>
    public int OnCustomSort(ILCollection_2020 x, ILCollection_2020 y) =>
        x.isClaimed || y.isClaimed ? x.isClaimed.CompareTo(y.isClaimed) * (putsCompletedFirst ? -1 : 1) : y.ratio.CompareTo(x.ratio);

    /// <summary>The player is far enough to work on it.</summary>
    protected virtual bool IsOpen(SeasonGoal goal) => MissionReach.IsOpen(goal.NAME_ID);

    protected abstract (Why_SourceSink Why, Where_SourceSink Where, string Detail) ReasonOf(int index, SeasonGoal goal);

    /// <summary>Stages count from 1.</summary>
    protected virtual RewardInfo RewardOf(SeasonGoal goal, int stage) => listsAchievements
        ? new((ItemTypeEnum)goal.currencies[stage - 1], goal.list_Reward[stage - 1], CardsInBox)
        : new((ItemTypeEnum)goal.Currency, goal.list_Reward[stage - 1]);

    /// <summary>
    /// Null means the goal has a single reward. Fill shows this one and Claim grants it, so both
    /// calls must get the same answer.
    /// </summary>
    protected virtual RewardInfo? SecondRewardOf(int index) => null;

    /// <summary>The two in the order in which the player gets them.</summary>
    protected virtual RewardInfo[] BothOf(RewardInfo reward, RewardInfo second) => [reward, second];

    /// <summary>The row's name ends in its stage, in roman figures.</summary>
    protected virtual bool IsNumbered(int index) => false;

    private void Fill(ILCollection_2022 item, int index, SeasonGoal goal, SeasonRecord record)
    {
        // An index beyond the end of the saved progress reads as 0, so a goal without an entry
        // starts from nothing.
        var progress = (listsAchievements ? record.progressAchievement : record.progressMission)!.ElementAtOrDefault(index);
        var claimed = (listsAchievements ? record.stageAchievement : record.stageMission)!.ElementAtOrDefault(index);
        // The stage being worked on is one past those claimed. With three quantities, 0 claimed
        // gives stage 1, and 3 claimed gives 4, held to 3, so a finished goal keeps its last
        // target and reward.
        var stage = Math.Clamp(claimed + 1, 1, goal.list_Quantity.Length);
        var (target, reward, isOpen) = (goal.list_Quantity[stage - 1], RewardOf(goal, stage), goal.IsOpen(claimed));
        var text = isOpen ? AmountText.OutOf(progress, target) : ScriptLocalization.completed;
        var term = target == 1 && LocalizationManager.Has(goal.key_translation + "_one") ? goal.key_translation + "_one" : goal.key_translation;
        // The callback keeps the reward of the stage shown now. A stage of -1 is passed where the
        // row is to carry none, and the cast keeps the ratio from being cut to a whole number.
        item.Set(reward, term, goal.sprite_key.Replace("%{key}", $"{stage}"), !isOpen, text, () => Claim(index, goal, reward),
            !listsAchievements || goal.enable_sub_level == 1 ? stage : -1, (float)progress / target, IsNumbered(index) ? stage : -1);
        item.DoCustomNameMission("%{number}", GameContext.FormatNumber(target));
        item.SetReward2(SecondRewardOf(index));
    }

    private void Claim(int index, SeasonGoal goal, RewardInfo reward)
    {
        // An update of 0 ends the press without a word; only a claim that could go through gets as
        // far as the message about the end.
        if (!Presses.MayAct() || (listsAchievements ? wrapper.AchievementUpdate(index) : wrapper.MissionUpdate(index)) == 0
            || EventScreens.TellsEnd(wrapper)) return;

        var (why, where, detail) = ReasonOf(index, goal);
        Prefs.Together(() =>
        {
            // Marked first, but the reward was fixed when the row was filled, so a stage that
            // moves on here does not change what is granted.
            if (listsAchievements) wrapper.ClaimAchievement(index, goal.NAME_ID);
            else wrapper.ClaimMission(index, goal.NAME_ID);

            if (SecondRewardOf(index) is { } second) this.ClaimManyReward(BothOf(reward, second), why, where, detail);
            else EventCollector.Claim(reward, why, where, detail);
        });
    }
}
