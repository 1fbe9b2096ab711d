namespace Quorvel.Game.Combat;

/// <summary>A level may lend everybody a strong squad: a taste of what there is to own.</summary>
public sealed class LentSquad : SquadChoice
{
    public const int ShipLevel = 120, LeftDroneLevel = 30, RightDroneLevel = 60, WingLevel = 120;

    private const int NotLent = -1;
    private const int LevelOfFirstLoan = 10;
    private const int LevelOfWingLoan = 25;

    /// <summary>What the chosen level lends; none in most levels, and none if the game lacks the ship.</summary>
    public static SquadData? Current =>
        BattleContext.IsCampaign && LoanOf(GameContext.CURRENTLEVEL) is { } loan && Templates.Has($"{(AircraftTypeEnum)loan.AircraftType}") ? loan : null;

    /// <summary>What the launch of this fight handed over.</summary>
    public SquadData Loan { get; init; } = QuibCacheGame.cacheSquad;

    public override bool Applies => BattleContext.IsCampaign
        && Loan is not { AircraftType: NotLent, LeftDroneType: NotLent, RightDroneType: NotLent, WingType: NotLent };

    public override int Precedence => -2;

    private static SquadData Nothing => new() { AircraftType = NotLent, LeftDroneType = NotLent, RightDroneType = NotLent, WingType = NotLent };

    /// <summary>At the launch of a level: hands its loan to the fight.</summary>
    public static void HandOver() => QuibCacheGame.cacheSquad = Current ?? Nothing;

    /// <summary>Who has taken his own ships out of all squads flies the lent one all the same.</summary>
    public override IReadOnlyList<SquadData?> Slots()
    {
        var own = base.Slots();
        return Loan.AircraftType == NotLent || own.Any(squad => squad!.AircraftType > 0)
            ? own : Only(own[StartSlot]! with { AircraftType = Loan.AircraftType });
    }

    public override MemberPlan Ship(int type) => Loan.AircraftType == NotLent ? base.Ship(type) : new(Loan.AircraftType, Rank.S, ShipLevel);

    public override MemberPlan Drone(int type, bool isLeft)
    {
        var lent = isLeft ? Loan.LeftDroneType : Loan.RightDroneType;
        var plan = lent == NotLent ? base.Drone(type, isLeft) : base.Drone(lent, isLeft) with { Rank = isLeft ? Rank.B : Rank.A };
        return LendsShipIn(LevelOfFirstLoan) ? plan with { Level = isLeft ? LeftDroneLevel : RightDroneLevel } : plan;
    }

    public override MemberPlan Wing(int type)
    {
        var plan = Loan.WingType == NotLent ? base.Wing(type) : base.Wing(Loan.WingType) with { Rank = Rank.S };
        return LendsShipIn(LevelOfWingLoan) ? plan with { Level = WingLevel } : plan;
    }

    /// <summary>A loan is for one fight.</summary>
    public override void Fielded(PlayerInit side) => QuibCacheGame.cacheSquad = Nothing;

    private bool LendsShipIn(int level) => Loan.AircraftType != NotLent && GameContext.CURRENTLEVEL == level;

    /// <summary>None for a level that lends nothing.</summary>
    public static SquadData? LoanOf(int level) => level switch
    {
        LevelOfFirstLoan when GameContext.levelCampaignMode == GameContext.LevelCampaignMode.Normal =>
            new()
            {
                AircraftType = (int)AircraftTypeEnum.VuvOdar, LeftDroneType = (int)WingmanTypeEnum.AutoGatlingGun,
                RightDroneType = (int)WingmanTypeEnum.HomingMissile
            },
        LevelOfWingLoan when (Array.Find(SquadRoster.Load(), squad => squad.AircraftType > 0) ?? new()) is var own =>
            new()
            {
                AircraftType = (int)AircraftTypeEnum.IceShard, LeftDroneType = own.LeftDroneType, RightDroneType = own.RightDroneType,
                WingType = (int)WingTypeEnum.WingOfGrace
            },
        _ => null,
    };
}
