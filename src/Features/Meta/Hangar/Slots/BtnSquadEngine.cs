/*
 * Two kinds of button for the squad screens. An engine slot looks up its engine and shows it as
 * empty or filled, with a frame and effect by rarity, and carries a selection marker that is
 * handed to it. A squad tab decides in Init between locked, chosen and idle, and repeats Init with
 * the stored arguments once its squad has been bought. In both classes a private Show sets the
 * whole look at once, so nothing is left from the state before.
 */
namespace Quorvel.Game.Meta;

/// <summary>One of a squad's six engine slots.</summary>
public sealed partial class BtnSquadEngine : Behaviour, ISelectable
{
    private const float PaleAlpha = 0.75f, MarkerScale = 0.65f;

    public SceneObject goEmpty = null!, goNotEmpty = null!;
    public Button sBG = null!;
    public Picture sEngine = null!;
    public UISpriteAnimation2 sFrameAnim = null!;
    public SceneObject holyTemplate = null!;

    /// <summary>A better engine waits in the inventory.</summary>
    public SceneObject badge = null!;

    /// <summary>
    /// The effect is copied once and then kept; the marker belongs to the caller and is held here
    /// just while the slot is selected.
    /// </summary>
    private SceneObject? _fxHoly, _goSelected;

    public bool IsSelected => _goSelected != null;

    public void DealWithUI(EngineTypeEnum type, int index)
    {
        if (OrrinCacheGame.GetEngineFromList100(type, index) is { } engine) NormalUI((int)engine.Rarity, HangarValue.EngineIconSpriteName(engine.ID));
        else EmptyUI();
        // Being drawn again also ends the paleness that SetUnSelectedAlpha gave the icon.
        SetSelectedAlpha();
    }

    /// <summary>
    /// Rarity 0 is what Show takes for an empty slot.
    /// </summary>
    public void EmptyUI() => Show("UI5_Squad_EngineSlot_Empty1", 0);

    public void NormalUI(int rarity, string icon)
    {
        sEngine.Sprite = icon;
        Show($"UI5_Hangar_EngineBG_{rarity}", rarity);
    }

    /// <summary>
    /// The marker is moved here, not copied. If slots share one, deselect the old slot first: its
    /// SetDeselected would otherwise hide the marker in its new place.
    /// </summary>
    public void SetSelected(SceneObject marker)
    {
        marker.SetParent(Object, keepWorldPlace: false);
        (marker.LocalPosition, marker.LocalScale, marker.Active) = (Vector2.Zero, new Vector2(MarkerScale), true);
        (_goSelected, sBG.Selected) = (marker, true);
    }

    public void SetDeselected()
    {
        _goSelected?.Active = false;
        (_goSelected, sBG.Selected) = (null, false);
    }

    public void SetSelectedAlpha() => sEngine.Alpha = 1;

    public void SetUnSelectedAlpha() => sEngine.Alpha = PaleAlpha;

    private void Show(string background, int rarity)
    {
        (goEmpty.Active, goNotEmpty.Active, sBG.Sprite) = (rarity < 1, rarity >= 1, background);
        sFrameAnim.ShowEngineFrame(rarity);
        // The first holy engine makes the effect; later calls just switch it, so a slot that never
        // holds one makes no copy.
        if (rarity == (int)EngineRarity.Holy) _fxHoly ??= holyTemplate.Copy(Object);
        _fxHoly?.Active = rarity == (int)EngineRarity.Holy;
    }
}

/// <summary>The hangar's tab of one squad; a locked one sells it.</summary>
public sealed class BtnChangeSquad : Behaviour
{
    public const string ACTIVED_BG = "UI5_Squad_Tab2", DEACTIVED_BG = "UI5_Squad_Tab1", LOCKED_BG = "UI5_Squad_Tab0";

    public Label lActived = null!, lDeactived = null!, lLocked = null!;
    public Button sBG = null!;

    private int _squadIndex, _chosen;
    private PopupSquad.OpenFrom _openType;

    /// <summary>A mode that enters ships flies all three, whatever squads are open.</summary>
    public bool IsLock => !SquadLocks.IsOpen(_squadIndex) && ModeRules.InHangar(_openType).EnteredShip(_squadIndex) == null;

    /// <summary>
    /// The lock is tested first, so a chosen squad that is locked still looks locked.
    /// </summary>
    public void Init(int squadIndex, int chosenSquadIndex, PopupSquad.OpenFrom openType)
    {
        (_squadIndex, _chosen, _openType) = (squadIndex, chosenSquadIndex, openType);
        if (IsLock) SetAsLocked();
        else if (squadIndex == chosenSquadIndex) SetAsActived();
        else SetAsDeactived();
    }

    public void SetAsLocked() => Show(lLocked, LOCKED_BG);

    public void SetAsActived() => Show(lActived, ACTIVED_BG);

    public void SetAsDeactived() => Show(lDeactived, DEACTIVED_BG);

    /// <summary>
    /// Once the offer succeeds, the tab redraws itself before Bought tells listeners such as the
    /// squads at home.
    /// </summary>
    public void ShowLockMessage() => SquadLocks.Offer(_squadIndex, _squadIndex == 1 ? "UnLock Squad 2" : "Unlock Squad 3", () =>
    {
        Init(_squadIndex, _chosen, _openType);
        Messages.Send(SquadLocks.Bought);
    });

    /// <summary>
    /// Squads count from 0 in code and from 1 on screen: index 0 reads as 1.
    /// </summary>
    internal static string NameOf(int squadIndex) => ScriptLocalization.label_squad_number.Replace("%{number}", $"{squadIndex + 1}");

    /// <summary>
    /// Just the shown label gets its text; the other two are hidden.
    /// </summary>
    private void Show(Label shown, string background)
    {
        foreach (var label in (ReadOnlySpan<Label>)[lActived, lDeactived, lLocked]) label.Object.Active = label == shown;
        (shown.Text, sBG.Sprite, sBG.Selected) = (NameOf(_squadIndex), background, shown == lActived);
    }
}
