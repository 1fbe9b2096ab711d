using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A crooked eight of straight lines around a place, flown at an even pace for ever.</summary>
public sealed class FigureOfEight
{
    private static readonly Vector2[] Corners = [default, new(-1, 1), new(-1, -1), default, new(1, 1), new(1, -1), default];

    private readonly Vector2[] _points = new Vector2[Corners.Length];
    private float _length;

    /// <summary>Each corner draws its own distances from the middle.</summary>
    public void Draw(Vector2 middle, Vector2 least, Vector2 most)
    {
        _length = 0;
        for (var i = 0; i < _points.Length; i++)
        {
            _points[i] = middle + Corners[i] * new Vector2(Rng.Play.Range(least.X, most.X), Rng.Play.Range(least.Y, most.Y));
            if (i > 0) _length += Vector2.Distance(_points[i - 1], _points[i]);
        }
    }

    public IEnumerator Fly(SceneObject thing, float secondsOfLap)
    {
        for (var next = 1; _length > 0;)
        {
            thing.Position = BossAim.Approach(thing.Position, _points[next], _length / secondsOfLap * Time.Delta);
            if (thing.Position == _points[next]) next = next % (_points.Length - 1) + 1;
            yield return null;
        }
    }
}
