namespace Quorvel.Game.Save;

// What these classes offer besides, and the game itself never calls.

public static partial class CacheGame
{
    /// <summary>True once the level was begun: the name reads backwards.</summary>
    public static bool IsFirstPlay(int level) => Prefs.GetInt($"FistPlayLevel_{level}") == 1;

    public static void SetFistPlay(int level) => Prefs.SetInt($"FistPlayLevel_{level}", 1);
}
