namespace Quorvel.Server;

/// <summary>So much at once, and so much more with every second. Moving the game's date buys nothing.</summary>
internal struct Allowance(double most, double perSecond)
{
    private double _used;
    private double _at = WallClock.SteadySeconds;

    public readonly bool IsUntouched => Used == 0;

    private readonly double Used => Math.Max(0, _used - (WallClock.SteadySeconds - _at) * perSecond);

    /// <summary>Takes it also when there is not so much.</summary>
    public void Spend(double amount) => (_used, _at) = (Used + amount, WallClock.SteadySeconds);

    /// <summary>Until something can be taken again.</summary>
    public readonly double SecondsInDebt => Math.Max(0, Used - most) / perSecond;

    public bool Take(double amount)
    {
        (_used, _at) = (Used, WallClock.SteadySeconds);
        if (_used + amount > most) return false;
        _used += amount;
        return true;
    }
}
