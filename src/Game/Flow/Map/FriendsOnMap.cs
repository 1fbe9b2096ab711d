namespace Quorvel.Game.Flow;

/// <summary>Where the player's friends stand on the campaign map.</summary>
public static class FriendsOnMap
{
    /// <summary>Those whose last passed level on the chosen difficulty is this one.</summary>
    public static List<Player> At(int level)
    {
        var field = 2 * Math.Max(0, LogServerManager.LIST_LEVEL_DIFFICULTY.IndexOf(GameContext.DIFFICULT_CAMPAIGN));
        return CachePvp.listPlayerLeaderboard.FindAll(friend => Math.Clamp(Progress(friend)[field] - 1, 0, GameContext.TOTAL_LEVEL) == level);
    }

    /// <summary>Other players name their own picture: one that the game lacks is the plain one.</summary>
    public static string PictureOf(string? avatar) => Sprites.Has($"UI5_Avt_{avatar}") ? $"UI5_Avt_{avatar}" : "avatar_0";

    public static void ShowProfile(Player player) => HomeWays.Show("PopupShowProfile", player);

    private static int[] Progress(Player friend) => string.IsNullOrEmpty(friend.levelValueData) ? PvpUtil.LevelValueDecode(friend.levelValue) : PvpUtil.LevelValueDecodeData(friend.levelValueData);
}
