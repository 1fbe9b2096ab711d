using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Meta;
using Quorvel.Game.Modes;
using Quorvel.Game.Save;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The tower beyond its record: who owns which lane, what he has claimed, his map, and his score on the board.</summary>
public sealed class TowerRules() : LaneRules(Belongings.Tower)
{
    private const string Keys = "climb_tower_";
    private const int Difficulties = ModeScreens.Difficulties, Floors = ClimbTowerLeaderBoard.Floors;

    private Settings Track => field ??= Row.settings?.Deserialize<Settings>(Wire.Options) ?? new();

    public override IEnumerable<Handler> Handlers() =>
        [On<CSClaimRewardAchievementClimb>(Events.CLIMB_ACHIEVEMENT_CLAIM, Claim), new RowHandler<MapAsked>(Events.MAP_CLIMB_TOWER_HOME_UPDATE, TakeMap)];

    public override void OnPush(EventEntry entry, JsonObject message)
    {
        var (bought, claimed) = (BoughtIn(entry), ClaimedIn(entry));
        var tabs = Enumerable.Range(0, Difficulties).Select(tab => Track.lanes.Select((_, lane) => Stamped(bought, claimed, tab, lane)).ToArray()).ToArray();
        message["server"] = JsonSerializer.SerializeToNode(
            new ClimbTowerServer
            {
                listScore = Track.listScore, itemShopNormal = tabs[0], itemShopHard = tabs[1], itemShopHell = tabs[2], itemShopInsane = tabs[3],
                itemShopNightmare = tabs[4]
            }, Wire.Options);
    }

    public override bool OnPurchase(EventEntry entry, string key) => key.StartsWith(Keys, StringComparison.Ordinal) && Buy(entry, key);

    public override void OnUpdate(EventEntry entry)
    {
        var medal = Enumerable.Range(0, Difficulties).Max(tab => BestFloor(entry, tab) is > 0 and var floor ? Floors * tab + floor - 1 : 0);
        Server.Get<EventBoards>().Post(Server.Get<EventCalendar>().BoardRunOf(entry.Run, (int)LeaderboardType.EVENT_CLIMBTOWER), entry.Player, medal);
    }

    protected override IEnumerable<RewardInfo> TakeUnclaimed(EventEntry entry)
    {
        var bought = BoughtIn(entry);
        return from tab in Enumerable.Range(0, Difficulties)
            from lane in Enumerable.Range(0, Track.lanes.Length)
            from @group in Enumerable.Range(0, Track.listScore.Length)
            where IsReached(entry, bought, tab, lane, @group) && Claim(entry, MarkOf(tab, lane, @group), isMailed: true)
            select RewardOf(tab, lane, @group);
    }

    private static string KeyOf(int tab, int lane) => $"{Keys}{tab}_{lane}";

    private static string MarkOf(int tab, int lane, int group) => $"{tab}_{lane}_{group}";

    private static long BestFloor(EventEntry entry, int tab) => Math.Min(Floors, entry.Record.NumberAt($"maxFloor[{tab}]") ?? 0);

    private ItemShop Stamped(HashSet<string> bought, HashSet<string> claimed, int tab, int lane) => new()
    {
        key = KeyOf(tab, lane), productID = Track.lanes[lane].product, priceOrigin = (int)(Track.lanes[lane].value * Track.factors[tab]),
        buyNum = IsOpen(bought, tab, lane) ? 0 : 1,
        rewards = [.. Track.lanes[lane].rewards.Select((_, group) => RewardOf(tab, lane, group, claimed.Contains(MarkOf(tab, lane, group)) ? "0" : "1"))],
    };

    private RewardInfo RewardOf(int tab, int lane, int group, string state = "")
    {
        var first = Track.lanes[lane].rewards[group];
        return new(first.rs, (int)(first.ra * Track.factors[tab]), state);
    }

    private Answer Claim(EventEntry entry, CSClaimRewardAchievementClimb asked)
    {
        var (tab, lane, group) = (asked.indexTab, asked.indexPack, asked.indexElement);
        var isDue = tab is >= 0 and < Difficulties && (uint)lane < Track.lanes.Length && (uint)group < Track.listScore.Length
            && IsReached(entry, BoughtIn(entry), tab, lane, group) && Claim(entry, MarkOf(tab, lane, group));
        return new SCClaimRewardAchievementClimb
        {
            status = isDue ? SCMessage.SUCCESS : SCMessage.ERROR, indexTab = tab, indexPack = lane, indexElement = group,
            reward = isDue ? RewardOf(tab, lane, group) : null
        };
    }

    private bool IsReached(EventEntry entry, HashSet<string> bought, int tab, int lane, int group) =>
        BestFloor(entry, tab) >= Track.listScore[group] && IsOpen(bought, tab, lane);

    private static bool IsOpen(HashSet<string> bought, int tab, int lane) => lane == 0 || bought.Contains(KeyOf(tab, lane));

    private Answer? TakeMap(long player, MapAsked asked)
    {
        var entry = Server.Get<EventCalendar>().EntryOf(Row, player);
        var kept = entry?.State<Kept>();
        if (asked.status == CSMapClimbTower.ASKS)
            return new SCMapClimbTower { status = entry == null ? SCMessage.ERROR : SCMessage.SUCCESS, client = kept?.map };
        if (kept == null || asked is not { status: CSMapClimbTower.SENDS, client.IsWhole: true }) return null;
        kept.map = asked.client;
        entry!.Keep(kept);
        return null;
    }

    private sealed class MapAsked
    {
        public int status { get; set; }

        public QuibCacheGame.ClientMapData? client { get; set; }
    }

    private sealed class Kept
    {
        public QuibCacheGame.ClientMapData? map;
    }

    /// <summary>The lanes of the first difficulty, and what each difficulty multiplies their amounts by.</summary>
    private sealed class Settings
    {
        public int[] listScore = [];
        public float[] factors = [];
        public Lane[] lanes = [];
    }

    private sealed class Lane
    {
        public string product = "";
        public int value = 100;
        public RewardInfo[] rewards = [];
    }
}
