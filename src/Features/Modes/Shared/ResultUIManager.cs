namespace Quorvel.Game.Modes;

/// <summary>The popups of a scene that shows a side mode's result, and its keys.</summary>
public sealed class ResultUIManager : UIManagerBase<ResultUIManager>
{
    /// <summary>The back key while no popup is open.</summary>
    public EventCalls Back = new();

    /// <summary>Enter while no popup is open.</summary>
    public EventCalls Onward = new();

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
        var (confirms, goesBack) = (Input.IsPressed(GameKey.Confirm), Input.IsPressed(GameKey.Back));
        if (!(confirms || goesBack) || HomeWays.IsBusy) return;
        if (PopupStack.PopupStackCount == 0) (confirms ? Onward : Back).Invoke();
        else if (confirms) (PopupStack.Peek() as IConfirm)?.Confirm();
        else PopupStack.Peek()!.OnClickBtnBack();
    }
}
