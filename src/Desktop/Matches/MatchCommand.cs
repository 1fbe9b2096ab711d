using System.CommandLine;
using System.CommandLine.Parsing;
using System.Diagnostics;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Quorvel.Desktop;

/// <summary>
/// Games that play a match on this machine, each a process: with a host, and then they have to agree on it, or one alone against the built-in server's
/// computer pilots.
/// </summary>
public sealed class MatchCommand : ICommand
{
    internal const string Key = "a-key-for-this-match";

    internal static readonly TimeSpan LongestMatch = TimeSpan.FromMinutes(10);

    /// <summary>The exit code of a game that the machine had no time for: lines break then, and points come too late.</summary>
    internal const int HeldUp = 3;

    private const int MostTries = 4;

    /// <summary>Long enough to change one's mind.</summary>
    private const int SecondsOfSearch = 10;
    private static readonly TimeSpan WithoutHost = TimeSpan.FromSeconds(5), TimeToComplain = TimeSpan.FromMinutes(1);

    internal static readonly Option<int> Players = CommandLine.Number("--players", "How many games play together: 2 or 4", 2),
        Seconds = CommandLine.Number("--seconds", "How long the match lasts", 10).Between(1),
        Rounds = CommandLine.Number("--rounds", "How many matches one after the other; with --alone, of each kind", 1).Between(1),
        Level = CommandLine.Number("--level", "With the squad that the balance expects at that level", 40).Between(1, GameContext.TOTAL_LEVEL),
        Seat = CommandLine.Number<int>("--seat");

    internal static readonly Option<double> Loss = CommandLine.Number<double>("--loss", "How many percent of the datagrams the line loses");

    internal static readonly Option<bool> Cut = CommandLine.Flag("--cut", "The host falls over in the midst of the match, and comes back"),
        Invited = CommandLine.Flag("--invited", "Two friends: one challenges the other, and helps him"),
        Partners = CommandLine.Flag("--partners", "One asks his friend to fly at his side"),
        Fickle = CommandLine.Flag("--fickle", "Friends who break off what they begin"),
        Machines = CommandLine.Flag("--machines", "Nobody flies: a player takes his profile to a second machine, and comes back"),
        Championship = CommandLine.Flag("--championship", "Two games fly one match of the championship"),
        Alone = CommandLine.Flag("--alone", "A duel and a match of two against two against computer pilots"),
        Tournament = CommandLine.Flag("--tournament", "With --alone: up to five matches of the tournament instead"),
        Human = CommandLine.Flag("--human", "With --alone: the pilot has a person's eyes"), Idle = CommandLine.Flag("--idle", "With --alone: nobody steers");

    internal static readonly Option<string> Hangar = CommandLine.Text("--hangar", "With the squads of the save in that folder");

    internal static readonly Option<SquadData> Squad =
        new("--squad") { Description = "With --tournament: SHIP,DRONE,DRONE,WING by their numbers", CustomParser = ReadSquad };

    private bool _isHeldUp;

    public Command Words => new("match", "Plays duels and matches of two against two between games on this machine, which have to agree on them")
    {
        Players, Seconds, Loss, Cut, Invited, Partners, Fickle, Machines, Championship, Alone, Tournament, Squad, Level, Hangar, Rounds, Human, Idle,
        PlayOptions.Seed, WindowOptions.Log, OwnProcess.Folder, Seat,
    };

    public int Run(ParseResult asked)
    {
        var isChampionship = asked.GetValue(Championship);
        if (asked.Has(OwnProcess.Folder) && asked.GetValue(Machines)) return new MatchPlayer(asked).Stay();
        if (asked.Has(OwnProcess.Folder)) return isChampionship ? new ChampionshipMatch(asked).Fly() : new MatchPlayer(asked).PlayHosted();
        if (asked.GetValue(Players) is not (2 or 4))
        {
            Console.Error.WriteLine("A match has 2 or 4 players.");
            return CommandLine.Misspelt;
        }
        if (PlayOptions.IsDeserted(asked.Said(Hangar))) return CommandLine.Misspelt;
        using var folder = new WorkFolder("match");
        var faults = isChampionship ? new ChampionshipMatch(asked).Host(folder.FullName) : asked.GetValue(Alone)
            ? new MatchPlayer(asked).PlayAlone(folder.FullName) : HostUndisturbed(asked, folder.FullName);
        foreach (var fault in faults) Console.WriteLine($"FAULT {fault}");
        return faults.Count;
    }

    private static SquadData? ReadSquad(ArgumentResult found)
    {
        int[] types = [.. found.Tokens[0].Value.Split(',').Select(word => int.TryParse(word, out var number) ? number : -1)];
        if (types is [var ship, var left, var right, var wing] && Enum.IsDefined((AircraftTypeEnum)ship) && Enum.IsDefined((WingmanTypeEnum)left)
            && Enum.IsDefined((WingmanTypeEnum)right) && Enum.IsDefined((WingTypeEnum)wing))
            return new SquadData { AircraftType = ship, LeftDroneType = left, RightDroneType = right, WingType = wing };
        found.AddError($"A squad is such as 1,1,2,1, and \"{found.Tokens[0].Value}\" is none.");
        return null;
    }

    /// <summary>Only what happens on a machine that keeps up is the game's fault.</summary>
    private List<string> HostUndisturbed(ParseResult asked, string folder)
    {
        for (var attempt = 1; ; attempt++)
        {
            _isHeldUp = false;
            var faults = Host(asked, Directory.CreateDirectory(Path.Combine(folder, $"{attempt}")).FullName);
            if (faults.Count == 0 || !_isHeldUp) return faults;
            Console.WriteLine($"The machine was too busy for a match. {string.Join(". ", faults)}");
            if (attempt == MostTries) return ["The machine had no time for a whole match"];
        }
    }

    private List<string> Host(ParseResult asked, string folder)
    {
        // However slow the machine: nobody is given up for lost, and no computer pilot takes a seat unless people are to be missing.
        var patience = (int)LongestMatch.TotalSeconds;
        var rules = new { playSeconds = asked.GetValue(Seconds), readySeconds = patience, searchSeconds = patience,
            standInHostedSeconds = asked.GetValue(Fickle) ? SecondsOfSearch : asked.GetValue(Invited) || asked.GetValue(Partners) ? 1 : patience, offers = 0,
            // One victory over a stranger is to lift into another rank, and one defeat to take that back.
            ratingStake = asked.GetValue(Invited) || asked.GetValue(Fickle) ? 1000 : 24 };
        File.WriteAllText(Path.Combine(folder, "duels.json"), JsonSerializer.Serialize(rules));
        OpenExploration(folder);
        if (asked.GetValue(Invited))
            File.WriteAllText(Path.Combine(folder, "welcome_mail.json"),
                JsonSerializer.Serialize(new { action = QuorvelMail.ACTION_GO_URL, url = "https://example.com/" }));
        if (asked.GetValue(Cut)) return FallOver(asked, folder);
        using var host = StartHost(folder);
        try
        {
            return asked.GetValue(Machines) ? Move(folder, PortOf(host))
                : asked.GetValue(Fickle) ? ComeHome(StartAll(asked, folder, PortOf(host))) : Compare(asked, folder, PortOf(host));
        }
        finally
        {
            host.Kill();
            host.WaitForExit();
        }
    }

    /// <summary>Missions for two ships come after weeks, and take half an hour; here they are there from the first day, and over at once.</summary>
    internal static void OpenExploration(string folder)
    {
        const string Rules = "exploration.json";
        var level = new { energy = 9, rewardPercent = 100, topRank = 2, world = 1, ships = 0, stars = 0, times = 0 };
        var ranks = JsonNode.Parse(File.ReadAllText(Path.Combine(ContentFolder.Source, "server", Rules)))!["ranks"]!.AsArray();
        foreach (var rank in ranks) rank!["minutes"] = 0;
        File.WriteAllText(Path.Combine(folder, Rules), JsonSerializer.Serialize(new { levelOfTwoSlots = 1, levels = Enumerable.Repeat(level, 12), ranks }));
    }

    internal static Process StartHost(string folder, string port = "0")
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Quorvel.Server.dll")]) { RedirectStandardOutput = true };
        (start.Environment["QUORVEL_SERVER_DATA"], start.Environment["QUORVEL_CLIENT_KEY"]) = (folder, Key);
        (start.Environment["QUORVEL_PORT"], start.Environment["QUORVEL_RELAY_PORT"]) = (port, "0");
        return OwnProcess.Start(start);
    }

    internal static string PortOf(Process host)
    {
        while (host.StandardOutput.ReadLine() is { } line)
        {
            if (Regex.Match(line, @"Listening on port (\d+)") is not { Success: true } said) continue;
            _ = host.StandardOutput.BaseStream.CopyToAsync(Console.OpenStandardOutput());
            return said.Groups[1].Value;
        }
        throw new InvalidOperationException("The host did not start");
    }

    private static List<(Process Game, string Folder)> StartAll(ParseResult asked, string folder, string port) =>
        [.. Enumerable.Range(0, asked.GetValue(Players)).Select(seat => Start(Path.Combine(folder, $"{seat}"), seat, port))];

    /// <summary>Everybody has to come home, and to be let in again.</summary>
    private List<string> FallOver(ParseResult asked, string folder)
    {
        var host = StartHost(folder);
        var port = PortOf(host);
        var games = StartAll(asked, folder, port);
        for (var clock = Stopwatch.StartNew(); !games.TrueForAll(game => File.Exists(Path.Combine(game.Folder, MatchPlayer.Flying))); Task.Delay(200).Wait())
            if (clock.Elapsed > LongestMatch || games.Exists(game => game.Game.HasExited)) break;
        Stop();
        Task.Delay(WithoutHost).Wait();
        host = StartHost(folder, port);
        try
        {
            _ = PortOf(host);
            return ComeHome(games);
        }
        finally { Stop(); }

        void Stop()
        {
            host.Kill();
            host.WaitForExit();
            host.Dispose();
        }
    }

    private List<string> ComeHome(List<(Process Game, string Folder)> games)
    {
        var reports = games.ConvertAll(Finish);
        return reports.Contains(null) ? ["A game did not come home"]
            : [.. reports.SelectMany(stays => stays!).SelectMany(stay => stay.Faults.Select(fault => $"{stay.Name}: {fault}"))];
    }

    /// <summary>To the second machine, which he leaves running, and back to the first.</summary>
    private static List<string> Move(string folder, string port)
    {
        using var first = Start(Path.Combine(folder, "0"), 0, port).Game;
        if (!HasLeft(first)) return ["The first stay has failed"];
        var luggage = Path.Combine(folder, MatchPlayer.Luggage);
        var packed = File.GetLastWriteTimeUtc(luggage);
        using var second = Start(Path.Combine(folder, "1"), 1, port).Game;
        for (var clock = Stopwatch.StartNew(); File.GetLastWriteTimeUtc(luggage) == packed && !second.HasExited && clock.Elapsed < LongestMatch;)
            Task.Delay(200).Wait();
        using var third = Start(Path.Combine(folder, "0"), 2, port).Game;
        return HasLeft(third) & HasLeft(second) ? [] : ["A later stay has failed"];
    }

    private static bool HasLeft(Process game)
    {
        if (!game.WaitForExit(LongestMatch)) game.Kill(entireProcessTree: true);
        game.WaitForExit();
        return game.ExitCode == 0;
    }

    private List<string> Compare(ParseResult asked, string folder, string port)
    {
        var reports = StartAll(asked, folder, port).ConvertAll(Finish);
        foreach (var report in reports.SelectMany(matches => matches ?? [])) Console.WriteLine(report);
        if (reports.Exists(matches => matches?.Count != asked.GetValue(Rounds))) return ["A game did not come to its result"];
        // Two on one side have nobody to agree with.
        return asked.GetValue(Partners) ? [.. reports.SelectMany(matches => matches![^1].Faults)]
            : [.. Enumerable.Range(0, asked.GetValue(Rounds)).SelectMany(round => MatchReport.Disagreements(reports.ConvertAll(matches => matches![round])))];
    }

    internal static (Process Game, string Folder) Start(string folder, int seat, string port)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!);
        (start.Environment["QUORVEL_DATA"], start.Environment["QUORVEL_CLIENT_KEY"]) = (Directory.CreateDirectory(folder).FullName, Key);
        start.Environment["QUORVEL_SERVER"] = $"127.0.0.1:{port}";
        var isHosted = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet";
        foreach (var word in Environment.GetCommandLineArgs().Skip(isHosted ? 0 : 1).Concat(["--folder", folder, "--seat", $"{seat}"]))
            start.ArgumentList.Add(word);
        return (OwnProcess.Start(start), folder);
    }

    private List<MatchReport>? Finish((Process Game, string Folder) started)
    {
        using var game = started.Game;
        if (!game.WaitForExit(LongestMatch + TimeToComplain)) game.Kill();
        game.WaitForExit();
        _isHeldUp |= game.ExitCode == HeldUp;
        var report = Path.Combine(started.Folder, MatchPlayer.Report);
        return File.Exists(report) ? JsonSerializer.Deserialize<List<MatchReport>>(File.ReadAllText(report)) : null;
    }
}
