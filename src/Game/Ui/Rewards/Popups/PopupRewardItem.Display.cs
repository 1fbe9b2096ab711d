using System.Collections;

namespace Quorvel.Game.Ui;

public sealed partial class PopupRewardItem
{
    private const float SecondsBetween = 0.05f;
    private const int MostInRow = 4;
    private const float MostRows = 4.4f;
    private const float RoomAroundRewards = 250, RoomOfTitle = 48, HeightOfOne = 230, HeightOfStage = 740;
    private const float UsualScale = 1.6f, ScaleOnStage = 2.5f;
    private const string Frameless = "quad_empty", Framed = "panel";

    /// <summary>As the single reward's place sees it.</summary>
    private static readonly Vector2 PlaceOnStage = new(0, 127);

    public Label lTitle = null!, lmutilcount = null!;
    public Grid tableContent = null!;
    public ScrollView uiScrollView = null!;
    public UIItemRewardUnlock singleClaim = null!;
    public SceneObject mutilClaim = null!;
    public Button btnClaimReward = null!;
    public Picture Frame = null!;

    /// <summary>Holds the rewards, whichever way they are laid out.</summary>
    public Widget Stage = null!;

    /// <summary>Where the light of what is rare is made.</summary>
    public SceneObject Reveal = null!;

    /// <summary>Behind the frame, in the light of the best thing.</summary>
    public Picture Rays = null!;

    /// <summary>Where the widget of a single reward stands that brings its own.</summary>
    public SceneObject OwnSingle = null!;

    /// <summary>The glow of each of many rewards, and that of a single one.</summary>
    public SceneObject Fx = null!, FxSingle = null!;

    private readonly List<UIHandle> _handles = [];
    private readonly List<SceneObject> _fxUse = [];
    private Routine? _oneByOne;

    // Made when they are first needed: most rewards are a handful of gold.
    private RevealStage? _stage;
    private RevealLight? _light;

    /// <summary>What is on the screen now.</summary>
    public IReadOnlyList<IReward> Shown => _shown?.Items ?? [];

    private void OnDisplay()
    {
        var items = _shown!.Items;
        Object.Active = true;
        ResetWidgets();
        lTitle.Text = _shown.Title;
        // Rewards that grant themselves are not counted.
        var counted = items.Count(item => item is IPlainReward);
        (lmutilcount.Text, lmutilcount.Object.Parent!.Active) = ($"{counted}", items.Count != 1 && counted > 0);
        var isPlainSingle = items is [IPlainReward or ShipReward];
        (singleClaim.Object.Active, FxSingle.Active, mutilClaim.Active) = (isPlainSingle, items.Count == 1 && !isPlainSingle, items.Count != 1);
        var (worth, isGreat) = (Worth.Best(items), isPlainSingle && Worth.Of(items[0]).Rarity >= Worth.Legendary);
        if (isGreat) singleClaim.Place(PlaceOnStage, ScaleOnStage, RevealStage.SecondsToMoment);
        else singleClaim.Place(default, UsualScale, 0);
        if (isPlainSingle) singleClaim.Show(items[0]);
        else if (items.Count == 1) Lend(items[0], OwnSingle);
        else DisplayMany(items);
        Fit(items.Count != 1 ? uiScrollView.Size.Y : isGreat ? HeightOfStage : HeightOfOne);
        Present(worth, isGreat);
        if (isGreat) Sound.Play(RevealStage.Fanfare);
        else SoundManager.SoundGetReSource();
    }

    /// <summary>A new ship, drone or wing and what is as rare has the whole screen; all else stays in the frame, in its light.</summary>
    private void Present(Worth worth, bool isGreat)
    {
        (Frame.Sprite, Rays.Object.Active, Rays.Tint) = (isGreat ? Frameless : Framed, !isGreat, worth.Light.WithAlpha(Rays.Tint.A));
        if (isGreat) (_stage ??= Templates.Spawn(nameof(RevealStage), Reveal).Need<RevealStage>()).Show(worth, singleClaim.Unit);
        else _stage?.Object.Active = false;
        if (!isGreat && worth.Rarity >= Worth.Epic) (_light ??= Templates.Spawn("RevealRays", Reveal).Need<RevealLight>()).Shine(worth);
        else _light?.Object.Active = false;
    }

    private void DisplayMany(List<IReward> items)
    {
        foreach (var item in items.OrderBy(item => item is IPlainReward))
            if (Lend(item, tableContent.Object) is { } handle) CreateFxFor(handle.Object, Worth.Of(item));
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

    private void CreateFxFor(SceneObject parent, Worth worth)
    {
        var glow = Pools.Named(nameof(PopupRewardItem)).Spawn(Fx, parent: parent);
        glow.Need<RewardGlow>().Show(worth);
        _fxUse.Add(glow);
    }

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
