/*
 * Starts purchases at the store and, when one completes, credits its VIP points, lets the
 * listening sellers grant the pack and reports the sale. OnWake starts the store, and only its
 * Initialised event connects the completion handlers and opens BuyProduct. BuyProduct notes where,
 * what and under which key something is bought, and the handler reads those fields again for the
 * logs and the server. The transaction, the points and the grants go into one write, and the other
 * reports follow it.
 */
using System.Collections;
using System.Globalization;
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>An event in the <see cref="Center"/> that counts the VIP points of purchases.</summary>
public interface ICountsPacks
{
    /// <summary>
    /// Called inside the purchase's write, and only for a product that is worth points.
    /// </summary>
    void AddPack(int vipPoints);
}

/// <summary>The one way to buy from the store. It credits VIP points and reports; the screen that sells grants the pack.</summary>
public sealed class IAPCallbackManager : MorvaneGame.Tools.PersistentSingleton<IAPCallbackManager>
{
    /// <summary>The latest purchases of the store, by their transactions.</summary>
    public const string TransactionsKey = "iap_last_transactions";
    public const int TransactionsKept = 32;

    private const float SecondsOfGuard = 0.5f;
    private const int LastLevelWithoutMembershipRecord = 20;

    private IAppStore _store = null!;
    /// <summary>
    /// Who listened when BuyProduct was called. Each of them must still listen at completion, or
    /// the purchase is refused.
    /// </summary>
    private Delegate[] _sellers = [];

    /// <summary>Product and transaction. It is raised inside the purchase's one write: what a listener grants is saved with the points.</summary>
    public event Action<string, string>? OnPurchaseSuccessed;

    public enum WherePurchase
    {
        unknown = 0, push_server = 1, shop = 2, shop_sale = 3, shop_sale_x2 = 4, shop_sale_x3 = 5, daily_pack = 6, event_pack = 7, subscription = 8,
        home_pass = 9, summer_event = 10, christmas_event = 11, lucky_christmas_event = 12, sale = 13, halloween_event = 14, boss_slayer_pack = 15,
        unlock_world_pack = 16, engine_pack = 17, royalty_pack = 18, lucky_wheel = 19, tier_pack = 20, suprise_pack = 21, upgrade_refund_event = 22,
        card_pack = 23, thanksgiving_pack = 24, thanksgiving_skip = 25, climb_tower = 26, black_friday = 27, lunar_new_year = 28,
    }

    public bool isReadyReadReceipt { get; private set; }
    public bool isClickBtnPurchase { get; private set; }
    /// <summary>
    /// Set from the completed product before Bank runs, which credits and reports this number; 0
    /// for a product without points.
    /// </summary>
    public int vipPointTrack { get; private set; }
    public string key { get; private set; } = "";
    public string wherePurchaseLog { get; private set; } = "";
    public string nameItemPurchase { get; private set; } = "";
    public string customProductID { get; private set; } = "";

    /// <summary>The pack on screen was put there by the server.</summary>
    public bool isServerPush { get; set; }

    public IReadOnlyDictionary<string, int> GetPointByProductName { get; } = Products.VipPoints;

    public Routine? coWaitForClickBtnPurchase { get; private set; }

    private static bool IsStartingUp => Scenes.Current?.Name is "InitScene" or "LoadStart1" or "LoadStart";

    protected override void OnWake()
    {
        base.OnWake();
        // Without _enabled the store is never fetched, which is why OnDestroy makes the same test
        // before it touches _store.
        if (!_enabled) return;
        _store = Outside.Services.Store;
        YarroUtils.Store = _store.Describe;
        _store.Initialised += OnIAPInitSuccessed;
        _store.Initialise();
    }

    protected override void OnDestroy()
    {
        if (!_enabled) return;
        // The price lookup is replaced by one that finds nothing, so it no longer leads to this
        // object's store.
        YarroUtils.Store = _ => null;
        _store.Initialised -= OnIAPInitSuccessed;
        _store.Completed -= PurchaseCompletedHandler;
        _store.Failed -= PurchaseFailedHandler;
    }

    /// <summary>Listen to <see cref="OnPurchaseSuccessed"/> first. Nothing happens without a store, or while another purchase is open.</summary>
    public void BuyProduct(string productName, string wherePurchase, string nameItemBuy = "", string key = "", string customProductID = "")
    {
        // The flag covers the first moments after a press, and IsBusy the time in which the store
        // has a purchase open. A refused call changes none of the fields below, so those of the
        // open purchase stay as they were.
        if (isClickBtnPurchase || !isReadyReadReceipt || _store.IsBusy) return;
        wherePurchaseLog = wherePurchase;
        nameItemPurchase = nameItemBuy;
        this.key = key;
        this.customProductID = customProductID;
        // With no listener the list is empty, and completion is then refused unless somebody has
        // begun to listen by that time.
        _sellers = OnPurchaseSuccessed?.GetInvocationList() ?? [];
        coWaitForClickBtnPurchase = Run(WaitForClickBtnPurchase());
        _store.Buy(productName);
    }

    public void PurchaseCompletedHandler(string productId, string transactionId)
    {
        var known = AntiCheat.GetString(TransactionsKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // A transaction that was already banked ends here without a word, so a repeated report
        // from the store grants nothing twice.
        if (productId.Length == 0 || known.Contains(transactionId)) return;
        // Any of those who listened at the start may be the seller.
        if (IsStartingUp || OnPurchaseSuccessed is not { } listeners || _sellers.Except(listeners.GetInvocationList()).Any())
        {
            // A refused transaction is neither remembered nor finished at the store, so its id
            // still passes the check above if the store reports it again.
            PurchaseFailedHandler(productId, "nobody is there to hand the pack over");
            return;
        }

        vipPointTrack = GetPointByProductName.GetValueOrDefault(productId);
        Prefs.Together(() =>
        {
            // The 31 latest ids and the new one make 32, and the oldest drops out. The id is
            // written together with the grant, so that a remembered transaction is one whose pack
            // was handed over.
            AntiCheat.SetString(TransactionsKey, string.Join(' ', known.TakeLast(TransactionsKept - 1).Append(transactionId)));
            Bank(productId, transactionId, listeners);
            // Finished only after Bank has returned; an exception from a listener skips this call.
            _store.Finish(transactionId);
        });
        IntertistialAdManager.Instance.isShowInter = false;
        Record(productId, transactionId);
        PvpUtil.SendUpdatePlayer(nameof(Why_SourceSink.PurchaseIAP), wherePurchaseLog);
    }

    private static void PurchaseFailedHandler(string productId, string reason) =>
        DebugLogTag.Log(DebugLogTag.IAP_CALLBACK_MANAGER, $"Purchase failed! -- {productId} reason : {reason}");

    /// <summary>
    /// The invariant culture keeps the decimal point the same in reports, whatever the language of
    /// the device.
    /// </summary>
    private static string PriceText(string productId) => YarroUtils.GetLocalizedPrice(productId).ToString(CultureInfo.InvariantCulture);

    private void OnIAPInitSuccessed()
    {
        // A second Initialised event must not attach the handlers again, or each completion would
        // be handled twice.
        if (isReadyReadReceipt) return;
        _store.Completed += PurchaseCompletedHandler;
        _store.Failed += PurchaseFailedHandler;
        isReadyReadReceipt = true;
    }

    private IEnumerator WaitForClickBtnPurchase()
    {
        isClickBtnPurchase = true;
        yield return Wait.RealSeconds(SecondsOfGuard);
        isClickBtnPurchase = false;
    }

    private void Bank(string productId, string transactionId, Action<string, string> listeners)
    {
        if (vipPointTrack > 0) CreditPoints($"Buy Pack {productId}_transactionID : {transactionId}");
        // The stored mark is 0 until the first purchase, and CountFirstPurchase sets it to 1, so
        // this branch is not taken again while the mark lasts.
        if (CacheGame.GetUsedInapp() == 0) CountFirstPurchase(ReportedId(productId));
        RoyaltyCache.Begin(productId);
        listeners(productId, transactionId);
        CacheGame.SetLastBuyIAPDate();
        QuibCacheGame.AddIAPBuyPerDay(YarroUtils.GetLocalizedPrice_Origin(productId));
        // Last, so that the server hears of no purchase that was taken back.
        CachePvp.LogIAPToServer(new CSInApp
        {
            inapp_item = nameItemPurchase, price = PriceText(productId), currencyCode = YarroUtils.GetCurrencyCode(productId),
            where = wherePurchaseLog, vipPoint = vipPointTrack, transactionID = transactionId, key = key,
        });
    }

    private void CreditPoints(string detail)
    {
        var before = CachePvp.myVipPoint;
        // A rise is noticed only against a level that was read before.
        _ = CachePvp.myVip;
        // With 120 points before and a pack worth 50, the balance becomes 170, and the log gets
        // 120 and 170 as its before and after.
        CachePvp.myVipPoint = before + vipPointTrack;
        LogServerManager.LogResource(FlowType_SourceSink.Source, Why_SourceSink.PurchaseIAP, Where_SourceSink.BuyIAP, Currency_SourceSink.VipPoint,
            vipPointTrack, detail, before, before + vipPointTrack);
        foreach (var counter in Center.Instance.All<ICountsPacks>()) counter.AddPack(vipPointTrack);
    }

    private static void CountFirstPurchase(string productId)
    {
        QuorvelFirebaseLogger.LogFirstInApp(productId);
        QuorvelLog.AppsFlyerLogFirstInApp(productId);
        CacheGame.SetUsedInapp(1);
        // The box is moved on only from index 0, so a track that has already advanced is left
        // alone.
        if (Center.Instance.Get<WrapperFirstPurchase>() is { client.boxIndex: 0 } track) track.AddBoxIndex(1);
    }

    private void Record(string productId, string transactionId)
    {
        // Memberships other than the first are logged only above level 20: at 20 the record is
        // left out, at 21 it is written. The AppsFlyer call below is made in either case.
        var isFireOrIce = productId != Products.FirstMembership && Products.Memberships.ContainsKey(productId);
        if (!isFireOrIce || CacheGame.GetMaxLevel3Difficult() > LastLevelWithoutMembershipRecord)
            LogServerManager.LogInApp(ReportedId(productId), transactionId, "", YarroUtils.GetCurrencyCode(productId), PriceText(productId), wherePurchaseLog);
        YarroUtils.TrackAppflyerPurchase(productId);
    }

    /// <summary>
    /// Logs name the seller's own id when BuyProduct was given one; points and the grant go by the
    /// store's id.
    /// </summary>
    private string ReportedId(string productId) => string.IsNullOrEmpty(customProductID) ? productId : customProductID;
}
