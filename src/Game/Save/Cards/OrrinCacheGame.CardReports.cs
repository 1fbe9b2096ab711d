/*
 * Refuses card counts below zero with a logged error, and reports a changed count in two ways: as
 * a resource log if asked for, and as a plane update outside a level, once GetMaxLevel3Difficult
 * is at least 1.
 */
namespace Quorvel.Game.Save;

/// <summary>Tells the server of cards.</summary>
public static partial class OrrinCacheGame
{
    private static bool CanHaveCards(int amount)
    {
        if (amount >= 0) return true;
        Log.Error($"Nobody can have {amount} cards: the change is refused");
        return false;
    }

    /// <summary>
    /// The amount is the new count, while before is the total the log starts from: 50 before, old
    /// 10 and amount 15 log 55 after.
    /// </summary>
    private static void Report(int kind, int index, int amount, int old, Currency_SourceSink currency, Why_SourceSink why, Where_SourceSink where, bool isInGame, bool isLogged, string detail, int before)
    {
        if (CachePvp.isForceUpdate) return;
        if (isLogged) LogServerManager.LogResource(amount < old ? FlowType_SourceSink.Sink : FlowType_SourceSink.Source, why, where, currency, Math.Abs(amount - old), detail, before, before + amount - old);
        if (!isInGame && CacheGame.GetMaxLevel3Difficult() >= 1) new CSUpdatePlane(kind, CSUpdatePlane.ACTION_CARD_CHANGE, index, amount, $"{why}", $"{where}").Send(false);
    }
}
