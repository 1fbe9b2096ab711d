namespace Quorvel.Game.Events;

/// <summary>Brooms, and candies with them, for a video, for gems or from the store.</summary>
public abstract class UIHalloweenShopPack2023 : EventPackWidget<WrapperHalloween>
{
    public UIItemAdapter[] uiItemAdapters = [];

    protected Why_SourceSink why;

    private List<RewardInfo> lsReward = [];

    protected string Key => wrapper.server.packKey[packIndex];
    protected override Type Screen => typeof(Popup_EventHalloween);

    protected override EventSale Sale => new(Key, Grant)
    {
        Price = wrapper.server.packPrice[packIndex], Limit = wrapper.server.packMaxTime[packIndex], Taken = () => wrapper.client.packTime![packIndex],
        Asks = true, IsDaily = packIndex < WrapperHalloween.DailyPacks,
        GemReason = (Why_SourceSink.EventHalloween, Where_SourceSink.Shop, ""), VideoPlace = nameof(LocationClickVideo.HalloweenPack),
    };

    protected override void OnWake()
    {
        var (brooms, candies) = (wrapper.server.packReward[packIndex], wrapper.server.packBonusCandy[packIndex]);
        lsReward = [new(ItemTypeEnum.ItemBroom, brooms)];
        if (candies > 0) lsReward.Add(new(ItemTypeEnum.ItemCandy, candies));
        uiItemAdapters.Show(lsReward);
    }

    protected void ClaimReward()
    {
        CountPack();
        this.ClaimManyReward(lsReward, why, Where_SourceSink.EventPack, "IAP_BuyPack");
    }

    /// <summary>After a Yes: the rewards take the question's place.</summary>
    protected void ClaimRewardReplace()
    {
        CountPack();
        this.ClaimManyRewardReplace(lsReward, why, Where_SourceSink.EventPack);
    }

    private void Grant(SaleReceipt receipt)
    {
        if (receipt.WasConfirmed) ClaimRewardReplace();
        else ClaimReward();
    }

    private void CountPack()
    {
        var taken = wrapper.client.packTime!;
        wrapper.SetMessage($"pack{packIndex} | {taken[packIndex]} => {++taken[packIndex]}");
        wrapper.AddAchievement("buy_broom_time", 1, send: true);
    }

    /// <summary>The reasons of the packs follow each other.</summary>
    protected Why_SourceSink WhyOf(int first, int last) =>
        packIndex >= first && packIndex <= last ? Why_SourceSink.HalloweenPackAds + packIndex : Why_SourceSink.EventHalloween;
}

public sealed class UIHalloweenShopPackAds2023 : UIHalloweenShopPack2023
{
    protected override void OnWake()
    {
        base.OnWake();
        why = Why_SourceSink.HalloweenPackAds;
    }
}

public sealed class UIHalloweenShopPackGem2023 : UIHalloweenShopPack2023
{
    protected override void OnWake()
    {
        base.OnWake();
        why = WhyOf(1, 3);
    }
}

public sealed class UIHalloweenShopPackInapp2023 : UIHalloweenShopPack2023
{
    private const string Shop = "_pack_shop_halloween";

    protected override EventSale Sale => base.Sale with { AtLimit = EventSale.TellSoldOut,
        Order = ($"{IAPCallbackManager.WherePurchase.halloween_event}{Shop}_{Key}", Key, $"{Key}{Shop}_{IAPCallbackManager.WherePurchase.halloween_event}",
            Key + Shop) };

    protected override void OnWake()
    {
        base.OnWake();
        why = WhyOf(4, 7);
    }
}

/// <summary>One reward for candies. Only the row with a counter has a limit.</summary>
public sealed class UIHalloweenChargePack : UIEventChargePack<WrapperHalloween>
{
    protected override int time => wrapper.client.exchangeTime![0];
    protected override int amountCurrency => wrapper.client.candies;
    protected override Action<int, string> subtractCurrency => wrapper.SubtractIceCream;
    protected override EventSale Sale => base.Sale with { PriceComesFirst = true };

    protected override Action<int> updateChargePack => _ =>
    {
        wrapper.client.exchangeTime![0]++;
        wrapper.SetMessage("exchange gem");
    };

    protected override void OnWake()
    {
        ((rewardObj, price), whySS) = (WrapperHalloween.CHARGE_SHOP[packIndex], Why_SourceSink.HalloweenExchangeShop);
        if (lTime != null) maxTime = wrapper.LIMIT_EXCHANGE_GEM;
    }
}

/// <summary>Candies for a video: its row says how few and how many.</summary>
public sealed class UIHalloweenSalePackAds : UIEventSalePack<WrapperHalloween>
{
    public Label lRange = null!;

    protected override int time => wrapper.client.saleTime![packIndex];
    protected override string VideoPlace => nameof(LocationClickVideo.HalloweenPack);

    protected override void OnWake()
    {
        base.OnWake();
        lRange.Text = $"{source.amount[1]} - {source.amount[2]}";
    }

    protected override SalePackSource GetSource() => WrapperHalloween.GetSource(packIndex);

    protected override void ClaimReward(string productId, string transactionId)
    {
        wrapper.CountSale(packIndex);
        wrapper.Send();
        this.ClaimOneReward(new RewardInfo(ItemTypeEnum.ItemCandy, Rng.Play.Range(source.amount[1], source.amount[2] + 1)), source.why,
            Where_SourceSink.EventPack);
    }
}

/// <summary>A pack of the sale table, from the store.</summary>
public sealed class UIHalloweenSalePackInApp : UIEventSalePackInApp<WrapperHalloween>
{
    protected override int time => wrapper.client.saleTime![packIndex];
    protected override IAPCallbackManager.WherePurchase WherePurchase => IAPCallbackManager.WherePurchase.halloween_event;

    protected override SalePackSource GetSource() => WrapperHalloween.GetSource(packIndex);

    protected override void ClaimReward(string productId, string transactionId)
    {
        wrapper.CountSale(packIndex);
        if (lsReward.Exists(reward => reward == ItemTypeEnum.ItemBroom)) wrapper.AddAchievement("buy_broom_time", 1, send: true);
        else wrapper.Send();
        base.ClaimReward(productId, transactionId);
    }
}
