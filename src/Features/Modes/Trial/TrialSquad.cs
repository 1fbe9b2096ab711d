namespace Quorvel.Game.Modes;

/// <summary>A trial flight: what is on trial flies fully grown, with as little beside it as can be.</summary>
public sealed class TrialSquad : SquadChoice
{
    public const int GrownLevel = 300;

    public override bool Applies =>
        IsMode(GameContext.ModeGamePlay.TryPlane) && GameContext.typeOpenPopupFromTry != GameContext.TypeOpenPopupFromTry.StarterPack;

    /// <summary>For this flight only: the squad that starts elsewhere stays as it is saved, also when the game is closed on the way.</summary>
    public override int StartSlot => PopupSquad.squadIndexTry;

    private static HangarType OnTrial => PopupSquad.ButtonTryType;

    public override IReadOnlyList<SquadData?> Slots() =>
        Only(LentWings.Lend(CacheGame.GetSquadData(StartSlot) with { AircraftType = (int)AircraftTypeEnum.BataFD }));

    public override MemberPlan Ship(int type) =>
        OnTrial == HangarType.Aircraft ? new(CacheGame.GetZizurShipUserTry(), Rank.X6, GrownLevel) : base.Ship(type) with { Rank = Rank.C };

    public override MemberPlan Drone(int type, bool isLeft) =>
        OnTrial == (isLeft ? HangarType.LeftDrone : HangarType.RightDrone) ? new(CacheGame.GetWingManUserTry(), Rank.X6, GrownLevel) : default;

    public override MemberPlan Wing(int type) => OnTrial == HangarType.Wing ? new(CacheGame.GetWingUserTry(), Rank.X6, GrownLevel) : base.Wing(type);
}

/// <summary>The trial of the starter pack: the squad that it holds.</summary>
public sealed class StarterPackSquad : SquadChoice
{
    public override bool Applies =>
        IsMode(GameContext.ModeGamePlay.TryPlane) && GameContext.typeOpenPopupFromTry == GameContext.TypeOpenPopupFromTry.StarterPack;

    public override int StartSlot => 0;

    public override IReadOnlyList<SquadData?> Slots() => Only(CacheGame.GetSquadData(0) with
    {
        AircraftType = (int)AircraftTypeEnum.VuvOdar, LeftDroneType = (int)WingmanTypeEnum.AutoGatlingGun, RightDroneType = (int)WingmanTypeEnum.HomingMissile,
        WingType = 0,
    });

    public override MemberPlan Ship(int type) => new(type, Rank.A, 120);

    public override MemberPlan Drone(int type, bool isLeft) => isLeft ? new(type, Rank.B, 60) : new(type, Rank.A, 90);
}
