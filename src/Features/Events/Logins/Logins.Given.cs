namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Popup7DaysLogin
{
    public static void CheckToAutoShowPopup() => isShowed = true;
}

public sealed partial class ThirtyDaysItem
{
    /// <summary>This cell has no such effect.</summary>
    public void ShowValuableFX()
    {
    }
}
