namespace Quorvel.Server;

/// <summary>Cuts time into numbered runs whose edges lie on midnight, UTC.</summary>
public sealed class Period
{
    private const int MonthsPerYear = 12;

    /// <summary>The game's own rule, <see cref="TimeServer.IsNewDay(long)"/>, allows as much.</summary>
    public static readonly TimeSpan LongestSetBack = TimeSpan.FromDays(TimeServer.MostDaysSetBack);

    private readonly Func<DateTime, long> _runAt;
    private readonly Func<long, DateTime> _startOf;

    private Period(Func<DateTime, long> runAt, Func<long, DateTime> startOf) => (_runAt, _startOf) = (runAt, startOf);

    /// <summary>The run is the game's <see cref="TimeServer.ToDay"/>.</summary>
    public static Period Daily { get; } = Every(1, new DateOnly(1970, 1, 1));

    /// <summary>From Monday to Sunday.</summary>
    public static Period Weekly { get; } = Every(7, new DateOnly(1970, 1, 5));

    public static Period Monthly { get; } = new(
        time => (time.Year - DateTime.UnixEpoch.Year) * MonthsPerYear + time.Month - 1, run => DateTime.UnixEpoch.AddMonths((int)run));

    /// <summary>Seasons of so many days; run 0 begins on the first day.</summary>
    public static Period Every(int days, DateOnly first)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(days);
        return new(
            time => (long)Math.Floor((DateOnly.FromDateTime(time).DayNumber - first.DayNumber) / (double)days),
            run => first.ToDateTime(TimeOnly.MinValue, DateTimeKind.Utc).AddDays(run * days));
    }

    /// <summary>The run is the year in which it begins. A feast that the moon sets can move the day.</summary>
    public static Period Yearly(int month, int day, Func<DateTime, DateTime>? move = null)
    {
        return new(time => time >= StartIn(time.Year) ? time.Year : time.Year - 1, StartIn);

        DateTime StartIn(long year) => new DateTime((int)year, month, 1, 0, 0, 0, DateTimeKind.Utc).AddDays(day - 1) is var start && move != null
            ? move(start) : start;
    }

    public long RunAt(DateTime time) => _runAt(time);

    public DateTime StartOf(long run) => _startOf(run);

    public DateTime EndOf(long run) => _startOf(run + 1);

    /// <summary>Whether what was noted in that run begins anew. A clock that was set back by a few days repeats nothing.</summary>
    public bool IsOver(long run, DateTime now) => run < _runAt(now) || IsFarAhead(run, now);

    /// <summary>Noted while the clock was wrong, or moved to see an event out of season. Whatever waits for such a run would wait for years.</summary>
    public bool IsFarAhead(long run, DateTime now) => _startOf(run) > now + LongestSetBack;
}
