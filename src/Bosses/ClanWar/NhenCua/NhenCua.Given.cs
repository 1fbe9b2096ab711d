namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BossNhenCuaClanWarMissileLeftRight
{
    public void ShootMissileWeaponStep1() => ShootMainWeaponStep1();
}
