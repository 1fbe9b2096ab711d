/*
 * Keeps the list of running tweens and offers the ways to start them. Start puts a job into All,
 * Step moves each on by its own clock, and a sweep at the end of Step takes out what has ended and
 * puts it away for its next use. Ending a tween only marks it, so it stays in All until that sweep
 * or a Reset. Beside the list, each scene object counts the tweens that belong to it or its
 * behaviours, through Link and Unlink, so that searches for things without any can be skipped.
 */
using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Starts tweens and moves all of them on, after the routines of a step.</summary>
public static class Tweens
{
    /// <summary>
    /// Handlers may start or end tweens while this is walked, so the loops go by index and not by
    /// foreach.
    /// </summary>
    private static readonly List<TweenJob> All = new(330);
    private static readonly Blend<float> Numbers = new(Maths.Lerp, (a, b) => MathF.Abs(b - a));
    private static readonly Blend<Vector2> Places = new((a, b, t) => a + (b - a) * t, Vector2.Distance);
    /// <summary>
    /// Has no distance, so BySpeed leaves the length of a colour tween as it was.
    /// </summary>
    private static readonly Blend<Colour> Colours = new(Colour.Between);
    /// <summary>
    /// The sum is done in double, as a float holds only about seven digits. Halves round to the
    /// even number: from 0 to 5, half the way gives 2.
    /// </summary>
    private static readonly Blend<long> Counts = new((a, b, t) => a + (long)Math.Round((b - a) * (double)t), (a, b) => Math.Abs(b - a));

    /// <summary>
    /// Counts those that have ended since the last sweep too.
    /// </summary>
    public static int Running => All.Count;

    /// <summary>
    /// The To overloads set no target, so such a tween ends with no object and KillAll cannot find
    /// it unless For is called.
    /// </summary>
    public static Tween To(Func<float> get, Action<float> set, float end, float seconds) => To(get, set, end, seconds, Numbers);

    public static Tween To(Func<Vector2> get, Action<Vector2> set, Vector2 end, float seconds) => To(get, set, end, seconds, Places);

    public static Tween To(Func<Colour> get, Action<Colour> set, Colour end, float seconds) => To(get, set, end, seconds, Colours);

    /// <summary>Whole numbers count through rounded steps.</summary>
    public static Tween To(Func<long> get, Action<long> set, long end, float seconds) => To(get, set, end, seconds, Counts);

    /// <summary>
    /// The lambdas capture nothing and get the thing handed in, so no new delegate is made for each
    /// call.
    /// </summary>
    public static Tween MoveTo(this SceneObject thing, Vector2 end, float seconds) =>
        Move(thing, o => ((SceneObject)o).Position, (o, v) => ((SceneObject)o).Position = v, end, seconds, Places);

    public static Tween MoveLocalTo(this SceneObject thing, Vector2 end, float seconds) =>
        Move(thing, o => ((SceneObject)o).LocalPosition, (o, v) => ((SceneObject)o).LocalPosition = v, end, seconds, Places);

    public static Tween ScaleTo(this SceneObject thing, Vector2 end, float seconds) =>
        Move(thing, o => ((SceneObject)o).LocalScale, (o, v) => ((SceneObject)o).LocalScale = v, end, seconds, Places);

    public static Tween ScaleTo(this SceneObject thing, float end, float seconds) => thing.ScaleTo(new Vector2(end), seconds);

    /// <summary>Counts up or down to an angle of its own space, through as many rounds as lie between.</summary>
    public static Tween TurnTo(this SceneObject thing, float end, float seconds) =>
        Move(thing, o => ((SceneObject)o).LocalRotation, (o, v) => ((SceneObject)o).LocalRotation = v, end, seconds, Numbers);

    /// <summary>Turns to an angle of the world, the shorter way round.</summary>
    public static Tween TurnShortest(this SceneObject thing, float angle, float seconds) =>
        thing.TurnTo(thing.LocalRotation + Angles.Difference(thing.Rotation, angle), seconds);

    public static Tween TintTo(this ITinted thing, Colour end, float seconds) =>
        Move(thing, o => ((ITinted)o).Tint, (o, v) => ((ITinted)o).Tint = v, end, seconds, Colours);

    /// <summary>
    /// Puts the alpha into the tint of the moment, so a colour changed meanwhile by others is kept.
    /// </summary>
    public static Tween FadeTo(this ITinted thing, float alpha, float seconds) =>
        Move(thing, o => ((ITinted)o).Tint.A, (o, v) => ((ITinted)o).Tint = ((ITinted)o).Tint.WithAlpha(v), alpha, seconds, Numbers);

    /// <summary>Moves along a line through points, in the world. Who faces the way has its top ahead, or what lies so many degrees beside it.</summary>
    public static Tween MoveThrough(
        this SceneObject thing, IReadOnlyList<Vector2> points, float seconds, PathKind kind = PathKind.CatmullRom, bool faceWay = false,
        float headingOffset = 0) =>
        Start(PathTween.Of(thing, points, kind, faceWay ? headingOffset : null, seconds)).For(thing);

    /// <summary>Shakes around where the thing is, weaker and weaker.</summary>
    public static Tween Shake(this SceneObject thing, float strength, float seconds) => thing.Shake(new Vector2(strength), seconds);

    public static Tween Shake(this SceneObject thing, Vector2 strength, float seconds)
    {
        // From its own place, not from where an earlier shake has thrown it just now.
        for (var i = All.Count - 1; i >= 0; i--)
            if (i < All.Count && All[i] is ShakeTween { Finished: false } shake && shake.Shakes(thing)) shake.Kill();
        // Of reads the place of the thing, so it must come after the kills, which have put it
        // back.
        return Start(ShakeTween.Of(thing, strength, seconds)).For(thing);
    }

    /// <summary>
    /// Returns the sequence itself rather than a handle, as Append, Join and the like are only
    /// found there.
    /// </summary>
    public static TweenSequence Sequence() => Start(new TweenSequence());

    /// <summary>Calls once after a time; the handle cancels.</summary>
    public static Tween Later(float seconds, Action action, Clock? clock = null) =>
        To(() => 0f, _ => { }, 0, seconds).On(clock ?? Clock.Game).WhenDone(action);

    /// <summary>Ends all that belong to a target, where they are.</summary>
    public static void KillAll(object target)
    {
        // A quick way out for objects without tweens. A target that is neither a scene object nor
        // a behaviour has no count and is always searched for.
        if (HolderOf(target) is { TweenCount: 0 }) return;
        // Goes from the back and checks the index again each time, since a handler called by Kill
        // may change the list.
        for (var i = All.Count - 1; i >= 0; i--)
            if (i < All.Count && ReferenceEquals(All[i].Target, target)) All[i].Kill();
    }

    /// <summary>Brings all that belong to a target to their ends.</summary>
    public static void CompleteAll(object target)
    {
        for (var i = All.Count - 1; i >= 0; i--)
            if (i < All.Count && ReferenceEquals(All[i].Target, target)) All[i].Complete();
    }

    /// <summary>
    /// Compares holders, so tweens that target a behaviour of the thing end as well. The children
    /// are visited even if the thing's own count is 0, as each has its own.
    /// </summary>
    internal static void KillTree(SceneObject thing)
    {
        if (thing.TweenCount > 0)
            for (var i = All.Count - 1; i >= 0; i--)
                if (i < All.Count && HolderOf(All[i].Target) == thing) All[i].Kill();
        for (var i = 0; i < thing.Children.Count; i++) KillTree(thing.Children[i]);
    }

    internal static void Step()
    {
        // Fixed beforehand, so that tweens started by handlers in this step first move in the
        // next.
        var end = All.Count;
        for (var i = 0; i < end; i++)
        {
            var tween = All[i];
            // An owned tween is moved by its sequence; moving it here too would run it twice as
            // fast.
            if (tween.Finished || tween.Owned) continue;
            // Checked before moving on, so that nothing is written to a destroyed object.
            if (tween.Target is SceneObject { Destroyed: true } or Behaviour { Destroyed: true })
            {
                tween.Kill();
                continue;
            }
            try { tween.Advance(tween.Clock.Delta); }
            catch (Exception e)
            {
                // A tween that throws is logged and ended, and the rest of the step goes on. If it
                // was a handler that threw, the tween has ended already and Kill does nothing.
                Log.Error(e, $"A tween of {tween.Target}");
                tween.Kill();
            }
        }
        // Only after the loop, as taking tweens out during it would shift the indices.
        All.RemoveAll(Ended);
    }

    internal static void StopForSceneChange()
    {
        for (var i = All.Count - 1; i >= 0; i--)
            if (i < All.Count && !All[i].Lasts) All[i].Kill();
    }

    /// <summary>
    /// Must be matched by one Unlink: For unlinks the old target before it links the new, and the
    /// end of a tween unlinks the last.
    /// </summary>
    internal static void Link(TweenJob tween)
    {
        if (!tween.Finished && HolderOf(tween.Target) is { } holder) holder.TweenCount++;
    }

    /// <summary>
    /// Does nothing without a target, as on the first For, and never takes the count below 0.
    /// </summary>
    internal static void Unlink(TweenJob tween)
    {
        if (HolderOf(tween.Target) is { TweenCount: > 0 } holder) holder.TweenCount--;
    }

    internal static void Reset()
    {
        // Walks a copy, since handlers may add to All while it runs.
        foreach (var tween in All.ToArray()) tween.Kill();
        All.Clear();
    }

    /// <summary>
    /// More than a test: it also puts away what has ended, so it must run just once for each tween
    /// that is taken out.
    /// </summary>
    private static readonly Predicate<TweenJob> Ended = tween =>
    {
        // Leaves the list but is not put away, for its sequence still holds it and it must not be
        // used for something else.
        if (tween.Owned) return true;
        if (!tween.Finished) return false;
        tween.PutAway();
        return true;
    };

    /// <summary>
    /// The two delegates themselves serve as source and sink, and the lambdas only cast and call
    /// them. This lets ValueTween treat them like the things handed to Move.
    /// </summary>
    private static Tween To<T>(Func<T> get, Action<T> set, T end, float seconds, Blend<T> blend) =>
        Start(ValueTween<T>.Of(get, o => ((Func<T>)o)(), set, (o, v) => ((Action<T>)o)(v), end, seconds, blend));

    /// <summary>
    /// The thing is source, sink and target in one, so the tween ends with it.
    /// </summary>
    private static Tween Move<T>(object thing, Func<object, T> get, Action<object, T> set, T end, float seconds, Blend<T> blend) =>
        Start(ValueTween<T>.Of(thing, get, thing, set, end, seconds, blend)).For(thing);

    /// <summary>
    /// A behaviour stands for the object it sits on; for anything else, null included, there is no
    /// holder.
    /// </summary>
    private static SceneObject? HolderOf(object? target) => target as SceneObject ?? (target as Behaviour)?.Object;

    /// <summary>
    /// Only lists the job. Its value is first read and written when a later Step or a direct call
    /// such as Complete moves it.
    /// </summary>
    private static T Start<T>(T tween) where T : TweenJob
    {
        All.Add(tween);
        return tween;
    }
}
