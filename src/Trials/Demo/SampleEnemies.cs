/*
 * Sample enemies and a beam whose actions and events a level can call by name. The EnemyAction
 * methods are entry points with plain parameters, while Meteorite and TankDemo move themselves in
 * OnUpdate. BossDemo hands its own object to a child turn and keeps that turn, so that a later
 * action can stop it.
 */
using Tarnwell.Demo;

namespace TarnwellNew.Demo;

/// <summary>Circles round a point, and shows how a level hands over values.</summary>
public sealed class EnemyDemo : DemoEnemy
{
    private const float SecondsARound = 4;

    /// <summary>
    /// The offset (-r, 0) is turned from 0 to 360 degrees, so with r = 2 the round starts two units
    /// left of the pivot. Both ends of the tween give the same place, and linear easing keeps the
    /// speed even, so the loop shows no seam.
    /// </summary>
    [EnemyAction] public void Move(Vector2 pivot, float r) =>
        Tweens.To(() => 0f, angle => Object.Position = pivot + Fu.RotateVector2(new Vector2(-r, 0), angle), 360, SecondsARound).Ease(Ease.Linear).Loop(-1)
            .For(Object);

    [EnemyAction] public void TestAction(string param2, int x, float y)
    {
        foreach (var value in (object[])[param2, x, y]) Log.Info(ReflectionUtils.Encode(value));
    }
}

/// <summary>Jumps about, and keeps an escort as long as its level likes.</summary>
public sealed class BossDemo : DemoEnemy
{
    [EnemyEventCustom(displayName = "Every X second", paramName = "Second")] public EnemyEvent<float> EveryXSecond = new();

    private TurnManager? _childTurn;

    public override void Restart()
    {
        base.Restart();
        foreach (var call in EveryXSecond) _ = this.DoActionEveryTime(call.param, call.Invoke);
    }

    [EnemyAction] public void MoveRandom(float duration) => Object.MoveTo(new Vector2(Rng.Play.Range(-4, 4), Rng.Play.Range(0, 6)), duration);

    /// <summary>
    /// The turn gets its boss and offset before it is started. _childTurn keeps it for
    /// StopSpawnByBoss, which does nothing if no turn was ever started.
    /// </summary>
    [EnemyAction] public void StartSpawnByBoss(SpawnByBoss turn, Vector2 offset)
    {
        (turn.boss, turn.offset, _childTurn) = (Object, offset, turn);
        _ = Quorvel.Game.Kit.FreeWave.StartTurn(turn);
    }

    [EnemyAction] public void StopSpawnByBoss() => _childTurn?.ForceStopAndKillAllEnemies();
}

/// <summary>Falls.</summary>
public sealed class Meteorite : DemoEnemy
{
    private const float Speed = 5;

    protected override void OnUpdate() => Object.Position -= new Vector2(0, Speed * Time.Delta);
}

/// <summary>Drives three units out, turns round, and comes back.</summary>
public sealed class TankDemo : DemoEnemy
{
    private const float Speed = 2, Reach = 3, NearHome = 0.1f, SecondsToTurn = 1;

    public bool moveRight { get; private set; }

    public bool isMoving { get; private set; }

    /// <summary>
    /// Both flags are set at each enabling, so a tank that is enabled again sets off to the right.
    /// </summary>
    protected override void OnEnable() => (moveRight, isMoving) = (true, true);

    protected override void OnUpdate()
    {
        if (!isMoving || isRemoved) return;
        Object.LocalPosition += new Vector2((moveRight ? Speed : -Speed) * Time.Delta, 0);
        // Positions are local, so the limits are measured from the parent. From 0 at speed 2, the
        // way out takes about 1.5 seconds.
        if (moveRight ? Object.LocalPosition.X <= Reach : Object.LocalPosition.X >= NearHome) return;
        // Cleared before the turn starts, so later updates return early and don't start a second
        // one. The callback flips the direction and lets the tank drive on.
        isMoving = false;
        _ = Object.TurnTo(moveRight ? 180 : 0, SecondsToTurn).WhenDone(() => (moveRight, isMoving) = (!moveRight, true));
    }
}

/// <summary>A reflected beam that burns so much health a second.</summary>
public sealed class PlayerLaserDemo : ReflectiveLaser
{
    public int power;

    /// <summary>
    /// Rounded up, because a plain cast would drop small shares: power 30 over 0.02 seconds is 0.6,
    /// which costs 1 health. Colliders without an EnemyHit are passed over.
    /// </summary>
    protected override void OnHit(LaserHitInfo hit) => hit.collider.Get<EnemyHit>()?.m_BaseEnemy.OnTakeDamage((int)MathF.Ceiling(hit.deltaTime * power));
}
