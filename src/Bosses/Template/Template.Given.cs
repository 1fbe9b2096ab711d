using System.Collections;

namespace GAME_ZIZUR._5Pello.Scripts;

// What these classes offer besides, and the game itself never calls.

public partial class BossTemplate
{
    public void LoopActionOverDrive(string nameAction, float timeLoop) => _ = Run(StartLoopActionOverDrive(nameAction, timeLoop));

    private IEnumerator StartLoopActionOverDrive(string actionName, float timeLoop)
    {
        while (true)
        {
            Perform(GetActionInOverDrive(actionName));
            yield return Wait.Seconds(timeLoop);
        }
    }

    public void EndOverDrive() => EndOverride();

    public IEnumerator StartShot(List<BulletData>? bulletData) => ShootBullet(bulletData);
}

public partial class BossBaseNew
{
    /// <summary>Gives a set piece that has no time limit of its own so many seconds.</summary>
    public IEnumerator StartCountTimeOverDrive(float time) => StartCountTimeOverride(time);

    public void LoopActionOverride(ActionOverDrive action) => _ = Run(StartLoopActionOverride(action));

    private IEnumerator StartLoopActionOverride(ActionOverDrive action)
    {
        while (true)
        {
            Perform(action);
            yield return Wait.Seconds(action.timeLoop);
        }
    }

    public ActionOverDrive GetActionInOverDrive(string actionName) => (ActionOverDrive)Look(actionName, inOverride: true)!;
}
