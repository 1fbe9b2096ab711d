using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Data;
using Quorvel.Game.Events;
using Quorvel.Game.Meta;
using Quorvel.Game.Save;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The upgrade event: pays each refund once, knows who owns which pack, and keeps the shop's hours.</summary>
public sealed class UpgradeRules() : LaneRules(Belongings.Festival)
{
    private const string Keys = "upgrade_refund_";

    private Settings _settings = null!;

    public override IEnumerable<Handler> Handlers()
    {
        _settings = ReadSettings<Settings>();
        return [On<CSUpdateUpgradeQuestState>(Events.UPGRADE_EVENT_UPDATE, Claim)];
    }

    public override void OnPush(EventEntry entry, JsonObject message)
    {
        var (kept, bought, claimed) = (entry.State<Kept>(), BoughtIn(entry), ClaimedIn(entry));
        var (period, day) = Math.DivRem((Server.Now - entry.Run.Start).Days, _settings.openDays + _settings.shutDays);
        var opened = entry.Run.Start.AddDays(period * (_settings.openDays + _settings.shutDays));
        var (isOpen, closes) = (day < _settings.openDays, opened.AddDays(_settings.openDays));
        kept.toldPeriod = period;
        entry.Keep(kept);
        message["upgradeServer"] = JsonSerializer.SerializeToNode(new UpgradeServer
        {
            level = [.. _settings.tabs.Select(tab => tab.scores)],
            itemShopsTab0 = PacksOf(0), itemShopsTab1 = PacksOf(1), itemShopsTab2 = PacksOf(2), itemShopsTab3 = PacksOf(3),
            isOpenShop = isOpen, resetShop = kept.resetPeriod < period,
            remainTimeShop = isOpen ? EventRun.SecondsUntil(closes, Server.Now) : 0,
            nextTimeShop = isOpen ? 0 : EventRun.SecondsUntil(closes.AddDays(_settings.shutDays), Server.Now),
        }, Wire.Options);

        List<ItemShop> PacksOf(int tab) => [.. _settings.packs.Select((pack, place) => new ItemShop
        {
            key = KeyOf(tab, pack), productID = pack.product, active = 1, vip = Products.VipPoints.GetValueOrDefault(pack.product),
            buyNum = IsOpen(bought, tab, place) ? 0 : 1,
            rewards = [.. _settings.tabs[tab].amounts.Select((_, row) =>
                RefundOf(entry, tab, place, row, claimed.Contains(MarkOf(tab, place, row)) ? UpgradeServer.Claimed : UpgradeServer.Unclaimed))],
        })];
    }

    /// <summary>The game has heard of the new period; told again, it would refill the packs at every login.</summary>
    public override void OnUpdate(EventEntry entry)
    {
        var kept = entry.State<Kept>();
        kept.resetPeriod = kept.toldPeriod;
        entry.Keep(kept);
    }

    public override bool OnPurchase(EventEntry entry, string key)
    {
        if (!key.StartsWith(Keys, StringComparison.Ordinal) || !Buy(entry, key)) return false;
        Push(entry.Player);
        return true;
    }

    /// <summary>A grown ship's level, or its stars.</summary>
    internal static int MostOf(int tab) => tab % 2 == 0 ? HangarShelf.Ships.HighestLevelAt(Rank.X6) : (int)Rank.X6 + 1;

    protected override IEnumerable<RewardInfo> TakeUnclaimed(EventEntry entry)
    {
        // Read once: a host ends the event for all its players in one go.
        var (bought, scores) = (BoughtIn(entry), ScoresOf(entry.Player));
        return from tab in Enumerable.Range(0, _settings.tabs.Count)
            from pack in Enumerable.Range(0, _settings.packs.Count)
            where IsOpen(bought, tab, pack)
            from row in Enumerable.Range(0, _settings.tabs[tab].scores.Count)
            where scores[tab] >= _settings.tabs[tab].scores[row] && Claim(entry, MarkOf(tab, pack, row), isMailed: true)
            select RefundOf(entry, tab, pack, row);
    }

    private static string KeyOf(int tab, Pack pack) => FormattableString.Invariant($"{Keys}{tab}_{pack.name}");

    private static string MarkOf(int tab, int pack, int row) => FormattableString.Invariant($"{tab} {pack} {row}");

    private bool IsOpen(HashSet<string> bought, int tab, int pack) => pack == 0 || bought.Contains(KeyOf(tab, _settings.packs[pack]));

    /// <summary>The gold of a pack that was paid for grows with the player's level, as that of all offers.</summary>
    private RewardInfo RefundOf(EventEntry entry, int tab, int pack, int row, string state = "")
    {
        var refund = new RewardInfo(_settings.tabs[tab].reward, _settings.tabs[tab].amounts[row] * _settings.packs[pack].times, state);
        return pack == 0 ? refund : OfferRow.Scaled(refund, Server.Get<EventCalendar>().LevelOf(entry.Player));
    }

    private Answer Claim(EventEntry entry, CSUpdateUpgradeQuestState asked)
    {
        var (tab, pack, row) = (asked.indexTab, asked.indexPack, asked.indexElement);
        var isDue = _settings.tabs.ElementAtOrDefault(tab) is { } ladder && row >= 0 && row < ladder.scores.Count
            && pack >= 0 && pack < _settings.packs.Count && IsOpen(BoughtIn(entry), tab, pack)
            && ScoresOf(entry.Player)[tab] >= ladder.scores[row] && Claim(entry, MarkOf(tab, pack, row));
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

    private sealed class Kept
    {
        public int toldPeriod, resetPeriod;
    }
}
