using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Starts tweens and moves all of them on, after the routines of a step.</summary>
public static class Tweens
{
    private static readonly List<Tween> All = new(330);

    public static int Running => All.Count;

    public static Tween<float> To(Func<float> get, Action<float> set, float end, float seconds) =>
        Start(new Tween<float>(get, set, end, seconds, float.Lerp, (a, b) => MathF.Abs(b - a)));

    public static Tween<Vector2> To(Func<Vector2> get, Action<Vector2> set, Vector2 end, float seconds) =>
        Start(new Tween<Vector2>(get, set, end, seconds, (a, b, t) => a + (b - a) * t, Vector2.Distance));

    public static Tween<Colour> To(Func<Colour> get, Action<Colour> set, Colour end, float seconds) =>
        Start(new Tween<Colour>(get, set, end, seconds, Colour.Between));

    /// <summary>Whole numbers count through rounded steps.</summary>
    public static Tween<long> To(Func<long> get, Action<long> set, long end, float seconds) =>
        Start(new Tween<long>(get, set, end, seconds, (a, b, t) => a + (long)Math.Round((b - a) * (double)t), (a, b) => Math.Abs(b - a)));

    public static Tween<Vector2> MoveTo(this SceneObject thing, Vector2 end, float seconds)
    {
        var tween = To(() => thing.Position, v => thing.Position = v, end, seconds);
        tween.For(thing);
        return tween;
    }

    public static Tween<Vector2> MoveLocalTo(this SceneObject thing, Vector2 end, float seconds)
    {
        var tween = To(() => thing.LocalPosition, v => thing.LocalPosition = v, end, seconds);
        tween.For(thing);
        return tween;
    }

    public static Tween<Vector2> ScaleTo(this SceneObject thing, Vector2 end, float seconds)
    {
        var tween = To(() => thing.LocalScale, v => thing.LocalScale = v, end, seconds);
        tween.For(thing);
        return tween;
    }

    public static Tween<Vector2> ScaleTo(this SceneObject thing, float end, float seconds) => thing.ScaleTo(new Vector2(end), seconds);

    /// <summary>Turns by the way given, also past 360 degrees.</summary>
    public static Tween<float> TurnTo(this SceneObject thing, float end, float seconds)
    {
        var tween = To(() => thing.LocalRotation, v => thing.LocalRotation = v, end, seconds);
        tween.For(thing);
        return tween;
    }

    public static Tween<Colour> TintTo(this ITinted thing, Colour end, float seconds)
    {
        var tween = To(() => thing.Tint, v => thing.Tint = v, end, seconds);
        tween.For(thing);
        return tween;
    }

    public static Tween<float> FadeTo(this ITinted thing, float alpha, float seconds)
    {
        var tween = To(() => thing.Tint.A, v => thing.Tint = thing.Tint.WithAlpha(v), alpha, seconds);
        tween.For(thing);
        return tween;
    }

    /// <summary>Moves along a line through points, in the world.</summary>
    public static Tween<float> MoveThrough(this SceneObject thing, IReadOnlyList<Vector2> points, float seconds, PathKind kind = PathKind.CatmullRom, bool faceWay = false)
    {
        var way = 0f;
        var line = new PathLine(points, kind, closed: false);
        var tween = To(() => way, v =>
        {
            way = v;
            thing.Position = line.At(v, out var heading);
            if (faceWay) thing.Rotation = heading - 90;
        }, line.Length, seconds);
        tween.For(thing);
        return tween;
    }

    /// <summary>Shakes around where the thing is, weaker and weaker.</summary>
    public static Tween<float> Shake(this SceneObject thing, float strength, float seconds)
    {
        var rest = thing.LocalPosition;
        var left = 1f;
        var tween = To(() => left, v =>
        {
            left = v;
            thing.LocalPosition = rest + new Vector2(Rng.Looks.Range(-1f, 1f), Rng.Looks.Range(-1f, 1f)) * strength * v;
        }, 0, seconds);
        tween.For(thing);
        tween.WhenEnded(() => thing.LocalPosition = rest);
        return tween;
    }

    public static TweenSequence Sequence() => Start(new TweenSequence());

    /// <summary>Calls once after a time; the handle cancels.</summary>
    public static Tween Later(float seconds, Action action, Clock? clock = null) =>
        Sequence().Wait(seconds).On(clock ?? Clock.Game).WhenDone(action);

    /// <summary>Ends all that belong to a target, where they are.</summary>
    public static void KillAll(object target)
    {
        if (HolderOf(target) is { TweenCount: 0 }) return;
        for (var i = All.Count - 1; i >= 0; i--)
            if (i < All.Count && ReferenceEquals(All[i].Target, target)) All[i].Kill();
    }

    /// <summary>Brings all that belong to a target to their ends.</summary>
    public static void CompleteAll(object target)
    {
        for (var i = All.Count - 1; i >= 0; i--)
            if (i < All.Count && ReferenceEquals(All[i].Target, target)) All[i].Complete();
    }

    internal static void KillTree(SceneObject thing)
    {
        if (thing.TweenCount > 0)
            for (var i = All.Count - 1; i >= 0; i--)
                if (i < All.Count && HolderOf(All[i].Target) == thing) All[i].Kill();
        for (var i = 0; i < thing.Children.Count; i++) KillTree(thing.Children[i]);
    }

    internal static void Step()
    {
        var end = All.Count;
        for (var i = 0; i < end; i++)
        {
            var tween = All[i];
            if (tween.Finished || tween.Owned) continue;
            if (tween.Target is SceneObject { Destroyed: true } or Behaviour { Destroyed: true })
            {
                tween.Kill();
                continue;
            }
            try { tween.Advance(tween.Clock.Delta); }
            catch (Exception e)
            {
                Log.Error(e, $"A tween of {tween.Target}");
                tween.Kill();
            }
        }
        All.RemoveAll(Ended);
    }

    internal static void StopForSceneChange()
    {
        for (var i = All.Count - 1; i >= 0; i--)
            if (i < All.Count && !All[i].Lasts) All[i].Kill();
    }

    internal static void Adopt(Tween tween) => tween.Owned = true;

    internal static void Link(Tween tween)
    {
        if (!tween.Finished && HolderOf(tween.Target) is { } holder) holder.TweenCount++;
    }

    internal static void Unlink(Tween tween)
    {
        if (HolderOf(tween.Target) is { TweenCount: > 0 } holder) holder.TweenCount--;
    }

    internal static void Reset()
    {
        foreach (var tween in All.ToArray()) tween.Kill();
        All.Clear();
    }

    private static readonly Predicate<Tween> Ended = tween => tween.Finished || tween.Owned;

    private static SceneObject? HolderOf(object? target) => target as SceneObject ?? (target as Behaviour)?.Object;

    private static T Start<T>(T tween) where T : Tween
    {
        All.Add(tween);
        return tween;
    }
}
