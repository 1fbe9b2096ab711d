namespace Quorvel.Game.Modes;

/// <summary>The popups of a scene that shows a side mode's result, and its back key.</summary>
public sealed class ResultUIManager : UIManagerBase<ResultUIManager>
{
    /// <summary>The back key while no popup is open.</summary>
    public EventCalls Back = new();

    /// <summary>The level is over: the save may go to the server again.</summary>
    public static void Report(Why_SourceSink why)
    {
        (CachePvp.isForceUpdate, GameContext.isInGameCampaign) = (false, false);
        PvpUtil.SendUpdatePlayer($"{why}", nameof(Where_SourceSink.EndGame));
    }

    public static void GoHome(ReloadPopupEnum way)
    {
        PopupStackReload.HeadStackReload = way;
        LoadingSceneManager.Instance.LoadSceneHomeUI(GameContext.GetHomeSceneName());
    }

    // The level's music ended with its scene.
    protected override void OnStart() => SoundManager.PlayHomeBG();

    protected override void OnUpdate()
    {
        if (!Input.IsPressed(GameKey.Back) || HomeWays.IsBusy) return;
        if (PopupStack.PopupStackCount > 0) PopupStack.Peek()!.OnClickBtnBack();
        else Back.Invoke();
    }
}
