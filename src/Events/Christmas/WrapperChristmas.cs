/*
 * Keeps the player's Christmas record, which the event's screens read and change. The constructor
 * loads client from AntiCheat, and Save writes it back under the same key. A typical method
 * changes a value, notes it for the log and calls Commit; the change itself often sits inside the
 * log string, so deleting such a line would delete the change too. Cookies are kept in separate
 * totals for spending, for the pass and for the leaderboard. For levels, SetLevelPlay has to come
 * before UnlockLevel, which compares the level played with the newest one open.
 */
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

/// <summary>Christmas: seven rescue levels bring socks, socks bring cookies, and cookies climb the pass and stay to be traded.</summary>
[Highlight(HighlightContentType.Christmas, "xmas_christmas_tale", "xmas_santa")]
public sealed class WrapperChristmas : SeasonWrapper<WrapperChristmas, ObscuredChristmas, Popup_EventChristmas, UIEChristmas>, ITakesRecord<Christmas>,
    IEventLevels, IChristmasItems, IKeepsSocks
{
    public const int COOKIE_UPDATE_TIER = 200, GEM_UPDATE_TIER = 100, COOKIE_OPEN_ONE_CHEST = 1_000_000, MAX_TIME_PLAY_FREE = 5, TICKET_PLAY = 1, Levels = 7;

    /// <summary>
    /// The pack tables share one index: 0 to 4 sell socks, 5 to 9 sell tickets. A pack added or
    /// moved here must be added or moved in PACK_MAX_TIME, PACK_PRICE and REWARD_SHOP_INAPP as
    /// well, and client.packTime needs a slot for it.
    /// </summary>
    public static readonly string[] PACK_KEY =
    [
        "Ads", "Gem", "inapp_event_5_usd", "inapp_event_20_usd_2", "inapp_event_50_usd_2", "Ads", "inapp_event_1_usd", "inapp_event_5_usd",
        "inapp_event_20_usd_2", "inapp_event_50_usd",
    ];

    public static readonly int[] PACK_MAX_TIME = [3, 1, -1, -1, -1, 1, 1, -1, -1, -1], PACK_PRICE = [0, 150, 0, 0, 0, 0, 0, 0, 0, 0];

    public static readonly RewardInfo[][] REWARD_SHOP_INAPP =
    [
        [new(NormalSock, 1)], [new(RareSock, 5)],
        [new(SuperRareSock, 7), new(ItemCookies, 35)], [new(SuperRareSock, 45), new(ItemCookies, 225)], [new(SuperRareSock, 188), new(ItemCookies, 940)],
        [new(TicketChristmas2023, 1)], [new(TicketChristmas2023, 3), new(ItemCookies, 10)], [new(TicketChristmas2023, 16), new(ItemCookies, 53)],
        [new(TicketChristmas2023, 80), new(ItemCookies, 267)], [new(TicketChristmas2023, 333), new(ItemCookies, 1110)],
    ];

    public static readonly (RewardInfo Reward, int Price)[] REWARD_EXCHANGE_SHOP =
    [
        (new(LollipopGaChaChristmas, 1), 2700), (new(Random5StarPilot, 1), 67000), (new(Random4StarPilot, 1), 25000), (new(DiamondChest, 1), 33000),
        (new(RandomPilot, 1), 2500),
        (new(AircraftRandomCard, 50), 2100), (new(DroneRandomCard, 50), 2100), (new(WingRandomCard, 50), 2100),
        (new(KeyGolden, 10), 5000), (new(KeyMystic, 10), 5000), (new(KeyEngine, 10), 5000),
        (new(TicketLuckyWheel, 10), 3300), (new(Gem, 100), 1700), (new(Gold, 10000), 800), (new(Energy, 5000), 800),
    ];

    /// <summary>
    /// One limit for each of the fifteen rows of REWARD_EXCHANGE_SHOP, in the same order, so both
    /// must change together.
    /// </summary>
    public static readonly int[] LIMIT_EXCHANGE = [3, 1, 1, 1, 2, 5, 5, 5, 5, 5, 5, 5, 5, 20, 20];

    public static readonly RewardInfo[] rwDisplay = [new(Gold, 0), new(Gem, 0), new(ItemCookies, 0), new(BoxCard1, 0), new(LollipopGaChaChristmas, 0)];

    /// <summary>
    /// The class name is the storage key, so renaming the class would leave earlier saves unread.
    /// </summary>
    public WrapperChristmas() => client = StoredJson.Read<ObscuredChristmas>(nameof(WrapperChristmas), AntiCheat.GetString(nameof(WrapperChristmas)))!;

    public override SeasonPopups Popups { get; } =
        new(typeof(Popup_EventChristmas), typeof(Popup_EventChristmas_BattlePass), typeof(Popup_EventChristmas_BattlePass_BuyAdvance),
            typeof(Popup_EventChristmas_TierUp));

    public override List<SeasonGoal> sourceMission { get; } = SeasonGoal.Of(Christmas_MissionSheetSource.GetDictionary().Values);
    public override List<SeasonGoal> sourceAchievement { get; } = SeasonGoal.Of(Christmas_AchievementSheetSource.GetDictionary().Values);
    public override int Order => 50;
    public override string PassName => ScriptLocalization.xmas_christmas_pass;
    public override string CurrencyTerm => "cookies";
    /// <summary>
    /// Cookies gathered since the current tier began: 450 for the pass at tier 2 give 50 of 200.
    /// </summary>
    public override int TierProgress => client.cookiesForTier - Tier * COOKIE_UPDATE_TIER;
    public override int TierCost => COOKIE_UPDATE_TIER;
    public override int GemsPerTier => GEM_UPDATE_TIER;
    public override int Surplus => client.cookies;
    public override int Notices => base.Notices + Sock + Play + SeenToday.Unseen(nameof(Popup_EventChristmas), Ads)
        + WrapperEvent15Login.GiftsOf(define.login_event_type.module_of_christmas);

    public TypeEvent Event => TypeEvent.Christmas;
    /// <summary>
    /// Lives outside client, so Save does not store it; it is 0 until SetLevelPlay is called.
    /// </summary>
    public int levelPlay { get; private set; }

    /// <summary>Counts for red dots: socks held, free plays left, videos left.</summary>
    public int Sock => client.socks!.Sum();

    public int Play => Math.Max(0, MAX_TIME_PLAY_FREE - client.timePlay);
    public int Ads => EventSale.Calling(EventSale.Ads, PACK_MAX_TIME[0] - client.packTime![0]);

    public bool CanPlay => Play > 0 || client.ticket >= TICKET_PLAY;

    protected override string BubblePicture => "UI5_christmas";

    public void Set(Christmas record) => Merge(record);

    public override void Save() => AntiCheat.SetString(nameof(WrapperChristmas), StoredJson.Write((Christmas)client));

    public void AddCookies(int value, string actionKey, Type? from)
    {
        var before = client.cookies;
        (client.cookies, client.cookiesForTier) = (before + value, client.cookiesForTier + value);
        AddAchievement("collect_christmas_cookies", value, send: false);
        SetMessage($"[cookiesLeaderBoard {client.cookiesLeaderBoard} -> {client.cookiesLeaderBoard += value}]");
        client.sequence++;
        LogServerManager.LogResource(FlowType_SourceSink.Source, actionKey, Where_SourceSink.Event, Currency_SourceSink.CookiesChristmas, value, "", before,
            client.cookies);
        // A large gift can climb several tiers at once: 390 pass cookies at tier 1 plus 250 make
        // 640, which reaches tier 3 if MaxTier allows. Min is needed because
        // GetTierBattlePassByCookies has no upper limit.
        if (Tier < MaxTier && GetTierBattlePassByCookies() > Tier) ShowPopupTierUp(from, actionKey, Math.Min(MaxTier, GetTierBattlePassByCookies()));
        Commit();
    }

    public int GetTierBattlePassByCookies() => client.cookiesForTier / COOKIE_UPDATE_TIER;

    public void ShowPopupTierUp(Type? from, string actionKey, int tier)
    {
        SetMessage($"[{actionKey} | tier: {Tier} => {client.tier = tier}]");
        TellTierUp(atOnce: from == typeof(Christmas_BattlePass_BuyAdvance_Behaviour));
    }

    /// <summary>
    /// Hands over the spendable cookies alone, so a purchase leaves the pass progress and the
    /// leaderboard total as they are.
    /// </summary>
    public void SubtractCookies(int value, string msg) => Credit(ref client.cookies, -value, "cookies ", msg, Currency_SourceSink.CookiesChristmas);

    public void TakeSock(TypeGiftEvent sort)
    {
        // The enum value serves as the sock index, so TypeGiftEvent must keep the order of
        // client.socks. While the event is not available, nothing is added.
        if (Available) AddSock((int)sort, 1, Why_SourceSink.Event_InGame, Where_SourceSink.Event);
    }

    public void AddSock(int index, int value, Why_SourceSink why, Where_SourceSink where)
    {
        // Read ahead of the string below, which adds the value while it is being built. The same
        // index picks the sock and, added to NormalSock, the currency for the resource log.
        var before = client.socks![index];
        builder.Append($"[ add sock {index} : {why} ][ from {before} to {client.socks[index] += value} value {value} ]");
        Commit();
        LogServerManager.LogResource(FlowType_SourceSink.Source, why, where, Currency_SourceSink.NormalSock + index, value, "", before, before + value);
    }

    /// <summary>
    /// Expects the caller to have checked the stock, as OpenSock does. The achievement grows by the
    /// number opened, so 10 at once count as 10.
    /// </summary>
    public void SubtractSock(int index, int value, string why)
    {
        AddAchievement("open_sock_christmas", value, send: false);
        var before = client.socks![index];
        builder.Append($"[ subtract sock {index} : {why} ][ from {before} to {client.socks[index] -= value} value {-value} ]");
        Commit();
        LogServerManager.LogResource(FlowType_SourceSink.Sink, why, Where_SourceSink.Event, Currency_SourceSink.NormalSock + index, value, "", before,
            before - value);
    }

    public void AddTicketChristmas2023(int amount, string why)
    {
        var before = client.ticket;
        SetMessage($"[Add Ticket christmas 2023 | Ticket  : {before} => {client.ticket += amount}]");
        LogServerManager.LogResource(FlowType_SourceSink.Source, why, Where_SourceSink.Event, Currency_SourceSink.TicketChristmas2023, amount, "", before,
            client.ticket);
        Commit();
    }

    public void SubtractTicket(int value, string msg)
    {
        var before = client.ticket;
        Changed($"[Subtract ticket : {before} => {client.ticket -= value}]", announces: false);
        LogServerManager.LogResource(FlowType_SourceSink.Sink, msg, Where_SourceSink.Event, Currency_SourceSink.TicketChristmas2023, value, "", before,
            client.ticket);
    }

    public void AddPackTime(int index)
    {
        SetMessage($"[Pack Time christmas 2023 : {client.packTime![index]} => {++client.packTime[index]}]");
        Commit();
    }

    public void AddExchangeTime(int index)
    {
        SetMessage($"[Exchange Time christmas 2023 : {client.exchangeTime![index]} => {++client.exchangeTime[index]}]");
        Commit();
    }

    public void SetLevelPlay(int level) => levelPlay = level;

    /// <summary>A free play, or else a ticket; false when there is neither.</summary>
    public bool PayPlay()
    {
        // Past this test the else branch has at least one ticket to take. Free plays go first:
        // with timePlay at 4 the fifth free play is used, and at 5 a ticket is.
        if (!CanPlay) return false;
        if (Play > 0) Changed($"[ play event free {client.timePlay} => {++client.timePlay} ]", announces: false);
        else SubtractTicket(TICKET_PLAY, "use_ticket_christmas");
        return true;
    }

    public void UnlockLevel()
    {
        // Moves on when the level played is the newest: with client.level at 3, playing 3 opens 4,
        // and playing 2 changes nothing. A second call for the same play returns here too, as
        // client.level has gone past levelPlay.
        if (levelPlay != client.level) return;
        builder.Append($"[level from {levelPlay} to {++client.level}]");
        Commit(announces: false);
    }

    protected override CSMessage UpdateMessage(string log) => new CSUpdateChristmas { action = "xmas " + log, christmas = client };

    protected override BattlePassData ReadTier(int tier) => Twin.Of<BattlePassData>(Christmas_BattlePass_TierRewardSheetSource.Get(tier));

    /// <summary>
    /// Keeps the pass total in step with bought tiers: 2 tiers add 400, so TierProgress stays where
    /// it was once Tier has risen by 2, instead of falling by 400. Spendable cookies are left
    /// alone.
    /// </summary>
    protected override void OnTiersBought(int tiers, string actionKey) => client.cookiesForTier += tiers * COOKIE_UPDATE_TIER;

    protected override void CheckNewDay()
    {
        // The day stamped below makes later calls on the same day return here. Pack counts and
        // free plays start over, while tickets, socks and exchangeTime carry on.
        if (!TimeServer.IsNewDay(client.lastDayLogin)) return;
        ResetMissions();
        Array.Clear(client.packTime!);
        (client.timePlay, client.lastDayLogin) = (0, (int)TimeServer.ToDay);
        builder.Append("get new day");
        Commit(announces: false);
    }
}
