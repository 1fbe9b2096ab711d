namespace Quorvel.Game.Flow;

/// <summary>Where the player's friends stand on the campaign map.</summary>
public static class FriendsOnMap
{
    private const string Profile = "PopupShowProfile";

    /// <summary>A profile is what the player looks at.</summary>
    public static bool ShowsProfile => PopupStack.PopupStackCount > 0 && PopupStack.Peek()!.GetType().Name == Profile;

    /// <summary>Those whose last passed level on the chosen difficulty is this one.</summary>
    public static List<Player> At(int level)
    {
        var field = 2 * Math.Max(0, LogServerManager.LIST_LEVEL_DIFFICULTY.IndexOf(GameContext.DIFFICULT_CAMPAIGN));
        return CachePvp.listPlayerLeaderboard.FindAll(friend => Math.Clamp(Progress(friend)[field] - 1, 0, GameContext.TOTAL_LEVEL) == level);
    }

    public static void ShowProfile(Player player) => HomeWays.Show(Profile, player);

    private static int[] Progress(Player friend) =>
        string.IsNullOrEmpty(friend.levelValueData) ? PvpUtil.LevelValueDecode(friend.levelValue) : PvpUtil.LevelValueDecodeData(friend.levelValueData);
}
