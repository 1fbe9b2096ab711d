/*
 * Adds further attack actions to three shooters: loops over attacks they already have, and one
 * that holds a swarm member still until its first gun has finished.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class MuiTenXanhCrayzyNewTool
{
    [EnemyAction] public void PauseAndShootLoop_New(float timeDelay) => Trick.PauseAndShootLoop_New(timeDelay);
}

public abstract partial class SkeletalShooter
{
    /// <summary>The first attack comes after the first wait.</summary>
    [EnemyAction]
    public void ShootLoopNewSpine(float timeDelay)
    {
        if (FirstTime(nameof(ShootLoopNewSpine))) _ = Every(timeDelay, () =>
        {
            // Skips this round only; the timer goes on and asks again next time.
            if (!isDoActionWhenDoPath) return;
            enemyChangeGunIns?.GetTypeGunToShoot();
            ShootNewSpine();
        });
    }
}

public sealed partial class NhangRuoiMuoiAction
{
    [EnemyAction] public void NewSpinePauseAndShoot() => _ = Run(StandAndShoot());

    [EnemyAction] public void NewSpinePauseAndShootLoop(float timeLoop) => LoopOnce(nameof(NewSpinePauseAndShootLoop), timeLoop, NewSpinePauseAndShoot);

    private IEnumerator StandAndShoot()
    {
        // The wait below watches the first gun, the one ShootNewSpine fires. With no guns the
        // pattern fails, and the mover resumes at once.
        M_SplineMove.Pause();
        ShootNewSpine();
        while (gunCtrlList is [{ shooting: true }, ..]) yield return null;
        M_SplineMove.Resume();
    }
}
