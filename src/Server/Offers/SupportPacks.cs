using Quorvel.Game.Flow;
using Quorvel.Game.Meta;
using Quorvel.Game.Save;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The boss-slayer tracks and the worlds' packs. They never end, and each is taken once.</summary>
public sealed class SupportPacks : Feature
{
    public override Tables Tables => new("support", """
        CREATE TABLE support_bought (player INTEGER NOT NULL, key TEXT NOT NULL, PRIMARY KEY (player, key));
        CREATE TABLE support_claim (player INTEGER NOT NULL, track TEXT NOT NULL, tier INTEGER NOT NULL, cell INTEGER NOT NULL,
            PRIMARY KEY (player, track, tier, cell))
        """);

    private const int MostWritten = 1000;

    // Most players have bought and claimed the same: nothing.
    private readonly Dictionary<string, Answer> _written = [];

    private SupportTable Table => Server.Get<Offers>().Table.support;

    private IEnumerable<string> Keys =>
        [.. Table.tracks.Keys.SelectMany(track => (string[])[KeyOf(track, 1), KeyOf(track, 2)]), .. Enumerable.Range(0, Table.worlds).Select(KeyOfWorld)];

    public override IEnumerable<Chore> Chores() => [new("support packs", Period.Daily, () =>
    {
        foreach (var player in Server.Online.Players) Server.Push(player, All(player));
    })];

    public override void OnLogin(Session session)
    {
        TakeOver(session.PlayerId);
        Server.Tell(session, All(session.PlayerId));
    }

    /// <summary>Nothing is pushed, here or after a claim: the game has marked it, and would offer the popup again.</summary>
    public void Bought(long player, string key)
    {
        if (Keys.Contains(key)) Store.Run("INSERT OR IGNORE INTO support_bought VALUES ($0, $1)", player, key);
    }

    public bool Claim(long player, string? track, int tier, int cell) =>
        IsThere(track, tier, cell) && BossSlayerTracks.WorldAt(new Customer(Server, player).NormalLevel) >= BossSlayerTracks.WorldOf(cell, Table.milestones)
        && (tier == 0 || BoughtBy(player).Contains(KeyOf(track!, tier)))
        && Mark(player, track!, tier, cell);

    private bool IsThere(string? track, int tier, int cell) =>
        track != null && Table.tracks.ContainsKey(track) && tier is >= 0 and < BossSlayerTracks.Tiers && cell >= 0 && cell < Table.milestones;

    private bool Mark(long player, string track, int tier, int cell) =>
        Store.Run("INSERT OR IGNORE INTO support_claim VALUES ($0, $1, $2, $3)", player, track, tier, cell) == 1;

    /// <summary>What he has bought and claimed on other servers.</summary>
    private void TakeOver(long player)
    {
        var (bought, claimed) = (BoughtBy(player), ClaimedBy(player).ConvertAll(one => $"{one.Track} {one.Tier} {one.Cell}"));
        foreach (var key in Server.Get<BroughtAlong>().Join(player, Belongings.Bought, bought).Except(bought)) Bought(player, key);
        foreach (var one in Server.Get<BroughtAlong>().Join(player, Belongings.Slayer, claimed).Except(claimed))
            if (one.Split(' ') is [var track, var tier, var cell] && int.TryParse(tier, out var lane) && int.TryParse(cell, out var place)
                && IsThere(track, lane, place)) _ = Mark(player, track, lane, place);
    }

    private Answer All(long player)
    {
        var bought = BoughtBy(player);
        var claimed = ClaimedBy(player);
        var key = $"{string.Join(' ', bought.Order(StringComparer.Ordinal))} {string.Join(' ', claimed)}";
        if (_written.TryGetValue(key, out var known)) return known;
        if (_written.Count >= MostWritten) _written.Clear();
        return _written[key] = Answer.ForMany(Write(bought, [.. claimed]));
    }

    private SCSupportPack Write(HashSet<string> bought, HashSet<(string, int, int)> claimed)
    {
        return new SCSupportPack
        {
            packSupportGold = Track(nameof(ItemTypeEnum.Gold)), packSupportGem = Track(nameof(ItemTypeEnum.Gem)),
            packSupportEnergy = Track(nameof(ItemTypeEnum.Energy)),
            listShopUnlockWord = [.. Enumerable.Range(0, Table.worlds).Select(world =>
                Offer(KeyOfWorld(world), Table.worldProduct,
                    Table.worldRewards.ConvertAll(reward => OfferRow.Scaled(reward, world * GameContext.LevelsInWorld))))],
        };

        List<ItemShop>? Track(string track) => Table.tracks.GetValueOrDefault(track)?.Select((amount, tier) => Offer(KeyOf(track, tier), Table.products[tier],
            [.. Enumerable.Range(0, Table.milestones).Select(cell => OfferRow.Scaled(
                new RewardInfo(track, amount, claimed.Contains((track, tier, cell)) ? BossSlayerTracks.Claimed : BossSlayerTracks.Open),
                BossSlayerTracks.LevelOf(cell)))])).ToList();

        // They stay active when bought: the shop finds its rows by two of them.
        ItemShop Offer(string key, string product, List<RewardInfo> rewards) => new()
        {
            key = key, productID = product, rewards = rewards, buyNum = bought.Contains(key) ? 0 : 1, active = 1, duration = 1,
            vip = Products.VipPoints.GetValueOrDefault(product),
        };
    }

    private HashSet<string> BoughtBy(long player) => [.. Store.All("SELECT key FROM support_bought WHERE player = $0", row => row.GetString(0), player)];

    private List<(string Track, int Tier, int Cell)> ClaimedBy(long player) => Store.All(
        "SELECT track, tier, cell FROM support_claim WHERE player = $0 ORDER BY track, tier, cell",
        row => (row.GetString(0), row.GetInt32(1), row.GetInt32(2)), player);

    private string KeyOf(string track, int tier) => $"support_{track.ToLowerInvariant()}_pack_{(tier == 0 ? "free" : Table.products[tier])}";

    /// <summary>Purchases are stored by it, so it stays when the price changes.</summary>
    private static string KeyOfWorld(int world) => $"unlock_word_inapp_2usd_{world}";
}

/// <summary>A claim of one boss-slayer reward. The answer always repeats what was asked.</summary>
public sealed class UpdateStatusSupportPack : Handler<SCUpdateStateBossSlayerPack>
{
    public override string Event => Events.UPDATE_STATUS_SUPPPORT_PACK;

    protected override Answer Handle(GameServer server, Session session, SCUpdateStateBossSlayerPack asked) => new SCUpdateStateBossSlayerPack
    {
        key = asked.key, indexPack = asked.indexPack, indexElement = asked.indexElement,
        status = server.Get<SupportPacks>().Claim(session.PlayerId, asked.key, asked.indexPack, asked.indexElement) ? SCMessage.SUCCESS : SCMessage.ERROR,
    };
}
