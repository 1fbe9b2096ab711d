/*
 * Turns an engine's id, type, rarity and star level into names, colours, picture names, stat
 * figures and a selling price. Figures come from sheet rows, and texts go through the
 * localization. Rarity mostly serves as an index: Known replaces an undefined rarity by Common,
 * then the number less one picks from an array that runs from Common to Holy, so these arrays and
 * the enum must keep the same order. EnginePassiveDes joins the paths by putting the value for an
 * engine's id and rarity into a translated text.
 */
namespace Quorvel.Game.Meta;

/// <summary>What engines are called, what they do and are worth, and which pictures show them.</summary>
public static partial class HangarValue
{
    private const int LastEngineID = 18;

    /// <summary>
    /// Read at the rarity's number less one, so a new rarity needs a colour at its own place or
    /// EngineRarityColorHex runs out of range.
    /// </summary>
    private static readonly string[] RarityColours = ["7f7b85", "17a214", "0077cb", "ae1ecd", "d5aa00", "EF2910", "84b2b0"];

    /// <summary>
    /// Ordered by the numbers of EngineTypeEnum from 1 up; an entry moved here changes both the
    /// text and the icon of that stat.
    /// </summary>
    private static readonly (string Term, string Sprite)[] EngineStats =
    [
        ("stat_main_gun_damage", "icon_damage_maingun"), ("stat_second_gun_damage", "icon_damage_2ndweapon"),
        ("stat_active_skill_damage", "icon_damage_skill"),
        ("stat_equipment_drop_chance", "icon_damage_equip"), ("stats_items_drop_chance", "icon_chance_item"), ("stats_gold_drop_chance", "icon_chance_gold"),
    ];

    /// <summary>
    /// The sheet is read before the translation is asked for, so the id is looked up there on each
    /// call, whatever text exists.
    /// </summary>
    public static string EngineName(string id) => LocalizationManager.GetTranslation($"engine{id}_name", EnginesSheetSource.Get(id).name);

    public static EngineTypeEnum EngineTypeByID(string id) => (EngineTypeEnum)EnginesSheetSource.Get(id).type;

    /// <summary>
    /// "18" gives 18, while null, "abc", "0" and "19" give 1, so the result lies between 1 and
    /// LastEngineID.
    /// </summary>
    public static int NumberEngineID(string? id) => int.TryParse(id, out var number) && number is >= 1 and <= LastEngineID ? number : 1;

    public static string EngineRarityName(EngineRarity rarity) => Text("name_engine_rank_" + $"{Known(rarity)}".ToLowerInvariant());

    public static string EngineRarityColorHex(EngineRarity rarity) => RarityColours[(int)Known(rarity) - 1];

    /// <summary>
    /// Common takes 7f7b84 here, one step off the 7f7b85 that EngineRarityColorHex gives.
    /// </summary>
    public static Colour EngineRarityColor(EngineRarity rarity) =>
        Colour.Parse(Known(rarity) == EngineRarity.Common ? "7f7b84" : EngineRarityColorHex(rarity));

    public static string EngineStatName(EngineTypeEnum type) => Enum.IsDefined(type) ? Text(EngineStats[(int)type - 1].Term) : "Default engine stat name";

    public static string EngineStatSpriteName(EngineTypeEnum type) =>
        Enum.IsDefined(type) ? EngineStats[(int)type - 1].Sprite : "unknown EngineStatSpriteName";

    public static string EngineIconSpriteName(string id) => "engine_" + id;

    public static string GetEngineStarSprite(EngineRarity rarity) => GetEngineStarSprite((int)rarity);

    public static string GetEngineStarSprite(int rarity) => $"engine_star_R{rarity}";

    public static string InventoryEngineItemBG(EngineRarity rarity) =>
        rarity == EngineRarity.Common ? "UI5_Hanga_Item_BG" : $"UI5_Hanga_Engine_Items_BG_{(int)rarity}";

    /// <summary>Lets a frame shimmer in the rarity's colour; a common engine has none.</summary>
    public static void ShowEngineFrame(this UISpriteAnimation2 frame, int rarity)
    {
        // Set both ways, so a frame used again for a common engine is hidden; the animation is
        // started just for a frame that shows.
        frame.Object.Active = rarity > (int)EngineRarity.Common;
        if (frame.Object.Active) frame.Play($"UI5_EngineFrame_{rarity}_");
    }

    public static int EngineStarStatPercent(int starLevel, EngineTypeEnum type) => EngineStarStat(starLevel, type)[0];

    /// <summary>The percent, then the power-ups that a level may give more.</summary>
    public static int[] EngineStarStat(int starLevel, EngineTypeEnum type)
    {
        // The row belongs to the engine's type and its columns to the star levels.
        var row = EngineStarStatSheetSource.Get((int)type);
        int[][] stars = [row.star_1, row.star_2, row.star_3, row.star_4, row.star_5, row.star_6, row.star_7, row.star_8, row.star_9, row.star_10, row.star_11,
            row.star_12, row.star_13, row.star_14];
        // Levels 1 to 14 find indexes 0 to 13. Level 15 lies past the array and takes star_15, as
        // does any number outside 1 to 14.
        return stars.ElementAtOrDefault(starLevel - 1) ?? row.star_15;
    }

    /// <summary>The strength of an engine's own effect: percent, or seconds.</summary>
    public static float EnginePassiveValue(string id, EngineRarity rarity)
    {
        var row = EngineRarityStatSheetSource.Get(id);
        // The columns are put in the order of the rarity numbers, so Rare, as number 3, reads
        // index 2.
        return ((float[])[row.Common, row.Uncommon, row.Rare, row.Epic, row.Legendary, row.Immortal, row.Holy])[(int)Known(rarity) - 1];
    }

    public static string GetEnginePassiveValue(BaseEngine engine) =>
        Known(engine.Rarity) == EngineRarity.Common ? "The passive value is not defined" : $"{EnginePassiveValue(engine.ID, engine.Rarity)}";

    public static string EnginePassiveDes(BaseEngine engine)
    {
        // A common engine has one text for all ids, so it is answered before the sheet is asked.
        if (engine.Rarity == EngineRarity.Common) return ScriptLocalization.engine_common_passive;
        // Checked before the value is read, since that reads the row of this id.
        if (!EngineRarityStatSheetSource.GetDictionary().ContainsKey(engine.ID)) return "The passive des is not defined";
        var (term, value) = ($"engine{engine.ID}_passive_des", GetEnginePassiveValue(engine));
        // The ids differ in the term's ending and in its placeholders. Engines 1, 2, 13 and 14
        // name a second number, a threshold taken from Aircraft, so the text follows when that
        // constant changes. A translation must carry the placeholder of its own case, or the
        // number does not appear.
        return engine.ID switch
        {
            "1" or "2" => Text(term + "_replace").Replace("%{num_1}", value).Replace("%{num_2}", PercentText.Number(Aircraft.ShareThatAngers)),
            "13" or "14" => Text(term + "_replace").Replace("%{num_1}", value).Replace("%{num_2}", PercentText.Number(Aircraft.ShareOfLowHealth)),
            "3" => Text(term + "_new").Replace("%{value}", value),
            "7" or "8" or "9" => Text(term + "_replace").Replace("%{value}", value),
            _ => Text(term).Replace("%{value}", value),
        };
    }

    /// <summary>What it sells for.</summary>
    public static int GetEngineGold(BaseEngine engine)
    {
        // The star level picks the row and the rarity the column.
        var row = SellEnginesSheetSource.Get(engine.StarLevel);
        return ((int[])[row.Common, row.Uncommon, row.Rare, row.Epic, row.Legendary, row.Immortal, row.Holy])[(int)Known(engine.Rarity) - 1];
    }

    private static EngineRarity Known(EngineRarity rarity) => Enum.IsDefined(rarity) ? rarity : EngineRarity.Common;
}
