namespace GAME_ZIZUR._7Zelto.Scripts.Boss5;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Boss5Action
{
    [EnemyAction] public void Appear() => _ = Run(BossAppear());
}
