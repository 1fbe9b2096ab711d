using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Bursts with its first gun when it is shot down, with its second when its time runs out; and with both when it is shot on its fuse.</summary>
public sealed class BugController : EnemyTrick
{
    public float timeLife = 6;
    public Particles fx_Explose = null!;

    private const float SecondsOfFuse = 0.5f;

    private bool _hasBurst;

    protected override void OnEnable()
    {
        _hasBurst = false;
        Enemy.ShowBody(true);
        _ = Run(countTimeLife(timeLife));
    }

    public void Explode(bool byPlayer)
    {
        _hasBurst = Enemy.fxDie = true;
        Enemy.Hold(true);
        Enemy.FireGun(byPlayer ? 0 : 1);
        Enemy.ShowBody(false);
        fx_Explose.Play();
        SoundManager.SoundBossExplode();
        _ = Delay(byPlayer ? 1 : 1 - SecondsOfFuse, () => Enemy.Die(EnemyKilledBy.Player));
    }

    public IEnumerator countTimeLife(float lifeTime)
    {
        yield return Wait.Seconds(lifeTime);
        if (_hasBurst) yield break;
        Enemy.Announce(SecondsOfFuse);
        yield return Wait.Seconds(SecondsOfFuse);
        Explode(byPlayer: false);
    }
}

/// <summary>Shots set the bug off; beams do nothing to it.</summary>
public sealed class ExploseBugCollision : SilentCollision
{
    public override void LaserOnOnLaserHitTriggeredEnemy(BulletDataBase laserPower) { }

    protected override void Kill(bool fromServer) => Object.Need<BugController>().Explode(byPlayer: true);
}
