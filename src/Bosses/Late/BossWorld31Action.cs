/*
 * Runs a boss through ordinary phases, an override with its own group of orbs, and a last stand.
 * ChangeAnimToOverride and LeaveOverride lead into and out of the override; StopActionWhenDie
 * opens the last stand, whose attacks are the Skill0 methods. Skills run as coroutines and tweens
 * that share the boss's rotation, the orb groups and the lasers' times. StandUpright, RecallOrbs,
 * ShowOrbs and ResetData bring these back to a known state when the boss changes from one part of
 * the fight to another.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The black sun. With no health left it makes a last stand: rings, lasers, and one bouncing orb.</summary>
public sealed class BossWorld31Action : OrbBoss
{
    public BossWorld31ChangeAnim bossWorld31ChangeAnim = null!;
    public TweenRotation tweenRotationBoss = null!;

    /// <summary>The orbs of the three set pieces, and the ring of the last lasers.</summary>
    public SceneObject listOrbPhase1 = null!, listOrbPhase2 = null!, listOrbPhase3 = null!, listOrbPhase0 = null!;

    public OrbBounchController bossBounchController = null!;
    public BrxHoleCircleShot brxHoleCircleShot = null!;
    public BrxShotCtrl[] gunSprayOL = [];

    /// <summary>Shown while it makes its last stand.</summary>
    public SceneObject? Guard;

    /// <summary>
    /// LastFire fits just inside this: 1.5 + 36 × 0.4 = 15.9 seconds.
    /// </summary>
    public const float timeLastFire = 16;

    private const float OrbsOpen = 2, OrbsClosed = 1.5f, SecondsOfTurn = 2, SecondsToRight = 0.4f;
    private static readonly Vector2 Middle = new(0, 0.5f);

    /// <summary>
    /// Holds each timeLaser as found on waking, because FireLasers can overwrite it and
    /// OnLifeBegins must restore it.
    /// </summary>
    private (BossWorld31LaserController Laser, float Seconds)[] listLaserController = [];
    /// <summary>
    /// The home of each orb, noted before it is first sent out, so that RecallOrbs can put it back.
    /// </summary>
    private (OrbBounchController Orb, SceneObject Parent, Vector2 Place)[] listOrbBounchController = [];
    /// <summary>
    /// The latest turn made by Spin or StandUpright, kept so that the next StandUpright can kill
    /// it.
    /// </summary>
    private Tween _spin;

    public bool isLastFire { get; private set; }

    /// <summary>
    /// Indexed by phase, so phase must stay within 0 to 3 where it picks a group. Group 0 serves
    /// the last lasers, and ChangeAnimToOverride shows no group in phase 0.
    /// </summary>
    private SceneObject[] OrbGroups => field ??= [listOrbPhase0, listOrbPhase1, listOrbPhase2, listOrbPhase3];

    protected override void OnWake()
    {
        base.OnWake();
        // Inactive ones are included, or lasers and orbs in a hidden group would be missed by the
        // later resets.
        listLaserController = [.. Object.GetAll<BossWorld31LaserController>(alsoInactive: true).Select(laser => (laser, laser.timeLaser))];
        listOrbBounchController = [.. Object.GetAll<OrbBounchController>(alsoInactive: true)
            .Select(orb => (orb, orb.Object.Parent!, orb.Object.LocalPosition))];
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        isLastFire = false;
        Guard.Show(false);
        StandUpright();
        // StandUpright has just begun a turn of 0.4 seconds; completing it lets the new life start
        // level at once.
        _spin.Complete();
        RecallOrbs();
        ShowOrbs(null);
        foreach (var (laser, seconds) in listLaserController) laser.timeLaser = seconds;
        foreach (var group in OrbGroups) SpreadOrbs(group, OrbsClosed, 0);
    }

    [EnemyAction]
    public override void StartBossAction()
    {
        // The last stand has its own attacks, so ordinary ones are refused until OnLifeBegins
        // clears the flag.
        if (!isLastFire) base.StartBossAction();
    }

    public override void Die(EnemyKilledBy killedBy)
    {
        RecallOrbs();
        base.Die(killedBy);
    }

    public void Skill1_LaserPingPong() => ShootOnNewPath("LaserPingPong");

    public void Skill2_Spray() => _ = Run(SpinAndShoot("Spray", Middle, turns: 2, turnsBack: 2));

    public void Skill3_Shotgun()
    {
        // A missing entry gives null, and null > 0 is false, so neither a missing nor an empty
        // entry makes the boss spin.
        if (GetActionInPhase("Shotgun")?.bulletData.Count > 0) _ = Run(SpinAndShoot("Shotgun", new Vector2(0, 3), turns: 3, turnsBack: 0));
    }

    public void Skill4_HomingShot() => ShootOnNewPath("HomingShot");

    public void Skill1OL_Spray()
    {
        var entry = GetActionInOverride("SprayOL");
        Shoot(entry);
        _ = DelayWith(6, entry, StopGuns);
    }

    public void Skill2OL_Laser()
    {
        var (charge, group) = (GetActionInOverride("LaserOL")!.dataExtra[0], OrbGroups[phase]);
        SpreadOrbs(group, OrbsOpen, 1);
        // The orbs close 10 seconds after the charge: with a charge of 2 they stay out for 12. The
        // group is handed over now, since phase may have changed by then.
        _ = DelayWith(charge + 10, group, orbs => SpreadOrbs(orbs, OrbsClosed, 1));
        FireLasers(charge);
    }

    public void Skill3OL_OrbBounch() => _ = Run(SendOrbs());

    public void PlaySoundLaser() => SoundManager.SoundLaser();

    /// <summary>Stops the weapons of a phase.</summary>
    public void ResetData(int phaseNum)
    {
        foreach (var (laser, _) in listLaserController) laser.CeaseFire();
        gunSprayOL.StopAll();
        // ChangeAnimToOverride passes phase - 1, which is -1 in phase 0 and is raised to 0 here.
        // phaseData needs at least one phase.
        foreach (var entry in phaseData[Math.Clamp(phaseNum, 0, phaseData.Count - 1)].listActionInPhase) StopGuns(entry);
    }

    public void StopActionWhenDie()
    {
        isLastFire = true;
        Guard.Show(true);
        SetImmune(true);
        // Old routines end before the new ones below are started, so that the glide, the flashes
        // and PutOrbsAway are not stopped with them.
        StopAll();
        StopWeapons();
        RecallOrbs();
        _ = Run(PutOrbsAway());
        StandUpright();
        M_SplineMove.StopMove();
        _ = Glide(Middle, 0.5f);
        Rig?.Flash(0.7f, 0.15f);
        _ = Repeat(1, () => Rig?.Flash(0.7f, 0.15f), count: 41);
    }

    public void Skill0_LastFire() => _ = Run(LastFire());

    public void Skill0_LastLaser() => _ = Run(LastLaser());

    public void Skill0_LastBounch()
    {
        _ = Run(PutOrbsAway());
        bossBounchController.Object.Active = true;
        bossBounchController.MoveToPlayer(isIncreaseSpeed: true);
    }

    protected override void ChangeAnimToOverride()
    {
        // Orbs go home before their group is shown, so that it appears complete.
        RecallOrbs();
        ShowOrbs(phase > 0 ? OrbGroups[phase] : null);
        ResetData(phase - 1);
        StandUpright();
        // StandUpright needs 0.4 seconds to level the boss. The steady turning waits as long, or
        // both would drive the rotation at once.
        this.After(SecondsToRight, sun => sun.tweenRotationBoss.Restart());
        bossWorld31ChangeAnim.PlayBienHinh2();
        _ = Glide(Middle, 0.5f);
        _ = Delay(SecondsToTransform, () => SetImmune(false));
    }

    protected override void OnNormalStart()
    {
        base.OnNormalStart();
        StandUpright();
        _ = Run(PutOrbsAway());
    }

    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        // There is no yield in this method, so both calls take effect when it is called, before
        // the base routine takes its first step.
        StandUpright();
        ResetData(phase);
        return base.LeaveOverride(isByTime);
    }

    protected override void OnDeathBegins()
    {
        // Must precede RecallOrbs, which takes this orb out of play and moves it home.
        if (bossBounchController.InPlay) _ = Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, bossBounchController.Object.Position);
        RecallOrbs();
        Guard.Show(false);
    }

    private static void StopGuns(BossStep? entry)
    {
        foreach (var shot in (entry?.bulletData).Each()) shot.bulletInfo?.StopShotRoutine();
    }

    /// <summary>
    /// Keeps each orb's direction and changes only its distance: with distance 2, (3, 4) goes to
    /// (1.2, 1.6). Skipping the centre also avoids normalising a zero vector, which has no
    /// direction.
    /// </summary>
    private static void SpreadOrbs(SceneObject group, float distance, float seconds)
    {
        // Its gun stays in the middle.
        foreach (var orb in group.Children.Each())
            if (orb.LocalPosition != default) _ = orb.MoveLocalTo(Vector2.Normalize(orb.LocalPosition) * distance, seconds);
    }

    private void ShootOnNewPath(string name)
    {
        SetNextPath();
        ShootGunInAction(name);
    }

    private void StandUpright()
    {
        // The running turns are stopped first, or they would pull against the new one.
        _spin.Kill();
        tweenRotationBoss.Pause();
        _spin = Object.TurnShortest(0, SecondsToRight);
    }

    private void ShowOrbs(SceneObject? shown)
    {
        foreach (var group in OrbGroups)
        {
            // A shrinking tween left over from PutOrbsAway would otherwise go on changing the
            // scale set below. With null as the argument no group matches, so all are hidden.
            Tweens.KillAll(group);
            (group.Active, group.LocalScale) = (group == shown, Vector2.One);
        }

        _ = shown?.ScaleTo(1, SecondsToRight).From(new Vector2(0.3f)).Ease(Ease.OutBack);
    }

    /// <summary>They sink back into the sun.</summary>
    private IEnumerator PutOrbsAway()
    {
        foreach (var group in OrbGroups)
            if (group.Active) _ = group.ScaleTo(0.3f, SecondsToRight);
        yield return Wait.Seconds(SecondsToRight);
        // Hides whatever group is showing by now and resets the scales to 1, so a new group should
        // not be shown during the wait.
        ShowOrbs(null);
    }

    /// <summary>An orb that was sent out hangs under nothing, and would outlive its boss.</summary>
    private void RecallOrbs()
    {
        // The orb of the last stand goes home too but is left inactive; Skill0_LastBounch turns it
        // on.
        foreach (var (orb, parent, place) in listOrbBounchController)
        {
            orb.Object.Active = false;
            orb.Object.SetParent(parent);
            (orb.Object.LocalPosition, orb.Object.LocalScale, orb.Object.Active) = (place, Vector2.One, orb != bossBounchController);
        }
    }

    private void FireLasers(float charge, float? seconds = null)
    {
        foreach (var (laser, _) in listLaserController)
        {
            // Lasers of hidden groups are passed over, so the group has to be shown before this is
            // called.
            if (!laser.InPlay) continue;
            (laser.timeCharge, laser.timeLaser) = (charge, seconds ?? laser.timeLaser);
            laser.ShotLaser();
        }
    }

    private Tween Spin(float to, float seconds) => _spin = Object.TurnTo(to, seconds).Ease(Ease.Linear);

    private IEnumerator SpinAndShoot(string name, Vector2 stand, int turns, int turnsBack)
    {
        var entry = GetActionInPhase(name);
        yield return Glide(stand, 0.5f);
        Shoot(entry);
        yield return Spin(360 * turns, SecondsOfTurn * turns);
        // Two turns end at 720, the same heading as 0. Starting the way back from 0 makes it 720
        // degrees in 4 seconds, the same pace as the way out.
        Object.Rotation = 0;
        if (turnsBack > 0) yield return Spin(-360 * turnsBack, SecondsOfTurn * turnsBack);
        Object.Rotation = 0;
        StopGuns(entry);
    }

    private IEnumerator SendOrbs()
    {
        foreach (var (orb, _, _) in listOrbBounchController)
        {
            if (orb == bossBounchController) continue;
            ShootGunInOverrideAction("OrbBounch");
            // Orbs of hidden groups are not sent and cost no second of waiting.
            if (!orb.InPlay) continue;
            orb.MoveToPlayer(isIncreaseSpeed: false);
            yield return Wait.Seconds(1);
        }
    }

    private IEnumerator LastFire()
    {
        yield return Wait.Seconds(1.5f);
        for (var ring = 0; ring < 36; ring++)
        {
            // Ten degrees a ring takes the gap once round the circle in 36 rings.
            brxHoleCircleShot.m_holeCenterAngle = (brxHoleCircleShot.m_holeCenterAngle + 10) % 360;
            brxHoleCircleShot.shotCtrl?.StartIfIdle();
            yield return Wait.Seconds(0.4f);
        }
    }

    private IEnumerator LastLaser()
    {
        const float secondsOfStep = 5;
        listOrbPhase0.LocalRotation = 45;
        ShowOrbs(listOrbPhase0);
        // Comes after ShowOrbs, since FireLasers skips lasers out of play. The charge of 1 second
        // passes during the wait below, and 20 seconds match the four steps of 5.
        FireLasers(charge: 1, seconds: 20);
        yield return Wait.Seconds(2);
        for (var step = 0; step < 4; step++)
        {
            // The sun carries the ring: to go round once the other way, the ring turns twice.
            var way = step % 2 == 0 ? 1 : -1;
            Object.Rotation = 0;
            listOrbPhase0.LocalRotation = 45;
            // With way at 1 the ring goes from 45 to -675 while the sun goes from 0 to 360: -720 +
            // 360 leaves one turn backwards on screen.
            _ = listOrbPhase0.TurnTo(45 - 720 * way, secondsOfStep).Ease(Ease.Linear);
            yield return Spin(360 * way, secondsOfStep);
        }

        Object.Rotation = 0;
    }
}
