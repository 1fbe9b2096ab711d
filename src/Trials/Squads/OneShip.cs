namespace Quorvel.Game.Combat;

/// <summary>One ship alone, at a rank and a level that the caller names: for the gallery and for measuring.</summary>
public class OneShip(AircraftTypeEnum type, Rank rank, int level) : SquadChoice
{
    /// <summary>All that can fly.</summary>
    public static IEnumerable<AircraftTypeEnum> Types =>
        Enum.GetValues<AircraftTypeEnum>()
            .Where(one => one is not (AircraftTypeEnum.CandyPine or AircraftTypeEnum.RadiantStar) && Templates.Has(one.ToString()));

    public override bool Applies => false;

    public override int StartSlot => 0;

    public override bool AllowsPilot => false;

    public override IReadOnlyList<SquadData?> Slots() => Only(new SquadData { AircraftType = (int)type });

    public override MemberPlan Ship(int saved) => new((int)type, rank, level);

    /// <summary>Its auto skill, without the time on the bench.</summary>
    public static void FireAutoSkill(Aircraft ship) => ship.Squad.aircraftAutoSkill?.ActiveAutoSkill(Vector2.Zero, byDie: false);

    public ShipModel OpenRange() => (ShipModel)FiringRange.Open(this).aircraft!;

    /// <summary>Brings it into the fight that was just opened.</summary>
    public ShipModel Field()
    {
        var side = AllPlayerManager.Instance!.playerCampaign;
        side.InitPlayer(this);
        return (ShipModel)side.aircraft!;
    }
}
