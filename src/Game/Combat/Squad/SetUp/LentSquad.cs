namespace Quorvel.Game.Combat;

/// <summary>A level may lend everybody a strong squad: a taste of what there is to own.</summary>
public sealed class LentSquad : SquadChoice
{
    public const int ShipLevel = 120, LeftDroneLevel = 30, RightDroneLevel = 60, WingLevel = 120;

    private const int LevelOfFirstLoan = 10;
    private const int LevelOfWingLoan = 25;

    /// <summary>What the chosen level lends; none in most levels, and none if the game lacks the ship.</summary>
    public static SquadData? Current => IsMode(GameContext.ModeGamePlay.Campaign) && LoanOfLevel() is { } loan && Templates.Has(((AircraftTypeEnum)loan.AircraftType).ToString()) ? loan : null;

    public override bool Applies => Current != null;

    public override int Precedence => -2;

    public override MemberPlan Ship(int type) => new(Current!.AircraftType, Rank.S, ShipLevel);

    public override MemberPlan Drone(int type, bool isLeft)
    {
        var lent = isLeft ? Current!.LeftDroneType : Current!.RightDroneType;
        var plan = base.Drone(lent, isLeft) with { Rank = isLeft ? Rank.B : Rank.A };
        return GameContext.CURRENTLEVEL == LevelOfFirstLoan ? plan with { Level = isLeft ? LeftDroneLevel : RightDroneLevel } : plan;
    }

    public override MemberPlan Wing(int type)
    {
        var plan = base.Wing(Current!.WingType) with { Rank = Rank.S };
        return GameContext.CURRENTLEVEL == LevelOfWingLoan ? plan with { Level = WingLevel } : plan;
    }

    private static SquadData? LoanOfLevel() => GameContext.CURRENTLEVEL switch
    {
        LevelOfFirstLoan when GameContext.levelCampaignMode == GameContext.LevelCampaignMode.Normal =>
            new() { AircraftType = (int)AircraftTypeEnum.VuvOdar, LeftDroneType = (int)WingmanTypeEnum.AutoGatlingGun, RightDroneType = (int)WingmanTypeEnum.HomingMissile },
        LevelOfWingLoan => CacheGame.GetSquadData(0) with { AircraftType = (int)AircraftTypeEnum.IceShard, WingType = (int)WingTypeEnum.WingOfGrace },
        _ => null,
    };
}
