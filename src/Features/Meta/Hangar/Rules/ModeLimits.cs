namespace Quorvel.Game.Meta;

/// <summary>Which ships or drones a play mode offers, and which of them are used up. The lists are copies.</summary>
/// <param name="Offered">None offers all.</param>
public sealed record ModeLimits(IReadOnlyList<int> Used, IReadOnlyList<int>? Offered = null)
{
    public static readonly ModeLimits None = new([]);

    public static ModeLimits OfShips(PopupSquad.OpenFrom mode) => mode switch
    {
        PopupSquad.OpenFrom.BossAssault => new([.. WexoCacheGame.GetListAircraftUsed()], [.. WexoCacheGame.GetListAircraftCanUseBossAssault()]),
        PopupSquad.OpenFrom.Trial => new([.. RuvoCacheGame.GetListAircraftUsed()], [.. RuvoCacheGame.GetListAircraftCanUseTrial()]),
        PopupSquad.OpenFrom.Clan => new([.. CachePvp.clanwarInfo?.info?.UsedShips ?? []]),
        PopupSquad.OpenFrom.PvpCompetition => new([.. UsedInOtherMatches()]),
        _ => None,
    };

    public static ModeLimits OfDrones(PopupSquad.OpenFrom mode) =>
        mode == PopupSquad.OpenFrom.Trial ? new([.. RuvoCacheGame.GetListDroneUsed()], [.. RuvoCacheGame.GetListDroneCanUse()]) : None;

    /// <summary>How long a ship still rests after its endless run.</summary>
    public static TimeSpan RechargeOf(int ship) => RuvoCacheGame.GetNextTimeAircraft(ship) - CachePvp.dateTime;

    public void Mark(HangarItem cell)
    {
        if (Used.Contains(cell.EnumType)) cell.SetRepairing(true);
        else if (Offered?.Contains(cell.EnumType) == false) cell.SetBanned();
    }

    private static IEnumerable<int> UsedInOtherMatches() => WexoCacheGame.listAircraftUseDataPvpCompetition
        .Where((entry, place) => place / SquadRoster.Squads != WexoCacheGame.indexMatchPvpCompetition && entry.aircraftType != 0)
            .Select(entry => entry.aircraftType);
}
