using Quorvel.Game.Flow;
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>Who beat each world's boss first, and who fastest, on each difficulty. A world is a run of both boards.</summary>
public sealed class BossRanks : Feature
{
    private const int Rows = 10, LevelsInWorld = 7;
    private const long LongestFight = 24 * 60 * 60;

    private static readonly string[] Difficulties = [GameContext.DIFFICULT_NOMAL, GameContext.DIFFICULT_HARD, GameContext.DIFFICULT_HELL];

    private Scores Scores => Server.Get<Scores>();

    /// <summary>Counts only for a player whose stored progress has reached the boss's level.</summary>
    public bool Take(long player, int world, string? difficulty, long seconds)
    {
        if (!Exists(world, difficulty) || seconds is <= 0 or > LongestFight || Reached(player, difficulty) < world * LevelsInWorld) return false;

        // All first kills score alike, so the earlier stands higher; and more is better, so seconds count below zero.
        Scores.Set(First(world, difficulty), player, 0);
        Scores.Raise(Fastest(world, difficulty), player, -seconds);
        return true;
    }

    public SCFirstPlayerKillBossCampaign ListsOf(int world, string? difficulty)
    {
        if (!Exists(world, difficulty)) return new() { status = SCMessage.ERROR };
        var fastest = Fastest(world, difficulty);
        return new() { dicSoon = RowsOf(First(world, difficulty)), dictFast = RowsOf(fastest) };

        PlayerKillBossInfo?[] RowsOf(Board board) =>
            [.. Scores.Top(board, Rows).Select(row => new PlayerKillBossInfo { info = InfoOf(row.Player), time = -Scores.Of(fastest, row.Player) ?? 0 })];
    }

    public SCTopPlayerCampaign BestNames() => new()
    {
        soonNormal = Best(First, GameContext.DIFFICULT_NOMAL), soonHard = Best(First, GameContext.DIFFICULT_HARD), soonHell = Best(First, GameContext.DIFFICULT_HELL),
        fastNormal = Best(Fastest, GameContext.DIFFICULT_NOMAL), fastHard = Best(Fastest, GameContext.DIFFICULT_HARD), fastHell = Best(Fastest, GameContext.DIFFICULT_HELL),
    };

    private static bool Exists(int world, string? difficulty) => world >= 1 && world <= GameContext.TOTAL_WORLD && Difficulties.Contains(difficulty);

    private static Board First(int world, string? difficulty) => new($"boss first {difficulty}", world);

    private static Board Fastest(int world, string? difficulty) => new($"boss fastest {difficulty}", world);

    private List<string?> Best(Func<int, string, Board> board, string difficulty) =>
    [
        .. Enumerable.Range(1, GameContext.TOTAL_WORLD).Select(world =>
            Scores.Top(board(world, difficulty), 1) is [var best] && InfoOf(best.Player) is { } info ? string.IsNullOrEmpty(info.name) ? info.code : info.name : null),
    ];

    private ShortPlayerInfo? InfoOf(long player) => Server.Get<PublicView>().ShortOf(player);

    // The progress holds a level and its stars for each difficulty.
    private int Reached(long player, string? difficulty) =>
        PvpUtil.LevelValueDecodeData(Account.Find(Store, player)?.Record.levelValueData ?? "")[2 * Array.IndexOf(Difficulties, difficulty)];
}
