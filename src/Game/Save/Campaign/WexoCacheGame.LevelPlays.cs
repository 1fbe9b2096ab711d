namespace Quorvel.Game.Save;

/// <summary>How often each level was played today: replays drop less.</summary>
public static partial class WexoCacheGame
{
    private static readonly Dictionary<string, CacheGame.CacheList<int>> Plays = [];

    public static int GetTimePlayLevel(int level, string difficulty) => PlaysOf(difficulty)[level - 1];

    public static void UpdateTimePlayLevel(int level, string difficulty, int count) => PlaysOf(difficulty)[Math.Clamp(level, 1, GameContext.TOTAL_LEVEL) - 1] = count;

    /// <summary>All levels as the server knows them, parted by semicolons.</summary>
    public static string GetStringTimePlayLevel(string difficulty) => string.Join(';', PlaysOf(difficulty).Load());

    public static void SetTimePlayLevel(string difficulty, string plays) =>
        PlaysOf(difficulty).Sync(plays.Split(';').Select(part => int.TryParse(part, out var count) ? count : 0));

    public static void ClearAllTimePlayLevel()
    {
        foreach (var difficulty in new[] { GameContext.DIFFICULT_NOMAL, GameContext.DIFFICULT_HARD, GameContext.DIFFICULT_HELL }) PlaysOf(difficulty).Sync([]);
    }

    private static CacheGame.CacheList<int> PlaysOf(string difficulty)
    {
        if (!Plays.TryGetValue(difficulty, out var list)) Plays[difficulty] = list = new CacheGame.CacheList<int>("TimePlayLevel_" + difficulty, 0, () => GameContext.TOTAL_LEVEL);
        return list;
    }
}
