using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The campaign map: worlds, levels and difficulties.</summary>
public sealed class PopupSelectLevelHome : BasePopup<PopupSelectLevelHome>
{
    public ChangeDifficultCampaign changeDifficultCampaign = null!;
    public ButtonWorldListControl panelWorld = null!;

    /// <summary>What the player left the map for.</summary>
    public enum OnHidePopupCase { Default = 0, ClickLevelObj = 1, BossAssault = 2, Extra = 3, Endless = 4, Event = 5 }

    public OnHidePopupCase onHidePopupCase { get; private set; }

    /// <summary>Remembers the level to play, in the save and for this run.</summary>
    public static void Choose(int level)
    {
        GameContext.modeGamePlay = GameContext.ModeGamePlay.Campaign;
        CacheGame.SetCurrentLevel(level);
        GameContext.CURRENTLEVEL = level;
    }

    public void ClickLevelItemObj(GameContext.LevelCampaignMode mode, GameContext.LevelCampaignType type, int level)
    {
        onHidePopupCase = OnHidePopupCase.ClickLevelObj;
        (GameContext.levelCampaignMode, GameContext.levelCampaignType) = (mode, type);
        Choose(level);
        HomeUIManager.Instance?.GetPopup<PopupLevelPrepareInfo>()?.ShowPopup(PopupLevelPrepareInfoType.Campaign);
    }

    /// <summary>Waits below the popup that is shown next, and comes when that one is closed.</summary>
    public void PushToStack(OnHidePopupCase hideCase)
    {
        onHidePopupCase = hideCase;
        NeedBack = true;
        PopupStack.Push(this);
    }

    public void PushToStack(OnHidePopupCase hideCase, GameContext.ModeGamePlay mode, GameContext.LevelCampaignMode campaign)
    {
        (GameContext.modeGamePlay, GameContext.levelCampaignMode) = (mode, campaign);
        PushToStack(hideCase);
    }

    public override IEnumerator OnShowPopup()
    {
        (GameContext.modeGamePlay, GameContext.levelCampaignMode) = (GameContext.ModeGamePlay.Campaign, GameContext.LevelCampaignMode.Normal);
        SoundManager.PlayMapBG();
        yield return fadeEffect.FadeIn;
        HomeUIManager.Instance?.CheckForceupdateCantPlay(enqueue: false);
    }

    public override IEnumerator OnHidePopup()
    {
        if (onHidePopupCase == OnHidePopupCase.Default) SoundManager.LeaveMapBG();
        yield return fadeEffect.FadeOut;
        onHidePopupCase = OnHidePopupCase.Default;
    }

    public override void OnClickBtnBack()
    {
        if (panelWorld.IsOpen) panelWorld.DeActive();
        else base.OnClickBtnBack();
    }
}
