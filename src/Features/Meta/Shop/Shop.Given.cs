namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed class CSMyRandomShop : CSMessage
{
    public override string GetEvent() => Net.Events.MY_RANDOM_SHOP;
}

public sealed class CSRandomShopBuyItem : CSMessage
{
    public int itemId;

    public override string GetEvent() => Net.Events.RANDOM_SHOP_BUY_ITEM;
}

public sealed class CSRandomShopReset : CSMessage
{
    public override string GetEvent() => Net.Events.RANDOM_SHOP_RESET;
}

public sealed partial class ToolTipShop
{
    public void ChangeToolTipOpen(float x, float y, float z, string keyLocalization) =>
        (Object.LocalPosition, Object.Z, lToolTip.Text) = (new Vector2(x, y), z, keyLocalization);
}
