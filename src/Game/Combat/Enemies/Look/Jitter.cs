using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Which way a thing is shaken. Both shakes sideways too.</summary>
public enum JitterDir { Both = 0, Ver = 1, Hoz = 2 }

/// <summary>Shakes a thing in its place, and puts it back.</summary>
public sealed class Jitter : Behaviour
{
    public SceneObject objectToJitter = null!;
    public bool shouldPlay = true;

    private const float SecondsOfMove = 0.01f;
    private static readonly float[] Distances = [0.05f, 0.2f, 0.75f];

    private Vector2 _base;
    private float _distance;

    protected override void OnWake() => UpdateBasePosition();

    protected override void OnDisable() => Stop();

    /// <summary>Strength is 0 to 2, any other keeps the last one. A negative number shakes until it is stopped.</summary>
    public void Play(int numberOfJitters, int strength, JitterDir dir)
    {
        if (!shouldPlay) return;
        if (strength >= 0 && strength < Distances.Length) _distance = Distances[strength];
        Stop();
        _ = Run(Shake(numberOfJitters, (dir == JitterDir.Ver ? Vector2.UnitY : Vector2.UnitX) * _distance));
    }

    public void Stop()
    {
        StopAll();
        if (shouldPlay) objectToJitter.LocalPosition = _base;
    }

    public void UpdateBasePosition() => _base = objectToJitter.LocalPosition;

    private IEnumerator Shake(int count, Vector2 aside)
    {
        var pause = Wait.Seconds(SecondsOfMove);
        for (var moves = 2 * count; moves != 0; moves--, aside = -aside)
        {
            objectToJitter.LocalPosition = _base + aside;
            yield return pause;
        }

        objectToJitter.LocalPosition = _base;
    }
}
