/*
 * Sets the player's progress and the flight, works out the skip rewards, adds a drawn engine
 * before granting them, and shows that same list in the popup.
 */
namespace Quorvel.Game.Flow;

/// <summary>Level 30, skipped by a player at level 60.</summary>
public sealed class PopupGameWinSkipExhibit : IExhibit
{
    public void Show()
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 60);
        Flight.Choose(Flight.Current with { Level = 30 });
        var rewards = new SkipRewards().GetRewardCampaign();
        rewards.listReward.Add(EngineDraws.Draw(GameContext.CURRENTWORLD));
        rewards.Grant();
        PopupRoom.Open().GetPopup<PopupGameWinSkip>()!.SetData(GameContext.ModeGamePlay.Campaign, rewards).ShowPopup();
    }
}
