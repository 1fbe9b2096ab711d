using Quorvel.Game.Flow;
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>Who beat each world's boss first, and who fastest, on each difficulty. A world is a run of both boards.</summary>
public sealed class BossRanks : Feature
{
    private const int Rows = 10;
    private const int FastestPilot = 100, SlowestPilot = 260;

    /// <summary>Seconds. Even who felled everybody as he came into view would need 13.</summary>
    private const long ShortestFight = 12, LongestFight = 24 * 60 * 60;

    private static readonly string[] Difficulties = [GameContext.DIFFICULT_NOMAL, GameContext.DIFFICULT_HARD, GameContext.DIFFICULT_HELL];

    private Kept<Answer>? _best;

    private Scores Scores => Server.Get<Scores>();

    private List<(ComputerPilot Pilot, int[] Progress)> Pilots =>
        field ??= [.. Server.Get<ComputerPilots>().All.Select(pilot => (pilot, PvpUtil.LevelValueDecodeData(pilot.Record(Server.Now).levelValueData!)))];

    /// <summary>Counts only for a player whose stored progress has reached the boss's level.</summary>
    public bool Take(long player, int world, string? difficulty, long seconds)
    {
        if (!Exists(world, difficulty) || seconds is < ShortestFight or > LongestFight
            || Reached(player, difficulty) < world * GameContext.LevelsInWorld) return false;

        // All first kills score alike, so the earlier stands higher; and more is better, so seconds count below zero.
        if (!(Scores.Of(Fastest(world, difficulty), player) >= -seconds)) _best?.Forget();
        Scores.Set(First(world, difficulty), player, 0);
        Scores.Raise(Fastest(world, difficulty), player, -seconds);
        return true;
    }

    public SCFirstPlayerKillBossCampaign ListsOf(int world, string? difficulty)
    {
        if (!Exists(world, difficulty)) return new() { status = SCMessage.ERROR };
        return new() { dicSoon = RowsOf(byTime: false), dictFast = RowsOf(byTime: true) };

        PlayerKillBossInfo?[] RowsOf(bool byTime) =>
            [.. Kills(world, difficulty, byTime).Select(kill => new PlayerKillBossInfo { info = InfoOf(kill.Player), time = kill.Seconds })];
    }

    public Answer BestNames() => (_best ??= new(this, () => Answer.ForMany(FindBest()))).Value;

    private SCTopPlayerCampaign FindBest() => new()
    {
        soonNormal = Best(byTime: false, GameContext.DIFFICULT_NOMAL), soonHard = Best(byTime: false, GameContext.DIFFICULT_HARD),
        soonHell = Best(byTime: false, GameContext.DIFFICULT_HELL),
        fastNormal = Best(byTime: true, GameContext.DIFFICULT_NOMAL), fastHard = Best(byTime: true, GameContext.DIFFICULT_HARD),
        fastHell = Best(byTime: true, GameContext.DIFFICULT_HELL),
    };

    private static bool Exists(int world, string? difficulty) => world >= 1 && world <= GameContext.TOTAL_WORLD && Difficulties.Contains(difficulty);

    private static Board First(int world, string? difficulty) => new($"boss first {difficulty}", world);

    private static Board Fastest(int world, string? difficulty) => new($"boss fastest {difficulty}", world);

    private List<string?> Best(bool byTime, string difficulty) =>
    [
        .. Enumerable.Range(1, GameContext.TOTAL_WORLD).Select(world =>
            Kills(world, difficulty, byTime) is [var best, ..] && InfoOf(best.Player) is { } info
                ? string.IsNullOrEmpty(info.name) ? info.code : info.name : null),
    ];

    // Computer pilots who are that far take the empty seats; none of them was there before a person.
    private List<(long Player, long Seconds)> Kills(int world, string? difficulty, bool byTime)
    {
        var fastest = Fastest(world, difficulty);
        var people = Scores.Top(byTime ? fastest : First(world, difficulty), Rows).Select(row => (row.Player, Seconds: -Scores.Of(fastest, row.Player) ?? 0));
        var pilots = Pilots.Where(one => one.Progress[2 * Array.IndexOf(Difficulties, difficulty)] > world * GameContext.LevelsInWorld)
            .OrderBy(one => one.Pilot.Chance(fastest.Name, world))
            .Select(one => (Player: one.Pilot.Id,
                Seconds: (long)Maths.Lerp(SlowestPilot, FastestPilot, (one.Pilot.Skill + one.Pilot.Chance("boss fight", world)) / 2)));
        var kills = people.Concat(pilots).Take(Rows);
        return [.. byTime ? kills.OrderBy(kill => kill.Seconds) : kills];
    }

    private ShortPlayerInfo? InfoOf(long player) => Server.Get<PublicView>().ShortOf(player);

    // The progress holds a level and its stars for each difficulty.
    private int Reached(long player, string? difficulty) =>
        PvpUtil.LevelValueDecodeData(Account.Find(Store, player)?.Record.levelValueData ?? "")[2 * Array.IndexOf(Difficulties, difficulty)];
}
