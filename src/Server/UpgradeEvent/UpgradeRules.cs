using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Data;
using Quorvel.Game.Events;
using Quorvel.Game.Meta;
using Quorvel.Game.Save;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The upgrade event: pays each refund once, knows who owns which pack, and keeps the shop's hours.</summary>
public sealed class UpgradeRules() : LaneRules<UpgradeRules.Kept>(Belongings.Festival)
{
    private const string Keys = "upgrade_refund_";

    private Settings _settings = null!;

    protected override HashSet<string> Offers => field ??= [.. _settings.tabs.SelectMany((_, tab) => _settings.packs.Select(pack => KeyOf(tab, pack)))];

    protected override HashSet<string> Prizes => field ??= [.. _settings.tabs.SelectMany((ladder, tab) =>
        _settings.packs.SelectMany((_, pack) => ladder.scores.Select((_, row) => MarkOf(tab, pack, row))))];

    public override IEnumerable<Handler> Handlers()
    {
        _settings = ReadSettings<Settings>();
        return [On<CSUpdateUpgradeQuestState>(Events.UPGRADE_EVENT_UPDATE, Claim)];
    }

    public override void OnPush(EventEntry entry, JsonObject message)
    {
        var kept = KeptOf(entry);
        var (period, day) = Math.DivRem((Server.Now - entry.Run.Start).Days, _settings.openDays + _settings.shutDays);
        var opened = entry.Run.Start.AddDays(period * (_settings.openDays + _settings.shutDays));
        var (isOpen, closes) = (day < _settings.openDays, opened.AddDays(_settings.openDays));
        kept.toldPeriod = period;
        entry.Keep(kept);
        message["upgradeServer"] = JsonSerializer.SerializeToNode(new UpgradeServer
        {
            level = [.. _settings.tabs.Select(tab => tab.scores)],
            itemShopsTab0 = PacksOf(entry, 0, kept), itemShopsTab1 = PacksOf(entry, 1, kept), itemShopsTab2 = PacksOf(entry, 2, kept),
            itemShopsTab3 = PacksOf(entry, 3, kept),
            isOpenShop = isOpen, resetShop = kept.resetPeriod < period,
            remainTimeShop = isOpen ? EventRun.SecondsUntil(closes, Server.Now) : 0,
            nextTimeShop = isOpen ? 0 : EventRun.SecondsUntil(closes.AddDays(_settings.shutDays), Server.Now),
        }, Wire.Options);
    }

    /// <summary>The game has heard of the new period; told again, it would refill the packs at every login.</summary>
    public override void OnUpdate(EventEntry entry)
    {
        var kept = KeptOf(entry);
        kept.resetPeriod = kept.toldPeriod;
        entry.Keep(kept);
    }

    public override void OnPurchase(EventEntry entry, string key)
    {
        var kept = entry.State<Kept>();
        if (!Enumerable.Range(0, _settings.tabs.Count).Any(tab => PacksOf(entry, tab, kept).Exists(pack => pack.key == key && pack.buyNum == 1))) return;
        kept.bought.Add(key);
        entry.Keep(kept);
        Push(entry.Player);
    }

    /// <summary>A grown ship's level, or its stars.</summary>
    internal static int MostOf(int tab) => tab % 2 == 0 ? HangarShelf.Ships.HighestLevelAt(Rank.X6) : (int)Rank.X6 + 1;

    protected override IEnumerable<RewardInfo> TakeUnclaimed(EventEntry entry)
    {
        // Read once: a host ends the event for all its players in one go.
        var (kept, scores, refunds) = (KeptOf(entry), ScoresOf(entry.Player), new List<RewardInfo>());
        foreach (var (tab, ladder) in _settings.tabs.Index())
            foreach (var pack in Enumerable.Range(0, _settings.packs.Count).Where(pack => kept.Owns(tab, pack, _settings.packs[pack])))
                refunds.AddRange(Enumerable.Range(0, ladder.scores.Count)
                    .Where(row => scores[tab] >= ladder.scores[row] && kept.claimed.Add(MarkOf(tab, pack, row)))
                    .Select(row => RefundOf(entry, tab, pack, row)));
        entry.Keep(kept);
        return refunds;
    }

    private static string KeyOf(int tab, Pack pack) => FormattableString.Invariant($"{Keys}{tab}_{pack.name}");

    private static string MarkOf(int tab, int pack, int row) => FormattableString.Invariant($"{tab} {pack} {row}");

    private List<ItemShop> PacksOf(EventEntry entry, int tab, Kept kept) => [.. _settings.packs.Select((pack, place) =>
    {
        var (key, ladder) = (KeyOf(tab, pack), _settings.tabs[tab]);
        return new ItemShop
        {
            key = key, productID = pack.product, active = 1, vip = Products.VipPoints.GetValueOrDefault(pack.product),
            buyNum = kept.Owns(tab, place, pack) ? 0 : 1,
            rewards = [.. ladder.amounts.Select((_, row) =>
                RefundOf(entry, tab, place, row, kept.claimed.Contains(MarkOf(tab, place, row)) ? UpgradeServer.Claimed : UpgradeServer.Unclaimed))],
        };
    })];

    /// <summary>The gold of a pack that was paid for grows with the player's level, as that of all offers.</summary>
    private RewardInfo RefundOf(EventEntry entry, int tab, int pack, int row, string state = "")
    {
        var refund = new RewardInfo(_settings.tabs[tab].reward, _settings.tabs[tab].amounts[row] * _settings.packs[pack].times, state);
        return pack == 0 ? refund : OfferRow.Scaled(refund, Server.Get<EventCalendar>().LevelOf(entry.Player));
    }

    private Answer Claim(EventEntry entry, CSUpdateUpgradeQuestState asked)
    {
        var (kept, tab, pack, row) = (KeptOf(entry), asked.indexTab, asked.indexPack, asked.indexElement);
        var isDue = _settings.tabs.ElementAtOrDefault(tab) is { } ladder && row >= 0 && row < ladder.scores.Count
            && _settings.packs.ElementAtOrDefault(pack) is { } offer && kept.Owns(tab, pack, offer)
            && ScoresOf(entry.Player)[tab] >= ladder.scores[row] && kept.claimed.Add(MarkOf(tab, pack, row));
        if (isDue) entry.Keep(kept);
        return new SCUpdateUpgradeQuestState
        {
            status = isDue ? SCMessage.SUCCESS : SCMessage.ERROR, indexTab = tab, indexPack = pack, indexElement = row,
            refund = isDue ? RefundOf(entry, tab, pack, row) : null
        };
    }

    /// <summary>For each tab, as the last save has its ship; nothing for one that is not owned.</summary>
    private int[] ScoresOf(long player)
    {
        var hangar = Server.Get<PublicView>().WithHangar(player)?.profile;
        return [.. WrapperUpgrade.AIRCRAFT_MISSION.SelectMany(type => hangar?.listAirCraft?.ElementAtOrDefault(type - 1) != 1 ? [0, 0]
            : (int[])[hangar.listLevelPlane?.ElementAtOrDefault(type - 1) ?? 0, hangar.listRankPlane?.ElementAtOrDefault(type - 1) + 1 ?? 0])];
    }

    public sealed class Settings
    {
        public int openDays, shutDays;
        public List<Ladder> tabs = [];

        /// <summary>The free one first.</summary>
        public List<Pack> packs = [];
    }

    /// <summary>For each row the score, and what the free pack pays for it.</summary>
    public sealed class Ladder
    {
        public string reward = "";
        public List<int> scores = [], amounts = [];
    }

    public sealed class Pack
    {
        public string name = "", product = "";
        public int times;
    }

    public sealed class Kept : OwnedLanes
    {
        public HashSet<string> bought = [];
        public int toldPeriod, resetPeriod;

        internal override HashSet<string> Lanes => bought;

        public bool Owns(int tab, int place, Pack pack) => place == 0 || bought.Contains(KeyOf(tab, pack));
    }
}
