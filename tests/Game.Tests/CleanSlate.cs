namespace Quorvel.Game.Tests;

/// <summary>What an earlier test played must not set this one's mode, squad or how fierce its enemies are.</summary>
internal static class CleanSlate
{
    public static void Make(int level)
    {
        World.Reset();
        (GameContext.modeGamePlay, GameContext.CURRENTLEVEL) = (GameContext.ModeGamePlay.Campaign, level);
        (GameContext.DIFFICULT_CAMPAIGN, GameContext.difficultModeEnum) = (GameContext.DIFFICULT_NOMAL, DifficultModeEnum.Normal);
        (GameContext.levelCampaignMode, GameContext.levelCampaignType) = (GameContext.LevelCampaignMode.Normal, GameContext.LevelCampaignType.Classic);
        (GameContext.typeEvent, GameContext.climbTowerRoomType, GameContext.typeTryWingman) = (TypeEvent.Summer, default, default);
        (GameContext.isInGameCampaign, GameContext.inSceneTutorial, GameContext.numItemPowerGet) = (false, false, 0);
        WaveCacheManager.coeff = 0;
        LentSquad.HandOver();
    }
}
