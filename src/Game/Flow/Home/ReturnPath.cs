namespace Quorvel.Game.Flow;

/// <summary>Leads the player back to the popup that a level was started from.</summary>
public static class ReturnPath
{
    /// <summary>False when there is nothing to go back to.</summary>
    public static bool Reopen(PopupHome home)
    {
        _ = new PopupStackReload(PopupStackReload.HeadStackReload, clearHead: true);
        GameContext.modeGamePlay = GameContext.ModeGamePlay.Campaign;
        if (!PopupStackReload.CurrentStack.TryPop(out var first) || HomeUIManager.Instance is not { } popups) return false;
        if (first == typeof(PopupSelectLevelHome)) ReopenMap(home, popups);
        else popups.GetPopup(first)?.ShowPopup();
        return true;
    }

    private static void ReopenMap(PopupHome home, HomeUIManager popups)
    {
        var map = popups.GetPopup<PopupSelectLevelHome>()!;
        var mode = PopupStackReload.HeadStackReloadOld switch
        {
            ReloadPopupEnum.LevelCampaignRetry => GameContext.levelCampaignMode,
            ReloadPopupEnum.LevelCampaignNext => GameContext.LevelCampaignMode.Normal,
            _ => (GameContext.LevelCampaignMode?)null,
        };
        if (mode is not { } campaign)
        {
            map.ShowPopupReplace(canBack: true);
            return;
        }
        home.NeedBack = true;
        map.PushToStack(PopupSelectLevelHome.OnHidePopupCase.ClickLevelObj, GameContext.ModeGamePlay.Campaign, campaign);
        popups.GetPopup<PopupLevelPrepareInfo>()!.ShowPopup(PopupLevelPrepareInfoType.Campaign, canBack: true);
    }
}
