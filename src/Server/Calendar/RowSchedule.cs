using System.Globalization;
using System.Text.Json.Serialization;

namespace Quorvel.Server;

[JsonConverter(typeof(JsonStringEnumConverter<ScheduleKind>))]
public enum ScheduleKind
{
    Forever,

    /// <summary>Every so many days from a date.</summary>
    Every,

    /// <summary>On the month and day of that date.</summary>
    Yearly,

    /// <summary>Once for each player, from reaching its level.</summary>
    Personal,

    /// <summary>For a player who comes back after so many days.</summary>
    Away,

    /// <summary>Only when the setting names it.</summary>
    OnRequest,
}

/// <summary>When an event runs, in whole days of UTC.</summary>
public sealed class RowSchedule
{
    public ScheduleKind kind;
    public DateOnly from = EventRun.FirstDay;
    public int days;
    public int announceDays, playDays, claimDays;
    public int level;

    /// <summary>The name of another row: this one is open only while that one is played, and ends with it.</summary>
    public string? within;

    /// <summary>
    /// A run that would begin in a festival waits for the first free week: what comes once a year has the stage to itself. Without one before the next run it
    /// is left out.
    /// </summary>
    public bool yields;

    /// <summary>Month and day of the Chinese calendar, for <see cref="ScheduleKind.Yearly"/>: a run is moved by as little as lets it hold that day.</summary>
    public int[]? moon;

    private static readonly ChineseLunisolarCalendar Moons = new();

    /// <summary>None for a schedule that is not the same for all.</summary>
    internal Period? Period => kind switch
    {
        ScheduleKind.Every => Period.Every(days, from),
        ScheduleKind.Yearly => Period.Yearly(from.Month, from.Day, moon == null ? null : HoldMoon),
        _ => null,
    };

    internal bool IsSound => announceDays >= 0 && claimDays >= 0 && (kind == ScheduleKind.Forever || playDays > 0)
        && (kind is not (ScheduleKind.Every or ScheduleKind.Away) || days > 0) && moon is null or [>= 1 and <= 12, >= 1 and <= 29];

    private DateTime HoldMoon(DateTime start)
    {
        if (moon is not [var month, var day] || start.Year >= Moons.MaxSupportedDateTime.Year) return start;
        var leap = Moons.GetLeapMonth(start.Year);
        var feast = DateTime.SpecifyKind(Moons.ToDateTime(start.Year, leap > 0 && leap <= month ? month + 1 : month, day, 0, 0, 0, 0), DateTimeKind.Utc);
        return feast < start ? feast : feast >= start.AddDays(playDays) ? feast.AddDays(1 - playDays) : start;
    }
}
