using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Meta;
using Quorvel.Game.Modes;
using Quorvel.Game.Save;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The tower beyond its record: who owns which lane, what he has claimed, his map, and his score on the board.</summary>
public sealed class TowerRules() : LaneRules<TowerRules.Kept>(Belongings.Tower)
{
    private const string Keys = "climb_tower_";
    private const int Difficulties = ModeScreens.Difficulties, Floors = ClimbTowerLeaderBoard.Floors;

    private Settings Track => field ??= Row.settings?.Deserialize<Settings>(Wire.Options) ?? new();

    protected override HashSet<string> Offers => field ??=
        [.. Enumerable.Range(0, Difficulties).SelectMany(tab => Track.lanes.Select((_, lane) => KeyOf(tab, lane)))];

    protected override HashSet<string> Prizes => field ??= [.. Enumerable.Range(0, Difficulties).SelectMany(tab =>
        Track.lanes.SelectMany((_, lane) => Track.listScore.Select((_, group) => MarkOf(tab, lane, group))))];

    public override IEnumerable<Handler> Handlers() =>
        [On<CSClaimRewardAchievementClimb>(Events.CLIMB_ACHIEVEMENT_CLAIM, Claim), new RowHandler<MapAsked>(Events.MAP_CLIMB_TOWER_HOME_UPDATE, TakeMap)];

    public override void OnPush(EventEntry entry, JsonObject message)
    {
        var kept = KeptOf(entry);
        var tabs = Enumerable.Range(0, Difficulties).Select(tab => Track.lanes.Select((_, lane) => Stamped(kept, tab, lane)).ToArray()).ToArray();
        message["server"] = JsonSerializer.SerializeToNode(
            new ClimbTowerServer
            {
                listScore = Track.listScore, itemShopNormal = tabs[0], itemShopHard = tabs[1], itemShopHell = tabs[2], itemShopInsane = tabs[3],
                itemShopNightmare = tabs[4]
            }, Wire.Options);
    }

    public override void OnPurchase(EventEntry entry, string key)
    {
        var kept = entry.State<Kept>();
        if (Offers.Contains(key) && kept.owned.Add(key)) entry.Keep(kept);
    }

    public override void OnUpdate(EventEntry entry)
    {
        var medal = Enumerable.Range(0, Difficulties).Max(tab => BestFloor(entry, tab) is > 0 and var floor ? Floors * tab + floor - 1 : 0);
        Server.Get<EventBoards>().Post(Server.Get<EventCalendar>().BoardRunOf(entry.Run, (int)LeaderboardType.EVENT_CLIMBTOWER), entry.Player, medal);
    }

    protected override IEnumerable<RewardInfo> TakeUnclaimed(EventEntry entry)
    {
        var kept = KeptOf(entry);
        List<RewardInfo> rewards =
        [
            .. from tab in Enumerable.Range(0, Difficulties)
               from lane in Enumerable.Range(0, Track.lanes.Length)
               from @group in Enumerable.Range(0, Track.listScore.Length)
               where IsDue(entry, kept, tab, lane, @group)
               select RewardOf(tab, lane, @group),
        ];
        entry.Keep(kept);
        return rewards;
    }

    private static string KeyOf(int tab, int lane) => $"{Keys}{tab}_{lane}";

    private static string MarkOf(int tab, int lane, int group) => $"{tab}_{lane}_{group}";

    private static long BestFloor(EventEntry entry, int tab) => Math.Min(Floors, entry.Record.NumberAt($"maxFloor[{tab}]") ?? 0);

    private ItemShop Stamped(Kept kept, int tab, int lane) => new()
    {
        key = KeyOf(tab, lane), productID = Track.lanes[lane].product, priceOrigin = (int)(Track.lanes[lane].value * Track.factors[tab]),
        buyNum = kept.Owns(tab, lane) ? 0 : 1,
        rewards = [.. Track.lanes[lane].rewards.Select((_, group) => RewardOf(tab, lane, group, kept.claimed.Contains(MarkOf(tab, lane, group)) ? "0" : "1"))],
    };

    private RewardInfo RewardOf(int tab, int lane, int group, string state = "")
    {
        var first = Track.lanes[lane].rewards[group];
        return new(first.rs, (int)(first.ra * Track.factors[tab]), state);
    }

    private Answer Claim(EventEntry entry, CSClaimRewardAchievementClimb asked)
    {
        var (kept, tab, lane, group) = (KeptOf(entry), asked.indexTab, asked.indexPack, asked.indexElement);
        var isDue = tab is >= 0 and < Difficulties && (uint)lane < Track.lanes.Length && (uint)group < Track.listScore.Length
            && IsDue(entry, kept, tab, lane, group);
        if (isDue) entry.Keep(kept);
        return new SCClaimRewardAchievementClimb
        {
            status = isDue ? SCMessage.SUCCESS : SCMessage.ERROR, indexTab = tab, indexPack = lane, indexElement = group,
            reward = isDue ? RewardOf(tab, lane, group) : null
        };
    }

    /// <summary>Marks it as claimed.</summary>
    private bool IsDue(EventEntry entry, Kept kept, int tab, int lane, int group) =>
        BestFloor(entry, tab) >= Track.listScore[group] && kept.Owns(tab, lane) && kept.claimed.Add(MarkOf(tab, lane, group));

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

    public sealed class Kept : OwnedLanes
    {
        public HashSet<string> owned = [];
        public QuibCacheGame.ClientMapData? map;

        internal override HashSet<string> Lanes => owned;

        public bool Owns(int tab, int lane) => lane == 0 || owned.Contains(KeyOf(tab, lane));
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
