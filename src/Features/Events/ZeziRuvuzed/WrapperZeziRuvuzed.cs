/*
 * Holds the player's season record in client and carries out the changes to its cards, medals and
 * tiers. The constructor reads the record from local storage, Set merges in the server's, Save
 * writes it back, and UpdateMessage sends it whole. Medals raise three counters together: the
 * balance to spend, the progress towards the next tier and the leader board score; spending lowers
 * the balance alone. CheckNewDay resets the daily counts, while the limits of the exchange last
 * the whole run.
 */
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

/// <summary>Zezi Ruvuzed: cards are found in the campaign and turned over; the medals under them climb the pass and stay to be traded.</summary>
public sealed partial class WrapperZeziRuvuzed : SeasonWrapper<WrapperZeziRuvuzed, ObscuredZeziRuvuzed, Popup_EventZeziRuvuzed, UIEZeziRuvuzed>,
    ITakesRecord<ZeziRuvuzed>, IReConnect, IZeziCards
{
    public const int MEDAL_UPDATE_TIER = 250, GEM_UPDATE_TIER = 100, MEDAL_OPEN_ONE_CHEST = 300;

    /// <summary>Achievements that count tiers and medals.</summary>
    public const string PassGoal = "zezi_ruvuzed_pass_level", MedalGoal = "collect_zezi_ruvuzed_medal";

    private const int StrangersSequence = -2;

    /// <summary>
    /// These three arrays are read with the same packIndex, so a pack needs an entry in each: index
    /// 1 is the gem pack, 50 gems, three times a day.
    /// </summary>
    public static readonly string[] PACK_KEY = [EventSale.Ads, EventSale.Gem, "inapp_event_5_usd", "inapp_event_20_usd_2", "inapp_event_50_usd_2"];
    public static readonly int[] PACK_PRICE = [0, 50, 0, 0, 0], PACK_MAX_TIME = [1, 3, -1, -1, -1];

    /// <summary>
    /// A row's place links it to timeLimitChargeShop and to the saved client.timeChargeShop. Row 0
    /// costs 8000 medals and can be taken 3 times. A new row needs a limit at the same index, and
    /// reordering rows would tie counts already saved to other rewards.
    /// </summary>
    public static readonly (RewardInfo Reward, int Price)[] CHARGE_SHOP =
    [
        (new(ItemTypeEnum.Aircraft, 24, "300"), 8000), (new(AircraftGeneralCard, 20), 2000), (new(DroneGeneralCard, 20), 2000),
        (new(WingGeneralCard, 20), 2000),
        (new(KeyGolden, 5), 750), (new(KeyMystic, 5), 750), (new(KeyEngine, 5), 750),
        (new(AircraftRandomCard, 50), 1250), (new(DroneRandomCard, 50), 1250), (new(WingRandomCard, 50), 1250),
        (new(ItemSelectBoxAircraftCard, 1, "25"), 1875), (new(ItemSelectBoxDroneCard, 1, "25"), 1875), (new(ItemSelectBoxWingCard, 1, "25"), 1875),
        (new(Gem, 100), 1000), (new(Energy, 5000), 250), (new(Gold, 5000), 125),
    ];

    /// <summary>
    /// With nothing readable in storage client stays null, and members that read it, such as Card
    /// or Tier progress, cannot be used until a record arrives. A saved struct becomes the working
    /// class through its implicit conversion.
    /// </summary>
    public WrapperZeziRuvuzed() =>
        client = StoredJson.ReadValue<ZeziRuvuzed>(nameof(WrapperZeziRuvuzed), AntiCheat.GetString(nameof(WrapperZeziRuvuzed))) is { } saved ? saved : null!;

    /// <summary>How often each row of the exchange can be taken in a run.</summary>
    public int[] timeLimitChargeShop { get; } = [3, 5, 5, 5, 10, 10, 10, 10, 10, 10, 10, 10, 10, 5, 20, 20];

    public override SeasonPopups Popups { get; } = new(typeof(Popup_EventZeziRuvuzed), typeof(Popup_EventZeziRuvuzed_BattlePass),
        typeof(Popup_EventZeziRuvuzed_BattlePass_BuyAdvance),
        typeof(Popup_EventZeziRuvuzed_TierUp), typeof(Popup_EventZeziRuvuzed_BattlePass_OpenChest));

    /// <summary>
    /// Both goal lists are built once, together with the wrapper, so the sheets must be loaded
    /// before it is created.
    /// </summary>
    public override List<SeasonGoal> sourceMission { get; } = SeasonGoal.Of(ZeziRuvuzed_MissionSheetSource.GetDictionary().Values);
    public override List<SeasonGoal> sourceAchievement { get; } = SeasonGoal.Of(ZeziRuvuzed_AchievementSheetSource.GetDictionary().Values);
    public override int Order => 80;
    public override string PassName => ScriptLocalization.zezi_pass;
    public override string CurrencyTerm => "item_name_zezi_ruvuzed_medal";
    public override int TierProgress => client.medalTier;
    public override int TierCost => MEDAL_UPDATE_TIER;
    public override int GemsPerTier => GEM_UPDATE_TIER;
    public override int Surplus => client.medal;
    /// <summary>
    /// Each card not yet turned adds one, so 12 cards alone give 12.
    /// </summary>
    public override int Notices => base.Notices + Card + SeenToday.Unseen(nameof(Popup_EventZeziRuvuzed), Ads)
        + WrapperEvent15Login.GiftsOf(define.login_event_type.module_of_zezi_ruvuzed);

    /// <summary>Counts for red dots: cards to turn, and the day's free pack.</summary>
    public int Card => client.card;

    /// <summary>
    /// One free pack a day less those taken: 1 - 0 leaves one to call for, 1 - 1 leaves none.
    /// </summary>
    public int Ads => EventSale.Calling(EventSale.Ads, PACK_MAX_TIME[0] - client.packTime![0]);

    public int dropCardToday => client.dropCardToday;
    public float PercentOfSecondCard => Simple.Center.Instance.Get<WrapperUpgrade>()?.PercentOfSecondCard ?? 0;

    protected override string BubblePicture => "UI5_ZeziRuvuzed";

    public void Set(ZeziRuvuzed record) => Merge(record);

    /// <summary>
    /// The key is the class name, the same that the constructor reads and ZeziRuvuzedParts lists;
    /// renaming the class would leave saved records behind.
    /// </summary>
    public override void Save() => AntiCheat.SetString(nameof(WrapperZeziRuvuzed), StoredJson.Write((ZeziRuvuzed)client));

    public void OnReConnect()
    {
        CountReconnect(StrangersSequence);
        SendRecord();
    }

    public void CountDrop()
    {
        client.dropCardToday++;
        Save();
    }

    /// <param name="from">The class of the screen that grants them.</param>
    public void AddMedal(int value, string why, Type? from, string detail)
    {
        // Balance and tier are read before anything changes, for the log and for the tier sum
        // below.
        var (before, tier) = (client.medal, Tier);
        // The addition happens inside the message text, so removing the message would also lose
        // the leader board points.
        SetMessage($"[medalLeaderBoard {client.medalLeaderBoard} -> {client.medalLeaderBoard += value}]");
        AddAchievement(MedalGoal, value, send: false);
        client.medalTier += value;
        // Whole tiers are taken out of the progress and the rest stays: 200 + 350 = 550 gives 2
        // tiers and leaves 50. With one tier left to the top it gives 1 and leaves 300; at the top
        // progress only grows. The tier must not be above MaxTier, for Math.Clamp throws when its
        // upper bound is below 0.
        var gained = Math.Clamp(client.medalTier / MEDAL_UPDATE_TIER, 0, MaxTier - tier);
        (client.medalTier, client.tier) = (client.medalTier - gained * MEDAL_UPDATE_TIER, tier + gained);
        if (gained > 0)
        {
            AddAchievement(PassGoal, gained, send: false);
            TellTierUp(atOnce: from == typeof(ZeziRuvuzed_BattlePass_BuyAdvance_Behaviour));
        }

        // The spendable balance rises here, again inside the text, and must do so before the log
        // below reads it as the new balance.
        Changed($"[medal {before} -> {client.medal += value}]");
        LogServerManager.LogResource(FlowType_SourceSink.Source, why, Where_SourceSink.Event, Currency_SourceSink.MedalZeziRuvuzed, value, detail, before,
            client.medal);
    }

    /// <summary>Tiers that were bought. Those of the booster are told after the next rewards.</summary>
    /// <param name="from">The class of the screen that sells them.</param>
    public void TierPlus(int deltaTier, string actionKey, Type? from)
    {
        if (AddTiers(deltaTier, actionKey) > 0) TellTierUp(atOnce: from != typeof(ZeziRuvuzed_BattlePass_BuyAdvance_Behaviour));
    }

    /// <summary>
    /// Takes a positive value and negates it for Credit, so 300 goes in as -300. Tier progress and
    /// leader board score are left alone, and so trading medals never costs a tier.
    /// </summary>
    public void SubtractMedal(int value, string reason, bool announce = true) =>
        Credit(ref client.medal, -value, "medal ", reason, Currency_SourceSink.MedalZeziRuvuzed, announce);

    public void AddCard(int value, string reason)
    {
        AddAchievement("collect_zezi_ruvuzed_card", value, send: false);
        Credit(ref client.card, value, "card ", reason, Currency_SourceSink.CardZeziRuvuzed);
    }

    /// <summary>So many cards are turned over.</summary>
    public void SubtractCard(int value, string reason)
    {
        // Kept first, because the next line changes both counters within its text: turning 10 of
        // 30 cards leaves 20 and adds 10 to the total. OnOpenCard passes no more than the player
        // holds.
        var before = client.card;
        Changed($"[{reason}| card : {before} => {client.card -= value}] ------ total open card : {client.totalOpenCard} => {client.totalOpenCard += value}]");
        LogServerManager.LogResource(FlowType_SourceSink.Sink, reason, Where_SourceSink.Event, Currency_SourceSink.CardZeziRuvuzed, value, "", before,
            client.card);
    }

    protected override CSMessage UpdateMessage(string log) => new CSUpdateZeziRuvuzed { action = "zezi ruvuzed: " + log, ZeziRuvuzed = client };

    protected override BattlePassData ReadTier(int tier) => Twin.Of<BattlePassData>(ZeziRuvuzed_BattlePass_TierRewardSheetSource.Get(tier));

    protected override void OnTiersBought(int tiers, string actionKey) => AddAchievement(PassGoal, tiers, send: false);

    /// <summary>The missions go on through the whole event.</summary>
    protected override void CheckNewDay()
    {
        // Moving lastDayLogin on to today below makes the rest run once a day. The pack counts
        // must exist by then, as Array.Clear throws on null. Exchange counts are not cleared here,
        // since their limits are for the whole run.
        if (!TimeServer.IsNewDay(client.lastDayLogin)) return;
        Array.Clear(client.packTime!);
        (client.dropCardToday, client.lastDayLogin) = (0, (int)TimeServer.ToDay);
        builder.Append("get new day");
        Commit(announces: false);
        // The day is reset even when the event is not running, but the login counts for the quest
        // only while it is.
        if (Available) Simple.Center.Instance.GetOrCreate<Quest>()!.Add("daily_login", 1, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame);
    }
}
