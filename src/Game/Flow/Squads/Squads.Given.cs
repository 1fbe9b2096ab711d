namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class SquadUI
{
    public void SetCampaignExtraUI(Action<SquadData>? onUpdateUI) => SetUp(HangarPage.OpenFrom.CampaignExtra, onUpdateUI);
}
