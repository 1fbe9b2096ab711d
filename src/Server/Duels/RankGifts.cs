using Quorvel.Game.Modes;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>
/// The first duel that lifts a player into a rank earns its gift. The lobby shows it, again and again until the game says that it was taken.
/// </summary>
public sealed class RankGifts : Feature
{
    /// <summary>The kind of notice that hands over what it shows.</summary>
    private const int TypeOfRewards = 100;

    public override Tables Tables => new("rank_gift",
        "CREATE TABLE rank_gift (player INTEGER PRIMARY KEY, best INTEGER NOT NULL, told INTEGER NOT NULL)",
        "ALTER TABLE rank_gift ADD shown INTEGER NOT NULL DEFAULT 0");

    public override IEnumerable<Handler> Handlers() => [new LineReply<Click>(Events.NOTIFY_CLICK, (line, click) =>
    {
        if (click is { id: 0, ok: PopupNotify.CLICK_OK }) Store.Run("UPDATE rank_gift SET told = max(told, shown) WHERE player = $0", line.PlayerId);
    })];

    /// <summary>Ranks that were reached before gifts were counted are passed over.</summary>
    public void Note(long player, string? before, string after)
    {
        var (old, now) = (DuelLadder.RankOf(before), DuelLadder.RankOf(after));
        Store.Run("INSERT INTO rank_gift (player, best, told) VALUES ($0, $1, $2) ON CONFLICT (player) DO UPDATE SET best = max(best, $1)", player,
            Math.Max(old, now), old);
    }

    /// <summary>One rank at a time, under a name by which the game knows what it has taken.</summary>
    internal void Tell(Session line, int scene)
    {
        if (scene != CSSceneLoaded.SCENE_PVP_MAIN
            || Store.Number("SELECT told + 1 FROM rank_gift WHERE player = $0 AND told < best", line.PlayerId) is not { } rank) return;
        Store.Run("UPDATE rank_gift SET shown = $1 WHERE player = $0", line.PlayerId, rank);
        var position = DuelLadder.PositionOf(CachePvp.dictionaryRank.First(known => known.Value == rank).Key, "V");
        var gifts = Server.Get<Arena>().Settings.rankGifts.Select(gift => gift.At(position));
        // The game may have taken another server's gift for the same rank.
        var account = $"{line.PlayerId} {Server.Players.Number("SELECT created FROM player WHERE id = $0", line.PlayerId)}";
        Server.Tell(line, new SCNotifyMessage
        {
            messageId = $"rank {rank} {account}", type = TypeOfRewards, message = ScriptTerms.server_new_rank,
            promotionItems = [.. gifts.Select(gift => new PromotionItem { itemIndex = (int)(ItemTypeEnum)gift, volume = gift.ra })],
        });
    }

    private sealed class Click
    {
        public long id { get; set; }
        public int ok { get; set; }
    }
}
