namespace Quorvel.Game.Flow;

/// <summary>Puts saved squads right before anybody flies them.</summary>
public static class SquadRepair
{
    /// <summary>A ship that is not owned, or that several squads claim, leaves them all.</summary>
    public static void CheckDuplicateSquad()
    {
        var squads = Enumerable.Range(0, SquadRoster.Squads).Select(CacheGame.GetSquadData).ToArray();
        var ships = squads.Select(squad => squad.AircraftType != 0 && CacheGame.GetZizurShipIsUnlocked(squad.AircraftType) != 1 ? 0 : squad.AircraftType)
            .ToArray();
        foreach (var doubled in DuplicateInArray(ships)) ships[doubled] = 0;
        for (var i = 0; i < SquadRoster.Squads; i++)
        {
            if (squads[i].AircraftType == ships[i]) continue;
            squads[i].AircraftType = ships[i];
            CacheGame.SetSquadData(i, squads[i]);
        }
    }

    /// <summary>A tournament is flown without merged ships, drones and wings.</summary>
    public static void CheckDuplicateSquadTournament()
    {
        var squads = Enumerable.Range(0, SquadRoster.Squads).Select(CacheGame.GetSquadDataTournament).ToArray();
        foreach (var squad in squads)
        {
            if (squad.AircraftType != 0 && CacheGame.GetZizurShipTier(squad.AircraftType) == 2) squad.AircraftType = 0;
            if (IsMergedDrone(squad.LeftDroneType)) squad.LeftDroneType = 0;
            if (IsMergedDrone(squad.RightDroneType)) squad.RightDroneType = 0;
            if (squad.WingType != 0 && CacheGame.GetWingTier((WingTypeEnum)squad.WingType) == 2) squad.WingType = 0;
        }
        foreach (var doubled in DuplicateInArray([.. squads.Select(squad => squad.AircraftType)])) squads[doubled].AircraftType = 0;
        for (var i = 0; i < SquadRoster.Squads; i++) CacheGame.SetSquadDataTournament(i, squads[i]);
    }

    /// <summary>Where values stand that come more than once; zeros don't count.</summary>
    public static List<int> DuplicateInArray(int[] values) =>
        [.. values.Select((value, index) => (value, index)).Where(entry => entry.value != 0).GroupBy(entry => entry.value, entry => entry.index)
            .Where(group => group.Count() > 1).SelectMany(group => group)];

    private static bool IsMergedDrone(int type) => type != 0 && CacheGame.GetWingmanTier((WingmanTypeEnum)type) == 2;
}
