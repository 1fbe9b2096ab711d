using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>What the stack and the registries know of a screen that is opened and closed.</summary>
public interface IPopup
{
    /// <summary>What had the stage when this was last shown, or what was closed above it.</summary>
    Type? PreviousPopup { get; set; }

    /// <summary>Hidden but still in the stack: shown again when it becomes the top.</summary>
    bool NeedBack { get; set; }

    /// <summary>Leaves by the back way: hides, then brings back what lies below.</summary>
    IEnumerator HidePopup();

    IEnumerator OnShowPopup();

    IEnumerator OnHidePopup();

    /// <summary>It is the top again and was visible all the time.</summary>
    IEnumerator OnBackFromPrevious();

    void ShowPopupAndHideAllAboveZPopup(Type type);

    void ShowPopup();

    void ShowPopupReplace(bool canBack);

    void OnClickBtnBack();

    /// <summary>Gone at once, without the back way.</summary>
    void OnForceClosePopup();

    SceneObject GetGameObject();
}
