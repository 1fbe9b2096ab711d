using System.Diagnostics;

namespace Quorvel.Server;

/// <summary>What handlers and features cost the host, for whoever measures it.</summary>
public sealed class PriceList
{
    private readonly Dictionary<string, (int Times, long Ticks, long Bytes)> _spent = [];

    /// <summary>Of all its calls together, the dearest first.</summary>
    public IEnumerable<(string What, int Times, double Milliseconds, long Bytes)> Dearest =>
        _spent.Select(entry => (entry.Key, entry.Value.Times, entry.Value.Ticks * 1000.0 / Stopwatch.Frequency, entry.Value.Bytes))
            .OrderByDescending(entry => entry.Item3);

    internal void Add(string what, long since, long bytes)
    {
        var (times, ticks, told) = _spent.GetValueOrDefault(what);
        _spent[what] = (times + 1, ticks + Stopwatch.GetTimestamp() - since, told + bytes);
    }
}
