using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The jade dragon: a chain of movers that cruises along the top and dives through the screen, right and left by turns.</summary>
public sealed partial class BossWorld38Action : SteppedBoss
{
    /// <summary>Templates of what follows the head, the tail last.</summary>
    public PathMover[] Segments = [];

    public int[] numBulletSkill1 = [], numAttackSkill2 = [], numFlame = [], timeLoopBonus = [], numBulletSkillSpecial = [];
    public WaypointPath pathNormal = null!, pathSkill2Left = null!, pathSkill2Right = null!;
    public BrxShotCtrl gunSkill1 = null!, gunSkillSpecial = null!;
    public LaserCenterController laserSkill4 = null!;
    public Particles? fxChargeShoot, fxFlame;
    public Shape colliderFlame = null!;

    /// <summary>A template: the line that shows the way of a dive.</summary>
    public LineDrawer DiveLine = null!;

    [SoundName] public string soundCharge = "BossCharge", soundFire = "SkillFire", soundShoot = "BossAction", soundFly = "BossHadesBlade";

    private const int timeLoopBase = 33, LastPointOfDive = 3, PointsOfLine = 24;
    private const float Spacing = 0.7f, CruisingSpeed = 2.5f, DivingSpeed = 10, HeadTurnSpeed = 480;

    private readonly PathLine _way = new();
    private LineDrawer _line = null!;
    private int numAtk;

    /// <summary>Head first.</summary>
    public PathMover[] splineMoveList { get; private set; } = [];

    public bool isSkill2 { get; private set; }

    /// <summary>Dives done.</summary>
    public int cntSkill2 { get; private set; }

    /// <summary>In the middle of a dive shots would come from right beside the ship.</summary>
    public override bool IsOutOfSight => isSkill2;

    private bool IsGathering => isSkill2 && cntSkill2 == 0;

    protected override void OnLifeBegins()
    {
        (isSkill2, cntSkill2, Object.Rotation, _line) = (false, 0, 0, this.Make(DiveLine));
        StopFlame();
        Object.Position = ScreenAnchors.Top + new Vector2(0, 3);
        splineMoveList = [M_SplineMove, .. Segments.Reverse().Select(segment => this.PutOut(segment, Object.Position)).Reverse()];
        _line.Points.Capacity = PointsOfLine + 1;
        foreach (var segment in splineMoveList[1..]) LearnLongestPath(segment);
        M_SplineMove.TurnSpeed = HeadTurnSpeed;
        M_SplineMove.ForgetWaypointCalls();
        M_SplineMove.AtWaypoint(LastPointOfDive, ReachWaypoint3_Skill2);
        foreach (var mover in splineMoveList[..^1]) mover.AtWaypoint(0, () => ReachWaypoint0_Skill2(mover));
        splineMoveList[^1].AtWaypoint(0, TailReachWaypoint0_Skill2);
    }

    [EnemyAction] public void DragonStart() => _ = Run(DragonMove(pathNormal, CruisingSpeed, PathLoop.Loop));

    [EnemyAction] public void Skill1_DragonScales() => _ = Run(Skill1Loop());

    [EnemyAction] public void Skill2_DragonAttack() => _ = Run(Skill2Loop());

    [EnemyAction] public void Skill3_Flame() => _ = Run(Skill3Loop());

    [EnemyAction] public void Skill4_Laser() => _ = Run(Skill4Loop());

    [EnemyAction]
    public void SkillSpecial()
    {
        foreach (var entry in gunSkillSpecial.m_shotList) entry.m_shotObj?.m_bulletNum = OfStep(numBulletSkillSpecial);
        gunSkillSpecial.StartIfIdle();
        SoundManager.SoundBossAction(soundShoot);
    }

    public void SpecialUnlessDiving()
    {
        if (!isSkill2) SkillSpecial();
    }

    public void ReachWaypoint0_Skill2(PathMover segment)
    {
        if (IsGathering && segment.Path == pathSkill2Right) segment.Pause();
    }

    public void TailReachWaypoint0_Skill2()
    {
        ReachWaypoint0_Skill2(splineMoveList[^1]);
        if (IsGathering && splineMoveList[^1].IsPaused) _ = Run(StartAttackPlayer_Skill2());
    }

    public void ReachWaypoint3_Skill2()
    {
        if (!isSkill2) return;
        isSkill2 = ++cntSkill2 < numAtk;
        if (isSkill2)
        {
            SoundManager.SoundBossAction(soundFly);
            Dive(cntSkill2 % 2 == 1 ? pathSkill2Left : pathSkill2Right, DivingSpeed);
            return;
        }

        (_line.Object.Active, M_SplineMove.Turns, Object.Rotation) = (false, false, 0);
        DragonStart();
    }

    protected override void OnDeathBegins()
    {
        StopFlame();
        M_SplineMove.Turns = false;
        foreach (var segment in splineMoveList) _ = Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBulletBurstShot, segment.Object.Position);
    }

    /// <summary>So that its line has grown before the fight.</summary>
    private void LearnLongestPath(PathMover segment)
    {
        segment.FliesToPath = true;
        segment.SetPath(pathNormal);
        segment.StopMove();
    }

    private void StopFlame()
    {
        fxChargeShoot.StopAndHide();
        fxFlame?.Stop();
        colliderFlame.Enabled = false;
    }

    private void Dive(WaypointPath path, float speed)
    {
        path.Trace(_way);
        _line.Clear();
        for (var i = 0; i <= PointsOfLine; i++) _line.Points.Add(_way.At(_way.Length * i / PointsOfLine, out _));
        (_line.Object.Active, M_SplineMove.Turns) = (true, true);
        _ = Run(DragonMove(path, speed, PathLoop.None));
    }

    /// <summary>One after the other, or the chain would fold up at each change of path.</summary>
    private IEnumerator DragonMove(WaypointPath path, float speed, PathLoop loop)
    {
        foreach (var segment in splineMoveList)
        {
            (segment.Speed, segment.Loop, segment.FliesToPath) = (speed, loop, true);
            segment.SetPath(path);
            yield return Wait.Seconds(Spacing / speed);
        }
    }

    private IEnumerator StartAttackPlayer_Skill2()
    {
        SoundManager.SoundBossAction(soundFly);
        foreach (var segment in splineMoveList)
        {
            segment.Resume();
            segment.ChangeSpeed(DivingSpeed);
            yield return Wait.Seconds(Spacing / DivingSpeed);
        }
    }

    private IEnumerator Skill1Loop() => Loop(() =>
    {
        gunSkill1.Object.GetInChildren<BrxRandomLockOnShot>()?.m_bulletNum = OfStep(numBulletSkill1);
        gunSkill1.StartIfIdle();
    });

    private IEnumerator Skill2Loop() => Loop(() =>
    {
        (isSkill2, cntSkill2, numAtk) = (true, 0, OfStep(numAttackSkill2));
        Dive(pathSkill2Right, CruisingSpeed);
    });

    private IEnumerator Skill3Loop() => Loop(() => Run(StartSkill3(OfStep(numFlame))));

    private IEnumerator Skill4Loop() => Loop(() => laserSkill4.ShotLaser());

    private IEnumerator Loop(Action work)
    {
        while (true)
        {
            work();
            yield return Wait.Seconds(timeLoopBase + OfStep(timeLoopBonus));
        }
    }

    private IEnumerator StartSkill3(int flames)
    {
        fxChargeShoot.ShowAndPlay();
        SoundManager.SoundBossAction(soundCharge);
        Animate("attack2");
        yield return Wait.Seconds(1.4f);
        for (var flame = 0; flame < flames; flame++)
        {
            fxFlame.ShowAndPlay();
            colliderFlame.Enabled = true;
            SoundManager.SoundBossAction(soundFire);
            yield return Wait.Seconds(4);
            StopFlame();
            yield return Wait.Seconds(1);
        }
    }
}

/// <summary>The fatal hit itself begins the dragon's death.</summary>
public sealed class BossWorld38Collision : TierCollision
{
    public BossWorld38Collision() : base(flashes: false) => TestsBeforeDamage = false;
}
