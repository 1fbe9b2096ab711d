namespace Quorvel.Game.Social;

/// <summary>What one rank wins: chests of one kind, a single item, both or nothing.</summary>
public readonly record struct RankPrize(int Kind, int Count, List<RewardInfo>? Chest, RewardInfo? Item)
{
    public IEnumerable<RewardInfo> All()
    {
        foreach (var reward in Chest ?? []) yield return new(reward.rs, reward.ra * Count, reward.dt);
        if (Item != null) yield return Item;
    }
}

/// <summary>
/// Where in a board's box the prize of each range of ranks stands; nearly every board has a layout of its own. The server packs and pays
/// by it and the rows read by it, so what is shown is what is paid.
/// </summary>
public sealed class PrizeTiers
{
    /// <summary>In place of a count: the message says how many.</summary>
    private const int Counted = 0;

    private static readonly int[] Usual = [1, 2, 3, 10, 50, 100, 500, 1000], Narrow = [1, 2, 3, 10, 20, 50, 100];

    private readonly int[] _lastRanks;
    private readonly Func<int, Tier> _tier;

    private PrizeTiers(int[] lastRanks, Func<int, Tier> tier) => (_lastRanks, _tier) = (lastRanks, tier);

    public int Count => _lastRanks.Length;

    /// <summary>The last rank that wins something.</summary>
    public int LastRank => _lastRanks.LastOrDefault();

    public static PrizeTiers Of(LeaderboardType board) => board switch
    {
        LeaderboardType.christmas_event or LeaderboardType.halloween_event => new(Usual[..6], i => i < 4 ? new(i < 3 ? 5 : 6, new(i, 0), new(i, 1)) : Item(i)),
        LeaderboardType.zezi_ruvuzed_event => new(Usual[..6], i => i < 4 ? new(i < 3 ? 5 : 6, new(i, 1), new(i, 0)) : Item(i)),
        LeaderboardType.lunar_event => new(Usual[..6], i => i < 4 ? Chest(i < 3 ? 5 : 6, i) : Item(i)),
        LeaderboardType.summer_event => new(Usual[..6], i => i < 4 ? Chest(i == 0 ? 3 : 4, i) : Item(i)),
        LeaderboardType.weekly_event => TwoChests(1, 2, _ => Counted),
        LeaderboardType.endless => TwoChests(7, 8, _ => Counted),
        LeaderboardType.upgrade_event_upgrade_t1 or LeaderboardType.upgrade_event_upgrade_t2 => TwoChests(14, 13, i => i < 3 ? 2 : 1),
        LeaderboardType.upgrade_event_evolve_t1 or LeaderboardType.upgrade_event_evolve_t2 =>
            new(Usual[..6], i => i < 4 ? Chest(i == 0 ? 14 : 13, i) : Item(i)),
        LeaderboardType.ga_cha_christmas_event_daily => new(Usual[..7], i => i < 3 ? Chest(5, i) : Item(i)),
        LeaderboardType.ga_cha_christmas_event => new(Usual[..7], i => i < 5 ? new(i < 3 ? 5 : 6, new(i, 1), new(i, 0)) : Item(i)),
        LeaderboardType.mid_autumn => ItemsThenChests(18, 17),
        LeaderboardType.hunting_chicken => ItemsThenChests(16, 15),
        >= LeaderboardType.daily_event_half_hour and <= LeaderboardType.daily_event_two_hour => new(Usual[..3], i => Chest(i == 0 ? 12 : 11, i)),
        >= LeaderboardType.event_7_day_campaign_day and <= LeaderboardType.event_7_day_aircraft_total => new(Narrow, i => Chest(i < 3 ? 20 : 19, i)),
        LeaderboardType.duck_race_easy_day or LeaderboardType.duck_race_medium_day or LeaderboardType.duck_race_hard_day =>
            new(Narrow, i => i < 6 ? Chest(i < 4 ? 5 : 6, i) : Item(i)),
        LeaderboardType.duck_race_easy_final or LeaderboardType.duck_race_medium_final or LeaderboardType.duck_race_hard_final =>
            new(Narrow, i => Chest(i < 3 ? 5 : 6, i)),
        LeaderboardType.EVENT_CLIMBTOWER => new(Usual[..6], i => Chest(i < 3 ? 5 : 6, i < 5 ? i : 6)),
        LeaderboardType.thanksgiving_daily => new(Usual[..7], i => Chest(i < 4 ? 5 : 6, Math.Min(i, 5))),
        LeaderboardType.thanksgiving_season => new(Usual[..6], i => i < 4 ? new(5, new(i), new(i, 0)) : Item(i)),
        _ => new([], _ => default),
    };

    /// <summary>Nothing for a player without a rank, and nothing where the box lacks the tier.</summary>
    public RankPrize For(int rank, SCEventBoard board)
    {
        var index = Array.FindIndex(_lastRanks, last => rank <= last);
        if (rank < 1 || index < 0) return new(-1, 0, null, null);

        var tier = _tier(index);
        var count = tier.Count == Counted ? board.containerNum?.ElementAtOrDefault(index) ?? 0 : tier.Count;
        var chest = count > 0 ? Read(tier.Holds) : null;
        return new(chest == null ? -1 : tier.Kind, count, chest, Read(tier.Item)?[0]);

        List<RewardInfo>? Read(Cell? cell) => cell is not { } at || board.box?.ElementAtOrDefault(at.List) is not { Count: > 0 } list ? null
            : at.Index is not { } one ? list : one < list.Count ? [list[one]] : null;
    }

    public void Give(ItemLeaderBoard row, SCEventBoard board) => (row.boxId, row.boxNum, row.rewards, row.rewardInfo) = For(row.rank, board);

    /// <summary>Lays one prize a tier into the board's box. Tiers that share a chest get the last one's.</summary>
    public T Pack<T>(T board, IReadOnlyList<RankPrize> prizes) where T : SCEventBoard
    {
        List<List<RewardInfo>> box = [];
        (board.box, board.containerNum) = (box, []);
        foreach (var (index, prize) in prizes.Take(Count).Index())
        {
            var tier = _tier(index);
            Write(tier.Holds, prize.Chest);
            Write(tier.Item, prize.Item == null ? null : [prize.Item]);
            if (tier.Holds != null) board.containerNum.Add(tier.Count == Counted ? prize.Count : tier.Count);
        }
        return board;

        void Write(Cell? cell, List<RewardInfo>? rewards)
        {
            if (cell is not { } at || rewards is not [var first, ..]) return;
            while (box.Count <= at.List) box.Add([]);
            while (box[at.List].Count <= at.Index) box[at.List].Add(first);
            if (at.Index is { } one) box[at.List][one] = first;
            else box[at.List] = [.. rewards];
        }
    }

    private static Tier Chest(int kind, int list) => new(kind, new(list), null);

    private static Tier Item(int list, int index = 0) => new(-1, null, new(list, index));

    private static PrizeTiers TwoChests(int first, int others, Func<int, int> count) =>
        new(Usual, i => i < 4 ? new(i == 0 ? first : others, new(i == 0 ? 1 : 0), new(2, i), count(i)) : Item(2, i));

    private static PrizeTiers ItemsThenChests(int big, int small) => new(Usual[..6], i => i < 5 ? new(i < 4 ? big : small, new(1, i), new(0, i)) : Item(0, i));

    /// <summary>One list of the box, or one reward of that list.</summary>
    private readonly record struct Cell(int List, int? Index = null);

    private readonly record struct Tier(int Kind, Cell? Holds, Cell? Item, int Count = 1);
}
