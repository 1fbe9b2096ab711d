using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A sword that comes down in a zigzag, swells for a while, bursts, and lets a ring of hunters out.</summary>
public sealed class BossSwordSaintSpinSwordClanWarController : Behaviour
{
    /// <summary>Seconds of a turn on its way, and of its swelling.</summary>
    public float timeDurationStart = 0.5f, timeDurationAction = 0.3f;

    /// <summary>How far each leg of the zigzag drops.</summary>
    public float deltaY = 0.75f;
    public BrxHomingShot homingShot = null!;

    /// <summary>Bind its end to <see cref="DeActiveObj"/>.</summary>
    public BrxShotCtrl? gun;
    public SceneObject swordSpin = null!;
    public SceneObject? fx_explore;
    public TweenRotation tweenRotation = null!;
    public TweenScale tweenScale = null!;

    private const float EdgeMargin = 0.5f, SecondsOfFlight = 6, SecondsToBurst = 5, SecondsToShoot = 0.5f;

    private readonly Vector2[] listPoint = new Vector2[8];

    protected override void OnEnable()
    {
        SetTime((BossSwordSaintAction.Find() as BossSwordSaintClanWarAction)?.numberBullet ?? 0);
        (swordSpin.LocalPosition, swordSpin.LocalRotation, swordSpin.LocalScale) = (Vector2.Zero, 0, Vector2.One);

        // It went back to its pool swollen.
        tweenRotation.ResetToBeginning();
        tweenScale.ResetToBeginning();
        _ = Run(Fly());
    }

    /// <summary>So many hunters, all around.</summary>
    public void SetTime(int numberBullet) =>
        (homingShot.m_bulletNum, homingShot.m_wayNum, homingShot.m_betweenAngle) = (numberBullet, numberBullet, numberBullet == 0 ? 0 : 360 / numberBullet);

    public void ShootBullet()
    {
        if (gun is not { InPlay: true }) return;
        tweenRotation.Pause();
        gun.StartIfIdle();
    }

    public void DeActiveObj()
    {
        gun?.StopShotRoutine();
        tweenRotation.Pause();
        Object.PutAway();
    }

    private IEnumerator Fly()
    {
        yield return Wait.Seconds(0.2f);
        Get<BrxBullet>()?.StopMoving();
        PlanPath();
        Play(tweenRotation, timeDurationStart);
        yield return Object.MoveThrough(listPoint, SecondsOfFlight, PathKind.Straight).Ease(Ease.Linear);
        Play(tweenRotation, timeDurationAction);
        tweenScale.Duration = timeDurationAction;
        tweenScale.Restart();
        SoundManager.Play("BossCharge");
        yield return Wait.Seconds(SecondsToBurst);
        this.BurstInto(fx_explore, Object.Position);
        yield return Wait.Seconds(SecondsToShoot);
        ShootBullet();
    }

    private static void Play(TweenRotation spin, float seconds)
    {
        spin.Duration = seconds;
        spin.Play(0, -360);
    }

    private void PlanPath()
    {
        var (place, side) = (Object.LocalPosition, Rng.Play.Range(0, 5) % 2 == 1 ? -1 : 1);
        listPoint[0] = place;
        for (var i = 1; i < listPoint.Length; i++, side = -side)
        {
            place.Y -= deltaY;
            listPoint[i] = place with { X = i < listPoint.Length - 1 ? side * (BossArena.Right - EdgeMargin) : Rng.Play.Range(-2f, 2) };
        }
    }
}
