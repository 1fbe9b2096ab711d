using HuntingSeason;
using static HuntingSeason.WrapperHuntingSeason;

namespace Quorvel.Game.Events;

/// <summary>How a pack of bullets is paid, how often it can be had, and its price in gems.</summary>
public readonly record struct BulletPackRow(string Key, int Limit, int Price);

/// <summary>A pack beside a hunt that counts how often it was taken.</summary>
public abstract class HuntPack<W> : EventPackWidget<W> where W : class
{
    protected virtual bool IsRunning => wrapper != null;

    /// <summary>The record's own counts, by row.</summary>
    protected abstract int[] Counts { get; }

    public sealed override void UpdateUI()
    {
        if (IsRunning) LoadUI();
    }

    protected static string DetailOf(SaleReceipt receipt) => $"IAP_{receipt.Product}_transitionID : {receipt.Transaction}";

    protected virtual void LoadUI() => base.UpdateUI();

    protected override void Buy()
    {
        if (IsRunning) base.Buy();
        else HomeWays.TellNotYet();
    }

    /// <summary>Counts the purchase, then grants; the grant's save takes the count along.</summary>
    protected abstract void ClaimReward(SaleReceipt receipt);

    protected EventSale Offer(string key, int limit, string place) => new(key, ClaimReward)
    {
        Limit = limit, Taken = () => Counts[packIndex], VideoPlace = nameof(LocationClickVideo.HuntingPack),
        Order = (nameof(IAPCallbackManager.WherePurchase.event_pack) + place, key, "", ""),
    };

    /// <summary>Counts one more, and answers the line for the log of changes.</summary>
    protected string Count() => $"pack{packIndex} | {Counts[packIndex]} => {++Counts[packIndex]} ";
}

/// <summary>A pack of bullets; the chickens wait while the player decides.</summary>
public abstract class BulletPack<W> : HuntPack<W> where W : class
{
    public Label? lAmountBullet, lAmountThigh;

    public override void OnClickBuy()
    {
        Messages.Send(HuntPause.Message);
        base.OnClickBuy();
    }

    protected abstract (BulletPackRow Row, RewardInfo[] Rewards) GetData();

    protected override void LoadUI()
    {
        base.LoadUI();
        var lsRw = GetData().Rewards;
        lAmountBullet?.Number = lsRw.FirstOrDefault()?.ra ?? 0;
        lAmountThigh?.Number = lsRw.ElementAtOrDefault(1)?.ra ?? 0;
        lAmountThigh?.Object.Active = lsRw.Length > 1;
    }

    protected EventSale Offer(string place)
    {
        var row = GetData().Row;
        return Offer(row.Key, row.Limit, place) with { Price = row.Price, Asks = true, GreysOnlyAtLimit = true };
    }
}

/// <summary>A pack of bullets of the hunting season.</summary>
public sealed class UIGamePackHunting : BulletPack<WrapperHuntingSeason>
{
    protected override int[] Counts => wrapper.client.packBulletTime;

    protected override Type Screen => typeof(PopupHuntingSeason);

    protected override EventSale Sale => Offer("_shop_hunting") with
    {
        IsDaily = true, MembersSkipVideo = true, GemReason = (Why_SourceSink.EventHuntingChicken, Where_SourceSink.Event, "Event Hunting"),
    };

    private Why_SourceSink why => Why_SourceSink.PackHuntingAds + packIndex;

    protected override (BulletPackRow Row, RewardInfo[] Rewards) GetData() =>
        (new(SHOP_KEY[packIndex], SHOP_GAME_LIMITED_TIME[packIndex], PACK_SHOP_PRICE[packIndex]), GetRwBulletPack(packIndex));

    protected override void ClaimReward(SaleReceipt receipt)
    {
        wrapper.SetMessage(Count());
        // What the store sold takes the place of the season's page, as after a Yes it takes the question's.
        if (receipt.Product.Length > 0) receipt = receipt with { WasConfirmed = PopupStack.IsTopType(Screen) };
        receipt.Claim(GetRwBulletPack(packIndex), why, Where_SourceSink.Event, SHOP_KEY[packIndex] == EventSale.Ads ? "" : DetailOf(receipt));
    }
}

/// <summary>Three rewards of the hunting season, for a video or from the store.</summary>
public sealed class UIHotSalePackHunting : HuntPack<WrapperHuntingSeason>
{
    public UIItemAdapter[] uiItemAdapterArr = [];

    protected override int[] Counts => wrapper.client.packSaleTime;

    protected override Type Screen => typeof(PopupHuntingSeason);

    protected override EventSale Sale => Offer(PACK_KEY[packIndex], PACK_LIMITED_TIME[packIndex], "_sale_hunting") with { MembersSkipVideo = true };

    private Why_SourceSink why => Why_SourceSink.HotSaleHuntingAds + packIndex;

    protected override void OnEnable()
    {
        SetUpItem();
        base.OnEnable();
    }

    protected override void ClaimReward(SaleReceipt receipt)
    {
        wrapper.SetMessage(Count());
        wrapper.SaveOnClient();
        receipt.Claim(SALE_PACK[packIndex], why, Where_SourceSink.Event, PACK_KEY[packIndex] == EventSale.Ads ? "" : DetailOf(receipt));
    }

    private void SetUpItem()
    {
        foreach (var (slot, reward) in uiItemAdapterArr.Zip(SALE_PACK[packIndex]))
        {
            slot.CustomActionState = UIItemAdapter.ActionState.Use_Root_Action;
            slot.Create(this.CastToDisplay(reward));
        }
    }
}

/// <summary>A reward for chickens or thighs.</summary>
public sealed class UIExchangePackHunting : UIEventChargePack<WrapperHuntingSeason>
{
    private TypeResource type;

    protected override int time => isShowTime ? wrapper?.client.exchangeChickenTime[packIndex] ?? 0 : 0;

    protected override int amountCurrency => wrapper?.Held(type) ?? 0;

    protected override Action<int, string> subtractCurrency => (amount, _) => wrapper.SubtractResource(amount, WhyBought, type);

    protected override Action<int> updateChargePack => row => wrapper.client.exchangeChickenTime[row]++;

    private string WhyBought => $"buy_charge_shop_event_{packIndex}";

    private bool isShowTime => packIndex < EXCHANGE_LIMITED_TIME.Length;

    protected override void OnWake()
    {
        (rewardObj, price, type) = EXCHANGE_SHOP[packIndex];
        (maxTime, whySS) = (EXCHANGE_LIMITED_TIME.ElementAtOrDefault(packIndex), Why_SourceSink.ChargeShopEvent);
        sBuy?.Get<SaleButton>()?.Currency = type == TypeResource.Chicken ? "UI5_Icon_Chicken" : "UI5_Icon_Thigh";
    }

    /// <summary>A box to choose from lies in the save until its cards are chosen, so leaving the choice loses nothing.</summary>
    protected override void Claim(IReward reward)
    {
        if (this.CastToClaim(reward) is PilotReward pilot) Claim(pilot);
        else base.Claim(reward);
    }

    private void Claim(PilotReward pilot)
    {
        var hired = pilot.Hire();
        QuibCacheGame.SetStringListPilot();
        QuibCacheGame.SendUpdatePilot("claim_reward", $"{Why_SourceSink.EventHuntingChicken}", Where_SourceSink.Pilot, hired);
        LogServerManager.LogResource(FlowType_SourceSink.Source, WhyBought, [hired], Where_SourceSink.Pilot, "");
        PopupRegistry.Current?.GetPopup<PopupReceivePilot>()?.SetData([(int)pilot.data.type], null).ShowPopup();
    }
}
