namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public static partial class EngineChests
{
    /// <summary>The first squad keeps its drones, and flies without engines and pilot.</summary>
    public static void ResetSquad(int ship, int wing)
    {
        var old = CacheGame.GetSquadData(0);
        CacheGame.SetSquadData(0,
            new SquadData { AircraftType = ship, LeftDroneType = old.LeftDroneType, RightDroneType = old.RightDroneType, WingType = wing, PilotIndex = -1 });
    }
}
