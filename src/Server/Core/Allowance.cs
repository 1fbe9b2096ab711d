namespace Quorvel.Server;

/// <summary>So much at once, and so much more with every second. Moving the game's date buys nothing.</summary>
internal struct Allowance(double most, double perSecond)
{
    private double _used;
    private double _at = WallClock.SteadySeconds;

    public readonly bool IsUntouched => Used == 0;

    private readonly double Used => Math.Max(0, _used - (WallClock.SteadySeconds - _at) * perSecond);

    public bool Take(double amount)
    {
        (_used, _at) = (Used, WallClock.SteadySeconds);
        if (_used + amount > most) return false;
        _used += amount;
        return true;
    }
}
