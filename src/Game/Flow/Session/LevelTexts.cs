namespace Quorvel.Game.Flow;

/// <summary>The chosen campaign level in words, for screens and for the log.</summary>
public static class LevelTexts
{
    public static string Level => $"{ScriptLocalization.level} {GameContext.CURRENTLEVEL}";

    public static string Difficulty => GameContext.DIFFICULT_CAMPAIGN switch
    {
        GameContext.DIFFICULT_NOMAL => ScriptLocalization.normal,
        GameContext.DIFFICULT_HARD => ScriptLocalization.hard,
        _ => ScriptLocalization.hell,
    };

    /// <summary>An extra level says so in place of its difficulty.</summary>
    public static string Road => GameContext.levelCampaignMode == GameContext.LevelCampaignMode.Extra ? ScriptLocalization.extra : Difficulty;

    /// <summary>Goes with what a level's enemies drop.</summary>
    public static string Detail => $"Level {GameContext.CURRENTLEVEL} difficult : {GameContext.DIFFICULT_CAMPAIGN}";

    /// <summary>Goes with what its result pays on top.</summary>
    public static string RewardDetail => $"Level : {GameContext.CURRENTLEVEL}, Difficult : {GameContext.DIFFICULT_CAMPAIGN}";

    /// <summary>How much of the day's gold is collected.</summary>
    public static string GoldLimit =>
        $"([FFCB00]{GameContext.FormatNumber(Math.Min(GameContext.GoldLimitToday, WexoCacheGame.GetCoinLimitDay()))}"
        + $"/{GameContext.FormatNumber(GameContext.GoldLimitToday)}[-])";

    /// <summary>The video button's caption, with "x4" in green for a lucky draw.</summary>
    public static string TimesGold(int times) => ScriptLocalization.x2Gold.Replace("%{times}", times > 2 ? $"[3BFF00]x{times}[-]" : $"x{times}");

    public static string NameOf(DifficultModeEnum difficulty) => LocalizationManager.GetTranslation(difficulty.ToString().ToLowerInvariant());

    public static string WithBonus(long amount, long bonus) => GameContext.FormatNumber(amount) + (bonus > 0 ? $" (+{GameContext.FormatNumber(bonus)})" : "");
}
