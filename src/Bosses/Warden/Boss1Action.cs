/*
 * Lets the warden fade in and sets its weapon on a fixed beat, as two separate actions, Appear and
 * Attack. Appear keeps the hit area shut until the body can be seen. Each beat calls Step1 of
 * Boss1Attack, which glows, picks a gun group, pauses the boss's path, and resumes it when that
 * group stops firing.
 */
using System.Collections;

namespace GAME_ZIZUR._7Zelto.Scripts.Boss1_new;

/// <summary>The phantom warden: it fades in out of nothing and fires one weapon on a steady beat.</summary>
public sealed class Boss1Action : BossTemplate
{
    public Boss1Attack attack = null!;

    public Boss1Action() => (Enters, StartsByItself) = (false, false);

    /// <summary>1 is unseen.</summary>
    public float FadeAmount
    {
        get => 1 - Rig!.Tint.A;
        private set => Rig!.Tint = Rig.Tint.WithAlpha(1 - value);
    }

    [EnemyAction] public void Appear() => _ = Run(BossAppear());

    [EnemyAction] public void Attack(float timeDelay) => _ = Run(AttackLoop(timeDelay));

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        FadeAmount = 1;
    }

    private IEnumerator BossAppear()
    {
        (Object.Position, FadeAmount) = (new Vector2(0, 3), 1);
        SetCollider(false);
        yield return Wait.Seconds(1);
        // The fade runs beside this routine for 4 seconds, so the hit area opens half a second
        // before the fade is complete.
        _ = Tweens.To(() => FadeAmount, fade => FadeAmount = fade, 0, 4).For(Object);
        yield return Wait.Seconds(3.5f);
        SetCollider(true);
    }

    private IEnumerator AttackLoop(float seconds)
    {
        // The beat counts from start to start: with 2 seconds, the next glow begins while the last
        // group, which fires from second 1 to 3.5, is still at it.
        while (true)
        {
            attack.Step1();
            yield return Wait.Seconds(seconds);
        }
    }
}

/// <summary>The warden's weapon: it glows for a second, then one group of its guns fires. Attacks may overlap.</summary>
public sealed class Boss1Attack : Behaviour, IWeapon
{
    public Boss1Action boss1Action = null!;
    public Particles? effectAttack;
    public List<TypeGunEnemy> listTypeGun = [];

    private int _chosen;

    public void Step1()
    {
        effectAttack.ShowAndPlay();
        _ = Run(Step2());
    }

    public void CeaseFire() => StopAll();

    private IEnumerator Step2()
    {
        yield return Wait.Seconds(1);
        // A step of 1 to Count - 1 never lands on the group just used: of 3 groups, 2 is followed
        // by 0 or 1. A single group stays at 0; the list must not be empty.
        if (listTypeGun.Count > 1) _chosen = (_chosen + Rng.Play.Range(1, listTypeGun.Count)) % listTypeGun.Count;
        var listGunCtrlUse = listTypeGun[_chosen].oneTypeGun;
        boss1Action.M_SplineMove.Pause();
        foreach (var gun in listGunCtrlUse) gun.StartShotRoutine();
        _ = DelayWith(2.5f, listGunCtrlUse, Step3);
    }

    private void Step3(BrxShotCtrl[] guns)
    {
        foreach (var gun in guns) gun.StopShotRoutine();
        boss1Action.M_SplineMove.Resume();
    }
}

public sealed class Boss1Collision : BossCollisionBase
{
    public Boss1Collision()
    {
        Bar = BossBar.Single;
        Refuses = RefusedHits.OffScreen;
        DiesInDeadZone = true;
        AssaultCountsWhileStopping = true;
        SecondsToBurst = 0.8f;
    }

    public override float SecondsToDeathEffect => GameContext.inSceneTutorial || IsAssault ? 0 : SecondsToBurst;

    /// <summary>Nothing reaches it while it fades in, no bomb either.</summary>
    protected override bool RefusesHit() => base.RefusesHit() || !IsOpen;
}
