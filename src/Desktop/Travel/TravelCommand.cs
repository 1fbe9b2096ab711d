using System.Diagnostics;

namespace Quorvel.Desktop;

/// <summary>
/// "travel [TRAVELLER..] [--log]": a grown player goes from home to a host, back, to another host, to the first one again and home, with something owed,
/// running and unclaimed at each place.
/// It fails where he finds something else than he left, or what belongs to another place. Others have two machines, or buy.
/// </summary>
public sealed class TravelCommand : ICommand
{
    private const string First = "first", Moved = "moved", Buyer = "buyer", Owner = "owner";

    internal static readonly string[] Way =
        [TravelPlace.Home, TravelPlace.FirstHost, TravelPlace.Home, TravelPlace.SecondHost, TravelPlace.FirstHost, TravelPlace.Home];

    private static readonly (string Name, string What)[] Travellers =
    [
        (First, "The first player of each host"),
        ("second", "The second player of each host"),
        (Moved, "One whose data folder is moved before each start"),
        (ProfileStay.Profile, "One with a profile and two machines"),
        (ProfileStay.Copied, "One who copies his data folder, and a friend who gets one"),
        (Buyer, "One who buys as the line dies"),
        (Owner, "One who has bought, on other hosts and on one that was restored"),
    ];

    private static readonly TimeSpan LongestStay = TimeSpan.FromMinutes(5);

    /// <summary>All of the way lies on one day.</summary>
    internal static DateTime Morning { get; } = new(2027, 3, 3, 8, 0, 0, DateTimeKind.Utc);

    public int Run(string[] arguments)
    {
        var options = new Options(arguments);
        if (options.Has("stay"))
            return options.Text("traveller") switch
            {
                ProfileStay.Profile or ProfileStay.Copied => new ProfileStay(options).Run(),
                Buyer => new BuyerStay(options).Run(),
                Owner => new OwnerStay(options).Run(),
                _ => new TravelStay(options).Run(),
            };
        if (options.Words.Except(Travellers.Select(one => one.Name)).ToArray() is { Length: > 0 } unknown)
        {
            Console.Error.WriteLine($"There is no {string.Join(", ", unknown)}, but {string.Join(", ", Travellers.Select(one => one.Name))}.");
            return 2;
        }
        Environment.SetEnvironmentVariable("QUORVEL_EVENTS", "all");
        var chosen = Travellers.Where(one => options.Words.Length == 0 || options.Words.Contains(one.Name)).ToArray();
        var folder = Directory.CreateTempSubdirectory("quorvel-travel-").FullName;
        var reports = new List<string>[chosen.Length];
        try { Parallel.For(0, chosen.Length, i => reports[i] = Travel(Path.Combine(folder, chosen[i].Name), chosen[i].Name, options)); }
        finally { Directory.Delete(folder, recursive: true); }
        foreach (var (traveller, report) in chosen.Zip(reports)) Console.WriteLine($"{traveller.What}\n{string.Join('\n', report)}\n");
        var (things, faults) = (Count(TravelReport.Fine), Count(TravelReport.Fault));
        Console.WriteLine($"{chosen.Length} players travelled and looked at {things + faults} things, {faults} faults");
        return faults == 0 && things > 0 ? 0 : 1;

        int Count(string beginning) => reports.Sum(report => report.Count(line => line.StartsWith(beginning, StringComparison.Ordinal)));
    }

    private static int StartsOf(string traveller) => traveller switch
    {
        ProfileStay.Profile or ProfileStay.Copied => ProfileStay.StartsOf(traveller),
        Buyer => BuyerStay.Starts,
        Owner => OwnerStay.Starts,
        _ => Way.Length,
    };

    /// <summary>A process for each stay: the game is started once in its life.</summary>
    private static List<string> Travel(string folder, string traveller, Options options)
    {
        var (report, save) = (new List<string>(), Directory.CreateDirectory(Path.Combine(folder, "save")).FullName);
        for (var step = 0; step < StartsOf(traveller); step++)
        {
            if (traveller == Moved && step > 0) Directory.Move(save, save = Path.Combine(folder, $"save, moved {step} times"));
            using var process = OwnProcess.Start(save,
                ["travel", "--stay", $"{step}", "--traveller", traveller, "--folder", folder, "--save", save, .. traveller == First ? [] : (string[])["--late"],
                    .. options.IsTalkative ? ["--log"] : Array.Empty<string>()], readsOutput: true);
            var (told, complaints) = (process.StandardOutput.ReadToEndAsync(), process.StandardError.ReadToEndAsync());
            if (!process.WaitForExit(LongestStay)) process.Kill();
            report.AddRange(told.Result.TrimEnd().Split('\n'));
            if (complaints.Result.Trim() is { Length: > 0 } complaint) report.Add($"{TravelReport.Fault} The game fell over at start {step + 1}: {complaint}");
        }
        return report;
    }
}
