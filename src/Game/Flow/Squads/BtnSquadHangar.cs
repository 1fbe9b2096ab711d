/*
 * Holds what the squad slots share, and the drone and wing slots built on it. A slot's Show picks
 * a look by the mode's rules; Open or Lock then sets the face, the notice and the badge, and Lead
 * stores the tap action. A tap passes through OnClick to NotAutoOnClick, which tells the notice if
 * there is one and runs the action otherwise. Selection is separate: SetSelected borrows a marker
 * and keeps the craft floating until SetDeselected sends it home.
 */
namespace Quorvel.Game.Meta;

/// <summary>A slot of the hangar that can be the one whose list is open.</summary>
public interface ISelectable
{
    bool IsSelected { get; }

    /// <summary>The marker is lent until it is deselected.</summary>
    void SetSelected(SceneObject marker);

    void SetDeselected();

    void SetSelectedAlpha();

    void SetUnSelectedAlpha();
}

public static class SelectableSlots
{
    public static void ShowEquipped(this ISelectable slot, bool isEquipped)
    {
        if (isEquipped) slot.SetSelectedAlpha();
        else slot.SetUnSelectedAlpha();
    }
}

/// <summary>What a locked button says instead of acting.</summary>
public sealed class ClickBtnNotify
{
    private (string Text, bool IsSuccess, float Seconds, float Delay) _notice = ("", false, 0, 0);

    /// <summary>
    /// The text doubles as the lock flag, so a lock needs a notice with words in it.
    /// </summary>
    public bool HasNotif => _notice.Text.Length > 0;

    public void SetNotif(string text, bool success, float showTime, float delayTime) => _notice = (text, success, showTime, delayTime);

    public void ClearNotif() => _notice.Text = "";

    public void Notify() => Notifier.Tell(_notice.Text, _notice.IsSuccess, _notice.Seconds, _notice.Delay);
}

/// <summary>The place of a ship, drone or wing in a squad: empty, locked, or with its member, who floats while the slot is selected.</summary>
public abstract class BtnSquadHangar : Behaviour, ISelectable
{
    private const float PaleAlpha = 0.6f;

    public SceneObject sUnequipped = null!, sLock = null!, sBackground = null!, animUpgrade = null!;
    public UISpriteAnimation2 spriteAnim = null!;

    /// <summary>The member with its effects.</summary>
    public SceneObject Craft = null!;

    /// <summary>The owner routes its taps through <see cref="NotAutoOnClick"/>.</summary>
    public bool notAutoOnClick;

    private readonly ClickBtnNotify _clickNotify = new();
    private Action? _clickAction;
    private SceneObject? _selectedFX;
    private Vector2? _originPos;
    private bool _canHideBackground;

    public bool IsSelected => _selectedFX != null;

    /// <summary>
    /// Follows the notice, not the face: LockUI alone does not lock, and a slot that shows its
    /// craft can still be locked.
    /// </summary>
    public bool IsLocked => _clickNotify.HasNotif;

    public bool HasClickAction => _clickAction != null;

    protected abstract Vector2 StartAnimPos { get; }
    protected abstract Vector2 EndAnimPos { get; }
    protected abstract float ScaleFloatingFX { get; }
    protected abstract Vector2 PosFloatingScale { get; }
    /// <summary>
    /// Both speeds are divisors in Fly, so they must be above zero.
    /// </summary>
    protected abstract float FlyingSpeed { get; }
    protected abstract float AnimSpeed { get; }

    public void EmptyUI() => ShowFace(sUnequipped);

    public void LockUI() => ShowFace(sLock);

    public void ActiveAnimUI() => ShowFace(Craft);

    public void ShowNotifyUpgrade(bool isOn) => animUpgrade.Active = isOn;

    public void SetClickNotify(string text) => _clickNotify.SetNotif(text, success: false, 2, 0.1f);

    public void ClearClickNotify() => _clickNotify.ClearNotif();

    public void SetClickAction(Action? action) => _clickAction = action;

    /// <summary>
    /// Takes effect the next time a face is shown.
    /// </summary>
    public void SetCanHideBackground(bool canHide) => _canHideBackground = canHide;

    public void SetSelectedAlpha() => spriteAnim.Object.Need<Picture>().Alpha = 1;

    public void SetUnSelectedAlpha() => spriteAnim.Object.Need<Picture>().Alpha = PaleAlpha;

    public void OnClick()
    {
        // The network is asked about only when no tutorial holds the input.
        if (!notAutoOnClick && !PopupStageManager.isWaiting && (TutorialManager.HoldsInput || HomeWays.IsOnline())) NotAutoOnClick();
    }

    public void NotAutoOnClick()
    {
        // Checked again because an owner with notAutoOnClick set calls this directly; that way in
        // skips the online check.
        if (PopupStageManager.isWaiting) return;
        if (IsLocked) _clickNotify.Notify();
        else _clickAction?.Invoke();
    }

    public void SetSelected(SceneObject marker)
    {
        // A slot that has a marker ignores a second one; deselect it first to change markers.
        if (IsSelected) return;
        // Kept from the first selection only. A later one may start while the craft is still
        // flying home, and would take a point on the way for its origin.
        _originPos ??= Craft.LocalPosition;
        // The parent comes first, because the index and the local values set next are counted
        // within it. The index puts the marker right after the background.
        marker.SetParent(Object, keepWorldPlace: false);
        (marker.IndexInParent, marker.LocalScale, marker.LocalPosition, marker.Active) = (sBackground.IndexInParent + 1, new Vector2(ScaleFloatingFX),
            PosFloatingScale, true);
        (_selectedFX, Object.Need<Button>().Selected) = (marker, true);
        // Two stages: a quick rise to the end position, then a slow sway between it and the start
        // position. A ship sways 10 units at 15 a second, about 0.67 seconds each way.
        Fly(EndAnimPos, FlyingSpeed).WhenDone(() => Fly(StartAnimPos, AnimSpeed).Loop(-1, LoopKind.Yoyo));
    }

    public void SetDeselected()
    {
        if (_selectedFX == null) return;
        _selectedFX.Active = false;
        (_selectedFX, Object.Need<Button>().Selected) = (null, false);
        // Fly first kills the sway, or the rise if that is still under way. The marker stays a
        // child of this slot, switched off, until another selection moves it.
        Fly(_originPos ?? default, FlyingSpeed);
    }

    /// <summary>Locked with a reason.</summary>
    protected void Lock(string notice)
    {
        LockUI();
        SetClickNotify(notice);
    }

    /// <summary>Open: empty for type 0, else with whom the action shows.</summary>
    protected void Open(int type, Action showMember, bool canUpgrade = false)
    {
        // A slot is drawn again and again, so a notice from an earlier look must go or taps would
        // still be refused.
        ClearClickNotify();
        if (type < 1) EmptyUI();
        else showMember();
        // Must come last: EmptyUI puts the badge out, yet an empty drone or wing slot may need it
        // to tell of a spare.
        ShowNotifyUpgrade(canUpgrade);
    }

    protected void Animate(string frames)
    {
        ActiveAnimUI();
        spriteAnim.Play(frames);
    }

    /// <summary>
    /// Called for locked slots too, where the notice keeps the action from running. It also undoes
    /// a pale look, so ShowEquipped has to come after a redraw.
    /// </summary>
    protected void Lead(Action click)
    {
        SetSelectedAlpha();
        SetClickAction(click);
    }

    private Tween Fly(Vector2 to, float speed)
    {
        Tweens.KillAll(Craft);
        // Time is the distance still to go divided by speed, so a flight broken off halfway keeps
        // its pace: 20 units at 100 a second take 0.2 seconds.
        return Craft.MoveLocalTo(to, Vector2.Distance(Craft.LocalPosition, to) / speed).Ease(Ease.Linear).Real().For(Craft);
    }

    private void ShowFace(SceneObject face)
    {
        (sUnequipped.Active, sLock.Active, Craft.Active) = (face == sUnequipped, face == sLock, face == Craft);
        // The background goes only when hiding is allowed and the craft is the face; an empty or
        // locked slot keeps it.
        sBackground.Active = !_canHideBackground || face != Craft;
        if (face != Craft) ShowNotifyUpgrade(false);
    }
}

public sealed class BtnSquadDrone : BtnSquadHangar
{
    protected override Vector2 StartAnimPos => new(0, 22);
    protected override Vector2 EndAnimPos => new(0, 30);
    protected override float ScaleFloatingFX => 0.65f;
    protected override Vector2 PosFloatingScale => Vector2.Zero;
    protected override float FlyingSpeed => 100;
    protected override float AnimSpeed => 13;

    /// <summary>The two that look different side by side.</summary>
    public static bool AreCouple(SquadData squad) => ((WingmanTypeEnum)squad.LeftDroneType, (WingmanTypeEnum)squad.RightDroneType)
        is (WingmanTypeEnum.Calamity, WingmanTypeEnum.Salvation) or (WingmanTypeEnum.Salvation, WingmanTypeEnum.Calamity);

    /// <summary>One side of a squad as that mode shows it.</summary>
    public void Show(SquadData squad, DroneType side, HangarPage.OpenFrom mode, Action click)
    {
        var type = HangarShelf.Drones.MemberOf(squad, side);
        var look = ModeRules.InHangar(mode).LookOf(side == DroneType.Left ? HangarType.LeftDrone : HangarType.RightDrone);
        if (look == SlotLook.Grown) TournamentUI(type);
        else if (look == SlotLook.Closed) Lock(ScriptLocalization.msg_this_feature_is_lock);
        else NormalUI(type, side == DroneType.Left ? default : Gates.RightDrone);
        // Has to follow the branches above, since they settle IsLocked and start the drone's own
        // frames, which the joined ones replace.
        if (!IsLocked && AreCouple(squad)) Transform89();
        Lead(click);
    }

    public void NormalUI(int type, Gate gate)
    {
        if (!gate.IsOpen) Lock(gate.Words);
        else Open(type, () => AnimUI(type), type > 0 ? ((WingmanTypeEnum)type).is_notify_upgrade() : HangarUpgrade.HasSpare(HangarShelf.Drones));
    }

    public void TournamentUI(int type) => Open(type, () => Animate(HangarShelf.Drones.FramesOf(type, Rank.X6)));

    public void AnimUI(int type)
    {
        ActiveAnimUI();
        // Plays the drone's own frames at each draw, so a joined picture does not outlast its
        // couple.
        DeTransform89(type);
    }

    /// <summary>They join as far as both have grown.</summary>
    public void Transform89()
    {
        var (drones, one, other) = (HangarShelf.Drones, (int)WingmanTypeEnum.Calamity, (int)WingmanTypeEnum.Salvation);
        // The lower rank counts: ranks numbered 4 and 6 join as 4.
        var rank = (Rank)Math.Min((int)drones.RankOf(one), (int)drones.RankOf(other));
        // Only the picture's name is swapped within the first drone's frames, so both sides play
        // the same ones. If the frames did not contain that name, Replace would change nothing.
        spriteAnim.Play(drones.FramesOf(one, rank).Replace(drones.PictureOf(one), "wingman8-9"));
    }

    public void DeTransform89(int type) => spriteAnim.Play(HangarShelf.Drones.FramesOf(type, HangarShelf.Drones.RankOf(type)));
}

public sealed class BtnSquadWing : BtnSquadHangar
{
    protected override Vector2 StartAnimPos => new(0, 14);
    protected override Vector2 EndAnimPos => new(0, 22);
    protected override float ScaleFloatingFX => 0.65f;
    protected override Vector2 PosFloatingScale => new(0, 9);
    protected override float FlyingSpeed => 100;
    protected override float AnimSpeed => 13;

    /// <summary>A squad's wing as that mode shows it.</summary>
    public void Show(SquadData squad, HangarPage.OpenFrom mode, Action click)
    {
        // A grown look skips the check that wings are flying; an entered one has no branch here
        // and is drawn as normal.
        var look = ModeRules.InHangar(mode).LookOf(HangarType.Wing);
        if (look == SlotLook.Grown) TournamentUI(squad.WingType, Rank.X6);
        else if (look == SlotLook.Closed) Lock(ScriptLocalization.msg_this_feature_is_lock);
        else NormalUI(squad.WingType);
        Lead(click);
    }

    public void NormalUI(int type)
    {
        if (!WingShelf.AreFlying) Lock(Gates.Wing.Words);
        else
            Open(type, () => AnimUI(HangarShelf.Wings.RankOf(type), type),
                type > 0 ? ((WingTypeEnum)type).is_notify_upgrade() : HangarUpgrade.HasSpare(HangarShelf.Wings));
    }

    public void TournamentUI(int type, Rank rank) => Open(type, () => AnimUI(rank, type));

    public void AnimUI(Rank rank, int type) => Animate(HangarShelf.Wings.FramesOf(type, rank));
}
