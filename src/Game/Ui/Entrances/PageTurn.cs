namespace Quorvel.Game.Ui;

/// <summary>A page that takes another's place comes in from its own side of the tabs.</summary>
public sealed class PageTurn : Entrance
{
    private const float Seconds = 0.2f, Way = 72, FirstAlpha = 0.15f;

    private (Vector2 Place, float Alpha)? _rest;

    /// <param name="side">1 from the right, -1 from the left.</param>
    public static void Play(SceneObject page, int side)
    {
        if (page.ActiveInTree) page.GetOrAdd<PageTurn>().ComeFrom(side);
    }

    protected override void Rest()
    {
        if (_rest is not var (place, alpha)) return;
        Object.LocalPosition = place;
        Get<Widget>()?.Alpha = alpha;
        _rest = null;
    }

    private void ComeFrom(int side)
    {
        // A part that is still on its way in would come to rest where this finds it.
        FinishAll(Object);
        actionTime = Seconds;
        var (home, page) = (LetAnchorsGo(), Get<Widget>());
        _rest = (home, page?.Alpha ?? 1);
        Object.LocalPosition += new Vector2(side * Way, 0);
        _ = Move(Object, home).Ease(Ease.OutCubic).Real().WhenDone(Finish);
        if (page == null) return;
        var full = page.Alpha;
        page.Alpha = FirstAlpha * full;
        _ = Tweens.To(() => page.Alpha, alpha => page.Alpha = alpha, full, Seconds / 2).For(this).Real();
    }
}
