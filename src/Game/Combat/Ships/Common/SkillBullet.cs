namespace Quorvel.Game.Combat;

/// <summary>A ship's bullet with a story of its own, told by its age.</summary>
public abstract class SkillBullet : Behaviour
{
    private float _ageBefore;

    protected BrxBullet brxBulletIns { get; private set; } = null!;

    protected BulletPlayerValue bulletPlayerValue { get; private set; } = null!;

    protected float Age { get; private set; }

    /// <summary>The ship that fired it, a partner's too; known from its first step on.</summary>
    protected ShipModel? Shooter { get; private set; }

    protected virtual Clock AgesOn => Clock.Game;

    protected override void OnWake() => (brxBulletIns, bulletPlayerValue) = (Object.Need<BrxBullet>(), Object.Need<BulletPlayerValue>());

    protected override void OnEnable() => (Age, _ageBefore, Shooter) = (0, -1, null);

    protected sealed override void OnUpdate()
    {
        Age += AgesOn.Delta;
        if (_ageBefore < 0) Shooter = (bulletPlayerValue.PlayerInitIns as PlayerInit)?.aircraft as ShipModel;
        Step();
        _ageBefore = Age;
    }

    public void Despawn() => brxBulletIns.Release();

    protected abstract void Step();

    /// <summary>True in the one step in which it reaches this age; 0 is its first step.</summary>
    protected bool Reaches(float seconds) => _ageBefore < seconds && seconds <= Age;
}
