namespace Quorvel.Game.Net;

public static partial class ReuseFunctions
{
    private const int EnginePlaces = 100;

    /// <summary>The rarest engine of a type outside those places, then the one with most stars; of equal ones the first.</summary>
    public static BaseEngine? GetBestEngineByType(EngineTypeEnum type, IReadOnlyCollection<int> excludeE)
    {
        BaseEngine? best = null;
        for (var place = 1; place <= EnginePlaces; place++)
            if (!excludeE.Contains(place) && OrrinCacheGame.GetEngineFromList100(type, place) is { } engine && (best == null || engine.MoreValuableThan(best)))
                best = engine;
        return best;
    }

    public static bool HasEquippedOnSquad(int pilotIndex, SquadData[] datas) => datas.Any(squad => squad.PilotIndex == pilotIndex);
}
