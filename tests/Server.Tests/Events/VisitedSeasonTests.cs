using System.Globalization;
using System.Text.RegularExpressions;

namespace Quorvel.Server.Tests;

/// <summary>The real game and the real server, whose date was once on the last day of a season and is on its third now.</summary>
public sealed partial class VisitedSeasonTests : IDisposable
{
    private const int LongEnough = 10;

    private readonly Meeting _meeting = new();
    private readonly Installation _game = new();

    public void Dispose()
    {
        _game.Dispose();
        _meeting.Dispose();
        Simple.Center.Instance.Clear();
    }

    [Fact]
    public async Task Every_season_counts_its_days_by_the_true_date()
    {
        await GoTo(new DateTime(2026, 12, 1, 12, 0, 0, DateTimeKind.Utc));
        var calendar = _meeting.Server.Get<EventCalendar>();
        var seasons = Enumerable.Range(0, 366).Select(day => _meeting.Now.AddDays(day))
            .SelectMany(day => calendar.Rows.Where(row => row.schedule.playDays >= LongEnough).Select(row => calendar.RunAt(row, day))).OfType<EventRun>()
            .Where(run => run.Start > _meeting.Now).DistinctBy(run => run.Start).OrderBy(run => run.Start).ToList();
        var (places, late) = (new HashSet<string>(), new List<string>());
        foreach (var season in seasons)
        {
            await GoTo(season.PlayEnd.AddHours(-12));
            await GoTo(season.Start.AddDays(2.5));
            // A clock that is set back by a week repeats nothing, and one record holds the day after.
            var latest = Period.Daily.RunAt(_meeting.Now) + 7 + 1;
            foreach (var (where, day) in await NotedDays())
            {
                places.Add(where);
                if (day > latest) late.Add($"{where} says {Period.Daily.StartOf(day):yyyy-MM-dd} on {_meeting.Now:yyyy-MM-dd}");
            }
        }

        Assert.Empty(late);
        Assert.InRange(places.Count, 35, 100);
    }

    [GeneratedRegex("""
        "(day|last|lastDayLogin|dayCurrent|lastLogin)":"?(\d{5})\b
        """)]
    private static partial Regex Day();

    /// <summary>On which days something was last begun, in the records of the open events: in the save, and on the server.</summary>
    private async Task<List<(string Where, long Day)>> NotedDays()
    {
        var calendar = _meeting.Server.Get<EventCalendar>();
        var open = calendar.Rows.Select(row => calendar.RunAt(row, _meeting.Now)?.Id).OfType<int>().ToList();
        var stored = await _meeting.Get(server => server.Players.All("SELECT run, name, record || state FROM event_record",
            row => (Run: row.GetInt64(0), Where: row.GetString(1) + " on the server", Text: row.GetString(2))));
        var saved = Prefs.Export(_ => true).SelectMany(entry => open.Where(run => entry.Value.Contains($"{run}", StringComparison.Ordinal))
            .Select(run => (Run: (long)run, Where: entry.Key, Text: entry.Value)));
        return [.. stored.Where(record => open.Contains((int)record.Run)).Concat(saved)
            .SelectMany(entry => Day().Matches(entry.Text)
                .Select(match => ($"{entry.Where}, {match.Groups[1]}", long.Parse(match.Groups[2].Value, CultureInfo.InvariantCulture))))];
    }

    private async Task GoTo(DateTime time)
    {
        _game.Quit();
        await _meeting.Restart(time - _meeting.Now);
        Simple.Center.Instance.Clear();
        _game.Start(new BreakingLink(_meeting.Server), SecondTicker.Start);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 40);
        PvpUtil.SendUpdatePlayer("level", "test");
        for (var round = 0; round < 3; round++)
        {
            World.Run(0.25);
            await _meeting.Server.Tick();
        }
        World.Step();
        Prefs.Flush();
    }
}
