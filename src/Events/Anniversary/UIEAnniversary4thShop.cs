/*
 * Sells three offers for gems and two packs of gems through the store, and notes what was bought
 * in the player's record. Refresh takes the party in, then shows the cached offers or draws new
 * ones. A gem purchase goes from BuySlot through the question in Ask to Buy, and on through
 * HandOver to Pay, which takes the gems and grants the goods. A pack goes through StoreOrder and
 * comes back in OnPurchaseSuccessed. Record and Offers unwrap data, so use them only where it is
 * known to be set.
 */
using System.Globalization;
using Simple;
using AnniversaryPicture = Quorvel.Game.Events.Anniversary.Picture;

namespace Quorvel.Game.Events;

/// <summary>The anniversary's shop: three offers for gems, the first a missing picture, which can be drawn anew once a day; and two packs of gems.</summary>
public sealed class UIEAnniversary4thShop : SimpleBehaviour
{
    private const int PriceOfNothing = 50, PacksOfAKind = 3;
    /// <summary>
    /// Five days, 5 × 86,400 seconds. AnniversaryBox has the same limit in a constant of its own,
    /// so a change belongs in both.
    /// </summary>
    private const long SecondsOfLastDays = 432_000;
    private const float SecondsOfToast = 1.8f;
    private const string CanReset = SpriteNameConst.ENABLE_BUTTON_SPR_1, CannotReset = SpriteNameConst.DISABLE_BUTTON_SPR_1;

    public Picture[] sRewardGemShop = [];
    public Label[] lRewardAmountGemShop = [], lCostGemShop = [], lSoldOutGemShop = [], lRewardAmountIapShop = [], lPrice = [], lNumberPurchasePack = [];
    public Button[] sIconInfo = [];
    public Picture sReset = null!;

    /// <summary>In gems.</summary>
    public int costReset = 50, costPurchasePicture = 30;

    public int numberPurchasedRemain = PacksOfAKind;

    private Anniversary4th? data;

    /// <summary>The picture in the first slot, -1 for none.</summary>
    private int IDPicture =>
        data!.client!.rewardShopCache is [{ data: AnniversaryPicture.Kind } first, ..] ? int.Parse(first.rewardString, CultureInfo.InvariantCulture) : -1;

    private ObscuredAnniversary4thClient Record => data!.client!;

    private ObscuredAnniversary4thServer Offers => data!.server!;

    public static string GetSpriteNamePictureByID(int id) => $"Picture_Item_{id + 1}";

    public static string GetSprite(RewardInfo reward) => DLItem7.PictureOf(reward);

    protected override void OnEnable()
    {
        Messenger.Subscribe<Anniversary4th>(Refresh);
        if (Center.Instance.Get<Anniversary4th>() is { } party) Refresh(party);
    }

    protected override void OnDisable() => Messenger.UnSubscribe<Anniversary4th>(Refresh);

    public void OnClickBtnReward0() => BuySlot(0);

    public void OnClickBtnReward1() => BuySlot(1);

    public void OnClickBtnReward2() => BuySlot(2);

    public void OnClickBtnBuyPack50() => BuyPack(0);

    public void OnClickBtnBuyPack100() => BuyPack(1);

    public void OnClickBtnResetByGem()
    {
        if (!Presses.MayAct() || data == null || EventScreens.TellsEnd(data)) return;
        if (CacheGame.GetTotalGem() < costReset) Refuse(ScriptLocalization.notifi_not_enough_gem);
        else if (Record.resetShop == 1) EventScreens.TellDayLimit(data);
        else Ask(costReset, () => Pay(costReset, Why_SourceSink.ResetShop, Where_SourceSink.Event, () =>
        {
            // Set before DrawOffers, whose Send then carries the used reset together with the new
            // offers.
            Record.resetShop = 1;
            DrawOffers();
        }));
    }

    /// <summary>
    /// Takes the price and hands the item over, or what comes out of it. An engine box has as many stars as its amount says, for its data text is the price.
    /// </summary>
    public void BuyItemShopGem(int price, RewardInfo reward) =>
        HandOver(price, Anniversary4th.Resolve(new(reward.rs, reward.ra, EngineSupport.IsBoxEngine(reward) ? $"{reward.ra}" : "")));

    public void ByPictureShopGem(int price, AnniversaryPicture picture) => HandOver(price, picture);

    public void ClickIconInfo(IReward reward) => UIItemReward.ShowInfo(reward);

    /// <summary>
    /// Also sends the record: OnPurchaseSuccessed relies on this for the pack count it has just
    /// raised.
    /// </summary>
    public void ShowNotifiComplete(int amount, string typeText)
    {
        Notifier.Tell(ScriptLocalization.Notifi_HaveReceived_ChangeKey.Replace("%{reward}", " + " + typeText.WithNumber(amount)), clickSuccess: true,
            SecondsOfToast);
        data!.Send();
    }

    private static void Refuse(string why) => EventScreens.Refuse(why, SecondsOfToast);

    /// <summary>Price and what it buys are one write; both are asked again, since the question may have waited.</summary>
    private static void Pay(int gems, Why_SourceSink why, Where_SourceSink where, Action grant) => Prefs.Together(() =>
    {
        // A price below 1 or too few gems ends here with nothing paid or granted, and the caller
        // gets no sign of it.
        if (gems < 1 || CacheGame.GetTotalGem() < gems) return;
        Purse.Gems.Pay(gems, why, where, "Event Anniversary");
        grant();
    });

    private static void HandOver(int price, IReward goods) => Pay(price, Why_SourceSink.Event, Where_SourceSink.Shop, () =>
        RewardDesk.ClaimInPlace(new[] { goods }, Why_SourceSink.ShopEvent, Where_SourceSink.Event, "", isAutoClaim: true));

    /// <summary>At midnight the server clears the offers.</summary>
    private void Refresh(Anniversary4th party)
    {
        // A party that lacks either record counts as none. The click handlers then stop at their
        // null check.
        data = party is { client: not null, server: not null } ? party : null;
        if (data == null) return;
        for (var pack = 0; pack < lPrice.Length; pack++)
        {
            (lPrice[pack].Text, lRewardAmountIapShop[pack].Number) = (YarroUtils.GetIapLocalizedPrice(Offers.iapPackKey![pack]),
                Offers.iapPackRewards![pack].rewardAmount);
            ShowTaken(pack);
        }

        // ShowSlots is called only here, so newly drawn offers reach the cells with the next
        // Refresh that finds them cached.
        if (Record.rewardShopCache is { Count: > 0 }) ShowSlots();
        else DrawOffers();
    }

    /// <summary>A picture that is missing comes first, unless it is held back until the last days.</summary>
    private void DrawOffers()
    {
        var missing = Record.numPictures!.Index()
            .Where(picture => picture.Item == 0 && (Offers.timeEventAnniCollect < SecondsOfLastDays || !Offers.list4Picture!.Contains(picture.Index)))
            .Select(picture => picture.Index).ToArray();
        // Sorting by a random key shuffles the table, so each slot gets a different entry of it.
        // ToList makes a new list, and replacing pool[0] leaves gemPackRewards as it was.
        var pool = Offers.gemPackRewards!.OrderBy(_ => Rng.Play.Range(0f, 1f)).Take(sRewardGemShop.Length).ToList();
        // The picture pushes out the first entry drawn. IDPicture knows it again by Kind in the
        // data and reads the id from rewardString. Purchase flags start over at 0 with the new
        // pool.
        if (missing.Length > 0) pool[0] = new($"{missing.GetRandom()}", 1, AnniversaryPicture.Kind);
        (Record.rewardShopCache, Record.isPurchased) = (pool, [.. new int[pool.Count]]);
        data!.Send();
    }

    private void ShowSlots()
    {
        foreach (var (slot, reward) in Record.rewardShopCache!.Take(sRewardGemShop.Length).Index())
        {
            var picture = PictureIn(slot);
            (sRewardGemShop[slot].Sprite, lRewardAmountGemShop[slot].Text) = (picture == null ? GetSprite(reward) : GetSpriteNamePictureByID(IDPicture),
                GameContext.FormatNumber(reward.rewardAmount));
            (lCostGemShop[slot].Text, lSoldOutGemShop[slot].Object.Active) = ($"{PriceOf(slot)}", Record.isPurchased![slot] == 1);
            // Replaced rather than added, since this runs at each refresh and handlers would pile
            // up.
            sIconInfo[slot].Clicked.Replace([() => ClickIconInfo((IReward?)picture ?? reward)]);
        }

        sReset.Sprite = Record.resetShop == 0 ? CanReset : CannotReset;
    }

    /// <summary>
    /// Only the first slot can hold a picture; for the others null means an ordinary reward.
    /// </summary>
    private AnniversaryPicture? PictureIn(int slot) => slot == 0 && IDPicture >= 0 ? new(IDPicture, 1, AnniversaryPicture.Kind) : null;

    /// <summary>
    /// An ordinary offer carries its price in its data text, digits only: "80" costs 80, while an
    /// empty text, "0" or "+5" falls back to PriceOfNothing, 50. A picture has Kind there instead,
    /// so it takes costPurchasePicture.
    /// </summary>
    private int PriceOf(int slot) => slot == 0 && IDPicture >= 0 ? costPurchasePicture
        : int.TryParse(Record.rewardShopCache![slot].data, NumberStyles.None, CultureInfo.InvariantCulture, out var gems) && gems > 0 ? gems : PriceOfNothing;

    /// <summary>
    /// With no screen or no notice popup, nothing is asked and yes does not run. The end is checked
    /// again on OK, as the event may close while the question stands.
    /// </summary>
    private void Ask(int gems, Action yes) => PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent("", ScriptLocalization.msg_are_you_sure)
        .SetBtnCancel(null, autoClose: true).SetBtnOK(() =>
        {
            if (!EventScreens.TellsEnd(data)) yes();
        }, autoClose: true).SetPrice(gems);

    private void BuySlot(int slot)
    {
        if (!Presses.MayAct() || data == null || EventScreens.TellsEnd(data)) return;
        if (Record.isPurchased![slot] == 1) EventScreens.TellDayLimit(data);
        else if (CacheGame.GetTotalGem() < PriceOf(slot)) Refuse(ScriptLocalization.notifi_not_enough_gem);
        else
        {
            // Keeps the offer the player was asked about, for Buy to compare with what the slot
            // holds by then.
            var asked = Record.rewardShopCache![slot];
            Ask(PriceOf(slot), () => Buy(slot, asked));
        }
    }

    // Midnight may have brought other offers while the question waited.
    private void Buy(int slot, RewardInfo asked)
    {
        // Compares the contents, so the same offer in a list that was replaced still counts. A
        // cache that is gone or too short gives null and ends the purchase.
        if (data?.client?.rewardShopCache?.ElementAtOrDefault(slot) is not { } offer || (offer.rs, offer.ra, offer.dt) != (asked.rs, asked.ra, asked.dt))
            return;
        // Both are read before data.Send(), so nothing it sets off can change what is being
        // bought.
        var (price, picture) = (PriceOf(slot), PictureIn(slot));
        // Pay does not report a refusal, so the gems are checked here, before the slot is marked
        // as bought.
        if (Record.isPurchased![slot] == 1 || CacheGame.GetTotalGem() < price || (slot == 0 && picture == null && Offers.gemPackCost is [< 1, ..])) return;
        // Pay opens a Prefs.Together of its own inside this one; the outer one brings the slot's
        // mark into the same write as price and goods.
        Prefs.Together(() =>
        {
            Record.isPurchased[slot] = 1;
            data.Send();
            if (picture != null) ByPictureShopGem(price, picture);
            else BuyItemShopGem(price, offer);
        });
    }

    private void BuyPack(int pack)
    {
        if (!Presses.MayAct() || data == null || EventScreens.TellsEnd(data)) return;
        var key = Offers.iapPackKey![pack];
        // Despite its name, remainPurchaseNum counts packs bought, not packs left: it rises with
        // each purchase, and at numberPurchasedRemain, 3 unless changed, the pack is sold out.
        if (Record.remainPurchaseNum![pack] >= numberPurchasedRemain) Refuse(ScriptLocalization.sold_out);
        else StoreOrder.Place(this, (_, transaction) => OnPurchaseSuccessed(pack, transaction), key, nameof(IAPCallbackManager.WherePurchase.event_pack), "",
            key);
    }

    private void OnPurchaseSuccessed(int pack, string transactionId)
    {
        var gems = Offers.iapPackRewards![pack].rewardAmount;
        Purse.Gems.Add(gems, Why_SourceSink.Event, Where_SourceSink.Shop, "IAP_EventAnni_transitionID : " + transactionId);
        Record.remainPurchaseNum![pack]++;
        ShowTaken(pack);
        ShowNotifiComplete(gems, ScriptLocalization.count_gems);
    }

    /// <summary>
    /// Shows bought out of allowed, so 1/3 after the first purchase.
    /// </summary>
    private void ShowTaken(int pack) =>
        lNumberPurchasePack[pack].Text = ScriptLocalization.msg_limited_time.Replace("%{number}", $"{Record.remainPurchaseNum![pack]}/{PacksOfAKind}");
}
