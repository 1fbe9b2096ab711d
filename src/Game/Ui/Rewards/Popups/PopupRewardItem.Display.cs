using System.Collections;

namespace Quorvel.Game.Ui;

public sealed partial class PopupRewardItem
{
    private const float SecondsBetween = 0.05f;
    private const int MostInRow = 4;
    private const float MostRows = 4.4f;
    private const float RoomAroundRewards = 250, RoomOfTitle = 48, HeightOfOne = 230, HeightOfUnit = 440;

    public Label lTitle = null!, lmutilcount = null!;
    public Grid tableContent = null!;
    public ScrollView uiScrollView = null!;
    public UIItemRewardUnlock singleClaim = null!;
    public SceneObject mutilClaim = null!;
    public Button btnClaimReward = null!;
    public Picture Frame = null!;

    /// <summary>Holds the rewards, whichever way they are laid out.</summary>
    public Widget Stage = null!;

    /// <summary>Where the widget of a single reward stands that brings its own.</summary>
    public SceneObject OwnSingle = null!;

    /// <summary>The glow of each of many rewards, and that of a single one.</summary>
    public SceneObject Fx = null!, FxSingle = null!;

    private readonly List<UIHandle> _handles = [];
    private readonly List<SceneObject> _fxUse = [];
    private Routine? _oneByOne;

    /// <summary>What is on the screen now.</summary>
    public IReadOnlyList<IReward> Shown => _shown?.Items ?? [];

    private void OnDisplay()
    {
        var items = _shown!.Items;
        Object.Active = true;
        ResetWidgets();
        SoundManager.SoundGetReSource();
        lTitle.Text = _shown.Title;
        // Rewards that grant themselves are not counted.
        var counted = items.Count(item => item is IPlainReward);
        (lmutilcount.Text, lmutilcount.Object.Parent!.Active) = ($"{counted}", items.Count != 1 && counted > 0);
        var isPlainSingle = items is [IPlainReward];
        (singleClaim.Object.Active, FxSingle.Active, mutilClaim.Active) = (isPlainSingle, items is [not IPlainReward], items.Count != 1);
        if (isPlainSingle) singleClaim.Show(items[0]);
        else if (items.Count == 1) Lend(items[0], OwnSingle);
        else DisplayMany(items);
        Fit(items.Count != 1 ? uiScrollView.Size.Y : isPlainSingle && singleClaim.unlockItem.Active ? HeightOfUnit : HeightOfOne);
    }

    private void DisplayMany(List<IReward> items)
    {
        foreach (var item in items.OrderBy(item => item is IPlainReward))
            if (Lend(item, tableContent.Object) is { } handle) CreateFxFor(handle.Object);
        tableContent.PerLine = Math.Clamp(items.Count, 1, MostInRow);
        tableContent.Arrange();
        var rows = Math.Clamp((items.Count + MostInRow - 1) / MostInRow, 1, MostRows);
        uiScrollView.Size = uiScrollView.Size with { Y = rows * tableContent.Cell.Y + 2 * uiScrollView.Padding.Y };
        uiScrollView.ResetPosition();
        _oneByOne = Run(ShowRewardOneByOne(SecondsBetween));
    }

    private UIHandle? Lend(IReward item, SceneObject place)
    {
        if (item.Handle(UIHandleCache.Shared) is not { } handle) return null;
        handle.PutUnder(place);
        _handles.Add(handle);
        return handle;
    }

    /// <summary>The frame is as high as what it holds.</summary>
    private void Fit(float height)
    {
        var title = lTitle.Text.Length > 0 ? RoomOfTitle : 0;
        Stage.Size = Stage.Size with { Y = height };
        Frame.Size = Frame.Size with { Y = height + title + RoomAroundRewards };
    }

    private IEnumerator ShowRewardOneByOne(float delay)
    {
        var slots = _handles.Select(handle => handle.Object).ToArray();
        foreach (var slot in slots) slot.Active = false;
        yield return null;
        foreach (var slot in slots)
        {
            (slot.Active, slot.LocalScale) = (true, new Vector2(0.3f));
            _ = slot.ScaleTo(1, 0.22f).Ease(Ease.OutBack).Real();
            SoundManager.SoundItemShow();
            yield return Wait.RealSeconds(delay);
        }
    }

    private void CreateFxFor(SceneObject parent) => _fxUse.Add(Pools.Named(nameof(PopupRewardItem)).Spawn(Fx, parent: parent));

    private void ResetWidgets()
    {
        Stop(_oneByOne);
        ResetPoolFx();
        ResetHandle();
    }

    private void ResetPoolFx()
    {
        foreach (var fx in _fxUse) Pools.Return(fx);
        _fxUse.Clear();
    }

    private void ResetHandle()
    {
        foreach (var handle in _handles) handle.Dispose();
        _handles.Clear();
    }
}
