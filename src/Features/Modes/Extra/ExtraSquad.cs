namespace Quorvel.Game.Modes;

/// <summary>An extra level tries one kind of member: the ship alone, or the drones on the first ship. A wing's level brings its own carrier.</summary>
public sealed class ExtraSquad : SquadChoice
{
    private const int LevelOfCarrier = 150;

    public override bool Applies => IsMode(GameContext.ModeGamePlay.Extra);

    public override bool ShipOnlyCarries => RuvoCacheGame.typeModeExtra != Type_Mode_Extra.Aircraft;

    public override IReadOnlyList<SquadData?> Slots() => InitPlayerExtraMode(CacheGame.GetSquadData(StartSlot)) is { } data ? Only(data) : [];

    public override MemberPlan Ship(int type) => ShipOnlyCarries ? new(type, Rank.C, LevelOfCarrier) : base.Ship(type);

    private static SquadData? InitPlayerExtraMode(SquadData saved) => RuvoCacheGame.typeModeExtra switch
    {
        Type_Mode_Extra.Aircraft => saved with { LeftDroneType = 0, RightDroneType = 0, WingType = 0 },
        Type_Mode_Extra.Drone => saved with { AircraftType = (int)AircraftTypeEnum.BataFD, WingType = 0 },
        _ => null,
    };
}
