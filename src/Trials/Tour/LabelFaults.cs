using System.Text.RegularExpressions;

namespace Quorvel.Game.Flow;

/// <summary>Reads the texts of a screen with a proofreader's eye.</summary>
public static partial class LabelFaults
{
    /// <summary>Four pixels of the canvas.</summary>
    private const float Slack = 4f / View.CanvasPerUnit;

    /// <summary>Each with the area of its letters: what only passes an edge on its way is elsewhere a moment later.</summary>
    public static IEnumerable<(string What, Area Where)> Of(Glance glance)
    {
        foreach (var shown in glance.Front)
            if (shown is { Widget: Label { Text.Length: > 0 } label, Alpha: > 0.3f } && FaultOf(label, shown.Clip) is { } fault)
                yield return ($"{fault}: \"{label.Text.ReplaceLineEndings(" ")}\" at {ScreenControl.PathOf(label.Object)}", label.PrintedArea);
    }

    private static string? FaultOf(Label label, Area clip)
    {
        // What players typed may hold anything, and be too long.
        if (label.IsPlain) return null;
        if (Placeholder().IsMatch(label.Text)) return "A placeholder is left in a text";
        if (TextFile.Disguise != null) return LatinWord().IsMatch(Markup().Replace(label.Text, "")) ? "A text stands in no language file" : null;
        if (label.GroupsDigits && LongNumber().IsMatch(Markup().Replace(label.Text, " "))) return "A long number has no separators";
        if (label.IsCut) return "A label is cut";
        var letters = label.PrintedArea;
        if (!letters.Touches(clip.And(ScreenControl.Window))) return null;
        var list = ScreenControl.ListAround(label);
        // A benefit that is too long travels until its end was seen.
        var travels = label.Object.GetInParent<VipBenefitRow>() != null;
        if (Pokes(letters, clip.And(ScreenControl.Window), across: !travels && (list == null || list.Way == ScrollWay.Down), upright: list == null))
            return "A label is cut by an edge";
        // A caption may hang below or beside what it belongs to; one that stands on it has to fit.
        return GroundOf(label) is { } ground && ground.Holds(letters.Centre)
            && Pokes(letters, ground, across: true, upright: letters.Size.Y > ground.Size.Y / 2)
            ? "A label runs out of its panel"
            : null;
    }

    /// <summary>
    /// The panel that a label stands on. A row, such as a word with its price, is as wide as its texts, and has to keep off the panel's rim.
    /// </summary>
    private static Area? GroundOf(Label label)
    {
        var (holder, rim) = (label.Holder, 0f);
        for (; holder is Table; holder = holder.Holder) rim = 3 * Slack;
        return holder is Picture { Mode: SpriteMode.Sliced, Info.IsSliced: true } ground ? ground.WorldBounds.Grown(new Vector2(-rim, 0)) : null;
    }

    private static bool Pokes(Area letters, Area room, bool across, bool upright)
    {
        var over = Vector2.Max(room.Min - letters.Min, letters.Max - room.Max);
        // A line is higher than its letters.
        return across && over.X > Slack || upright && over.Y > Slack * 3;
    }

    [GeneratedRegex(@"%\{\w*\}|\{\d+(:[^}]*)?\}|\{[^{}]*\|")]
    private static partial Regex Placeholder();

    // The name of a file is no number; "x10000" is one. Whoever has no name, or a taken one, goes by the own number: on a tour's host 100001 and the next.
    [GeneratedRegex(@"(?<![A-Za-z]{2}\d*|\d)(?!1000\d\d(?!\d))\d{5}")]
    private static partial Regex LongNumber();

    [GeneratedRegex("[A-Za-z]{4}")]
    private static partial Regex LatinWord();

    [GeneratedRegex(@"\[([0-9A-Fa-f]{6,8}|-|/?[bicu])\]")]
    private static partial Regex Markup();
}
