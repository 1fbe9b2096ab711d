namespace Quorvel.Game.Net;

/// <summary>A popup that sells what a player may lack. Its class is found by itself.</summary>
public interface IShortageShop
{
    /// <summary>Gold, Gem, Energy or ExpPilot.</summary>
    bool Sells(ItemTypeEnum item);

    /// <summary>Turns to that item, before it is shown.</summary>
    void SetResourceType(ItemTypeEnum item);
}

// What a player is told who cannot pay. Where no shop sells the thing, the notice has only its OK.
public static partial class ReuseFunctions
{
    public static void NotEnoughGold() => OfferShop(ScriptLocalization.notifi_not_enough_coin, ItemTypeEnum.Gold, lacks: ItemTypeEnum.Gold);

    public static void NotEnoughGem() => OfferShop(ScriptLocalization.notifi_not_enough_gem, ItemTypeEnum.Gem, lacks: ItemTypeEnum.Gem);

    public static void NotEnoughEnergy() => OfferShop(ScriptLocalization.notifi_not_enough_resources, ItemTypeEnum.Energy, lacks: ItemTypeEnum.Energy);

    public static void NotEnoughGoldNoShop() => OfferShop(ScriptLocalization.notifi_not_enough_coin, ItemTypeEnum.None, lacks: ItemTypeEnum.Gold);

    public static void NotEnoughGemNoShop() => OfferShop(ScriptLocalization.notifi_not_enough_gem, ItemTypeEnum.None, lacks: ItemTypeEnum.Gem);

    public static void NotEnoughGemInGame() =>
        LeadToShop(Notice?.ShowPopup2(), ScriptLocalization.notifi_not_enough_gem, ItemTypeEnum.Gem, lacks: ItemTypeEnum.Gem);

    public static void NotEnoughResource(bool isPilot = false)
    {
        if (isPilot) LeadToShop(Notice?.ShowPopup2(), ScriptLocalization.notifi_not_enough_resources, ItemTypeEnum.ExpPilot, lacks: ItemTypeEnum.ExpPilot);
        else OfferShop(ScriptLocalization.notifi_not_enough_resources, ItemTypeEnum.Gem);
    }

    /// <summary>For a sale that makes room for the notice and comes back after it.</summary>
    public static void NotEnoughGem_ShowReady()
    {
        if (IShopPage.Shown is { } tab) LeadToGemTab(Notice?.ShowPopupReplace2(canBack: false), tab, ItemTypeEnum.Gem);
        else LeadToShop(Notice?.ShowPopupReplace2(canBack: true), ScriptLocalization.notifi_not_enough_gem, ItemTypeEnum.Gem, lacks: ItemTypeEnum.Gem);
    }

    /// <summary>Whoever is in the shop already is only led to the shelf; true if he is.</summary>
    public static bool DealInTabNavigator(ItemTypeEnum lacks = ItemTypeEnum.None)
    {
        if (IShopPage.InFront is not { } tab) return false;
        LeadToGemTab(Notice?.ShowPopup2(), tab, lacks);
        return true;
    }

    /// <summary>Without an action OK leads to the shop.</summary>
    public static void NotiBuyResources(Action? actionOK = null, bool autoClose = false, ItemTypeEnum lacks = ItemTypeEnum.None)
    {
        var action = actionOK ?? WayToShop(ItemTypeEnum.Gem);
        Notice?.SetContentIcon("", ScriptLocalization.noti_buy_some_resources, lacks).SetBtnCancel(null, autoClose: true)
            .SetBtnOK(action, autoClose || action == null).ShowPopup();
    }

    private static PopupNotice? Notice => PopupRegistry.Current?.GetPopup<PopupNotice>();

    private static void OfferShop(string text, ItemTypeEnum item, ItemTypeEnum lacks = ItemTypeEnum.None)
    {
        if (!DealInTabNavigator(lacks)) LeadToShop(Notice?.ShowPopup2(), text, item, lacks);
    }

    private static void LeadToShop(PopupNotice? notice, string text, ItemTypeEnum item, ItemTypeEnum lacks)
    {
        notice?.SetContentIcon("", text, lacks);
        if (WayToShop(item) is { } open)
            notice?.SetBtnOK(open, autoClose: false).SetBtnCancel(null, autoClose: true).SetBtnLabel(ScriptLocalization.shop, null);
    }

    private static void LeadToGemTab(PopupNotice? notice, IShopPage tab, ItemTypeEnum lacks) =>
        notice?.SetContentIcon("", ScriptLocalization.notifi_not_enough_resources, lacks).SetBtnOK(() => LeadToShelf(tab, lacks), autoClose: true)
            .SetBtnCancel(null, autoClose: true).SetBtnLabel(ScriptLocalization.shop, null);

    private static void LeadToShelf(IShopPage tab, ItemTypeEnum lacks)
    {
        tab.OnClickBtnGem();
        if (lacks == ItemTypeEnum.Gold) tab.PointAt(ResourceType.Gold);
        else if (lacks == ItemTypeEnum.Energy) tab.PointAt(ResourceType.Energy);
    }

    private static Action? WayToShop(ItemTypeEnum item)
    {
        var type = Classes.That<IShortageShop>()
            .FirstOrDefault(shop => Templates.Has(shop.Name) && Templates.Get(shop.Name).Need<IShortageShop>().Sells(item));
        if (type == null) return null;
        return () =>
        {
            var shop = PopupRegistry.Current?.GetPopup(type);
            (shop as IShortageShop)?.SetResourceType(item);
            (shop as PopupBase)?.ShowPopupReplace(canBack: false);
        };
    }
}
