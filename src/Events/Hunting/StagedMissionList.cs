/*
 * Draws one row for each mission of an event and lets the player claim its stages one after
 * another. OnWake reads the missions and makes the rows once; an announcement of W, or enabling
 * with a W at hand, refills and reorders them. A subclass supplies the table, the standing, the
 * claim check and the rewards, all by the same index. A claim goes from the row through Claim to
 * CountClaim and then to the reward.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>
/// A mission of an event: its words, its picture (with "%{key}" for the stage), and what each stage asks for. One that is not open yet has no row.
/// </summary>
public sealed record StagedMission(string Term, string Icon, int[] Targets, bool HasBadge, bool HasNumeral = true, bool IsOpen = true)
{
    public static List<StagedMission> In(IEnumerable<IStagedMissionRow> table) =>
        [.. table.Select(row => new StagedMission(row.key_translation, row.sprite_key, row.list_Quantity, row.enable_sub_level == 1))];
}

/// <summary>The staged missions of an event; every stage of one pays the same.</summary>
public abstract class StagedMissionList<W> : Behaviour, ICastReward where W : class
{
    public SceneObject RowTemplate = null!;
    public Grid grid = null!;
    public ScrollView scrollView = null!;

    private List<StagedMission> source = [];

    public List<ILCollection_2022> items { get; private set; } = [];

    protected abstract Why_SourceSink Why { get; }

    protected abstract List<StagedMission> ReadMissions();

    /// <summary>
    /// Needs at least two entries, since Fill reads [0] and [1] for the row.
    /// </summary>
    protected abstract RewardInfo[] RewardsOf(int index);

    /// <summary>The stages claimed, and the progress.</summary>
    protected abstract (int Stage, int Progress) StandOf(W owner, int index);

    protected abstract bool CanClaim(W owner, int index);

    protected abstract void CountClaim(W owner, int index, string term);

    protected override void OnWake()
    {
        source = ReadMissions();
        items = source.ConvertAll(_ => grid.Object.AddChildKeepState(RowTemplate).Need<ILCollection_2022>());
    }

    protected override void OnEnable()
    {
        Messenger.Subscribe<W>(Refresh);
        if (Center.Instance.Get<W>() is { } wrapper) Refresh(wrapper);
    }

    protected override void OnDisable() => Messenger.UnSubscribe<W>(Refresh);

    private void Refresh(W wrapper)
    {
        for (var i = 0; i < items.Count; i++) Fill(wrapper, i);
        // Sorting comes after the filling because it reads the rows' own isClaimed and ratio. Only
        // the place under the parent changes, not the order of items, so an index still matches
        // source.
        foreach (var (place, item) in items.OrderBy(item => item.isClaimed).ThenByDescending(item => item.ratio).Index()) item.Object.IndexInParent = place;
        grid.Arrange();
        scrollView.ResetPosition();
    }

    private void Fill(W wrapper, int index)
    {
        var (row, (claimed, progress)) = (source[index], StandOf(wrapper, index));
        // The stage shown is the next to claim, held at the last one. With targets 10, 50, 100 and
        // 2 claimed it is stage 3 with target 100; with 3 claimed it stays 3 and counts as
        // complete. Targets needs at least one entry, since Clamp throws when its maximum is below
        // 1.
        var (isComplete, stage) = (claimed >= row.Targets.Length, Math.Clamp(claimed + 1, 1, row.Targets.Length));
        var target = row.Targets[stage - 1];
        items[index].Object.Active = row.IsOpen;
        var text = isComplete ? ScriptLocalization.completed : AmountText.OutOf(progress, target);
        items[index]
            .Set(RewardsOf(index)[0], row.Term, row.Icon.Replace("%{key}", $"{stage}"), isComplete, text, () => Claim(wrapper, index),
                row.HasBadge ? stage : -1, (float)progress / target, row.HasNumeral ? stage : -1);
        items[index].SetReward2(RewardsOf(index)[1]);
    }

    private void Claim(W wrapper, int index)
    {
        if (Presses.MayAct() && CanClaim(wrapper, index) && !EventScreens.TellsEnd(wrapper)) Prefs.Together(() =>
        {
            CountClaim(wrapper, index, source[index].Term);
            this.ClaimManyReward(RewardsOf(index), Why, Where_SourceSink.Event);
        });
    }
}
