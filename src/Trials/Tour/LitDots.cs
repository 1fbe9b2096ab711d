namespace Quorvel.Game.Flow;

/// <summary>The red dots in view, and what each of them calls to. A dot promises that a tap brings something.</summary>
public static class LitDots
{
    private const float LeastAlpha = 0.3f;

    private static readonly string[] Pictures = ["dot", "dot_plain"];

    /// <summary>What a request says that misses the server, in the colour of good news.</summary>
    private static readonly string[] Misses = ["notify_internet_connection_required", "notifi_failed_to_connect"];

    /// <summary>The words on screen, when they only tell a player that he gets nothing.</summary>
    public static string? Refusal => Notifier.Instance is { Showing: true } toast
        && (toast.IsRefusal || Misses.Any(term => toast.lNotification.Text == LocalizationManager.GetTranslation(term))) ? toast.lNotification.Text : null;

    public static IEnumerable<string> FaultsOf(Glance glance)
    {
        foreach (var button in ButtonsIn(glance.Front))
            if (button.Dull || button is { Usable: false, Selected: false } || ButtonColours.ColourOf(button) == ButtonColours.Grey)
                yield return $"A red dot hangs on a grey button: {ScreenControl.PathOf(button.Object)}";
    }

    public static HashSet<Widget> ButtonsOf(Glance glance) => [.. ButtonsIn(glance.Widgets)];

    private static IEnumerable<Button> ButtonsIn(IEnumerable<ShownWidget> shown) =>
        shown.Where(one => one.Widget is Picture dot && one.Alpha > LeastAlpha && Pictures.Contains(dot.Sprite)).Select(one => ButtonOf(one.Widget))
            .OfType<Button>();

    /// <summary>The button that it hangs under, or the one beside it that it covers.</summary>
    private static Button? ButtonOf(Widget dot) => dot.Object.GetInParent<Button>() ?? dot.Object.Parent?.GetAll<Button>()
        .Find(button => button.InPlay && !button.WorldBounds.And(dot.WorldBounds).IsEmpty);
}
