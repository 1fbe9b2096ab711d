using System.Globalization;

namespace Quorvel.Game.Events;

// The days of the season on which the player has flown: each makes its pass cheaper.
public abstract partial class SeasonEvent : ILevelListener
{
    /// <summary>The end is told in seconds, and may seem a day off; the next run is months away.</summary>
    private const long DaysBetweenRuns = 30;

    public int DaysFlown => Flown is var (end, _, days) && Math.Abs(end - LastDay) < DaysBetweenRuns ? days : 0;

    private string DaysKey => GetType().Name + "Days";

    private long LastDay => TimeServer.ToDay + Record.remainTimeEndEvent / TimeServer.SecondsPerDay;

    /// <summary>The run's last day, the last day that counted, and how many have.</summary>
    private (long End, long Last, int Days) Flown
    {
        get => Prefs.GetSecureText(DaysKey).Split(' ') is [var end, var last, var days]
            ? (long.Parse(end, CultureInfo.InvariantCulture), long.Parse(last, CultureInfo.InvariantCulture), int.Parse(days, CultureInfo.InvariantCulture))
            : default;
        set => Prefs.SetSecureText(DaysKey, string.Create(CultureInfo.InvariantCulture, $"{value.End} {value.Last} {value.Days}"));
    }

    public virtual void OnLevelEnd(LevelNotice level)
    {
        if (State != EventState.InEvent || level.Result is not { End: not LevelEnd.Left } || Flown.Last == TimeServer.ToDay) return;
        Flown = (LastDay, TimeServer.ToDay, DaysFlown + 1);
    }
}
