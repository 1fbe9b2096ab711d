using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A head that pulls a chain of spheres behind it. When they stop, they fire.</summary>
public sealed class SnakeSphereControl : EnemyTrick, IWeapon
{
    /// <summary>The first one leads, each other trails the one before it.</summary>
    public List<TailController> tails = [];
    public float minDistance = 0.25f, speed = 1, rotationSpeed = 50;

    /// <summary>The gap between two pieces once they have stopped to fire.</summary>
    public float zizurTail = 1;
    public float timeDelayShootBetween = 0.6f;

    /// <summary>Drawn through all pieces, in the world.</summary>
    public LineDrawer? thread;

    private const float FirstGap = 1.2f, Gap = 1.1f, FirstGapMore = 2.7f, MostHurry = 2;

    private TailController[] _whole = [];
    private Vector2[] _places = [];
    private bool _isLaid;

    public bool headIsPauseMove { get; private set; }

    protected override void OnWake() => (_whole, _places) = ([.. tails], new Vector2[tails.Count]);

    protected override void OnEnable()
    {
        (headIsPauseMove, _isLaid) = (false, false);
        tails.Clear();
        tails.AddRange(_whole);
        foreach (var piece in _whole) piece.Object.Active = true;
    }

    // The pieces hang under the head, and must not be carried along with it: its mover has run, theirs have not.
    protected override void OnUpdate()
    {
        for (var i = 1; _isLaid && i < tails.Count; i++) tails[i].Object.Position = _places[Array.IndexOf(_whole, tails[i])];
    }

    protected override void OnLateUpdate()
    {
        foreach (var piece in tails) piece.MeasureWay();
        for (var i = 1; i < tails.Count; i++)
            Follow(tails[i], tails[i - 1], headIsPauseMove ? zizurTail + (i == 1 ? FirstGapMore : 0) : i == 1 ? FirstGap : Gap);
        _isLaid = true;
        if (thread == null) return;
        thread.Points.Clear();
        foreach (var piece in tails) thread.Points.Add(piece.Object.Position);
    }

    /// <summary>The head begins its path anew, and the pieces follow it there one by one.</summary>
    public void MoveHead()
    {
        // In a formation it has no path.
        if (!Enemy.M_SplineMove.Moving) return;
        Enemy.M_SplineMove.StartMove();
        _ = Run(HandOutPath());
    }

    public void ChangeToPathLoop()
    {
        Enemy.ChangeToPathLoop();
        _ = Run(HandOutPath());
    }

    public void PauseAndShoot()
    {
        headIsPauseMove = true;
        Enemy.Announce(timeDelayShootBetween);
        foreach (var piece in tails)
        {
            piece.PauseWithHead(true);
            _ = piece.Delay(timeDelayShootBetween, piece.TailShoot);
        }
    }

    /// <summary>The chain moves again.</summary>
    public void MoveOn()
    {
        foreach (var piece in tails) piece.PauseWithHead(false);
    }

    /// <summary>The head flies off: the pieces leave their path, and are drawn along behind it.</summary>
    public void CeaseFire()
    {
        StopAll();
        foreach (var piece in tails) piece.splineMove.StopMove();
    }

    /// <summary>The others close up.</summary>
    public void TailDie(TailController piece) => tails.Remove(piece);

    private void Follow(TailController piece, TailController before, float gap)
    {
        var (leader, follower, rides) = (before.Object, piece.Object, piece.splineMove.Moving);
        ref var place = ref _places[Array.IndexOf(_whole, piece)];
        if (!_isLaid || rides) place = _isLaid ? follower.Position : leader.Position;

        // On the path it only goes as far as the one before it makes room.
        piece.splineMove.ChangeSpeed(Math.Clamp((before.WayGone - gap - piece.WayGone) / Time.StepSeconds, 0, MostHurry * Enemy.M_SplineMove.Speed));
        var away = Vector2.Distance(leader.Position, place);
        follower.Position = Fu.MoveTowards(place, leader.Position, Math.Clamp(away - gap, 0, away * speed * away * Time.Delta / minDistance * 1.2f));
        follower.Rotation += Angles.Difference(follower.Rotation, leader.Rotation) * MathF.Min(1, rotationSpeed * Time.Delta);

        // A pull that added up would keep a piece from ever reaching its path.
        if (!rides) place = follower.Position;
    }

    private IEnumerator HandOutPath()
    {
        if (Enemy.M_SplineMove.Path is { } taken) tails[0].BeginWay(taken, Enemy.M_SplineMove.FliesToPath);
        for (var i = 1; i < tails.Count && Enemy.M_SplineMove.Path is { } path; i++)
        {
            yield return Wait.EndOfFrame;
            if (i >= tails.Count) break;
            (tails[i].splineMove.Loop, tails[i].splineMove.FliesToPath) = (Enemy.M_SplineMove.Loop, Enemy.M_SplineMove.FliesToPath);
            tails[i].ChangToPathLoop(path);
        }
    }
}

/// <summary>One sphere of the chain.</summary>
public sealed class TailController : Behaviour
{
    public BrxShotCtrl[] gun = [];
    public SnakeSphereControl snakeSphereControl = null!;

    private const float AtStart = 0.001f;

    private Vector2 _start, _last;

    public PathMover splineMove => field ??= Object.Need<PathMover>();

    /// <summary>How far it has come on its path; below 0 while it still flies to the start.</summary>
    internal float WayGone { get; private set; }

    public void ChangToPathLoop(WaypointPath path)
    {
        var waits = splineMove.IsPaused;
        splineMove.SetPath(path);
        PauseWithHead(waits);
        BeginWay(path, splineMove.FliesToPath);
    }

    public void PauseWithHead(bool isPause)
    {
        if (isPause) splineMove.Pause();
        else splineMove.Resume();
    }

    public void TailShoot()
    {
        foreach (var one in gun) one.StartIfIdle();
    }

    public void Die()
    {
        snakeSphereControl.TailDie(this);
        Aiming.Pop(Object.Position);
        Object.Active = false;
    }

    internal void BeginWay(WaypointPath path, bool fliesThere)
    {
        _start = path.Object.ToWorld(path.Points[0]);
        _last = Object.Position;
        WayGone = fliesThere ? -Vector2.Distance(_last, _start) : 0;
    }

    /// <summary>After its mover's step, and before the chain pulls at it.</summary>
    internal void MeasureWay()
    {
        if (WayGone < -AtStart) WayGone = -Vector2.Distance(Object.Position, _start);
        else WayGone += Vector2.Distance(Object.Position, _last);
        _last = Object.Position;
    }
}

/// <summary>A sphere can be shot out of its chain, and its gun with it.</summary>
public sealed class SnakeSphereCollision : EnemyPartCollision
{
    protected override void Break(bool fromServer) => Object.Need<TailController>().Die();
}

/// <summary>Marks the head of a sphere snake.</summary>
public sealed class SnakeHead : Behaviour;

/// <summary>A snake's reflected beam.</summary>
public sealed class SnakeLaser : Kit.ReflectiveLaser;
