/*
 * Follows one finger at a time and moves the ship by it, unless the movement is locked. OnUpdate
 * picks the touch, then hands it to TouchMove or RelativeMove, which share the speed-based step
 * and the field limits. AutoMove flies the ship by tween instead: it holds the lock for the whole
 * flight and gives back the earlier lock state at the end.
 */
namespace Quorvel.Game.Kit;

/// <summary>Steers the kit's ship with one finger: towards it, or along with its movement.</summary>
public class TwlPlayerController : APlayerMove
{
    private const float UsualSpeed = 10;
    private const int NoFinger = -1;

    public Vector2 offsetTouch = new(0, -1);
    public float relativeScale = 1;

    /// <summary>Eases in on its goal instead of flying at an even speed.</summary>
    public bool lerpMove = true;

    public float marginTop, marginBottom, marginRightAndLeft;

    private int _currentTouchId = NoFinger;
    private Vector2 _lastMousePos;
    private bool _overUI, _lockMoveSaveValue;
    private Tween? _autoMove;

    public override bool LockMove
    {
        set
        {
            if (_autoMove != null) TwlLog.Log("Player đang tự di chuyển, không được set LookMove");
            else base.LockMove = value;
        }
    }

    protected virtual float RelativeScale => relativeScale;

    protected virtual bool TouchKeepsToField => true;

    private float Step => speed * Time.Delta;

    /// <summary>
    /// Part of the remaining way to fly this frame: speed 10 over 0.02 s is a step of 0.2 and a
    /// share of 0.1. From a step of 2.5 on it is the whole way.
    /// </summary>
    private float Share => Step * 0.4f < 1 ? Step * 0.5f : 1;

    protected override void OnWake()
    {
        onLockMoveChange += OnLockMoveChangeHandle;
        if (speed <= 0) speed = UsualSpeed;
    }

    protected override void OnUpdate()
    {
        if (LockMove || FollowedTouch(out var isNew) is not { } touch) return;
        // Without this, a new finger's distance from the last one would count as movement.
        if (isNew) _lastMousePos = touch.World;
        if (moveMode == MoveMode.Touch) TouchMove(touch);
        else RelativeMove(touch);
    }

    public override Tween AutoMove(Vector2 destination, float t, Action? onComplete = null)
    {
        // A move that takes over from another must not remember that one's lock.
        if (_autoMove == null) (_lockMoveSaveValue, LockMove) = (LockMove, true);
        _autoMove?.Kill();
        _autoMove = Object.MoveTo(destination, t).WhenDone(() =>
        {
            // Remembered before the callback, which may itself start another move; that move then
            // owns the lock, and this one must leave it alone.
            var done = _autoMove;
            onComplete?.Invoke();
            if (_autoMove != done) return;
            // Has to come before the lock is restored, since the setter refuses changes while a
            // move is set.
            _autoMove = null;
            LockMove = _lockMoveSaveValue;
        });
        return _autoMove.Value;
    }

    /// <summary>The finger is taken anew, so that the ship does not jump to where it went meanwhile.</summary>
    protected virtual void OnLockMoveChangeHandle() => _currentTouchId = NoFinger;

    protected virtual void TouchMove(Touch touch)
    {
        // A touch that begins over the UI is ignored until it leaves it; one that began elsewhere
        // keeps steering even when it passes over the UI.
        _overUI = (_overUI || touch.Phase == TouchPhase.Began) && Fu.IsPointerOverUIObject();
        if (_overUI) return;
        var goal = touch.World + offsetTouch;
        // Share may exceed 1, as a step of 2.4 gives 1.2, so it is capped to stop at the goal.
        var place = lerpMove ? Maths.Lerp(Object.Position, goal, MathF.Min(1, Share)) : Fu.MoveTowards(Object.Position, goal, Step);
        Object.Position = TouchKeepsToField ? InField(place) : place;
    }

    protected virtual void RelativeMove(Touch touch)
    {
        // At scale 1 and share 0.1, a finger moved by 1 flies the ship 0.1 now and leaves 0.9 for
        // later frames.
        var way = (touch.World - _lastMousePos) * RelativeScale;
        var moved = lerpMove ? way * Share : Fu.MoveTowards(Vector2.Zero, way, Step);

        // At the finger's own scale, what was not flown yet is still owed.
        _lastMousePos = RelativeScale > 1.01f ? touch.World : _lastMousePos + moved;
        Object.Position = InField(Object.Position + moved);
    }

    private Vector2 InField(Vector2 place) =>
        Vector2.Clamp(place, TwlCamera.bottomLeft + new Vector2(marginRightAndLeft, marginBottom),
            TwlCamera.topRight - new Vector2(marginRightAndLeft, marginTop));

    private Touch? FollowedTouch(out bool isNew)
    {
        Touch? followed = null;
        for (var i = 0; i < Input.Touches.Count; i++)
            if (Input.Touches[i].Id == _currentTouchId) followed = Input.Touches[i];
        isNew = followed == null;
        if (Input.Touches.Count > 0) followed ??= Input.Touches[0];
        // An ended touch is still returned for this last frame, but its id is forgotten so the
        // next one counts as new.
        _currentTouchId = followed is { Phase: not TouchPhase.Ended } held ? held.Id : NoFinger;
        return followed;
    }
}
