using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A weapon of a ship that is no gun. It runs one cycle, however often it is started.</summary>
public abstract class ShipWeapon : Behaviour
{
    private Routine? _cycle;

    protected ShipModel Ship { get; private set; } = null!;

    public virtual void StartFiring(ShipModel ship)
    {
        if (_cycle is { Finished: false } || !InPlay) return;

        Ship = ship;
        _cycle = Run(Cycle());
    }

    public virtual void StopFiring()
    {
        if (_cycle == null) return;

        _cycle.Value.Stop();
        _cycle = null;
        Rest();
    }

    protected abstract IEnumerator Cycle();

    protected virtual void Rest()
    {
    }
}
