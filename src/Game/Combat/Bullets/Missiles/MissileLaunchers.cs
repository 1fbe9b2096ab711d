namespace Quorvel.Game.Combat;

/// <summary>Launches one missile of an enemy at each shot.</summary>
public class CtrlMissile : BrxEnemySetData
{
    protected override int BulletCount => 1;

    protected override string? Fault() => null;

    protected override bool Aim(int bullet, ref BulletAim aim) => true;

    protected override void Sent(BrxBullet bullet) => MissileHommingCtrl.Launch(bullet, Object.Rotation);
}

/// <summary>Launches a row of missiles, each with the flight values of the launcher.</summary>
public sealed class BrxMissileNew : CtrlMissile
{
    public float timeFollow = 1;
    public float initialVelocity = 3;
    public float acceleration = 4;
    public float speedRotation = 3;
    public float timeDelay;

    protected override int BulletCount => m_bulletNum;

    protected override string? Fault() => m_bulletNum < 1 ? "Cannot shot because BulletNum or BulletSpeed or WayNum is not set." : null;

    protected override float RestBefore(int bullet) => timeDelay;

    protected override void Sent(BrxBullet bullet)
    {
        var missile = bullet.Object.Need<MissileHommingCtrl>();
        (missile.timeFollow, missile.initialVelocity, missile.acceleration, missile.speedRotation) = (timeFollow, initialVelocity, acceleration, speedRotation);
        base.Sent(bullet);
    }
}

/// <summary>Launches one missile of the player's side at each shot.</summary>
public sealed class CtrlMissilePlayer : VelkorShootSetData
{
    protected override int BulletCount => 1;

    protected override string? Fault() => null;

    protected override bool Aim(int bullet, ref BulletAim aim) => true;

    protected override void Sent(BrxBullet bullet) => MissileHommingCtrl.Launch(bullet, Object.Rotation);
}

/// <summary>Launches a salvo that drifts apart and then takes the enemies on screen in turn.</summary>
public sealed class CtrMissilePlayerNew : VelkorShootSetData
{
    public float timeNextMissile = 0.2f;
    public float minRangeX = -1.5f;
    public float maxRangeX = 1.5f;
    public float minRangeY = -1.5f;
    public float maxRangeY = 1.5f;

    private readonly List<SceneObject> _enemies = [];

    protected override string? Fault() => m_bulletNum < 1 ? "Cannot shot because BulletNum or BulletSpeed is not set." : null;

    protected override void BeginFiring()
    {
        _enemies.Clear();
        foreach (var enemy in BattleTargets.Enemies)
            if (BattleTargets.IsOpen(enemy)) _enemies.Add(enemy.Object);
    }

    protected override float RestBefore(int bullet) => bullet == 0 ? 0 : timeNextMissile;

    protected override bool Aim(int bullet, ref BulletAim aim) => true;

    protected override bool Load(BrxBullet bullet, int number)
    {
        if (!base.Load(bullet, number)) return false;
        var missile = bullet.Object.Need<MissileFindAllEnemy>();
        missile.FindTarget(_enemies.Count == 0 ? null : _enemies[number % _enemies.Count]);
        return true;
    }

    protected override void Sent(BrxBullet bullet)
    {
        bullet.StopMoving();
        bullet.Object.Rotation = Object.Rotation;
        var drift = new Vector2(Rng.Play.Range(minRangeX, maxRangeX), Rng.Play.Range(minRangeY, maxRangeY));
        _ = bullet.Object.MoveTo(bullet.Object.Position + drift, 0.75f);
    }
}
