using System.Globalization;
using System.Text.Json.Nodes;

namespace Quorvel.Server;

/// <summary>One time that an event runs.</summary>
public sealed record EventRun(EventRow Row, DateTime Start)
{
    public static readonly DateOnly FirstDay = new(2020, 1, 1);

    private const int RowsPerDay = 50_000;
    private static readonly DateTime Never = new(2080, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Follows from the day and the row's name, so it rises, and means the same to a new store and to an old save.</summary>
    public int Id => (DateOnly.FromDateTime(Start).DayNumber - FirstDay.DayNumber) * RowsPerDay + NumberOf(Row.Name);

    internal static EventRun WithId(EventRow row, long id) =>
        new(row, FirstDay.AddDays((int)(id / RowsPerDay)).ToDateTime(TimeOnly.MinValue, DateTimeKind.Utc));

    /// <summary>The end of the event within which it runs.</summary>
    public DateTime Latest { get; init; } = DateTime.MaxValue;

    public DateTime PlayEnd =>
        Row.schedule.kind == ScheduleKind.Forever ? Never : Start.AddDays(Row.schedule.playDays) is var end && end < Latest ? end : Latest;

    public DateTime ClaimEnd => PlayEnd.AddDays(Row.schedule.claimDays);

    /// <summary>Announced, in play or handing out.</summary>
    public bool IsOpen(DateTime now) => now >= Start.AddDays(-Row.schedule.announceDays) && now < ClaimEnd;

    public bool IsInPlay(DateTime now) => now >= Start && now < PlayEnd;

    public static long SecondsUntil(DateTime time, DateTime now) => Math.Max(0, (long)Math.Ceiling((time - now).TotalSeconds));

    internal static int NumberOf(string name) => name.Aggregate(0, (sum, letter) => (sum * 131 + letter) % (RowsPerDay - 1)) + 1;

    internal JsonNode Tell(TimeKind kind, DateTime now) => kind switch
    {
        TimeKind.ToStart => SecondsUntil(Start, now),
        TimeKind.ToPlayEnd => SecondsUntil(PlayEnd, now),
        TimeKind.ToClaimEnd => SecondsUntil(ClaimEnd, now),
        TimeKind.EndSecond => SecondsUntil(PlayEnd, DateTime.UnixEpoch),
        TimeKind.StartDay => Period.Daily.RunAt(Start),
        // Only its day is shown, under a pass, and that has to be one on which the pass is still open.
        TimeKind.EndDate => ClaimEnd.AddSeconds(-1).ToString("dd/MM/yyyy HH:mm:ss", CultureInfo.InvariantCulture),
        _ => (JsonNode)(now >= Start ? 1 : 0),
    };
}
