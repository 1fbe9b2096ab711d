using System.Collections;

namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public partial class Boss2Action
{
    /// <summary>It shudders, flees over the top and counts as beaten.</summary>
    public IEnumerator GoOutMapTutorial()
    {
        SetCollider(false);
        tweenPosition?.Restart();
        yield return Wait.RealSeconds(1);
        tweenPosition?.ResetToBeginning();
        currentHP = HealthInFlight;
        SetCollider(true);
        Log.Info("GooutMap");
        _ = Glide(WayOut, SecondsOfFlight).WhenDone(() => Die(EnemyKilledBy.Player));
    }
}

public partial class BossLaserGun
{
    public void ChangeAnim_Atk_To_Idle() => Trigger(Idle);
}
