namespace Quorvel.Game.Combat;

/// <summary>An enemy's burst flies on the way that the enemy flew, and is as large as it was.</summary>
public sealed class KillBurst : Behaviour
{
    /// <summary>The radius of those whom it was drawn for.</summary>
    public float Radius = 0.4f;

    /// <summary>Larger ones would be too much light for eyes.</summary>
    private const float Smallest = 0.85f, Largest = 1.3f;

    private const float Drag = 4.5f, Fastest = 7;

    private Vector2 _speed;

    public void Carry(Vector2 speed, float radius)
    {
        _speed = speed.Length() > Fastest ? Vector2.Normalize(speed) * Fastest : speed;
        if (radius > 0) Object.LocalScale *= Math.Clamp(radius / Radius, Smallest, Largest);
    }

    protected override void OnEnable() => _speed = default;

    protected override void OnUpdate()
    {
        if (_speed == default) return;
        Object.Position += _speed * Time.Delta;
        _speed -= _speed * MathF.Min(1, Drag * Time.Delta);
    }
}
