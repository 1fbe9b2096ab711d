namespace Quorvel.Game.Meta;

/// <summary>
/// The card shop's one open request, settled whatever screen is shown by then. A purchase lies in the save until the server has answered it,
/// or the stock has told what became of it.
/// </summary>
public sealed class CardShopDeals
{
    /// <summary>A request was refused or not answered in time: what is shown may be out of date.</summary>
    public const string Failed = "M_OnCardShopFailed";

    public const float SecondsOfPatience = 8;

    private const string PurchaseKey = "card_shop_open_purchase", Refresh = "card shop refresh";

    private static readonly PerRun<CardShopDeals> Shared = new(() => new());

    private Chain? _waiting;

    public static CardShopDeals Current => Shared.Value;

    public bool IsWaiting => _waiting != null;

    private static ShopCardItem? OpenPurchase
    {
        get => StoredJson.Read<ShopCardItem>(PurchaseKey, AntiCheat.GetString(PurchaseKey));
        set => AntiCheat.SetString(PurchaseKey, value == null ? "" : StoredJson.Write(value));
    }

    public static bool CanPay(ShopCardItem item) => (item.currency == ShopCardItem.ForGold ? CacheGame.GetTotalCoin() : CacheGame.GetTotalGem()) >= item.price;

    public void Buy(ShopCardItem item)
    {
        if (IsWaiting) return;
        Prefs.Together(() => OpenPurchase = item);
        Ask(new CSShopCardItem { itemId = item.id });
    }

    /// <summary>
    /// One that comes by itself is free. One that is paid for stays open until the server has answered, or a game that ends meanwhile would have it for
    /// nothing.
    /// </summary>
    public void Reset(int type, bool isFree)
    {
        if (IsWaiting) return;
        if (isFree) Ask(new CSShopCardReset { type = type });
        else
        {
            BeginWaiting();
            OpenRequests.Ask(Refresh, new CSShopCardReset { type = type });
        }
    }

    public void OnShop(ShopCard shop)
    {
        if (!IsWaiting && OpenPurchase is { } item) Settle(item, isSold: shop.cardItems.Exists(one => one.id == item.id && one.soldOut));
    }

    public void OnBought(SCShopCardItem answer)
    {
        if (OpenPurchase is not { } item || item.id != answer.itemId) return;
        EndWaiting();
        Settle(item, answer.status == SCMessage.SUCCESS);
        if (answer.status == SCMessage.SUCCESS) return;
        TabCardShop.Refuse(answer.status switch
        {
            SCShopCardItem.ITEM_SOLD_OUT => ScriptLocalization.msg_item_sold_out,
            SCShopCardItem.ITEM_NOT_IN_SHOP => ScriptLocalization.msg_item_not_in_shop,
            _ => string.IsNullOrEmpty(answer.message) ? ScriptLocalization.notifi_failed_to_connect : answer.message,
        });
        Messages.Send(Failed);
    }

    public void OnReset(SCShopCardReset answer)
    {
        EndWaiting();
        Prefs.Together(() =>
        {
            if (OpenRequests.Close(Refresh) && answer is { status: SCMessage.SUCCESS, gems: > 0 })
                Purse.Gems.PayUpTo(answer.gems, Why_SourceSink.CardShop, Where_SourceSink.RandomCardReset);
        });
        if (answer is not { status: SCMessage.SUCCESS, shop: not null }) Messages.Send(Failed);
    }

    // Whoever has spent the price meanwhile gets nothing, and pays nothing.
    private static void Settle(ShopCardItem item, bool isSold) => Prefs.Together(() =>
    {
        OpenPurchase = null;
        if (!isSold || !CanPay(item)) return;
        var (why, where) = (Why_SourceSink.CardShop, Where_SourceSink.RandomCard);
        if (item.currency == ShopCardItem.ForGold) Purse.Gold.Pay(item.price, why, where);
        else Purse.Gems.Pay(item.price, why, where);

        RewardInfo[] bought = [new((ItemTypeEnum)item.type, item.FinalQuantity())];
        if (TabShopNavigator.Shown != null) RewardDesk.Claim(bought, why, where);
        else
        {
            PackSeller.Grant(item, bought, why, where, "");
            PackSeller.TellReceived(RewardHandler.Gains(bought));
        }
    });

    private void Ask(CSMessage request)
    {
        BeginWaiting();
        request.Send(false);
    }

    private void BeginWaiting()
    {
        Chain? waiting = null;
        _waiting = waiting = Chain.StartLasting().Wait(SecondsOfPatience, Clock.Real).Call(() =>
        {
            if (_waiting != waiting) return;
            EndWaiting();
            Messages.Send(Failed);
        });
    }

    private void EndWaiting() => _waiting = null;

    public sealed class Matter : IOpenMatter
    {
        public bool IsOpen => OpenRequests.IsOpen(Refresh);

        public CSMessage AskForState() => new CSShopCard();
    }
}
