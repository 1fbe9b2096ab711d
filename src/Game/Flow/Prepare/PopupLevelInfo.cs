/*
 * Shows the page of one side mode inside a shared popup. ShowPopup and Take both go through
 * SetPage, which spawns a page from its template when it is first needed and leaves only that page
 * active. OnShowPopup then brings the camera home first if the preparation popup came before.
 */
using System.Collections;

namespace Quorvel.Game.Flow;

public enum PopupLevelInfoType { EndLess = 0, BossAssault = 1, Extra = 2 }

/// <summary>The way into a side mode: shows that mode's page, a template of its own.</summary>
[ReopensAfter(ReloadPopupEnum.LevelEndLess, typeof(PopupSelectLevelHome))]
[ReopensAfter(ReloadPopupEnum.LevelBossAssault, typeof(PopupSelectLevelHome))]
public sealed partial class PopupLevelInfo : BasePopup<PopupLevelInfo>, ITakesData
{
    /// <summary>
    /// Indexed by the number of PopupLevelInfoType, so the order must follow the enum: Extra = 2
    /// gives "PopupInfoExtra".
    /// </summary>
    private static readonly string[] Pages = ["PopupMainEndless", "PopupMainBossAssault", "PopupInfoExtra"];

    public SceneObject pages = null!;

    public PopupLevelInfoType popupLevelInfoType { get; private set; }

    public void ShowPopup(PopupLevelInfoType kind, bool canBack) => SetPage(kind).ShowPopupReplace(canBack);

    /// <summary>Home names the play mode that the player comes back from.</summary>
    public bool Take(object? data)
    {
        // Data that is no play mode, or a mode without a side way, falls back to the endless page.
        _ = SetPage(data is GameContext.ModeGamePlay mode && ModeRules.Of(mode).SideMode is { } way ? way.Page : PopupLevelInfoType.EndLess);
        return true;
    }

    public override IEnumerator OnShowPopup()
    {
        if (PreviousPopup == typeof(PopupLevelPrepareInfo) && CameraController.Instance is { } camera)
            yield return camera.MoveTo(CameraController.TargetPos.Home);
        yield return base.OnShowPopup();
    }

    private PopupLevelInfo SetPage(PopupLevelInfoType kind)
    {
        popupLevelInfoType = kind;
        var name = Pages[(int)kind];
        // The copy takes the template's name, or the next lookup would miss it and spawn a second
        // one.
        if (pages.Child(name) == null) Templates.Spawn(name, pages).Name = name;
        foreach (var page in pages.Children) page.Active = page.Name == name;
        return this;
    }
}
