using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A bullet that throws streaks of light: each grows at its head while its tail is eaten, and hurts all along.</summary>
public abstract class StreakBullet : Behaviour
{
    protected const int PointCount = 16;

    private const float Radius = 0.2f;

    /// <summary>Lays a streak's points out, from its start.</summary>
    protected static void Trace(List<Vector2> points, Vector2 step)
    {
        points.Clear();
        for (var i = 0; i < PointCount; i++) points.Add(step * i);
    }

    protected static void Vanish(LineDrawer shown, EdgeShape shape)
    {
        shown.Clear();
        (shape.Enabled, shape.Radius) = (false, Radius);
    }

    /// <summary>Eats a streak from its tail.</summary>
    protected static IEnumerator Eat(List<Vector2> points, LineDrawer shown, EdgeShape shape, float secondsPerPoint)
    {
        while (points.Count > 0)
        {
            yield return Wait.Seconds(secondsPerPoint);
            points.RemoveAt(0);
            shown.Clear();
            shown.Points.AddRange(points);
            shape.Cover(shown.Points);
        }

        shape.Enabled = false;
    }

    /// <summary>The tail's part, begun when the head has gone so far.</summary>
    protected abstract IEnumerator Hide(List<Vector2> points);

    // The tail eats the same points, so the head stops before the end.
    protected IEnumerator Draw(List<Vector2> points, LineDrawer shown, EdgeShape shape, float secondsPerPoint, int pointsBeforeTail, SceneObject? head = null)
    {
        shown.Clear();
        shown.Points.Add(points[0]);
        for (var i = 1; i < points.Count - 1; i++)
        {
            yield return Wait.Seconds(secondsPerPoint);
            if (i >= points.Count) break;

            shown.Points.Add(points[i]);
            if (head != null) head.LocalPosition = points[i];
            shape.Cover(shown.Points);
            shape.Enabled = true;
            if (i == pointsBeforeTail) _ = Run(Hide(points));
        }
    }
}
