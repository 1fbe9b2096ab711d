/*
 * Holds the player's counters for Black Friday and turns sheet rows into packs. The Update methods
 * raise one counter each and pass through Count, which notes the change, saves and sends the
 * record and, if asked, sends Bought so that the views refresh. Gift stages are not kept as such
 * but worked out by StageOf from the number of purchases and from what has been claimed.
 */
namespace Quorvel.Game.Events;

public sealed class SCBlackFriday2023Home : SCEvent<BF2023Client, WrapperBlackFriday2023>
{
    public override string GetEvent() => Net.Events.BF2023_EVENT;
}

public sealed class CSUpdateBlackFriday2023 : CSEvent<BF2023Client>
{
    public override string GetEvent() => Net.Events.BF2023_EVENT_UPDATE;
}

/// <summary>Black Friday: a track of packs taken in order, packs of their own, and gifts for how often somebody buys.</summary>
[Highlight(HighlightContentType.BlackFriday, "highlight_black_friday", "sale_badge")]
public sealed class WrapperBlackFriday2023
    : WrapperBase<BF2023Client, ObscuredBF2023Client, PopupBlackFriday2023, UIEBlackFriday2023, WrapperBlackFriday2023, CSUpdateBlackFriday2023>,
        IScoresPurchases
{
    public const string Bought = MessageID.ON_BUY_PACK_BF;

    /// <summary>
    /// Matched by place with Num_Pack_Unique_Mark and client.stageUnique, so the three must keep
    /// the same length and order.
    /// </summary>
    public static readonly RewardInfo[] Reward_Unique_Progress =
    [
        new(ItemTypeEnum.Gem, 80), new(ItemTypeEnum.AircraftRandomCard, 30), new(ItemTypeEnum.Gem, 100), new(ItemTypeEnum.AircraftRandomCard, 40),
        new(ItemTypeEnum.Gem, 100), new(ItemTypeEnum.Gem, 120), new(ItemTypeEnum.RandomPilot, 1),
    ];

    /// <summary>Purchases that open each of them.</summary>
    public static readonly int[] Num_Pack_Unique_Mark = [1, 2, 4, 6, 8, 10, 12];

    public bool MailsTheRest => true;

    /// <summary>
    /// With 4 purchases and nothing claimed, the marks 1, 2 and 4 are open, which makes 3; a free
    /// next pack adds one, and open gifts of the comeback event add theirs.
    /// </summary>
    public override int Notices => Enumerable.Range(0, Num_Pack_Unique_Mark.Length).Count(mark => StageOf(mark) == UniqueStage.Open) + (IsFreeNext ? 1 : 0)
        + (WrapperComeBack.Of(define.come_back_event_type.event_black_friday)?.OpenGifts ?? 0);

    /// <summary>The next pack of the track costs nothing.</summary>
    public bool IsFreeNext => NetworkUtil.HasServer && client.pointInteresting < BlackFriday_InterestingPackSheetSource.dictionary.Count
        && GetSourceInteresting(client.pointInteresting).keyPrice == EventSale.Free;

    protected override string nameBubble => "UI5_Event_Dec12_HomeLaber";

    protected override string prefix => "black friday 2023";

    public static SalePackSource GetSourceInteresting(int packIndex)
    {
        var row = BlackFriday_InterestingPackSheetSource.Get(packIndex);
        // The rows of the track are given no data, so an array of nulls as long as the amounts
        // fills that place. The -1 stands where the other sources pass limitBuy.
        return new(row.codeItem, row.amount, new string[row.amount.Length], row.keyPrice, -1, Why_SourceSink.BlackFridayInteresting);
    }

    public static SalePackSource GetSourceUnique(int packIndex)
    {
        var row = BlackFriday_UniquePackSheetSource.Get(packIndex);
        return new(row.codeItem, row.amount, new string[row.amount.Length], row.keyPrice, row.limitBuy, Why_SourceSink.BlackFridayUnique, row.sale);
    }

    public static SalePackSource GetSourceEngaging(int packIndex)
    {
        var row = BlackFriday_EngagingSheetSource.Get(packIndex);
        return new(row.codeItem, row.amount, row.data, row.keyPrice, row.limitBuy, Why_SourceSink.BlackFridayEngaging, row.sale);
    }

    /// <summary>
    /// Claimed is tested first, because the purchases stay above the mark after the gift is taken.
    /// With 5 purchases, the gift at mark 4 is Open and the one at 6 is Locked.
    /// </summary>
    public UniqueStage StageOf(int mark) =>
        client.stageUnique![mark] > 0 ? UniqueStage.Claimed : client.inAppTime >= Num_Pack_Unique_Mark[mark] ? UniqueStage.Open : UniqueStage.Locked;

    public void OnPurchase(float price)
    {
        // The server still takes a late record, and would pay for what is bought after the end.
        if (Available) UpdateScoreInApp();
    }

    /// <summary>Every purchase is a point, whatever it cost.</summary>
    public void UpdateScoreInApp()
    {
        // The counter goes up inside the message. The parts are evaluated from left to right, so
        // it reads "3 -> 4", and the new value is in place before Count saves. Taking that part
        // out of the text would stop the counting.
        if (client != null) Count($"[update in app time: {client.inAppTime} -> {++client.inAppTime}]", tells: true);
    }

    public void UpdatePointInteresting() => Count($"[update current point: {client.pointInteresting} -> {++client.pointInteresting}]", tells: true);

    public void UpdatePackInterestingFinal() =>
        Count($"[update pack interesting all: {client.packInterestingTime} -> {++client.packInterestingTime}]", tells: true);

    /// <summary>
    /// Needs an entry for packIndex, and sends no Bought.
    /// </summary>
    public void UpdatePackEngaging(int packIndex) =>
        Count($"[update pack time engaging[{packIndex}: {client.packEngagingTime![packIndex]} -> {++client.packEngagingTime[packIndex]}]");

    /// <summary>
    /// Leaves Bought to the caller; UIPackUniqueBF2023 sends it right after.
    /// </summary>
    public void UpdatePackUnique(int packIndex) =>
        Count($"[update pack time unique[{packIndex}: {client.packUniqueTime![packIndex]} -> {++client.packUniqueTime[packIndex]}]");

    /// <summary>
    /// One step from 0 is enough, as StageOf takes any value above 0 for claimed.
    /// </summary>
    public void UpdateStageUnique(int rewardIndex) =>
        Count($"[update stage unique[{rewardIndex}: {client.stageUnique![rewardIndex]} -> {++client.stageUnique[rewardIndex]}]", tells: true);

    /// <summary>
    /// Empty, so this class resets none of its counters when a day begins.
    /// </summary>
    protected override void GetNewDay()
    {
    }

    protected override void OnInitComplete()
    {
    }

    /// <summary>
    /// The message is set before SaveAndSend, and Bought follows it, so that listeners are told
    /// only after the save has been asked for.
    /// </summary>
    private void Count(string line, bool tells = false)
    {
        SetMessage(line);
        SaveAndSend(send: true, Announce);
        if (tells) Messages.Send(Bought);
    }
}

/// <summary>
/// Not the values found in stageUnique: a stored 1 there means Claimed, not Open.
/// </summary>
public enum UniqueStage { Locked = 0, Open = 1, Claimed = 2 }
