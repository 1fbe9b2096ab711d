using SecondTemplate = GAME_ZIZUR._7Zelto.Scripts.BossTemplate;
using System.Collections;

namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public abstract partial class SecondBoss
{
    /// <summary>On a path of its level's choice, once the time has come.</summary>
    [EnemyAction]
    public void Move(WaypointPath? pathManager, float speed, float delayTime) => _ = Run(MoveLater(pathManager, speed, delayTime));

    private IEnumerator MoveLater(WaypointPath? path, float speed, float seconds)
    {
        yield return Wait.Seconds(seconds);
        StartMove(path, speed);
    }
}
