namespace Quorvel.Game.Combat;

/// <summary>How a bullet steers while it flies.</summary>
public struct BulletSteering
{
    public bool Homing;
    public SceneObject? Target;
    public float TurnsPerSecond;

    /// <summary>Age at which homing ends; 0 means never.</summary>
    public float HomingUntil;
    public float HomingFrom;
    public bool FindsTargets;
    public bool Waves;
    public float WaveSpeed;
    public float WaveRange;
    public bool WaveInverse;

    public static BulletSteering Weaving(float speed, float range, bool inverse) =>
        new() { Waves = true, WaveSpeed = speed, WaveRange = range, WaveInverse = inverse };
}

/// <summary>Where a pattern sends one bullet.</summary>
public struct BulletAim
{
    public float Angle;
    public float Speed;

    /// <summary>From the gun to where the bullet starts.</summary>
    public Vector2 Offset;
    public BulletSteering Steering;
}
