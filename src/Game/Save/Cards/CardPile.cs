/*
 * Reads and writes card counts straight from the save, under a key per type and one for the
 * general cards, and holds no count itself. Change and ChangeGeneral refuse a negative count, stop
 * when nothing changes, then store, message the screens and report. Store and StoreGeneral do only
 * the storing and the message.
 */
namespace Quorvel.Game.Save;

/// <summary>The player's cards for ships, drones or wings: those of each type, and general ones that serve any.</summary>
internal sealed record CardPile(
    HangarType Kind, int PlaneKind, Currency_SourceSink Currency, Currency_SourceSink GeneralCurrency, int[] Types, Func<int, string> KeyOf, string GeneralKey)
{
    public int General => AntiCheat.GetInt(GeneralKey);

    public int Total => Types.Sum(Of);

    public int Of(int type) => AntiCheat.GetInt(KeyOf(type));

    /// <summary>Stores a new count and tells the server of it.</summary>
    public void Change(int type, int amount, Why_SourceSink why, Where_SourceSink where, bool isInGame, bool isLogged, string detail)
    {
        // Total sums the saved counts, so it has to be read before Store: with 10 of this type
        // among 50 cards and a new count of 15, the log gets 50 before and 55 after.
        var (old, total) = (Of(type), Total);
        if (!CanHave(amount) || amount == old) return;
        Store(type, amount);
        Report(type, amount, old, Currency, why, where, isInGame, isLogged, detail, total);
    }

    public void ChangeGeneral(int amount, Why_SourceSink why, Where_SourceSink where, bool isInGame, bool isLogged, string detail)
    {
        var old = General;
        if (!CanHave(amount) || amount == old) return;
        StoreGeneral(amount);
        // General cards are one count, so the old count also serves as the total before.
        Report(CSUpdatePlane.INDEX_GENERAL, amount, old, GeneralCurrency, why, where, isInGame, isLogged, detail, old);
    }

    /// <summary>
    /// Neither checks the amount nor compares it with the old one: the message goes out even for an
    /// equal count.
    /// </summary>
    public void Store(int type, int amount)
    {
        AntiCheat.SetInt(KeyOf(type), amount);
        Messages.Send(MessageID.ON_CHANGE_SPECIFIC_CARD, (Kind, type, amount));
    }

    public void StoreGeneral(int amount)
    {
        AntiCheat.SetInt(GeneralKey, amount);
        Messages.Send(MessageID.ON_CHANGE_GENERAL_CARD, (Kind, amount));
    }

    private static bool CanHave(int amount)
    {
        if (amount >= 0) return true;
        Log.Error($"Nobody can have {amount} cards: the change is refused");
        return false;
    }

    private void Report(int index, int amount, int old, Currency_SourceSink currency, Why_SourceSink why, Where_SourceSink where, bool isInGame, bool isLogged,
        string detail, int before)
    {
        // A forced update silences both the log and the plane update.
        if (CachePvp.isForceUpdate) return;
        if (isLogged)
            LogServerManager.LogResource(amount < old ? FlowType_SourceSink.Sink : FlowType_SourceSink.Source, why, where, currency, Math.Abs(amount - old),
                detail, before, before + amount - old);
        if (!isInGame && CacheGame.GetMaxLevel3Difficult() >= 1)
            new CSUpdatePlane(PlaneKind, CSUpdatePlane.ACTION_CARD_CHANGE, index, amount, $"{why}", $"{where}").Send(false);
    }
}
