/*
 * Adds an endless run to the saved usage counters when its squads are fielded: one for the run,
 * then one for each squad's ship, drones and wing.
 */
namespace Quorvel.Game.Modes;

/// <summary>An endless run is flown with the saved squads, and counts who flew it.</summary>
public sealed class EndlessSquads : SquadChoice
{
    public override bool Applies => IsMode(GameContext.ModeGamePlay.EndLess);

    public override void Fielded(PlayerInit side)
    {
        WexoCacheGame.SetNumberPlayLevelEndless(WexoCacheGame.GetNumberPlayLevelEndless() + 1);
        foreach (var squad in side.sortSquads)
        {
            var ship = (int)squad.AcObject.AircraftType;
            // Each counter is read afresh before it is raised, so that two drones of one type in a
            // squad add 2.
            WexoCacheGame.SetNumberAirCraftUsed(WexoCacheGame.GetNumberAirCraftUsed(ship) + 1, ship);
            foreach (var drone in squad.Drones.Select(drone => (int)drone.wingmanType))
                WexoCacheGame.SetNumberDroneUsed(WexoCacheGame.GetNumberDroneUsed(drone) + 1, drone);
            // A squad without a wing gives null here and counts none.
            if ((int?)squad.WingObject?.wingType is { } wing) WexoCacheGame.SetNumberWingUsed(WexoCacheGame.GetNumberWingUsed(wing) + 1, wing);
        }
    }
}
