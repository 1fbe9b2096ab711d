namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BossLightKeeperAnimController
{
    public void HandYChangeAttack2() => animHand?.Trigger("isAttack2FY");

    public void HandRChangeAttack2() => animHand?.Trigger("isAttack2FR");

    public void HandRChangeAttack3() => animHand?.Trigger("isAttack3FR");

    public void HandChangeIdle() => animHand?.Trigger("isIdle");
}
