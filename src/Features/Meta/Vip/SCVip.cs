namespace Quorvel.Game.Meta;

/// <summary>The VIP points that the server knows of. They can only add to the game's, and nobody is congratulated for them.</summary>
public sealed class SCVip : SCMessage
{
    public int vip, vipPoint;

    public override string GetEvent() => Net.Events.VIP;

    public override void OnData()
    {
        if (CachePvp.myVipPoint >= vipPoint) return;
        CachePvp.RestoreVip = 1;
        CachePvp.myVipPoint = vipPoint;
        CachePvp.RestoreVip = 0;
    }
}
