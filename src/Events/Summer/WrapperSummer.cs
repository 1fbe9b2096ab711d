/*
 * Keeps the player's summer record in client and the limits and prices in server. At start
 * OnInitialize reads the saved record; later Initialize merges the one that arrives, restarts the
 * play countdown and reports when the season is over. Clams, ice cream and plays are changed by
 * methods here that also write the log line of the change. Ice cream is counted twice: creams is
 * the purse that can be spent, and creamsTier is the progress towards the next tier. CheckNewDay
 * gives back the day's plays and packs, and SummerRewards leads granted items into AddClam and
 * AddIceCream.
 */
using Simple;
using static Quorvel.Game.Core.FlowType_SourceSink;

namespace Quorvel.Game.Events;

/// <summary>Three weeks in July: clams from a level at the beach feed a slot machine, whose ice cream climbs the pass and buys cards.</summary>
public sealed partial class WrapperSummer : SeasonWrapper<WrapperSummer, Summer.ObscuredClient, Popup_EventSummer_2022, UIESummer>, IInitialize, IReConnect
{
    public const string PLAY_TIME = "play_time";

    /// <summary>
    /// The record and the number of its run are stored under two keys; Save writes both and
    /// OnInitialize reads both.
    /// </summary>
    internal const string IdKey = "WrapperSummer_", RecordKey = "Client_summer";

    private const string PassGoal = "summer_pass_level";

    public Summer.Server server { get; } = new();

    /// <summary>The run that the record belongs to.</summary>
    public int eventId => client.id;

    public override SeasonPopups Popups { get; } = new(typeof(Popup_EventSummer_2022), typeof(Popup_EventSummer_BattlePass),
        typeof(Popup_EventSummer_BattlePass_BuyAdvance),
        typeof(Popup_EventSummer_TierUp), typeof(Popup_EventSummer_BattlePass_OpenChest));

    public override List<SeasonGoal> sourceMission { get; } = SeasonGoal.Of(Summer_MissionSheetSource.GetDictionary().Values);
    public override List<SeasonGoal> sourceAchievement { get; } = SeasonGoal.Of(Summer_AchievementSheetSource.GetDictionary().Values);
    public override int Order => 30;
    /// <summary>
    /// A client that is null fails the pattern, so the season counts as not available before a
    /// record exists.
    /// </summary>
    public override bool Available => client is { remainTimeEndReward: > 0 };
    public override long SecondsToSpend => client.remainTimeEndReward;
    /// <summary>
    /// Available is tested first, so a missing client is never asked for its times. With 0 seconds
    /// of event and 500 of reward left, the state is InReward.
    /// </summary>
    public override EventState State => !Available ? EventState.Ended : client.remainTimeEndEvent < 1 ? EventState.InReward : EventState.InEvent;
    public override int Notices =>
        base.Notices + SeenToday.Unseen(nameof(Popup_EventSummer_2022), Ads) + (Clam > 0 ? 1 : 0) + (Play > 0 ? 1 : 0)
        + WrapperEvent15Login.GiftsOf(define.login_event_type.module_of_summer);

    /// <summary>Counts for red dots: clams to spin, plays and packs that the day has left.</summary>
    public int Clam => client.clams;

    public int Play => server.maxTimePlay - client.timePlay;
    /// <summary>
    /// Place 0 of packTime and packMaxTime belongs to the packs for videos, place 1 to those for
    /// gems.
    /// </summary>
    public int Ads => EventSale.Calling(EventSale.Ads, server.packMaxTime[0] - client.packTime![0], membersSkipVideo: true);
    public int Gem => server.packMaxTime[1] - client.packTime![1];

    public override string PassName => ScriptLocalization.summer_pass;
    public override string CurrencyTerm => "event_item_ice_cream";
    public override int TierProgress => client.creamsTier;
    public override int TierCost => server.iceCreamUpdateTier;
    public override int GemsPerTier => server.gemUpdateTier;

    /// <summary>A box needs what was collected since the last tier, and takes it from the purse.</summary>
    public override int Surplus => Math.Min(client.creams, client.creamsTier);

    protected override string BubblePicture => "UI5_Home_IconPack_Summer";

    protected override bool CountsBeyondLast => true;

    public void OnInitialize()
    {
        // The pattern lets only a stored record through to the conversion into the client's own
        // type; without one, client stays null.
        client = StoredJson.ReadValue<Summer.Client>(RecordKey, AntiCheat.GetString(RecordKey)) is { } saved ? saved : null!;
        // With no client the assignment is skipped, and the stored run is not read.
        client?.id = AntiCheat.GetInt(IdKey);
    }

    public void Initialize(Summer.Client data, int run)
    {
        Summer.ObscuredClient copy = data;
        // The run is set on the copy before Merge, so that the merge sees a record that already
        // carries its run.
        copy.id = run;
        Merge(copy);
        // Reads client after Merge, because either record may have been kept. The difference is
        // zero or less when the last play was paid at or before the present second.
        CountDownToPlay(client.playTimeLine - TimeServer.totalSeconds);
        Initialize();
        if (Available) return;

        // Nothing here counts the days of claims: the server says when they are over.
        Announce();
        Messages.Send(LiveEventNews.Closed, this);
    }

    public override void Save()
    {
        AntiCheat.SetString(RecordKey, StoredJson.Write((Summer.Client)client));
        AntiCheat.SetInt(IdKey, client.id);
    }

    public override void Send()
    {
        SendRecord();
        Save();
    }

    public override void Commit(bool announces = true)
    {
        Send();
        if (announces) Announce();
    }

    public void OnReConnect()
    {
        CountReconnect();
        new CSSummer2022_UpdateClient { data = client, action = "[summer][on reconnect]" }.Send(false);
    }

    public void AddClam(int value, string actionKey)
    {
        AddAchievement("collect_clam", value, send: false);
        Credit(ref client.clams, value, "clam", actionKey, Currency_SourceSink.SummerClam);
    }

    /// <summary>
    /// Only the purse is lowered. creamsTier stays, so spending ice cream takes nothing from the
    /// progress to the next tier.
    /// </summary>
    public void SubtractIceCream(int value, string actionKey) =>
        Credit(ref client.creams, -value, "ice cream ", actionKey, Currency_SourceSink.SummerIceCream);

    /// <summary>Every hundred are a tier; beyond the last they pile up for gift boxes.</summary>
    /// <param name="from">The class of the screen that grants it.</param>
    public void AddIceCream(int value, string actionKey, Type? from)
    {
        AddAchievement("collect_ice_cream", value, send: false);
        // The old values are taken before the additions below, since the tier sum and the log
        // lines need them.
        var (before, held, tier) = (client.creamsTier, client.creams, Tier);
        // The addition happens inside the log text: the first hole reads the old count, the second
        // raises it. Removing the message would also remove the gain. The next line does the same
        // for the purse.
        SetMessage($"[iceCreamLeaderboard {client.iceCreamLeaderBoard} -> {client.iceCreamLeaderBoard += value}]");
        SetMessage($"[creams {held} -> {client.creams += value}]");
        // One grant may raise several tiers, but none beyond MaxTier. With a TierCost of 100, 70
        // held and 250 granted, 320 / 100 gives 3 tiers and leaves 20. With one tier to go it
        // gives 1 and leaves 220, which is the surplus for gift boxes.
        var risen = Math.Min(MaxTier - tier, (before + value) / TierCost);
        client.creamsTier = before + value - risen * TierCost;
        LogFlow(Source, actionKey, Currency_SourceSink.SummerIceCream, value, held, client.creams);
        if (risen > 0)
        {
            client.tier += risen;
            // Must follow the raise, because it copies Tier as it stands.
            CountTier();
            Changed($"[{actionKey}| ice cream : {before} => {client.creamsTier}| tier, achievement{AchievementId[PassGoal]} : {tier} => {Tier}]");
            LogFlow(Sink, "update_tier", Currency_SourceSink.SummerIceCream, value, before + value, client.creamsTier);
            PushNotice(from);
        }
        else
        {
            Changed($"[{actionKey}|ice_cream: {before} => {client.creamsTier}");
        }
    }

    /// <summary>Tells the new tier: at once to who has just bought, to others when the reward that brought it has been closed.</summary>
    public void PushNotice(Type? from) => TellTierUp(atOnce: from == typeof(Summer_BattlePass_BuyAdvance_Behaviour) || from == typeof(UISummerClamPack));

    public void ClaimAll() => ClaimReached();

    /// <summary>Spends one of the day's plays; false when none is left.</summary>
    public bool PayPlay()
    {
        if (client.timePlay >= server.maxTimePlay) return false;
        // The moment of the play is stored, so that Initialize can work out the countdown again
        // from it.
        client.playTimeLine = TimeServer.totalSeconds;
        // After this second the countdown announces the change.
        CountDownToPlay(1);
        // The play is counted inside this text, by the increment in the second hole; without the
        // message the play would cost nothing.
        Changed($"[ play event {client.timePlay} => {++client.timePlay} ] [ playTimeLine {client.playTimeLine}]");
        return true;
    }

    protected override CSMessage UpdateMessage(string log) => new CSSummer2022_UpdateClient { data = client, action = $"[summer] \n{log}" };

    protected override BattlePassData ReadTier(int tier) => Twin.Of<BattlePassData>(Summer2023_BattlePass_TierRewardSheetSource.Get(tier));

    protected override void OnTiersBought(int tiers, string actionKey) => CountTier();

    protected override string LineOfTiers(int before, string actionKey) => $"[{actionKey}| tier, achievement{AchievementId[PassGoal]} : {before} => {Tier}]";

    /// <summary>
    /// Only the time left for rewards comes from the record that arrived; the local one is then
    /// sent back. The parameter hides the property of the same name, so server here is a player's
    /// record and not the limits.
    /// </summary>
    protected override void OnKeptLocal(Summer.ObscuredClient server)
    {
        client.remainTimeEndReward = server.remainTimeEndReward;
        SetMessage("[sync from client]");
        SendRecord();
    }

    protected override void CheckNewDay()
    {
        // This record holds the day after.
        var tomorrow = (int)TimeServer.ToDay + 1;
        // The record holds the day after its last reset, hence the minus one: a reset on day 200
        // stores 201, and the question is asked about 200.
        if (!TimeServer.IsNewDay(client.day - 1)) return;
        ResetMissions();
        // Sets the used packs of both kinds to zero, which brings Ads and Gem back to the full
        // number.
        Array.Clear(client.packTime!);
        client.sequence++;
        (client.playTimeLine, client.timePlay, client.day) = (0, 0, tomorrow);
        SetMessage("[get new day]");
        // Comes last, so that what is sent and saved is already the reset record.
        Send();
    }

    private static void LogFlow(FlowType_SourceSink flow, string why, Currency_SourceSink currency, int amount, int before, int after) =>
        LogServerManager.LogResource(flow, why, Where_SourceSink.Event, currency, amount, "", before, after);

    /// <summary>The beach opens again after so many seconds.</summary>
    private void CountDownToPlay(long seconds) =>
        Center.Instance.GetOrCreate<ScheduleManager>()!.AddOverride(GetTag(PLAY_TIME), seconds, left => left < 1, left =>
        {
            // The callback may run while seconds are left; only the end is announced.
            if (left < 1) Announce();
        });

    /// <summary>
    /// Writes the tier itself and adds nothing, so a second call for the same tier does no harm.
    /// </summary>
    private void CountTier() => client.progressAchievement![AchievementId[PassGoal]] = Tier;
}

/// <summary>What the summer keeps. While it does not run, none of it is granted.</summary>
public sealed class SummerRewards : IRewardKinds
{
    /// <summary>
    /// A clam from a level is logged by where it came from, any other by why. Ice cream also passes
    /// on its screen, by which PushNotice decides when to tell a new tier.
    /// </summary>
    public IEnumerable<RewardKind> Kinds =>
    [
        RewardKind.KeptBy<WrapperSummer>(ItemTypeEnum.SummerClam,
            (summer, grant) => summer.AddClam(grant.Amount, grant.Where == Where_SourceSink.InGame ? $"{grant.Where}" : $"{grant.Why}")),
        RewardKind.KeptBy<WrapperSummer>(ItemTypeEnum.IceCream, (summer, grant) => summer.AddIceCream(grant.Amount, $"{grant.Why}", grant.From)),
    ];
}
