namespace Quorvel.Engine;

/// <summary>Chooses what a thing shows from what happens to it: triggers, flags and numbers lead from pose to pose.</summary>
public sealed class Poses : Behaviour
{
    private const float SecondsWithoutClip = 0.5f;

    // A mark on a clip's last moment comes before the pose is left, whoever is updated first.
    private const float Grace = 2.5f * Time.StepSeconds;

    /// <summary>The poses to choose from: of a template that many share, else those of this object.</summary>
    public PoseSet? Set;

    private readonly List<string> _triggers = new(4);
    private readonly Dictionary<string, float> _numbers = [];
    private readonly List<string> _expected = [];
    private readonly Listeners<Pose> _entered = new();
    private PoseSet? _set;
    private IPosed? _shown;
    private float _time;
    private float _seconds;
    private int _nextMark;

    /// <summary>None without a set.</summary>
    public Pose? Current { get; private set; }

    public event Action<Pose> Entered { add => _entered.Add(value); remove => _entered.Remove(value); }

    /// <summary>
    /// Stays pending until a pose takes it. Name the method that the pose's marks are to call, and it is called at the pose's end at the latest, or after half
    /// a second when no pose answers: a forgotten mark stops no fight.
    /// </summary>
    public void Trigger(string name, string expectedCall = "")
    {
        if (!_triggers.Contains(name)) _triggers.Add(name);
        if (expectedCall.Length > 0) _expected.Add(expectedCall);
        if (!Choose() && expectedCall.Length > 0) DelayWith(SecondsWithoutClip, expectedCall, CallForgotten);
    }

    public void SetFlag(string name, bool on) => SetNumber(name, on ? 1 : 0);

    public bool Flag(string name) => Number(name) != 0;

    public void SetNumber(string name, float value)
    {
        if (Number(name) == value) return;
        _numbers[name] = value;
        Choose();
    }

    public float Number(string name) => _numbers.GetValueOrDefault(name);

    /// <summary>Goes to a pose whatever leads there; false when there is none of that name.</summary>
    public bool Play(string pose)
    {
        if (_set?.Find(pose) is not { } found) return false;
        Enter(found);
        return true;
    }

    /// <summary>The current pose from its start.</summary>
    public void Replay()
    {
        if (Current != null) Enter(Current);
    }

    /// <summary>All triggers, flags and numbers as at the beginning, and the first pose.</summary>
    public void Reset()
    {
        _triggers.Clear();
        _numbers.Clear();
        _expected.Clear();
        Begin();
    }

    /// <summary>Another set, whole; pending triggers and flags stay.</summary>
    public void Use(PoseSet? set)
    {
        _set = set;
        Begin();
        Choose();
    }

    protected override void OnEnable()
    {
        _shown = Object.GetInChildren<IPosed>(alsoInactive: true);
        if (_shown is Rig rig) rig.Marked += Heard;
        _set = Set.OrNull() ?? Get<PoseSet>();
        Reset();
    }

    protected override void OnDisable()
    {
        _entered.EndStay();
        Current = null;
    }

    protected override void OnUpdate()
    {
        if (Current != null && _triggers.Count > 0) TakeWaiting();
        if (Current is not { } pose) return;
        _time += Time.Delta * Object.TimeScale;
        TellMarks(pose.Marks);
        if (pose != Current || _time < (pose.Loops ? _seconds : _seconds + Grace)) return;
        if (pose.Loops) (_time, _nextMark) = (_time - _seconds, 0);
        else Leave(pose);
    }

    private void Begin()
    {
        Current = null;
        if (_set is { Poses: [var first, ..] }) Enter(first);
    }

    private void Leave(Pose pose)
    {
        while (_expected.Count > 0) CallForgotten(_expected[0]);
        if (pose == Current) Enter(_set!.Find(pose.Next) ?? _set.Poses[0]);
        Choose();
    }

    /// <summary>True when some pose is wanted, whether it is entered now or already shows.</summary>
    private bool Choose()
    {
        if (_set == null || !InPlay) return false;
        foreach (var pose in _set.Poses)
        {
            var trigger = PendingFor(pose);
            if ((trigger == null && (pose.On.Length > 0 || pose.If.Length == 0)) || !pose.CanFollow(Current) || !pose.Holds(this)) continue;
            if (trigger != null) _triggers.Remove(trigger);
            if (trigger != null || pose != Current) Enter(pose);
            return true;
        }
        // What held the current pose is over.
        if (Current is { If.Length: > 0 } held && !held.Holds(this)) Enter(_set.Find(held.Next) ?? _set.Poses[0]);
        return false;
    }

    /// <summary>A trigger whose pose could not follow the one before may lead on from this one, unless a condition holds it.</summary>
    private void TakeWaiting()
    {
        foreach (var pose in _set!.Poses)
        {
            if (pose == Current && pose.If.Length > 0) return;
            if (PendingFor(pose) is not { } trigger || !pose.CanFollow(Current) || !pose.Holds(this)) continue;
            _triggers.Remove(trigger);
            Enter(pose);
            return;
        }
    }

    private string? PendingFor(Pose pose)
    {
        foreach (var trigger in pose.On)
            if (_triggers.Contains(trigger)) return trigger;
        return null;
    }

    private void Enter(Pose pose)
    {
        Current = pose;
        (_time, _nextMark) = (0, 0);
        var shown = _shown?.Show(pose.Clip.Length > 0 ? pose.Clip : pose.Name, pose.Loops, pose.Speed) ?? 0;
        _seconds = pose.Seconds > 0 ? pose.Seconds : shown > 0 ? shown : SecondsWithoutClip;
        foreach (var name in pose.Tweens)
            if (Object.Find(name) is { } moved)
                foreach (var behaviour in moved.Behaviours.Each())
                    if (behaviour is TweenPart tween) tween.Restart();
        _entered.Tell(pose);
    }

    /// <summary>Marks of one moment are all told, though the first may lead to another pose.</summary>
    private void TellMarks(PoseMark[] marks)
    {
        var first = _nextMark;
        while (_nextMark < marks.Length && marks[_nextMark].Time <= _time) _nextMark++;
        for (var (i, end) = (first, _nextMark); i < end && InPlay; i++) Tell(marks[i].Call);
    }

    private void Tell(string call)
    {
        _expected.Remove(call);
        MarkCalls.Call(Object, call);
    }

    // The rig has called the method itself.
    private void Heard((RigPlay Play, string Mark) told) => _expected.Remove(told.Mark);

    private void CallForgotten(string call)
    {
        if (_expected.Remove(call)) MarkCalls.Call(Object, call);
    }
}
