namespace Quorvel.Game.Flow;

/// <summary>A word of advice while the doors are closed. New players get the basics first.</summary>
public static class LoadingSceneTooltip
{
    private const int BasicsUntilLevel = 7;

    private static readonly string[] Basics =
        ["msg_tooltip_loading_new_user_1", "msg_tooltip_loading_new_user_2", "msg_tooltip_loading_new_user_3", "msg_tooltip_loading_new_user_4"];

    private static readonly string[] Advice = [.. Enumerable.Range(1, 12).Where(number => number != 8).Select(number => $"tooltip_loading_scene_{number}")];

    private static int _shown;

    /// <summary>The tips take turns.</summary>
    public static string Next()
    {
        var tips = CacheGame.GetMaxLevel3Difficult() < BasicsUntilLevel ? Basics : Advice;
        return LocalizationManager.GetTranslation(tips[_shown++ % tips.Length]);
    }
}
