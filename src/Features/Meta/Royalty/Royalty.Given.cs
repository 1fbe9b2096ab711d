namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed class CSBuyRoyaltyPack : CSMessage
{
    public override string GetEvent() => Net.Events.BUY_ROYALTY_PACK;
}

public sealed class CSRoyaltyPackOpenChest : CSMessage
{
    public override string GetEvent() => Net.Events.ROYALTY_PACK_OPEN_CHEST;
}
