/*
 * Keeps each engine as a text at a fixed place in a cached list for its type. Places count from 1
 * and the lists from 0, so the engine with Index 7 lies at [6]. Adding, removing and raising an
 * engine write the list first and then report to the server through TellEngine; SyncEngine takes a
 * whole list and reports nothing. Reading turns the texts back into engines, and a text that
 * cannot be read still takes up its place.
 */
namespace Quorvel.Game.Save;

/// <summary>The engines a player owns: a hundred places for each of the six types.</summary>
public static partial class OrrinCacheGame
{
    public const int EnginePlaces = 100;

    /// <summary>
    /// Filled by EnginesOf on first use. Go through that method, as a type that has not been asked
    /// for yet is missing here.
    /// </summary>
    private static readonly Dictionary<EngineTypeEnum, CacheGame.CacheList<string>> Engines = [];

    /// <summary>
    /// Also decides what is logged: a star without an entry, such as 9, is passed over by
    /// LogResourceStarEngine.
    /// </summary>
    internal static readonly Dictionary<int, Currency_SourceSink> currencyStarEngines = new()
    {
        [10] = Currency_SourceSink.Engine10Star, [11] = Currency_SourceSink.Engine11Star, [12] = Currency_SourceSink.Engine12Star,
        [13] = Currency_SourceSink.Engine13Star, [14] = Currency_SourceSink.Engine14Star, [15] = Currency_SourceSink.Engine15Star,
    };

    internal static readonly Dictionary<EngineRarity, Currency_SourceSink> currencyRarityEngines = new()
    {
        [EngineRarity.Legendary] = Currency_SourceSink.Engine5Rare, [EngineRarity.Immortal] = Currency_SourceSink.Engine6Rare,
        [EngineRarity.Holy] = Currency_SourceSink.Engine7Rare,
    };

    /// <summary>The texts of all places; an empty one is free.</summary>
    public static string[] LoadEngine(EngineTypeEnum type) => [.. EnginesOf(type).Load()];

    public static void SyncEngine(string[] list, EngineTypeEnum type) => EnginesOf(type).Sync(list);

    /// <summary>False when the hundred places are full: the engine must stay where it can be claimed.</summary>
    public static bool AddEngineToInventory(EngineTypeEnum type, string id, int starLevel, EngineRarity rarity, string action)
    {
        // Takes the first empty place, counted from 0; -1 means there is none.
        var free = EnginesOf(type).Load().IndexOf("");
        // With no empty place, the first one whose text is not a sound engine is used and
        // overwritten. A damaged place 37 gives 36 here; if all are sound, FirstOrDefault gives 0
        // and the result is -1.
        if (free < 0) free = Enumerable.Range(1, EnginePlaces).FirstOrDefault(place => GetEngineFromList100(type, place) == null) - 1;
        if (free < 0) return false;
        PutEngine(new BaseEngine(id, starLevel, rarity, free + 1, type), action);
        return true;
    }

    /// <summary>When all places are full it takes that of the least valuable engine that no squad has.</summary>
    public static void AddEngineToInventoryOverride(EngineTypeEnum type, string id, int starLevel, EngineRarity rarity, string action)
    {
        if (AddEngineToInventory(type, id, starLevel, rarity, action)) return;
        // The new engine takes over the Index of the weakest, which is overwritten without a
        // removal of its own. If squads hold all of them, nothing is stored.
        if (WeakestSpareEngine(type) is { } least) PutEngine(new BaseEngine(id, starLevel, rarity, least.Index, type), action);
        else Log.Error("null lowE");
    }

    /// <summary>The least valuable engine that no squad has; of equal ones the first.</summary>
    public static BaseEngine? WeakestSpareEngine(EngineTypeEnum type)
    {
        BaseEngine? least = null;
        // Loaded once before the loop, so that each engine is judged by the same squads.
        var squads = SquadRoster.Load();
        foreach (var engine in EngineWorkshop.Owned(type).Where(engine => squads.NumberOf(engine) == 0))
            if (least == null || least.MoreValuableThan(engine)) least = engine;
        return least;
    }

    public static void RemoveEngineFromInventory(BaseEngine engine, string action)
    {
        var places = EnginesOf(engine.Type);
        // Read before the place is emptied, because the message to the server carries the old
        // text.
        var before = places[engine.Index - 1];
        places[engine.Index - 1] = "";
        TellEngine(engine, "", action, before);
    }

    public static void UpgradeEngineStar(BaseEngine higherEngine, string action, List<string> listEngineSacrificed, int percent, string preEngine)
    {
        var places = EnginesOf(higherEngine.Type);
        // An empty place means the engine is gone; writing here would create one out of nothing.
        if (places[higherEngine.Index - 1].Length == 0)
        {
            Log.Error("Don't have that engine for upgrading");
            return;
        }
        places[higherEngine.Index - 1] = higherEngine.ToString();
        // The old text comes from the caller, since the place already holds the new one.
        TellEngine(higherEngine, higherEngine.ToString(), action, preEngine, [.. listEngineSacrificed], percent);
    }

    /// <summary>The engine at a place from 1 to 100; none for an empty or a damaged one.</summary>
    public static BaseEngine? GetEngineFromList100(EngineTypeEnum type, int index) =>
        index is >= 1 and <= EnginePlaces && EnginesOf(type)[index - 1].ToEngine() is { IsSound: true } engine
            ? new BaseEngine(engine.ID, engine.StarLevel, engine.Rarity, index, type) : null;

    /// <summary>
    /// Builds a new list from the texts at each access, so keep the result when it is needed more
    /// than once.
    /// </summary>
    public static List<BaseEngine> ListEngine => SaveListEngine();

    /// <summary>All engines of all types, as they are now.</summary>
    public static List<BaseEngine> SaveListEngine() =>
        [.. Enum.GetValues<EngineTypeEnum>().SelectMany(type => EnginesOf(type).Load()).Where(text => text.Length > 0).Select(text => text.ToEngine())
            .OfType<BaseEngine>()];

    public static int GetEngineQuantity(int starLevel) => ListEngine.Count(engine => engine.StarLevel == starLevel);

    public static int GetEngineQuantity(EngineRarity rarity) => ListEngine.Count(engine => engine.Rarity == rarity);

    /// <summary>
    /// Counts texts, so damaged engines are included, unlike in the two counts above.
    /// EngineWorkshop.List finds damaged places by that difference.
    /// </summary>
    public static int GetEngineQuantity(EngineTypeEnum type) => EnginesOf(type).Load().Count(text => text.Length > 0);

    /// <summary>Tells the server how many engines of 10 to 15 stars are held.</summary>
    public static void LogResourceStarEngine(Why_SourceSink why, int amount, string? detail, int star)
    {
        if (currencyStarEngines.TryGetValue(star, out var currency)) LogEngines(why, amount, detail, currency, GetEngineQuantity(star));
    }

    /// <summary>Tells the server how many legendary or better engines are held.</summary>
    public static void LogResourceRarityEngine(Why_SourceSink why, int amount, string? detail, EngineRarity rarity)
    {
        if (currencyRarityEngines.TryGetValue(rarity, out var currency)) LogEngines(why, amount, detail, currency, GetEngineQuantity(rarity));
    }

    /// <summary>The place of the engine that a squad uses for a type; 0 is none.</summary>
    public static int GetEngineChosen(EngineTypeEnum type) => Prefs.GetInt($"M_EngineChosen_{type}");

    /// <summary>
    /// The choice is stored before the selection is put together and sent. Below level 1 it stays
    /// on the machine.
    /// </summary>
    public static void SetEngineChosen(EngineTypeEnum type, int index)
    {
        SetEngineChosenRuvoQB(type, index);
        if (CacheGame.GetMaxLevel3Difficult() >= 1) CSUpdateSelected.OfNow().Send(false);
    }

    /// <summary>
    /// Stores the choice without sending anything.
    /// </summary>
    public static void SetEngineChosenRuvoQB(EngineTypeEnum type, int index) => Prefs.SetInt($"M_EngineChosen_{type}", index);

    private static void LogEngines(Why_SourceSink why, int amount, string? detail, Currency_SourceSink currency, int held)
    {
        // The count is taken after the change, so the amount before is worked back: 3 held after
        // adding 1 is logged as 2 and 3. With none held nothing is logged.
        if (held > 0)
            LogServerManager.LogResource(FlowType_SourceSink.Source, why, Where_SourceSink.Engine, currency, amount, detail ?? "", held - amount, held);
    }

    private static void PutEngine(BaseEngine engine, string action)
    {
        EnginesOf(engine.Type)[engine.Index - 1] = engine.ToString();
        TellEngine(engine, engine.ToString(), action);
    }

    /// <summary>
    /// An empty value tells of a removal. Until the player's highest level is at least 1 nothing is
    /// sent, though the list has already been changed.
    /// </summary>
    private static void TellEngine(BaseEngine engine, string value, string action, string before = "", string[]? sacrificed = null, int percent = 0)
    {
        if (CacheGame.GetMaxLevel3Difficult() < 1) return;
        new CSUpdateEngine { type = (int)engine.Type, index = engine.Index, value = value, actionType = action }.Set(sacrificed ?? [], percent, before)
            .Send(false);
    }

    private static CacheGame.CacheList<string> EnginesOf(EngineTypeEnum type)
    {
        // One list for each type is made and then reused, so changes are seen by later readers.
        // Older looks up the single key of a place, where i counts from 0 and the key from 1: i =
        // 0 reads the key ending in _1.
        if (!Engines.TryGetValue(type, out var list))
            Engines[type] = list = new($"Engines_{type}", "", () => EnginePlaces) { Older = i => AntiCheat.GetString($"M_EnginesInInventory_{type}_{i + 1}") };
        return list;
    }
}
