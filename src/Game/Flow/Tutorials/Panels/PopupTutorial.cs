/*
 * Moves an object under this popup and hangs the focus effect on it in SetData, which comes before
 * showing. Hiding returns both first, then fades out, and only then runs the action.
 */
using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>A spotlight: takes one thing of a screen before the dark, and gives it back when it closes.</summary>
public sealed partial class PopupTutorial : BasePopup<PopupTutorial>
{
    public SceneObject fx_focus = null!;

    private SceneObject? _objTutorial, _objParentTutorial;

    /// <summary>Called once, when it has gone.</summary>
    public Action? action { get; set; }

    public PopupTutorial SetData(SceneObject objTutorial, SceneObject objParentTutorial)
    {
        (_objTutorial, _objParentTutorial) = (objTutorial, objParentTutorial);
        objTutorial.SetParent(Object);
        fx_focus.SetParent(objTutorial, keepWorldPlace: false);
        (fx_focus.LocalPosition, objTutorial.Active, fx_focus.Active) = (Vector2.Zero, true, true);
        return this;
    }

    public override IEnumerator OnShowPopup()
    {
        FadeUtil.ShowFadeImmediately(uiPanel, DimAlpha);
        yield return fadeEffect.FadeIn;
    }

    public override IEnumerator OnHidePopup()
    {
        GiveBack();
        FadeUtil.HideFadeImmediately(uiPanel);
        yield return fadeEffect.FadeOut;
        // Cleared before the call, so that an action set by the handler itself is kept for the
        // next closing.
        var gone = action;
        action = null;
        gone?.Invoke();
    }

    private void GiveBack()
    {
        fx_focus.Active = false;
        // The effect goes back to the popup before the object leaves, so it does not travel with
        // it.
        fx_focus.SetParent(Object, keepWorldPlace: false);
        if (_objTutorial.Alive() && _objParentTutorial.Alive()) _objTutorial.SetParent(_objParentTutorial);
        _objTutorial = null;
    }
}
