/*
 * Lists the hunting season's missions and pays for their stages. Waking makes one item for each
 * mission row; source, items and the client's stageMission and progressMission then share one
 * index. Enabling subscribes to the wrapper's messages, and each message refills the items and
 * sorts them on screen. A tap on an item leads to Claim, which asks the wrapper before it pays.
 */
using HuntingSeason;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The season's missions; every stage pays the same bullets and thighs.</summary>
public sealed class UIHuntingMission : Behaviour, ICastReward
{
    private static readonly RewardInfo[] Rewards = HuntRewards.Pack(bullets: 2, thighs: 10);

    public SceneObject RowTemplate = null!;
    public Grid grid = null!;
    public ScrollView scrollView = null!;

    private List<HutingMissionSheetSource> source = [];

    public List<ILCollection_2022> items { get; private set; } = [];

    protected override void OnWake()
    {
        source = [.. HutingMissionSheetSource.GetDictionary().Values];
        items = source.ConvertAll(_ => grid.Object.AddChildKeepState(RowTemplate).Need<ILCollection_2022>());
    }

    protected override void OnEnable()
    {
        Messenger.Subscribe<WrapperHuntingSeason>(Refresh);
        // Fills the list at once if the event is registered, without waiting for its next message.
        if (Center.Instance.Get<WrapperHuntingSeason>() is { } wrapper) Refresh(wrapper);
    }

    protected override void OnDisable() => Messenger.UnSubscribe<WrapperHuntingSeason>(Refresh);

    private void Refresh(WrapperHuntingSeason wrapper)
    {
        for (var i = 0; i < items.Count; i++) Fill(wrapper, i);
        // Unclaimed missions come first, the nearest to its target on top. Only the place under
        // the parent changes; the list items keeps its order, or the shared index would point at
        // the wrong mission.
        foreach (var (place, item) in items.OrderBy(item => item.isClaimed).ThenByDescending(item => item.ratio).Index()) item.Object.IndexInParent = place;
        grid.Arrange();
        scrollView.ResetPosition();
    }

    private void Fill(WrapperHuntingSeason wrapper, int index)
    {
        var (row, claimed, progress) = (source[index], wrapper.client.stageMission[index], wrapper.client.progressMission[index]);
        // With three quantities, 1 claimed stage gives stage 2; 3 claimed is complete, and the
        // clamp holds the stage at 3 so that the lookup below stays in range.
        var (isComplete, stage) = (claimed >= row.list_Quantity.Length, Math.Clamp(claimed + 1, 1, row.list_Quantity.Length));
        var target = row.list_Quantity[stage - 1];
        var text = isComplete ? ScriptLocalization.completed : $"{GameContext.FormatNumber(progress)}/{GameContext.FormatNumber(target)}";
        // The cast keeps the fraction: 5 of 20 passes 0.25, where whole numbers would give 0. The
        // ratio is not capped here, and -1 is passed when the row has no sub-levels.
        items[index].Set(Rewards[0], row.key_translation, row.sprite_key.Replace("%{key}", $"{stage}"), isComplete, text, () => Claim(wrapper, index),
            row.enable_sub_level == 1 ? stage : -1, (float)progress / target, stage);
        items[index].SetReward2(Rewards[1]);
    }

    private void Claim(WrapperHuntingSeason wrapper, int index)
    {
        // The stage is marked as claimed and the rewards are given inside one Prefs.Together, and
        // only after CanClaim agrees.
        if (Presses.MayAct() && wrapper.CanClaim(index)) Prefs.Together(() =>
        {
            wrapper.ClaimMission(index, source[index].key_translation);
            this.ClaimManyReward(Rewards, Why_SourceSink.Event, Where_SourceSink.Event);
        });
    }
}
