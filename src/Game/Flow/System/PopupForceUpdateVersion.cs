namespace Quorvel.Game.Flow;

/// <summary>A feature, or the whole game, needs an update or is being serviced.</summary>
public sealed class PopupForceUpdateVersion : BasePopup<PopupForceUpdateVersion>
{
    public SceneObject gUpdate = null!, gMaintain = null!;
    public SceneObject lUpdate = null!, lMaintain = null!;
    public Label lTitle = null!, lCancel = null!;
    public SceneObject Cancel = null!;

    private ForceUpdateType _forceType;
    private bool _isHomeScene;

    /// <summary>For the home screen itself there is no way but out of the game.</summary>
    /// <param name="feature">The term that names what is closed.</param>
    public PopupForceUpdateVersion SetType(ForceUpdateType forceType, bool isHomeScene, string feature = ScriptTerms.label_notice)
    {
        lTitle.Term = feature;
        (_forceType, _isHomeScene) = (forceType, isHomeScene);
        var isMaintained = forceType == ForceUpdateType.Maintain;
        (gMaintain.Active, lMaintain.Active) = (isMaintained, isMaintained);
        (gUpdate.Active, lUpdate.Active, Cancel.Active) = (!isMaintained, !isMaintained, !isMaintained);
        lCancel.Text = isHomeScene ? ScriptLocalization.quit : ScriptLocalization.cancel;
        return this;
    }

    /// <summary>The server has closed the whole game, or opened it again, while this stands here.</summary>
    public void Follow(ForceUpdateType game)
    {
        if (game != ForceUpdateType.Enable) SetType(game, isHomeScene: true, ScriptTerms.App_Name);
        else if (_isHomeScene)
        {
            // Below another popup it stays, but no longer leads out of the game.
            SetType(_forceType, isHomeScene: false, ScriptTerms.App_Name);
            if (PopupStack.IsTopType(this)) base.OnClickBtnBack();
        }
    }

    public void ButtonYes()
    {
        if (_forceType != ForceUpdateType.Maintain) WebPages.Open(WebPages.Store ?? CacheGame.GetForceupdateCantPlayOffline()?.url);
        else if (_isHomeScene) World.Quit();
        else base.OnClickBtnBack();
    }

    public void ButtonNo()
    {
        if (_isHomeScene) World.Quit();
        else base.OnClickBtnBack();
    }

    public override void OnClickBtnBack() => ButtonNo();
}
