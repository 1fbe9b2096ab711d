namespace GAME_ZIZUR._7Zelto.Scripts.Boss1;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Boss1Action
{
    [EnemyAction] public void StartGame() => _ = Run(StartAppear());

    [EnemyAction] public void Warning(int timeDelay) => _ = Delay(timeDelay, ShowWarning);
}
