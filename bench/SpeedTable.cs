using System.Diagnostics;
using System.Globalization;
using Quorvel.Desktop;
using Quorvel.Game.Flow;

namespace Quorvel.Bench;

/// <summary>
/// "speeds": all that a player waits for, a line each with its limit. Each part has a process of its own; name some to have only those.
/// On Linux the times are the game thread's own processor time, which other programs hardly change; only the start is by the clock.
/// </summary>
public static class SpeedTable
{
    private static readonly Dictionary<string, Action> Parts = new()
    {
        ["start"] = MeasureStart,
        ["popups"] = PopupSpeeds.Measure,
        ["level"] = LevelSpeeds.Measure,
        ["fight"] = FightSpeeds.Measure,
        ["hour"] = HourSpeeds.Measure,
        ["again"] = SameRounds.Measure,
    };

    /// <summary>Whether all that was told held its limit.</summary>
    public static bool Holds { get; private set; } = true;

    /// <summary>Milliseconds that this thread has worked.</summary>
    public static double Now => StartTime.Worked;

    public static int Run(string[] names)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        if (names is ["--part", var name])
        {
            Parts[name]();
            return Holds ? 0 : 1;
        }
        if (Array.Find(names, name => !Parts.ContainsKey(name)) is { } unknown)
        {
            Console.Error.WriteLine($"There is no part \"{unknown}\", but {string.Join(", ", Parts.Keys)}.");
            return Engine.CommandLine.Misspelt;
        }
        var exits = (names.Length > 0 ? names : [.. Parts.Keys]).Select(part =>
        {
            using var process = StartOwn("speeds", "--part", part);
            process.WaitForExit();
            return process.ExitCode;
        });
        return exits.Count(exit => exit != 0);
    }

    public static void Tell(string what, double value, double limit, string unit, string more = "")
    {
        Holds &= value <= limit;
        Console.WriteLine($"{(value <= limit ? "holds" : "FAILS")}  {what,-52} {value,8:0.00} {unit,-5} of {limit:0.##}  {more}");
    }

    /// <summary>
    /// The whole program in its window, as a player who comes back and as a new one starts it; the best of three counts, for the others were disturbed.
    /// </summary>
    private static void MeasureStart()
    {
        var folder = Directory.CreateTempSubdirectory("quorvel-speeds-").FullName;
        Prefs.Open(folder);
        new TourSave(60, HasPlenty: true).Grow();
        Prefs.Open(Directory.CreateDirectory(Path.Combine(folder, "none")).FullName);
        MeasureStart("home", () => folder);
        MeasureStart("level", () => Directory.CreateTempSubdirectory("quorvel-speeds-").FullName);
    }

    private static void MeasureStart(string place, Func<string> save)
    {
        var times = Enumerable.Range(0, 3).Select(_ =>
        {
            // The game's own build: this one's code is not compiled ahead.
            var program = Path.Combine(ContentFolder.Root, "src/Desktop/bin/Release/net10.0/Quorvel.Desktop.dll");
            var start = new ProcessStartInfo(DotNet, [program, "--until", place])
            {
                RedirectStandardOutput = true, Environment = { ["QUORVEL_DATA"] = save() }
            };
            using var process = Process.Start(start)!;
            var words = process.StandardOutput.ReadToEnd().Split((char[])[' ', '\n'], StringSplitOptions.RemoveEmptyEntries);
            process.WaitForExit();
            // It has said why it does not start, such as for want of a display: that is no speed.
            if (process.ExitCode != 0) Environment.Exit(process.ExitCode);
            return (Clock: Number(words, place, 2), Work: Number(words, "worked", 1));
        }).Order().ToArray();
        Tell($"program start to {place}, by the clock", times[0].Clock, 2, "s",
            $"the game thread worked {times[0].Work:0.00} s; the slowest of three took {times[^1].Clock:0.00} s");
    }

    private static string DotNet => Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? Environment.ProcessPath! : "dotnet";

    private static double Number(string[] words, string name, int after) =>
        Array.IndexOf(words, name) is >= 0 and var place ? double.Parse(words[place + after], CultureInfo.InvariantCulture) : double.PositiveInfinity;

    private static Process StartOwn(params string[] words)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!);
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(Environment.GetCommandLineArgs()[0]);
        foreach (var word in words) start.ArgumentList.Add(word);
        return Process.Start(start)!;
    }
}
