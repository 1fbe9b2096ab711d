/*
 * Drives a clock-themed boss whose skills fire guns by entry name, and whose two hands are tweens
 * that call back at the end of a turn and restart themselves. Rewind and TimeSlow pause the path
 * and hold a flag; MoveOn resumes it once neither flag nor the set piece stands in the way. In the
 * set piece the hands keep turning but their own shots and shield are held back, while the step
 * methods go through Count, which tallies them in dem. It ends by time or through BreakShield, and
 * LeaveOverride then leads back to the path.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>
/// Rubik, the clockwork king. Its minute hand fires at every turn and its hour hand raises a shield; in its set piece it hides behind its core.
/// </summary>
public partial class BossRubikAction : CountingBoss
{
    public BossRubikChangeAnimController bossRubikChangeAnimController = null!;
    public SceneObject bossRubikEffectDivinePunishControllerPrefabs = null!;
    public BossRubikShieldController bossRubikShieldController = null!;
    public BossRubikShieldHourController bossRubikShieldHourController = null!;
    public BossRubikShootLaserOverrideController bossRubikShootLaserOverrideController = null!;

    /// <summary>Bind their ends to <see cref="ShootMinute"/> and <see cref="ActiveShieldHour"/>.</summary>
    public TweenRotation tweenRotationMinute = null!, tweenRotationHour = null!;
    public Particles? fx_Head;

    private static readonly RunnerRules OwnRules = new() { EntersAtThreshold = true, SecondsBeforeOverride = 2.5f, OverrideEndCutsSkills = false };

    private BossRubikEffectDivinePunishController bossRubikEffectDivinePunishController = null!;

    /// <summary>
    /// Holds the path for the 3 s of Rewind; MoveOn reads it.
    /// </summary>
    public bool isRewind { get; private set; }

    public bool isTimeSlow { get; private set; }

    /// <summary>In its set piece the hour hand has a beam.</summary>
    protected virtual bool HourHandBurns => true;

    protected override RunnerRules Rules => OwnRules;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        bossRubikEffectDivinePunishController = Bring<BossRubikEffectDivinePunishController>(bossRubikEffectDivinePunishControllerPrefabs, Vector2.Zero);
        // Both hands start a life from their first pose, wherever the last life left them.
        tweenRotationMinute.ResetToBeginning();
        tweenRotationHour.ResetToBeginning();
    }

    protected override void OnDisable()
    {
        SoundManager.StopSoundMinuteBossRubik();
        base.OnDisable();
    }

    [ReadsEntry("Tiktok")]
    public void Skill1_Tiktok()
    {
        bossRubikChangeAnimController.GunChangeAnimToAttack1();
        _ = Delay(0.4f, () => ShootGunInAction("Tiktok"));
    }

    /// <summary>
    /// The shot follows the chin's pose by 0.5 s, and the path is released at 3 s. If TimeSlow is
    /// still running then, MoveOn does nothing and the path waits for EndShootTimeSlow.
    /// </summary>
    [ReadsEntry("Rewind")]
    public void Skill2_Rewind()
    {
        M_SplineMove.Pause();
        isRewind = true;
        bossRubikChangeAnimController.ChinChangeAnimToAttack1();
        _ = Delay(0.5f, () => ShootGunInAction("Rewind"));
        _ = Delay(3, () =>
        {
            // Cleared before MoveOn, which refuses while the flag is set.
            isRewind = false;
            MoveOn();
        });
    }

    [ReadsEntry("LaserClock")]
    public void Skill3_LaserClock() => ShootGunInAction("LaserClock");

    [ReadsEntry("TimeSlow")]
    public void Skill4_TimeSlow()
    {
        M_SplineMove.Pause();
        isTimeSlow = true;
        fx_Head.ShowAndPlay();
        _ = Delay(0.5f, () => ShootGunInAction("TimeSlow"));
    }

    /// <summary>Bind it to the end of that skill's gun, or the boss never moves on.</summary>
    public void EndShootTimeSlow()
    {
        isTimeSlow = false;
        MoveOn();
    }

    /// <summary>
    /// Sets the hand turning; the shots come from ShootMinute at the end of each turn. If the hand
    /// already turns, just its duration changes.
    /// </summary>
    [ReadsEntry("Minute", bonuses: 1)]
    public void Skill5_Minute() => Wind(tweenRotationMinute, Entry("Minute").dataExtraBonus[0]);

    /// <summary>
    /// The restart stands before the set piece check, so the hand goes on turning there without
    /// firing, and fires again afterwards without being wound anew.
    /// </summary>
    public void ShootMinute()
    {
        tweenRotationMinute.Restart();
        if (isOverride) return;
        SoundManager.SoundMinuteBossRubik();
        ShootGunInAction("Minute");
    }

    /// <summary>
    /// Unlike Wind, this restarts the hand even in mid-turn, so the first shield comes a full turn
    /// after the skill.
    /// </summary>
    [ReadsEntry("Hour", bonuses: 1)]
    public void Skill6_Hour()
    {
        tweenRotationHour.Duration = Entry("Hour").dataExtraBonus[0];
        tweenRotationHour.Restart();
    }

    public void ShootHour()
    {
        if (!isOverride) ShootGunInAction("Hour");
    }

    public void ActiveShieldHour()
    {
        tweenRotationHour.Restart();
        if (isOverride) return;
        SoundManager.Play("HourBossRubik");
        // Must precede ResetData, which clears isShieldCoreDie. If the player broke the last
        // shield, this hour passes without a strike; if it still stands, the strike comes. A new
        // shield rises in both cases.
        if (!bossRubikShieldHourController.isShieldCoreDie) ShootHour();
        bossRubikShieldHourController.ResetData();
    }

    [ReadsEntry("CubeShooterSummon", bonuses: 1)]
    public void Skill7_CubeShooterSummon()
    {
        const string turn = "SpawnCubeShooter";
        var count = Entry("CubeShooterSummon").dataExtraBonus[0];
        // The turn is looked up before every start, so the loop ends early, or starts nothing,
        // when there is no such turn.
        for (var i = 0; i < count && FreeWave.GetTurn(turn) != null; i++) Tarnwell.Demo.FreeWaveYarrobd.Instance.StartTurn(turn, Object);
        Log.Info("Spawn cube shooter summon");
    }

    [ReadsEntry("EveryMinute", IsStep = true)]
    public void EveryMinute() => Count("EveryMinute", entry =>
    {
        fx_Head.ShowAndPlay();
        Shoot(entry);
    });

    /// <summary>
    /// Bonuses 0 to 2 go to the laser loop in that order; bonus 3 is the seconds of the hand's
    /// turn. Without a burning hand the step still winds it and still counts.
    /// </summary>
    [ReadsEntry("EveryHour", bonuses: 4, IsStep = true)]
    public void EveryHour() => Count("EveryHour", entry =>
    {
        var times = entry.dataExtraBonus;
        Wind(tweenRotationHour, times[3]);
        if (HourHandBurns) bossRubikShootLaserOverrideController.ShootLaserLoop(times[0], times[1], times[2]);
    });

    /// <summary>
    /// Counted at once, although the shot leaves 0.5 s later, after the chin's pose.
    /// </summary>
    [ReadsEntry("TimeBomb", IsStep = true)]
    public void TimeBomb() => Count("TimeBomb", entry =>
    {
        bossRubikChangeAnimController.ChinChangeAnimToAttack1();
        _ = DelayWith<BossStep>(0.5f, entry, Shoot);
    });

    /// <summary>
    /// The hour shield is dropped first, since Drop leaves the boss's collider alone, and the
    /// collider is then switched off. The glide's 0.75 and the wait's 1.5 add up to 2.25, a little
    /// under the 2.5 of SecondsBeforeOverride; weigh them together when changing one.
    /// </summary>
    public void ChangeAnimToOverride()
    {
        bossRubikShieldHourController.Drop();
        SetCollider(false);
        Log.Info("ChangeAnimToOverride");
        _ = Run(Withdraw());

        IEnumerator Withdraw()
        {
            yield return Glide(new Vector2(0, 4), 0.75f);
            bossRubikEffectDivinePunishController.PlayAccelWorld();
            yield return Wait.Seconds(1.5f);
            bossRubikShieldController.ResetData();
        }
    }

    public void BreakShield() => WinOverride();

    public IEnumerator IncreaseHP()
    {
        yield return HealFiftieths(10);
        // It stays where it stands: its last beam may still burn.
        if (GetNumberPhase() == 0) tweenRotationHour.Pause();
    }

    /// <summary>
    /// Clears what a skill cut short may have left: a flag still set would keep MoveOn from
    /// resuming the path, and a core or beam would outlast its set piece.
    /// </summary>
    protected override void OnBossActionStart()
    {
        (isRewind, isTimeSlow) = (false, false);
        bossRubikShieldController.Lower();
        bossRubikShootLaserOverrideController.StopShootLaserWhenDie();
        bossRubikChangeAnimController.PlayAnimIdle();
        SetNextPath();
    }

    protected override void OnOverrideStart() => ChangeAnimToOverride();

    /// <summary>
    /// When time runs out, the reversal plays to its end before the laser is finished, and 5 s
    /// follow; a broken core skips it and waits 3.5 s.
    /// </summary>
    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        if (isByTime) yield return Reverse();
        bossRubikShootLaserOverrideController.FinishTweenShootLaser();
        yield return Wait.Seconds(isByTime ? 5 : 3.5f);
        SetNextPath();
    }

    /// <summary>
    /// The ends of the hands' turns restart them and fire, so both must be held or a dying boss
    /// would go on shooting.
    /// </summary>
    protected override void OnDeathBegins()
    {
        base.OnDeathBegins();
        tweenRotationMinute.Pause();
        tweenRotationHour.Pause();
    }

    /// <summary>
    /// A turn under way isn't set back to its start, so winding again in mid-turn doesn't put off
    /// its end.
    /// </summary>
    internal static void Wind(TweenRotation hand, float seconds)
    {
        hand.Duration = seconds;
        if (!hand.IsPlaying) hand.Restart();
    }

    private void MoveOn()
    {
        if (!isRewind && !isTimeSlow && !isOverride) M_SplineMove.Resume();
    }

    /// <summary>
    /// Adds to dem first, so the check for the end already includes this step.
    /// </summary>
    private void Count(string kind, Action<ActionInOverride> step)
    {
        dem++;
        step(Step(kind));
        CheckEndOverride(dem);
    }

    private IEnumerator Reverse()
    {
        bossRubikShieldController.isShieldCoreDie = true;
        yield return Wait.Seconds(1.5f);
        bossRubikEffectDivinePunishController.PlayReverse();
        bossRubikShieldController.fx_BreakShield.StopAndHide();
        yield return Wait.Seconds(1.5f);
        yield return bossRubikShieldController.Shrink();
        bossRubikShieldController.Lower();
        // Not waited for: the healing runs on while LeaveOverride finishes the laser and counts
        // its 5 s.
        _ = Run(IncreaseHP());
    }
}

public sealed class BossRubikCollision : GuardedCollision;
