namespace Quorvel.Game.Bosses;

/// <summary>A boss's beams: they charge, show where they will burn, and hurt the ship at every report.</summary>
public abstract partial class LaserPart(float secondsToCharge, long damageWithoutCarrier = 800) : WeaponPart, IDanger
{
    public Particles? effectLaser;

    /// <summary>Lines that show the coming sweep, one object for each way that it can go.</summary>
    public SceneObject[] SweepWarnings = [];

    protected const string LaserAttack = "isLaserAttack2", LaserIdle = "isLaserIdle";

    private EnemyDamage? enemyDamage;
    private bool _charges;

    protected abstract Beam[] Beams { get; }

    /// <summary>Which of the warnings the next shot needs.</summary>
    protected virtual int ComingSweep => 0;

    protected virtual string ChargeTrigger => LaserAttack;

    protected override void OnWake()
    {
        base.OnWake();
        enemyDamage = Get<EnemyDamage>();
        Dangers.Join(this);
    }

    protected override void OnStart()
    {
        foreach (var beam in Beams) beam.Hit += LaserOnOnLaserHitTriggered;
    }

    public override void OnBossRestart()
    {
        base.OnBossRestart();
        CeaseFire();
    }

    public virtual void ShootLaserStep1()
    {
        if (!MayFire) return;
        Trigger(ChargeTrigger);
        effectLaser.ShowAndPlay();
        SoundManager.Play("LaserCharge");
        ShowWarning(ComingSweep);
        _charges = true;
        this.After(secondsToCharge, laser => laser.ShootLaserStep2());
    }

    public abstract void FinishTweenShootLaser();

    public override void CeaseFire()
    {
        base.CeaseFire();
        effectLaser.StopAndHide();
        _charges = false;
        TurnOff();
    }

    public void LaserOnOnLaserHitTriggered(RayHit hit) =>
        Aircraft.Of(hit.Object)?.Hurt(enemyDamage?.Damage ?? EnemyDamageController.HitOf(this, damageWithoutCarrier),
            enemyDamage is { isPlayerDieImmediate: true });

    public void MarkDanger(List<DangerZone> zones)
    {
        foreach (var beam in Beams)
        {
            var (from, way) = (beam.Object.Position, beam.Aim is { } aim ? Vector2.Normalize(aim.Position - beam.Object.Position) : beam.Object.Right);
            if (beam.IsOn) zones.Add(DangerZone.Beam(from, way, beam.Width) with { Kills = true });
        }
    }

    /// <summary>The beams have just come on.</summary>
    protected abstract void Burn();

    protected void TurnOff()
    {
        foreach (var beam in Beams) beam.TurnOff();
        // A change of form ends the beams, but not a charge: they come on where its lines still say.
        if (!_charges) ShowWarning(-1);
    }

    private void ShootLaserStep2()
    {
        _charges = false;
        effectLaser.StopAndHide();
        foreach (var beam in Beams) beam.TurnOn();
        SoundManager.SoundLaser();
        ShakeCamera.Small();
        Burn();
    }

    private void ShowWarning(int shown)
    {
        for (var i = 0; i < SweepWarnings.Length; i++) SweepWarnings[i].Active = i == shown;
    }
}
