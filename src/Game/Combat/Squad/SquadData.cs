namespace Quorvel.Game.Combat;

/// <summary>What the player takes into a fight, as it is saved.</summary>
public sealed record SquadData
{
    /// <summary>0 is an empty squad.</summary>
    public int AircraftType;
    public int LeftDroneType;
    public int RightDroneType;
    public int WingType;

    /// <summary>-1 is none.</summary>
    public int PilotIndex = -1;

    /// <summary>The engine chosen for each of the six kinds; 0 is none.</summary>
    public int[] engineIndexes = new int[6];
}
