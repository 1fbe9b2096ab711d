namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public sealed partial class MirrorPosController
{
    public void HideGameObj() => Object.Active = false;
}

public sealed partial class BossWarTurtleAnimChange
{
    public void ChangeAnimToIdle() => anim.Trigger("isIdle");

    public void ChangeAnimStep2() => anim.Trigger("isAttack2");
}
