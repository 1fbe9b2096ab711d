namespace Quorvel.Game.Flow;

/// <summary>What home and the campaign map tell each other, and the scenes they lead to.</summary>
public static partial class GameContext
{
    public const int numChangeSpeedPlayer = 1;

    /// <summary>The scene that the doors are closed for.</summary>
    public static string sceneLoad = "";

    /// <summary>Whether the map opens at the level just played or at the furthest one.</summary>
    public static TypeLoadPopupSelectCampaign typeLoadPopupSelectCampaign = TypeLoadPopupSelectCampaign.Home;

    /// <summary>Home stands still long enough to open something by itself.</summary>
    public static bool readyClickShowPopup;

    public static string GetHomeSceneName() => LoadStartScene.ABTestingValue == 1 ? "Home" : "HomeAB";

    /// <summary>The level's name when one lies on top of the play scene, else the scene's.</summary>
    public static string GetSceneNameActive()
    {
        var scenes = Scenes.All;
        if (scenes.Count == 0) return "HomeAB";
        if (scenes[0].Name != "BaseLevel") return scenes[0].Name;
        return scenes.Count > 1 ? scenes[1].Name : sceneLoad;
    }

    public static int GetMaxWorldByDifficult(string difficulty) => WorldOf(CacheGame.GetMaxLevel(difficulty));
}
