namespace Quorvel.Game.Flow;

/// <summary>Ends a teaching flight: the officer's last word, or the ship that was earned. Either leads home.</summary>
public sealed class PopupFinishTutorial : Behaviour
{
    public SceneObject panelNPC = null!, panelNewPlane = null!;
    public Label lTitle = null!;

    private bool _isClick;

    public void ConfirmNPC()
    {
        if (_isClick) return;

        panelNPC.Active = false;
        AllPlayerManager.Instance?.playerCampaign?.playerControllerScript.PlayerStopShoot();
        GoHome();
    }

    public void ConfirmPlane()
    {
        if (_isClick) return;

        if (RemoteConfigManager.Config.removeTutorial == 1) PopupStackReload.HeadStackReload = ReloadPopupEnum.SelectLevelHome;
        GoHome();
    }

    protected override void OnEnable() => (_isClick, lTitle.Term) = (false, "title_tutorial");

    private void GoHome()
    {
        _isClick = true;
        if (AllPlayerManager.Ship is { } ship) ship.aircraftIsStopMove = false;
        // What the flight has brought is banked on the way.
        if (MainScene.Instance is { } session) session.Leave(rules => rules.GoHome());
        else LoadingSceneManager.Instance.LoadSceneHomeUI(GameContext.GetHomeSceneName());
    }
}
