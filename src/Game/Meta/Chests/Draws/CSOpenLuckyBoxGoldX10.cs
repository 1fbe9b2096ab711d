namespace Quorvel.Game.Meta;

/// <summary>Tells the server that ten golden chests were opened at once.</summary>
public sealed class CSOpenLuckyBoxGoldX10 : CSMessage
{
    public override string GetEvent() => Net.Events.OPEN_LUCKY_BOX_GOLD_X10;
}
