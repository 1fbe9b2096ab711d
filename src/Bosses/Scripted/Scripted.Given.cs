namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public abstract partial class GunPart
{
    public void StartShootTest() => Test(ShootMainWeaponStep1);
}
