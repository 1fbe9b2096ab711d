/*
 * Shows Halloween's achievements and pass in the older row layouts, on the same WrapperHalloween
 * data. OlderTierList does the work for a pass: each season event runs Fill over the rows, which
 * takes a tier's rewards, finds a state for each lane and wires the taps. A tap on a claimable
 * reward goes to Take, which marks the tier in the season and then claims the reward; a tap on
 * another reward shows its details.
 */
using Simple;
using static Quorvel.Game.Events.ILBattlePass_2021;

namespace Quorvel.Game.Events;

/// <summary>Halloween's achievements as the Christmas of the first seasons listed them. The gallery shows it.</summary>
public sealed class Christmas_LI_Achievement_Generator() : SeasonGoalList<WrapperHalloween>(listsAchievements: true, putsCompletedFirst: true)
{
    protected override (Why_SourceSink, Where_SourceSink, string) ReasonOf(int index, SeasonGoal goal) =>
        (Why_SourceSink.Achievement, Where_SourceSink.Halloween, $"Achievement {index}");
}

/// <summary>Halloween's pass in the older tier rows. The gallery shows it.</summary>
public class Halloween_LI_BattlePass_Generator : OlderTierList<WrapperHalloween>;

/// <summary>A season's pass in the older tier rows.</summary>
public abstract class OlderTierList<W> : SeasonView<W> where W : SeasonEvent
{
    private const string CardsInBox = "20";

    public ScrollView scrollView = null!;
    public Grid table = null!;

    private List<ILBattlePass_2021>? items;

    /// <summary>
    /// The rows are made on the first event, as many as MaxTier says then; later events refill the
    /// same rows.
    /// </summary>
    public override void OnEvent(W season)
    {
        items ??= table.Cells<ILBattlePass_2021>(Templates.Get(nameof(ILBattlePass_2021)), season.MaxTier);
        for (var index = 0; index < items.Count; index++) Fill(season, items[index], index);
        table.Arrange();
        scrollView.KeepInside();
    }

    /// <summary>What the tier gives.</summary>
    protected virtual BattlePassData RowOf(W season, int tier) => season.RewardsOf(tier);

    protected virtual void ShowInfo(RewardInfo reward)
    {
        if (Presses.MayAct()) UIItemReward.ShowInfo(reward, RewardHandler.GetMoreInfo(reward));
    }

    protected virtual void Claim(RewardInfo reward) => this.ClaimOneReward(reward, Why_SourceSink.Event, Where_SourceSink.EventBattlePass);

    /// <summary>
    /// Lane 0 is the basic one; the others stay gray until the season has its advance. The index
    /// counts from zero and Tier from one, so at Tier 3 the rows 0 to 2 are reached and row 3 is
    /// still up_coming.
    /// </summary>
    private static State StateOf(W season, int lane, int index) =>
        lane > 0 && !season.HasAdvance ? State.gray : index >= season.Tier ? State.up_coming : season.Received[lane][index] == 1 ? State.received
            : State.can_receive;

    private void Fill(W season, ILBattlePass_2021 row, int index)
    {
        var rewards = RowOf(season, index + 1).Columns.Select(Counted).ToArray();
        // A lane without a reward counts as received, so an empty place can't light the row up as
        // claimable.
        var states = rewards.Select((reward, lane) => reward == null ? State.received : StateOf(season, lane, index)).ToArray();
        var waits = states.Contains(State.can_receive);
        row.SetGray(!season.HasAdvance);
        row.SetBasic(rewards[0], states[0], TapOf(0));
        for (var lane = 1; lane < rewards.Length; lane++) row.SetAdvance(rewards[lane], lane - 1, StateOf(season, lane, index), TapOf(lane));
        // The advance side shows can_receive if at least one of its lanes waits, received if the
        // tier is reached and nothing waits, and otherwise what lane 1 gives: gray or up_coming.
        row.SetBgAdvance(states[1..].Contains(State.can_receive) ? State.can_receive : season.HasAdvance && index < season.Tier ? State.received
            : StateOf(season, 1, index));
        row.SetLabel($"{index + 1}", index >= season.Tier ? State.up_coming : waits ? State.can_receive : State.received);

        Action? TapOf(int lane) =>
            rewards[lane] is not { } reward ? null : states[lane] == State.can_receive ? () => Take(season, lane, index, reward) : () => ShowInfo(reward);
    }

    private void Take(W season, int lane, int index, RewardInfo reward)
    {
        // The state is read again at the tap, since the row shows how things stood when it was
        // filled; a reward claimed in between is not granted twice.
        if (!Presses.MayAct() || StateOf(season, lane, index) != State.can_receive) return;
        Action<int> mark = lane switch { 0 => season.ClaimBasic, 1 => season.ClaimAdvance0, 2 => season.ClaimAdvance1, _ => season.ClaimAdvance2 };
        Prefs.Together(() =>
        {
            mark(index);
            Claim(reward);
        });
    }

    /// <summary>A box to choose from always holds the same number of cards.</summary>
    private static RewardInfo? Counted(RewardInfo? reward) =>
        reward != null
            && (ItemTypeEnum)reward is ItemTypeEnum.ItemSelectBoxAircraftCard or ItemTypeEnum.ItemSelectBoxDroneCard or ItemTypeEnum.ItemSelectBoxWingCard
            ? new(reward.rs, reward.ra, CardsInBox)
            : reward;
}
