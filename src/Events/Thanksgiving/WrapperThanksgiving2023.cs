using BattlePassSlayer;

namespace Quorvel.Game.Events;

/// <summary>Thanksgiving: a hunt that pays tickets and eggs, a farm that hatches them, and five armoured fowls to fight.</summary>
[Highlight(HighlightContentType.Thanksgiving, "name_frame_group_thanksgiving", "roast_chicken")]
public sealed partial class WrapperThanksgiving2023
    : WrapperBase<ThanksgivingClient, ObscuredThanksgivingClient, PopupThanksgiving2023, UIEThanksGiving, WrapperThanksgiving2023, CSThanksgiving2023>,
        ILevelListener
{
    public const string TicketsChanged = MessageID.ON_NOTICE_TAB_FIGHT, NestsChanged = MessageID.ON_NOTICE_TAB_FARM,
        BulletsChanged = MessageID.ON_NOTICE_TAB_HUNT;
    public const int Levels = 5, EggTypes = 6;

    private const int Nests = 5, Packs = 3, Steps = 35;
    private const int LoginMission = 5, DailyPack = 2, DailySkipTickets = 15;

    private readonly BaseCollector collector = new();
    private FlownDays? _flown;

    public bool MailsTheRest => true;

    public override int Notices => Mission + Pass + Collector + HatchedNests
        + SalePacksFor(EventSale.Free) + SeenToday.Unseen(nameof(PopupThanksgiving2023), Ads);

    /// <summary>Eggs to claim, also those that hatched while nobody was at the farm.</summary>
    public int HatchedNests =>
        client.nestArr?.Count(nest => nest.typeButton == NestInfo.Hatched || nest is { timeRemain: > 0, SecondsLeft: <= 0 }) ?? 0;

    public int BossTickets => client.ticketBossFight?.Sum() ?? 0;

    public int DaysFlown => Flown.Count;

    protected override string nameBubble => "UI5_Home_IconEvent_ThanksGiving";

    protected override string prefix => "thanksgiving";

    private FlownDays Flown => _flown ??= new(nameof(WrapperThanksgiving2023), () => remainTimeEnd);

    public void OnLevelEnd(LevelNotice level)
    {
        if (Available) Flown.Hear(level);
    }

    protected override void GetNewDay()
    {
        FillUp();
        SetMessage("[newDay]");
        client.packBulletTime![0] = 0;
        client.progressMission![LoginMission]++;
        client.timeBasket![DailyPack] = client.timeTicketShop![DailyPack] = client.chickenThighsLeaderboardDay = 0;
        Array.Clear(client.timeSkipShop!);
        client.ticketSkipBossFight = Math.Max(client.ticketSkipBossFight, DailySkipTickets);
        Changed();
    }

    protected override void OnInitComplete()
    {
        FillUp();
        client.battlePass.lsPack ??= [.. Enumerable.Range(0, Packs).Select(pack => new ObscuredBPPackInfo { isActive = pack == 0, stage = new int[Steps] })];
        client.nestArr ??= [.. Enumerable.Range(0, Nests).Select(_ => new NestInfo(0, 0, NestInfo.NoEgg))];
        RewardKinds.HandOverWaiting();
        Announce();
    }

    private static void Grow(ref int[]? counts, int length)
    {
        if ((counts?.Length ?? 0) < length) Array.Resize(ref counts, length);
    }

    private static void LogFlow(FlowType_SourceSink flow, string why, Currency_SourceSink currency, int amount, string detail, int before, int after) =>
        LogServerManager.LogResource(flow, why, Where_SourceSink.Event, currency, amount, detail, before, after);

    // A record from before a table grew lacks its last rows.
    private void FillUp()
    {
        Grow(ref client.stageMission, sourceMission.Count);
        Grow(ref client.progressMission, sourceMission.Count);
        Grow(ref client.packBulletTime, SHOP_KEY.Length);
        Grow(ref client.packSaleTime, Thanksgiving_SalePackSheetSource.dictionary.Count);
        Grow(ref client.exchangeChickenTime, Thanksgiving_ExchangeSheetSource.dictionary.Count);
        Grow(ref client.progressCollection, UIThanksgivingCollection.SourceCollectedTGV.Sum(picture => picture.NumPieces));
        Grow(ref client.stageCollection, UIThanksgivingCollection.SourceCollectedTGV.Count);
        Grow(ref client.eggArr, EggTypes);
        Grow(ref client.timeBasket, BASKET_KEY.Length);
        Grow(ref client.timeSkipShop, Popup_Thanksgiving_SkipShop.Offers);
        Grow(ref client.timeTicketShop, Thanksgiving_TicketPackSheetSource.dictionary.Count);
        Grow(ref client.ticketBossFight, Levels);
        Grow(ref client.userRequiredReward13, Levels);
        Grow(ref client.userRequiredReward14, Levels);
    }

    private void Changed() => SaveAndSend(send: true, Announce);

    private void Changed(string line, string? message = null)
    {
        SetMessage(line);
        Changed();
        if (message != null) Messages.Send(message);
    }
}
