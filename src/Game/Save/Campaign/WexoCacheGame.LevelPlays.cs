namespace Quorvel.Game.Save;

/// <summary>How often each level was played today: replays drop less.</summary>
public static partial class WexoCacheGame
{
    public static int GetTimePlayLevel(int level, string difficulty) => PlaysOf(difficulty).ElementAtOrDefault(level - 1);

    public static void UpdateTimePlayLevel(int level, string difficulty, int count)
    {
        var plays = PlaysOf(difficulty);
        plays[Math.Clamp(level, 1, plays.Length) - 1] = count;
        SetTimePlayLevel(difficulty, StoredNumbers.Write(plays));
    }

    /// <summary>All levels, parted by semicolons.</summary>
    public static string GetStringTimePlayLevel(string difficulty) => StoredNumbers.Write(PlaysOf(difficulty));

    public static void SetTimePlayLevel(string difficulty, string plays) => AntiCheat.SetString("TimePlayLevel_" + difficulty, plays);

    public static void ClearAllTimePlayLevel()
    {
        foreach (var difficulty in LogServerManager.LIST_LEVEL_DIFFICULTY) SetTimePlayLevel(difficulty, "");
    }

    // The first saves kept the list as JSON.
    private static int[] PlaysOf(string difficulty) =>
        Padded(AntiCheat.GetString("TimePlayLevel_" + difficulty).Trim('[', ']').Replace(',', ';'), GameContext.TOTAL_LEVEL);
}
