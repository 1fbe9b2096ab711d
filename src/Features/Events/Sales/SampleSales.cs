/*
 * Sets up a small event whose state lives in memory, and derives one seller of every kind from it.
 * The pack widgets pick their row of the table by `packIndex` and count purchases in the same slot
 * of `Taken`, so widgets that share an index share a count. The base classes build the sale from
 * these overrides and call back `ClaimReward`, or `Trade` for the shell exchange, once it goes
 * through. The ticket popup keeps its own counts in `Tickets`.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The event to copy a shop from: its shells, its packs and how often each was taken.</summary>
public sealed class SampleStall : IEWrapper
{
    public const int TicketOffers = 3;

    public static readonly SalePackSource[] Packs =
    [
        Pack(EventSale.Free, 1, (ItemTypeEnum.Gold, 2000)),
        Pack(EventSale.Ads, 2, (ItemTypeEnum.Energy, 500), (ItemTypeEnum.Gem, 5)),
        Pack("120", 5, (ItemTypeEnum.KeyMystic, 1), (ItemTypeEnum.KeyGolden, 2), (ItemTypeEnum.Gold, 5000)),
        Pack("inapp_event_5_usd", 1, (ItemTypeEnum.Gem, 500), (ItemTypeEnum.AircraftGeneralCard, 10), (ItemTypeEnum.DroneGeneralCard, 10),
            (ItemTypeEnum.WingGeneralCard, 10), (ItemTypeEnum.KeyEngine, 2), (ItemTypeEnum.Gold, 9000)),
    ];

    public EventState State { get; set; } = EventState.InEvent;

    public long SecondsLeft { get; set; } = TimeServer.SecondsPerDay * 7;

    public int Shells { get; set; } = 250;

    /// <summary>
    /// One slot for each row of `Packs`, and a last one (index 4) for the shell exchange, which has
    /// no row there.
    /// </summary>
    public int[] Taken { get; } = new int[Packs.Length + 1];

    public int[] Tickets { get; } = new int[TicketOffers];

    /// <summary>
    /// Splits the pairs into parallel lists: the video row gives two items with amounts 500 and 5.
    /// The empty list makes `OnWake` fall back to "" as each reward's data.
    /// </summary>
    private static SalePackSource Pack(string key, int limit, params (ItemTypeEnum Item, int Amount)[] things) =>
        new([.. things.Select(thing => (int)thing.Item)], [.. things.Select(thing => thing.Amount)], [], key, limit, Why_SourceSink.Event);
}

public sealed class SampleFreePack : UIEventSalePack<SampleStall>
{
    protected override int time => wrapper.Taken[packIndex];

    protected override SalePackSource GetSource() => SampleStall.Packs[packIndex];

    protected override void ClaimReward(string productId, string transactionId)
    {
        wrapper.Taken[packIndex]++;
        this.ClaimManyReward(lsReward, source.why, Where_SourceSink.EventPack);
    }
}

/// <summary>
/// `packIndex` has to point at a row whose key is a whole number, such as "120", since the base
/// parses it as the price.
/// </summary>
public sealed class SampleGemPack : UIEventSalePackGem<SampleStall>
{
    protected override int time => wrapper.Taken[packIndex];

    protected override SalePackSource GetSource() => SampleStall.Packs[packIndex];

    protected override void ClaimReward(string productId, string transactionId)
    {
        wrapper.Taken[packIndex]++;
        this.ClaimManyReward(lsReward, source.why, Where_SourceSink.EventPack);
    }
}

public sealed class SampleStorePack : UIEventSalePackInApp<SampleStall>
{
    protected override int time => wrapper.Taken[packIndex];

    protected override IAPCallbackManager.WherePurchase WherePurchase => IAPCallbackManager.WherePurchase.event_pack;

    protected override SalePackSource GetSource() => SampleStall.Packs[packIndex];

    protected override void ClaimReward(string productId, string transactionId)
    {
        wrapper.Taken[packIndex]++;
        // The base only grants, so the count has to be raised before it.
        base.ClaimReward(productId, transactionId);
    }
}

public sealed class SampleChargePack : UIEventChargePack<SampleStall>
{
    protected override int time => wrapper.Taken[packIndex];

    protected override int amountCurrency => wrapper.Shells;

    protected override Action<int, string> subtractCurrency => (amount, _) => wrapper.Shells -= amount;

    /// <summary>
    /// `Trade` calls this only while `maxTime` is above 0.
    /// </summary>
    protected override Action<int> updateChargePack => index => wrapper.Taken[index]++;

    /// <summary>
    /// The 250 shells at the start pay for two exchanges and leave 50, short of a third.
    /// </summary>
    protected override void OnWake() => (rewardObj, price, maxTime, whySS) = (new RewardInfo(ItemTypeEnum.Gem, 20), 100, 3, Why_SourceSink.ChargeShopEvent);
}

/// <summary>A ticket shop to copy from; its tickets are the wheel's.</summary>
public sealed class PopupSampleTickets : PopupShopTicketBase<SampleStall, PopupSampleTickets>
{
    protected override int GemToBuyTicket => 100;

    protected override int[] LimitTicketShop => [5, 2, -1];

    protected override int[] NumTicketShop => [1, 5, 30];

    /// <summary>
    /// Hands out the event's own array, so the increment below reaches the event. The base checks
    /// for a missing event before it reads this.
    /// </summary>
    protected override int[] TimeTicketShop => wrapper!.Tickets;

    protected override string keyInApp => "inapp_event_5_usd";

    protected override void ClaimReward(int index, string transactionId)
    {
        TimeTicketShop[index]++;
        this.ClaimOneReward(new RewardInfo(ItemTypeEnum.TicketLuckyWheel, NumTicketShop[index]), Why, Where_SourceSink.Event);
    }
}
