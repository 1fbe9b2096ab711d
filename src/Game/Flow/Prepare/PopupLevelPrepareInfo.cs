namespace Quorvel.Game.Flow;

public enum PopupLevelPrepareInfoType { Campaign = 0, EndLess = 1, Event = 2, BossAssault = 3, Extra = 4, ClanWar = 5 }

/// <summary>What is looked at before a fight: one page for each way to play.</summary>
public sealed class PopupLevelPrepareInfo : BasePopup<PopupLevelPrepareInfo>
{
    /// <summary>In the order of their kinds; kinds that the game does not have yet have none.</summary>
    public SceneObject[] Pages = [];

    /// <summary>Told after the back button has closed it.</summary>
    public Action? actionCloseComplete;

    /// <summary>Off once a fight is on its way.</summary>
    public bool isClickBack { get; set; } = true;

    public PopupLevelPrepareInfoType popupLevelPrepareInfoType { get; private set; }

    public void ShowPopup(PopupLevelPrepareInfoType kind) => SetPopup(kind).ShowPopup();

    /// <summary>Takes the place of the popup on top, which comes back later if it can.</summary>
    public void ShowPopup(PopupLevelPrepareInfoType kind, bool canBack) => SetPopup(kind).ShowPopupReplace(canBack);

    public PopupLevelPrepareInfo SetPopup(PopupLevelPrepareInfoType kind)
    {
        popupLevelPrepareInfoType = kind;
        for (var i = 0; i < Pages.Length; i++) Pages[i].Active = i == (int)kind;
        return this;
    }

    public override void OnClickBtnBack()
    {
        if (!isClickBack || LoadingSceneManager.isLoadingScene || PopupStageManager.isWaiting) return;
        base.OnClickBtnBack();
        HomeScene.ResetBooster();
        LeaveMode();
        actionCloseComplete?.Invoke();
    }

    protected override void OnEnable() => isClickBack = true;

    private static void LeaveMode()
    {
        if (GameContext.modeGamePlay == GameContext.ModeGamePlay.Events) GameContext.modeGamePlay = GameContext.ModeGamePlay.Campaign;
        if (GameContext.modeGamePlay != GameContext.ModeGamePlay.Campaign) return;
        GameContext.typeLoadPopupSelectCampaign = GameContext.TypeLoadPopupSelectCampaign.InGame;
        if (GameContext.levelCampaignMode != GameContext.LevelCampaignMode.Extra) return;
        GameContext.levelCampaignMode = GameContext.LevelCampaignMode.Normal;
        Messages.Send("M_OnExitExtraCampaignMode");
    }
}
