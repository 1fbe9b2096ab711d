/*
 * Shows reward boxes in the order they were pushed, each first closed and then opened by a tap.
 * Callers fill the queue with Push and may set OnHide before the popup is enabled, since OnEnable
 * presents the first box at once. OnClickNext then moves between opening, presenting and closing,
 * guided by openStage and onOpen. When the popup closes, Finish clears this state for the next use
 * and calls the OnHide action.
 */
namespace Quorvel.Game.Meta;

/// <summary>Opens the boxes of a claim, one after the other. What they hold is granted already.</summary>
public sealed partial class Popup_HBP_OpenBox : SimplePopup<Popup_HBP_OpenBox>
{
    public static readonly IBox red = new RedBox(), violet = new VioletBox();

    private static readonly Vector2 InsideBox = new(0, 123);

    public Label textOpen = null!;
    public Picture sBox = null!, sBoxOpen = null!;
    public SceneObject gBox = null!, gBoxOpen = null!, gGlowBoxRed = null!, gGlowBoxViolet = null!, boxT = null!, lsT = null!;
    public SceneObject[] gGlowRed = [], gGlowViolet = [];
    public UIItemReward[] ls = [];
    public Grid grid = null!;
    public Vector2 v1 = new(1.1f, 0.9f), v2 = new(0.9f, 1.1f), v3 = Vector2.One;
    public float t1 = 0.3f, t2 = 0.1f, t3 = 0.1f, t4 = 0.25f, range1 = 50, range = 320;

    private readonly Queue<IBox> queue = [];
    private Action? _onHide;
    private Tween? _sequence;
    /// <summary>
    /// openStage means that a closed box waits to be opened, and onOpen that the opening is still
    /// playing. _isUnderWay lasts from the first OnEnable until Finish.
    /// </summary>
    private bool openStage, onOpen, _isUnderWay;

    public interface IBox
    {
        void Custom(Popup_HBP_OpenBox popup);
    }

    protected override void OnEnable()
    {
        // When it had only made room for another screen, the box that was shown still stands there.
        if (_isUnderWay) return;

        _isUnderWay = true;
        TellWhenClosed(_ => Finish());
        PresentNext();
    }

    protected override void OnDisable()
    {
        // A half-played opening would leave onOpen true, and OnClickNext would then ignore taps
        // when the popup returns.
        _sequence?.Complete();
        base.OnDisable();
    }

    public Popup_HBP_OpenBox Push<T>(IBox kind, List<T> rewards) where T : notnull
    {
        queue.Enqueue(new Box<T>(kind, rewards));
        return this;
    }

    public Popup_HBP_OpenBox OnHide(Action action)
    {
        _onHide = action;
        return this;
    }

    public void OnClickNext()
    {
        if (onOpen || PopupStageManager.isWaiting) return;

        // With two boxes, the first tap opens one, the second presents the other, the third opens
        // it and the fourth closes the popup.
        if (openStage) Open();
        else if (queue.Count == 0) OnClickBtnBack();
        else PresentNext();
    }

    public void OnClickSkip() => OnClickBtnBack();

    private void Finish()
    {
        // Taken out before the reset and called after it, so whatever the action pushes or sets
        // here for another round is not wiped.
        var hidden = _onHide;
        queue.Clear();
        (_onHide, _sequence, _isUnderWay) = (null, null, false);
        hidden?.Invoke();
    }

    private void PresentNext()
    {
        onOpen = false;
        if (!(openStage = queue.TryDequeue(out var box))) return;

        ShowOpen(false);
        (lsT.LocalScale, lsT.LocalPosition, textOpen.Text) = (Vector2.Zero, InsideBox, ScriptLocalization.open);
        box!.Custom(this);
        // Follows Custom, which decides how many slots are active.
        grid.Arrange();
    }

    private void Open()
    {
        (onOpen, textOpen.Text) = (true, queue.Count == 0 ? ScriptLocalization.close : ScriptLocalization.next);
        // With the default times the box stretches for 0.3 seconds, jumps for 0.1, then lands
        // while the rewards grow out for 0.25. The sprites change at the top of the jump, and taps
        // count again after the last step.
        _sequence = Tweens.Sequence().Append(boxT.ScaleTo(v1, t1))
            .Append(boxT.ScaleTo(v2, t2)).Join(boxT.MoveLocalTo(new(0, range1), t2))
            .Call(() => ShowOpen(true))
            .Append(boxT.ScaleTo(v3, t3)).Join(boxT.MoveLocalTo(Vector2.Zero, t3)).Join(lsT.MoveLocalTo(new(0, range), t4)).Join(lsT.ScaleTo(1, t4))
            .Call(() => openStage = onOpen = false).Real();
    }

    private void ShowOpen(bool isOpen) => (gBox.Active, gBoxOpen.Active, lsT.Active) = (!isOpen, isOpen, isOpen);

    private void Dress(bool isRed, string closed, string open)
    {
        foreach (var glow in gGlowRed.Append(gGlowBoxRed)) glow.Active = isRed;
        foreach (var glow in gGlowViolet.Append(gGlowBoxViolet)) glow.Active = !isRed;
        (sBox.Sprite, sBoxOpen.Sprite) = (closed, open);
    }

    private sealed class RedBox : IBox
    {
        public void Custom(Popup_HBP_OpenBox popup) => popup.Dress(isRed: true, "UI5_Pass_Item_Box_2", "UI5_Pass_Item_Box_2b");
    }

    private sealed class VioletBox : IBox
    {
        public void Custom(Popup_HBP_OpenBox popup) => popup.Dress(isRed: false, "UI5_Pass_Item_Box_1", "UI5_Pass_Item_Box_1b");
    }

    /// <summary>
    /// Wraps a kind of box, which sets the colours, and adds the rewards, so one queue can hold
    /// lists of different types.
    /// </summary>
    private sealed class Box<T>(IBox kind, List<T> rewards) : IBox where T : notnull
    {
        public void Custom(Popup_HBP_OpenBox popup)
        {
            kind.Custom(popup);
            // The single equals sign is meant: it sets the slot's visibility and tests it. With 3
            // rewards and 5 slots, slots 0 to 2 are filled and the rest hidden.
            foreach (var (i, slot) in popup.ls.Index())
                if (slot.Object.Active = i < rewards.Count) slot.Show(rewards[i]);
        }
    }
}
