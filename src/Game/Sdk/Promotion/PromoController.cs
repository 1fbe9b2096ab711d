/*
 * Shows the floating and the full-screen promotions on a canvas of their own. PromoCanvasCreator
 * finds or makes that canvas and puts a PromoController on it. The controller's coroutines wait
 * until CrossPromoFlag reports no download, and then look at the other flags, which may have
 * changed meanwhile. For a fixed promotion FixedPromoCreator spawns the template, while a floating
 * one must already be the canvas's first child.
 */
using System.Collections;

namespace QuorvelSDK.CrossPromotion;

/// <summary>The canvas of promotions: each of its children is one.</summary>
public sealed partial class PromoController : Behaviour
{
    /// <summary>Who has paid sees none.</summary>
    public bool userPremium;

    /// <summary>
    /// True while a fixed promotion waits for the downloads to end.
    /// </summary>
    private bool _tryToShowFixed;

    private static bool CanShow => CrossPromoFlag.ReadyToShowPromo && !CrossPromoFlag.NoInternet;

    protected override void OnStart()
    {
        // Read once at the start, so userPremium has to be set before then.
        if (userPremium || CrossPromoFlag.NoInternet) Object.Active = false;
        else if (CrossPromoFlag.ShowFloatPromo) ShowFloatPromo();
    }

    public void ShowFloatPromo() => Run(ShowFloat());

    /// <summary>While one waits for its video, others are dropped.</summary>
    public void ShowFixedPromo(CrossGameItem item)
    {
        if (!_tryToShowFixed) Run(ShowFixed(item));
    }

    /// <summary>Only the first child is looked at: that is the floating one's place.</summary>
    public bool IsPromoTypeExisted(PromoType type) => Object.Children is [var first, ..] && first.Get<VideoController>()?.promoType == type;

    public void ShowChildByType(PromoType type, bool show) => ChildrenOf(type).ForEach(child => child.Active = show);

    public void DestroyChildByType(PromoType type) => ChildrenOf(type).ForEach(child => child.Destroy());

    private IEnumerator ShowFixed(CrossGameItem item)
    {
        _tryToShowFixed = true;
        while (CrossPromoFlag.IsDownloading) yield return null;
        // Cleared before the check, so that an attempt which may not show does not block the later
        // ones.
        _tryToShowFixed = false;
        if (!CanShow) yield break;
        // The previous fixed promotion goes first, so that two do not lie on top of each other.
        DestroyChildByType(PromoType.Fixed);
        // The promotion is spawned switched off and gets its item before it becomes active.
        FixedPromoCreator.Initiate(Object, item).Active = true;
        // The time is noted for a package that PromoLastShows knows; for others nothing is
        // recorded.
        QSDK.CrossPromotion.PromoLastShows.Find(last => last.GameItem.PackageName == item.PackageName)?.LastShow = WallClock.Now;
    }

    private IEnumerator ShowFloat()
    {
        while (CrossPromoFlag.IsDownloading) yield return null;
        if (CanShow && IsPromoTypeExisted(PromoType.Float)) ShowChildByType(PromoType.Float, true);
    }

    /// <summary>
    /// The children are copied into a list of their own, so destroying them does not disturb the
    /// loop over them.
    /// </summary>
    private List<SceneObject> ChildrenOf(PromoType type) => [.. Object.Children.Where(child => child.Get<VideoController>()?.promoType == type)];
}

/// <summary>Makes the canvas above the game's own interface.</summary>
public static class PromoCanvasCreator
{
    private const int InterfaceLayer = 5;
    private const int SortingOrder = 10;

    /// <summary>Promotions are measured in the pixels of this screen.</summary>
    public static Vector2 ReferenceResolution(int width, int height) => width / height < 1 ? new(1080, 1920) : new(1920, 1080);

    public static SceneObject Initiate()
    {
        // A canvas that exists already is reused, whatever the screen's size is now.
        if (Scenes.FindObject(QSDK.CrossPromotion.CanvasName) is { } known) return known;
        // The whole-number division gives 0 for a screen taller than wide, which picks 1080 by
        // 1920; a square gives 1 and counts as landscape.
        var size = ReferenceResolution((int)View.CanvasWidth, (int)View.CanvasHeight);
        var canvas = new SceneObject(QSDK.CrossPromotion.CanvasName) { Layer = InterfaceLayer };
        canvas.Add(new Canvas { Depth = SortingOrder, Size = size });
        // Fits the reference width to the real one: a view 960 wide and 540 high is measured as
        // 1920, so the scale is halved.
        canvas.LocalScale *= View.CanvasWidth / size.X;
        canvas.Add<PromoController>();
        return canvas;
    }
}

/// <summary>Makes a full-screen promotion, still switched off.</summary>
public static class FixedPromoCreator
{
    /// <summary>
    /// The template has to hold a VideoController and a child named "CloseButton", whose tap
    /// destroys the whole promotion.
    /// </summary>
    public static SceneObject Initiate(SceneObject parent, CrossGameItem item)
    {
        var root = Templates.Spawn("FixedPromo", parent);
        root.Need<VideoController>().promoInfo = item;
        root.Find("CloseButton")!.Add(new CloseButton { parent = root });
        return root;
    }
}
