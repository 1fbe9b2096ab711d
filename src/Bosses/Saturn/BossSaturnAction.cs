/*
 * Drives the boss Saturn through its entrance, attacks, loss of hands and recovery. Public methods
 * are the entry points and start coroutines that animate, move and fire by waits; their numbers
 * come from the entries of the current phase. stateBoss is shared by all of them: it decides
 * whether the hands may be thrown, how BreakOff cleans up and, in BossSaturnCollision, whether the
 * body is armoured. Skill3_HandAftershock leads from Idle through ShootingHand to LostHand, then
 * StartActionNoArm plays the armless attacks and RestoreHand returns to Idle. HandsController
 * moves the thrown hands.
 */
using System.Collections;
using GAME_ZIZUR._5Pello.Scripts.Boss;

namespace GAME_ZIZUR._5Pello.Scripts.BossBigSaturn;

/// <summary>
/// LostHand is the one state in which the body has no armour. In LostHand and ShootingHand the
/// hands are off the body, so a break or a new normal phase must deal with them. Only Idle lets the
/// hands be thrown.
/// </summary>
public enum StateBoss { Idle = 0, OverDrive = 1, DoActionNormal = 2, LostHand = 3, ShootingHand = 4 }

/// <summary>Saturn, a ringed stone boxer. It is armoured until its hands are shot off.</summary>
public sealed partial class BossSaturnAction : BossTemplate
{
    public BossSaturnChangeAnim bossSaturnChangeAnim = null!;
    public HandsController handsController = null!;
    public SceneObject handLeft = null!, handRight = null!;
    public Beam[] spriteBasedLasersList = [];
    public BossSaturnShotLaser[] shotLaserList = [];
    public LaserCenterController laserCenterController = null!;
    public Particles fxWarningPrefab = null!;
    public List<ComboCustom> listComboAttack = [];
    public List<ActionNoArm> listActionAfterNoArm = [];

    /// <summary>The model that its falling stars take their numbers from.</summary>
    public MissileHommingCtrl droneSkill_1 = null!;

    public Sprite shieldBody = null!;

    /// <summary>
    /// Indexed by the enum's value in Punch, so the values of TypeOfAttack must run from 0 without
    /// gaps. The names are also the names of the animations.
    /// </summary>
    private static readonly string[] Punches = Enum.GetNames<TypeOfAttack>();

    /// <summary>
    /// The start times as first loaded, by phase. StartActionNoArm overwrites timeStartRandom with
    /// 0, and OnLifeBegins copies these back for a new life.
    /// </summary>
    private int[]? _firstPasses;
    /// <summary>
    /// Handles passed by reference to RunAnew. MarkDanger also reads _combo, to tell whether
    /// punches are still under way.
    /// </summary>
    private Routine? _skill1, _skill2, _skill3, _combo;
    private ShieldFlash _flash;

    public StateBoss stateBoss { get; private set; }

    private BossSaturnChangeAnim Anim => bossSaturnChangeAnim;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        // Saved on the first life only; on a later one the data may already hold zeros.
        _firstPasses ??= [.. phaseData.Select(row => row.timeStartRandom)];
        for (var i = 0; i < _firstPasses.Length; i++) phaseData[i].timeStartRandom = _firstPasses[i];
        (stateBoss, _flash) = (StateBoss.Idle, default);
        handsController.Begin();
        MakeDrones();
    }

    protected override void OnUpdate() => _flash.Show(shieldBody);

    [EnemyAction]
    public void AppearAction() => _ = Run(StartAppear());

    [ReadsEntry("Skill1_fallingDrones", 1, 1)]
    public void Skill1_TheFallingStars() => RunAnew(ref _skill1, Skill1_StartShotDrone());

    /// <summary>
    /// The two fours match Sweep, which reads angles[0] to angles[3] and seconds[0] to seconds[3].
    /// </summary>
    [ReadsEntry("Skill2_supremeLaser", 4, 4)]
    public void Skill2_SupremeLaser() => RunAnew(ref _skill2, Skill2_StartShotLaser());

    /// <summary>Throws its hands off, unless it is busy.</summary>
    public void Skill3_HandAftershock()
    {
        // _isWindingUp is tested apart from the state, because stateBoss can be Idle during the
        // entrance and the second before an overdrive.
        if (stateBoss != StateBoss.Idle || isOverDrive || bossFx || _isWindingUp) return;

        stateBoss = StateBoss.ShootingHand;
        // Ends whatever still runs on the boss, such as a path or a combo. It must come before
        // RunAnew, or it would stop the new skill too.
        StopAll();
        RunAnew(ref _skill3, Skill3_StartShotBigHand());
    }

    public void Skill4_SuperBulletHell() => _ = Run(Skill4_StartShotDeadBullets());

    public void ActionNoArm() => _ = Run(StartActionNoArm());

    [ReadsEntry("atkCombo")]
    public void AttackNormal() => RunAnew(ref _combo, StartCombo());

    public void AttackNormalNoArm() => _ = Run(StartShotNormal());

    public void RestoreHand() => _ = Run(StartRestoreHands());

    public void ActiveShield(float duration) => _flash.Begin(duration);

    protected override void OnBossActionStart()
    {
        base.OnBossActionStart();
        TakeNextPath();
    }

    protected override void OnNormalStart()
    {
        base.OnNormalStart();
        // Puts the hands back at once, without the animation of StartRestoreHands, and before the
        // state is overwritten, since the state tells whether they are gone.
        if (stateBoss is StateBoss.LostHand or StateBoss.ShootingHand) handsController.RestoreHands();
        (stateBoss, _isWindingUp) = (StateBoss.Idle, false);
    }

    protected override void BreakOff()
    {
        base.BreakOff();
        // The emitters and the centre laser are told separately, as they run their own routines.
        foreach (var emitter in shotLaserList) emitter.StopShootLaserWhenDie();
        laserCenterController.StopLaserWhenDie();
        // Thrown hands are hidden and their falls stopped. In other states they are only put back
        // on the body, because Skill2 may have been cut short with the hands detached.
        if (stateBoss is StateBoss.LostHand or StateBoss.ShootingHand) handsController.DestroyHands();
        else handsController.Attach();

        PutDronesAway();
        // Skill2 switches the body's collider off for its sweep; a break in the middle would leave
        // it off.
        SetCollider(true);
        Anim.SetTimeScale(1);
        Anim.PlayAnimIdle();
    }

    protected override void OnDeathBegins()
    {
        base.OnDeathBegins();
        _flash.End();
    }

    /// <summary>
    /// Boss and hands cannot be hit until half a second into the descent from height 8 to height 1.
    /// The body grows from scale 1 to 1.8 on the way. _isWindingUp stays set past the end, until
    /// OnNormalStart.
    /// </summary>
    private IEnumerator StartAppear()
    {
        SetCollider(false);
        handsController.SetCollierHand(false);
        (_isWindingUp, Object.LocalScale) = (true, Vector2.One);
        Anim.Play("Appear", 0.5f);
        yield return Wait.Seconds(0.5f);
        PutAt(new Vector2(0, 8));
        _ = Object.ScaleTo(1.8f, 1.2f);
        MoveToHeight(1, 1.5f);
        yield return Wait.Seconds(0.5f);
        SetCollider(true);
        handsController.SetCollierHand(true);
        Anim.PlayAnim("Ol1");
        yield return Wait.Seconds(0.6f);
        SoundManager.SoundSuppriseAttackBossGozilla();
        yield return Wait.Seconds(0.8f);
        SoundManager.SoundSuppriseAttackBossGozilla();
        Get<BossStaging>()?.Roar();
        yield return Wait.Seconds(3.5f);
        Anim.SetTimeScale(1);
    }

    private IEnumerator Skill1_StartShotDrone()
    {
        // Keeps the hands from being thrown for the 1.8 s that the skill lasts.
        stateBoss = StateBoss.DoActionNormal;
        // The toughness and acceleration are written to the model before Fire, because
        // FallingStarShot copies them from it when it launches a star.
        var entry = GetActionInPhase("Skill1_fallingDrones");
        (droneSkill_1.Object.Need<DroneBulletExplode>().maxHit, droneSkill_1.acceleration) = (entry.dataExtra[0], entry.dataExtraBonus[0]);
        Anim.Play("Skill1", 1);
        yield return Wait.Seconds(0.6f);
        SoundManager.SoundSuppriseAttackBossGozilla();
        yield return Wait.Seconds(0.4f);
        SoundManager.SoundSuppriseAttackBossGozilla();
        yield return Wait.Seconds(0.5f);
        Fire(entry.bulletData[0]);
        yield return Wait.Seconds(0.3f);
        stateBoss = StateBoss.Idle;
    }

    private IEnumerator Skill2_StartShotLaser()
    {
        LeavePath();
        MoveTo(new Vector2(0, 3), 1);
        yield return Wait.Seconds(1);
        // Set only after the move to the middle; if the state was Idle, the hands can still be
        // thrown during that first second, which ends this coroutine.
        stateBoss = StateBoss.DoActionNormal;
        var entry = GetActionInPhase("Skill2_supremeLaser");
        Anim.Play("Skill2_start", 1);
        yield return Wait.Seconds(1.5f);
        // The body cannot be hit from here until the hands are back on it.
        SetCollider(false);
        Anim.PlayAnim("Skill2_active_hand");
        yield return Wait.Seconds(0.8f);
        Detach(handLeft);
        Detach(handRight);
        MoveHands(new Vector2(-2, 3.5f), new Vector2(2, 1.5f), 0.5f);
        yield return Wait.Seconds(0.5f);
        // Waits for the whole sweep, so the hands do not leave before it is over.
        yield return Sweep(entry.dataExtra, entry.dataExtraBonus);
        // Sends the hands out to both sides at the height they have. Their rotation is reset out
        // there, before Attach brings them back.
        MoveHands(handLeft.Position with { X = -7 }, handRight.Position with { X = 7 }, 0.5f);
        yield return Wait.Seconds(0.5f);
        (handLeft.Rotation, handRight.Rotation) = (0, 0);
        Anim.PlayAnim("Skill2_active");
        yield return Wait.Seconds(0.6f);
        Anim.PlayAnim("Skill2_end");
        handsController.Attach();
        yield return Wait.Seconds(1);
        SetCollider(true);
        stateBoss = StateBoss.Idle;
        MoveTo(oldBossPos, 1);
        yield return Wait.Seconds(1);
        ResumePath();
    }

    /// <summary>
    /// The first two angles aim the hands during the charge, the last two are where the beams sweep
    /// to. The seconds are beam, charge, pause and turn. With 3, 1, 0.5 and 2 the beams light at 1
    /// s, the turn runs from 1.5 to 3.5, the beams go out at 4 and the method returns at 4.5.
    /// </summary>
    private IEnumerator Sweep(int[] angles, float[] seconds)
    {
        // Each emitter switches all the beams in spriteBasedLasersList, so all emitters get the
        // same times.
        foreach (var emitter in shotLaserList)
        {
            (emitter.timeLaser, emitter.timeCharge) = (seconds[0], seconds[1]);
            emitter.ShootLaserStep1();
        }

        Anim.Loop("Skill2_active_hand");
        TurnHands(angles[0], angles[1], seconds[1]);
        yield return Wait.Seconds(seconds[1]);
        _ = Run(RecoiledHands());
        yield return Wait.Seconds(seconds[2]);
        TurnHands(angles[2], angles[3], seconds[3]);
        yield return Wait.Seconds(seconds[0]);
    }

    private IEnumerator RecoiledHands()
    {
        // A kick of half a unit outwards and up as the beams light, then a slower return to 0.2
        // from where the hands began.
        MoveHands(new Vector2(-2.5f, 4), new Vector2(2.5f, 2), 0.2f);
        yield return Wait.Seconds(0.2f);
        MoveHands(new Vector2(-2.2f, 3.7f), new Vector2(2.2f, 1.7f), 0.5f);
    }

    /// <summary>The short way round, or a warning line would swing across the sky.</summary>
    private void TurnHands(float left, float right, float seconds)
    {
        // From 350 to 10 the difference is 20, so the target is 370 and the hand turns 20 degrees,
        // not 340 back.
        _ = handLeft.TurnTo(handLeft.LocalRotation + Angles.Difference(handLeft.LocalRotation, left), seconds);
        _ = handRight.TurnTo(handRight.LocalRotation + Angles.Difference(handRight.LocalRotation, right), seconds);
    }

    private void MoveHands(Vector2 left, Vector2 right, float seconds)
    {
        _ = handLeft.MoveTo(left, seconds);
        _ = handRight.MoveTo(right, seconds);
    }

    private IEnumerator Skill3_StartShotBigHand()
    {
        Log.Info("hand");
        LeavePath();
        MoveTo(new Vector2(0, 2), 1);
        yield return Wait.Seconds(1);
        var entry = GetActionInPhase("Skill3_HandAftershock");
        Anim.Play("Skill3", 1);
        yield return Wait.Seconds(0.9f);
        handsController.SplitFromBoss();
        yield return Wait.Seconds(0.5f);
        // The armour ends here, 2.4 s into the skill. Until then the state is ShootingHand, in
        // which the body is still armoured.
        stateBoss = StateBoss.LostHand;
        // Lets a shield lit by an earlier hit fade, now that the body has none.
        _flash.End();
        yield return Wait.Seconds(0.5f);
        HangArmless();
        yield return Wait.Seconds(3);
        handsController.FallToGround();
        // The falls run on the controller and are not awaited. With its default times the second
        // hand crashes 3.5 s after FallToGround; RestoreHands would cut off a fall still under
        // way.
        yield return Wait.Seconds(entry.dataExtraBonus[0]);
        ActionNoArm();
    }

    private void HangArmless()
    {
        Anim.SetTimeScale(0.5f);
        Anim.Loop("Skill2_active");
    }

    private IEnumerator StartActionNoArm()
    {
        foreach (var step in listActionAfterNoArm)
        {
            step.action.Invoke();
            // Waits a set time, not for the action's end, so timeNextAction has to cover what the
            // step started.
            yield return Wait.Seconds(step.timeNextAction);
        }

        RestoreHand();
        // The restoring takes 0.6 s of this, and the rest is spent in idle before the boss moves
        // back.
        yield return Wait.Seconds(1.6f);
        MoveTo(oldBossPos, 1);
        yield return Wait.Seconds(1);
        ResumePath();
        // Changes the shared phase data for the passes to come; the first value returns only with
        // a new life.
        phaseData[phaseCurrent].timeStartRandom = 0;
        yield return StartNormalAction();
    }

    private IEnumerator StartRestoreHands()
    {
        Anim.Play("Skill2_end", 1);
        // By now the wrists are out of sight, and bring the hands in from there.
        yield return Wait.Seconds(0.2f);
        handsController.RestoreHands();
        yield return Wait.Seconds(0.4f);
        Anim.PlayAnimIdle();
        // The body is armoured again from here, 0.4 s after the hands have returned.
        stateBoss = StateBoss.Idle;
    }

    private IEnumerator Skill4_StartShotDeadBullets()
    {
        var entry = GetActionInPhase("Skill4_superBullet");
        // In order: the pause before the laser, its charge and its burning time.
        var seconds = entry.dataExtraBonus;
        Anim.Play("Skill4_start2", 1);
        yield return Wait.Seconds(1);
        Fire(entry.bulletData[0]);
        yield return Wait.Seconds(1.3f);
        Anim.Loop("Skill2_active");
        yield return Wait.Seconds(seconds[0]);
        (laserCenterController.timeCharge, laserCenterController.timeLaser) = (seconds[1], seconds[2]);
        Anim.Loop("Skill4_active2");
        laserCenterController.ShotLaser();
        // Covers charge and beam together, so the closing animation starts when the laser's time
        // is up. The skill ends in the armless pose, not in idle.
        yield return Wait.Seconds(seconds[1] + seconds[2]);
        Anim.Play("Skill4_end2", 0.5f);
        yield return Wait.Seconds(0.1f);
        HangArmless();
    }

    private IEnumerator StartShotNormal()
    {
        var entry = GetActionInPhase("atkNoArm");
        Anim.Play("Skill4_start2", 1);
        yield return Wait.Seconds(1);
        Fire(AnyOf(entry.bulletData));
        yield return Wait.Seconds(1.3f);
        HangArmless();
    }

    private IEnumerator StartCombo()
    {
        LeavePath();
        stateBoss = StateBoss.DoActionNormal;
        MoveToHeight(0, 1);
        yield return Wait.Seconds(1);
        var choices = GetActionInPhase("atkCombo").dataExtra;
        // The "is var" part always matches and only names the draw. An empty list or a number
        // beyond listComboAttack skips the blows, and the boss goes straight to Idle and its path.
        if (choices.Length > 0 && AnyOf(choices) is var choice && choice < listComboAttack.Count)
        {
            foreach (var blow in listComboAttack[choice].comboData)
            {
                Punch(blow);
                yield return Wait.Seconds(blow.timeNextAttack);
            }

            Anim.SetTimeScale(1);
            Anim.PlayAnimIdle();
            MoveTo(oldBossPos, 1);
            yield return Wait.Seconds(1);
        }

        stateBoss = StateBoss.Idle;
        ResumePath();
    }

    private void Punch(ComboData blow)
    {
        Anim.SetTimeScale(blow.timeScale);
        // None is a rest between blows: the boss idles and uses the full timeNextAttack to move. A
        // real blow moves for the length of its animation instead.
        if (blow.typeOfAttack == TypeOfAttack.None)
        {
            Anim.PlayAnimIdle();
            MoveToHeight(blow.position, blow.timeNextAttack);
            return;
        }

        var name = Punches[(int)blow.typeOfAttack];
        Anim.PlayAnim(name);
        MoveToHeight(blow.position, Anim.getTimeDurationAnim(name));
    }
}
