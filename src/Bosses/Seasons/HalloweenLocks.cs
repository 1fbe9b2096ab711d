/*
 * Lets the player shoot falling keys into locks that hang in the corners. A shot pushes a key away
 * from itself; a key that touches a lock flies to it, is put away and switches off one of the
 * lock's elements. When the first three elements are off, the lock drops its reward, disappears
 * and starts its boss's next action. A key falls by repeated pulls in a routine, which a hit stops
 * and which resumes a second after the last hit. Appear has to come before any key arrives,
 * because it gives the lock its boss.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A lock in a top corner of the screen. Three keys open it: it drops its reward and moves its boss on.</summary>
public sealed class BossEventHalloweenCircleLockController : Behaviour
{
    public SceneObject[] listLockElement = [];

    /// <summary>How far from its corner it hangs.</summary>
    public Vector2 Inset;

    private const int KeysToOpen = 3;
    private const float FullSize = 3, SecondsToGrow = 0.75f;

    private BossEventHalloweenAction bossEventHalloweenAction = null!;

    /// <summary>It has opened.</summary>
    public bool isDrop { get; private set; }

    protected override void OnEnable()
    {
        isDrop = false;
        Resize(0, FullSize);
        foreach (var element in listLockElement) element.Active = true;
    }

    public void Appear(BossEventHalloweenAction boss)
    {
        bossEventHalloweenAction = boss;
        // The inset is added to wherever the lock now is, so it must stand at its bare corner
        // before each call. A corner at (-3, 5) with an inset of (1, -1) gives (-2, 4).
        Object.ShowAt(Object.Position + Inset);
    }

    /// <summary>A key has arrived.</summary>
    public void DeActiveElement()
    {
        // Keys are interchangeable: each switches off the first element still lit. With none lit,
        // this does nothing and the check still runs.
        Array.Find(listLockElement, element => element.Active)?.Active = false;
        CheckDropGift();
    }

    public void CheckDropGift()
    {
        // Elements beyond the third do not hold the lock shut.
        foreach (var element in listLockElement.UpTo(KeysToOpen))
            if (element.Active) return;
        DropGift();
    }

    public void DropGift()
    {
        // The check can pass more than once, but the reward must drop only once until the lock is
        // enabled again.
        if (isDrop) return;
        isDrop = true;
        Get<EnemyDropItem>()?.Drop();
        SoundManager.Play("Unlock");
        Object.Active = false;
        bossEventHalloweenAction.StartBossAction();
    }

    public void DeActiveWhenBossGoOutMap()
    {
        if (!InPlay) return;
        Resize(FullSize, 0);
        // Waits exactly as long as the shrinking takes, so it is not cut off at a visible size.
        this.After(SecondsToGrow, static open => open.Object.Active = false);
    }

    public void Pool_EffectBomb() => _ = Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position);

    private void Resize(float from, float to)
    {
        var tweenScale = Object.Need<TweenScale>();
        // Past nothing it would hang on, tiny and upside down.
        (tweenScale.Duration, tweenScale.Ease) = (SecondsToGrow, to > 0 ? Ease.OutBack : Ease.InBack);
        tweenScale.Play(new Vector2(from), new Vector2(to));
    }
}

/// <summary>A key that falls, bounces off the sides, and is knocked away from every shot. Its pushes are tiny, so its body must be light.</summary>
public sealed class BossEventHalloweenKeyItem : Behaviour, IJuggled
{
    /// <summary>
    /// A push starts at speed and grows with each hit up to speedMax; speedDrop scales the pulls
    /// downwards.
    /// </summary>
    public float speed = 6, speedMax = 10, speedDrop = 1.2f;

    private const string LockTag = "BossEventBox";
    private const float WallMargin = 0.5f;

    private Body rigid = null!;
    private Shape circleCollider2D = null!;
    private Life _life;

    /// <summary>Where it has to go.</summary>
    public BossEventHalloweenCircleLockController[] Locks { get; set; } = [];

    /// <summary>The nearest lock that is still shut.</summary>
    public Vector2? Goal
    {
        // Goes by side, not by distance. The first lock in play is taken, and a later one replaces
        // it if it is on the key's side. With locks at x -3 and 3, a key at 2 gets the right one
        // (3 * 2 > 0), a key at -2 keeps the left. It is null once the key is in a lock or none is
        // left.
        get
        {
            Vector2? goal = null;
            foreach (var one in Locks)
                if (one.InPlay && (goal == null || one.Object.Position.X * Object.Position.X > 0)) goal = one.Object.Position;
            return _life.IsInLock ? null : goal;
        }
    }

    Vector2? IJuggled.PlaceToShootFrom
    {
        get
        {
            const float secondsOfShot = 0.2f, mostAside = 0.4f, below = 2;
            var place = Object.Position + rigid.Velocity * secondsOfShot;
            // Shots would only keep a key above the locks from sinking into them.
            if (Goal is not { } goal || place.Y < BossArena.Bottom + 2 || place.Y > goal.Y + 1) return null;
            // A shot pushes the key away from itself, so the place lies on the side away from the
            // goal. For a key expected at (0, 1) and a goal at x 3, it is 0.4 to the left and 2
            // below: (-0.4, -1), if the arena's bottom allows.
            return new Vector2(place.X - mostAside * Math.Clamp(goal.X - place.X, -1, 1), Math.Clamp(place.Y - below, BossArena.Bottom + 1, 0));
        }
    }

    /// <summary>
    /// With the default speedDrop of 1.2 this is -2.16; the later fall in StartDrop pulls with only
    /// -1.8.
    /// </summary>
    private Vector2 Pull => new(0, -1.5f * 1.2f * speedDrop);

    protected override void OnWake() => (rigid, circleCollider2D) = (Object.Need<Body>(), Object.Need<Shape>());

    /// <summary>
    /// A fresh Life clears whatever an earlier use left behind. For the first second the key
    /// touches neither shots nor locks, and the fall is kept so that a hit can stop it.
    /// </summary>
    protected override void OnEnable()
    {
        (_life, circleCollider2D.Enabled) = (new Life { Strength = speed }, false);
        this.After(0.35f, key => key._life.MayBounce = true);
        this.After(1, key => key.circleCollider2D.Enabled = true);
        _life.Fall = Run(StartDropFirst());
    }

    protected override void OnUpdate()
    {
        if (_life.IsInLock) return;
        var x = Math.Clamp(Object.Position.X, BossArena.Left, BossArena.Right);
        Object.Position = Object.Position with { X = x };
        // Zero means that no fall is due. Each hit sets it to a second ahead, so steady fire keeps
        // putting the fall off; clearing it here starts the routine just once.
        if (_life.NextFall > 0 && Time.Now >= _life.NextFall) (_life.NextFall, _life.Fall) = (0, Run(StartDrop()));
        if (!_life.MayBounce) return;
        if (x >= BossArena.Right - WallMargin) Bounce(-1, 0);
        else if (x <= BossArena.Left + WallMargin) Bounce(1, 0);
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (_life.IsInLock) return;
        if (contact.Object.Layer == BattleLayers.PlayerBullet) TakePush(contact.Object);
        else if (contact.Tag == LockTag) Enter(contact.Object);
        else if (contact.Tag == BattleTags.DeadZone && Object.Position.Y < 0) Object.PutAway();
    }

    protected override void OnUnseen()
    {
        // All its speed is dropped first, so a key knocked out over the top is pulled down again
        // rather than drifting on.
        rigid.Velocity = default;
        rigid.Push(Pull);
    }

    public IEnumerator StartDropFirst()
    {
        rigid.AddForce(Pull);
        while (true)
        {
            yield return Wait.Seconds(1);
            rigid.Push(Pull);
        }
    }

    public IEnumerator StartDrop()
    {
        // The strength gathered by a run of hits is lost when the fall resumes. The first pull
        // comes 1.5 seconds later, 2.5 seconds after the last hit.
        _life.Strength = speed;
        while (true)
        {
            yield return Wait.Seconds(1.5f);
            rigid.AddForce(new Vector2(0, -1.5f * speedDrop));
        }
    }

    /// <summary>The last shot's push, mirrored; always away from the wall.</summary>
    public void Bounce(float x, float y)
    {
        var normal = new Vector2(x, y);
        var way = WeaponParts.Unit(-_life.ToShot);
        // At the right wall, with normal (-1, 0), a last push towards (0.6, 0.8) heads into the
        // wall and becomes (-0.6, 0.8). One already heading away is left alone.
        if (Vector2.Dot(way, normal) < 0) way = Maths.Reflect(way, normal);
        // Takes out only the speed into the wall: (2, 1) at the right wall becomes (0, 1).
        rigid.Velocity -= normal * MathF.Min(0, Vector2.Dot(rigid.Velocity, normal));
        rigid.Push(way * (speed * Time.Delta));
        (circleCollider2D.Enabled, _life.MayBounce) = (false, false);
        this.After(0.5f, key => key.circleCollider2D.Enabled = true);
        // One that sinks along the wall has to be open to shots in between.
        this.After(1.5f, key => key._life.MayBounce = true);
    }

    public void Pool_EffectTriggerBullet(SceneObject bullet)
    {
        if (bullet.ActiveInTree) _ = Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBullet, bullet.Position);
    }

    /// <summary>
    /// Every hit adds one frame's time to the strength, within speed and speedMax: at 0.02 seconds
    /// a frame, 6 becomes 6.02. A fall in progress is stopped and its downward speed cancelled,
    /// while upward speed stays, so hits add up.
    /// </summary>
    private void TakePush(SceneObject shot)
    {
        _life.Fall?.Stop();
        (_life.Strength, _life.NextFall) = (Math.Clamp(_life.Strength + Time.Delta, speed, speedMax), Time.Now + 1);
        if (rigid.Velocity.Y < 0) rigid.Velocity = default;
        _life.ToShot = shot.Position - Object.Position;
        rigid.Push(-_life.ToShot * (_life.Strength * Time.Delta));
        // Has to come before the despawn, as the effect is shown only for a shot that is still
        // active.
        Pool_EffectTriggerBullet(shot);
        if (shot.Tag == BattleTags.PlayerBullet) shot.GetInParent<IShotValue>()?.Despawn();
    }

    private void Enter(SceneObject element)
    {
        var owner = element.GetInParent<BossEventHalloweenCircleLockController>()!;
        // Set before the flight, so that during its 0.75 seconds no shot, wall or second lock can
        // catch the key.
        _life.IsInLock = true;
        _ = Object.MoveTo(element.Position, 0.75f).WhenDone(() =>
        {
            Object.PutAway();
            // The lock may have opened or left meanwhile; the key is then used up without
            // counting.
            if (!owner.InPlay) return;
            owner.Pool_EffectBomb();
            owner.DeActiveElement();
        });
    }

    private struct Life
    {
        public bool MayBounce, IsInLock;
        public float Strength;
        public double NextFall;
        public Vector2 ToShot;
        public Routine? Fall;
    }
}
