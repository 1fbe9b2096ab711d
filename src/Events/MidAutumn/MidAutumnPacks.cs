/*
 * Runs the festival's shop and exchange. The two pack widgets describe their offer as an EventSale
 * and get ClaimReward called back, which counts the purchase in the wrapper and then grants the
 * reward. The exchange list gives each element its row of the sheet; the element shows the
 * materials and, on a press, lets the wrapper consume them before it claims the reward. Pack and
 * row numbers index the wrapper's tables and the player's counts, so widgets and tables must keep
 * the same order.
 */
using MidAutumn2023;

namespace Quorvel.Game.Events;

/// <summary>A sale pack of the festival, for a video or from the store.</summary>
public sealed class ElementShopMidAutumn : EventPackWidget<WrapperMidAutumn2023>
{
    private const string Place = "_sale_mid_autumn_2023_";

    /// <summary>
    /// In the order of the pack's rewards. They are paired by position, and the longer side's
    /// surplus is ignored.
    /// </summary>
    public Label[] lAmount = [];

    /// <summary>
    /// Set in OnWake, as is the log reason; Sale and ClaimReward rely on both.
    /// </summary>
    private string key = "";
    private Why_SourceSink why;

    protected override Type Screen => typeof(PopupMidAutumn2023);

    /// <summary>
    /// Built anew at each read. Taken is a function, so the sale sees the current count even if it
    /// changes while the sale is open.
    /// </summary>
    protected override EventSale Sale => new(key, ClaimReward)
    {
        Limit = WrapperMidAutumn2023.SALE_PACK_LIMITED_TIME[packIndex], Taken = () => wrapper.client.packTime[packIndex], IsDaily = true,
        MembersSkipVideo = true, VideoPlace = nameof(LocationClickVideo.MidAutumnShopPack),
        Order = ($"{IAPCallbackManager.WherePurchase.event_pack}{Place}{key}", key, $"{key}_mid_autumn_2023", ""),
    };

    protected override void OnWake()
    {
        key = WrapperMidAutumn2023.SALE_PACK_KEY[packIndex];
        // A key without VIP points, such as that of a video pack, falls through to MidAutumnAds,
        // and so would a store pack with points not listed here.
        why = Products.VipPoints.GetValueOrDefault(key) switch
        {
            1 => Why_SourceSink.MidAutumnShop1,
            5 => Why_SourceSink.MidAutumnShop5,
            10 => Why_SourceSink.MidAutumnShop10,
            20 => Why_SourceSink.MidAutumnShop20,
            50 => Why_SourceSink.MidAutumnShop50,
            _ => Why_SourceSink.MidAutumnAds,
        };
        foreach (var (label, reward) in lAmount.Zip(WrapperMidAutumn2023.SALE_PACK[packIndex])) label.Number = reward.rewardAmount;
    }

    /// <summary>What was paid for is granted, also when another device has used up the day's purchases meanwhile.</summary>
    private void ClaimReward(SaleReceipt receipt)
    {
        _ = wrapper.BuyShopPack(packIndex, isSend: true);
        // A receipt without a product didn't come from the store, so its log note stays empty.
        receipt.Claim(WrapperMidAutumn2023.SALE_PACK[packIndex], why, Where_SourceSink.Event,
            receipt.Product.Length == 0 ? "" : $"IAP_{receipt.Product}_transitionID : {receipt.Transaction}");
    }
}

/// <summary>Wheat and sunflowers for gold, red beans for a video.</summary>
public sealed class ElementMaterialPackMidAutumn : EventPackWidget<WrapperMidAutumn2023>
{
    /// <summary>
    /// VideoPack is a packIndex: the third pack is the one for a video, the others cost 10,000
    /// gold.
    /// </summary>
    private const int price = 10_000, VideoPack = 2;

    private Why_SourceSink why;

    protected override Type Screen => typeof(PopupMidAutumn2023);

    /// <summary>
    /// Price is filled in for the video pack too, but ClaimReward takes no gold for that one.
    /// </summary>
    protected override EventSale Sale => new(packIndex == VideoPack ? EventSale.Ads : EventSale.Exchange, ClaimReward)
    {
        Price = price, Held = CacheGame.GetTotalCoin, Limit = WrapperMidAutumn2023.MATERIAL_PACK_LIMITED_TIME[packIndex],
        Taken = () => wrapper.client.packMaterialTime[packIndex],
        IsDaily = true, AtShortage = ReuseFunctions.NotEnoughGold, PriceComesFirst = true, GreysOnlyAtLimit = true,
        MembersSkipVideo = true, VideoPlace = nameof(LocationClickVideo.MidAutumnShopPack),
    };

    /// <summary>
    /// Counts on from the first reason, so the enum members for the material packs must follow one
    /// another in pack order: pack 2 gets the value two after MidAutumnMaterialShop1.
    /// </summary>
    protected override void OnWake() => why = Why_SourceSink.MidAutumnMaterialShop1 + packIndex;

    private void ClaimReward(SaleReceipt receipt)
    {
        _ = wrapper.BuyShopMaterialPack(packIndex, isSend: true);
        // The gold is taken here, after the purchase is counted and before the reward is claimed.
        if (packIndex != VideoPack) Purse.Gold.Pay(price, why, Where_SourceSink.Event, "Event Mid Autumn");
        var pack = WrapperMidAutumn2023.MATERIAL_PACK[packIndex];
        // A negative amount in the table isn't an amount but a mark for a random one: DrawBeans
        // then decides. Zero and above are granted as they stand.
        this.ClaimOneReward(new RewardInfo(pack.rs, pack.rewardAmount < 0 ? WrapperMidAutumn2023.DrawBeans() : pack.rewardAmount), why,
            Where_SourceSink.EventPack);
    }
}

/// <summary>All exchanges: the template has the first two, the table brings the others.</summary>
public sealed class UIExchangeMidAutumn : Behaviour
{
    public ElementExchangeMidAutumn[] elements = [];
    public SceneObject elementTemplate = null!;
    public Grid grid = null!;
    public ScrollView scrollView = null!;

    protected override void OnWake()
    {
        // The elements already in the template count towards the rows: a sheet of 12 with 2 of
        // them needs 10 new cells.
        var rows = ExchangeShopMidAutumnSheetSource.GetDictionary().Count;
        foreach (var (row, element) in elements.Concat(grid.Cells<ElementExchangeMidAutumn>(elementTemplate, rows - elements.Length)).Index())
        {
            // The row must be set before the element is switched on, because its OnEnable already
            // reads IndexPack to choose materials and reward.
            element.IndexPack = row;
            element.Object.Active = true;
        }

        grid.Arrange();
        scrollView.ResetPosition();
    }
}

/// <summary>One reward for cakes, dough or pieces of the moon.</summary>
public sealed class ElementExchangeMidAutumn : SimpleBehaviour, ICastReward
{
    /// <summary>
    /// Rows 0 and 1 keep the pictures they have and get only a text. Rows 2 to 9 show all their
    /// materials at 1.5 times the size, and later rows only the first at normal size.
    /// </summary>
    private const int ShipRow = 0, OwnPictures = 2, LastWithAll = 9;
    private const float ScaleOfSeveral = 1.5f;

    public Picture[] sMaterialExchange = [];
    public Label[] lMaterialExchange = [];
    public InfoItem[] bMaterial = [];
    public UIItemAdapter uiItemAdapter = null!;
    public Picture spriteBuy = null!;
    public Label? lTime;

    [Setting]
    public int IndexPack { get; set; }

    /// <summary>
    /// Looked up at each use and null without a festival, which is why OnEnable checks it before
    /// loading.
    /// </summary>
    private static WrapperMidAutumn2023 wrapper => Simple.Center.Instance.Get<WrapperMidAutumn2023>()!;

    protected override void OnEnable()
    {
        // An exchange in one row can use up what another row needs, so each row redraws on both
        // messages.
        Listen(MessageID.ON_UPDATE_MISSION_MID_AUTUMN, _ => LoadMaterial());
        Listen(MessageID.ON_CHANGE_RESOURCE_MID_AUTUMN, _ => LoadMaterial());
        if (wrapper == null) return;
        LoadMaterial();
        uiItemAdapter.CustomActionState = UIItemAdapter.ActionState.Use_Root_Action;
        uiItemAdapter.Create(this.CastToDisplay(WrapperMidAutumn2023.GetRwExchangeShop(IndexPack), haveEvent: true));
    }

    public void LoadMaterial()
    {
        // The same check yields the button's look and the list of materials. Grey is only a look:
        // a press still reaches OnClickBuy, which tells the player the reason.
        spriteBuy.Sprite = wrapper.CheckConditionExchange(IndexPack, out var materials) == WrapperMidAutumn2023.Exchanged
            ? EventSale.OpenButton : EventSale.GreyButton;
        if (IndexPack == ShipRow) lTime?.Text = $"{wrapper.TimeExchangeAircraft}/1";
        var shown = IndexPack is >= OwnPictures and <= LastWithAll ? materials.Count : 1;
        foreach (var (i, material) in wrapper.CastToMaterial(materials).Take(shown).Index())
        {
            lMaterialExchange[i].Text = material.dt;
            // The first two rows stop here, with pictures and item info untouched.
            if (IndexPack < OwnPictures) continue;
            (bMaterial[i].Object.Active, bMaterial[i].type) = (true, material);
            sMaterialExchange[i].Sprite = WrapperMidAutumn2023.MaterialName[material];
            sMaterialExchange[i].Object.LocalScale = new(IndexPack <= LastWithAll ? ScaleOfSeveral : 1);
        }
    }

    public void OnClickBuy()
    {
        if (!Presses.MayAct() || EventScreens.TellsEnd(wrapper)) return;
        var answer = WrapperMidAutumn2023.Exchanged;
        // Consuming and granting go into one batch, and the reward is claimed only if the
        // materials were really taken. The answer is carried out of the lambda so that messages
        // come after the batch; success needs none.
        Prefs.Together(() =>
        {
            answer = wrapper.ConsumeMaterials(IndexPack);
            if (answer == WrapperMidAutumn2023.Exchanged)
                this.ClaimOneReward(WrapperMidAutumn2023.GetRwExchangeShop(IndexPack), Why_SourceSink.ChargeShopEvent, Where_SourceSink.Event);
        });
        if (answer == WrapperMidAutumn2023.AlreadyTaken) EventSale.TellSoldOut();
        else if (answer == WrapperMidAutumn2023.TooFew) EventScreens.Refuse(ScriptLocalization.notifi_not_enough_resources);
    }
}
