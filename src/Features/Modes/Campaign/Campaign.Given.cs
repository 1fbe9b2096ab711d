namespace Quorvel.Game.Modes;

// What these classes offer besides, and the game itself never calls.

public sealed partial class CampaignRules
{
    public override string? LoggedAs => null;

    public override string TakePlay() => PopupSelectLvCampaign.SceneName;
}
