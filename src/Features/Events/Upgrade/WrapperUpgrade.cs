using System.Text;
using Simple;
using static Quorvel.Game.Events.SCUpgradeEvent;

namespace Quorvel.Game.Events;

/// <summary>The event that pays back for the levels and stars of two ships, has a shop of its own, and makes the cards of three favourites likelier.</summary>
public sealed class WrapperUpgrade : IEWrapper, IBubbleItem<EventBubble>, IInject<IContext>, IInitialize, ICardDropPerk, ICastReward, IFollowsShips
{
    public const string aircraftPerk = "71 Zuzarazir", dronePerk = "Death Ray", wingPerk = "Wing Of Nitroman";
    public const string InChests = "increase_drop_card_in_chest", InCampaign = "increase_drop_card_in_campaign", SecondCard = "increase_nemesis_campaign";
    public const int Tabs = 4;

    private readonly OwnedRecord<UpgradeClient> _saved = new(nameof(UpgradeClient));
    private readonly StringBuilder builder = new();

    /// <summary>The ship, drone and wing whose upgrades earn perks: each one's type and card.</summary>
    public static IReadOnlyDictionary<string, (int Type, int Card)> PERK { get; } = new Dictionary<string, (int, int)>
    {
        [aircraftPerk] = (25, 183), [dronePerk] = (23, 147), [wingPerk] = (23, 132)
    };

    /// <summary>The keys of <see cref="PERK"/>, by kind from 1.</summary>
    public static IReadOnlyList<string> PerkNames { get; } = [aircraftPerk, dronePerk, wingPerk];

    /// <summary>The two ships it is about; each has a tab for its level and one for its stars.</summary>
    public static int[] AIRCRAFT_MISSION { get; } = [24, 26];

    public static IReadOnlyList<string> PACK_KEY_1 { get; } = ["Free", "Ads", "inapp_event_10_usd", "inapp_event_50_usd", "inapp_event_100_usd"];

    public static IReadOnlyList<string> PACK_KEY_2 { get; } = ["Free", "Ads", "inapp_event_10_usd", "inapp_event_50_usd_2", "inapp_event_100_usd_2"];

    public static IReadOnlyList<int> PACK_MAX_TIME { get; } = [1, 1, 1, 1, 1];

    public IContext Context { get; set; } = Center.Instance;

    public UpgradeServer upgradeServer { get; private set; } = new();

    public ObscuredUpgradeClient? upgradeClient { get; private set; }

    public IReadOnlyList<DataPerkUpgradeEventSheetSource> perkData { get; } = [.. DataPerkUpgradeEventSheetSource.GetDictionary().Values];

    public List<ItemShop>[] itemShops { get; private set; } = [];

    /// <summary>Refunds that wait in each tab.</summary>
    public int[] refundNotify { get; private set; } = [];

    public bool Available => upgradeClient?.remainTimeEndEvent > 0;

    public EventState State => Available ? EventState.InEvent : EventState.Ended;

    public bool MailsTheRest => true;

    public int Notices => RefundTotal + FreePacks;

    public int RefundTab0 => refundNotify.ElementAtOrDefault(0);

    public int RefundTab1 => refundNotify.ElementAtOrDefault(1);

    public int RefundTab2 => refundNotify.ElementAtOrDefault(2);

    public int RefundTab3 => refundNotify.ElementAtOrDefault(3);

    public int RefundTotal => refundNotify.Sum();

    public int FreePacks => Available && upgradeServer.isOpenShop ? EventSale.Calling(EventSale.Free, Enumerable.Range(1, 2).Count(row => IsLeft(row, 0))) : 0;

    /// <summary>While their event does not run, nobody gets Zezi Ruvuzed cards, so that no pack and no perk may promise them.</summary>
    public static bool TakesEventCards => Center.Instance.Get<WrapperZeziRuvuzed>() is { Available: true };

    /// <summary>The chance that a Zezi Ruvuzed card drops with a second one.</summary>
    public float PercentOfSecondCard => Enumerable.Range(AIRCRAFT, PerkNames.Count).Sum(kind => GetPerkPercentStar(kind, PerkTypeOf(kind)));

    public static string GetTag(string label) => $"UpgradeEvent.{nameof(WrapperUpgrade)}_{label}";

    public static HangarShelf ShelfOf(int kind) => kind switch { AIRCRAFT => HangarShelf.Ships, DRONE => HangarShelf.Drones, _ => HangarShelf.Wings };

    public static int PerkTypeOf(int kind) => PERK[PerkNames[kind - 1]].Type;

    /// <summary>A level, or the stars: one more than the rank.</summary>
    public static int ScoreOf(int kind, int quest, int type) => quest == LEVEL ? ShelfOf(kind).LevelOf(type) : (int)ShelfOf(kind).RankOf(type) + 1;

    public static int GetScoreCurrent(int tab) => tab is >= 0 and < Tabs ? ScoreOf(AIRCRAFT, LEVEL + tab % 2, AIRCRAFT_MISSION[tab / 2]) : 0;

    public void OnInitialize() => upgradeClient = _saved.Read() is { } saved ? Twin.Of<ObscuredUpgradeClient>(saved) : null;

    public void Initialize(UpgradeServer server, UpgradeClient told)
    {
        (upgradeServer, itemShops) = (server, [server.itemShopsTab0, server.itemShopsTab1, server.itemShopsTab2, server.itemShopsTab3]);
        ItemShop.KeepBought(itemShops.SelectMany(packs => packs));
        Merge(told);
        if (server.resetShop) ResetShop();
        if (server.remainTimeShop > 0)
            CountDown("shopend_in", server.remainTimeShop, left => upgradeServer.remainTimeShop = left, () => TurnShop(isOpen: false));
        if (server.nextTimeShop > 0) CountDown("shopnext_in", server.nextTimeShop, left => upgradeServer.nextTimeShop = left, () => TurnShop(isOpen: true));
        if (!Available) return;
        CountDown("end_in", told.remainTimeEndEvent, left => upgradeClient!.remainTimeEndEvent = left, End);
        refundNotify = new int[Math.Min(Tabs, server.level.Count)];
        Recount();
        Messages.Send(LiveEventNews.Opened, this);
    }

    /// <summary>What is still open at the event's end is paid by mail.</summary>
    public int GetStateReward(int tab, int pack, int row) =>
        GetScoreCurrent(tab) < upgradeServer.level[tab][row] || (pack > 0 && itemShops[tab][pack].buyNum != 0) ? ElementUpgradeReward.LOCKED
        : !Available || itemShops[tab][pack].rewards[row].data == UpgradeServer.Claimed ? ElementUpgradeReward.CLAIMED
        : ElementUpgradeReward.ACTIVE;

    public void RefundTabUpdateNotify(int tab)
    {
        if (tab < 0 || tab >= refundNotify.Length) return;
        refundNotify[tab] = itemShops[tab].Index()
            .Sum(pack => Enumerable.Range(0, pack.Item.rewards.Count).Count(row => GetStateReward(tab, pack.Index, row) == ElementUpgradeReward.ACTIVE));
    }

    public RewardInfo? RefundAt(int tab, int pack, int row) => itemShops.ElementAtOrDefault(tab)?.ElementAtOrDefault(pack)?.rewards.ElementAtOrDefault(row);

    /// <summary>It is paid.</summary>
    public void MarkRefund(int tab, int pack, int row)
    {
        if (RefundAt(tab, pack, row) is not { data: UpgradeServer.Unclaimed } refund) return;
        refund.data = UpgradeServer.Claimed;
        Recount();
    }

    public void OwnRefundPack(int tab, int pack)
    {
        itemShops[tab][pack].BuyForGood();
        Recount();
    }

    public void OnShipGrown(int ship, int? level, int? star)
    {
        var place = Array.IndexOf(AIRCRAFT_MISSION, ship);
        if (place < 0) return;
        if (level is { } reached) UpdateMissionScore(place * 2, reached);
        if (star is { } stars) UpdateMissionScore(place * 2 + 1, stars);
    }

    /// <summary>The board pays prizes, so a score waits for a line that is broken.</summary>
    public void UpdateMissionScore(int tab, int score)
    {
        RefundTabUpdateNotify(tab);
        OpenClaims.Ask(new CSUpdateUpgradeQuestScore { indexTab = tab, score = score }, $"{tab} {score}");

        // The place that it tells is from before.
        _ = SCLeaderBoardUpgradeEvent.lsSC.Remove(LeaderboardType.upgrade_event_upgrade_t1 + tab);
    }

    /// <summary>Nothing once the event is over.</summary>
    public float GetPerkPercentLevel(int kind, int type, string key) => Sum(perkData.Where(row => row.key == key), ScoreOf(kind, LEVEL, type));

    public float GetPerkPercentStar(int kind, int type) => Sum(perkData.Where(row => row.key == SecondCard && row.type == kind), ScoreOf(kind, STAR, type));

    public (int Type, float Percent) FeaturedCard(int kind) => (PerkTypeOf(kind), GetPerkPercentLevel(kind, PerkTypeOf(kind), InCampaign));

    /// <param name="row">1 or 2.</param>
    public int[] TakesOf(int row) => (row == 1 ? upgradeClient?.packTime1 : upgradeClient?.packTime2) ?? new int[PACK_MAX_TIME.Count];

    public bool IsLeft(int row, int pack) => PACK_MAX_TIME[pack] < 1 || TakesOf(row)[pack] < PACK_MAX_TIME[pack];

    public void SetMessage(string text) => builder.Append("[upgrade event] ").Append(text).Append('\n');

    public void SendOrNot(string text, bool send)
    {
        upgradeClient!.sequence++;
        SetMessage(text);
        SaveOnClient();
        if (send) new CSUpdateUpgradeClient { client = Twin.Of<UpgradeClient>(upgradeClient), action = builder.ToString() }.Send(false);
        _ = send ? builder.Clear() : builder.Append('\n');
    }

    public void SaveOnClient() => _saved.Write(upgradeClient!);

    public void Announce() => Messenger.Send(this);

    public void Subscribe(IRoot root, EventSubscriber subscriber) => root.Place<UIEUpgrade>(subscriber, this, GetTag("end_in"), OpenPopup);

    public void UnSubscribe(IRoot root) => root.Remove<UIEUpgrade>();

    public void Handle(EventBubble bubble) => bubble.Show($"34_A{Rng.Looks.Range(24, 26)}", OpenPopup);

    private float Sum(IEnumerable<DataPerkUpgradeEventSheetSource> rows, int reached) =>
        Available ? rows.TakeWhile(row => row.levelOrStar <= reached).Sum(row => row.percent) : 0;

    private void OpenPopup() => this.OpenPopupEvent<Popup_Event_Upgrade>();

    private void Merge(UpgradeClient told)
    {
        // The account may have changed since the last push.
        OnInitialize();
        if (MergeRule.UnlessBehind.KeepsLocal(upgradeClient == null ? null : new(upgradeClient.id, upgradeClient.sequence), new(told.id, told.sequence),
            told.forceUpdate))
        {
            upgradeClient!.remainTimeEndEvent = told.remainTimeEndEvent;
            SendOrNot("sync_data", send: true);
            return;
        }
        upgradeClient = Twin.Of<ObscuredUpgradeClient>(told);
        SaveOnClient();
    }

    private void ResetShop()
    {
        (upgradeClient!.packTime1, upgradeClient.packTime2) = (new int[PACK_MAX_TIME.Count], new int[PACK_MAX_TIME.Count]);
        upgradeClient.sequence++;
        SendOrNot("reset shop", send: true);
    }

    private void Recount()
    {
        for (var tab = 0; tab < refundNotify.Length; tab++) RefundTabUpdateNotify(tab);
        Announce();
    }

    private void CountDown(string label, long seconds, Action<long> keep, Action ended)
    {
        Context.GetOrCreate<ScheduleManager>(out var schedules);
        schedules!.AddOverride(GetTag(label), seconds, left => left < 1, left =>
        {
            keep(left);
            if (left < 1) ended();
        });
    }

    private void TurnShop(bool isOpen)
    {
        upgradeServer.isOpenShop = isOpen;
        Announce();
    }

    private void End()
    {
        Recount();
        Messages.Send(LiveEventNews.Closed, this);
    }
}
