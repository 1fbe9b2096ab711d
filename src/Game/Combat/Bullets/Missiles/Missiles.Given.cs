namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class GunMissileHoming
{
    public void StopShootMissile() => StopAll();
}
