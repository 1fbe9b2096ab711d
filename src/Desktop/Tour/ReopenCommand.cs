using System.Collections.Concurrent;
using System.CommandLine;
using System.Text.Json;

namespace Quorvel.Desktop;

/// <summary>
/// Leaves each popup open while something happens, and tells where it shows something else than when it is opened anew.
/// </summary>
public sealed class ReopenCommand : ICommand
{
    private const int PagesOfVisit = 38;

    private static readonly TimeSpan LongestVisit = TimeSpan.FromMinutes(15);

    private static readonly Argument<string[]> Popups = CommandLine.Names("popup", "The popups to open; without a name all of them", () => AllPopups);

    private static readonly Option<string[]> After = CommandLine.List("--after",
        $"Only after these, with commas between them: {string.Join(", ", ReopenVisit.AllHappenings)}", () => ReopenVisit.AllHappenings);

    internal static readonly Option<bool> Tabs = CommandLine.Flag("--tabs", "Opens each popup's tabs as well");

    public Command Words => new("reopen", "Leaves pages open while a day ends or the line breaks; fails where one differs from the same page opened anew")
    {
        Popups, After, Tabs, WindowOptions.Log, OwnProcess.Visit, OwnProcess.Folder, OwnProcess.Pages,
    };

    private static IEnumerable<string> AllPopups => Glance.AllScreens.Where(type => type.IsAssignableTo(typeof(IPopup))).Select(type => type.Name);

    public int Run(ParseResult asked)
    {
        if (asked.Has(OwnProcess.Visit)) return new ReopenVisit(asked).Run();
        var happenings = asked.GetValue(After) is { Length: > 0 } named ? named : [.. ReopenVisit.AllHappenings];
        string[] pages = asked.GetValue(Popups) is { Length: > 0 } some ? some : [.. AllPopups];
        var found = VisitAll(happenings, pages, [.. asked.Flags(Tabs, WindowOptions.Log)]);
        var (compared, faults) = (found.Sum(visit => visit.Pages), found.Sum(visit => visit.Faults));
        Console.WriteLine($"{compared} pages left open and opened anew, {faults} faults");
        return faults == 0 && compared > 0 ? 0 : 1;
    }

    private static ConcurrentBag<ReopenFindings> VisitAll(string[] happenings, string[] pages, string[] more)
    {
        Environment.SetEnvironmentVariable("QUORVEL_EVENTS", "all");
        using var folder = new WorkFolder("reopen");
        var found = new ConcurrentBag<ReopenFindings>();
        var visits = happenings.SelectMany(_ => pages.Chunk(PagesOfVisit), (happening, some) => (happening, some)).ToArray();
        Parallel.For(0, visits.Length, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, i =>
            found.Add(Compare(Directory.CreateDirectory(Path.Combine(folder.FullName, $"{i}")).FullName, visits[i].happening, visits[i].some, more)));
        return found;
    }

    /// <summary>A process for each: the game is started once in its life.</summary>
    private static ReopenFindings Compare(string folder, string happening, string[] pages, string[] more)
    {
        using var process = OwnProcess.Start(folder, ["reopen", "--visit", happening, "--folder", folder, "--pages", string.Join(',', pages), .. more]);
        var complaints = process.StandardError.ReadToEndAsync();
        process.EndsWithin(LongestVisit);
        var report = Path.Combine(folder, ReopenVisit.Report);
        if (File.Exists(report)) return JsonSerializer.Deserialize<ReopenFindings>(File.ReadAllText(report))!;
        Console.WriteLine($"FAULT The game hung or fell over after {happening} with {string.Join(", ", pages)}: {complaints.Result.Trim()}");
        return new ReopenFindings(0, 1);
    }
}
