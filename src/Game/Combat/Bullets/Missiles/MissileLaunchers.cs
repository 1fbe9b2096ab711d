/*
 * Launches missiles that steer themselves once they have left. Shot, or the coroutine it starts,
 * calls Send with the missile's number, and the ShotBullet override then turns the bullet and
 * hands it to the steering component on its object: MissileHommingCtrl, ShipChaser or
 * MissileFindAllEnemy. The two salvo launchers list the enemies once as a salvo begins, and keep
 * the current number in a field, because ShotBullet picks the target by it.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Launches one missile of an enemy at each shot, the way the launcher's right side points. Either kind will do.</summary>
public class CtrlMissile : BrxEnemySetData
{
    public override void Shot() => Send(0);

    protected override void ShotBullet(BrxBullet bullet, in BulletAim aim)
    {
        // A ShipChaser takes precedence; a bullet without one needs a MissileHommingCtrl.
        if (bullet.Get<ShipChaser>() is not { } chaser)
        {
            MissileHommingCtrl.Launch(bullet, Object.Rotation);
            return;
        }

        bullet.Object.Rotation = Object.Rotation;
        chaser.FindPlayer();
    }
}

/// <summary>Launches a row of missiles, each with the flight values of the launcher.</summary>
public sealed class BrxMissileNew : CtrlMissile
{
    public float timeFollow = 1;
    public float initialVelocity = 3;
    public float acceleration = 4;
    public float speedRotation = 3;
    public float timeDelay;

    public override void Shot()
    {
        // While m_shooting is set, a further shot is dropped, so two rows do not overlap.
        if (m_bulletNum < 1) Log.Warn("Cannot shot because BulletNum or BulletSpeed or WayNum is not set.");
        else if (!m_shooting) _ = Run(Launch());
    }

    protected override void ShotBullet(BrxBullet bullet, in BulletAim aim)
    {
        // Written for each missile, since MissileHommingCtrl restores its own values whenever it
        // is enabled, and before the base call, since setting out copies initialVelocity into the
        // flight at once.
        var missile = bullet.Object.Need<MissileHommingCtrl>();
        (missile.timeFollow, missile.initialVelocity, missile.acceleration, missile.speedRotation) = (timeFollow, initialVelocity, acceleration,
            speedRotation);
        base.ShotBullet(bullet, aim);
    }

    private IEnumerator Launch()
    {
        m_shooting = true;
        for (var i = 0; i < m_bulletNum; i++)
        {
            // With a delay, FiredShot comes before each wait and once more after the row, so 3
            // missiles make 4 calls; without one, only the last call remains.
            if (timeDelay > 0) FiredShot();
            // The first missile waits too. A time sphere pace of 0.5 stretches a delay of 0.2
            // seconds to 0.4.
            yield return BrxUtil.WaitForSeconds(timeDelay / this.GetTimeSphereOfObj());
            _ = Send(i);
        }
        FiredShot();
        FinishedShot();
    }
}

/// <summary>Launches one missile of the player's side at each shot.</summary>
public sealed class CtrlMissilePlayer : VelkorShootSetData
{
    protected override bool NamesItsGun => false;

    protected override bool FlashesMuzzle => false;

    public override void Shot()
    {
        if (Object.ActiveInTree) _ = Send(0);
    }

    protected override void ShotBullet(BrxBullet bullet, in BulletAim aim) => MissileHommingCtrl.Launch(bullet, Object.Rotation);
}

/// <summary>Launches a salvo that drifts apart and then takes the enemies on screen in turn.</summary>
public sealed class CtrMissilePlayerNew : VelkorShootSetData
{
    public float timeNextMissile = 0.2f;
    public float minRangeX = -1.5f;
    public float maxRangeX = 1.5f;
    public float minRangeY = -1.5f;
    public float maxRangeY = 1.5f;

    private readonly List<SceneObject> _enemies = new(32);
    private int _launched;

    protected override bool NamesItsGun => false;

    protected override bool FlashesMuzzle => false;

    public override void Shot() => Run(StartShoot());

    public IReadOnlyList<SceneObject> FindAllEnemy()
    {
        BattleTargets.ListEnemies(_enemies);
        return _enemies;
    }

    protected override void ShotBullet(BrxBullet bullet, in BulletAim aim)
    {
        var drift = new Vector2(Rng.Play.Range(minRangeX, maxRangeX), Rng.Play.Range(minRangeY, maxRangeY));
        // The number wraps round the list: 5 missiles and 2 enemies take 0, 1, 0, 1, 0. With an
        // empty list the missile gets null and looks for an enemy itself later.
        MissileFindAllEnemy.Launch(bullet, Object.Rotation, drift, _enemies, _launched);
    }

    private IEnumerator StartShoot()
    {
        _ = FindAllEnemy();
        for (var i = 0; i < m_bulletNum; i++)
        {
            // The number is stored before Send runs, so that ShotBullet reads this missile's and
            // not the last one's.
            _ = Send(_launched = i);
            yield return Wait.Seconds(timeNextMissile, BattleClock.Player);
        }
    }
}

/// <summary>The same salvo as a weapon that was picked up: its strength is the item's.</summary>
public sealed class CtrMissileFindAllEnemy : BrxBaseShot
{
    public float timeNextMissile = 0.2f;

    private const float Drift = 1.5f;

    private readonly List<SceneObject> _enemies = new(32);
    private readonly BulletDataBase _record = new();
    /// <summary>
    /// Outlives the coroutine: a salvo of 5 that is stopped after 2 leaves 2 here, and the next one
    /// sends the other 3.
    /// </summary>
    private int _numMissileShoted;

    public override void Shot() => Run(StartShoot());

    public IReadOnlyList<SceneObject> FindAllEnemy()
    {
        BattleTargets.ListEnemies(_enemies);
        return _enemies;
    }

    /// <summary>
    /// The damage is read from the ship as each missile is loaded, and is 0 without a ship.
    /// </summary>
    protected override bool Load(BrxBullet bullet, int number) => BulletItemValue.Load(bullet, _record, AllPlayerManager.Ship?.damageHeatMissile ?? 0);

    protected override void ShotBullet(BrxBullet bullet, in BulletAim aim)
    {
        var drift = new Vector2(Rng.Play.Range(-Drift, Drift), Rng.Play.Range(-Drift, Drift));
        MissileFindAllEnemy.Launch(bullet, Object.Rotation, drift, _enemies, _numMissileShoted);
    }

    private IEnumerator StartShoot()
    {
        _ = FindAllEnemy();
        while (true)
        {
            _ = Send(_numMissileShoted);
            // Tested after sending, so at least one missile leaves, and no wait follows the last.
            if (++_numMissileShoted >= m_bulletNum) break;
            yield return Wait.Seconds(timeNextMissile, BattleClock.Player);
        }
        _numMissileShoted = 0;
    }
}
