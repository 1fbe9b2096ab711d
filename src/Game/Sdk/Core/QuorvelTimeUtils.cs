/*
 * Reads the wall clock as Unix time in UTC, with part seconds cut off, and writes dates alike
 * whatever the machine's culture.
 */
using System.Globalization;

namespace Quorvel.Game.Sdk;

/// <summary>Times and dates as records carry them.</summary>
public static class QuorvelTimeUtils
{
    public static long CurrentTimeSec => CurrentTimeMillis / 1000;

    public static long CurrentTimeMillis => (long)(WallClock.UtcNow - DateTime.UnixEpoch).TotalMilliseconds;

    public static string DateToString(DateTime date) => string.Create(CultureInfo.InvariantCulture, $"{date.Year}-{date.Month:00}-{date.Day:00}");
}
