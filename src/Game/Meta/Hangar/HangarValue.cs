/*
 * Turns types of ships, drones, wings and engines into names, descriptions and sprite names. The
 * first three get their names from the shelves in HangarShelf, while engine texts come from sheet
 * rows and localization terms. EnginePassiveDes picks a term by engine ID and fills it with the
 * number that GetEnginePassiveValue finds for the rarity.
 */
namespace Quorvel.Game.Meta;

/// <summary>What ships, drones, wings and engines are called and what is said of them.</summary>
public static partial class HangarValue
{
    /// <summary>
    /// Keyed by the ship's type number; AircraftDescriptions falls back to one fixed term for a
    /// type that has no entry.
    /// </summary>
    private static readonly Dictionary<int, string> AircraftTerms = new()
    {
        [1] = "msg_aircraft_BataFD01", [3] = "msg_aircraft_RavuDeDoze", [6] = "msg_aircraft_vuv_odar", [7] = "msg_aircraft_rozerera_r",
        [8] = "msg_aircraft_starbomb", [9] = "msg_aircraft_ice_shard", [10] = "msg_aircraft_thunder_bolt", [11] = "msg_aircraft_atomic_blaster",
        [12] = "aircraft12_des", [13] = "aircraft13_des", [14] = "aircraft14_des", [22] = "msg_aircraft_ki84",
    };

    public static string AircraftNames(AircraftTypeEnum type) => HangarShelf.Ships.NameOf((int)type);

    public static string DroneNames(WingmanTypeEnum type) => HangarShelf.Drones.NameOf((int)type);

    public static string WingNames(WingTypeEnum type) => HangarShelf.Wings.NameOf((int)type);

    public static string AircraftDescriptions(AircraftTypeEnum type) => Text(AircraftTerms.GetValueOrDefault((int)type, "msg_aircraft_VorIriviv"));

    public static string EngineName(string id) => EnginesSheetSource.Get(id).name;

    public static string EngineRarityName(EngineRarity rarity) =>
        Text("name_engine_rank_" + $"{(Enum.IsDefined(rarity) ? rarity : EngineRarity.Common)}".ToLowerInvariant());

    public static string GetEngineStarSprite(EngineRarity rarity) => $"engine_star_R{(int)rarity}";

    public static string InventoryEngineItemBG(EngineRarity rarity) =>
        rarity == EngineRarity.Common ? "UI5_Hanga_Item_BG" : $"UI5_Hanga_Engine_Items_BG_{(int)rarity}";

    public static string EnginePassiveDes(BaseEngine engine)
    {
        if (engine.Rarity == EngineRarity.Common) return ScriptLocalization.engine_common_passive;
        // Keeps an engine without a row from reaching the lookup in GetEnginePassiveValue. Common
        // ones have left by now and need no row.
        if (!EngineRarityStatSheetSource.GetDictionary().ContainsKey(engine.ID)) return "The passive des is not defined";
        var (term, value) = ($"engine{engine.ID}_passive_des", GetEnginePassiveValue(engine));
        // Suffix and placeholders go together: engine 1 uses engine1_passive_des_replace with two
        // numbers, the second fixed here. Replace ignores a placeholder it does not find, so a
        // wrong pairing shows up only in the text.
        return engine.ID switch
        {
            "1" or "2" => Text(term + "_replace").Replace("%{num_1}", value).Replace("%{num_2}", "10"),
            "13" or "14" => Text(term + "_replace").Replace("%{num_1}", value).Replace("%{num_2}", "50"),
            "3" => Text(term + "_new").Replace("%{value}", value),
            "7" or "8" or "9" => Text(term + "_replace").Replace("%{value}", value),
            _ => Text(term).Replace("%{value}", value),
        };
    }

    public static string GetEnginePassiveValue(BaseEngine engine)
    {
        var row = EngineRarityStatSheetSource.Get(engine.ID);
        return engine.Rarity switch
        {
            EngineRarity.Uncommon => $"{row.Uncommon}",
            EngineRarity.Rare => $"{row.Rare}",
            EngineRarity.Epic => $"{row.Epic}",
            EngineRarity.Legendary => $"{row.Legendary}",
            EngineRarity.Immortal => $"{row.Immortal}",
            EngineRarity.Holy => $"{row.Holy}",
            _ => "The passive value is not defined",
        };
    }

    private static string Text(string term) => LocalizationManager.GetTranslation(term);
}
