/*
 * Draws one tile of the daily popup and carries out its purchase or free opening. A paid pack goes
 * from OnClickBuy, by way of a card choice if its second reward asks for one, to the store order
 * and OnPurchaseSucceed. A free box goes from OnClickFree or OnClickWatchAds through an internet
 * check to Open, where DailyBoxes draws the reward. Both paths end by setting buyNum to 1 and
 * calling Show, which works out the look from the offer, the cached box status and the chosen
 * card, so a change to these needs a new Show.
 */
namespace Quorvel.Game.Meta;

/// <summary>One of the day's packs or free boxes. Here, unlike in every other list, a buyNum of 1 says that it is taken.</summary>
public sealed class ElementPopupDailyPack : Behaviour, ICastReward, IShowAds
{
    /// <summary>
    /// Products whose price is shown with a saving of 0, whatever the offer's save says.
    /// </summary>
    private const string CardsPack = "quorvel_daily_pack_1", KeysPack = "quorvel_daily_pack_2", PackWithoutBadge = "quorvel_daily_pack_5";
    private const float SecondsBetweenTaps = 1;

    public bool isFree, isSilverBox;
    public Picture sBG = null!, sBG_Buy = null!, sIcon = null!;
    public Label lTimeCountDown = null!;
    public SceneObject? sNotice, cardChoose, fx_arrow, btnChoose;

    /// <summary>The price, or the word on a box's button.</summary>
    public Label lTitleButtonBuy = null!;

    public Label? lTitle;
    public PackPrice? Price;
    public PackGood[] lAmountReward = [];

    private ItemShop _itemShop = new();
    /// <summary>
    /// The chosen card as a number of ItemTypeEnum; below 0 nothing is chosen. It is cleared when
    /// the tile is enabled and after a purchase.
    /// </summary>
    private int _cardBoxChoose = -1;
    private double _nextTap;

    /// <summary>
    /// A free box also counts as taken by its cached status, so a newly set offer with buyNum 0
    /// does not open it again.
    /// </summary>
    private bool IsTaken =>
        _itemShop.buyNum == 1 || (isFree && (isSilverBox ? AnticheatCache.GetStatusSilverBoxDailyPack() : AnticheatCache.GetStatusGoldBoxDailyPack()) == 1);

    /// <summary>Whose cards the player chooses; none for a pack with fixed contents.</summary>
    private SelectionType? Choice => _itemShop.rewards.ElementAtOrDefault(1)?.rewardString switch
    {
        "SelectiveAircraftCard" => SelectionType.aircraft,
        "SelectiveDroneCard" => SelectionType.drone,
        "SelectiveWingCard" => SelectionType.wing,
        _ => null,
    };

    protected override void OnEnable()
    {
        _cardBoxChoose = -1;
        foreach (var news in Clips.News) Listen(news, _ => ShowNotice());
        Show();
    }

    public void SetDataElement(ItemShop? offer)
    {
        if (offer == null) Log.Error("================ null itemshop dailypack ");
        // After a null the tile goes on with the offer it had, which at first is an empty
        // ItemShop.
        _itemShop = offer ?? _itemShop;
        Show();
    }

    public void SetDataElementFree(ItemShop? offer) => SetDataElement(offer);

    public void OnClickBtnChangeSelectiveCard()
    {
        // A Choice exists only if there is a second reward, so reading rewards[1] below cannot run
        // past the list.
        if (RefusesAsTaken() || Choice is not { } kind) return;
        PackSeller.ChooseCard(kind, _itemShop.rewards[1].rewardAmount, _cardBoxChoose, card =>
        {
            _cardBoxChoose = (int)card;
            Show();
        });
    }

    public void OnClickBuy()
    {
        if (!PackSeller.MayBuy()) return;
        SoundManager.PlayClickButton();
        if (isFree || RefusesAsTaken()) return;
        // Without a chosen card the press opens the chooser and ends; buying takes another press.
        if (Choice != null && _cardBoxChoose < 0)
        {
            OnClickBtnChangeSelectiveCard();
            return;
        }
        // Sells as many rewards as there are amount widgets, in a new list, so that putting in the
        // chosen card leaves the offer's own list alone. The order keeps this list, and a later
        // choice does not change it. A pack with a choice needs at least two widgets, because
        // rewards[1] is replaced.
        List<RewardInfo> rewards = [.. _itemShop.rewards.Take(lAmountReward.Length)];
        if (Choice != null) rewards[1] = new RewardInfo((ItemTypeEnum)_cardBoxChoose, rewards[1].rewardAmount);
        StoreOrder.Place(this, (_, _) => OnPurchaseSucceed(rewards), _itemShop.productID, nameof(IAPCallbackManager.WherePurchase.daily_pack), "",
            _itemShop.productID + "_daily_pack");
    }

    public void OnClickFree()
    {
        if (MayOpen()) ReuseFunctions.VerifyInternet(GetRewardSilverBox);
    }

    public void OnClickWatchAds()
    {
        if (MayOpen()) ReuseFunctions.VerifyInternet(() => this.ShowAds(CallBackFinishVideoAds, nameof(LocationClickVideo.Video_Daily_Pack)));
    }

    private void CallBackFinishVideoAds() => GetRewardGoldBox();

    /// <summary>
    /// The method called picks the status that is written, while isSilverBox picks the status that
    /// is read and the sheet that is drawn from. The button wired to a box must therefore match its
    /// flag.
    /// </summary>
    private void GetRewardSilverBox() => Open(AnticheatCache.SetStatusSilverBoxDailyPack);

    private void GetRewardGoldBox() => Open(AnticheatCache.SetStatusGoldBoxDailyPack);

    private bool RefusesAsTaken()
    {
        if (IsTaken) Notifier.Tell(ScriptLocalization.notifi_comeback_tomorrow, clickSuccess: true);
        return IsTaken;
    }

    private bool MayOpen()
    {
        if (RefusesAsTaken() || Time.RealNow < _nextTap) return false;
        // Set before the online check, so a tap without a connection also holds back the next one
        // for a second.
        _nextTap = Time.RealNow + SecondsBetweenTaps;
        return HomeWays.IsOnline();
    }

    private void Open(Action<int> setStatus)
    {
        // Asked again, because the internet check, and for one box the ad, lie between the press
        // and this call.
        if (IsTaken) return;
        // Range leaves out its upper bound, so 101 gives the rolls 0 to 100 that Draw expects.
        var reward = DailyBoxes.Draw(isSilverBox, CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL), Rng.Play.Range(0, 101));
        Prefs.Together(() =>
        {
            // The assignment yields 1, which marks the offer and goes on to the cached status in
            // one step.
            setStatus(_itemShop.buyNum = 1);
            this.ClaimManyReward((RewardInfo[])[reward], Why_SourceSink.IAPDaily, Where_SourceSink.BuyItem);
        });
        new CSUpdateStatusBoxDailyPack(_itemShop.productID).Send(false);
        Messages.Send(MessageID.ON_UPDATE_NOTICE_SHOP, null);
        Show();
    }

    private void OnPurchaseSucceed(List<RewardInfo> rewards)
    {
        const Why_SourceSink Why = Why_SourceSink.IAPDaily;
        const Where_SourceSink Where = Where_SourceSink.BuyItem;
        const string Detail = "IAP_BuyPack";
        (_itemShop.buyNum, _cardBoxChoose) = (1, -1);
        // The rewards are claimed at once and only the popup waits; it gets autoClaim false
        // because nothing is left to claim.
        var got = new BaseCollector().Claim(rewards, GetType(), Where, Why, Detail);
        Chain.Start().Wait(PackSeller.SecondsToToast, Clock.Real)
            .Play(PackSeller.AtRest(() => PelloGeneralExtension.GetPopupRewardItem(got, Why, Where, autoClaim: false, Detail)?.ShowPopup()));
        Show();
    }

    private void Show()
    {
        var isTaken = IsTaken;
        (sBG.Sprite, sBG_Buy.Sprite) = isTaken ? ("UI5_Pack_Art_Daily_BG_1d", "UI5_Btn_New_Shop_Grey") : ("UI5_Pack_Art_Daily_BG_1", "UI5_Shop_Btn_Buy");
        (lTimeCountDown.Object.Active, lTitleButtonBuy.Object.Active) = (isTaken, !isTaken);
        ShowNotice();
        // ShowPack reads rewards[1], so a pack with fewer than two rewards is not drawn.
        if (!isFree && _itemShop.rewards.Count > 1) ShowPack(isTaken);
    }

    private void ShowNotice() => sNotice?.Active = !IsTaken && IAPPackManager.CanOpenBox(isSilverBox);

    private void ShowPack(bool isTaken)
    {
        var (rewards, isChosen) = (_itemShop.rewards, _cardBoxChoose >= 0);
        Price?.Show(_itemShop.productID, _itemShop.productID is CardsPack or KeysPack or PackWithoutBadge ? 0 : _itemShop.save, _itemShop.vip);
        for (var i = 0; i < lAmountReward.Length; i++)
        {
            lAmountReward[i].Object.Active = i < rewards.Count;
            // Slot 1 shows the chosen card's picture, but its amount still comes from the offer.
            // Widgets beyond the rewards stay hidden: with three widgets and two rewards the third
            // goes off.
            if (i < rewards.Count)
                lAmountReward[i]
                    .Show(i == 1 && isChosen ? ((ItemTypeEnum)_cardBoxChoose).GetSpriteNameNoBackGround() : LooksOf(rewards[i]).Icon, rewards[i].rewardAmount);
        }
        // The second reward decides the large picture; kinds without Art keep the one already
        // there.
        sIcon.Sprite = LooksOf(rewards[1]).Art ?? sIcon.Sprite;
        lTitle?.Object.Active = Choice != null && !isTaken;
        cardChoose?.Active = isChosen;
        // Points to the chooser only while a card is still to be picked and the pack is not taken.
        fx_arrow?.Active = Choice != null && !isChosen && !isTaken;
        btnChoose?.Active = Choice != null;
    }

    private static (string Icon, string? Art) LooksOf(RewardInfo reward) => reward.rewardString switch
    {
        nameof(ItemTypeEnum.Gem) => ("UI5_Shop_Item_Gem1", null),
        nameof(ItemTypeEnum.AircraftGeneralCard) => ("UI5_Item_GeneralCard_A", "UI5_Pack_Art_Daily_4"),
        nameof(ItemTypeEnum.DroneGeneralCard) => ("UI5_Item_GeneralCard_D", "UI5_Pack_Art_Daily_3"),
        nameof(ItemTypeEnum.WingGeneralCard) => ("UI5_Item_GeneralCard_W", "UI5_Pack_Art_Daily_5"),
        nameof(ItemTypeEnum.KeyMystic) => ("mystic_key_sparkle", null),
        nameof(ItemTypeEnum.KeyEngine) => ("engine_key_sparkle", null),
        "SelectiveAircraftCard" => ("UI5_Pack_Art_Daily_BG_Item_SC2", "UI5_Pack_Art_Daily_10"),
        "SelectiveDroneCard" => ("UI5_Pack_Art_Daily_BG_Item_SC1", "UI5_Pack_Art_Daily_9"),
        "SelectiveWingCard" => ("UI5_Pack_Art_Daily_BG_Item_SC3", "UI5_Pack_Art_Daily_11"),
        _ => (RewardKinds.Of(reward).Picture(), null),
    };
}
