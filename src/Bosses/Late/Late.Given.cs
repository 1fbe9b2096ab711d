namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BossWorld36ChangeAnim
{
    public void PlayAnimSkill2_3() => Play(FenceHeld, loops: true);
}
