namespace Quorvel.Game.Kit;

/// <summary>An effect that hurts while it lasts: its area is on until it goes home.</summary>
public sealed class EffectDespawnBase : Behaviour
{
    public Particles? particleSystemIns;
    public float timeDespawn = 1;

    private CircleShape? _area;
    private bool _isDespawn;
    private float _secondsLeft;

    protected override void OnWake() => _area = Get<CircleShape>();

    protected override void OnEnable()
    {
        particleSystemIns?.Play();
        if (_area != null) _area.Enabled = true;
        _isDespawn = false;
        Despawn();
    }

    /// <summary>Once a life; more calls change nothing.</summary>
    public void Despawn()
    {
        if (_isDespawn) return;
        _isDespawn = true;
        _secondsLeft = timeDespawn;
    }

    // Counted down here, for drones set off too many blasts to give each its own wait.
    protected override void OnUpdate()
    {
        if ((_secondsLeft -= Time.Delta) > 0) return;
        particleSystemIns?.Stop();
        if (_area != null) _area.Enabled = false;
        BattlePools.ExplosionPool.Despawn(Object);
    }
}
