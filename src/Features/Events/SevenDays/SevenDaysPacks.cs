/*
 * Shows and hands out the packs of the first week: one daily pack picked by the day, and supply
 * packs that are each bound to a fixed slot. Both views read the event's record and the tables of
 * WrapperEvent7Days, where one index picks key, content and take counter alike. A tap goes to
 * OnClickBuy, which refuses with a message or leads to ClaimReward, either directly or after a
 * notice, a video or a store order. ClaimReward counts the take and grants the reward inside one
 * Prefs.Together. The daily view's packIndex starts at -1, so GetData has to run before anything
 * uses it.
 */
using static Quorvel.Game.Events.WrapperEvent7Days;

namespace Quorvel.Game.Events;

/// <summary>The day's pack: for gems, and on the last day for who has bought enough on it.</summary>
public sealed class UIDaily7Days : SevenDaysView
{
    private const string Purchased = "IAP_BuyPack";

    public Label textPrice = null!, textTime = null!, textClaim = null!, lTitlePack = null!;
    public Picture spriteBuy = null!;
    public UIItemAdapter[] uiItemAdaptersArr = [];

    private int packIndex = -1;

    private bool IsForGems => DAILY_PACK_KEY[packIndex] == GemKey;

    /// <summary>
    /// AddIAPBuy raises this sum only on the last day and while the event counts, so 4.99 spent
    /// then does not reach the 5 that is asked.
    /// </summary>
    private bool IsEarned => Record.iap >= DAILY_PACK_DAY_7_PRICE;

    /// <summary>
    /// Sets packIndex while it looks up the content. Once the event no longer counts, the last
    /// day's pack stays on show, so that an earned one can still be claimed.
    /// </summary>
    public void GetData() => uiItemAdaptersArr.Show(DAILY_PACK_PER_DAY[packIndex = wrapper.IsCounting ? Today : LastDay]);

    public override void LoadUI()
    {
        GetData();
        textTime.ShowTakes(Record.timeDaily![packIndex], DAILY_PACK_LIMITED_TIME_DAILY);
        spriteBuy.ShowOnSale(IsLeft(packIndex) && (IsForGems || IsEarned));
        lTitlePack.Text = IsForGems
            ? ScriptLocalization.m_special_launch_package_description
            : ScriptLocalization.m_acuumulation_to_claim.WithNumber(DAILY_PACK_DAY_7_PRICE).Replace("%{day}", $"{LastDay + 1}");
        spriteBuy.ShowGift(!IsForGems);
        (textPrice.Object.Active, textPrice.Text) = (IsForGems, $"{DAILY_PACK_PRICE[packIndex]}");
        (textClaim.Object.Active, textClaim.Text) = (!IsForGems, $"{Record.iap:0.##}/{DAILY_PACK_DAY_7_PRICE}");
    }

    public void OnClickBuy()
    {
        if (!EventScreens.MayActIn<PopupEvent7Days>() || !HasWeek()) return;
        if (!IsLeft(packIndex)) EventScreens.Refuse(ScriptLocalization.notifi_comeback_tomorrow);
        else if (IsForGems) AskForGems(packIndex);
        else if (IsEarned) ClaimReward(packIndex, replaces: false);
        else EventScreens.Refuse(ScriptLocalization.m_not_enough_acuumulation);
    }

    /// <summary>Checks, pays, counts and grants in one write; false when it cannot be had.</summary>
    public bool ClaimReward(int day, bool replaces)
    {
        // The last day's price is 0, so no gems are needed there and the payment is skipped.
        // Whether enough was bought is tested by OnClickBuy, not here.
        var price = DAILY_PACK_PRICE[day];
        if (!IsLeft(day) || Purse.Gems.Held < price) return false;
        Prefs.Together(() =>
        {
            if (price > 0) Purse.Gems.Pay(price, Why_SourceSink.Event7Day, Where_SourceSink.Event);
            wrapper.CountTake(Record.timeDaily!, day, "pack");
            if (replaces) this.ClaimManyRewardReplace(DAILY_PACK_PER_DAY[day], Why_SourceSink.Event7DayDailyGemPack, Where_SourceSink.Event);
            else this.ClaimManyReward(DAILY_PACK_PER_DAY[day], Why_SourceSink.Event7DayDailyGemPack, Where_SourceSink.Event, Purchased);
        });
        return true;
    }

    private bool IsLeft(int day) => Record.timeDaily![day] < DAILY_PACK_LIMITED_TIME_DAILY;

    private void AskForGems(int day)
    {
        // The day is passed along, so the notice buys the pack it was opened for even if packIndex
        // moves on meanwhile. Without a notice to show, nothing is bought.
        if (PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2() is not { } notice) return;
        if (CacheGame.GetTotalGem() < DAILY_PACK_PRICE[day])
        {
            notice.SetContentIcon("", ScriptLocalization.not_enough_currency_shop, ItemTypeEnum.Gem)
                .SetBtnOK(() => HomeWays.Replace("PopupGemShop", canBack: false, ResourceType.Gem), autoClose: false);
            return;
        }
        notice.SetContent("", ScriptLocalization.msg_you_need_gem_to.WithNumber(DAILY_PACK_PRICE[day])).SetBtnCancel(null, autoClose: true)
            .SetBtnOK(Buy, autoClose: false);

        void Buy()
        {
            // The notice does not close by itself on OK. ClaimReward checks the takes and the gems
            // again, since either may have changed while the notice was open; when it refuses, the
            // notice goes back.
            if (!ClaimReward(day, replaces: true)) notice.OnClickBtnBack();
        }
    }
}

/// <summary>One supply pack: free, for a video, or from the store.</summary>
public sealed class UISupply7Days : SevenDaysView, IShowAds
{
    public Label textPrice = null!, textTime = null!, lTitle = null!, lDescription = null!;
    public Picture spriteBuy = null!;
    public SceneObject VideoSign = null!;
    public UIItemAdapter[] uiItemAdapterArr = [];
    public int packIndex;

    private string key => SUPPLY_SALE_KEY[packIndex];

    /// <summary>
    /// A limit below 1 means no limit. With a limit of 1, a count of 0 leaves the pack open and a
    /// count of 1 shuts it.
    /// </summary>
    private bool IsLeft => SUPPLY_LIMITED_TIME[packIndex] is var limit && (limit < 1 || Record.timeSupply![packIndex] < limit);

    protected override void OnEnable()
    {
        GetData();
        base.OnEnable();
    }

    /// <summary>
    /// Fills what does not depend on the record. A store pack's number is its index less one,
    /// because two packs that are not sold stand before it: index 2 shows 1, index 5 shows 4.
    /// </summary>
    public void GetData()
    {
        // Only those of the store are numbered.
        lTitle.Text = EventScreens.IsProduct(key) ? $"{ScriptLocalization.m_special_launch_package} {packIndex - 1}" : ScriptLocalization.label_free_supplies;
        lDescription.Text = ScriptLocalization.m_special_day_7_package_description;
        uiItemAdapterArr.Show(SUPPLY_SALE_PACK[packIndex]);
    }

    public override void LoadUI()
    {
        textTime.ShowTakes(Record.timeSupply![packIndex], SUPPLY_LIMITED_TIME[packIndex]);
        spriteBuy.ShowOnSale(IsLeft && wrapper.IsCounting);
        textPrice.Text = key switch { EventScreens.FreeKey => ScriptLocalization.free, EventScreens.AdsKey => "", _ => YarroUtils.GetIapLocalizedPrice(key) };
        VideoSign.Active = key == EventScreens.AdsKey;
        spriteBuy.ShowGift(!EventScreens.IsProduct(key));
    }

    public void OnClickBuy()
    {
        if (!EventScreens.MayActIn<PopupEvent7Days>() || !HasWeek()) return;
        // The end of the event is tested first, so that a used-up pack does not promise a tomorrow
        // that will not come.
        if (!wrapper.IsCounting) EventScreens.Refuse(ScriptLocalization.msg_event_ended);
        else if (!IsLeft) EventScreens.Refuse(packIndex < FirstLastingPack ? ScriptLocalization.notifi_comeback_tomorrow : ScriptLocalization.sold_out);
        else if (key == EventScreens.FreeKey) ClaimReward(isPurchase: false);
        else if (key == EventScreens.AdsKey) this.ShowAdsForce(() => ClaimReward(isPurchase: false), nameof(LocationClickVideo.Event7DaysPack));
        else StoreOrder.Place(this, OnPurchaseSucceed, key, $"{IAPCallbackManager.WherePurchase.event_pack}_supply_7_days", key, "");
    }

    /// <summary>
    /// The ids are not used: the pack granted is the one at this view's packIndex, which must
    /// therefore stay the same while an order is open.
    /// </summary>
    public void OnPurchaseSucceed(string productId, string transactionId) => ClaimReward(isPurchase: true);

    /// <summary>What was paid for is handed over in any case.</summary>
    public void ClaimReward(bool isPurchase)
    {
        // A free or video claim is checked again, because time passes between the tap and the end
        // of a video. A purchase skips the check and may lift the counter to 2 with a limit of 1;
        // IsLeft still reads that as used up.
        if (!isPurchase && !IsLeft) return;
        Prefs.Together(() =>
        {
            wrapper.CountTake(Record.timeSupply!, packIndex, "pack");
            this.ClaimManyReward(SUPPLY_SALE_PACK[packIndex], SUPPLY_WHY[packIndex], Where_SourceSink.Event, isPurchase ? "IAP_BuyPack" : "");
        });
    }
}
