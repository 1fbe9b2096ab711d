namespace Quorvel.Game.Flow;

/// <summary>Looks for a page's way back where all pages have it: an arrow at the top left. Popups have their cross, and questions an answer.</summary>
public static class WaysBack
{
    private const string Arrow = "sign_back";

    /// <summary>A race's instruments slide in and out, and are no page.</summary>
    private const string Hud = "UI Root/hud/";

    /// <summary>From the window's top left corner to the arrow's middle, in pixels of the canvas.</summary>
    private static readonly Vector2 Place = new(64, 144);

    private const float Slack = 4;

    /// <summary>A word in the lowest strip is a page's way back, and no answer.</summary>
    private const float LowestStrip = 120;

    public static IEnumerable<string> FaultsOf(Glance glance)
    {
        foreach (var shown in glance.Front)
        {
            if (shown is not { Widget: Button button, Alpha: > 0.3f }) continue;
            if (ScreenControl.PathOf(button.Object).StartsWith(Hud, StringComparison.Ordinal)) continue;
            var place = new Vector2(button.WorldBounds.Centre.X - ScreenControl.Window.Min.X, ScreenControl.Window.Max.Y - button.WorldBounds.Centre.Y)
                * View.CanvasPerUnit;
            if (IsArrow(button) && Vector2.Distance(place, Place) > Slack)
                yield return $"The way back is at {place.X:0},{place.Y:0} and not at {Place.X},{Place.Y}: {ScreenControl.PathOf(button.Object)}";
            else if (IsWord(button) && place.Y > View.Height * View.CanvasPerUnit - LowestStrip)
                yield return $"The way back is a word and no arrow: {ScreenControl.PathOf(button.Object)}";
        }
    }

    private static bool IsArrow(Button button) => button.Object.GetAll<Picture>().Any(picture => picture is { InPlay: true, FlipX: false, Sprite: Arrow });

    private static bool IsWord(Button button) => button.Object.GetAll<Label>().Any(label => label.InPlay && label.Text == ScriptLocalization.back);
}
