namespace Quorvel.Game.Kit;

/// <summary>Flies a Bézier path at an even speed, with its lower side ahead.</summary>
public sealed partial class TwlSplineMove : Behaviour
{
    public WaypointPath? pathContainer;
    public bool onStart;

    /// <summary>Units a second.</summary>
    public float speed = 5;
    public bool local;

    /// <summary>Off keeps it upright.</summary>
    public bool turns = true;

    /// <summary>Degrees added to the way it faces.</summary>
    public float lookAhead;

    /// <summary>Called with the waypoint's number.</summary>
    public EventCalls events = new();

    private CatmullRom? _cr;
    private Routine? _waitStream;

    public bool IsMoving { get; private set; }

    /// <summary>The last waypoint that was reached.</summary>
    public int currentPoint { get; private set; }

    protected override void OnStart()
    {
        if (onStart) StartMove();
    }

    protected override void OnUpdate()
    {
        if (!IsMoving || Time.Delta == 0 || _cr is not { CurrentPercent: < 1 } walker) return;
        var (place, heading) = walker.MoveNext(speed * Time.Delta);
        if (turns && local) Object.LocalRotation = heading + lookAhead;
        else if (turns) Object.Rotation = heading + lookAhead;
        if (local) Object.LocalPosition = place;
        else Object.Position = place;
    }

    public void StartMove()
    {
        if (pathContainer is not { Kind: PathKind.Bezier } path)
        {
            TwlLog.LogWarning(Object.Name + " không có path, hoặc không phải Bezier Path");
            return;
        }
        _cr = new CatmullRom(path);
        _cr.OnReachedEnd += () => IsMoving = false;
        _cr.OnWaypointReached += Reach;
        Resume();
    }

    /// <summary>0 seconds waits for a call.</summary>
    public void Pause(float seconds)
    {
        IsMoving = false;
        _waitStream?.Dispose();
        _waitStream = seconds > 0 ? Delay(seconds, Resume) : null;
    }

    public void Resume()
    {
        _waitStream?.Dispose();
        IsMoving = true;
    }

    public void Stop()
    {
        Pause(0);
        _cr = null;
    }

    public void SetPath(WaypointPath path)
    {
        Stop();
        pathContainer = path;
        StartMove();
    }

    /// <summary>It can't: a path is walked from its start.</summary>
    public void Reverse() => TwlLog.LogError("Chưa viết hàm này, ĐỪNG DÙNG");

    public void ChangeSpeed(float value) => speed = value;

    public void GoToWaypoint(int index) => _cr?.GoToWaypoint(index);

    private void Reach(int waypoint)
    {
        currentPoint = waypoint;
        events.Invoke(waypoint);
    }
}
