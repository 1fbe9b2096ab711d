namespace Quorvel.Game.Combat;

/// <summary>Who one member of a squad is in this fight; a type below 1 is nobody.</summary>
public readonly record struct MemberPlan(int Type, Rank Rank, int Level)
{
    /// <summary>A wing that borrows the look of its type is made of this one.</summary>
    public string? Template { get; init; }
}

/// <summary>Which squads fly in a play mode, at which ranks and levels. A mode adds its class; what it doesn't say is as the player saved it.</summary>
public abstract class SquadChoice
{
    public const int SlotCount = 3;

    /// <summary>It is the choice of the fight that begins now.</summary>
    public abstract bool Applies { get; }

    /// <summary>Of several that apply, the highest wins.</summary>
    public virtual int Precedence => 0;

    public virtual int StartSlot => CacheGame.GetStartSquad();

    public virtual bool AllowsPilot => true;

    /// <summary>The ship fires no gun: its drones or its wing are on trial.</summary>
    public virtual bool ShipOnlyCarries => false;

    public static SquadChoice OfThisFight() => Classes.MakeAllBelow<SquadChoice>().Where(choice => choice.Applies).MaxBy(choice => choice.Precedence)!;

    public static MemberPlan SavedShip(int type) => new(type, (Rank)CacheGame.GetZizurShipRank(type), CacheGame.GetZizurShipLevel(type));

    /// <summary>One entry a slot; none, or one without a ship, stays empty. Nothing done to them is saved.</summary>
    public virtual IReadOnlyList<SquadData?> Slots() => [.. Enumerable.Range(0, SlotCount).Select(slot => CacheGame.GetSquadData(slot) with { })];

    public virtual MemberPlan Ship(int type) => SavedShip(type);

    public virtual MemberPlan Drone(int type, bool isLeft) =>
        type < 1 ? default : new(type, (Rank)CacheGame.GetWingmanRank(type), CacheGame.GetWingmanLevel(type));

    public virtual MemberPlan Wing(int type) =>
        type < 1 ? default : LentWings.PlanOf(type) ?? new(type, (Rank)CacheGame.GetWingRank(type), CacheGame.GetWingLevel(type));

    /// <summary>What the mode itself does for each ship.</summary>
    public virtual void Give(Aircraft ship)
    {
    }

    /// <summary>The first squad is on its way in.</summary>
    public virtual void Fielded(PlayerInit side)
    {
    }

    /// <summary>One squad, in the start slot.</summary>
    protected IReadOnlyList<SquadData?> Only(SquadData data) => [.. Enumerable.Range(0, SlotCount).Select(slot => slot == StartSlot ? data : null)];

    /// <summary>The saved squads whose ship is admitted.</summary>
    protected static IReadOnlyList<SquadData?> SavedWhere(Predicate<int> admitsShip) =>
        [.. Enumerable.Range(0, SlotCount).Select(CacheGame.GetSquadData).Select(data => admitsShip(data.AircraftType) ? data : null)];

    protected static bool IsMode(GameContext.ModeGamePlay mode) => GameContext.modeGamePlay == mode;
}

/// <summary>The three squads of the hangar, wherever no mode says otherwise.</summary>
public sealed class SavedSquads : SquadChoice
{
    public override bool Applies => true;

    public override int Precedence => int.MinValue;
}
