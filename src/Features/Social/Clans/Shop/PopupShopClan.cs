/*
 * Shows the clan shop's offer, sells from it and leads to its paid reset. Each showing clears the
 * slots and asks the server; every answer goes through Take, which redraws the shop and restarts
 * the countdown to the next offer. When that runs out, the shop is asked for again, so the cycle
 * goes on while the screen is shown. Purchases only send a request here: the goods themselves are
 * granted by the message that answers it, before this screen hears of it.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>Energy and cards for clan medals.</summary>
public sealed class PopupShopClan : SubPopupTeam
{
    public const string ENERGY = "Icon_Enegy_vio1", CARD = "icon_aircraft_Pieces";

    public Label lMedalTop = null!, lResetTime = null!, lPriceReset = null!;
    public Picture sButtonResetPrice = null!;
    public ClanShopSlot[] slots = [];

    private Routine? _countdown;

    public Shop? m_shop { get; private set; }

    /// <summary>Tells the player when it is more than they have.</summary>
    public static bool CanPay(int medals)
    {
        // Both lines compare with the cached balance: at 100 medals a price of 100 passes, while
        // 101 is refused with a message.
        if (CachePvp.Medal < medals) ClanRefusals.Tell(ScriptLocalization.msg_not_enough_medal);
        return CachePvp.Medal >= medals;
    }

    /// <summary>Slots count from 0.</summary>
    public void BuyItem(int slot)
    {
        // Being offline is told before anything else. A slot beyond the offer, or an offer not yet
        // loaded, yields no item and the press does nothing.
        if (!NetManager.Instance.IsOnline) Notifier.Tell(ScriptLocalization.notifi_pvp_disconnect_server, clickSuccess: true);
        else if (CachePvp.listShopItem?.ElementAtOrDefault(slot) is { } item && CanPay(item.price)) SCShopBuyItem.Ask(item.id);
    }

    public void BuyItem1() => BuyItem(0);
    public void BuyItem2() => BuyItem(1);
    public void BuyItem3() => BuyItem(2);
    public void BuyItem4() => BuyItem(3);
    public void BuyItem5() => BuyItem(4);
    public void BuyItem6() => BuyItem(5);
    public void BuyItem7() => BuyItem(6);
    public void BuyItem8() => BuyItem(7);
    public void BuyItem9() => BuyItem(8);

    public void ButtonReset()
    {
        // Until the first answer m_shop is null, which fails both tests, so the button stays
        // silent.
        if (m_shop?.resetRemain == 0) ClanRefusals.Tell(ScriptLocalization.msg_have_used_reset);
        else if (m_shop != null) ClanScreens.Open<ShopResetPopup>(new TeamShopResetData(m_shop.resetPrice));
    }

    public void ReloadShop(Shop shop)
    {
        (m_shop, IsLoading, lMedalTop.Text) = (shop, false, GameContext.FormatNumber(shop.medal));
        (lPriceReset.Text, sButtonResetPrice.Object.Active) = shop.resetRemain == 0 ? ("", false) : (GameContext.FormatNumber(shop.resetPrice), true);
        // An offer shorter than the row of slots gives null for the rest, which hides them.
        foreach (var (i, slot) in slots.Index()) slot.Show(shop.shopItems?.ElementAtOrDefault(i));
    }

    public void OnMyShop(Message<ShopReply> message)
    {
        ClanRefusals.Tell(message);
        // Take comes first, as it sets m_shop. An offer whose time is already up is shown and at
        // once asked for again, because Take starts no countdown for it.
        if (Take(message.Data) && m_shop!.timeToReset < 1) new CSMyShop().Send(false);
    }

    public void OnShopBuyItem(Message<ShopReply> message)
    {
        ClanRefusals.TellOutcome(message.Data, ScriptLocalization.success);
        Take(message.Data);
    }

    public void OnShopReset(Message<ShopReply> message) => OnShopBuyItem(message);

    protected override void OnShown()
    {
        Listen(SCMyShop.News, OnMyShop);
        Listen(SCShopReset.News, OnShopReset);
        Listen(SCShopBuyItem.News, OnShopBuyItem);
        (m_shop, IsLoading, lMedalTop.Text) = (null, true, GameContext.FormatNumber(CachePvp.Medal));
        foreach (var slot in slots) slot.Show(null);
        new CSMyShop().Send(false);
    }

    /// <summary>
    /// A failed or empty reply returns false and leaves the shown offer and its running countdown
    /// alone. A good one stops the old countdown before starting another, so two never write the
    /// same label.
    /// </summary>
    private bool Take(ShopReply reply)
    {
        if (reply is not { status: SCMessage.SUCCESS, shop: { } shop }) return false;

        ReloadShop(shop);
        Stop(_countdown);
        if (shop.timeToReset > 0) _countdown = Run(CountDown(shop.timeToReset));
        else ShowTime(0);
        return true;
    }

    /// <summary>
    /// Waits one more real second after zero before asking for the next offer; the answer then
    /// starts a new countdown through Take.
    /// </summary>
    private IEnumerator CountDown(long seconds)
    {
        yield return ClanCountdown.Count(seconds, ShowTime);
        yield return Wait.RealSeconds(1);
        IsLoading = true;
        new CSMyShop().Send(false);
    }

    private void ShowTime(long seconds) => lResetTime.Text = ScriptLocalization.reset_in.Replace("%{time}", $"[FFFF00FF]{seconds.ToTime("hh:mm:ss")}[-]");
}

/// <summary>One offer of the clan shop.</summary>
public sealed class ClanShopSlot : Behaviour
{
    private static readonly Colour ForSale = new(17 / 255f, 94 / 255f, 171 / 255f), Sold = new(82 / 255f, 82 / 255f, 82 / 255f);

    public Picture Goods = null!, QuantityIcon = null!, PricePlate = null!, PriceIcon = null!;
    public Label Quantity = null!, Price = null!, SoldOut = null!;

    public void Show(ShopItem? item)
    {
        // Ids outside the catalogue hide the slot just as null does. The return below keeps them
        // from the catalogue lookups, which would index past the table for an id such as 41.
        Object.Active = item != null && ClanGoods.Has(item.id);
        if (!Object.Active) return;

        Goods.Sprite = ClanGoods.PictureOf(item!.id);
        (Quantity.Text, QuantityIcon.Sprite) = (GameContext.FormatNumber(item.quantity),
            ClanGoods.TypeOf(item.id) == ItemTypeEnum.Energy ? PopupShopClan.ENERGY : PopupShopClan.CARD);
        (Price.Text, SoldOut.Text, PricePlate.Tint) = item.soldOut
            ? ("", ScriptLocalization.sold_out, Sold) : (GameContext.FormatNumber(item.price), "", ForSale);
        (PriceIcon.Object.Active, Goods.Alpha) = (!item.soldOut, item.soldOut ? 0.4f : 1);
    }
}
