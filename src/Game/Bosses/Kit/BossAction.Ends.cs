/*
 * Runs a boss's change of form and its death. Each begins with a guarded method that sets flags,
 * stops the weapons and hands over to a coroutine: CheckChangePhase to Transform, BeginDeath to
 * FallApart. Both switch damage off, and Transform switches it on again at its end. Death wins
 * over a change of form, since BeginDeath stops what is running, and FallApart ends in Die, which
 * counts the player's kill.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

// The two great moments of a fight: the change of form, and the end.
public abstract partial class BossAction
{
    private const float SecondsToTransform = 2;
    private const int Pops = 9;

    /// <summary>Its health has reached the next phase: it folds in, shakes, and comes back angrier.</summary>
    public void CheckChangePhase()
    {
        // The phases are asked last, so a dying or changing boss does not move on to another
        // phase.
        if (bossFx || enemyTransforming || _phases?.CheckChangePhase() != true) return;
        (bossDamged, enemyTransforming, isTakeDamage) = (true, true, false);
        StopWeapons();
        _ = Run(Transform());
    }

    /// <summary>The last hit has landed.</summary>
    public void BeginDeath(EnemyKilledBy killedBy)
    {
        if (bossFx) return;
        (bossFx, isTakeDamage) = (true, false);
        PanelBossHealbar.Instance?.HideBossHealBarNew();
        // Must come before FallApart is started, which it would stop as well; it also cuts off a
        // Transform under way.
        StopAll();
        StopMoving();
        StopWeapons();
        SetShapes(false);
        if (GameContext.modeGamePlay is GameContext.ModeGamePlay.Campaign or GameContext.ModeGamePlay.TryPlane) BattleState.BossDead = true;
        ClearBullets();
        _ = Run(FallApart(killedBy));
    }

    public override void Die(EnemyKilledBy killedBy)
    {
        // The state is tested so that a boss already back in the pool is not counted again.
        if (killedBy == EnemyKilledBy.Player && State != EnemyState.InPool) CountKill();
        base.Die(killedBy);
    }

    private static void CountKill()
    {
        const string boss = nameof(GameContext.TypeItemAchievements.KillBoss);
        CacheGame.SetNumberAchievementAchieved(boss, CacheGame.GetNumberAchievementAchieved(boss) + 1);
        foreach (var quest in (string[])[nameof(GameContext.TypeItemDailyQuest.KillBossEasy), nameof(GameContext.TypeItemDailyQuest.KillBossHard)])
            CacheGame.SetNumberDailyQuestAchieved(quest, CacheGame.GetNumberDailyQuestAchieved(quest) + 1);
    }

    /// <summary>What the player survived till now no longer counts.</summary>
    protected static void ClearBullets()
    {
        if (BrxBulletManager.instance is not { } manager) return;
        // Runs backwards because a release may shorten the list; the index is tested again in case
        // more than one bullet went.
        for (var i = manager.Bullets.Count - 1; i >= 0; i--)
        {
            if (i >= manager.Bullets.Count || manager.Bullets[i] is not BrxBulletEnemy bullet) continue;
            Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBullet, bullet.Object.Position);
            bullet.Release();
        }
    }

    private IEnumerator Transform()
    {
        ClearBullets();
        Rig.Play("transform");
        SoundManager.SoundBossPowerUp();
        yield return Wait.Seconds(SecondsToTransform * 0.75f);
        CameraShake.Big();
        SoundManager.Play("BossRoar");
        yield return Wait.Seconds(SecondsToTransform * 0.25f);
        Rig.Play("idle", loops: true);
        (enemyTransforming, isTakeDamage) = (false, true);
        // The flags are cleared first, because IsFree is false while the form changes. _phases
        // cannot be null here, as CheckChangePhase starts this only after asking it.
        _phases!.StartBossAction();
    }

    private IEnumerator FallApart(EnemyKilledBy killedBy)
    {
        Rig.Play("stun", loops: true);
        SoundManager.SoundBossDie();
        // Half a second of real time, which the slow motion does not stretch; leaving the using
        // statement ends the slowness.
        using (Time.Slow(0.35f, "a boss dies")) yield return Wait.RealSeconds(0.5f);
        for (var i = 0; i < Pops; i++)
        {
            var place = Object.Position + new Vector2(Rng.Looks.Range(-1.3f, 1.3f), Rng.Looks.Range(-1.1f, 1.1f));
            // The third, sixth and ninth bursts, at i = 2, 5 and 8, are of the other kind.
            Fu.SpawnExplosion(i % 3 == 2 ? EffectList.Instance?.EnemyTriggerBulletBurstShot : EffectList.Instance?.EnemyDie, place);
            Rig.Flash();
            CameraShake.Small();
            yield return Wait.Seconds(0.13f);
        }
        Fu.SpawnExplosion(EffectList.Instance?.BossDie, Object.Position);
        CameraShake.Shake(0.35f, 0.7f);
        // Drops nothing if DropItem has already run in this life.
        DropItem();
        yield return Wait.Seconds(0.12f);
        Die(killedBy);
    }

    private void StopWeapons()
    {
        foreach (var weapon in Object.GetAll<BossWeapon>(alsoInactive: true)) weapon.StopShootMainWeapon();
        foreach (var laser in Object.GetAll<BossLaserGun>(alsoInactive: true)) laser.StopShootLaserWhenDie();
        // A weapon stopped halfway may not let go, so the count is cleared; a late release stays
        // at 0 in Hold.
        _now.Holds = 0;
    }
}
