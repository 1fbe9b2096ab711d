namespace Quorvel.Game.Combat;

/// <summary>Links two enemies for a while, and takes most of what hits either of them.</summary>
public sealed class EnemyConectorController : EnemyTrick
{
    /// <summary>How fast it drifts to the middle of its pair.</summary>
    public float speed = 2;
    public float timeConnect = 5, timeActionNext = 12;

    /// <summary>Two of each, one for each enemy of the pair.</summary>
    public LineDrawer[] lineRenderers = [], lineRendererSign = [];
    public EdgeShape[] edgeCollider2Ds = [];
    public Particles fx_base = null!;
    public SceneObject? fx_client;

    public static readonly News<(EnemyAction2017 First, EnemyAction2017 Second)> FIND_ENEMY_CONNECT = new("findEnemyConnect");
    private const float Reach = 20, SecondsToSpark = 0.5f;

    private readonly BulletDataBase _shared = new();
    private readonly List<Shape> _near = new(16);
    private readonly Held[] _pair = new Held[2], _glows = new Held[2];
    private Routine? _next;
    private double _burnsFrom;

    public bool isConect { get; private set; }

    protected override void OnWake()
    {
        foreach (var edge in edgeCollider2Ds) edge.Points = new Vector2[2];
    }

    protected override void OnEnable()
    {
        Unlink();
        Listen(FIND_ENEMY_CONNECT, Link);
    }

    protected override void OnDisable() => Unlink();

    protected override void OnUpdate()
    {
        if (!isConect) return;
        if (!Keeps(_pair[0]) || !Keeps(_pair[1]) || Enemy.State != EnemyState.Started)
        {
            StopConnect();
            return;
        }

        Object.FlyTowards((_pair[0].Object!.Position + _pair[1].Object!.Position) / 2, speed);
        for (var i = 0; i < 2; i++)
        {
            var tied = _pair[i].Object!;
            var end = tied.Position;

            // Another connector that held the same pair may be gone.
            tied.Need<EnemyAction2017>().enemyConnector ??= this;
            lineRendererSign[i].Span(Object.Position, end);

            // The signs come first: a ship may be between the two.
            if (Time.Now < _burnsFrom) continue;
            lineRenderers[i].Span(Object.Position, end);
            edgeCollider2Ds[i].Points[1] = edgeCollider2Ds[i].Object.ToLocal(end);
            edgeCollider2Ds[i].Enabled = true;
        }
    }

    public void StartActionConnectLoop() => StartFindEnemy();

    public void StartFindEnemy()
    {
        if (isConect) return;
        _near.Clear();
        Contacts.Circle(Object.Position, Reach, _near, 1u << BattleLayers.Enemy);
        var candidates = _near.Select(shape => shape.Object.Get<EnemyAction2017>()).OfType<EnemyAction2017>().Distinct().Where(CanBeLinked).ToList();
        // A link that comes about takes this timer over.
        Next(timeActionNext, StartFindEnemy);
        if (candidates.Count < 2 || !Enemy.MayAttack) return;

        var first = Rng.Play.Range(0, candidates.Count);
        var second = (first + Rng.Play.Range(1, candidates.Count)) % candidates.Count;
        Messages.Send(FIND_ENEMY_CONNECT, sender: Object, data: (candidates[first], candidates[second]));
    }

    public void StopConnect()
    {
        if (!isConect) return;
        Unlink();
        Enemy.Pose("isConected", false);
        Enemy.ReturnToPath();
        Next(timeActionNext, StartFindEnemy);
    }

    public bool Holds(EnemyAction2017 enemy) => isConect && (_pair[0].Object == enemy.Object || _pair[1].Object == enemy.Object);

    /// <summary>Its share of a hit on one of its pair.</summary>
    public void TakeShareDamage(long amount) => Enemy.enemyCollisionBase?.TakeDamage(_shared.Fill(amount, amount));

    // A spinner runs along the border and beyond it.
    private static bool IsInReach(EnemyAction2017 one) => one.enemyInScreen || one.Get<EnemySpinnerController>() != null;

    private static bool Keeps(Held one) => one.Object?.Get<EnemyAction2017>() is { } enemy && IsInReach(enemy);

    // Two connectors that held each other would pass a hit on for ever.
    private static bool CanBeLinked(EnemyAction2017 one) => IsInReach(one) && one.Get<EnemyConectorController>() == null && one.Get<INeverLinked>() == null;

    // Every connector that has no pair takes the one that is called out.
    private void Link(Message<(EnemyAction2017 First, EnemyAction2017 Second)> message)
    {
        if (isConect || !Enemy.MayAttack) return;
        Tie(0, message.Data.First);
        Tie(1, message.Data.Second);
        (isConect, _burnsFrom) = (true, Time.Now + SecondsToSpark);
        Enemy.StepOut();
        Enemy.Pose("isConected", true);
        fx_base.Shine(true);
        Sound.Play("ShieldUp");
        Next(timeConnect, StopConnect);
    }

    private void Tie(int end, EnemyAction2017 one)
    {
        (_pair[end], one.enemyConnector) = (new Held(one.Object), this);
        if (fx_client != null) _glows[end] = new Held(BattlePools.ExplosionPool.Spawn(fx_client, parent: one.Object));
    }

    private void Unlink()
    {
        isConect = false;
        fx_base.Shine(false);
        for (var i = 0; i < 2; i++)
        {
            if (_pair[i].Object?.Get<EnemyAction2017>() is { } one && one.enemyConnector == this) one.enemyConnector = null;
            Pools.Return(_glows[i].Object);
            _pair[i] = _glows[i] = default;
            lineRenderers[i].Clear();
            lineRendererSign[i].Clear();
            edgeCollider2Ds[i].Enabled = false;
        }
    }

    // One timer for all: the end of an old link must not cut a new one.
    private void Next(float seconds, Action step)
    {
        _next?.Stop();
        _next = Delay(MathF.Max(seconds, Time.StepSeconds), step);
    }
}

/// <summary>Beside an enemy that no connector takes, such as a boss's diamond; or a snake's part itself.</summary>
public interface INeverLinked;
