namespace Quorvel.Game.Combat;

public delegate void OnDamageTarget(RayHit hit);

/// <summary>
/// While it is on it looks along its right side, again and again, and tells of the first thing there. A beam beside it opens and closes with it.
/// </summary>
public class OrrinLaser : Behaviour
{
    public float checkTime = 0.1f;
    public float maxLaserDistance = 20;
    public uint layermask = 1u << BattleLayers.Enemy;

    private Beam? _ray;
    private float _rest;

    public event OnDamageTarget? OnLaserDamageTarget;

    protected override void OnWake() => _ray = Get<Beam>();

    protected override void OnEnable()
    {
        _rest = 0;
        _ray?.TurnOn();
    }

    protected override void OnDisable() => _ray?.TurnOff();

    protected override void OnUpdate()
    {
        if (Time.Delta == 0) return;
        if (_rest <= 1e-4f)
        {
            _rest += checkTime;
            if (Contacts.Ray(Object.Position, Object.Right, maxLaserDistance, layermask) is { } hit) OnLaserDamageTarget?.Invoke(hit);
        }
        _rest -= BattleClock.Player.Delta;
    }
}

/// <summary>One of the Cyclops's two rays.</summary>
public sealed class LaserWingman14 : OrrinLaser;
