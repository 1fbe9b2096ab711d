namespace Quorvel.Engine;

/// <summary>The only place that asks this machine for the date.</summary>
public static class WallClock
{
    private static Func<DateTime>? _source;

#pragma warning disable RS0030 // Everybody else asks here.
    public static DateTime UtcNow => _source?.Invoke() ?? DateTime.UtcNow + Shift;
#pragma warning restore RS0030

    /// <summary>How far the date is moved from the machine's; it runs on from there.</summary>
    public static TimeSpan Shift { get; set; }

    public static DateTime Now => UtcNow.ToLocalTime();

    /// <summary>Seconds that pass evenly, whatever somebody does to this machine's date.</summary>
    public static double SteadySeconds => _source != null ? (UtcNow - DateTime.UnixEpoch).TotalSeconds : Environment.TickCount64 / 1000.0;

    /// <summary>Another date for tests; none goes back to the machine's.</summary>
    public static void Set(Func<DateTime>? utcNow) => _source = utcNow;
}
