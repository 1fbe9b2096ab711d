/*
 * Measures how long a small question waits in a server within this process while something dear is
 * done. MeasureLogins prepares players with full records and lets them log in with as many marks
 * as fit; MeasureNights moves the clock over midnight and calls Tick. Both use LongestWait, in
 * which another player keeps asking for the time. Each instance sets the static WallClock and Log
 * and Dispose resets them, so one instance must be disposed before the next is made.
 */
using System.Diagnostics;
using System.Globalization;
using System.IO.Compression;
using System.Text;
using System.Text.Json;
using Quorvel.Game.Net;
using Quorvel.Game.Save;
using Quorvel.Server;

namespace Quorvel.Bench;

/// <summary>
/// How long one player can make all others wait, by the dearest words that a host listens to, and how long the night does. The server's one queue is what holds
/// others up, so it is measured without a network.
/// </summary>
internal sealed class HostWaits : IDisposable
{
    private const int Times = 15, LongestLogin = 32_000, NumbersInMark = 2000, MarksOfEvent = 3;
    private const int PlayersAtMidnight = 1000, PlayersInFirstNights = 20, Nights = 7;
    private const double MostWait = 20;

    private static readonly TimeSpan Watched = TimeSpan.FromSeconds(2);

    private readonly string _folder = Directory.CreateTempSubdirectory("quorvel-waits-").FullName;
    private readonly GameServer _server;
    private DateTime _now = WallClock.UtcNow.Date.AddHours(12);

    private HostWaits()
    {
        // The clock reads the field each time, so LiveThrough moves the server's time simply by
        // setting _now.
        WallClock.Set(() => _now);
        // What the dearest words leave in a record is no word of its event, and the log says so.
        Log.On = false;
        _server = new GameServer(PlayerStore.Open(Path.Combine(_folder, "server.db")));
    }

    public static async Task Measure()
    {
        await MeasureLogins();
        await MeasureNights();
    }

    private static async Task MeasureLogins()
    {
        using var host = new HostWaits();
        var (other, _) = await host.Register();
        var (grown, _) = await host.Register();
        // The marks are made once, from a player who only serves for this, and every measured
        // login sends the same ones.
        var marks = await host.DearestMarks(grown.PlayerId);
        var waits = new List<double>();
        // Thirty rounds run from -15 to 14, and those from 0 on count, which leaves fifteen waits.
        for (var time = -Times; time < Times; time++)
        {
            var (line, token) = await host.Register();
            await host.FillRecords(line.PlayerId);
            // The filled record belongs to an account that has left; the measured login comes on a
            // new line with its token.
            line.Close("comes again");
            var login = $$"""{"token":"{{token}}","belongings":{{{marks}}} }""";
            var wait = await host.LongestWait(other, () => host.Say(NewLine(), Events.VALIDATE_TOKEN, login));
            // The first ones compile what they meet.
            if (time >= 0) waits.Add(wait);
        }
        Tell("others wait for the dearest login", waits, $"{marks.Length:N0} bytes of marks, all events' records as long as they may be");
    }

    private static async Task MeasureNights()
    {
        // The first ones compile what they meet; a host's code is compiled ahead.
        using (var first = new HostWaits()) _ = await first.LiveThrough(PlayersInFirstNights);
        using var host = new HostWaits();
        Tell($"the same at midnight, with {PlayersAtMidnight:N0} there", await host.LiveThrough(PlayersAtMidnight), "a week long");
    }

    private async Task<List<double>> LiveThrough(int players)
    {
        var (other, _) = await Register();
        for (var i = 0; i < players; i++) await Register();
        var waits = new List<double>();
        for (var night = 0; night < Nights; night++)
        {
            // From noon the first step leads to the next midnight, and each later one a full day
            // on.
            _now = _now.Date.AddDays(1);
            // Watching goes on for at least two seconds, even if the task of Tick is complete
            // sooner.
            waits.Add(await LongestWait(other, _server.Tick, Watched));
        }
        return waits;
    }

    private static void Tell(string what, List<double> waits, string more)
    {
        // Sorting puts the middle at Count / 2, the eighth of fifteen or the fourth of seven, and
        // the longest wait at the end.
        waits.Sort();
        SpeedTable.Tell(what, waits[waits.Count / 2], MostWait, "ms", $"{more}; the middle of {waits.Count}, at most {waits[^1]:0.0} ms");
    }

    public void Dispose()
    {
        // The server goes first, because its database lies in the folder that is deleted last.
        _server.Dispose();
        WallClock.Set(null);
        Log.On = true;
        Directory.Delete(_folder, recursive: true);
    }

    private static Session NewLine() => new((_, _) => { }, _ => { });

    private Task Say(Session line, string eventName, string json) => _server.Receive(line, eventName, Encoding.UTF8.GetBytes(json));

    /// <summary>Far enough for all events.</summary>
    private async Task<(Session Line, string Token)> Register()
    {
        var token = "";
        var line = new Session((name, body) =>
        {
            if (name == Events.GET_TOKEN) token = JsonSerializer.Deserialize<SCGetToken>(body, Wire.Options)!.token!;
        }, _ => { }, isOwnGame: true);
        await Say(line, Events.GET_TOKEN, "{}");
        await Say(line, Events.UPDATE_PLAYER, """{"sequence":5,"player":{"gold":5},"clientData":{"profile":{"currentLevel3Mode":[200,200,200]}}}""");
        return (line, token);
    }

    private async Task<double> LongestWait(Session other, Func<Task> act, TimeSpan atLeast = default)
    {
        var (longest, began, noise) = (0.0, Stopwatch.GetTimestamp(), Task.Run(act));
        do
        {
            var (asked, worked) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
            await Say(other, Events.GET_TIME, "{}");
            // The smaller of elapsed time and this process's processor time counts: an answer
            // after 30 ms in which the process worked for 4 ms is a wait of 4 ms, so pauses caused
            // by other programs are mostly left out.
            var wait = Math.Min(Stopwatch.GetElapsedTime(asked).TotalMilliseconds, (Environment.CpuUsage.TotalTime - worked).TotalMilliseconds);
            longest = Math.Max(longest, wait);
        }
        while (!noise.IsCompleted || Stopwatch.GetElapsedTime(began) < atLeast);
        // Any exception of the measured work comes out here.
        await noise;
        return longest;
    }

    /// <summary>As many numbers as the running events' marks may spell out, and what is left of the message full of things that are written down.</summary>
    private async Task<string> DearestMarks(long player)
    {
        var marks = new List<string>();
        await _server.Do(() =>
        {
            var calendar = _server.Get<EventCalendar>();
            // Only events with a known record and an entry for this player give marks, three for
            // each, which differ in their number.
            foreach (var row in calendar.Rows.Where(row => OwnRecords.Known.ContainsKey(row.Name)))
                if (calendar.EntryOf(row, player) is { } entry)
                    marks.AddRange(Enumerable.Range(0, MarksOfEvent).Select(number =>
                        $"{Belongings.Season} {row.Name} {(row.id == null ? 0 : entry.Run.Id)} {Zeros(OwnRecords.Known[row.Name].Members[0], number)}"));
        });
        var today = (long)(_now - DateTime.UnixEpoch).TotalDays;
        var text = new StringBuilder();
        // Marks come first, then short bought things with a running hexadecimal number fill the
        // rest. Adding stops once the text has reached 31,800 characters, which leaves room for
        // the token and what surrounds it.
        for (var i = 0; text.Length < LongestLogin - 200; i++)
            text.Append(CultureInfo.InvariantCulture, $"{(i == 0 ? "" : ",")}\"{(i < marks.Count ? marks[i] : $"{Belongings.Bought} {i:x}")}\":{today}");
        return text.ToString();
    }

    /// <summary>The login tells them all.</summary>
    private Task FillRecords(long player) => _server.Do(() =>
    {
        var calendar = _server.Get<EventCalendar>();
        foreach (var entry in calendar.Rows.Select(row => calendar.EntryOf(row, player)).OfType<EventEntry>())
        {
            // A list of n zeros takes 2n + 1 characters: 1,000 left gives 500 zeros and 1,001
            // characters. The 20 held back cover that one and the name "more" with its signs.
            var left = EventEntry.LongestRecord - entry.Record.ToJsonString().Length - 20;
            entry.Change(record => record["more"] = JsonSerializer.SerializeToNode(new int[left / 2]));
        }
    });

    private static string Zeros(string member, int number)
    {
        // Two thousand equal numbers pack into very little text, so a short mark makes its reader
        // unpack and parse a long list. The list is named by the part of the member before its
        // first dot.
        var text = Encoding.UTF8.GetBytes($$"""{"{{member.Split('.')[0]}}":[{{string.Join(',', new int[NumbersInMark])}}],"u":{{number}}}""");
        var packed = new byte[text.Length];
        // If the packed form doesn't fit into as many bytes as the text has, the mark ends in an
        // empty string.
        return BrotliEncoder.TryCompress(text, packed, out var length, quality: 9, window: 16) ? Convert.ToBase64String(packed, 0, length) : "";
    }
}
