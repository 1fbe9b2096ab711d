/*
 * Rows for the server's offers turn a tap into the popup that sells the offer, and some change
 * what the row shows. CreateElement stores the offer before it calls OnCreate, so the overrides
 * can read itemshop there. Those that call the base first get price and contents from it and then
 * lay title, badge or picture on top. A tap goes through Open, which gives up while the popup
 * stage is waiting and tells the player when the popup declines its data.
 */
namespace Quorvel.Game.Meta;

/// <summary>Gold or energy for the upgrade that the player could not pay.</summary>
public sealed class ElementUpgradePack : ElementTabHotShop2
{
    public SceneObject itemGold = null!, itemEnergy = null!;

    /// <summary>
    /// The second argument makes Open check the connection first; rows that leave it out open
    /// without that check.
    /// </summary>
    public void OnClick() => Open<PopupUpgradePack>(itemshop, NetworkUtil.notify_type.network_error);

    protected override void OnCreate()
    {
        base.OnCreate();
        // Rewards of Gem and then Gold make Gold the main one, so itemGold shows and itemEnergy
        // hides; without rewards both hide.
        var reward = MainRewardOf(itemshop)?.rewardString;
        (View.lTitle.Text, itemGold.Active, itemEnergy.Active) = (PackView.LooksOf(itemshop).Title, reward == nameof(ItemTypeEnum.Gold),
            reward == nameof(ItemTypeEnum.Energy));
    }
}

/// <summary>The cards for a next rank, with the ship, drone or wing that needs them.</summary>
public sealed class ElementEvolvePack : ElementTabHotShop2
{
    public UISpriteAnimation2 sAc = null!;

    /// <summary>How the pictures of a card's ship, drone or wing begin; empty for any other reward.</summary>
    public static string ADWSpriteAnim(ItemTypeEnum card) => HangarUnit.OfCard(card) switch
    {
        { Kind: ItemTypeEnum.Aircraft, Number: var ship } => HangarShelf.Ships.FramesOf(ship, (Rank)AircraftSheetSource.Get(ship).begin_rank),
        { Kind: ItemTypeEnum.Drone, Number: var drone } => HangarShelf.Drones.FramesOf(drone, Rank.C),
        { Number: var wing } => HangarShelf.Wings.FramesOf(wing, (Rank)WingSheetSource.Get(wing).begin_rank),
        null => "",
    };

    public void OnClick() => Open<PopupEvolvePack>(itemshop, NetworkUtil.notify_type.network_error);

    protected override void OnCreate()
    {
        base.OnCreate();
        View.ShowBadge(itemshop.save);
        // An offer whose key is no evolve pack keeps the title that the row already has.
        if (ShopDataKey.isEvolvePack(itemshop.key)) View.lTitle.Text = PackView.LooksOf(itemshop).Title;
        if (MainRewardOf(itemshop) is not { } cards) return;
        var unit = HangarUnit.OfCard(cards);
        // A reward without a unit has a null kind, which only the last arm matches, so it is drawn
        // at 0.7 like a ship.
        sAc.Object.Parent!.LocalScale = new Vector2(unit?.Kind switch { ItemTypeEnum.Drone => 1, ItemTypeEnum.Wing => 0.9f, _ => 0.7f });
        // ADWSpriteAnim would answer an empty name for a card without a unit, so such a reward
        // plays the picture of its own kind.
        sAc.Play(unit == null ? RewardKinds.Of(cards).Picture() : ADWSpriteAnim(cards));
    }
}

public sealed class ElementVipPack : ElementTabHotShop2
{
    public void OnclickBtnVipPack() => Open<PopupVipPack>(itemshop);
}

public sealed class ElementStarterPack : ElementTabHotShop2
{
    public void OnclickBtnStarterPack() => Open<PopupStarterPack>(itemshop);
}

public sealed class ElementPremiumPack : ElementTabHotShop2
{
    public void OnclickBtnPremiumPack() => Open<PopupPremiumPack>(itemshop);
}

/// <summary>The premium pack in its second look, which only home has.</summary>
public sealed class ElementPremiumPack2 : ElementTabHotShop2
{
    public void OnclickBtnPremiumPack2()
    {
        if (HomeUIManager.Instance != null) Open<PopupPremiumPack2>(itemshop);
        else Open<PopupPremiumPack>(itemshop);
    }
}

public sealed class ElementDroneZipZap : ElementTabHotShop2
{
    public void OnClickPack() => Open<PopupDroneZipZapPack>(itemshop);
}

/// <summary>The cards of a season.</summary>
public sealed class ElementGeneralCardPack : ElementTabHotShop2
{
    public void OnClickPack() => Open<PopupCardEventPack>(itemshop);

    protected override void OnCreate()
    {
        base.OnCreate();
        // PackView gives the title for each key, but its picture only counts when the key is none
        // of the four below.
        var (title, picture) = PackView.LooksOf(itemshop);
        (View.lTitle.Text, View.Art.Sprite) = (title, itemshop.key switch
        {
            ShopDataKey.lny_juggernaut_card_10 => "A14_Cardpack3", ShopDataKey.lny_juggernaut_card_20 => "A14_Cardpack4",
            ShopDataKey.lny_juggernaut_card_50 => "A14_Cardpack5", ShopDataKey.lny_juggernaut_card_100 => "A14_Cardpack6",
            _ => picture,
        });
    }
}

public sealed class ElementLimited2022 : ElementTabHotShop2
{
    public void OnClickBtnLimited2022Pack() => Open<Popup2022LimitedPack>(itemshop);
}

public sealed class ElementEnginePackXmas : ElementTabHotShop2
{
    public void OnClickBtnPack()
    {
        // A tap before CreateElement has stored an offer does nothing.
        if (itemshop != null) Open<PopupEngineXmas>(itemshop);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        View.ShowBadge(itemshop.save);
    }
}

/// <summary>A row that leads to several packs, and so names no price.</summary>
public abstract class ElementWithoutPrice : ElementTabHotShop2
{
    /// <summary>
    /// Does not call the base, so the price and goods of the row's template stay untouched.
    /// </summary>
    protected override void OnCreate()
    {
    }
}

public sealed class ElementShopTier2 : ElementWithoutPrice
{
    public void GoToShop() => Open<PopupShopTier2>(null, NetworkUtil.notify_type.connect2_perform_action);
}

/// <summary>The ship, drone or wing that the player has just tried.</summary>
public sealed class ElementPackUnlockAircraft : ElementTabHotShop2
{
    public Picture sIcon = null!;

    public void OnClick() => Open<PopupSaleUnlockAircraft>(itemshop);

    protected override void OnCreate()
    {
        if (itemshop.rewards is not [var first, ..] || !HangarUnit.IsKind(first)) return;
        // The amount of such a reward is the unit's number, not a count. The icon is named by the
        // kind's first letter and that number: Aircraft with 7 gives A7.
        var unit = new HangarUnit(first, first.rewardAmount);
        (View.Art.Sprite, sIcon.Sprite, View.lTitle.Text) = (unit.Picture, $"{unit.Kind.ToString()[0]}{unit.Number}", unit.Name);
    }
}
