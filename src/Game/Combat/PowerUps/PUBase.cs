namespace Quorvel.Game.Combat;

/// <summary>One kind of power-up: what it does to the ship, and how that ends.</summary>
public class PUBase(powerupName name)
{
    public powerupName pName { get; } = name;

    public required Action<Aircraft, float> Do { get; init; }

    /// <summary>The sound of taking it.</summary>
    public string Sound { get; init; } = "GetItem";
}

/// <summary>A boost with a value that adds up to a limit and ends after a time.</summary>
public sealed class PUBase2021(powerupName name, float seconds, float maxValue) : PUBase(name)
{
    private Aircraft? _ship;
    private double _endsAt;

    /// <summary>Takes the whole value back.</summary>
    public required Action<Aircraft, float> Undo { get; init; }

    public float Seconds { get; } = seconds;

    public float maxValue { get; } = maxValue;

    /// <summary>Ends with the ship that took it instead of passing to the next.</summary>
    public bool StaysWithShip { get; init; }

    /// <summary>The value in force.</summary>
    public float Value { get; private set; }

    public double SecondsLeft => Value > 0 ? Math.Max(0, _endsAt - Time.Now) : 0;

    /// <summary>More of it adds up to the limit; any of it renews the time.</summary>
    public void Take(Aircraft ship, float amount)
    {
        var step = MathF.Min(amount, maxValue - Value);
        (_ship, _endsAt) = (ship, Time.Now + Seconds);
        if (step <= 0) return;
        Value += step;
        Do(ship, step);
    }

    public void Advance()
    {
        if (Value > 0 && Time.Now >= _endsAt) End();
    }

    public void End()
    {
        if (Value <= 0) return;
        var value = Value;
        Value = 0;
        if (_ship.Alive()) Undo(_ship, value);
    }

    /// <summary>The next ship goes on with it until the same moment.</summary>
    public void MoveTo(Aircraft next)
    {
        if (Value <= 0 || _ship == next) return;
        if (StaysWithShip)
        {
            End();
            return;
        }
        if (_ship.Alive()) Undo(_ship, Value);
        _ship = next;
        Do(next, Value);
    }
}
