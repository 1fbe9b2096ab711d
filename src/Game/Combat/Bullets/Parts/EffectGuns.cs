using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Fires its gun with as many bullets as it is told.</summary>
public sealed class Bomb : Behaviour
{
    public BulletData bulletData = new();

    public void Explosion(int bullets)
    {
        if (bulletData.bulletInfo is not { m_shotList: [{ m_shotObj: { } first }, ..] } gun) return;
        first.m_bulletNum = bullets;
        gun.StartShotRoutine();
    }
}

/// <summary>A zone that warns, burns for a second, fires its gun and is gone.</summary>
public sealed class ShootGunOnFxExplode : Behaviour
{
    public BrxShotCtrl gun = null!;
    public Shape collider = null!;

    /// <summary>The warning lasts as long as this effect's particles live.</summary>
    public Particles fxComplete = null!;
    public Particles? fxStart;
    [SoundName] public string soundExplore = "";

    public void Explode()
    {
        fxStart?.Play();
        _ = Run(Blast());
    }

    private IEnumerator Blast()
    {
        yield return Wait.Seconds(fxComplete.Life.Max);
        collider.Enabled = true;
        SoundManager.SoundBossAction(soundExplore);
        yield return Wait.Seconds(1);
        gun.StartShotRoutine();
        collider.Enabled = false;
        yield return Wait.Seconds(1.5f);
        Pools.Return(Object);
    }
}
