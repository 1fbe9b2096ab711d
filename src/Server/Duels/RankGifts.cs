using Quorvel.Game.Modes;

namespace Quorvel.Server;

/// <summary>The first duel that lifts a player into a rank earns its gift. The lobby shows it; only an open one listens.</summary>
public sealed class RankGifts : Feature
{
    /// <summary>The kind of notice that hands over what it shows.</summary>
    private const int TypeOfRewards = 100;

    public override Tables Tables => new("rank_gift", "CREATE TABLE rank_gift (player INTEGER PRIMARY KEY, best INTEGER NOT NULL, told INTEGER NOT NULL)");

    /// <summary>Ranks that were reached before gifts were counted are passed over.</summary>
    internal void Note(long player, string? before, string after)
    {
        var (old, now) = (DuelLadder.RankOf(before), DuelLadder.RankOf(after));
        Store.Run("INSERT INTO rank_gift VALUES ($0, $1, $2) ON CONFLICT (player) DO UPDATE SET best = max(best, $1)", player, Math.Max(old, now), old);
    }

    internal void Tell(Session line, int scene)
    {
        if (scene != CSSceneLoaded.SCENE_PVP_MAIN) return;
        foreach (var (best, told) in Store.All("SELECT best, told FROM rank_gift WHERE player = $0 AND told < best", row => (row.GetInt32(0), row.GetInt32(1)), line.PlayerId))
        {
            Store.Run("UPDATE rank_gift SET told = best WHERE player = $0", line.PlayerId);
            var gifts = Enumerable.Range(told + 1, best - told).SelectMany(GiftsOf).GroupBy(gift => (int)(Game.Ui.ItemTypeEnum)gift);
            Server.Tell(line, new SCNotifyMessage
            {
                type = TypeOfRewards, message = ScriptTerms.server_new_rank, promotionItems = [.. gifts.Select(gift => new PromotionItem { itemIndex = gift.Key, volume = gift.Sum(one => one.ra) })],
            });
        }
    }

    /// <summary>By the rank's lowest division.</summary>
    private IEnumerable<Game.Ui.RewardInfo> GiftsOf(int rank) =>
        Server.Get<Arena>().Settings.rankGifts.Select(gift => gift.At(DuelLadder.PositionOf(CachePvp.dictionaryRank.First(known => known.Value == rank).Key, "V")));
}
