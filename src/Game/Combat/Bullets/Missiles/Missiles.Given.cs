namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class GunMissileHoming
{
    public void StopShootMissile() => StopAll();
}

public sealed partial class MissileFindAllEnemy
{
    public float CurrentVelocity
    {
        get => _now.Velocity;
        set => _now.Velocity = value;
    }
}

public sealed partial class MissileHommingCtrl
{
    public float CurrentVelocity
    {
        get => _now.Velocity;
        set => _now.Velocity = value;
    }
}
