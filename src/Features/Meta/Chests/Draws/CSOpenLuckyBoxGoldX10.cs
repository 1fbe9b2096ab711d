namespace Quorvel.Game.Meta;

/// <summary>Tells the server that ten golden chests were opened at once. It brings the clan glory, so it is told until the server has heard it.</summary>
public sealed class CSOpenLuckyBoxGoldX10 : CSMessage
{
    public override string GetEvent() => Net.Events.OPEN_LUCKY_BOX_GOLD_X10;
}

public sealed class SCOpenLuckyBoxGoldX10 : SCMessage
{
    public override string GetEvent() => Net.Events.OPEN_LUCKY_BOX_GOLD_X10;

    public override void OnData() => OpenClaims.Settle(this, "", () => { });
}
