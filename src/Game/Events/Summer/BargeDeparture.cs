namespace Quorvel.Game.Events;

/// <summary>Sends the beach barge off when its time at the beach is over.</summary>
public sealed class BargeDeparture : Behaviour
{
    public float Seconds = 60;

    protected override void OnEnable() => Delay(Seconds, () => Object.Need<BossEventSummerAction>().GoOutMap());
}
