using System.Globalization;

namespace Quorvel.Game.Net;

/// <summary>Lets the game and its server begin on another day, to see an event out of season.</summary>
public static class GameDate
{
    public static void TakeFromSettings() => MoveTo(Environment.GetEnvironmentVariable("QUORVEL_DATE"));

    /// <summary>"2027-02-06" or "2027-02-06 23:59:50", in UTC. The clock runs on from there.</summary>
    public static void MoveTo(string? date)
    {
        if (string.IsNullOrEmpty(date)) return;
        const DateTimeStyles InUtc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        if (DateTime.TryParse(date, CultureInfo.InvariantCulture, InUtc, out var then) && then.Year is >= 2000 and < 2200)
            WallClock.Shift += then - WallClock.UtcNow;
        else Log.Warn("QUORVEL_DATE is no date like 2027-02-06 or \"2027-02-06 23:59:50\": it stays today");
    }
}
