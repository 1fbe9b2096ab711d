using System.Diagnostics;

namespace Quorvel.Server;

/// <summary>What handlers and features cost the host, for whoever measures it.</summary>
public sealed class PriceList
{
    private readonly Lock _lock = new();
    private readonly Dictionary<string, (int Times, long Ticks, long Bytes)> _spent = [];

    /// <summary>Of all its calls together, the dearest first. The server works on while they are read.</summary>
    public IReadOnlyList<(string What, int Times, double Milliseconds, long Bytes)> Dearest
    {
        get
        {
            lock (_lock)
                return [.. _spent.Select(entry => (entry.Key, entry.Value.Times, entry.Value.Ticks * 1000.0 / Stopwatch.Frequency, entry.Value.Bytes))
                    .OrderByDescending(entry => entry.Item3)];
        }
    }

    internal void Add(string what, long since, long bytes)
    {
        var spent = Stopwatch.GetTimestamp() - since;
        lock (_lock)
        {
            var (times, ticks, told) = _spent.GetValueOrDefault(what);
            _spent[what] = (times + 1, ticks + spent, told + bytes);
        }
    }
}
