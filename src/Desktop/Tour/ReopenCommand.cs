using System.Collections.Concurrent;
using System.Text.Json;

namespace Quorvel.Desktop;

/// <summary>
/// "reopen [POPUP..] [--after midnight,break] [--tabs]": leaves each popup open while something happens, and tells where it shows something else than when it
/// is opened anew.
/// </summary>
public sealed class ReopenCommand : ICommand
{
    private const int PagesOfVisit = 38;

    private static readonly TimeSpan LongestVisit = TimeSpan.FromMinutes(15);

    public int Run(string[] arguments)
    {
        var options = new Options(arguments);
        if (options.Text("visit").Length > 0) return new ReopenVisit(options).Run();
        string[] happenings = options.Text("after") is { Length: > 0 } after ? after.Split(',') : [.. ReopenVisit.AllHappenings];
        string[] popups = [.. Glance.AllScreens.Where(type => type.IsAssignableTo(typeof(IPopup))).Select(type => type.Name)];
        string[] pages = options.Words.Length > 0 ? options.Words : popups;
        if (happenings.Except(ReopenVisit.AllHappenings).Concat(pages.Except(popups)).ToArray() is { Length: > 0 } unknown)
        {
            Console.Error.WriteLine($"There is no {string.Join(", ", unknown)}. What may happen is {string.Join(", ", ReopenVisit.AllHappenings)}.");
            return 2;
        }
        var found = VisitAll(happenings, pages, [.. arguments.Where(word => word is "--tabs" or "--log")]);
        var (compared, faults) = (found.Sum(visit => visit.Pages), found.Sum(visit => visit.Faults));
        Console.WriteLine($"{compared} pages left open and opened anew, {faults} faults");
        return faults == 0 && compared > 0 ? 0 : 1;
    }

    private static ConcurrentBag<ReopenFindings> VisitAll(string[] happenings, string[] pages, string[] more)
    {
        Environment.SetEnvironmentVariable("QUORVEL_EVENTS", "all");
        var (folder, found) = (Directory.CreateTempSubdirectory("quorvel-reopen-").FullName, new ConcurrentBag<ReopenFindings>());
        try
        {
            var visits = happenings.SelectMany(_ => pages.Chunk(PagesOfVisit), (happening, some) => (happening, some)).ToArray();
            Parallel.For(0, visits.Length, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, i =>
                found.Add(Visit(Directory.CreateDirectory(Path.Combine(folder, $"{i}")).FullName, visits[i].happening, visits[i].some, more)));
        }
        finally { Directory.Delete(folder, recursive: true); }
        return found;
    }

    /// <summary>A process for each: the game is started once in its life.</summary>
    private static ReopenFindings Visit(string folder, string happening, string[] pages, string[] more)
    {
        using var process = OwnProcess.Start(folder, ["reopen", "--visit", happening, "--folder", folder, "--pages", string.Join(',', pages), .. more]);
        var complaints = process.StandardError.ReadToEndAsync();
        if (!process.WaitForExit(LongestVisit)) process.Kill();
        var report = Path.Combine(folder, ReopenVisit.Report);
        if (File.Exists(report)) return JsonSerializer.Deserialize<ReopenFindings>(File.ReadAllText(report))!;
        Console.WriteLine($"FAULT The game hung or fell over after {happening} with {string.Join(", ", pages)}: {complaints.Result.Trim()}");
        return new ReopenFindings(0, 1);
    }
}
