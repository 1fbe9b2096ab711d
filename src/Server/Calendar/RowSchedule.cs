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

    /// <summary>A run whose first day lies in a festival is left out: what comes once a year has the stage to itself.</summary>
    public bool yields;

    /// <summary>None for a schedule that is not the same for all.</summary>
    internal Period? Period => kind switch
    {
        ScheduleKind.Every => Period.Every(days, from),
        ScheduleKind.Yearly => Period.Yearly(from.Month, from.Day),
        _ => null,
    };

    internal bool IsSound => announceDays >= 0 && claimDays >= 0 && (kind == ScheduleKind.Forever || playDays > 0)
        && (kind is not (ScheduleKind.Every or ScheduleKind.Away) || days > 0);
}
