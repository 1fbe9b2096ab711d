/*
 * Hands each listener straight to the widget's or tween's own list, so whoever wants to unregister
 * keeps the delegate it registered.
 */
namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public static partial class UIUtils
{
    /// <summary>
    /// Takes off the listeners of other owners too: a RecordRow's button would no longer tell its
    /// list of taps, though presses still arrive.
    /// </summary>
    public static void UnRegisterAllButtonListener(Button button) => button.Clicked.Clear();

    public static void RegisterTongleListener(Toggle tongler, Action listener) => tongler.Changed.Add(listener);

    public static void UnRegisterTongleListener(Toggle tongler, Action listener) => tongler.Changed.Remove(listener);

    /// <summary>Hears the finger come down.</summary>
    public static void RegisterEventTriggerListener(Button tongler, Action listener) => tongler.Pressed.Add(listener);

    public static void UnRegisterEventTriggerListener(Button tongler, Action listener) => tongler.Pressed.Remove(listener);

    public static void UnRegisterTweenFinishListener(TweenPart tween, Action listener) => tween.Finished.Remove(listener);
}
