namespace Quorvel.Game.Flow;

/// <summary>Something on the screen that answers a finger. Without a place it has to be scrolled into view first.</summary>
public sealed record ScreenControl(Widget Widget, Vector2? Place)
{
    /// <summary>All that the window shows, in the world.</summary>
    public static readonly Area Window = Area.Around(Vector2.Zero, new Vector2(View.Width, View.Height));

    private static readonly float[] Shares = [0.5f, 0.25f, 0.75f, 0.04f, 0.96f];

    /// <summary>The names that lead to it from its popup; rows of one name are counted.</summary>
    public string Path => PathOf(Widget.Object);

    /// <summary>What is written on it, without numbers: those change.</summary>
    public string Words => string.Concat(string.Join(' ', Widget.Object.GetAll<Label>().Select(label => label.Text))
        .Where(letter => char.IsLetter(letter) || letter == ' ')).Trim();

    /// <summary>A dimmed background may well do nothing, and so may the tab that is open.</summary>
    public bool MustAnswer => Widget is Button { Selected: false } && Widget.WorldBounds.Size.Y < View.Height * 0.9f;

    /// <summary>None for what takes no touches, is grey and dead, or lies under something else.</summary>
    public static ScreenControl? Of(ShownWidget shown, Func<Vector2, Widget?> hitAt)
    {
        var widget = shown.Widget;
        if (!widget.AnswersTouches || shown.Alpha <= 0.01f || widget is Button { Usable: false, Refused.Empty: true } or ScrollView { Fits: true })
            return null;
        if (PlaceOn(widget, shown.Clip, hitAt) is { } place) return new ScreenControl(widget, place);
        var isScrolledAway = !shown.Clip.Holds(widget.WorldBounds.Centre) && ListAround(widget) is { Fits: false } list
            && PlaceOn(list, list.ClipArea, hitAt) != null;
        return isScrolledAway ? new ScreenControl(widget, null) : null;
    }

    public static ScrollView? ListAround(Widget widget) => widget.Object.Parent?.GetInParent<ScrollView>();

    /// <summary>Where a finger lands on it and on nothing in front of it. A list can be taken by its rows.</summary>
    public static Vector2? PlaceOn(Widget widget, Area clip, Func<Vector2, Widget?> hitAt)
    {
        var area = widget.WorldBounds.And(clip).And(Window);
        if (area.IsEmpty) return null;
        foreach (var y in Shares)
            foreach (var x in Shares)
            {
                var place = area.Min + area.Size * new Vector2(x, y);
                if (hitAt(place) is { } hit && (hit == widget || widget is ScrollView && ListAround(hit) == widget)) return place;
            }
        return null;
    }

    public static string PathOf(SceneObject thing)
    {
        if (thing.Parent is not { } parent || thing.Get<IPopup>() != null) return thing.Name;
        var row = parent.Children.TakeWhile(other => other != thing).Count(other => other.Active && other.Name == thing.Name);
        return $"{PathOf(parent)}/{thing.Name}{(row > 0 ? $"#{row + 1}" : "")}";
    }

    /// <summary>A template bound a method of this name to it.</summary>
    public bool Calls(string method) => Widget is Button button && button.Clicked.Bound.Any(call => call.Method.Name == method);
}
