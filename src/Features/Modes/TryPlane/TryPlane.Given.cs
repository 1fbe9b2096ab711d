namespace Quorvel.Game.Modes;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupTryPlane
{
    public PopupTryPlane SetSquadIndex(int index)
    {
        _squadIndex = index;
        return this;
    }
}

public sealed partial class TryPlaneRules
{
    public override string LoggedAs => "TryPlane";
}
