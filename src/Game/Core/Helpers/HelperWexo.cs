using System.Collections;

namespace Quorvel.Game.Core;

/// <summary>Turns things towards a place little by little, and waits for what battles wait for.</summary>
public static class HelperWexo
{
    // Close enough to count as turned.
    private const float TurnedDegrees = 8;

    /// <summary>Pictures of enemies look down: their underside turns to the direction. Call it each step.</summary>
    public static void LookAtToDirection(Vector2 diretion, SceneObject objLookAt, float speedLockAt) =>
        Turn(objLookAt, HelperWexopp.FacingAngle(diretion), speedLockAt);

    /// <summary>The same, but never further than this to either side of straight down.</summary>
    public static void LookAtToDirectionClamp(Vector2 diretion, SceneObject objLookAt, float clampValue, float speedLockAt) =>
        Turn(objLookAt, Math.Clamp(HelperWexopp.FacingAngle(diretion), -clampValue, clampValue), speedLockAt);

    public static void LookAtToPosition(Vector2 position, SceneObject objLookAt, float speedRotate) =>
        LookAtToDirection(position - objLookAt.Position, objLookAt, speedRotate);

    public static IEnumerator DOLocalRotateQuaternion(float endValue, float speedRotate, SceneObject objLookAt, Action actionComplete)
    {
        while (true)
        {
            yield return null;
            var left = Angles.Difference(objLookAt.LocalRotation, endValue);
            if (MathF.Abs(left) <= TurnedDegrees) break;
            objLookAt.LocalRotation += left * MathF.Min(1, Time.Delta * speedRotate);
        }

        actionComplete();
    }

    /// <summary>The point so far from another; the direction has the length 1.</summary>
    public static Vector2 GetPointDistanceFromObject(float distance, Vector2 direction, Vector2 fromPoint) =>
        fromPoint + direction + (distance - 1) * Vector2.Normalize(direction);

    /// <summary>A direction turned clockwise, as seen on screen.</summary>
    public static Vector2 GetDirectionFromAngle_2(Vector2 vectorP, float angle) => Vector2.Normalize(Angles.Turn(vectorP, -angle));

    public static Vector2 GetDirectionFromAngle(Vector2 vectorP, float angle) => GetDirectionFromAngle_2(vectorP, angle);

    public static IEnumerator StartAction(Action action, float time)
    {
        yield return Wait.RealSeconds(time);
        action();
    }

    public static IEnumerator StartAction(Action action, Func<bool> condition)
    {
        yield return Wait.Until(condition);
        action();
    }

    /// <summary>Repeats an action until a condition holds, which is asked before each time.</summary>
    public static IEnumerator StartThread(Action action, Func<bool> conditionStop, Action? actionStop, float time)
    {
        while (true)
        {
            yield return Wait.RealSeconds(time);
            if (conditionStop()) break;
            action();
        }

        actionStop?.Invoke();
    }

    /// <summary>Repeats an action fifty times a second; the last second of the time belongs to the ending.</summary>
    public static IEnumerator StartThread(Action action, float timeToStop, Action? actionStop)
    {
        for (var ticks = 1; ticks * 0.02f < timeToStop - 1; ticks++)
        {
            yield return Wait.RealSeconds(0.02f);
            action();
        }

        yield return Wait.RealSeconds(0.02f);
        actionStop?.Invoke();
    }

    /// <summary>Runs even if whoever asked is gone by then.</summary>
    public static void StartActionNotUseCorutines(Action action, float time) =>
        CoroutineChain.StartUnstoppable().Wait(time, Clock.Real).Call(action);

    /// <summary>Swaps places at random, as often as the list is long.</summary>
    public static IList<T> DisruptiveList<T>(IList<T> array)
    {
        for (var i = 0; i < array.Count; i++)
        {
            var (a, b) = (Rng.Play.Range(0, array.Count), Rng.Play.Range(0, array.Count));
            (array[a], array[b]) = (array[b], array[a]);
        }

        return array;
    }

    private static void Turn(SceneObject thing, float angle, float speed) =>
        thing.Rotation += Angles.Difference(thing.Rotation, angle) * MathF.Min(1, Time.Delta * speed);
}
