/*
 * Shows a campaign level's stars from the flags passed to Show; Saved reads such flags from the
 * save, and both take level and mode from GameContext.
 */
namespace Quorvel.Game.Flow;

/// <summary>The three stars of the chosen campaign level, each with what it asks for.</summary>
public sealed class StarRow : Behaviour
{
    public Picture[] Stars = [];
    public Label[] lGetStars = [];

    public static bool[] Saved() =>
        [.. Enumerable.Range(1, 3)
            .Select(star => CacheGame.GetNumStarLevel(GameContext.CURRENTLEVEL, star, GameContext.DIFFICULT_CAMPAIGN, GameContext.levelCampaignMode) == 1)];

    /// <summary>
    /// Extra mode outranks the difficulty: an earned star there is "UI5_SelectLevel_Extra_Star_1".
    /// </summary>
    public static string SpriteOf(bool isEarned)
    {
        var road = GameContext.levelCampaignMode == GameContext.LevelCampaignMode.Extra ? "Extra" : GameContext.DIFFICULT_CAMPAIGN;
        return $"UI5_SelectLevel_{road}_Star_{(isEarned ? 1 : 0)}";
    }

    public void Show(bool[] earned)
    {
        var (kind, mission) = (GameContext.levelCampaignType, new CheckMissionCampaign(0, 0, false, 0, GameContext.CURRENTLEVEL));
        string[] texts = [CheckMissionCampaign.Text1(kind), mission.Text2(kind), CheckMissionCampaign.Text3(kind)];
        // One index runs through all arrays, so earned and lGetStars need an entry per picture,
        // and Stars may hold three at most.
        for (var i = 0; i < Stars.Length; i++) (Stars[i].Sprite, lGetStars[i].Text, lGetStars[i].Tint) = (SpriteOf(earned[i]), texts[i], Colour.White);
    }
}
