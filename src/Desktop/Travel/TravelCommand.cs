/*
 * Checks that what a player owns or is owed outlasts moves between servers, by starting the game
 * in child processes and counting the verdict lines they print. Without --stay the command is the
 * parent: it runs the chosen travellers in parallel and starts itself once per stay, one stay
 * after another, because each goes on from the folders the last one left. With --stay it is such a
 * child and hands over to the stay class of its traveller. Parent and child share the arguments,
 * the environment, the folders and the printed text, so the beginning of a report line is a
 * contract between them.
 */
using System.CommandLine;
using System.Diagnostics;

namespace Quorvel.Desktop;

/// <summary>
/// A grown player goes from home to a host, back, to another host, to the first one again and home, with something owed, running and unclaimed at each place.
/// It fails where he finds something else than he left, or what belongs to another place. Others have two machines, or buy.
/// </summary>
public sealed class TravelCommand : ICommand
{
    private const string First = "first", Moved = "moved", Buyer = "buyer", Owner = "owner";

    /// <summary>
    /// The index is the number of the start, and a place's visit is how often it stands before that
    /// index: index 4 is the second stay at host A, index 5 the third at home, and host B is seen
    /// once.
    /// </summary>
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

    private static readonly Argument<string[]> Names =
        CommandLine.Names("traveller", "Who travels; without a name all of them: " + string.Join(", ", Travellers.Select(one => one.Name)),
            () => Travellers.Select(one => one.Name));

    /// <summary>One start of the game, of those that make a journey.</summary>
    internal static readonly Option<int> Step = CommandLine.Number<int>("--stay");

    internal static readonly Option<string> Traveller = CommandLine.Text("--traveller"), Save = CommandLine.Text("--save");

    internal static readonly Option<bool> Late = CommandLine.Flag("--late");

    public Command Words => new("travel", "Goes from home to hosts and back; fails where a player does not find what he left")
    {
        Names, WindowOptions.Log, Step, Traveller, OwnProcess.Folder, Save, Late,
    };

    public int Run(ParseResult asked)
    {
        if (asked.Has(Step))
            return asked.Said(Traveller) switch
            {
                ProfileStay.Profile or ProfileStay.Copied => new ProfileStay(asked).Run(),
                Buyer => new BuyerStay(asked).Run(),
                Owner => new OwnerStay(asked).Run(),
                _ => new TravelStay(asked).Run(),
            };
        Environment.SetEnvironmentVariable("QUORVEL_EVENTS", "all");
        var names = asked.GetValue(Names)!;
        // Keeps the order of the table, whatever order was typed. If nobody matches, nothing is
        // looked at and the exit code is 1.
        var chosen = Travellers.Where(one => names.Length == 0 || names.Contains(one.Name)).ToArray();
        using var folder = new WorkFolder("travel");
        var reports = new List<string>[chosen.Length];
        Parallel.For(0, chosen.Length, i => reports[i] = Travel(Path.Combine(folder.FullName, chosen[i].Name), chosen[i].Name, asked));
        foreach (var (traveller, report) in chosen.Zip(reports)) Console.WriteLine($"{traveller.What}\n{string.Join('\n', report)}\n");
        var (things, faults) = (Count(TravelReport.Fine), Count(TravelReport.Fault));
        Console.WriteLine($"{chosen.Length} players travelled and looked at {things + faults} things, {faults} faults");
        return faults == 0 && things > 0 ? 0 : 1;

        // The five letters of Fault or the five blanks of Fine open a verdict. A heading such as
        // "1. home, for the first time" matches neither and is not counted.
        int Count(string beginning) => reports.Sum(report => report.Count(line => line.StartsWith(beginning, StringComparison.Ordinal)));
    }

    /// <summary>
    /// Has to name the same travellers as the switch in Run. For the default case the step indexes
    /// Way, so one start more would run past its end.
    /// </summary>
    private static int StartsOf(string traveller) => traveller switch
    {
        ProfileStay.Profile or ProfileStay.Copied => ProfileStay.StartsOf(traveller),
        Buyer => BuyerStay.Starts,
        Owner => OwnerStay.Starts,
        _ => Way.Length,
    };

    /// <summary>A process for each stay: the game is started once in its life.</summary>
    private static List<string> Travel(string folder, string traveller, ParseResult asked)
    {
        var (report, save) = (new List<string>(), Directory.CreateDirectory(Path.Combine(folder, "save")).FullName);
        for (var step = 0; step < StartsOf(traveller); step++)
        {
            // Arguments are evaluated from left to right: the first still holds the old path when
            // the second assigns the new one, which the child then gets as --save.
            if (traveller == Moved && step > 0) Directory.Move(save, save = Path.Combine(folder, $"save, moved {step} times"));
            using var process = OwnProcess.Start(save,
                ["travel", "--stay", $"{step}", "--traveller", traveller, "--folder", folder, "--save", save, .. traveller == First ? [] : (string[])["--late"],
                    .. asked.Flags(WindowOptions.Log)], readsOutput: true);
            // Both streams are drained before the wait, since a child that fills a pipe nobody
            // reads would block and look hung.
            var (told, complaints) = (process.StandardOutput.ReadToEndAsync(), process.StandardError.ReadToEndAsync());
            var hasEnded = process.EndsWithin(LongestStay);
            report.AddRange(told.Result.TrimEnd().Split('\n'));
            if (!hasEnded) report.Add($"{TravelReport.Fault} The game hung at start {step + 1}");
            if (complaints.Result.Trim() is { Length: > 0 } complaint) report.Add($"{TravelReport.Fault} The game fell over at start {step + 1}: {complaint}");
        }
        return report;
    }
}
