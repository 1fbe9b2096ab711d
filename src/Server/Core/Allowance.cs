namespace Quorvel.Server;

/// <summary>So much at once, and so much more with every second. Moving the game's date buys nothing.</summary>
internal struct Allowance(double most, double perSecond)
{
    private double _used;
    private long _at = Environment.TickCount64;

    public readonly bool IsUntouched => Used == 0;

    private readonly double Used => Math.Max(0, _used - (Environment.TickCount64 - _at) * perSecond / 1000);

    public bool Take(double amount)
    {
        (_used, _at) = (Used, Environment.TickCount64);
        if (_used + amount > most) return false;
        _used += amount;
        return true;
    }
}
