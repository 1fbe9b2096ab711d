namespace Quorvel.Game.Meta;

/// <summary>The frame of a popup that sells one offer: title, picture, clock, price and button.</summary>
public sealed class PackView : Behaviour
{
    public Label lTitle = null!;
    public Picture Art = null!;
    public PackClock Clock = null!;
    public PackPrice Price = null!;
    public Button btnBuy = null!;

    /// <summary>The button and all that stands around it, and what takes their place after the purchase.</summary>
    public SceneObject buyGroup = null!, Purchased = null!;

    /// <summary>After the purchase the button stays, in grey.</summary>
    public bool KeepsButton;

    public bool HasClock = true;

    /// <summary>Those of its slide, or of the ship that it unlocks.</summary>
    public static (string Title, string Picture) LooksOf(ItemShop offer)
    {
        if (ItemShopWrapper.SlideOf(offer) is { } slide) return (slide.Name ?? ScriptLocalization.msg_vip_pack, slide.Sprite);
        return offer.rewards is [var first, ..] && HangarUnit.IsKind(first) && new HangarUnit(first, first.rewardAmount) is var unit
            ? (unit.Name, unit.Picture) : ("", "box_gift");
    }

    public void ShowState(bool canBuy, bool isSold)
    {
        Purchased.Active = isSold && !KeepsButton;
        buyGroup.Active = !Purchased.Active;
        Clock.Object.Active = HasClock && !Purchased.Active;
        btnBuy.Usable = canBuy;
        if (isSold && KeepsButton) Clock.lEndIn.Text = ScriptLocalization.pack_purchased;
    }
}
