/*
 * Checks how a host's log keeps its size in bounds without losing what matters. The clock is
 * replaced for the whole process by the field _now, which the tests move by hand, and Dispose
 * gives the real one back. HostLog.Write returns the finished line, or null if the line is left
 * out, so two tests read its answers directly. The other listens to Log while a server runs.
 */
namespace Quorvel.Server.Tests;

/// <summary>A host's log can be left alone for a year.</summary>
public sealed class HostLogTests : IDisposable
{
    private DateTime _now = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);

    public HostLogTests() => WallClock.Set(() => _now);

    public void Dispose() => WallClock.Set(null);

    /// <summary>
    /// The same text is left out while its minute lasts and written again when exactly one minute
    /// has passed.
    /// </summary>
    [Fact]
    public void A_line_has_its_date_and_comes_once_a_minute()
    {
        var log = new HostLog();
        Assert.Equal("2026-03-04 12:00:00 Ann is here", log.Write(LogKind.Info, "Ann is here"));
        Assert.Null(log.Write(LogKind.Info, "Ann is here"));
        _now += TimeSpan.FromMinutes(1);
        Assert.Equal("2026-03-04 12:01:00 Ann is here", log.Write(LogKind.Info, "Ann is here"));
    }

    /// <summary>
    /// Ann comes and goes three times within 30 seconds, and just the first "is here" is told. The
    /// log would then wrongly have her present, so "has left" has to follow once the minute is
    /// over.
    /// </summary>
    [Fact]
    public async Task The_last_word_about_a_player_is_true()
    {
        using var meeting = new Meeting();
        var told = new List<string>();
        Log.Written += Note;
        try
        {
            for (var i = 0; i < 3; i++)
            {
                await (await meeting.Join("Ann")).Leave();
                await meeting.Pass(TimeSpan.FromSeconds(10));
            }
            Assert.Single(told);
            await meeting.Pass(TimeSpan.FromMinutes(1));
            Assert.EndsWith("has left", told[^1]);
        }
        finally { Log.Written -= Note; }
        Assert.Equal(2, told.Count);

        void Note(LogKind kind, string text)
        {
            if (text.EndsWith("is here", StringComparison.Ordinal) || text.EndsWith("has left", StringComparison.Ordinal)) told.Add(text);
        }
    }

    [Fact]
    public void A_day_of_floods_fills_no_disk_and_hides_no_fault()
    {
        var (log, letters) = (new HostLog(), 0);
        // 864,000 steps of 0.1 seconds make one day. The number makes every line a new text, so
        // the rule about repeats does not help. At some 70 letters a line the whole would be about
        // 60 million letters, and at most 6 million may be written.
        for (var i = 0; i < 864_000; i++)
        {
            _now += TimeSpan.FromSeconds(0.1);
            letters += log.Write(LogKind.Warning, $"{i} says what nobody knows, over and over again")?.Length ?? 0;
        }
        Assert.InRange(letters, 1_000_000, 6_000_000);
        // An error still gets through when warnings are being left out.
        Assert.NotNull(log.Write(LogKind.Error, "The disk is full"));
        _now += TimeSpan.FromDays(1);
        // The first line that is written again tells how many were left out before it.
        Assert.EndsWith("lines before it are left out)", log.Write(LogKind.Warning, "The next day"));
    }
}
