namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BossBuomChuaLaserGun
{
    public void ChangeAnim_Atk_To_Idle() => Trigger(Idle);
}
