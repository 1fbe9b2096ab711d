/*
 * Fills an in-memory server with 100,000 accounts, then builds and writes the board of the account
 * created last 200 times, and prints its rank with the best and median time. Filling and timing
 * share a single server.Do call.
 */
using System.Diagnostics;
using Quorvel.Game.Net;
using Quorvel.Server;

namespace Quorvel.Bench;

/// <summary>The world's campaign board with the own rank, asked by the last of very many players: the worst case.</summary>
public static class BoardBench
{
    private const int Players = 100_000, Rounds = 200;

    public static async Task Run()
    {
        using var server = new GameServer(PlayerStore.InMemory());
        await server.Do(() =>
        {
            var (boards, last, times) = (server.Get<PlayerBoards>(), 0L, new double[Rounds]);
            for (var i = Players; i > 0; i--)
            {
                var account = Account.Create(server);
                // Counting down gives later accounts lower progress: i = 100,000 yields "00301"
                // and "00100", i = 1 yields "00002" and "00001", each padded with zeros to 30
                // characters.
                account.Record = new Player { name = $"Pilot {i}", levelValueData = $"{2 + i * 299L / Players:D5}{i % 300:D5}".PadRight(30, '0') };
                account.Save(server.Players);
                server.Get<Scores>().Set(new Board("players home"), last = account.Id, PlayerBoards.ScoreOf(default, account.Record)!.Value);
            }
            for (var i = 0; i < Rounds; i++)
            {
                var start = Stopwatch.GetTimestamp();
                _ = Wire.Write(boards.BoardOf(3, last));
                times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
            Array.Sort(times);
            Console.WriteLine(
                $"rank {boards.BoardOf(3, last).leaderboard!.player!.ranking} of {Players}: best {times[0]:0.0} ms, median {times[Rounds / 2]:0.0} ms");
        });
    }
}
