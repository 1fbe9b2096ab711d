namespace Quorvel.Game.Meta;

// Great pilots in the three saved squads make each other stronger.
public sealed partial class PilotItem
{
    private const int LeastStarOfBonus = 5, StarOfSecondTier = 8, RowsOfBonus = 12;

    /// <summary>How many pilots count, from which star on, and whether they are of one nation.</summary>
    public readonly record struct StatSquad(int num, int star, bool sameNation);

    /// <summary>The share of damage that every ship with a pilot gains, and its row of the table; -1 without a bonus.</summary>
    public static float LoadSquadBonus(out int id)
    {
        var pilots = QuibCacheGame.LoadSquadData().Select(squad => QuibCacheGame.GetOnePilotFromList(squad.PilotIndex)).OfType<PilotData>()
            .Where(pilot => pilot.star >= LeastStarOfBonus).Select(pilot => (nation: pilot.nation(), pilot.star)).OrderByDescending(pilot => pilot.star)
            .ToList();
        id = -1;
        if (pilots.Count < 2) return 0;

        var stat = GetStat(pilots);
        id = Enumerable.Range(0, RowsOfBonus).Select(PilotSquadSheetSource.Get)
            .FirstOrDefault(row => new StatSquad(row.num, row.star, row.sameNation) == stat)?.id ?? 0;
        return PilotSquadSheetSource.Get(id).dmg;
    }

    /// <summary>Of two or three pilots, the most stars first. The third counts only on the second one's tier.</summary>
    public static StatSquad GetStat(IReadOnlyList<(int nation, int star)> pilots)
    {
        var tier = TierOf(pilots[1].star);
        var count = pilots.Count > 2 && TierOf(pilots[2].star) == tier ? 3 : 2;
        return new(count, tier, pilots.Take(count).All(pilot => pilot.nation == pilots[0].nation));
    }

    private static int TierOf(int star) => star >= GameContext.maxStarPilot ? star : star >= StarOfSecondTier ? StarOfSecondTier : LeastStarOfBonus;
}
