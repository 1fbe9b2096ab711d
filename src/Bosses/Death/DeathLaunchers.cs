using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Sends out bullets that steer themselves, one after the other.</summary>
public abstract class DeathLauncher : BrxEnemySetData
{
    public float timeNextMissile = 0.2f;

    public override void Shot()
    {
        if (InPlay && !m_shooting) _ = Run(Launch());
    }

    private IEnumerator Launch()
    {
        m_shooting = true;
        for (var numMissileShoted = 1; ; numMissileShoted++)
        {
            _ = Send(numMissileShoted - 1);
            if (numMissileShoted >= m_bulletNum) break;
            yield return Wait.Seconds(timeNextMissile);
        }
        FiredShot();
        FinishedShot();
    }
}

/// <summary>Throws cross spheres in a spread.</summary>
public sealed class BossDeathCrossSphereController : DeathLauncher
{
    /// <summary>Clockwise from its right side.</summary>
    public float angleMin = 125, angleMax = 155;

    /// <summary>The spheres' rest between two crosses; none leaves them their own.</summary>
    public float? timeLoopShootLaser { get; set; }

    protected override void ShotBullet(BrxBullet bullet, in BulletAim aim)
    {
        bullet.Object.Rotation = Object.Rotation;
        var dir = HelperWexo.GetDirectionFromAngle(Object.Right, Rng.Play.Range(angleMin, angleMax));
        bullet.Object.Need<BossDeathCrossSphereBullet>().BulletReflectInScene(dir, m_useAutoRelease, m_autoReleaseTime, timeLoopShootLaser);
    }
}

/// <summary>Throws chain saws.</summary>
public sealed class BossDeathChainSawController : DeathLauncher
{
    protected override void ShotBullet(BrxBullet bullet, in BulletAim aim)
    {
        bullet.Object.Rotation = Object.Rotation;
        bullet.Object.Need<BossDeathChainSawBullet>().AttackPlayer();
    }
}
