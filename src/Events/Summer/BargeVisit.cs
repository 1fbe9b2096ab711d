using System.Collections;

namespace Quorvel.Game.Events;

/// <summary>The barge at the beach: its first core to break gives up a clam, and it goes when its time there is over.</summary>
public sealed class BargeVisit : Behaviour
{
    public float Seconds = 60;

    protected override void OnEnable()
    {
        var barge = Object.Need<BossEventSummerAction>();
        Delay(Seconds, barge.GoOutMap);
        Run(GiveClam(barge.bossEventShieldController.shieldCore));
    }

    private IEnumerator GiveClam(BossEventSummerShieldCore[] cores)
    {
        var opened = Wait.Until(() => Array.Exists(cores, core => core.isShieldCoreDie));
        // The cores of its last visit are whole again from the next step on.
        yield return null;
        yield return opened;
        Object.Need<EnemyDropItem>().DropItemEventLowHP();
    }
}
