/*
 * Fills a scrolling list with one row for each staged mission of the event that wrapper finds, and
 * fills it again on enabling and whenever MessageString is sent. Refresh pairs the table's rows
 * with the mission data by index, then orders the row objects on screen. A press runs Claim with
 * that same index, so GetSource, GetDataOneMission and the wrapper's missions must agree on their
 * order.
 */
namespace Quorvel.Game.Events;

/// <summary>The list of an event's staged missions: its row's class, the table's row, and the event.</summary>
public abstract class Event_Mission_Generator<P, S, W> : SimpleBehaviour, ICastReward where P : ILCollection_2020 where S : MissionSheetSource
    where W : class, IMission
{
    public P itemPrefab = null!;
    public Grid grid = null!;
    public ScrollView scrollView = null!;

    /// <summary>
    /// Kept in table order, since a row's place here is its mission's index. Sorting moves only the
    /// objects on screen.
    /// </summary>
    private readonly List<P> items = [];

    protected W? wrapper => Simple.Center.Instance.Get<W>();

    protected abstract string MessageString { get; }

    protected abstract Why_SourceSink why { get; }

    /// <summary>The furthest first, claimed ones last.</summary>
    public static int OnCustomSort(P a, P b) => a.isClaimed || b.isClaimed ? a.isClaimed.CompareTo(b.isClaimed) : b.ratio.CompareTo(a.ratio);

    protected override void OnEnable()
    {
        Listen(MessageString, _ => Refresh());
        Refresh();
    }

    protected virtual List<S> GetSource() => [.. wrapper!.MissionWrapper.sourceMission.Cast<S>()];

    protected virtual EventMissionData GetDataOneMission(int index) => wrapper!.MissionWrapper.DataOf(index);

    private void Refresh()
    {
        if (wrapper == null) return;

        foreach (var (i, row) in GetSource().Index())
        {
            // Rows are made only while the list is too short; a later refresh fills the same ones
            // again.
            if (i == items.Count) items.Add(grid.Object.AddChildKeepState(itemPrefab.Object).Need<P>());
            Fill(items[i], i, row, GetDataOneMission(i));
        }

        // The sort is stable, so equals keep table order: ratios 0.5, 1 and a claimed row come out
        // as 1, 0.5, claimed.
        foreach (var (place, item) in items.Order(Comparer<P>.Create(OnCustomSort)).Index()) item.Object.IndexInParent = place;
        grid.Arrange();
        scrollView.ResetPosition();
    }

    private void Fill(P item, int index, S row, EventMissionData data)
    {
        item.Object.Active = MissionReach.IsOpen(row.NAME_ID);
        var isOpen = data.stage < row.list_Quantity.Length;
        // After the last claim the stage equals the length: with quantities 3, 5, 10 and stage 3
        // the index is held at 2, so the target stays 10 and the row reads as completed.
        var target = row.list_Quantity[Math.Clamp(data.stage, 0, row.list_Quantity.Length - 1)];
        var text = isOpen ? AmountText.OutOf(data.progress, target) : ScriptLocalization.completed;
        item.Set(data.listReward.FirstOrDefault() ?? new(), row.key_translation, row.sprite_key, !isOpen, text, () => Claim(index, row, data), -1,
            (float)data.progress / target, -1);
        // Must follow Set, which writes the name anew with its placeholders.
        item.DoCustomNameMission("%{num_ber}", $"{target}");
        item.DoCustomNameMission("%{number}", $"{target}");
        (item as ILCollection_2022)?.SetReward2(data.listReward.ElementAtOrDefault(1));
    }

    private void Claim(int index, S row, EventMissionData data)
    {
        // The stage is tested again at the press, because data dates from the last refresh.
        if (!Presses.MayAct() || wrapper?.MissionWrapper is not { } missions || missions.MissionUpdate(index) != 1 || EventScreens.TellsEnd(wrapper)) return;
        Prefs.Together(() =>
        {
            missions.ClaimMission(index, row.key_translation);
            this.ClaimManyReward(data.listReward, why, Where_SourceSink.Event);
        });
    }
}
