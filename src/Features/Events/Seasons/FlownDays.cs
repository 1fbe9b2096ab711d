using System.Globalization;

namespace Quorvel.Game.Events;

/// <summary>The days of a season on which the player has flown. Each makes its pass cheaper in our own store.</summary>
public sealed class FlownDays(string season, Func<long> secondsLeft)
{
    /// <summary>In cents: who flies on most days of a season can pay its pass by its middle, with what those days bring.</summary>
    public const int OffADay = 350, LeastPrice = 199;

    /// <summary>The end is told in seconds, and may seem a day off; the next run is months away.</summary>
    private const long DaysBetweenRuns = 30;

    private readonly string _key = season + "Days";

    public int Count => Saved is var (end, _, days) && Math.Abs(end - LastDay) < DaysBetweenRuns ? days : 0;

    private long LastDay => TimeServer.ToDay + secondsLeft() / TimeServer.SecondsPerDay;

    /// <summary>The run's last day, the last day that counted, and how many have.</summary>
    private (long End, long Last, int Days) Saved
    {
        get => Prefs.GetSecureText(_key).Split(' ') is [var end, var last, var days]
            ? (long.Parse(end, CultureInfo.InvariantCulture), long.Parse(last, CultureInfo.InvariantCulture), int.Parse(days, CultureInfo.InvariantCulture))
            : default;
        set => Prefs.SetSecureText(_key, string.Create(CultureInfo.InvariantCulture, $"{value.End} {value.Last} {value.Days}"));
    }

    /// <summary>What the player reads about it.</summary>
    public static string Promise => ScriptLocalization.season_pass_days.Replace("%{price}", HouseCredit.Text(OffADay));

    /// <summary>What a pass costs less after so many days.</summary>
    public static int Off(string product, int days) =>
        Math.Min(days * OffADay, Math.Max(0, HouseStore.CentsOf(Products.PriceOf(product) ?? 0) - LeastPrice));

    /// <summary>Another day would make it cheaper still.</summary>
    public static bool GoesOn(string product, int days) => Off(product, days + 1) > Off(product, days);

    /// <summary>At the end of each level while the season is played.</summary>
    public void Hear(LevelNotice level)
    {
        if (level.Result is { End: not LevelEnd.Left } && Saved.Last != TimeServer.ToDay) Saved = (LastDay, TimeServer.ToDay, Count + 1);
    }
}
