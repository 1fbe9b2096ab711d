namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Popup_Events_LNY_TierUp
{
    public void ClickGoToPass() => OnClickGotoPass();
}

public sealed partial class PopupReceiveSpecialLNY2023
{
    public PopupReceiveSpecialLNY2023 SetActionComplete(Action? action)
    {
        actionOnComplete = action;
        return this;
    }
}

public sealed partial class SpecialChestChangeAnim
{
    public void SetTimeScale(float pace) => Figure.Speed = pace;
}
