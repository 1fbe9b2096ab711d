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

/// <summary>A word beside something in the shop; any touch puts it away.</summary>
public sealed class ToolTipShop : Behaviour
{
    public Label lToolTip = null!;

    protected override void OnUpdate()
    {
        if (Input.Touches.Any(touch => touch.Phase == TouchPhase.Began)) Object.Active = false;
    }

    public void ChangeToolTipOpen(float x, float y, float z, string keyLocalization) =>
        (Object.LocalPosition, Object.Z, lToolTip.Text) = (new Vector2(x, y), z, keyLocalization);
}
