using System.Collections;

namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BulletExploreBossW36
{
    public void DespawnBossW40() => Object.Active = false;
}

public abstract partial class SpreadingBullet
{
    /// <summary>Blooms again and again, to try a gun out.</summary>
    public IEnumerator StartShootTest()
    {
        while (true)
        {
            ShootMainWeaponStep1();
            yield return Wait.Seconds(SecondsBetweenTests);
        }
    }

    public void FinishTweenShootMainWeapon() => StopShootMainWeapon();
}

public sealed partial class BulletHitColision
{
    public void LaserOnOnLaserHitTriggeredEnemy()
    {
        if (!BattleState.GameFinished && !BattleState.GameStopping) TakeDamage();
    }
}

public abstract partial class LockedFlight
{
    /// <summary>Its bounces so far.</summary>
    public int count => _now.Bounces;
}
