namespace Quorvel.Game.Combat;

/// <summary>A level may lend everybody a strong squad: a taste of what there is to own.</summary>
public static class LentSquad
{
    public const int ShipLevel = 120, LeftDroneLevel = 30, RightDroneLevel = 60;

    private const int LevelOfFirstLoan = 10;

    /// <summary>What the chosen level lends; none in most levels, and the player flies their own.</summary>
    public static SquadData? Current =>
        GameContext.CURRENTLEVEL == LevelOfFirstLoan && GameContext.modeGamePlay == GameContext.ModeGamePlay.Campaign && GameContext.levelCampaignMode == GameContext.LevelCampaignMode.Normal
            ? new SquadData { AircraftType = (int)AircraftTypeEnum.VuvOdar, LeftDroneType = (int)WingmanTypeEnum.AutoGatlingGun, RightDroneType = (int)WingmanTypeEnum.HomingMissile }
            : null;
}
