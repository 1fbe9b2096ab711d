using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Lets an object fall, drift and be pushed; nothing stops it but its own drag.</summary>
public sealed class Body : Behaviour
{
    /// <summary>How it sets out each time it comes into play.</summary>
    public Vector2 StartVelocity;
    public float StartSpin;
    public float GravityScale;
    public float Mass = 1;
    public float Drag;

    private Vector2 _force;

    public Vector2 Velocity { get; set; }

    /// <summary>Degrees a second.</summary>
    public float Spin { get; set; }

    /// <summary>Units a second squared at gravity scale 1.</summary>
    public static Vector2 Gravity { get; set; } = new(0, -9.81f);

    /// <summary>Pushes once, at once.</summary>
    public void Push(Vector2 impulse) => Velocity += impulse / Mass;

    /// <summary>Pushes during the next step; call it in every step.</summary>
    public void AddForce(Vector2 force) => _force += force;

    protected override void OnEnable()
    {
        (Velocity, Spin, _force) = (StartVelocity, StartSpin, default);
        Contacts.Enter(this);
    }

    protected override void OnDisable() => Contacts.Leave(this);

    internal void Move(float seconds)
    {
        Velocity += (Gravity * GravityScale + _force / Mass) * seconds;
        Velocity *= MathF.Max(0, 1 - Drag * seconds);
        _force = default;
        Object.Position += Velocity * seconds;
        if (Spin != 0) Object.LocalRotation += Spin * seconds;
    }
}
