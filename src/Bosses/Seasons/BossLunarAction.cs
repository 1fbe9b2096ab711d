/*
 * Fights as a lion whose skills are short arm animations with shots timed against them. Each step
 * goes through Perform, which stores it, and the skills then read their guns and durations from
 * that stored step. Shots leave after a fixed delay, except in the second skill, where an event in
 * the looping animation calls back to the lion. The figure plays attacks on tracks 3 and 4 beside
 * its idle loops, and CloseAnim empties those two tracks again.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The dancing lion: it slaps at the ship, and has to be beaten in time.</summary>
public sealed class BossLunarAction : LoopingOverrideBoss, ILion
{
    public BossLunarChangeAnim bossLunarChangeAnim = null!;

    /// <summary>Templates: the paw that comes down, and its warning.</summary>
    public SceneObject positionPlayerTarget = null!, fx_WarningSlap = null!;

    private const int Track = 3, TrackOfLeftPalm = 4;

    private static readonly RunnerRules OwnRules = new()
    {
        EntersAtThreshold = true, HonoursRandom = true, HasAssaultGate = false, KeepsLevelEvents = true, SecondsBeforeOverride = SecondsBeforeRound,
        PlaysShotSounds = true,
    };

    private bool _hasItem;
    private SceneObject _paw = null!;
    private SceneObject? fx_Warning;
    /// <summary>
    /// Null until the first Perform, so no skill can run before it. Delayed shots read it when they
    /// fire, not when they were scheduled.
    /// </summary>
    private EventStep actionInPhaseCache = null!;

    protected override RunnerRules Rules => OwnRules;

    protected override float SecondsToDie => 0.65f;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        (_paw, fx_Warning) = (this.Make(positionPlayerTarget), this.Make(fx_WarningSlap));
        bossLunarChangeAnim.PlayAnimIdle();
        this.BeginDance(GoOutMap);
        _hasItem = Lions.LevelHasItem;
    }

    public void Skill1_Atk()
    {
        bossLunarChangeAnim.PlayAnim("Atk1", Track, isLoop: false);
        this.After(0.35f, lion => lion.ShootOfAction());
    }

    public void Skill2_Atk()
    {
        bossLunarChangeAnim.PlayAnim("Atk2", Track, isLoop: true);
        // Set once and kept, so using the skill again adds no second shot per event. ShootOfAction
        // looks up the stored step at each call, so the old handler still fires the current guns.
        bossLunarChangeAnim.actionAtk2 ??= ShootOfAction;
        // The step's first extra number is how many seconds the looping attack lasts; the step
        // must carry at least one.
        this.After(actionInPhaseCache.dataExtraBonus[0], lion => lion.bossLunarChangeAnim.CloseAnim());
    }

    public void Skill3_Atk()
    {
        bossLunarChangeAnim.PlayAnim("Atk3", Track, isLoop: false);
        this.After(0.25f, lion => lion.ShootOfAction());
    }

    public void Skill4_Slap() => _ = Run(StartSlap());

    public void Skill5_Palm_Left() => _ = Run(PalmLeft(actionInPhaseCache.bulletData[0]));

    public void Skill5_Palm_Right() => _ = Run(PalmRight(actionInPhaseCache.bulletData[0]));

    /// <summary>
    /// Both paws can strike together because each has a track of its own. The left takes the second
    /// entry here, though alone it takes the first, so this step needs two entries in bulletData.
    /// </summary>
    public void Skill5_PalmAll()
    {
        _ = Run(PalmLeft(actionInPhaseCache.bulletData[1]));
        _ = Run(PalmRight(actionInPhaseCache.bulletData[0]));
    }

    /// <summary>A mark of the slap's animation: the paw comes down.</summary>
    public void LandSlap()
    {
        DeactiveEffect();
        // It lands where StartSlap placed it, not where the ship is by now.
        _paw.Active = true;
        SoundManager.Play("BossSlam");
        ShakeCamera.Small();
    }

    public void DeactiveEffect() => fx_Warning.Show(false);

    public void DropItemLowHp()
    {
        if (_hasItem) Get<EnemyDropItem>()?.DropItemEventLowHP();
    }

    /// <summary>It attacks on until the level is lost. Only the end of a set piece would bring it back to its path.</summary>
    public void GoOutMap()
    {
        IsLeaving = true;
        if (isOverride) StopAll();
        SetCollider(false);
        this.DanceOff();
    }

    protected override void OnBossActionStart()
    {
        DeactiveEffect();
        bossLunarChangeAnim.CloseAnim();
        // A lion already under way keeps its path; one that stands still, or was left paused by a
        // slap, gets a new one.
        if (!M_SplineMove.Moving || M_SplineMove.IsPaused) SetNextPath();
    }

    protected override void Perform(BossStep entry)
    {
        // Stored before the base runs the step, since the skills read it. The cast throws on a
        // step of another kind.
        actionInPhaseCache = (EventStep)entry;
        base.Perform(entry);
    }

    private void ShootOfAction() => Shoot(actionInPhaseCache);

    private IEnumerator PalmLeft(BulletData shot) => Palm("Palm_L", TrackOfLeftPalm, shot);

    private IEnumerator PalmRight(BulletData shot) => Palm("Palm_R", Track, shot);

    /// <summary>
    /// Sound and shot wait a quarter second for the paw to come round. An empty sound name stays
    /// silent, and an entry without a gun only plays the animation.
    /// </summary>
    private IEnumerator Palm(string animation, int track, BulletData shot)
    {
        bossLunarChangeAnim.PlayAnim(animation, track, isLoop: false);
        yield return Wait.Seconds(0.25f);
        if (shot.soundBullet.Length > 0) SoundManager.SoundBullet(shot.soundBullet);
        shot.bulletInfo?.StartIfIdle();
    }

    private IEnumerator StartSlap()
    {
        M_SplineMove.Pause();
        // Aimed once, before the warning, which gives the player time to leave. A ship at (2, -3)
        // puts the paw at (2.5, -2.5); with no ship it goes to (0.5, 0.5).
        _paw.Position = (BossAim.Ship ?? default) + new Vector2(0.5f, 0.5f);
        fx_Warning?.ShowAt(_paw.Position);
        yield return Wait.Seconds(0.75f);
        // An odd draw slaps with the left, an even one with the right: 7 gives left, 4 gives
        // right.
        bossLunarChangeAnim.PlayAnim(Rng.Play.Range(0, 10) % 2 == 1 ? "Atk_Slap_L" : "Atk_Slap_R", Track, isLoop: false);
        // With the warning's 0.75 seconds, the lion stands still for 2.25 seconds before it
        // resumes its path.
        yield return Wait.Seconds(1.5f);
        bossLunarChangeAnim.CloseAnim();
        M_SplineMove.Resume();
    }
}

/// <summary>The dancing lion's figure.</summary>
public sealed class BossLunarChangeAnim() : IndexedFront(EventAtk2)
{
    public const string EventAtk2 = "Fire1";

    public Action? actionAtk2 { get; set; }

    public void PlayAnimIdle()
    {
        Play("Idle", loops: true);
        Play("Fx", track: 1, loops: true);
    }

    public void PlayAnim(string nameAnim, int indexTrack, bool isLoop) => Play(nameAnim, indexTrack, isLoop);

    public override void CloseAnim()
    {
        // The same numbers as the lion's Track and TrackOfLeftPalm; change them together, or an
        // arm stays stuck in its last attack.
        skeletonAnimation.PlayEmpty(3, 0.2f);
        skeletonAnimation.PlayEmpty(4, 0.2f);
    }

    protected override void OnUserDefinedEvent(int animation)
    {
        // Only the second attack shoots by event; the others time their shots by delay and would
        // fire twice if let through here.
        if (Is(animation, "Atk2")) actionAtk2?.Invoke();
    }
}

/// <summary>One bar, and the hit that crosses a threshold counts.</summary>
public sealed class BossLunarCollision : LionCollision
{
    public BossLunarCollision() => (TestsBeforeDamage, Bar, AssaultCountsWhileStopping) = (false, BossBar.Single, true);
}
