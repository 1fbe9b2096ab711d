/*
 * Shows a sword being lowered and spun up before a gun fires, and flies a thrown sword that
 * bounces off walls. The first class only moves its display sword and times the gun. The second
 * starts a fresh Flight on each enabling, throws itself towards the ship and counts its time in
 * OnUpdate. When that is up, Spent fades it, calls SpinWord_Idle on the boss's anim controller and
 * later puts the sword away.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Lowers a sword, sets it spinning and lets it fly. Bind its gun's end to <see cref="DeActiveObj"/>.</summary>
public class BossSwordSaintSpinSwordController : Behaviour
{
    public BrxShotCtrl? gun;
    public float timeDelayShootMin = 2.6f, timeDelayShootMax = 3.2f;
    public SceneObject swordSpin = null!;
    public TweenRotation tweenRotation = null!;

    private Tween? _lowering;

    protected override void OnEnable() => swordSpin.LocalPosition = Vector2.Zero;

    protected override void OnDisable() => _lowering?.Kill();

    public void ShootBullet()
    {
        // Lowering takes 2 seconds and the gun waits at least 2.6 by default, so the sword is
        // already spinning when it fires.
        _lowering = swordSpin.MoveLocalTo(Object.LocalPosition + new Vector2(0, -3.32f), 2).WhenDone(() => tweenRotation.Restart());
        if (gun == null) DeActiveObj();
        else _ = Delay(Rng.Play.Range(timeDelayShootMin, timeDelayShootMax), () => gun.StartIfIdle());
    }

    public void DeActiveObj()
    {
        gun?.StopShotRoutine();
        tweenRotation.Pause();
        swordSpin.LocalRotation = 0;
        tweenRotation.Object.LocalRotation = 0;
        swordSpin.LocalPosition = Vector2.Zero;
        Object.Active = false;
    }
}

/// <summary>The thrown sword: it bounces between the screen's edges until its time is up, and then gives the boss its hands back.</summary>
public class BossSwordSaintSpinSword : Behaviour
{
    /// <summary>Seconds of flight in the boss's first phase, its second, and any other.</summary>
    public float count_phase1 = 5, count_phase2 = 7, count_phase3 = 9;
    public SceneObject? gunReflectSwordSpinPrefab;
    public Sprite Look = null!;

    private const float minVelocity = 5;

    private Shape circleCollider2D = null!;
    private Body rigid = null!;
    private BrxBullet _bullet = null!;
    private Colour _tint;
    private Flight _flight;

    protected override void OnWake() =>
        (circleCollider2D, rigid, _bullet, _tint) = (Object.Need<Shape>(), Object.Need<Body>(), Object.Need<BrxBullet>(), Look.Tint);

    protected override void OnEnable()
    {
        var boss = BossSwordSaintAction.Find();
        // A new Flight replaces the old one whole, so a sword that is enabled again has neither
        // spent time nor a set HandsAreBack. Without a boss the count is count_phase3, but
        // OnUpdate then does nothing.
        _flight = new Flight { Boss = boss, count = boss?.phaseBoss switch { 0 => count_phase1, 1 => count_phase2, _ => count_phase3 } };
        Look.Tint = _tint;
        if (boss == null) return;
        // The collider stays off until OnUpdate sees the sword right of -1.8 or below -2, so it
        // cannot touch anything where it is thrown.
        circleCollider2D.Enabled = false;
        rigid.Velocity = Throw(Object.Position, BossAim.Ship ?? Vector2.Zero);
    }

    protected override void OnDisable() => GiveHandsBack();

    protected override void OnUpdate()
    {
        if (_flight.Boss == null || _flight.dem >= _flight.count) return;
        // The bullet's own motion is stopped, so that the velocity set on the body carries the
        // sword.
        if (_bullet.shooting) _bullet.StopMoving();
        _flight.dem += Time.Delta;
        if (Object.Position.X > -1.8f || Object.Position.Y < -2) circleCollider2D.Enabled = true;
        // Spent runs once: from the next frame on, the check at the top returns.
        if (_flight.dem >= _flight.count) _ = Run(Spent());
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (!ReflectWalls.IsWall(contact.Object)) return;
        var (wall, way) = (contact.Object.Position, BossAim.Way(Vector2.Zero, rigid.Velocity));
        // Walls tagged Bound are the left and right ones, told apart by the sign of X; the others
        // are top and bottom, told apart by Y.
        var side = contact.Tag == BattleTags.Bound ? wall.X < 0 ? BorderBounce.Left : BorderBounce.Right : wall.Y < 0 ? BorderBounce.Bottom : BorderBounce.Top;
        rigid.Velocity = BorderBounce.Mirror(way, side) * minVelocity;
        _ = Fu.SpawnExplosion(gunReflectSwordSpinPrefab, contact.Point);
    }

    /// <summary>Always to the right of the middle, and never higher than just below it.</summary>
    public static Vector2 Throw(Vector2 sword, Vector2 ship)
    {
        // From (-2, 1) to a ship at (3, -2) the velocity is (5, -3) * 1.3 = (6.5, -3.9). A ship at
        // (-3, 2) is not below the middle, so the sword aims at (1, -1) and gets (3, -2) * 2 = (6,
        // -4).
        var x = Math.Clamp(ship.X, 1, 5);
        return ship.Y < 0 ? (new Vector2(x, ship.Y) - sword) * 1.3f : (new Vector2(x, -1) - sword) * 2;
    }

    private IEnumerator Spent()
    {
        (circleCollider2D.Enabled, Look.Tint) = (false, _tint.WithAlpha(0.25f));
        yield return Wait.Seconds(1);
        GiveHandsBack();
        yield return Wait.Seconds(5);
        Object.PutAway();
    }

    // Also when something clears the sword away early.
    private void GiveHandsBack()
    {
        // Both Spent and OnDisable come here, and the flag lets only the first call count. It is
        // set even if the boss is out of play or in bossFx, so the call is not made up for later.
        if (!_flight.HandsAreBack && _flight.Boss is { InPlay: true, bossFx: false } boss) boss.Get<BossSwordSaintAnimController>()?.SpinWord_Idle();
        _flight.HandsAreBack = true;
    }

    private struct Flight
    {
        public BossAction? Boss;
        public float count, dem;
        public bool HandsAreBack;
    }
}
