/*
 * Asks a MeterListener for the instruments that exist at the time of the call and returns them as
 * text, sorted by meter and then by name.
 */
using System.Diagnostics.Metrics;

namespace Quorvel.Game.Core;

/// <summary>For developers: lists what the runtime can measure.</summary>
public static class GetAvailableProfilerStats
{
    public readonly record struct StatInfo(string Cat, string Name, string Unit);

    public static string EnumerateProfilerStats()
    {
        var stats = new List<StatInfo>();
        // Start reports the existing instruments before it returns, so the list is filled by the
        // time the listener is disposed.
        using (var listener =
            new MeterListener { InstrumentPublished = (counter, _) => stats.Add(new StatInfo(counter.Meter.Name, counter.Name, counter.Unit ?? "")) })
            listener.Start();
        return "Available stats:\n"
            + string.Concat(stats.OrderBy(stat => stat.Cat).ThenBy(stat => stat.Name).Select(stat => $"{stat.Cat}\t\t - {stat.Name}\t\t - {stat.Unit}\n"));
    }
}
