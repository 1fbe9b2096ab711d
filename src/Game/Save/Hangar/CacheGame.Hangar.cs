namespace Quorvel.Game.Save;

/// <summary>What the player owns and how far it is upgraded. Until saves keep it, everything is as new.</summary>
public static partial class CacheGame
{
    public static int GetZizurShipRank(int type) => AircraftSheetSource.Get(type).begin_rank;

    public static int GetZizurShipLevel(int type) => AircraftSheetSource.Get(type).base_level;

    public static int GetWingmanRank(int type) => WingmanSheetSource.Get(type).begin_rank;

    public static int GetWingmanLevel(int type) => WingmanSheetSource.Get(type).base_level;

    public static int GetWingRank(int type) => WingSheetSource.Get(type).begin_rank;

    public static int GetWingLevel(int type) => WingSheetSource.Get(type).base_level;

    /// <summary>Squads 0 to 2; an empty one has no ship.</summary>
    public static SquadData GetSquadData(int index) =>
        index == 0 ? new SquadData { AircraftType = 1, LeftDroneType = 1, RightDroneType = 1 } : new SquadData();

    public static int GetStartSquad() => 0;

    /// <summary>0 to 1: how far the ship flies for a drag of the finger.</summary>
    public static float GetSpeedPlayer() => 0;
}
