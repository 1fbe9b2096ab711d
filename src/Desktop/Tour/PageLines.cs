using System.Globalization;
using System.Text.RegularExpressions;

namespace Quorvel.Desktop;

/// <summary>
/// What a page shows, as lines to compare: its texts, pictures, bars and buttons, each under the names that lead to it. What moves by itself is left out.
/// </summary>
internal static partial class PageLines
{
    private const int Glances = 3;
    private const double SecondsBetween = 0.37;
    private const float LeastAlpha = 0.05f;
    private const string Indent = "  ";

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
        var root = looks.Keys.Select(thing => PageAround(thing, page)).OfType<SceneObject>().FirstOrDefault();
        return root == null ? [] : [.. Under(root, looks, "")];
    }

    private static Dictionary<SceneObject, string> Look() => Canvas.Shown().Where(shown => shown.Alpha > LeastAlpha)
        .GroupBy(shown => shown.Widget.Object, shown => ContentOf(shown.Widget))
        .ToDictionary(same => same.Key, same => string.Join(' ', same.Where(content => content.Length > 0)));

    private static SceneObject? PageAround(SceneObject? thing, Type page)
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

    private static string ContentOf(Widget widget) => widget switch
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
