using System.Diagnostics;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Quorvel.Desktop;

/// <summary>
/// "match --players 2" (or 4) [--seconds N] [--loss PERCENT]: a host and so many games, each a process, play one match on this machine and must agree
/// on it; with --invited two become friends first, one challenges the other, then watches his next match, lends him a ship, and joins his clan; with
/// --partners the one asks the other to fly at his side; with --cut the host falls over in the midst of the match and comes back; with --fickle two friends
/// break off what they begin with each other, and have to find home each time.
/// "match --alone [--level N | --hangar FOLDER] [--rounds N] [--human | --idle]": the pilot flies a whole duel and a whole match of two against two against
/// the built-in server's computer pilots, with the squads of that level or of that save, and with a person's eyes if asked; or nobody steers.
/// "match --alone --tournament [--squad SHIP,DRONE,DRONE,WING] [--rounds N]": he flies up to five matches of the tournament instead.
/// "match --championship [--seconds N]": two games fly one match of the championship.
/// "match --machines": nobody flies; a player takes his profile to a second machine and comes back, and has to find there what he had.
/// </summary>
public sealed class MatchCommand : ICommand
{
    internal const string Key = "a-key-for-this-match";

    /// <summary>Long enough to change one's mind.</summary>
    private const int SecondsOfSearch = 10;
    private static readonly TimeSpan LongestMatch = TimeSpan.FromMinutes(10), WithoutHost = TimeSpan.FromSeconds(5);

    public int Run(string[] arguments)
    {
        var options = new Options(arguments);
        var isChampionship = arguments.Contains("--championship");
        if (options.Text("folder").Length > 0 && options.Has("machines")) return new MatchPlayer(options).Stay();
        if (options.Text("folder").Length > 0) return isChampionship ? new ChampionshipMatch(options).Fly() : new MatchPlayer(options).PlayHosted();
        var folder = Directory.CreateTempSubdirectory("quorvel-match-").FullName;
        try
        {
            var faults = isChampionship ? new ChampionshipMatch(options).Host(folder) : arguments.Contains("--alone")
                ? new MatchPlayer(options).PlayAlone(folder) : Host(options, folder);
            foreach (var fault in faults) Console.WriteLine($"FAULT {fault}");
            return faults.Count;
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    private static List<string> Host(Options options, string folder)
    {
        // However slow the machine: nobody is given up for lost, and no computer pilot takes a seat unless people are to be missing.
        var patience = (int)LongestMatch.TotalSeconds;
        var rules = new { playSeconds = (int)options.Number("seconds", 10), readySeconds = patience, searchSeconds = patience,
            standInHostedSeconds = options.Has("fickle") ? SecondsOfSearch : options.Has("invited") || options.Has("partners") ? 1 : patience, offers = 0,
            // One victory over a stranger is to lift into another rank, and one defeat to take that back.
            ratingStake = options.Has("invited") || options.Has("fickle") ? 1000 : 24 };
        File.WriteAllText(Path.Combine(folder, "duels.json"), JsonSerializer.Serialize(rules));
        OpenExploration(folder);
        if (options.Has("invited"))
            File.WriteAllText(Path.Combine(folder, "welcome_mail.json"),
                JsonSerializer.Serialize(new { action = QuorvelMail.ACTION_GO_URL, url = "https://example.com/" }));
        if (options.Has("cut")) return FallOver(options, folder);
        using var host = StartHost(folder);
        try
        {
            return options.Has("machines") ? Move(folder, PortOf(host))
                : options.Has("fickle") ? ComeHome(StartAll(options, folder, PortOf(host))) : Compare(options, folder, PortOf(host));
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
        return Process.Start(start)!;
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

    private static List<(Process Game, string Folder)> StartAll(Options options, string folder, string port) =>
        [.. Enumerable.Range(0, (int)options.Number("players", 2)).Select(seat => Start(Path.Combine(folder, $"{seat}"), seat, port))];

    /// <summary>Everybody has to come home, and to be let in again.</summary>
    private static List<string> FallOver(Options options, string folder)
    {
        var host = StartHost(folder);
        var port = PortOf(host);
        var games = StartAll(options, folder, port);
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

    private static List<string> ComeHome(List<(Process Game, string Folder)> games) =>
        games.ConvertAll(Finish).Contains(null) ? ["A game did not come home"] : [];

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

    private static List<string> Compare(Options options, string folder, string port)
    {
        var reports = StartAll(options, folder, port).ConvertAll(Finish);
        foreach (var report in reports) Console.WriteLine(report);
        // Two on one side have nobody to agree with.
        if (options.Has("partners") && !reports.Contains(null)) return [.. reports.SelectMany(report => report!.Faults)];
        return reports.Contains(null) ? ["A game did not come to its result"] : MatchReport.Disagreements(reports!);
    }

    internal static (Process Game, string Folder) Start(string folder, int seat, string port)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!);
        (start.Environment["QUORVEL_DATA"], start.Environment["QUORVEL_CLIENT_KEY"]) = (Directory.CreateDirectory(folder).FullName, Key);
        start.Environment["QUORVEL_SERVER"] = $"127.0.0.1:{port}";
        var isHosted = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet";
        foreach (var word in Environment.GetCommandLineArgs().Skip(isHosted ? 0 : 1).Concat(["--folder", folder, "--seat", $"{seat}"]))
            start.ArgumentList.Add(word);
        return (Process.Start(start)!, folder);
    }

    private static MatchReport? Finish((Process Game, string Folder) started)
    {
        using var game = started.Game;
        if (!game.WaitForExit(LongestMatch)) game.Kill();
        var report = Path.Combine(started.Folder, MatchPlayer.Report);
        return File.Exists(report) ? JsonSerializer.Deserialize<MatchReport>(File.ReadAllText(report)) : null;
    }
}
