namespace Quorvel.Game.Social;

/// <summary>A clan screen that counts as a part of home: it is never on the popup stack.</summary>
public abstract class SubPopupTeamNonStack : EventBehaviour
{
    public TeamPopupData? data { get; private set; }

    public Type _popupUIStage => GetType();

    /// <summary>Called on every screen for every request.</summary>
    public virtual void Active(Type type, TeamPopupData? payload)
    {
        data = payload;
        if (type == _popupUIStage && HomeWays.IsOn(HomeWays.Switches.clanType)) ShowPopup();
    }

    public void ShowPopup()
    {
        if (!PopupStageManager.isWaiting) OnShowPopup();
    }

    public void OnClickBtnBack() => OnHidePopup();

    protected void OnShowPopup() => Object.Active = true;

    protected virtual void OnHidePopup() => Object.Active = false;
}
