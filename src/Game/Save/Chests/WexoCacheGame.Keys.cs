/*
 * Stores its counts and choices in Prefs under keys made from a kind, rarity, star or slot. Adding
 * and taking keys both read the count, write it through SetKeyOpenLuckyBox, which messages the
 * screens, and then log the step with the counts before and after. The draw counters and the wish
 * list are plain values: their callers do the counting and choosing.
 */
namespace Quorvel.Game.Save;

/// <summary>Keys for chests, draws since something rare last came, and the cards a player wishes for.</summary>
public static partial class WexoCacheGame
{
    public static int GetKeyOpenLuckyBox(KeyOpenLuckyBox kind) => Prefs.GetSecureInt($"KeyLuckyBox_{kind}");

    /// <summary>
    /// Writes the new count without a check or a log; AddKeyOpenLuckyBox and
    /// SubtractKeyOpenLuckyBox are the ways that log.
    /// </summary>
    public static void SetKeyOpenLuckyBox(KeyOpenLuckyBox kind, int count)
    {
        Prefs.SetSecureInt($"KeyLuckyBox_{kind}", count);
        Messages.Send(MessageID.ON_CHANGE_RESOURCE_AMOUNT_KEY_LUCKY_BOX);
    }

    public static void AddKeyOpenLuckyBox(KeyOpenLuckyBox kind, int amount, Why_SourceSink why, Where_SourceSink where, Currency_SourceSink currency,
        string detail = "")
    {
        // Zero or less is dropped without a message or a log, so this cannot be used to take keys
        // away.
        if (amount < 1) return;
        var before = GetKeyOpenLuckyBox(kind);
        SetKeyOpenLuckyBox(kind, before + amount);
        LogKeys(FlowType_SourceSink.Source, why, where, currency, amount, detail, before, before + amount);
    }

    /// <summary>False, and nothing changes, when the player holds fewer.</summary>
    public static bool SubtractKeyOpenLuckyBox(KeyOpenLuckyBox kind, int amount, Why_SourceSink why, Where_SourceSink where, Currency_SourceSink currency,
        Detail_Log detail = Detail_Log.Change_Key)
    {
        var before = GetKeyOpenLuckyBox(kind);
        // With 3 keys held, a price of 3 leaves 0 and one of 4 returns false. An amount below 1
        // also returns false, so a free chest must not be sent through here.
        if (amount < 1 || amount > before) return false;
        SetKeyOpenLuckyBox(kind, before - amount);
        LogKeys(FlowType_SourceSink.Sink, why, where, currency, amount, $"{detail}", before, before - amount);
        return true;
    }

    public static int GetTimeRarityOpenBoxEngine(EngineRarity rarity) => Prefs.GetSecureInt($"TimeRarityOpenBoxEngine_{rarity}");

    public static void SetTimeRarityOpenBoxEngine(EngineRarity rarity, int count) => Prefs.SetSecureInt($"TimeRarityOpenBoxEngine_{rarity}", count);

    public static int GetTimeStarOpenBoxEngine(int star) => Prefs.GetSecureInt($"TimeStarOpenBoxEngine_{star}");

    public static void SetTimeStarOpenBoxEngine(int star, int count) => Prefs.SetSecureInt($"TimeStarOpenBoxEngine_{star}", count);

    /// <summary>Kinds are ships 0, drones 1, wings 2; -1 is an empty slot.</summary>
    public static int GetItemWishList(int kind, int slot) => Prefs.GetSecureInt($"ItemWishList_{slot}{kind}", -1);

    /// <summary>
    /// The slot comes before the kind in the key, as in the getter: slot 1 of the wings is
    /// ItemWishList_12. Storing -1 empties the slot.
    /// </summary>
    public static void SetItemWishList(int kind, int slot, int itemType) => Prefs.SetSecureInt($"ItemWishList_{slot}{kind}", itemType);

    // Keys are worth a word whatever the reason, where other logs leave tests out.
    private static void LogKeys(FlowType_SourceSink flow, Why_SourceSink why, Where_SourceSink where, Currency_SourceSink currency, int amount, string detail,
        int before, int after) =>
            new CSResourceLog($"{flow}", $"{why}", $"{where}", $"{currency}", amount, detail, before, after).Send(true);
}
