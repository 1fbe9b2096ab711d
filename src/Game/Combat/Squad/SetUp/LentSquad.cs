namespace Quorvel.Game.Combat;

/// <summary>A level may lend everybody a strong squad: a taste of what there is to own.</summary>
public sealed class LentSquad : SquadChoice
{
    public const int ShipLevel = 120, LeftDroneLevel = 30, RightDroneLevel = 60, WingLevel = 120;

    private const int LevelOfFirstLoan = 10;
    private const int LevelOfWingLoan = 25;
    private const int NotLent = -1;

    /// <summary>What the chosen level lends, -1 for a member that stays the player's own; none in most levels.</summary>
    public static SquadData? Current =>
        GameContext.CURRENTLEVEL == LevelOfFirstLoan && IsMode(GameContext.ModeGamePlay.Campaign) && GameContext.levelCampaignMode == GameContext.LevelCampaignMode.Normal
            ? new SquadData { AircraftType = (int)AircraftTypeEnum.VuvOdar, LeftDroneType = (int)WingmanTypeEnum.AutoGatlingGun, RightDroneType = (int)WingmanTypeEnum.HomingMissile }
            : null;

    public override bool Applies => Current != null;

    public override int Precedence => -2;

    public override MemberPlan Ship(int type) => Current!.AircraftType is not NotLent and var lent ? new(lent, Rank.S, ShipLevel) : base.Ship(type);

    public override MemberPlan Drone(int type, bool isLeft)
    {
        var lent = isLeft ? Current!.LeftDroneType : Current!.RightDroneType;
        var plan = lent == NotLent ? base.Drone(type, isLeft) : base.Drone(lent, isLeft) with { Rank = isLeft ? Rank.B : Rank.A };
        return GameContext.CURRENTLEVEL == LevelOfFirstLoan ? plan with { Level = isLeft ? LeftDroneLevel : RightDroneLevel } : plan;
    }

    public override MemberPlan Wing(int type)
    {
        var plan = Current!.WingType is not NotLent and var lent ? base.Wing(lent) with { Rank = Rank.S } : base.Wing(type);
        return GameContext.CURRENTLEVEL == LevelOfWingLoan ? plan with { Level = WingLevel } : plan;
    }
}
