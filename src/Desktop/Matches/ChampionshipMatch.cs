using System.CommandLine;
using System.Diagnostics;
using System.Text.Json;
using Quorvel.Engine;
using Quorvel.Game.Flow;
using Quorvel.Game.Modes;
using Quorvel.Game.Net;
using Quorvel.Game.Social;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>
/// Two games, each a process, fly the same match of the championship. The host is started three times: for their logins, for the round, where they sit
/// against each other, and after its end.
/// </summary>
internal sealed class ChampionshipMatch(ParseResult asked)
{
    private const string Home = "home", Seated = "seated", Flown = "flown", Closed = "closed", Seen = "seen";
    private const int Round = 1;
    private const float LongestWait = 6000;

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(10);
    private static readonly DateTime Monday = new(2026, 12, 28, 1, 0, 0, DateTimeKind.Utc);

    /// <summary>The best seat meets the last.</summary>
    private static readonly int[] Ratings = [9000, 1];

    public List<string> Host(string folder)
    {
        File.WriteAllText(Path.Combine(folder, "competition.json"),
            JsonSerializer.Serialize(new { playSeconds = asked.GetValue(MatchCommand.Seconds), marginSeconds = (int)Patience.TotalSeconds }));
        Environment.SetEnvironmentVariable("QUORVEL_DATE", $"{Monday:yyyy-MM-dd HH:mm:ss}");
        var host = MatchCommand.StartHost(folder);
        var port = MatchCommand.PortOf(host);
        var games = Ratings.Select((_, seat) => MatchCommand.Start(Path.Combine(folder, $"{seat}"), seat, port)).ToArray();
        try
        {
            Await(Home);
            Restart(Monday);
            Tell(Seated);
            Await(Flown);
            Restart(Monday.AddHours(23));
            Tell(Closed);
            Await(Seen);
            return Compare([.. games.Select(game => (Read(game.Folder, Flown), Read(game.Folder, Seen)))]);
        }
        finally
        {
            foreach (var (game, _) in games)
            {
                if (!game.WaitForExit(TimeSpan.FromSeconds(20))) game.Kill();
                game.Dispose();
            }
            Stop();
        }

        void Await(string what)
        {
            // Who has seen all may have left before the other has.
            for (var clock = Stopwatch.StartNew(); !games.All(HasCome); Task.Delay(200).Wait())
                if (clock.Elapsed > Patience || games.Any(game => game.Game.HasExited && !HasCome(game)))
                    throw new TimeoutException($"The host waits in vain for \"{what}\"");

            bool HasCome((Process Game, string Folder) game) => File.Exists(Path.Combine(game.Folder, what));
        }

        void Tell(string what) => File.WriteAllText(Path.Combine(folder, what), "");

        void Stop()
        {
            host.Kill();
            host.WaitForExit();
            host.Dispose();
        }

        void Restart(DateTime date)
        {
            Stop();
            if (date == Monday) Seat(folder);
            Environment.SetEnvironmentVariable("QUORVEL_DATE", $"{date:yyyy-MM-dd HH:mm:ss}");
            host = MatchCommand.StartHost(folder, port);
            _ = MatchCommand.PortOf(host);
        }
    }

    public int Fly()
    {
        var folder = asked.Said(OwnProcess.Folder);
        var hand = new MatchPlayer(asked).EnterHost();
        var flights = new ModeFlights(hand, new ModePlayer(asked.GetValue(MatchCommand.Level), 1, 1, 0));
        File.WriteAllText(Path.Combine(folder, Home), "");
        Hear(Seated);
        Write(Flown, flights.FlyRound(Round)!);
        Hear(Closed);
        Write(Seen, flights.LookAt(Round));
        World.Quit();
        return 0;

        void Hear(string what) => hand.WaitUntil(() => File.Exists(Path.Combine(folder, "..", what)) && NetManager.Instance.IsOnline, LongestWait);

        void Write(string what, PvpCompetitionMatch match)
        {
            var path = Path.Combine(folder, what);
            File.WriteAllText($"{path}.new",
                JsonSerializer.Serialize(new Report(CachePvp.Code, WexoCacheGame.listDataMapsPvpCompetition, match), Wire.Options));
            File.Move($"{path}.new", path);
        }
    }

    private static Report Read(string folder, string what) => JsonSerializer.Deserialize<Report>(File.ReadAllText(Path.Combine(folder, what)), Wire.Options)!;

    /// <summary>As players who have flown duels.</summary>
    private static void Seat(string folder)
    {
        WallClock.Set(() => Monday);
        using var server = new GameServer(PlayerStore.Open(Path.Combine(folder, "server.db")));
        server.Do(() =>
        {
            foreach (var (player, rating) in server.Players.All("SELECT id FROM player ORDER BY id", row => row.GetInt64(0)).Zip(Ratings))
            {
                var account = Account.Find(server.Players, player)!;
                (account.Record.win, account.Record.playerLevel) = (1, DuelLadder.At(rating));
                account.Save(server.Players);
                server.Get<PlayerBoards>().Note(account);
            }
        }).Wait();
    }

    private static List<string> Compare((Report Flown, Report Seen)[] games)
    {
        List<string> faults = [];
        foreach (var (flown, seen) in games)
        {
            var (own, other) = (flown.Match.SideOf(flown.Code)!,
                flown.Match.player1!.player!.code == flown.Code ? flown.Match.player2! : flown.Match.player1!);
            Console.WriteLine(
                $"{own.player!.name} scored {string.Join(", ", own.score!)} against {other.player!.name}, "
                + $"and {(seen.Match.Winner!.player!.code == flown.Code ? "won" : "lost")}");
            if (own.score!.Exists(score => score == 0)) faults.Add($"{own.player.name}: a play has no score");
            if (other.score!.Exists(score => score != 0) || other.aircraftUseData!.Exists(ship => ship.aircraftType != 0))
                faults.Add($"{own.player.name} was told of the other side while the round was open");
            if (!seen.Match.SideOf(flown.Code)!.score!.SequenceEqual(own.score)) faults.Add($"{own.player.name}: the scores have changed");
        }
        if (!games[0].Flown.Maps.SequenceEqual(games[1].Flown.Maps) || games[0].Flown.Maps.Count != PvpCompetitionPlayer.Plays)
            faults.Add("The games did not fly the same maps");
        if (JsonSerializer.Serialize(games[0].Seen.Match, Wire.Options) != JsonSerializer.Serialize(games[1].Seen.Match, Wire.Options))
            faults.Add("The games do not agree on the match");
        return faults;
    }

    private sealed record Report(string Code, List<string> Maps, PvpCompetitionMatch Match);
}
