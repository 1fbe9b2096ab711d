using Quorvel.Game.Events;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>Pays the codes of gift_codes.json, each once to a player. The file is read at every try, so a host adds codes while it runs.</summary>
public sealed class GiftCodes : Feature
{
    private const int MostWrongPerHour = 10;

    public override Tables Tables => new("gift_code", """
        CREATE TABLE gift_use (code TEXT NOT NULL, player INTEGER NOT NULL, PRIMARY KEY (code, player));
        CREATE TABLE gift_miss (player INTEGER NOT NULL, at INTEGER NOT NULL)
        """);

    public override IEnumerable<Handler> Handlers() =>
        [new RowHandler<CSGiftcode>(Events.GIFT_CODE, (player, asked) => Redeem(player, asked.giftcode?.Trim()))];

    /// <summary>What it has brought went with a save that gave way.</summary>
    /// <param name="had">With his number before the code, as the <see cref="BelongingsBook"/> has it.</param>
    internal void TakeBack(long player, string had) =>
        Store.Run("DELETE FROM gift_use WHERE player = $0 AND player || ' ' || code = $1", player, had);

    private SCGiftcode Redeem(long player, string? typed)
    {
        Store.Run("DELETE FROM gift_miss WHERE at <= $0 OR at > $1", Server.Now.AddHours(-1).Ticks, Server.Now.Ticks);
        if (Store.Number("SELECT count(*) FROM gift_miss WHERE player = $0", player) >= MostWrongPerHour)
            return new() { status = SCMessage.ERROR, message = ScriptTerms.server_too_many_codes };
        var (code, gift) = Server.Content.Read<Dictionary<string, Gift?>>("gift_codes")
            .FirstOrDefault(one => one.Key.Equals(typed, StringComparison.OrdinalIgnoreCase));
        if (gift == null || gift.until < DateOnly.FromDateTime(Server.Now) || (gift.isOnlyBuiltIn && !Server.IsPersonal))
        {
            Store.Run("INSERT INTO gift_miss VALUES ($0, $1)", player, Server.Now.Ticks);
            return new() { status = SCGiftcode.GIFTCODE_WAS_NOT_FOUND };
        }
        code = code.ToUpperInvariant();
        if (Store.Number("SELECT count(*) FROM gift_use WHERE code = $0", code) >= gift.mostUses
            || Store.Run("INSERT OR IGNORE INTO gift_use VALUES ($0, $1)", code, player) == 0
            || !Server.Get<BelongingsBook>().TakeHere(player, code))
            return new() { status = SCGiftcode.GIFTCODE_WAS_USED };
        List<GiftcodeItem> items = [.. gift.items.Take(SCGiftcode.MostItems)
            .Select(reward => new GiftcodeItem { id = (int)(ItemTypeEnum)reward, item = reward.dt, value = reward.ra })];
        foreach (var item in items) Server.Get<EventCalendar>().OnGift(player, item.id, item.value);
        return new() { action = "check", data = new() { code = code, desc = gift.desc, items = items } };
    }

    public sealed class Gift
    {
        public string desc = "";
        public List<RewardInfo> items = [];

        /// <summary>Its last day, and how many players may use it; none for no limit.</summary>
        public DateOnly? until;
        public int? mostUses;

        /// <summary>Everybody can read the game's own file, so its codes are no good on a host.</summary>
        public bool isOnlyBuiltIn;
    }
}
