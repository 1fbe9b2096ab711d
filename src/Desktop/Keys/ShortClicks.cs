using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>
/// Notices a click that ended between two pictures unseen, as a touchpad's tap does, or one of several quick ones where pictures are few. The window library
/// keeps only the buttons' last state, but each press and release overwrites its current gesture: one that no mouse makes is left there as a seal.
/// </summary>
internal sealed class ShortClicks
{
    private const uint SetsGesture = 17;
    private const Gesture Seal = Gesture.PinchOut;

    private bool _isSealed, _isHeld;

    /// <summary>To be asked once a picture. A button that is down now has been pressed again since.</summary>
    public bool WasOne()
    {
        var gesture = Raylib.GetGestureDetected();
        var isBroken = _isSealed && gesture != Seal;
        var (isDown, isReleased) = (IsAny(button => Raylib.IsMouseButtonDown(button)), IsAny(button => Raylib.IsMouseButtonReleased(button)));
        var isSeen = isReleased || (_isHeld && IsAny(button => Raylib.IsMouseButtonPressed(button)));
        var wasOne = isBroken && !isSeen && (isDown ? _isHeld || gesture == Gesture.DoubleTap : !_isHeld);
        // A window that loses the attention lets go of a button that the hand still holds: when that follows, it is no click.
        if (isDown) _isHeld = true;
        else if (isReleased ? Raylib.IsWindowFocused() : isBroken) _isHeld = false;
        PutSeal();
        return wasOne;
    }

    private static bool IsAny(Func<MouseButton, bool> isSo)
    {
        for (var button = MouseButton.Left; button <= MouseButton.Back; button++)
            if (isSo(button)) return true;
        return false;
    }

    private unsafe void PutSeal()
    {
        var order = new AutomationEvent { Type = SetsGesture };
        order.Params[0] = (int)Seal;
        Raylib.PlayAutomationEvent(order);
        _isSealed = Raylib.GetGestureDetected() == Seal;
    }
}
