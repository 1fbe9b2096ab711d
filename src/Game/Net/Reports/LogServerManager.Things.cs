/*
 * Turns gains and losses of pilots, pieces and engines into CSResourceLog records, one for each
 * group of equal rarity, reward index or star. The methods for whole lists read the count owned
 * now and let LogGroup work out the one before, so they belong after the change to the save. The
 * two for a single engine go through BooksOf and have their own order. All records end in Tell, so
 * AddUp can gather them too.
 */
using System.Text.Json;

namespace Quorvel.Game.Net;

// Pilots, pieces and engines are things, not counts: each group of them is one record.
public static partial class LogServerManager
{
    private const int LeastStarWorthAWord = 10;

    /// <summary>
    /// A detail that is not blank takes the place of the reason at the head of the record's detail;
    /// the reason still goes in its own field.
    /// </summary>
    public static void LogResource(FlowType_SourceSink flowType, string why, PilotData[]? pilots, Where_SourceSink where, string detail)
    {
        var prefix = string.IsNullOrWhiteSpace(detail) ? why : detail;
        foreach (var group in (pilots ?? []).GroupBy(pilot => PelloGeneralExtension.rarity(pilot.id)).OrderBy(group => group.Key))
            LogGroup(flowType, why, where, $"Pilot{(RarityPilot)group.Key}", group.Count(), QuibCacheGame.GetPilotQuantity(group.Key),
                $"{prefix}:{JsonSerializer.Serialize(group.Select(pilot => new { pilot.star, pilot.uniqueID }))}");
    }

    /// <summary>
    /// currentPieces is indexed by indexReward and holds the counts after the change. The pieces
    /// must be of one collection, as the first one names it for all groups.
    /// </summary>
    public static void LogResource(FlowType_SourceSink flowType, string why, PieceData[]? pieces, int[] currentPieces, Where_SourceSink where)
    {
        if (pieces == null) return;
        foreach (var group in pieces.GroupBy(piece => piece.indexReward))
            LogGroup(flowType, why, where, $"{Currency_SourceSink.PieceCollection}_{pieces[0].idCollectionWrapper}_{group.Key}", group.Count(),
                currentPieces[group.Key],
                JsonSerializer.Serialize(group.Select(piece => new { typePiece = piece.idCollectionWrapper, trueIndex = piece.trueIndexPiece })));
    }

    /// <summary>Only the best engines are worth a word.</summary>
    public static void LogResource(FlowType_SourceSink flowType, string why, List<BaseEngine>? engines, string detail, Where_SourceSink where)
    {
        // An engine can be told twice, once by star and once by rarity: a Legendary one with ten
        // stars is in both records.
        if (engines == null) return;
        foreach (var (star, group) in engines.GroupedEnginesByStar())
            if (star >= LeastStarWorthAWord)
                LogGroup(flowType, why, where, $"Engine{star}Star", group.Count, OrrinCacheGame.GetEngineQuantity(star), Listed(group));
        foreach (var (rarity, group) in engines.GroupedEnginesByRarity())
            if (rarity >= EngineRarity.Legendary)
                LogGroup(flowType, why, where, $"Engine{(int)rarity}Rare", group.Count, OrrinCacheGame.GetEngineQuantity(rarity), Listed(group));

        string Listed(List<BaseEngine> group) => $"{detail}_{JsonSerializer.Serialize(group.Select(engine => $"{engine}"))}";
    }

    /// <summary>Call it while the engine is still owned.</summary>
    public static void LogResourceEngineOld(string why, BaseEngine oldEngine, Where_SourceSink where)
    {
        // The count still includes the engine, so with 4 owned the record says 4 before and 3
        // after.
        foreach (var (currency, owned) in BooksOf(oldEngine))
            Tell(new CSResourceLog($"{FlowType_SourceSink.Sink}", why, $"{where}", currency, 1, $"old engine: {oldEngine}", owned, owned - 1));
    }

    /// <summary>Call it once the engine is owned.</summary>
    public static void LogResourceEngineNew(string why, BaseEngine newEngine, Where_SourceSink where)
    {
        foreach (var (currency, owned) in BooksOf(newEngine))
            Tell(new CSResourceLog($"{FlowType_SourceSink.Source}", why, $"{where}", currency, 1, $"new engine: {newEngine}", owned - 1, owned));
    }

    /// <summary>
    /// Gives no, one or two entries, by the same limits as the lists: ten stars, and Legendary or
    /// higher.
    /// </summary>
    private static IEnumerable<(string Currency, int Owned)> BooksOf(BaseEngine engine)
    {
        if (engine.StarLevel >= LeastStarWorthAWord) yield return ($"Engine{engine.StarLevel}Star", OrrinCacheGame.GetEngineQuantity(engine.StarLevel));
        if (engine.Rarity >= EngineRarity.Legendary) yield return ($"Engine{(int)engine.Rarity}Rare", OrrinCacheGame.GetEngineQuantity(engine.Rarity));
    }

    private static void LogGroup(FlowType_SourceSink flow, string why, Where_SourceSink where, string currency, int amount, int after, string detail)
    {
        if (where == Where_SourceSink.Test) return;
        // With 10 owned now, a gain of 3 reads 7 to 10 and a loss of 3 reads 13 to 10.
        var before = flow == FlowType_SourceSink.Sink ? after + amount : after - amount;
        Tell(new CSResourceLog($"{flow}", why, $"{where}", currency, amount, detail, before, after));
    }
}
