namespace Quorvel.Engine;

/// <summary>All drawn things in play, in the order in which they came, and sorted for drawing.</summary>
internal static class Drawables
{
    private static Drawable?[] _items = new Drawable?[1024];
    private static ulong[] _keys = new ulong[1024];
    private static Drawable?[] _otherItems = new Drawable?[1024];
    private static ulong[] _otherKeys = new ulong[1024];
    private static Drawable?[] _inPlay = new Drawable?[1024];
    private static readonly int[] Counts = new int[8 * 256];
    private static int _end;
    private static int _holes;
    private static int _sorted;

    public static int Count => _end - _holes;

    /// <summary>What <see cref="Sort"/> put in order.</summary>
    public static ReadOnlySpan<Drawable?> Sorted => _items.AsSpan(0, _end);

    public static void Add(Drawable drawable)
    {
        if (drawable.DrawSlot >= 0) return;
        // Without a window nobody sorts, so the places of those who left are closed here.
        if (_end == _inPlay.Length && _holes > _end / 4) CloseHoles();
        if (_end == _inPlay.Length) Array.Resize(ref _inPlay, _end * 2);
        drawable.DrawSlot = _end;
        _inPlay[_end++] = drawable;
    }

    public static void Remove(Drawable drawable)
    {
        if (drawable.DrawSlot < 0) return;
        _inPlay[drawable.DrawSlot] = null;
        drawable.DrawSlot = -1;
        _holes++;
    }

    /// <summary>From the back to the front; equals stay in the order in which they came.</summary>
    public static void Sort()
    {
        CloseHoles();
        Grow();
        LetGoBeyond();
        Array.Clear(Counts);
        for (var i = 0; i < _end; i++)
        {
            var key = _inPlay[i]!.SortKey;
            (_items[i], _keys[i]) = (_inPlay[i], key);
            for (var part = 0; part < 8; part++) Counts[part * 256 + (int)(key >> part * 8 & 255)]++;
        }
        for (var part = 0; part < 8; part++) SortBy(part);
    }

    private static void SortBy(int part)
    {
        if (_end == 0) return;
        var counts = Counts.AsSpan(part * 256, 256);
        // Most bytes are the same in all keys and decide nothing.
        if (counts[(int)(_keys[0] >> part * 8 & 255)] == _end) return;
        var start = 0;
        foreach (ref var count in counts) (count, start) = (start, start + count);
        for (var i = 0; i < _end; i++)
        {
            var to = counts[(int)(_keys[i] >> part * 8 & 255)]++;
            (_otherItems[to], _otherKeys[to]) = (_items[i], _keys[i]);
        }
        (_items, _otherItems) = (_otherItems, _items);
        (_keys, _otherKeys) = (_otherKeys, _keys);
    }

    private static void CloseHoles()
    {
        if (_holes == 0) return;
        var kept = 0;
        for (var i = 0; i < _end; i++)
        {
            if (_inPlay[i] is not { } drawable) continue;
            drawable.DrawSlot = kept;
            _inPlay[kept++] = drawable;
        }
        Array.Clear(_inPlay, kept, _end - kept);
        (_end, _holes) = (kept, 0);
    }

    // After a full screen comes an emptier one, and nothing of the old may be held.
    private static void LetGoBeyond()
    {
        if (_sorted > _end)
        {
            Array.Clear(_items, _end, _sorted - _end);
            Array.Clear(_otherItems, _end, _sorted - _end);
        }
        _sorted = _end;
    }

    private static void Grow()
    {
        if (_items.Length >= _end) return;
        var size = _inPlay.Length;
        (_items, _otherItems) = (new Drawable?[size], new Drawable?[size]);
        (_keys, _otherKeys) = (new ulong[size], new ulong[size]);
        _sorted = 0;
    }
}
