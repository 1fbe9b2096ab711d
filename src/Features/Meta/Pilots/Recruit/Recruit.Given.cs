namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class WrapperRecruitPilot
{
    /// <summary>Any at all; good ones are rare.</summary>
    public static int GetRandomPilot() => PilotDraws.Draw().Id;
}

public sealed partial class PopupReceivePilot
{
    public PopupReceivePilot SetActionCallBack(Action? closed)
    {
        _actionCallBack = closed;
        return this;
    }
}
