namespace Quorvel.Game.Events;

/// <summary>What a pack's grant knows of how it was paid. Product and transaction are empty unless the store sold it.</summary>
public readonly record struct SaleReceipt(string Product = "", string Transaction = "", bool WasConfirmed = false)
{
    /// <summary>Grants and shows; after a confirmation in its place. What a wrapper has added already is only shown.</summary>
    public void Claim(IEnumerable<IReward?> rewards, Why_SourceSink why, Where_SourceSink where, string detail = "", bool isAutoClaim = true)
    {
        if (WasConfirmed) RewardDesk.ClaimInPlace(rewards, why, where, detail, isAutoClaim);
        else RewardDesk.Claim(rewards, why, where, detail, isAutoClaim);
    }
}

/// <summary>
/// The seller of every event: one pack, taken for free, for a video, for gems, for the event's own currency or from the store.
/// It checks, takes the price and calls the grant in one write, also when the screen has gone meanwhile.
/// </summary>
/// <param name="Key">One of the constants, or a product of the store.</param>
/// <param name="Grant">Counts the purchase and hands the pack over.</param>
public sealed record EventSale(string Key, Action<SaleReceipt> Grant) : IShowAds
{
    public const string Free = "Free", Ads = "Ads", Gem = "Gem", Exchange = "Exchange";
    public const string OpenButton = "UI5_Shop_Btn_Buy", GreenButton = "UI5_Btn_New_Shop_Green", GreyButton = "UI5_Btn_New_Shop_Grey";

    /// <summary>In gems, or in the currency of an exchange.</summary>
    public int Price { get; init; }

    /// <summary>Below 1 there is none, or where <see cref="HasLimit"/> is set nothing to be had.</summary>
    public int Limit { get; init; }

    public bool HasLimit { get => field || Limit > 0; init; }

    public Func<int> Taken { get; init; } = () => 0;

    /// <summary>How the button's label tells both.</summary>
    public string CountText { get; init; } = "{0}/{1}";

    /// <summary>The limit counts anew each day.</summary>
    public bool IsDaily { get; init; }

    /// <summary>Told at the limit in place of the usual words.</summary>
    public Action? AtLimit { get; init; }

    /// <summary>What happens at too little of an exchange's currency.</summary>
    public Action AtShortage { get; init; } = () => Refuse(ScriptLocalization.notifi_not_enough_resources);

    /// <summary>False while its day or its turn has not come.</summary>
    public Func<bool> IsOpen { get; init; } = () => true;

    /// <summary>Whose pack it is. Once that has ended nothing is sold or traded any more, also on a page that is still open.</summary>
    public IEWrapper? Event { get; init; }

    /// <summary>Grey means that there is none left: who lacks the price is told so at the press.</summary>
    public bool GreysOnlyAtLimit { get; init; }

    /// <summary>Who lacks the price is told so, also when there is none left.</summary>
    public bool PriceComesFirst { get; init; }

    /// <summary>Gems are taken only after a Yes.</summary>
    public bool Asks { get; init; }

    /// <summary>Off where such a question has no other button than its Yes: who says no closes it.</summary>
    public bool HasNo { get; init; } = true;

    public (Why_SourceSink Why, Where_SourceSink Where, string Detail) GemReason { get; init; } = (Why_SourceSink.Event, Where_SourceSink.Event, "");

    /// <summary>An exchange: how much of the currency the player has. Its grant takes the price.</summary>
    public Func<int> Held { get; init; } = () => 0;

    /// <summary>What stands beside the sign of a video.</summary>
    public string VideoText { get; init; } = ScriptLocalization.watch;

    public string VideoPlace { get; init; } = nameof(LocationClickVideo.General);

    public bool MembersSkipVideo { get; init; }

    /// <summary>Off where the server may learn of it once the line is back.</summary>
    public bool NeedsLine { get; init; } = true;

    /// <summary>What the store is told beside the product.</summary>
    public (string Where, string Item, string Key, string CustomProduct) Order { get; init; } = (nameof(IAPCallbackManager.WherePurchase.event_pack), "", "",
        "");

    public bool IsProduct => Key is not (Free or Ads or Gem or Exchange);

    public bool IsOver => Event is { Available: false };

    public bool IsSoldOut => HasLimit && Taken() >= Limit;

    public bool CanPay => Key switch { Gem => CacheGame.GetTotalGem() >= Price, Exchange => Held() >= Price, _ => true };

    public string PriceText => Key switch
    {
        Free => ScriptLocalization.free,
        Ads => VideoText,
        Gem or Exchange => GameContext.FormatNumber(Price),
        _ => YarroUtils.GetIapLocalizedPrice(Key),
    };

    private static PopupNotice? Notice => PopupRegistry.Current?.GetPopup<PopupNotice>();

    /// <summary>Of so many packs that are left, those that a red dot calls to. Those for money or gems would call until all were bought.</summary>
    public static int Calling(string price, int left, bool membersSkipVideo = false) => price switch
    {
        Free => NetworkUtil.HasServer ? Math.Max(0, left) : 0,
        Ads => Clips.Within(left, alsoForMembers: !membersSkipVideo),
        _ => 0,
    };

    public static void Refuse(string text) => Notifier.Tell(text, clickSuccess: false);

    public static void TellSoldOut() => Refuse(ScriptLocalization.sold_out);

    /// <summary>A press of its button. A sale that names a screen sells only while that one is on top.</summary>
    public void Buy(Type? screen = null)
    {
        if (NeedsLine ? !PackSeller.MayBuy() : PopupStageManager.isWaiting) return;
        if ((screen != null && !PopupStageManager.isTop(screen)) || !IsOnOffer()) return;

        if (IsProduct)
            StoreOrder.Place(this, (product, transaction) => Grant(new(product, transaction)), Key, Order.Where, Order.Item, Order.Key, Order.CustomProduct);
        else if (Key == Ads && MembersSkipVideo) this.ShowAds(() => Close(new("", "")), VideoPlace);
        else if (Key == Ads) this.ShowAdsForce(() => Close(new("", "")), VideoPlace);
        else if (!CanPay) TellShortage();
        else if (Key == Gem && Asks) Ask();
        else Close(new("", ""));
    }

    /// <summary>For a purchase that had to wait for the player, as for a Yes or a choice of cards: limit and price are checked again.</summary>
    public void Settle(bool wasConfirmed)
    {
        if (!IsOnOffer()) return;
        if (CanPay) Close(new("", "", wasConfirmed));
        else Refuse(Key == Gem ? ScriptLocalization.notifi_not_enough_gem : ScriptLocalization.notifi_not_enough_resources);
    }

    /// <summary>Writes what was taken and the limit, hidden without a limit, and greys the button while the pack cannot be had.</summary>
    public void Show(Label? count, Picture? button)
    {
        count?.Object.Active = HasLimit;
        count?.Text = CountText.Replace("{0}", $"{Taken()}").Replace("{1}", $"{Limit}");
        button?.Sprite = !IsOver && !IsSoldOut && IsOpen() && (CanPay || GreysOnlyAtLimit) ? OpenButton : GreyButton;
        button.ShowGift(Key is Free or Ads);
        button?.Get<SaleButton>()?.Show(this);
    }

    private void Ask()
    {
        var notice = Notice?.ShowPopup2().SetContent("", ScriptLocalization.msg_you_need_gem_to.WithNumber(Price))
            .SetBtnOK(() => Settle(wasConfirmed: true), autoClose: true);
        if (HasNo) notice?.SetBtnCancel(null, autoClose: true);
    }

    private bool IsOnOffer()
    {
        if (IsOver) EventScreens.TellsEnd(Event);
        else if (IsSoldOut && (CanPay || !PriceComesFirst)) TellLimit();
        else if (!IsOpen()) HomeWays.TellNotYet();
        else return true;
        return false;
    }

    private void TellLimit()
    {
        if (AtLimit != null) AtLimit();
        else if (IsDaily) EventScreens.TellDayLimit(Event);
        else TellSoldOut();
    }

    private void TellShortage()
    {
        if (Key == Exchange) AtShortage();
        else if (Asks)
            Notice?.ShowPopup2().SetContentIcon("", ScriptLocalization.not_enough_currency_shop, ItemTypeEnum.Gem)
                .SetBtnOK(() => HomeWays.Replace("PopupGemShop", canBack: false), autoClose: true);
        else ReuseFunctions.NotEnoughGem();
    }

    private void Close(SaleReceipt receipt) => Prefs.Together(() =>
    {
        if (Key == Gem) Purse.Gems.Pay(Price, GemReason.Why, GemReason.Where, GemReason.Detail);
        Grant(receipt);
    });
}
