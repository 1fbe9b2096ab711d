namespace Quorvel.Game.Data;

/// <summary>A ship that is entered for a match, with its rank; type 0 is an empty place.</summary>
public sealed class AircraftUseData
{
    public int aircraftType;
    public int aircraftRank;
}
