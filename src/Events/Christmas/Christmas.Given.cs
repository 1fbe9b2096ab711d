namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed partial class UIChristmas_Home
{
    public void OnClickInfo() => Open(typeof(PopupInfoEvent));
}
