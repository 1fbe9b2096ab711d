namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BossThienSuLaserGun
{
    // A template may let them sweep by themselves: then the first shot waits as long as the others.
    public override void StartShootLaser() => Repeat(SecondsBetweenTests, ShootLaserStep1);
}

public sealed partial class BossThienSuAmingGun
{
    // Its bursts are short.
    public override void StopShootMainWeapon() { }
}
