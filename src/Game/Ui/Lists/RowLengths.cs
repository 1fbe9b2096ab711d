namespace Quorvel.Game.Ui;

/// <summary>Where the rows of a list begin along its way. A row has the usual length until it has been measured.</summary>
internal sealed class RowLengths
{
    private float[] _lengths = [];
    private double[] _starts = [0];

    // The starts up to this one are right; the others are added up again when they are asked for.
    private int _summed;

    public int Count { get; private set; }

    public float Total => StartOf(Count);

    public void Reset(int count, float usual, bool keepsMeasured)
    {
        var kept = keepsMeasured ? Math.Min(Count, count) : 0;
        if (_lengths.Length < count)
        {
            Array.Resize(ref _lengths, count * 2);
            Array.Resize(ref _starts, count * 2 + 1);
        }
        _lengths.AsSpan(kept, count - kept).Fill(usual);
        (Count, _summed) = (count, Math.Min(_summed, kept));
    }

    /// <returns>By how much the row grew.</returns>
    public float Set(int row, float length)
    {
        var grown = length - _lengths[row];
        if (grown != 0) (_lengths[row], _summed) = (length, Math.Min(_summed, row));
        return grown;
    }

    public float LengthOf(int row) => _lengths[row];

    public float StartOf(int row)
    {
        for (; _summed < row; _summed++) _starts[_summed + 1] = _starts[_summed] + _lengths[_summed];
        return (float)_starts[row];
    }

    /// <summary>The row that covers a place; beyond the ends, the first or the last.</summary>
    public int RowAt(float place)
    {
        if (Count == 0) return 0;
        if (place >= Total) return Count - 1;
        var found = Array.BinarySearch(_starts, 0, Count, (double)place);
        return found >= 0 ? found : Math.Max(0, ~found - 1);
    }
}
