namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Enemy_NhenChild
{
    public long hpNhenChild => FullHealth;
    public long curHpNhenChild => Health;
}

public sealed partial class MeteorController
{
    /// <summary>A meteor never stops for good.</summary>
    [EnemyAction] public override void ChangeSpeed()
    {
        if (newSpeed != 0) base.ChangeSpeed();
    }

    public void Change_Atk_To_Idle() => Pose("isIdle");
}
