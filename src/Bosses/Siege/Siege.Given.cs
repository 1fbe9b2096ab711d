namespace GAME_ZIZUR._7Zelto.Scripts.CongThanhChien.Boss7;

// What these classes offer besides, and the game itself never calls.

public sealed partial class MainGun
{
    public void StartShootMainWeapon() => StartShootTest();
}
