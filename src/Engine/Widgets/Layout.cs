namespace Quorvel.Engine;

/// <summary>Brings sizes and anchors into line after something changed: content first, then what follows the edges around it.</summary>
internal static class Layout
{
    // Text that wraps asks for another height once its width is known; more rounds would only hide a circle.
    private const int MostRounds = 3;

    private static bool _soiled;

    public static void Soil() => _soiled = true;

    public static void Settle()
    {
        for (var round = 0; _soiled && round < MostRounds; round++)
        {
            _soiled = false;
            for (var i = 0; i < Canvas.All.Count; i++)
            {
                Measure(Canvas.All[i].Object);
                Anchor(Canvas.All[i].Object);
            }
        }
        _soiled = false;
    }

    /// <summary>The same at once for one branch, for code that reads sizes right after it filled something in.</summary>
    public static void SettleNow(SceneObject branch)
    {
        AnchorAround(branch);
        Measure(branch);
        Anchor(branch);
        Measure(branch);
    }

    private static void Measure(SceneObject thing)
    {
        if (!thing.ActiveInTree) return;
        for (var i = 0; i < thing.Children.Count; i++) Measure(thing.Children[i]);
        for (var i = 0; i < thing.Behaviours.Count; i++)
            if (thing.Behaviours[i] is Widget { InPlay: true } widget) widget.Measure();
    }

    // On a page that has just appeared, what the branch hangs under has no size yet either.
    private static void AnchorAround(SceneObject branch)
    {
        if (branch.Parent is not { ActiveInTree: true } parent) return;
        AnchorAround(parent);
        FollowAnchors(parent);
    }

    private static void Anchor(SceneObject thing)
    {
        if (!thing.ActiveInTree) return;
        FollowAnchors(thing);
        for (var i = 0; i < thing.Children.Count; i++) Anchor(thing.Children[i]);
    }

    private static void FollowAnchors(SceneObject thing)
    {
        for (var i = 0; i < thing.Behaviours.Count; i++)
            if (thing.Behaviours[i] is Widget { IsAnchored: true } widget) widget.FollowAnchors();
    }
}
