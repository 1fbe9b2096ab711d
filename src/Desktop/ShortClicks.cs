using Raylib_cs;

namespace Quorvel.Desktop;

/// <summary>
/// Notices a click that began and ended between two pictures, as a touchpad's tap does. The window library keeps only the
/// buttons' last state, but each press and release overwrites its current gesture: one that no mouse makes is left there as a seal.
/// </summary>
internal sealed class ShortClicks
{
    private const uint SetsGesture = 17;
    private const Gesture Seal = Gesture.PinchOut;

    private bool _isSealed;

    /// <summary>To be asked once a picture.</summary>
    public bool WasOne()
    {
        var wasOne = _isSealed && Raylib.GetGestureDetected() != Seal && !IsAnyButtonSeen();
        PutSeal();
        return wasOne;
    }

    private static bool IsAnyButtonSeen()
    {
        for (var button = MouseButton.Left; button <= MouseButton.Back; button++)
            if (Raylib.IsMouseButtonDown(button) || Raylib.IsMouseButtonReleased(button)) return true;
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
