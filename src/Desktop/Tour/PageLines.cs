using System.Globalization;
using System.Text.RegularExpressions;

namespace Quorvel.Desktop;

/// <summary>
/// What a page shows, as lines to compare: its texts, pictures, bars and buttons, each under the names that lead to it. What moves by itself is left out.
/// </summary>
internal static partial class PageLines
{
    private const int Glances = 3;
    private const double SecondsBetween = 0.37, SecondsToTurn = 1.2, SecondsToOpen = 4;
    private const float LeastAlpha = 0.05f;
    public const string Indent = "  ";

    /// <summary>Also what differs behind each of its tabs, back at the first one, and when it is closed and opened again.</summary>
    public static IEnumerable<string> WithTabs(Type page, PlayerHand hand)
    {
        var first = Of(page, hand);
        foreach (var line in first) yield return line;
        var tabs = new Glance().Tabs.Where(tab => PageAround(tab.Widget.Object, page) != null && !IsRow(tab.Widget.Object)).ToList();
        var chosen = tabs.Find(tab => tab.Widget is Button { Selected: true });
        foreach (var tab in chosen == null ? tabs : [.. tabs.Where(tab => tab != chosen), chosen])
        {
            // Without a server some refuse the player.
            if (tab.Widget is TabHandle { Tab: { } own, Selector: { } selector }) selector.Open(own);
            else if (!hand.Use(tab)) continue;
            hand.Wait(SecondsToTurn);
            if (PageAround(tab.Widget.Object, page) is not { ActiveInTree: true }) yield break;
            foreach (var line in Changes($"after {tab.Path}", first, Of(page, hand), isBack: tab == chosen)) yield return line;
        }
        if (Glance.Top is not { } popup || popup.GetType() != page || popup is PopupHome) yield break;
        hand.PressBack();
        hand.Wait(SecondsToTurn);
        if (Glance.Top == popup || !popup.GetGameObject().Alive()) yield break;
        popup.ShowPopup();
        hand.Wait(SecondsToOpen);
        // It asks a server for what its exhibit has given it.
        if (new Glance().IsLoading) yield break;
        foreach (var line in Changes("opened again", first, Of(page, hand), isBack: true)) yield return line;
    }

    /// <param name="isBack">It should show the same as at first, so what is gone counts too.</param>
    private static IEnumerable<string> Changes(string when, string[] first, string[] now, bool isBack)
    {
        var (news, lost) = (DifferencesFrom(first, now).ToArray(), isBack ? DifferencesFrom(now, first).ToArray() : []);
        if (news.Length > 0) yield return when;
        foreach (var line in news) yield return Indent + line;
        if (lost.Length > 0) yield return $"{when} without";
        foreach (var line in lost) yield return Indent + line;
    }

    /// <summary>One of many of a kind: a ship in a list, say, is chosen too.</summary>
    private static bool IsRow(SceneObject thing) => thing.Parent!.Children.Any(other => other != thing && other.Name == thing.Name);

    /// <summary>As it stands there now.</summary>
    public static string[] Of(Type page, PlayerHand hand)
    {
        var looks = Look();
        for (var glance = 1; glance < Glances; glance++)
        {
            hand.Wait(SecondsBetween);
            var now = Look();
            foreach (var (thing, look) in looks)
                if (now.GetValueOrDefault(thing) != look) looks.Remove(thing);
        }
        return Under(page, looks);
    }

    /// <summary>With what moves, too.</summary>
    public static string[] AtOnce(Type page) => Under(page, Look());

    private static string[] Under(Type page, Dictionary<SceneObject, string> looks)
    {
        var root = looks.Keys.Select(thing => PageAround(thing, page)).OfType<SceneObject>().FirstOrDefault();
        return root == null ? [] : [.. Under(root, looks, "")];
    }

    /// <summary>What is new, below the names that lead to it.</summary>
    private static IEnumerable<string> DifferencesFrom(string[] before, string[] now)
    {
        var (known, last) = (Ways(before).Select(way => string.Join('\n', way)).ToHashSet(), Array.Empty<string>());
        foreach (var way in Ways(now).Where(way => !known.Contains(string.Join('\n', way))))
        {
            var shared = way.SkipLast(1).Zip(last).TakeWhile(pair => pair.First == pair.Second).Count();
            foreach (var line in way.Skip(shared)) yield return line;
            last = way;
        }
    }

    /// <summary>To each line, from the page on.</summary>
    private static IEnumerable<string[]> Ways(string[] lines)
    {
        var way = new List<string>();
        foreach (var line in lines)
        {
            var depth = (line.Length - line.TrimStart().Length) / Indent.Length;
            way.RemoveRange(depth, way.Count - depth);
            way.Add(line);
            yield return [.. way];
        }
    }

    private static Dictionary<SceneObject, string> Look() => Canvas.Shown().Where(shown => shown.Alpha > LeastAlpha)
        .GroupBy(shown => shown.Widget.Object, shown => ContentOf(shown.Widget))
        .ToDictionary(same => same.Key, same => string.Join(' ', same.Where(content => content.Length > 0)));

    public static SceneObject? PageAround(SceneObject? thing, Type page)
    {
        while (thing != null && !thing.Behaviours.Any(page.IsInstanceOfType)) thing = thing.Parent;
        return thing;
    }

    private static IEnumerable<string> Under(SceneObject thing, Dictionary<SceneObject, string> looks, string indent)
    {
        var look = looks.GetValueOrDefault(thing, "");
        var below = thing.Children.Where(child => child.Active).SelectMany(child => Under(child, looks, indent + Indent)).ToList();
        return look.Length + below.Count > 0 ? below.Prepend(indent + $"{thing.Name} {look}".Trim()) : [];
    }

    private static string ContentOf(Widget widget) => WhatIsOn(widget) is { Length: > 0 } content ? content + ColourOf(widget) : "";

    /// <summary>A price in red, a thing in the dark.</summary>
    private static string ColourOf(Widget widget) => widget is Button || widget.Tint with { A = 1 } is var tint && tint == Colour.White ? ""
        : string.Create(CultureInfo.InvariantCulture, $" {Share(tint.R)}{Share(tint.G)}{Share(tint.B)}");

    /// <summary>In tenths.</summary>
    private static char Share(float light) => "0123456789X"[(int)Math.Clamp(MathF.Round(light * 10), 0, 10)];

    private static string WhatIsOn(Widget widget) => widget switch
    {
        Label label => label.Text.Length > 0 ? $"\"{LastOfTime().Replace(label.Text.ReplaceLineEndings("\\n"), "..")}\"" : "",
        Button button => $"<{button.Look.Name}>{(button.Usable ? "" : " dead")}{(button.Dull ? " grey" : "")}{(button.Selected ? " chosen" : "")}",
        ProgressBar bar => string.Create(CultureInfo.InvariantCulture, $"{bar.Value:P0}"),
        Picture { Amount: < 1 } picture => string.Create(CultureInfo.InvariantCulture, $"{picture.Sprite} {picture.Amount:P0}"),
        Picture picture => picture.Sprite,
        _ => "",
    };

    /// <summary>The seconds of 11:59:30: a page that opens a moment later shows the same.</summary>
    [GeneratedRegex(@"(?<=\d:)\d\d(?![\d:])")]
    private static partial Regex LastOfTime();
}
