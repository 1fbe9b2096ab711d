namespace Quorvel.Game.Bosses;

// Where it flies: along paths, or drifting about its home.
public abstract partial class BossAction
{
    /// <summary>Where it drifts between its attacks.</summary>
    public Vector2 HomeFrom = new(-1.8f, 3.4f);
    public Vector2 HomeTo = new(1.8f, 4.6f);

    /// <summary>Templates of paths, in the screen's own coordinates.</summary>
    public WaypointPath[] listPathRandom = [];

    /// <summary>Glides to another place of its own height, away from where it is.</summary>
    public virtual void Drift(float seconds)
    {
        if (!IsFree || _now.Holds > 0) return;
        var x = Rng.Play.Range(HomeFrom.X, HomeTo.X);
        if (MathF.Abs(x - Object.Position.X) < 0.8f) x = -x;
        Glide(new Vector2(x, Rng.Play.Range(HomeFrom.Y, HomeTo.Y)), seconds).Ease(Ease.InOutSine);
    }

    /// <summary>A weapon that needs a quiet stand holds it; it moves on when all have let go.</summary>
    public void Hold(bool holds)
    {
        _now.Holds = Math.Max(0, _now.Holds + (holds ? 1 : -1));
        _now.Way.Paused = _now.Holds > 0;
        if (_now.Holds > 0) M_SplineMove.Pause();
        else M_SplineMove.Resume();
    }

    /// <summary>Stops its path, but no flight of its own. It goes on when all who stopped it have let go.</summary>
    public void Halt(bool halts)
    {
        _now.Halts = Math.Max(0, _now.Halts + (halts ? 1 : -1));
        if (_now.Halts > 0) M_SplineMove.Pause();
        else M_SplineMove.Resume();
    }

    /// <summary>Binds its level's waypoint events to the path it flies now, in place of all earlier ones.</summary>
    [EnemyAction]
    public void LoadEventReachingWaypoint()
    {
        M_SplineMove.ForgetWaypointCalls();
        BindReachingWaypoint();
    }

    /// <summary>Flies to the start of one of its paths, and along it.</summary>
    [EnemyAction]
    public void SetNextPath()
    {
        if (listPathRandom.Length == 0 || bossFx) return;
        _now.Way.Kill();
        var path = listPathRandom[Rng.Play.Range(0, listPathRandom.Length)];
        M_SplineMove.FliesToPath = true;
        M_SplineMove.Loop = path.Closed ? PathLoop.Loop : PathLoop.PingPong;
        SetPath(path, at: path.Object.Position);
        StayHalted();
    }

    [EnemyAction] public void ChangeSpeed(float speed) => M_SplineMove.ChangeSpeed(M_SplineMove.Speed = speed);

    /// <summary>Leaves its path for a place; the move takes over from an earlier one, and a new path from it.</summary>
    protected Tween Glide(Vector2 place, float seconds)
    {
        _now.Way.Kill();
        M_SplineMove.Pause();
        return _now.Way = Object.MoveTo(place, seconds);
    }

    /// <summary>A new path waits for the attacks that stopped the old one, or their flight back would end in a jump.</summary>
    private void StayHalted()
    {
        if (_now.Halts > 0) M_SplineMove.Pause();
    }
}
