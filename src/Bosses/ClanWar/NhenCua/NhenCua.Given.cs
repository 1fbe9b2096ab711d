namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BossNhenCuaClanWarMissileLeftRight
{
    public void ShootMissileWeaponStep1() => ShootMainWeaponStep1();
}

public sealed partial class BossNhenCuaShootRandomBullet
{
    public void Change_Atk_To_Idle() => Trigger(Idle);
}
