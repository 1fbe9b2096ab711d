using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The bat demon: swings, missiles, claws and bounced lasers repeat side by side, and meteors stack up in the ship's column.</summary>
public sealed partial class BossWorld35Action : SteppedBoss
{
    public int[] numberBulletsSkill2 = [], numberClaws = [], numberMeteors = [];
    public float[] timeScaleWhenSkil3 = [], timeRotateSkill4 = [];
    public BrxShotCtrl gunSkill1Left = null!, gunSkill1Right = null!, gunSkill2 = null!;
    public BossWorld35ClawController bossWorld35ClawController = null!;
    public BossWorld35LaserReflect bossLaserReflectRight = null!, bossLaserReflectLeft = null!;
    public SceneObject laserReflectObject = null!, fx_expMeteor_prefabs = null!;
    public BossWorld35ChangeAnim bossWorld35ChangeAnim = null!;

    private const int Columns = 5, MostMeteors = 16;
    private const float DegreesOfSweep = 15;

    /// <summary>They go on from fight to fight: the next one may begin the other way.</summary>
    private static readonly PerRun<int> Sweeps = new(() => 0);

    private readonly HashSet<int> _begun = [];
    private readonly int[] _heights = new int[Columns];
    private readonly Vector2[] posExpList = new Vector2[MostMeteors];
    private SceneObject[] fx_expMeteor = [];
    private Routine? iESkill3, _tetris;

    private MeteorPool Meteors => field ??= Object.Need<MeteorPool>();

    protected override void OnLifeBegins()
    {
        _begun.Clear();
        laserReflectObject.LocalRotation = 0;
        fx_expMeteor = Array.ConvertAll(posExpList, _ => this.Make(fx_expMeteor_prefabs));
    }

    public override void EffectHit() => Flash(SecondsOfBlend, HitEffectBlend);

    [EnemyAction]
    public void Skill1_BossVungTay(int timeDelay)
    {
        if (_begun.Add(1)) this.NowAndEvery(timeDelay, bossWorld35ChangeAnim.PlayAnimSkill1);
    }

    [EnemyAction]
    public void Skill2_BossShootMissile(int timeDelay)
    {
        if (_begun.Add(2)) this.NowAndEvery(timeDelay, () => Run(ShootMissiles()));
    }

    [EnemyAction]
    public void Skill3_BossClaw(int timeDelay)
    {
        if (_begun.Add(3))
            this.NowAndEvery(timeDelay, () => iESkill3 = Run(bossWorld35ClawController.StartSkill3(OfStep(numberClaws), OfStep(timeScaleWhenSkil3))));
    }

    /// <summary>Its period counts from the end of the first sweep.</summary>
    [EnemyAction]
    public void Skill4_BossLaserReflect(int timeDelay)
    {
        if (_begun.Add(4)) _ = Run(FirstSweep(timeDelay));
    }

    [EnemyAction]
    public void SkillSpecial_TetrisMeteor()
    {
        if (_tetris is not { Finished: false }) _tetris = Run(StackMeteors(Math.Min(MostMeteors, OfStep(numberMeteors))));
    }

    [EnemyAction]
    public void RandomMeteor()
    {
        for (var i = 0; i < 5; i++) _ = TakeMeteor(new Vector2(Rng.Play.Range(BossArena.Left, BossArena.Right), BossArena.Top));
    }

    public void StopSkill3() => iESkill3?.Stop();

    public void StopTetrisMeteor() => _tetris?.Stop();

    public void MeteorExplode(int numberOfMeteor)
    {
        Meteors.ClearPooledObject();
        SoundManager.Play("Explosion");
        for (var i = 0; i < numberOfMeteor; i++) fx_expMeteor[i].ShowAt(posExpList[i]);
    }

    private SceneObject TakeMeteor(Vector2 place)
    {
        var meteor = Meteors.GetPooledObject();
        meteor.Need<EnemyDamage>().Damage = fx_expMeteor[0].Need<EnemyDamage>().Damage;
        meteor.ShowAt(place);
        return meteor;
    }

    private IEnumerator ShootMissiles()
    {
        var (spiral, count) = (gunSkill2.Object.GetInChildren<BrxSpiralShot>()!, OfStep(numberBulletsSkill2));
        (spiral.m_bulletNum, spiral.m_shiftAngle) = (count, count == 0 ? 0 : 360 / count);
        yield return Glide(new Vector2(0, 2), 0.5f).Ease(Ease.Linear);
        bossWorld35ChangeAnim.PlayAnimSkill5();
        gunSkill2.StartIfIdle();
        yield return Wait.Seconds(2);
        SetNextPath();
    }

    private IEnumerator FirstSweep(int period)
    {
        yield return Sweep();
        _ = Repeat(period, () => Run(Sweep()));
    }

    private IEnumerator Sweep()
    {
        var (angle, seconds) = (Sweeps.Value++ % 2 == 0 ? DegreesOfSweep : -DegreesOfSweep, OfStep(timeRotateSkill4));
        bossWorld35ChangeAnim.SetTimeScale(0.5f);
        bossWorld35ChangeAnim.PlayAnimSkill4_Start();
        M_SplineMove.Pause();
        bossLaserReflectRight.ShowAt(-45);
        bossLaserReflectLeft.ShowAt(-135);
        yield return Wait.Seconds(1);
        yield return laserReflectObject.TurnShortest(angle, seconds).Ease(Ease.Linear);
        yield return laserReflectObject.TurnShortest(-angle, 2 * seconds).Ease(Ease.Linear);
        yield return laserReflectObject.TurnShortest(0, seconds).Ease(Ease.Linear);
        bossLaserReflectRight.Hide();
        bossLaserReflectLeft.Hide();
        yield return Wait.Seconds(0.5f);
        SetNextPath();
        bossWorld35ChangeAnim.PlayAnimSkill4_End();
    }

    private IEnumerator StackMeteors(int count)
    {
        Array.Clear(_heights);
        var (column, width) = (Columns / 2, 2 * BossArena.Right / Columns);
        for (var k = 0; k < count; k++)
        {
            if (BossAim.Ship is { } ship && (int)MathF.Floor((ship.X + BossArena.Right) / width) is >= 0 and < Columns and var under) column = under;
            posExpList[k] = new Vector2((column - Columns / 2) * width, -BossArena.Top - 0.4f + 1.1f * ++_heights[column]);
            var meteor = TakeMeteor(posExpList[k] with { Y = BossArena.Top + 1 });
            var body = meteor.Need<Body>();
            (body.Velocity, body.Spin) = (default, 0);
            _ = meteor.MoveTo(posExpList[k], 2.5f).Ease(Ease.Linear);
            yield return Wait.Seconds(1);
        }

        yield return Wait.Seconds(3);
        MeteorExplode(count);
    }
}

public sealed class BossWorld35Collision : TierCollision;

/// <summary>The bat demon's figure; its swings and claws come at a mark.</summary>
public sealed class BossWorld35ChangeAnim : IndexedFront
{
    public BossWorld35Action bossW35Action = null!;
    [SoundName] public string soundSkill1 = "BossAction", soundSkill2 = "MissileLaunch";

    private const int Fx = 0, Idle = 1, SwingRight = 2, SwingLeft = 3, Claw = 4, LaserEnd = 5, LaserLoop = 6, LaserStart = 7, Missiles = 8;

    /// <summary>The side that strikes next follows from the fight before.</summary>
    private static readonly PerRun<int> Claws = new(() => 0);

    public override void OnBossRestart()
    {
        base.OnBossRestart();
        PlayAnimFx();
    }

    public void PlayAnimFx() => Play(Fx, loops: true, track: 1);

    public void PlayAnimIdle() => Play(Idle, loops: true);

    public void PlayAnimSkill1() => Play(SwingRight);

    public void PlayAnimSkill2() => Play(SwingLeft);

    public void PlayAnimSkill3() => Play(Claw);

    public void PlayAnimSkill4_End() => Play(LaserEnd);

    public void PlayAnimSkill4_Loop() => Play(LaserLoop, loops: true);

    public void PlayAnimSkill4_Start() => Play(LaserStart);

    public void PlayAnimSkill5()
    {
        SoundManager.SoundBossAction(soundSkill2);
        Play(Missiles);
    }

    protected override void OnUserDefinedEvent(int animation)
    {
        if (animation is SwingRight or SwingLeft)
        {
            (animation == SwingRight ? bossW35Action.gunSkill1Right : bossW35Action.gunSkill1Left).StartIfIdle();
            SoundManager.SoundBossAction(soundSkill1);
        }

        if (animation != Claw) return;
        var claws = bossW35Action.bossWorld35ClawController;
        _ = claws.Run(Claws.Value++ % 2 == 0 ? claws.ClawLeft() : claws.ClawRight());
        SoundManager.SoundBossHadesBlade();
    }

    protected override void OnComplete(int animation)
    {
        if (animation == SwingRight) PlayAnimSkill2();
        if (animation == LaserStart) PlayAnimSkill4_Loop();
        if (animation == LaserEnd) SetTimeScale(1);
        if (animation is SwingLeft or Claw or LaserEnd or Missiles) PlayAnimIdle();
    }
}
