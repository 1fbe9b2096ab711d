/*
 * Drives a boss whose skills reuse one set of helpers: two meteor wheels, two black holes and two
 * warning marks, made when a life begins. The timed skills go through NowAndEvery, which repeats
 * their body every timeLoop, and the numbers that vary come from the current step. Death hides the
 * effects and bursts both wheels. The black hole class holds the small steps of one hole, and the
 * boss starts only the first of them, the ring.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The storm with an eye: meteor bursts, comets on their orbits, two meteor wheels, and black holes on the player's side.</summary>
public sealed partial class BossWorld40Action : SteppedBoss
{
    public int[] numBulletSkill1 = [], durationSkill3 = [];
    public BrxShotCtrl gunMeteorReverse = null!, gunSkill1 = null!;
    public SceneObject fxTrajectory1 = null!, fxTrajectory2 = null!, fxTrajectory3 = null!, fxRing = null!;
    public MeteorStormController meteorStormUpPrefab = null!, meteorStormDownPrefab = null!;
    public MiniBlackHoleController miniBlackHolePrefab = null!;
    public SceneObject fxWarningPrefab = null!;
    [SoundName] public string soundThunder = "SkillThunder", soundShoot = "EnemyShotBig", soundTrajectory = "BossCharge", soundWarning = "Dangerous",
        soundFly = "BossHadesBlade";

    /// <summary>
    /// Bounds for the random places of the holes: x runs from -2.7 to 2.7 and y from -5.2 to 0, so
    /// a hole opens at mid-height or below.
    /// </summary>
    private const float HoleReach = 2.7f, HoleDepth = -5.2f;

    /// <summary>
    /// Filled in OnLifeBegins, so no skill that uses these helpers may run before it.
    /// </summary>
    private MeteorStormController meteorStormUp = null!, meteorStormDown = null!;
    private MiniBlackHoleController miniBlackHole1 = null!, miniBlackHole2 = null!;
    private SceneObject fxWarning1 = null!, fxWarning2 = null!;

    protected override void OnLifeBegins()
    {
        PlaySound(soundThunder);
        HideEffects();
        (meteorStormUp, meteorStormDown) = (this.Make(meteorStormUpPrefab, new Vector2(0, 10)), this.Make(meteorStormDownPrefab, new Vector2(0, -11)));
        (miniBlackHole1, miniBlackHole2) = (this.Make(miniBlackHolePrefab, new Vector2(5, 0)), this.Make(miniBlackHolePrefab, new Vector2(-5, 0)));
        (fxWarning1, fxWarning2) = (this.Make(fxWarningPrefab), this.Make(fxWarningPrefab));
    }

    [EnemyAction] public void BossAppear() => gunMeteorReverse.StartIfIdle();

    [EnemyAction]
    public void Skill1_RandomMeteorExplore(int timeLoop)
    {
        SetCollider(true);
        this.NowAndEvery(timeLoop, () =>
        {
            // The count is set before the gun starts, so this burst already uses the number of the
            // current step. Without a BrxRandomShot child nothing is set and the gun still fires.
            gunSkill1.Object.GetInChildren<BrxRandomShot>()?.m_bulletNum = OfStep(numBulletSkill1);
            gunSkill1.StartIfIdle();
            PlaySound(soundShoot);
        });
    }

    [EnemyAction]
    public void Skill2_Trajectory(int timeLoop) => this.NowAndEvery(timeLoop, () =>
    {
        var step = GetNumberPhase();
        // Step 0 shows only the first path, steps 1 and 2 show the second and third, and from step
        // 3 on both conditions hold and all three appear.
        if (step is not (1 or 2)) fxTrajectory1.Active = true;
        if (step > 0) fxTrajectory2.Active = fxTrajectory3.Active = true;
        PlaySound(soundTrajectory);
    });

    [EnemyAction]
    public void Skill3_MeteorRotate(int timeLoop) => this.NowAndEvery(timeLoop, () =>
    {
        // Both wheels take the same duration, and take it before they start, so they turn at one
        // pace.
        meteorStormUp.tweenRotation.Duration = meteorStormDown.tweenRotation.Duration = OfStep(durationSkill3);
        meteorStormUp.StartAction();
        meteorStormDown.StartAction();
        PlaySound(soundFly);
    });

    [EnemyAction] public void Skill4_Shockwave() => fxRing.Active = true;

    /// <summary>
    /// One run of OpenHoles takes three seconds and every run shares the same marks and holes, so a
    /// timeLoop below three would move them while an earlier run still needs them.
    /// </summary>
    [EnemyAction] public void Skill5_MiniBlackHole(int timeLoop) => this.NowAndEvery(timeLoop, () => Run(OpenHoles()));

    public void PlaySound(string clip) => SoundManager.SoundBullet(clip);

    /// <summary>The lower wheel is about to come up, unless it still stands whole.</summary>
    public void WarnOfWheel()
    {
        // Only a wheel in play with cntDespawn at zero skips the warning; if either part fails,
        // two marks appear a unit above the bottom edge.
        if (meteorStormDown is { InPlay: true, cntDespawn: 0 }) return;
        BossChores.Warn(new Vector2(-2.8f, BossArena.Bottom + 1));
        BossChores.Warn(new Vector2(2.8f, BossArena.Bottom + 1));
    }

    protected override void OnDeathBegins()
    {
        HideEffects();
        meteorStormUp.Burst();
        meteorStormDown.Burst();
    }

    private void HideEffects() => fxTrajectory1.Active = fxTrajectory2.Active = fxTrajectory3.Active = fxRing.Active = false;

    private IEnumerator OpenHoles()
    {
        // The first mark stays left of the centre and the second right of it, so the two holes
        // never swap sides.
        fxWarning1.ShowAt(new Vector2(Rng.Play.Range(-HoleReach, 0), Rng.Play.Range(HoleDepth, 0)));
        fxWarning2.ShowAt(new Vector2(Rng.Play.Range(0, HoleReach), Rng.Play.Range(HoleDepth, 0)));
        PlaySound(soundWarning);
        yield return Wait.Seconds(1);
        fxWarning1.Active = fxWarning2.Active = false;
        // The marks are already hidden here but still hold their positions, which is how each hole
        // opens exactly where its warning stood.
        miniBlackHole1.Object.ShowAt(fxWarning1.Position);
        miniBlackHole2.Object.ShowAt(fxWarning2.Position);
        // The holes stand for two seconds before they fire, which makes three seconds from warning
        // to ring.
        yield return Wait.Seconds(2);
        miniBlackHole1.ShootCircleGun();
        miniBlackHole2.ShootCircleGun();
    }
}

public sealed class BossWorld40Collision() : TierCollision(flashes: false);

/// <summary>A small black hole that fires a ring and then at the ship; its guns' ends call the next step.</summary>
public sealed class MiniBlackHoleController : Behaviour
{
    public BrxShotCtrl circleGun = null!, shotgun = null!;

    public void ShootCircleGun() => circleGun.StartIfIdle();

    /// <summary>
    /// Waits a second before it fires, as DeactiveMiniBlackHole does before it switches the hole
    /// off.
    /// </summary>
    public void ShootShotgun() => this.After(1, hole => hole.shotgun.StartIfIdle());

    public void DeactiveMiniBlackHole() => this.After(1, hole => hole.Object.Active = false);

    public void SoundShoot(string clip) => SoundManager.SoundBullet(clip);
}
