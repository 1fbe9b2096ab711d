/*
 * Drives a boss with six skills, shared between the boss, its figure and its collision. The boss
 * starts each skill; some guns fire straight away or from routines, while others wait until an
 * event in the animation calls back. The figure also chains clips: when one completes, it starts
 * the next or returns to idle. Each hit passes the remaining health to the event's ladder and to
 * the card bar. The ladder is looked up when a life begins and may be missing, in which case the
 * fight goes on without it.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The Thanksgiving event's ladder of bosses; it stands in the context while the event runs.</summary>
public interface IFeastLadder
{
    /// <summary>The share of its health that the boss has left.</summary>
    float percentHPBoss { get; set; }

    static IFeastLadder? Running => Simple.Center.Instance.All<IFeastLadder>().FirstOrDefault();

    void NextLevelBossFight();
}

/// <summary>Hangs under the fowl and drops the event's items at its death.</summary>
public interface IFeastDrop
{
    void Drop();
}

/// <summary>The armoured fowl: six skills in an endless list, and a bar of its own that shows the cards earned.</summary>
public sealed class BossTksgivingAction : PhaseBaseBossPowerUp
{
    public BossTksgivingChangeAnim bossTksgivingChangeAnim = null!;
    [SoundName] public string soundSkill246 = "BossAction", soundSkill35 = "BossAction", soundChem = "BossHadesBlade";

    /// <summary>Pairs of tomatoes are thrown until this has been counted up to 2.</summary>
    public int cntSkill5 = 1;

    public LaserCenterController[] lasersSkill1 = [];
    public TweenRotation tweenRotation = null!;
    public BrxShotCtrl gunSkill2 = null!, gunSkill3 = null!, gunSkill4Left = null!, gunSkill4Right = null!, gunSkill5Left = null!, gunSkill5Right = null!,
        gunSkill6 = null!;
    public BrxNwayShot bullet1L = null!, bullet2L = null!, bullet3L = null!, bullet1R = null!, bullet2R = null!, bullet3R = null!;

    /// <summary>Switched off: only a kill in the event drops a piece.</summary>
    public EnemyDropCollectionPiece? Piece;

    private const int numShot = 20;
    private const float SecondsToTurn = 0.7f;

    public IFeastLadder? wrapperThanksgiving2023 { get; private set; }

    private BossTksgivingChangeAnim Front => bossTksgivingChangeAnim;

    /// <summary>
    /// Stands the fowl upright again, as the third skill may have left it turned, and looks the
    /// ladder up anew for this life.
    /// </summary>
    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        (wrapperThanksgiving2023, Object.Rotation, tweenRotation.Object.Active) = (IFeastLadder.Running, 0, true);
        Piece?.Object.Active = false;
        ReflectWalls.Raise();
        Scenes.Find<BossSwordSaintBound>()?.SetAddValue(0.3f);
    }

    protected override void OnDisable()
    {
        // Sweep starts this loop and does not end it, so a fowl switched off in the middle of its
        // laser must silence it here.
        Sound.Stop("BossLoop");
        base.OnDisable();
    }

    /// <summary>Each level of the ladder has a plumage of its own.</summary>
    [EnemyAction] public void WearSkin(string skin) => Rig?.Skin = skin;

    public void Skill1_Laser() => _ = Run(Sweep());

    /// <summary>
    /// The counterpart of Sweep, which leaves the hum playing and the fowl parked at (0, 1): this
    /// stops the one and sends it back on a path.
    /// </summary>
    public void EndLaser()
    {
        Sound.Stop("BossLoop");
        SetNextPath();
    }

    public void Skill2_EggsRain() => gunSkill2.StartIfIdle();

    /// <summary>
    /// Takes its aim once, at the start. The clip begins when the 0.7 second turn is over, its
    /// event fires the gun, and its end turns the fowl back, so the ship has all that time to move
    /// away.
    /// </summary>
    public void Skill3_BigEgg()
    {
        SoundManager.SoundBossAction(soundSkill35);
        _ = Object.TurnShortest(HelperWexopp.RotateLookAt(Object.WayToShip()), SecondsToTurn).Ease(Ease.Linear);
        this.After(SecondsToTurn, fowl => fowl.Front.PlayAnimSkill3());
    }

    public void ShootGunSkill3() => gunSkill3.StartIfIdle();

    public void TurnBack() => _ = Object.TurnShortest(0, SecondsToTurn).Ease(Ease.Linear);

    public void Skill4_ForkAttack()
    {
        // Both sides are aimed before the first swing. Only the left is started from here; the
        // figure starts the right one after the left clip has completed.
        FanSweep.Aim(FanSweep.StartLeft, bullet1L, bullet2L, bullet3L);
        FanSweep.Aim(FanSweep.StartRight, bullet1R, bullet2R, bullet3R);
        Front.PlayAnimSkill4();
        this.After(1, fowl => fowl.SwingFork(isLeft: true));
    }

    /// <summary>
    /// The two sides mirror each other: the same 20 shots over the same angle, with the sign
    /// reversed for the right.
    /// </summary>
    public void SwingFork(bool isLeft)
    {
        SoundManager.SoundBossAction(soundSkill246);
        _ = Run(isLeft
            ? FanSweep.Swing(gunSkill4Left, numShot, FanSweep.Degrees, bullet1L, bullet2L, bullet3L)
            : FanSweep.Swing(gunSkill4Right, numShot, -FanSweep.Degrees, bullet1R, bullet2R, bullet3R));
    }

    public void Skill5_BrokenTomato() => Front.PlayAnimSkill5(cntSkill5);

    /// <summary>
    /// Fires nothing itself; the gun goes off at the event in the chop's animation.
    /// </summary>
    public void Skill6_GunTargetPlayer()
    {
        Front.PlayAnimSkill6();
        SoundManager.SoundBossAction(soundSkill246);
    }

    public void SoundShoot(string clip) => SoundManager.SoundBullet(clip);

    /// <summary>
    /// The turning lasers and their hum stop at every death. What follows the check belongs to the
    /// event: without a ladder nothing is advanced or dropped.
    /// </summary>
    public void ActionWhenDie()
    {
        tweenRotation.Object.Active = false;
        Sound.Stop("BossLoop");
        if (wrapperThanksgiving2023 is not { } ladder) return;
        ladder.NextLevelBossFight();
        // It has been off since the life began, so it is switched on before it is dropped.
        Piece?.Object.Active = true;
        Piece?.DropAt(Object.Position);
        Object.GetInChildren<IFeastDrop>()?.Drop();
    }

    protected override void OnDeathBegins() => ActionWhenDie();

    /// <summary>
    /// Rewinds the ring, glides to the middle, then fires every laser. The ring starts turning 1
    /// second plus the charge time later, so a charge of 2 seconds gives 3. That time is read from
    /// the first laser alone: the list must not be empty, and the others should charge equally
    /// long.
    /// </summary>
    private IEnumerator Sweep()
    {
        tweenRotation.ResetToBeginning();
        yield return Glide(new Vector2(0, 1), 0.5f);
        foreach (var laser in lasersSkill1) laser.ShotLaser();
        yield return Wait.Seconds(1);
        Sound.PlayOn("BossLoop", "LaserLoop");
        yield return Wait.Seconds(lasersSkill1[0].timeCharge);
        tweenRotation.PlayForward();
    }
}

/// <summary>The fowl's figure; most of its guns fire at a mark.</summary>
public sealed class BossTksgivingChangeAnim() : IndexedFront("shooter")
{
    public BossTksgivingAction bossAction = null!;

    /// <summary>
    /// The numbers that Play is given here and that both handlers below get back, so a clip is
    /// known by the same number throughout.
    /// </summary>
    private const int Death = 0, Idle = 1, BigEgg = 2, SwingLeft = 3, SwingRight = 4, ThrowLeft = 5, ThrowRight = 6, Chop = 7;

    private int cntSkill5;

    public override void PlayAnimDie() => PlayAlone(Death, 0.4f);

    public void PlayAnimIdle() => Play(Idle, pace: 1, loops: true);

    public void PlayAnimSkill3() => Play(BigEgg);

    public void PlayAnimSkill4() => Play(SwingLeft, 0.4f);

    public void PlayAnimSkill5(int count)
    {
        // Counted in a copy, so the boss's own setting is the same at its next use.
        cntSkill5 = count;
        Play(ThrowRight);
    }

    public void PlayAnimSkill6() => Play(Chop);

    protected override void OnUserDefinedEvent(int animation)
    {
        if (animation == BigEgg) bossAction.ShootGunSkill3();
        // The big egg has fired above and leaves here; the fork's swings are timed by delays and
        // have no shot at an event.
        if (animation is not (ThrowLeft or ThrowRight or Chop)) return;
        SoundManager.SoundBossAction(animation == Chop ? bossAction.soundChem : bossAction.soundSkill35);
        (animation == Chop ? bossAction.gunSkill6 : animation == ThrowLeft ? bossAction.gunSkill5Left : bossAction.gunSkill5Right).StartIfIdle();
    }

    protected override void OnComplete(int animation)
    {
        switch (animation)
        {
            case BigEgg:
                PlayAnimIdle();
                // Only now, with the egg's clip over, may the fowl turn away from its aim.
                bossAction.TurnBack();
                break;
            case SwingLeft:
                Play(SwingRight);
                // Follows 0.8 seconds into the right clip, so that the shots match the arm.
                this.After(0.8f, front => front.bossAction.SwingFork(isLeft: false));
                break;
            case ThrowRight: Play(ThrowLeft); break;
            // The guard counts as it tests, and must stand before the general case below. Starting
            // from 1, the first left throw makes it 2 and the skill ends after one pair; starting
            // from 0, it makes 1 and a second pair follows.
            case ThrowLeft when ++cntSkill5 < 2: Play(ThrowRight); break;
            case SwingRight or ThrowLeft or Chop: PlayAnimIdle(); break;
        }
    }
}

/// <summary>The fatal hit itself begins its death; every hit tells the ladder and the bar what is left.</summary>
public sealed class BossTksgivingCollision : TierCollision
{
    public BossTksgivingCollision() : base(flashes: false) => TestsBeforeDamage = false;

    /// <summary>
    /// Once the battle is decided, late shots no longer hurt it.
    /// </summary>
    protected override bool RefusesHit() => BattleState.GameFinished || base.RefusesHit();

    protected override void Subtract(long damage)
    {
        // Health is reduced first, because the ladder and the bar are told what remains after this
        // hit.
        base.Subtract(damage);
        var boss = (BossTksgivingAction)bossActionBase;
        // A share from 0 to 1 rather than a percentage. Without the cast, whole-number division
        // would turn 300 of 1000 into 0 instead of 0.3.
        boss.wrapperThanksgiving2023?.percentHPBoss = (float)boss.currentHP / boss.maxHP;
        if (PanelBossHealbar.Instance?.healbarBossTksgiving is not HealbarBossTksgiving bar) return;
        bar.ChangeHealbarBossTksgiving(boss.currentHP, boss.maxHP);
        // The last card depends on the kill, not on a share of health, so the bar has to be told
        // separately.
        if (boss.currentHP < 1) bar.HealbarWin();
    }
}
