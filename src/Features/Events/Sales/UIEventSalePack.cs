namespace Quorvel.Game.Events;

/// <summary>A pack of an event's sale table. By itself it sells the free ones and those for a video.</summary>
public abstract partial class UIEventSalePack<W> : EventPackWidget<W> where W : class
{
    public UIItemAdapter[] uiItemAdapters = [];
    public bool isFrameIcon = true;

    protected SalePackSource source;
    protected List<RewardInfo> lsReward = [];

    public SalePackSource Source => source;

    /// <summary>Purchases so far.</summary>
    protected abstract int time { get; }

    /// <summary>A name of <see cref="LocationClickVideo"/>.</summary>
    protected virtual string VideoPlace => nameof(LocationClickVideo.General);

    protected override EventSale Sale => new(source.keyPrice, receipt => ClaimReward(receipt.Product, receipt.Transaction))
    {
        Limit = source.limitBuy, Taken = () => time, VideoPlace = VideoPlace,
    };

    protected override void OnWake()
    {
        source = GetSource();
        lsReward = [.. source.codeItem.Select((item, i) => new RewardInfo((ItemTypeEnum)item, source.amount[i], source.data.ElementAtOrDefault(i) ?? ""))];
        for (var i = 0; i < uiItemAdapters.Length; i++)
        {
            uiItemAdapters[i].Object.Active = i < lsReward.Count;
            if (i >= lsReward.Count) continue;
            (UIItemIcon.hasFrame, uiItemAdapters[i].CustomActionState) = (isFrameIcon, UIItemAdapter.ActionState.Use_Root_Action);
            uiItemAdapters[i].Create(this.CastToDisplay(lsReward[i]));
        }
    }

    public void UpdateUIWrapper() => UpdateUI();

    protected abstract SalePackSource GetSource();

    /// <summary>Counts the purchase in the event, then grants. Both texts are empty unless the store sold it.</summary>
    protected abstract void ClaimReward(string productId, string transactionId);
}

/// <summary>Such a pack for gems: its key is the price. It is always limited.</summary>
public abstract class UIEventSalePackGem<W> : UIEventSalePack<W> where W : class
{
    protected int gem => int.Parse(source.keyPrice, System.Globalization.CultureInfo.InvariantCulture);

    protected override EventSale Sale =>
        base.Sale with { Key = EventSale.Gem, Price = gem, HasLimit = true, GemReason = (source.why, Where_SourceSink.Event, "") };
}

/// <summary>Such a pack from the store: its key is the product.</summary>
public abstract class UIEventSalePackInApp<W> : UIEventSalePack<W> where W : class
{
    protected string prefix_where = "_sale_pack_";

    protected abstract IAPCallbackManager.WherePurchase WherePurchase { get; }

    protected override EventSale Sale
    {
        get
        {
            var (product, pack) = (source.keyPrice, $"{prefix_where}{packIndex}");
            return base.Sale with { Order = ($"{WherePurchase}{pack}_{product}", product, $"{product}{pack}_{WherePurchase}",
                $"{product}_{WherePurchase}{pack}") };
        }
    }

    /// <summary>Only grants: whoever derives counts first.</summary>
    protected override void ClaimReward(string productId, string transactionId)
    {
        CustomWhy_SourceSink.AddCustom(source.why, $"inapp_{packIndex}");
        this.ClaimManyReward(lsReward, source.why, Where_SourceSink.EventPack, $"IAP_BuyPack : {productId}_transitionID : {transactionId}");
    }
}
