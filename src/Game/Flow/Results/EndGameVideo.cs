namespace Quorvel.Game.Flow;

/// <summary>The small gift for a video after a level: five sets a world, in turn.</summary>
public static partial class EndGameVideo
{
    /// <summary>The player is far enough, and has not had all of the day's.</summary>
    public static bool IsOffered => RemoteConfigManager.Config.level_show_popup_endgame_video < CacheGame.GetMaxLevel3Difficult()
        && CacheGame.GetNumUseVideoEndGameOneDay() < WexoCacheGame.GetNumberShowVideoEndGame(RemoteConfigManager.Config.show_popup_endgame_video);
}
