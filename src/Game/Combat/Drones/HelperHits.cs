namespace Quorvel.Game.Combat;

/// <summary>What blades, beams, shields and little fighters do to the things they touch.</summary>
public static class HelperHits
{
    /// <summary>Takes an enemy's bullet out of play; false for anything else.</summary>
    public static bool WipeBullet(Contact contact)
    {
        if (contact.Tag is not ("EnemyBullet" or "BulletEnemyDestroyByWing") || contact.Object.GetInParent<BrxBullet>() is not { } bullet) return false;
        bullet.Release();
        return true;
    }

    /// <summary>One hit on a shot that takes several; false for anything else.</summary>
    public static bool WearDown(Contact contact)
    {
        if (HardyShotOf(contact) is not { } hardy) return false;
        hardy.TakeDamage();
        return true;
    }

    public static ICountsHits? HardyShotOf(Contact contact) => contact.Tag == "BulletEnemyUndestroy" ? contact.Object.Get<ICountsHits>() : null;

    /// <summary>The hit side of the enemy that was touched; none once the fight is over.</summary>
    public static EnemyCollisionBase? EnemyOf(Contact contact, bool alsoHazards = false)
    {
        if (BattleState.GameFinished || BattleState.GameStopping || (contact.Tag == BattleTags.Hazard && !alsoHazards)) return null;
        return contact.Object.Layer == BattleLayers.Enemy || contact.Tag == BattleTags.Enemy ? EnemyCollisionManager.Of(contact.Object) : null;
    }

    /// <summary>A hit of a lasting touch: an enemy takes one at a time, from whichever weapon. A co-op partner's, which hurts nobody here, is none.</summary>
    public static bool HitIfDue(EnemyCollisionBase enemy, BulletDataBase damage, float secondsToNext)
    {
        if (damage.powerTotal < 1 || !enemy.IsTakeDamageStay) return false;
        enemy.SetTimeInterval(secondsToNext);
        enemy.IsTakeDamageStay = false;
        enemy.TakeDamage(damage);
        return true;
    }

    public static void Burn(RayHit hit, BulletDataBase damage)
    {
        if (hit.Object.Layer == BattleLayers.Enemy) EnemyCollisionManager.Of(hit.Object)?.LaserOnOnLaserHitTriggeredEnemy(damage, hit.Point);
    }
}

/// <summary>The sparks of a weapon that keeps touching: on all its victims at once, but not in every step.</summary>
public struct Sparks
{
    private const float SecondsBetween = 0.1f;

    private double _shownAt, _nextAt;

    public void Show(SceneObject victim)
    {
        if (!victim.ActiveInTree || (Time.Now < _nextAt && Time.Now != _shownAt)) return;
        (_shownAt, _nextAt) = (Time.Now, Time.Now + SecondsBetween);
        _ = Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBullet, victim.Position);
    }
}
