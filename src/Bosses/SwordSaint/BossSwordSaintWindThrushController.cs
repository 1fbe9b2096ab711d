/*
 * Starts a row of blades one after the other, each of which sweeps from side to side, rises and
 * then fires. The controller draws one timeDelay for each use, and the blades read it both for
 * their rise and for their shot. A blade's place is worked out anew each frame from its age, so
 * WindThrushStep1 restarts the movement by setting the age to zero.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A row of wind blades at the top of the screen that sweep, rise and fire, one after the other.</summary>
public class BossSwordSaintWindThrushController : Behaviour
{
    public BossSwordSaintWindThrushElement[] bossSwordSaintWindThrushElement = [];

    /// <summary>Between these many seconds a blade sweeps before it rises.</summary>
    public float timeStart = 1, timeEnd = 1.6f;
    public float timeBetween = 1;

    public float timeDelay { get; private set; }

    public BossAction? bossSwordSaintAction { get; set; }

    protected override void OnEnable()
    {
        foreach (var blade in bossSwordSaintWindThrushElement) blade.Object.Active = false;
    }

    public void WindThrushAction() => _ = Run(StartWindThrushAction());

    private IEnumerator StartWindThrushAction()
    {
        bossSwordSaintAction ??= BossSwordSaintAction.Find();
        // Drawn once before the loop: all blades sweep equally long, and their shots keep the
        // distance of timeBetween.
        timeDelay = Rng.Play.Range(timeStart, timeEnd);
        foreach (var blade in bossSwordSaintWindThrushElement)
        {
            blade.Object.Active = true;
            blade.WindThrushStep1();
            yield return Wait.Seconds(timeBetween);
        }
    }
}

/// <summary>One wind blade. Bind its gun's end to <see cref="WindThrushStep3"/>, which also ends its sweep.</summary>
public class BossSwordSaintWindThrushElement : Behaviour
{
    public BossSwordSaintWindThrushController bossSwordSaintWindThrushController = null!;

    /// <summary>The ends of its sweep, counted from the row.</summary>
    public Vector2 pointStart, pointEnd;
    public BrxShotCtrl? gun;
    public BrxNwayShot bullet = null!;
    public SceneObject bulletBossSwordSaintWindThrush_Phase1 = null!, bulletBossSwordSaintWindThrush_Phase2 = null!,
        bulletBossSwordSaintWindThrush_Phase3 = null!;

    private const float Rise = 1.5f, SecondsToRise = 0.15f;

    private float _age;

    protected override void OnUpdate()
    {
        _age += Time.Delta;
        Place();
    }

    public void WindThrushStep1()
    {
        // Drops a shot still waiting from an earlier use, which would otherwise come too early in
        // this one.
        StopAll();
        (_age, Object.LocalScale) = (0, new Vector2(7));
        // Puts the blade at the start of its sweep now, rather than where the last use left it
        // until the next update.
        Place();
        // The phase picks the bullet; with no boss or another phase the gun keeps the one it has.
        bullet.m_bulletPrefab = bossSwordSaintWindThrushController.bossSwordSaintAction?.phaseBoss switch
        {
            0 => bulletBossSwordSaintWindThrush_Phase1,
            1 => bulletBossSwordSaintWindThrush_Phase2,
            2 => bulletBossSwordSaintWindThrush_Phase3,
            _ => bullet.m_bulletPrefab,
        };
        // The shot falls together with the end of the rise in Place.
        _ = Delay(bossSwordSaintWindThrushController.timeDelay + SecondsToRise, WindThrushStep2);
    }

    public void WindThrushStep2()
    {
        if (InPlay) gun?.StartIfIdle();
    }

    public void WindThrushStep3()
    {
        gun?.StopShotRoutine();
        Object.Active = false;
    }

    private void Place()
    {
        var row = bossSwordSaintWindThrushController;
        // The sweep goes there and back in 2 seconds: ages 0, 0.5, 1, 1.5 and 2 give 0, 0.5, 1,
        // 0.5 and 0. With a timeDelay of 1.2, risen is 0 until then, 0.5 at 1.275 and 1 from 1.35
        // on; the sweep goes on meanwhile.
        var (sweep, risen) = (1 - MathF.Abs(_age % 2 - 1), Math.Clamp((_age - row.timeDelay) / SecondsToRise, 0, 1));
        Object.Position = row.Object.Position + Maths.Lerp(pointStart, pointEnd, Ease.InOutSine.At(sweep)) + new Vector2(0, Rise * risen);
    }
}
