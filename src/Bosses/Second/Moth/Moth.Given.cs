namespace GAME_ZIZUR._7Zelto.Scripts.Boss6;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Boss6Action
{
    [EnemyAction] public void Warning(int timeDelay) => _ = Delay(timeDelay, ShowWarning);
}
