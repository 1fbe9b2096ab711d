namespace Quorvel.Engine;

/// <summary>Finds places for pictures on a sheet and takes back what they leave. Counts in cells, 128 to a row.</summary>
public sealed class SheetRoom(int rows)
{
    public const int Columns = 128;

    // A bit for each cell that is taken.
    private readonly UInt128[] _taken = new UInt128[rows];

    /// <summary>The uppermost place, and there the one furthest to the left.</summary>
    public bool TryTake(int width, int height, out int x, out int y)
    {
        for (y = 0; y + height <= rows; y++)
        {
            var taken = UInt128.Zero;
            foreach (var row in _taken.AsSpan(y, height)) taken |= row;
            x = (int)UInt128.TrailingZeroCount(RunsOf(~taken, width));
            if (x == Columns) continue;
            Mark(x, y, width, height, isTaken: true);
            return true;
        }
        x = 0;
        return false;
    }

    public void GiveBack(int x, int y, int width, int height) => Mark(x, y, width, height, isTaken: false);

    /// <summary>Where so many bits in a row begin.</summary>
    private static UInt128 RunsOf(UInt128 bits, int length)
    {
        for (var found = 1; found < length;)
        {
            var step = Math.Min(found, length - found);
            bits &= bits >> step;
            found += step;
        }
        return bits;
    }

    private void Mark(int x, int y, int width, int height, bool isTaken)
    {
        var cells = UInt128.MaxValue >> (Columns - width) << x;
        foreach (ref var row in _taken.AsSpan(y, height)) row = isTaken ? row | cells : row & ~cells;
    }
}
