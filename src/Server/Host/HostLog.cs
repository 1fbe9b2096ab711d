using System.Globalization;

namespace Quorvel.Server;

/// <summary>
/// How a host writes its log: each line with date and time in UTC, the same one once a minute, and no more than a disk can bear, whatever strangers do.
/// </summary>
public sealed class HostLog
{
    // Of each kind of line, so that a flood of one hides no other.
    private const int LettersAtOnce = 1 << 20, LettersPerSecond = 30;

    private const int LongestLine = 8000;
    private static readonly TimeSpan Minute = TimeSpan.FromMinutes(1);

    private readonly Lock _lock = new();
    private readonly HashSet<string> _said = [];
    private readonly Allowance[] _letters = [.. Enum.GetValues<LogKind>().Select(_ => new Allowance(LettersAtOnce, LettersPerSecond))];
    private readonly int[] _leftOut = new int[Enum.GetValues<LogKind>().Length];
    private double _minuteBegan;

    /// <summary>None when it is left out.</summary>
    public string? Write(LogKind kind, string line)
    {
        lock (_lock)
        {
            if (WallClock.SteadySeconds - _minuteBegan >= Minute.TotalSeconds)
            {
                _said.Clear();
                _minuteBegan = WallClock.SteadySeconds;
            }
            if (!_said.Add(line)) return null;

            // A line within it, such as one in a name, never looks like one of the host's own.
            var text = WallClock.UtcNow.ToString("yyyy-MM-dd HH:mm:ss ", CultureInfo.InvariantCulture)
                + (line.Length > LongestLine ? line[..LongestLine] : line).ReplaceLineEndings(Environment.NewLine + "    ");
            var left = _leftOut[(int)kind] > 0 ? $" ({_leftOut[(int)kind]} lines before it are left out)" : "";
            if (!_letters[(int)kind].Take(text.Length))
            {
                _leftOut[(int)kind]++;
                return null;
            }
            _leftOut[(int)kind] = 0;
            return text + left;
        }
    }
}
