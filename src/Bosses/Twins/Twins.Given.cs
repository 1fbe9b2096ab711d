namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Boss11GunMain
{
    public void FinishTweenShootMainWeapon() => StopShootMainWeapon();

    public void StopShootMainWeapon()
    {
        foreach (var gun in gunCtrlListUse) gun.StopShotRoutine();
    }
}
