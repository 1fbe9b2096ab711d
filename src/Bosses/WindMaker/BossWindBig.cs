/*
 * Adds the split, the storms and the growth to the shared skills. StartReplicate hides the whole
 * body and sends out two halves, whose wounds are booked here by ShareWound. A second after
 * ActionWhenTheLittleDie, the half that is left gains power or, with both dead, the whole is
 * restored. IsSplit and the body's visibility together tell how far a split or a merge has come,
 * and _spentPhase remembers a list that ran out, so that the restored boss can start it again.
 */
using System.Collections;

namespace GAME_ZIZUR._5Pello.Scripts.BossWindMaker.Boss;

/// <summary>The Wind Maker whole. It splits in two, lets storms loose, and grows for its fifth phase.</summary>
public sealed class BossWindBig : BossWindAction
{
    public BossWindLittle bossLittle1 = null!, bossLittle2 = null!;
    public List<StormController> listStorm = [];
    public Particles fx_final = null!, fx_fade = null!, fx_restoreShape = null!;

    /// <summary>Fall silent when it splits.</summary>
    public BrxShotCtrl[] gun = [];

    /// <summary>
    /// Phases count from 0.
    /// </summary>
    private const int PhaseOfGrowth = 4;
    private const string Wind = "BossWindBG";

    /// <summary>The phase whose list has run out; none while one runs.</summary>
    private int? _spentPhase;

    public bool isUsingSkill5 { get; private set; }

    /// <summary>From the split until the halves begin to merge.</summary>
    public bool IsSplit { get; private set; }

    public override bool IsOutOfSight => !meshRenderer.Enabled;

    protected override void OnDisable()
    {
        Sound.Stop(Wind);
        base.OnDisable();
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        (isUsingSkill5, IsSplit, meshRenderer.Enabled) = (false, false, true);
        SetCollider(false);
        fx_final.StopAndHide();
        fx_core.SetFxLoop();
        SoundManager.SoundBossWindBG();
    }

    public void Skill0_Replicate() => _ = Run(StartReplicate());

    public void Skill5_SilentDeadOfWind()
    {
        if (isUsingSkill5) return;

        bossWindChangAnim.PlayAnim("Skill5");
        _ = Delay(1, ReleaseStorms);
    }

    public void ActionWhenTheLittleDie()
    {
        // Their line has lost one of its ends.
        bossLittle1.laserConnect?.EndLaser();
        bossLittle2.laserConnect?.EndLaser();
        _ = Run(StartActionWhenALittleDie());
    }

    public void RestoreShape()
    {
        // The merge clears IsSplit at once, so it starts only once for a split. If both halves die
        // within the same second, both waiting routines find two dead and call this, and the
        // second call does nothing.
        if (IsSplit) _ = Run(StartRestoreShape());
    }

    public void ClearAction()
    {
        foreach (var one in gun) one.CeaseFire();
        laser.StopLaser();
    }

    protected override void OnBossActionStart()
    {
        base.OnBossActionStart();
        _spentPhase = null;
        if (phase != PhaseOfGrowth) return;

        _ = Object.ScaleTo(2.6f, 3);
        fx_final.ShowAndPlay();
        fx_core.SetFxDisappear();
    }

    protected override void BreakOff()
    {
        base.BreakOff();
        // Both tests are needed: a split leaves the body visible for its first 2.3 seconds, and a
        // merge clears IsSplit 1.7 seconds before the body is back. In either span the halves must
        // still be sent away.
        if (meshRenderer.Enabled && !IsSplit) return;

        bossLittle1.Vanish();
        bossLittle2.Vanish();
        (IsSplit, meshRenderer.Enabled) = (false, true);
    }

    /// <summary>
    /// Cleared again by OnBossActionStart. If the list of phase 2 ends during a split and the boss
    /// is still in phase 2 when whole, StartRestoreShape starts it again; if wounds have brought it
    /// to phase 3, it does not.
    /// </summary>
    protected override void OnNormalEnd() => _spentPhase = phase;

    protected override IEnumerator Skill0_StartAttack()
    {
        // The first bounce is at height 5 too, so the zigzag sets out level. The base skill reads
        // its entry only after this move, from the phase that holds then.
        yield return TakePlace(0, 5);
        yield return base.Skill0_StartAttack();
    }

    protected override IEnumerator StartSkill2_GunSpray()
    {
        yield return TakePlace(0, 3);
        yield return base.StartSkill2_GunSpray();
    }

    private void ReleaseStorms()
    {
        isUsingSkill5 = true;
        foreach (var storm in listStorm)
        {
            Detach(storm.Object);
            storm.Object.Active = true;
        }
    }

    private IEnumerator StartReplicate()
    {
        IsSplit = true;
        // The guns, the laser and the hit area belong to the body that is about to vanish, so they
        // are shut off before the halves appear. StartRestoreShape opens the hit area again.
        ClearAction();
        SetCollider(false);
        bossWindChangAnim.SetTimeScale(1);
        fx_core.SetFxDisappear();
        MoveTo(new Vector2(0, 3), 1);
        yield return Wait.Seconds(1);
        bossWindChangAnim.PlayAnim("Skill0_start");
        yield return Wait.Seconds(0.3f);
        bossLittle1.Appear();
        bossLittle2.Appear();
        yield return Wait.Seconds(1);
        meshRenderer.Enabled = false;
    }

    private IEnumerator StartActionWhenALittleDie()
    {
        yield return Wait.Seconds(1);
        if (bossLittle1.isDead && bossLittle2.isDead) RestoreShape();
        else if (bossLittle1.isDead) bossLittle2.UpdatePower();
        else if (bossLittle2.isDead) bossLittle1.UpdatePower();
    }

    private IEnumerator StartRestoreShape()
    {
        IsSplit = false;
        fx_restoreShape.ShowAndPlay();
        yield return Wait.Seconds(1.2f);
        fx_fade.ShowAndPlay();
        yield return Wait.Seconds(0.5f);
        fx_core.SetFxLoop();
        SetCollider(true);
        meshRenderer.Enabled = true;
        bossWindChangAnim.PlayAnimIdle();
        TakeNextPath();

        // A list that still runs goes on, and a new phase waits for a hit; with neither it would stand about.
        if (_spentPhase == GetNumberPhase() && currentHP > 0) StartAction();
    }

    /// <summary>What hurts a half hurts the whole; its phase and its death wait until it is whole again.</summary>
    public void ShareWound(long damage)
    {
        // Health may reach 0 or less here without a death, which is why StartRestoreShape tests it
        // before it starts another action.
        currentHP -= damage;
        RecountBars();
    }
}

public sealed class BossWindCollision : TemplateCollision<BossWindBig>
{
    protected override bool IsGuarded => bossObj.isMoveOutPath;
    protected override bool BurstsDouble => true;
}
