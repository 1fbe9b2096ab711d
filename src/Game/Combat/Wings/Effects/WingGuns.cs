namespace Quorvel.Game.Combat;

/// <summary>Guns that fire for the skill's time.</summary>
public class WingGuns : WingEffect
{
    public BrxShotCtrl[] brxShotCtrl = [];

    public void ShootWing()
    {
        foreach (var gun in brxShotCtrl) gun.StartIfIdle();
    }

    public void StopShotWing()
    {
        foreach (var gun in brxShotCtrl) gun.CeaseFire();
    }

    protected override void Begin() => ShootWing();

    protected override void End() => StopShotWing();
}

/// <summary>A gun with a jet of flame.</summary>
public sealed class Wing24FlameGun : WingGuns
{
    public Particles fx_flame = null!;

    public void StartAction()
    {
        ShootWing();
        fx_flame.Play();
    }

    public void EndAction()
    {
        StopShotWing();
        fx_flame.Stop();
    }

    protected override void Begin() => StartAction();

    protected override void End() => EndAction();
}

/// <summary>Rows of homing missiles in a V; each slows the enemy it hits. They set out along the right side of its object.</summary>
public sealed class CtrMissileWing5OfGrace : VelkorNwayShot
{
    private readonly List<SceneObject> _listEnemies = new(64);
    private Wing5OfGrace? _wing5OfGrace;
    private int _sent;

    /// <summary>The enemies in view; the missiles take them in turn.</summary>
    public IReadOnlyList<SceneObject> FindAllEnemy()
    {
        BattleTargets.ListEnemies(_listEnemies);
        return _listEnemies;
    }

    protected override void BeginFiring()
    {
        (_wing5OfGrace, _sent) = (_wing5OfGrace ?? Object.GetInParent<Wing5OfGrace>(), 0);
        _ = FindAllEnemy();
    }

    protected override void ShotBullet(BrxBullet bullet, in BulletAim aim)
    {
        bullet.Object.Rotation = Object.Rotation;
        bullet.Get<BulletPlayerSlowEnemy>()?.SetData(_wing5OfGrace?.timeSlow ?? timeSlow, slowPercent);
        bullet.Object.Need<MissileFindAllEnemy>().FindTarget(_listEnemies.Count == 0 ? null : _listEnemies[_sent++ % _listEnemies.Count]);
    }
}
