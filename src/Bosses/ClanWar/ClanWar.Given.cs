namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public abstract partial class PhaseGun
{
    public void FinishTweenShootMainWeapon() => StopShootMainWeapon();
}

public abstract partial class SpawnPart
{
    // Those who are out are on their own.
    public void StopShootMainWeapon() { }

    public void FinishTweenShootMainWeapon() { }
}
