/*
 * Holds the kinds of tween that are used again: for one value, for a path and for a shake. Each Of
 * takes a resting job and fills it in; the base class then calls Capture once, before the first
 * Show, and Show with an eased share each time it moves on. PutAway clears the job and hands it
 * back to its Resting store. What belongs to one use must therefore be set anew in Of or cleared
 * in PutAway, or it leaks into the next.
 */
using System.Numerics;

namespace Quorvel.Engine;

/// <summary>How values of a type are blended, and how far apart two are.</summary>
internal sealed record Blend<T>(Func<T, T, float, T> Between, Func<T, T, float>? Distance = null);

/// <summary>Moves one value from where it is to an end. Reading and writing are handed their subjects, so that they need capture nothing.</summary>
internal sealed class ValueTween<T> : TweenJob
{
    /// <summary>
    /// A static of a generic class exists once for each T, so floats and vectors rest in separate
    /// stores.
    /// </summary>
    private static readonly Spares<ValueTween<T>> Resting = new(64);

    /// <summary>
    /// All that belongs to one use sits in this struct, so that one assignment replaces or drops
    /// the whole of it.
    /// </summary>
    private Course _now;

    /// <summary>
    /// The start is not read here but in Capture, so a delayed tween sets off from where the value
    /// is once the delay is over.
    /// </summary>
    public static ValueTween<T> Of(object source, Func<object, T> get, object sink, Action<object, T> set, T end, float seconds, Blend<T> blend)
    {
        var tween = Resting.Take();
        tween._now = new Course { Source = source, Get = get, Sink = sink, Set = set, End = end, Blend = blend };
        tween.Duration = seconds;
        return tween;
    }

    public void StartFrom(T start) => (_now.From, _now.HasFixedStart) = (start, true);

    /// <summary>
    /// Sets a length at once, which a sequence needs when the tween is inserted; Capture measures
    /// again from the true start. A way of 300 at speed 100 takes 3 seconds.
    /// </summary>
    internal override void TakeSpeed(float unitsPerSecond)
    {
        _now.Speed = unitsPerSecond;
        Duration = Length(_now.HasFixedStart ? _now.From : _now.Get(_now.Source));
    }

    internal override void PutAway()
    {
        base.PutAway();
        _now = default;
        // Comes last, so that what rests is already cleared when the next Of takes it.
        Resting.Put(this);
    }

    private protected override void Capture()
    {
        if (!_now.HasFixedStart) _now.From = _now.Get(_now.Source);
        if (_now.Speed > 0) Duration = Length(_now.From);
    }

    /// <summary>
    /// The share may lie outside 0 to 1 with the back and elastic eases, so Between must cope with
    /// that.
    /// </summary>
    private protected override void Show(float share) => _now.Set(_now.Sink, _now.Blend.Between(_now.From, _now.End, share));

    /// <summary>
    /// Without a Distance, the speed has no effect and the length given in seconds stays.
    /// </summary>
    private float Length(T from) => _now.Blend.Distance is { } distance ? distance(from, _now.End) / _now.Speed : Duration;

    private struct Course
    {
        public object Source, Sink;
        public Func<object, T> Get;
        public Action<object, T> Set;
        public Blend<T> Blend;
        public T From, End;
        public float Speed;
        public bool HasFixedStart;
    }
}

/// <summary>Moves a thing along a line through points.</summary>
internal sealed class PathTween : TweenJob
{
    private static readonly Spares<PathTween> Resting = new(16);

    private readonly PathLine _line = new();
    private SceneObject _thing = null!;
    private float? _headingOffset;

    /// <param name="headingOffset">None: it does not turn with its way.</param>
    public static PathTween Of(SceneObject thing, IReadOnlyList<Vector2> points, PathKind kind, float? headingOffset, float seconds)
    {
        var tween = Resting.Take();
        // The line object stays with the job and is traced anew for each use.
        tween._line.Trace(points, kind, closed: false);
        (tween._thing, tween._headingOffset, tween.Duration) = (thing, headingOffset, seconds);
        return tween;
    }

    internal override void TakeSpeed(float unitsPerSecond) => Duration = _line.Length / unitsPerSecond;

    internal override void PutAway()
    {
        base.PutAway();
        _thing = null!;
        Resting.Put(this);
    }

    private protected override void Capture() { }

    private protected override void Show(float share)
    {
        _thing.Position = _line.At(share * _line.Length, out var heading);
        // With no offset, a heading of 90 leaves the thing at rotation 0.
        if (_headingOffset is { } offset) _thing.Rotation = heading - 90 - offset;
    }
}

/// <summary>Shakes a thing weaker and weaker, and puts it back however it ends.</summary>
internal sealed class ShakeTween : TweenJob
{
    private static readonly Spares<ShakeTween> Resting = new(16);

    private SceneObject _thing = null!;
    private Vector2 _rest, _strength;

    public static ShakeTween Of(SceneObject thing, Vector2 strength, float seconds)
    {
        var tween = Resting.Take();
        tween._thing = thing;
        // Read at creation, not in Capture: this is the place that each Show scatters around and
        // OnEnd restores.
        tween._rest = thing.LocalPosition;
        tween._strength = strength;
        tween.Duration = seconds;
        return tween;
    }

    public bool Shakes(SceneObject thing) => _thing == thing;

    internal override void PutAway()
    {
        base.PutAway();
        _thing = null!;
        Resting.Put(this);
    }

    private protected override void Capture() { }

    /// <summary>
    /// The throw shrinks with the share: a strength of 10 at share 0.25 gives at most 7.5 on each
    /// axis, and at 1 nothing.
    /// </summary>
    private protected override void Show(float share) =>
        _thing.LocalPosition = _rest + new Vector2(Rng.Looks.Range(-1f, 1f), Rng.Looks.Range(-1f, 1f)) * _strength * (1 - share);

    /// <summary>
    /// Runs on Kill as well as at the end, before the handlers are told, so they find the thing
    /// back in its place.
    /// </summary>
    private protected override void OnEnd() => _thing.LocalPosition = _rest;
}
