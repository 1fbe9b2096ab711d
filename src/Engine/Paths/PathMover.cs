using System.Numerics;

namespace Quorvel.Engine;

public enum PathLoop { None, Loop, PingPong, Random, Yoyo }

/// <summary>Walks an object along a path and tells of every waypoint it reaches.</summary>
public sealed partial class PathMover : Behaviour
{
    public WaypointPath? Path;

    /// <summary>Units a second; the ease bends it over the whole way.</summary>
    public float Speed = 3;
    public Ease Ease = Ease.Linear;
    public PathLoop Loop;
    public int StartPoint;
    public bool StartsByItself = true;

    /// <summary>Flies to the first point instead of appearing there.</summary>
    public bool FliesToPath;

    /// <summary>Turns with the line; pictures face up when the offset is 0.</summary>
    public bool Turns = true;
    public float HeadingOffset;

    /// <summary>Degrees a second; 0 turns at once.</summary>
    public float TurnSpeed;

    /// <summary>One list of calls a waypoint; the parameter is the waypoint's number.</summary>
    public EventCalls Waypoints = new();

    private readonly List<(int Waypoint, Action Call)> _calls = [];
    private readonly PathLine _line = new();
    private Travel _now;
    private int _starts;

    private enum Phase { Idle, Approach, Walk }

    public bool Moving => _now.Phase != Phase.Idle;

    public bool IsPaused => _now.PausedUntil > Time.Now;

    /// <summary>How many waypoints the path has, 0 before it took one.</summary>
    public int WaypointCount => _now.HasLine ? _line.WaypointCount : 0;

    /// <summary>Told when the last point of a path without loop is reached.</summary>
    public event Action? Arrived;

    public PathMover() => _line.MakeRoom();

    protected override void OnEnable()
    {
        _now = default;
        if (StartsByItself && Path != null) StartMove();
    }

    protected override void OnDisable()
    {
        _now = default;
        Arrived = null;
        _calls.Clear();
    }

    public void StartMove()
    {
        if (Path is not { } path) return;
        path.Trace(_line);
        _starts++;
        _now = new Travel { HasLine = true, Way = _line.WayTo(StartPoint), Next = StartPoint, Forward = true, Pace = Speed, Phase = Phase.Walk };
        if (FliesToPath) _now.Phase = Phase.Approach;
        else Place();
        if (!FliesToPath) TellWaypoints();
    }

    /// <summary>Calls whenever this waypoint is reached, on whatever path, until the object leaves play.</summary>
    public void AtWaypoint(int waypoint, Action call) => _calls.Add((waypoint, call));

    public void ForgetWaypointCalls() => _calls.Clear();

    public void StopMove() => _now.Phase = Phase.Idle;

    /// <summary>0 pauses until it is resumed.</summary>
    public void Pause(float seconds = 0) => _now.PausedUntil = seconds > 0 ? Time.Now + seconds : double.MaxValue;

    public void Resume() => _now.PausedUntil = 0;

    public void ChangeSpeed(float speed) => _now.Pace = speed;

    /// <summary>Begins another path at once; the waypoint calls stay.</summary>
    public void SetPath(WaypointPath path)
    {
        Path = path;
        StartMove();
    }

    protected override void OnUpdate()
    {
        if (_now.Phase == Phase.Idle || IsPaused) return;
        var step = _now.Pace * Time.Delta * Object.TimeScale;
        if (_now.Phase == Phase.Approach) Approach(step);
        else Walk(step);
    }

    private void Approach(float step)
    {
        var goal = _line.At(_now.Way, out _);
        var gap = goal - Object.Position;
        var distance = gap.Length();
        if (Turns && distance > 0.001f) Face(Angles.Of(gap));
        Object.Position = distance <= step ? goal : Object.Position + gap / distance * step;
        if (distance > step) return;
        _now.Phase = Phase.Walk;
        TellWaypoints();
    }

    private void Walk(float step)
    {
        _now.Way += _now.Forward ? step : -step;
        Place();
        TellWaypoints();
        if (_now.Phase != Phase.Walk) return;
        if (_now.Forward ? _now.Way >= _line.Length : _now.Way <= 0) Turn();
    }

    private void Turn()
    {
        var over = _now.Forward ? _now.Way - _line.Length : -_now.Way;
        switch (Loop)
        {
            case PathLoop.Loop:
                (_now.Way, _now.Next) = (over, 1);
                break;
            case PathLoop.PingPong or PathLoop.Yoyo:
                _now.Forward = !_now.Forward;
                _now.Way = _now.Forward ? over : _line.Length - over;
                _now.Next = _now.Forward ? 1 : _line.WaypointCount - 2;
                break;
            case PathLoop.Random:
                _now.Next = Rng.Play.Range(0, _line.WaypointCount);
                (_now.Way, _now.Phase) = (_line.WayTo(_now.Next), Phase.Approach);
                break;
            default:
                _now.Phase = Phase.Idle;
                Arrived?.Invoke();
                break;
        }
    }

    private void Place()
    {
        var length = _line.Length;
        var way = Ease == Ease.Linear || length <= 0 ? _now.Way : Ease.At(Math.Clamp(_now.Way / length, 0, 1)) * length;
        Object.Position = _line.At(way, out var heading);
        if (Turns) Face(_now.Forward ? heading : heading + 180);
    }

    private void Face(float heading)
    {
        var goal = heading - 90 - HeadingOffset;
        Object.Rotation = TurnSpeed > 0 ? Angles.MoveTowards(Object.Rotation, goal, TurnSpeed * Time.Delta * Object.TimeScale) : goal;
    }

    private void TellWaypoints()
    {
        // A call may start another path: then this one's points are past.
        var start = _starts;
        while (_starts == start && _now.Phase == Phase.Walk && _now.Next >= 0 && _now.Next < _line.WaypointCount)
        {
            var at = _line.WayTo(_now.Next);
            if (_now.Forward ? _now.Way < at : _now.Way > at) return;
            var reached = _now.Next;
            _now.Next += _now.Forward ? 1 : -1;
            Waypoints.Invoke(reached);
            for (var i = 0; i < _calls.Count; i++)
                if (_calls[i].Waypoint == reached) _calls[i].Call();
        }
    }

    private struct Travel
    {
        public bool HasLine;
        public Phase Phase;
        public float Way;
        public float Pace;
        public int Next;
        public bool Forward;
        public double PausedUntil;
    }
}
