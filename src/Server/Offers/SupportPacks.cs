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
        """, $"""
        INSERT OR IGNORE INTO belonging (player, mark, day)
            SELECT player, '{Belongings.Bought} ' || key, 1 FROM support_bought
            UNION ALL SELECT player, '{Belongings.Slayer} ' || track || ' ' || tier || ' ' || cell, 1 FROM support_claim
        """);

    private const int MostWritten = 1000;

    // Most players have bought and claimed the same: nothing.
    private readonly Dictionary<string, Answer> _written = [];

    private SupportTable Table => Server.Get<Offers>().Table.support;

    private BelongingsBook Book => Server.Get<BelongingsBook>();

    private IEnumerable<string> Keys =>
        [.. Table.tracks.Keys.SelectMany(track => (string[])[KeyOf(track, 1), KeyOf(track, 2)]), .. Enumerable.Range(0, Table.worlds).Select(KeyOfWorld)];

    public override IEnumerable<Chore> Chores() => [new("support packs", Period.Daily, () => Server.TellEach(player => Server.Push(player, All(player))))];

    public override void OnLogin(Session session) => Server.Tell(session, All(session.PlayerId));

    /// <summary>Nothing is pushed, here or after a claim: the game has marked it, and would offer the popup again.</summary>
    public void Bought(long player, string key)
    {
        if (Keys.Contains(key)) _ = Book.Take(player, Belongings.Bought, key);
    }

    public bool Claim(long player, string? track, int tier, int cell) =>
        track != null && Table.tracks.ContainsKey(track) && tier is >= 0 and < BossSlayerTracks.Tiers && cell >= 0 && cell < Table.milestones
        && BossSlayerTracks.WorldAt(new Customer(Server, player).NormalLevel) >= BossSlayerTracks.WorldOf(cell, Table.milestones)
        && (tier == 0 || Book.Of(player, Belongings.Bought).Contains(KeyOf(track, tier)))
        && Book.Take(player, Belongings.Slayer, NameOf(track, tier, cell));

    private Answer All(long player)
    {
        var (bought, claimed) = (Book.Of(player, Belongings.Bought), Book.Of(player, Belongings.Slayer));
        var key = string.Join(';', bought.Order(StringComparer.Ordinal).Concat(claimed.Order(StringComparer.Ordinal)));
        if (_written.TryGetValue(key, out var known)) return known;
        if (_written.Count >= MostWritten) _written.Clear();
        return _written[key] = Answer.ForMany(Write(bought, claimed));
    }

    private SCSupportPack Write(HashSet<string> bought, HashSet<string> claimed)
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
                new RewardInfo(track, amount, claimed.Contains(NameOf(track, tier, cell)) ? BossSlayerTracks.Claimed : BossSlayerTracks.Open),
                BossSlayerTracks.LevelOf(cell)))])).ToList();

        // They stay active when bought: the shop finds its rows by two of them.
        ItemShop Offer(string key, string product, List<RewardInfo> rewards) => new()
        {
            key = key, productID = product, rewards = rewards, buyNum = bought.Contains(key) ? 0 : 1, active = 1, duration = 1,
            vip = Products.VipPoints.GetValueOrDefault(product),
        };
    }

    /// <summary>As the player's <see cref="Belongings"/> call it.</summary>
    private static string NameOf(string track, int tier, int cell) => FormattableString.Invariant($"{track} {tier} {cell}");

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
