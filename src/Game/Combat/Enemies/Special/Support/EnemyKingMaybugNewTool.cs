/*
 * Lets the king fire on a timer until a hit brings him to half his health, then turns hits into
 * healing for five seconds. EnemyKingMaybugCollision judges the hits and calls
 * EnemyStartRecuperate and later EnemyEndRecuperate on the king, who stops his volleys and then
 * starts them again. Two states run side by side: _recuperation decides what a hit does,
 * _now.Absorbs whether an order to shoot may fire.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Fires heavy volleys. Once a life, at half its health, it stops and feeds on the player's shots.</summary>
public sealed class EnemyKingMaybugNewTool : EnemyAction2017
{
    /// <summary>Shown while hits heal it.</summary>
    public SceneObject? Fx_health;

    private const float FirstRest = 3, LaterRest = 1.5f;

    private Life _now;

    public bool isAbsorb => _now.Absorbs;

    public override void Restart()
    {
        // Forgets the old loop as well, or KingMaybugShootLoop would keep it and start none for
        // the new life.
        _now = default;
        base.Restart();
    }

    [EnemyAction]
    public void KingMaybugShootLoop(float timeLoop)
    {
        // Kept even while he feeds, since EnemyEndRecuperate builds its loop from it. With 2, the
        // period is 5 seconds before the feeding and 3.5 after.
        _now.TimeLoop = timeLoop;
        if (isAbsorb) return;
        Volley();
        _now.Loop ??= Every(timeLoop + FirstRest, Volley);
    }

    public void EnemyStartRecuperate()
    {
        _now.Loop?.Stop();
        // A volley left running would change his pose and resume his path in the middle of the
        // feeding.
        _now.Volley?.Stop();
        _now.Absorbs = true;
        M_SplineMove.Pause();
        Pose("isAbsorb1");
        _ = Delay(0.25f, () => Pose("isAbsorb2"));
        SoundManager.SoundHealer();
        if (Fx_health != null) _now.Effect = new Held(BattlePools.ExplosionPool.Spawn(Fx_health, parent: Object));
    }

    public void EnemyEndRecuperate()
    {
        Pose("isAbsorb3");
        _ = _now.Effect.Object?.ScaleTo(0, 0.25f);
        _ = Delay(0.25f, () =>
        {
            Pools.Return(_now.Effect.Object);
            Pose("isIdle");
            _now.Absorbs = false;
            M_SplineMove.Resume();
            _now.Loop?.Stop();
            _now.Loop = Every(_now.TimeLoop + LaterRest, Volley);
        });
    }

    private void Volley()
    {
        // A volley takes 2.4 seconds, so a shorter loop cuts the old one off.
        _now.Volley?.Stop();
        _now.Volley = Run(Fire());
    }

    private IEnumerator Fire()
    {
        M_SplineMove.Pause();
        enemyChangeGunIns?.GetTypeGunToShoot();
        Announce(0.75f);
        yield return Wait.Seconds(0.5f);
        Pose("isAttack2");
        yield return Wait.Seconds(0.25f);
        FireGuns();
        yield return Wait.Seconds(1.35f);
        StopGuns();
        Pose("isAttack3");
        yield return Wait.Seconds(0.3f);
        Pose("isIdle");
        M_SplineMove.Resume();
    }

    private struct Life
    {
        public float TimeLoop;
        public bool Absorbs;
        public Routine? Loop, Volley;
        public Held Effect;
    }
}

/// <summary>Every hit counts three times: against the king, or for him while he recuperates.</summary>
public sealed class EnemyKingMaybugCollision : EnemyCollision
{
    private const float SecondsOfRecuperation = 5;
    private const int Times = 3;

    private (bool Begun, bool IsOver) _recuperation;

    protected override void OnEnable()
    {
        base.OnEnable();
        _recuperation = default;
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        var king = (EnemyKingMaybugNewTool)enemyObj;
        if (_recuperation is (true, false))
        {
            // The tripled hit is added up to the maximum: a hit of 10 at 980 of 1000 gives 1000,
            // not 1010.
            king.currentHP = Math.Min(king.maxHP, king.currentHP + BeforeTakeDamage(damage));
            king.enemyHpBarIns?.ChangeHPBar(king.currentHP, king.maxHP);
            AfterTakeDamage(damage, fromServer);
            return;
        }

        base.TakeDamage(damage, fromServer);
        // The hit that reaches half still hurts, and only later ones heal. Begun stays set until
        // the next OnEnable.
        if (_recuperation.Begun || king.State == EnemyState.InPool || king.currentHP > king.maxHP / 2) return;
        _recuperation.Begun = true;
        king.EnemyStartRecuperate();
        _ = Delay(SecondsOfRecuperation, EndRecuperation);
    }

    protected override long BeforeTakeDamage(BulletDataBase damage) => Times * base.BeforeTakeDamage(damage);

    private void EndRecuperation()
    {
        // Hits hurt again from here, while isAbsorb stays true for the 0.25 seconds in which the
        // effect shrinks.
        _recuperation.IsOver = true;
        ((EnemyKingMaybugNewTool)enemyObj).EnemyEndRecuperate();
    }
}
