namespace Quorvel.Game.Data;

/// <summary>Kinds of things kept in the hangar.</summary>
public enum HangarType
{
    Aircraft = 0,
    Drone = 1,
    LeftDrone = 2,
    RightDrone = 3,
    Wing = 4,
    Engine = 5,
    Pilot = 6,
}
