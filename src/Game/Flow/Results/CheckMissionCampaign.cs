/*
 * Judges the second and third star of a campaign level from the fight's counts, and words what
 * they ask for. ShareBeside takes the stars already judged and bends the shown percentage to agree
 * with them. The texts carry their own numbers, so a changed limit must be changed in both places.
 * The level matters only to Classic, whose second star asks for kills up to level 21 and for not
 * dying from 22 on.
 */
namespace Quorvel.Game.Flow;

/// <summary>What a kind of level asks for its second and third star, and how that reads.</summary>
public sealed class CheckMissionCampaign(int killed, int killable, bool withoutDying, int rescued, int level)
{
    private const int LastEasyLevel = 21, MostKills = 80;
    private const string Kills = "msg_pass_level_with_destroy_enemy";

    private bool IsEasy => level <= LastEasyLevel;

    /// <summary>
    /// The cast drops the fraction: of 7 enemies 5.6 becomes 5, so 5 kills are enough. With nothing
    /// to kill, 0 &gt;= 0 holds.
    /// </summary>
    private bool HasMostKills => killed >= (int)(killable * 0.8f);

    /// <summary>
    /// Kinds without a rule of their own get the star just for being a defined value of the enum;
    /// an undefined number gets none.
    /// </summary>
    public bool IsStar2(GameContext.LevelCampaignType type) => type switch
    {
        GameContext.LevelCampaignType.Classic => IsEasy ? HasMostKills : withoutDying,
        GameContext.LevelCampaignType.Survivor => HasMostKills,
        GameContext.LevelCampaignType.RescuePilot => rescued > 1,
        _ => Enum.IsDefined(type),
    };

    public bool IsStar3(GameContext.LevelCampaignType type) => type switch
    {
        GameContext.LevelCampaignType.Classic or GameContext.LevelCampaignType.Survivor => killed >= killable,
        GameContext.LevelCampaignType.RescuePilot => rescued > 2,
        _ => Enum.IsDefined(type),
    };

    /// <summary>The share of enemies destroyed as it stands beside the stars: rounded or not, it reaches what a star asks for only with that star.</summary>
    public int ShareBeside(bool[] stars, int percent, GameContext.LevelCampaignType type)
    {
        // Kinds whose stars don't hang on kills keep their percentage as it is.
        if (type is not (GameContext.LevelCampaignType.Classic or GameContext.LevelCampaignType.Survivor)) return percent;
        if (stars[2]) return 100;
        // Here the second star is for not dying, so 80 means nothing and only 100 has to be held
        // back.
        if (type == GameContext.LevelCampaignType.Classic && !IsEasy) return Math.Min(99, percent);
        // 5 of 7 kills earn the second star at 71 percent, which is raised to 80; without that
        // star, 80 is lowered to 79.
        return stars[1] ? Math.Clamp(percent, MostKills, 99) : Math.Min(MostKills - 1, percent);
    }

    public static string Text1(GameContext.LevelCampaignType type) =>
        type == GameContext.LevelCampaignType.Survivor ? Fill("mission_survivor", "%{info}", "10/10") : Fill(Kills, "%{num_1}", "60");

    /// <summary>
    /// Needs an instance, unlike the other two texts, because the Classic wording depends on the
    /// level.
    /// </summary>
    public string Text2(GameContext.LevelCampaignType type) => type switch
    {
        GameContext.LevelCampaignType.Classic when !IsEasy => LocalizationManager.GetTranslation("mission_stay_untouched"),
        GameContext.LevelCampaignType.Classic or GameContext.LevelCampaignType.Survivor => Fill(Kills, "%{num_1}", $"{MostKills}"),
        GameContext.LevelCampaignType.RescuePilot => Fill("mission_rescue_pilot", "%{info}", "2/3"),
        GameContext.LevelCampaignType.Protector => Fill("mission_protector", "%{number}", "60"),
        GameContext.LevelCampaignType.Miner => Fill("mission_miner", "%{number}", "60"),
        GameContext.LevelCampaignType.DestroyBase => Fill("mission_destroy_base", "%{info}", "4/6"),
        _ => "",
    };

    public static string Text3(GameContext.LevelCampaignType type) => type switch
    {
        GameContext.LevelCampaignType.Classic or GameContext.LevelCampaignType.Survivor => Fill(Kills, "%{num_1}", "100"),
        GameContext.LevelCampaignType.RescuePilot => Fill("mission_rescue_pilot", "%{info}", "3/3"),
        GameContext.LevelCampaignType.Protector => Fill("mission_protector", "%{number}", "90"),
        GameContext.LevelCampaignType.Miner => Fill("mission_miner", "%{number}", "90"),
        GameContext.LevelCampaignType.DestroyBase => Fill("mission_destroy_base", "%{info}", "6/6"),
        _ => "",
    };

    /// <summary>
    /// The place must match the translation's placeholder to the letter; otherwise Replace changes
    /// nothing and the number is missing.
    /// </summary>
    private static string Fill(string term, string place, string value) => LocalizationManager.GetTranslation(term).Replace(place, value);
}
