namespace Quorvel.Desktop;

/// <summary>One date for all, of which each machine and each host may be wrong by some days. The seconds run evenly meanwhile, as everywhere.</summary>
internal sealed class LedgerClock : IDisposable
{
    private TimeSpan _shift;
    private int _daysOff;

    public LedgerClock(DateTime from)
    {
        WallClock.Shift = TimeSpan.Zero;
        _shift = from - WallClock.UtcNow;
        Tell();
    }

    public void Pass(TimeSpan time)
    {
        _shift += time;
        Tell();
    }

    /// <summary>Whoever works meanwhile has that clock.</summary>
    public void At(int daysOff, Action work)
    {
        (var before, _daysOff) = (_daysOff, daysOff);
        Tell();
        try { work(); }
        finally
        {
            _daysOff = before;
            Tell();
        }
    }

    public void Dispose() => WallClock.Shift = TimeSpan.Zero;

    private void Tell() => WallClock.Shift = _shift + TimeSpan.FromDays(_daysOff);
}
