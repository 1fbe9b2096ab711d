namespace Quorvel.Game.Combat;

/// <summary>A drone that stands in the lower half of the screen; a ship that stays near it is healed and hits harder.</summary>
public sealed class Aircraft7RozereraHealer : Behaviour
{
    public SceneObject healingParticle = null!;
    public SceneObject? HealedEffect;
    public float radiusHealer = 1.5f;
    public float timeBetweenHealer = 1;

    private const float SecondsOfFlight = 2, SecondsToShrink = 0.3f, MorePower = 0.1f;

    private Aircraft _ship = null!;
    private float _nearFor;

    public int hpRepair { get; private set; }

    /// <summary>The ship holds the drone's bonus.</summary>
    public bool isIncreasedDamage
    {
        get;
        private set
        {
            if (value != field) _ship.ChangeMainWeaponPowerPercent(value ? MorePower : -MorePower);
            field = value;
        }
    }

    public static Vector2 PickPlace() => ShipPieces.PlaceBetween(2 - ShipPieces.Top, 0);

    protected override void OnUpdate()
    {
        if (!_ship.InPlay && _ship.playerInitScript.aircraft is { InPlay: true } next) Guard(next);
        isIncreasedDamage = _ship is { InPlay: true, IsShown: true } && Vector2.Distance(Object.Position, _ship.Object.Position) <= radiusHealer;
        _nearFor = isIncreasedDamage ? _nearFor + Time.Delta : 0;
        if (_nearFor < timeBetweenHealer) return;

        _nearFor = 0;
        _ship.ChangeHpCurrent(hpRepair);
        _ = Fu.SpawnExplosion(HealedEffect, _ship.Object.Position);
    }

    protected override void OnDisable() => isIncreasedDamage = false;

    public void StartReleaseDrone(float duration, Vector2 target, ShipModel ship, float percentOfHealth)
    {
        EndReleaseDrone();
        (_ship, _nearFor, hpRepair) = (ship, 0, (int)(ship.maxHP * percentOfHealth / 100));
        ship.SetFree(Object, ship.Object.Position);
        healingParticle.Show(false);
        (Object.LocalScale, Object.Active) = (Vector2.One, true);
        _ = Object.MoveTo(target, SecondsOfFlight).WhenDone(() => healingParticle.Show(true));
        _ = Delay(duration - SecondsToShrink, Shrink);
    }

    public void EndReleaseDrone()
    {
        Tweens.KillAll(Object);
        Object.Show(false);
    }

    private void Shrink() => _ = Object.ScaleTo(0, SecondsToShrink).WhenDone(EndReleaseDrone);

    // The ship that follows a lost one is looked after too; the lost one gives its bonus back first.
    private void Guard(Aircraft ship)
    {
        isIncreasedDamage = false;
        _ship = ship;
    }
}
