namespace Quorvel.Game.Combat;

/// <summary>Squads that the caller names: for the gallery and for measuring.</summary>
public sealed class GivenSquads(IReadOnlyList<SquadData> slots, int startSlot) : SquadChoice
{
    public override bool Applies => false;

    public override int StartSlot => startSlot;

    public override IReadOnlyList<SquadData?> Slots() => slots;
}
