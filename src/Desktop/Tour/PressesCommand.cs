using System.CommandLine;

namespace Quorvel.Desktop;

/// <summary>
/// What each button leaves behind: where it leads, what the server hears and what changes in the save. Whoever changes a price, a prize or a choice reads there
/// which buttons do something else now.
/// </summary>
public sealed class PressesCommand : ICommand
{
    private const string Indent = "  ";

    private static readonly Argument<string[]> Some = CommandLine.Names("page",
        "The pages whose buttons are pressed, or folders of content/ui; without a name all", () => PagesCommand.AllPages.SelectMany(page => page.Names));

    private static readonly Option<string> Lines = CommandLine.Text("--lines",
        "The folder for what they leave, a file for each of those folders; else it is printed");

    public Command Words => new("presses", "Presses each button of each page once, and writes down what that leaves") { Some, Lines, WindowOptions.Log };

    public int Run(ParseResult asked)
    {
        Log.On = asked.GetValue(WindowOptions.Log);
        var names = asked.GetValue(Some) ?? [];
        using var visits = new PressVisits();
        var buttons = 0;
        foreach (var area in PagesCommand.AllPages.GroupBy(page => page.Area).Where(area => area.Any(page => IsMeant(page.Names))))
        {
            var lines = new List<string>();
            // A file holds all pages of its folder, also when one of them was named.
            foreach (var (page, moment) in area.Where(page => asked.Has(Lines) || IsMeant(page.Names)).SelectMany(page => MomentsOf(page.Type)))
                if (visits.Press(page, moment) is { Count: > 0 } left)
                {
                    buttons += left.Count;
                    lines.AddRange([$"{page.Name} {moment}".TrimEnd(), .. left.SelectMany(told => told).Select(line => Indent + line), ""]);
                }
            if (asked.Has(Lines))
                File.WriteAllLines(Path.Combine(Directory.CreateDirectory(asked.Said(Lines)).FullName, area.Key.Replace('/', '-') + ".txt"), lines);
            else lines.ForEach(Console.WriteLine);
        }
        Console.WriteLine($"{buttons} buttons leave something");
        return 0;

        bool IsMeant(IEnumerable<string> page) => names.Length == 0 || page.Intersect(names).Any();
    }

    private static IEnumerable<(Type Page, string? Moment)> MomentsOf(Type page) =>
        PageMoments.All.Where(known => known.Page == page).SelectMany(known => known.Exhibits).Select(moment => (page, (string?)moment)).Prepend((page, null));
}
