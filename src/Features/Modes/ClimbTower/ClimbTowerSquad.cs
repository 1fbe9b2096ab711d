/*
 * While the tower is the chosen mode, the squad is one Guardian in slot 0 without a pilot, and
 * Give fires that ship's own strategy action.
 */
namespace Quorvel.Game.Modes;

/// <summary>The tower is climbed by its own ship alone.</summary>
public sealed class ClimbTowerSquad : SquadChoice
{
    public override bool Applies => WrapperClimbTower.IsChosen;

    public override int StartSlot => 0;

    public override bool AllowsPilot => false;

    public override IReadOnlyList<SquadData?> Slots() => Only(new SquadData { AircraftType = (int)AircraftTypeEnum.Guardian });

    public override void Give(Aircraft ship) => ship.Get<IAircraftStrategy>()?.AircraftAction();
}
