using System.Text;

namespace Quorvel.Game.Sdk;

/// <summary>Lines in a file that forgets its oldest, so that it never fills a disk. Without a path they stay in memory.</summary>
public sealed class LineFile(string? path, int mostLines, long mostBytes)
{
    /// <summary>Lines beyond the most are dropped in batches: each cut writes the whole file.</summary>
    private const int Slack = 500;

    private readonly Lock _lock = new();
    private List<string> _inMemory = [];
    private (int Lines, long Bytes)? _size;

    public List<string> Read()
    {
        lock (_lock) return [.. All().TakeLast(mostLines)];
    }

    public void Add(string line)
    {
        lock (_lock)
        {
            var (lines, bytes) = _size ?? SizeOf([.. All()]);
            if (lines - Slack >= mostLines || bytes + BytesOf(line) > mostBytes) (lines, bytes) = Cut();
            if (path == null) _inMemory.Add(line);
            else
            {
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                File.AppendAllText(path, line + "\n");
            }
            _size = (lines + 1, bytes + BytesOf(line));
        }
    }

    private (int, long) Cut()
    {
        var room = mostBytes * 3 / 4;
        List<string> kept = [.. All().Reverse().Take(mostLines).TakeWhile(line => (room -= BytesOf(line)) >= 0).Reverse()];
        if (path == null) _inMemory = kept;
        else DataSaveLoad.WriteWhole(path, Encoding.UTF8.GetBytes(string.Concat(kept.Select(line => line + "\n"))));
        return SizeOf(kept);
    }

    private IEnumerable<string> All() => path == null ? _inMemory : File.Exists(path) ? File.ReadLines(path) : [];

    private static (int, long) SizeOf(List<string> lines) => (lines.Count, lines.Sum(BytesOf));

    private static long BytesOf(string line) => Encoding.UTF8.GetByteCount(line) + 1;
}
