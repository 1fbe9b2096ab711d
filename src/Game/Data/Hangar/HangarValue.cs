/*
 * Supplies names, descriptions, rank texts, skill indexes and picture names for what the hangar
 * holds. Methods that take an enum pass its number on to HangarShelf, which knows the names and
 * skills of ships, drones and wings, while descriptions choose a term and send it through Text.
 * The skill methods for the three kinds meet in SkillIndex, which brings a rank into the range C
 * to X before asking the shelf. The tables are filled once, when the class is first used, and are
 * read by number or by the text of a reward.
 */
namespace Quorvel.Game.Meta;

/// <summary>What ships, drones, wings and pilots are called, what is said of them, and which pictures show them.</summary>
public static partial class HangarValue
{
    public const string HangarNormalBGName = "hangar_item_BG", HangarDisableBGName = "hangar_item_BG_off";
    public const string StarSprite = SpriteNameConst.HANGAR_STAR_YELLOW;
    /// <summary>
    /// A prefix without its frame number; "0" added to it names frame 0.
    /// </summary>
    public const string HoloFrames = "aircraft_holo_idle_";
    /// <summary>
    /// 7 - 1 = 6, so SkillIndex turns X1 (8) into B (2) and X6 (13) into X (7).
    /// </summary>
    private const int RanksOfSkillRound = Rank.X - Rank.C;

    /// <summary>
    /// One colour for each rank from C to X; the ranks above X share the last.
    /// </summary>
    private static readonly string[] RankColours = ["C8C8C8", "3A9DFA", "C427F4", "EDBD55", "F47427", "FF3F00", "FF003C"];

    // Those that are not named here have a term of their number.
    private static readonly Dictionary<int, string> AircraftTerms = new()
    {
        [1] = "msg_aircraft_BataFD01", [2] = "msg_aircraft_VorIriviv", [3] = "msg_aircraft_RavuDeDoze", [6] = "msg_aircraft_vuv_odar",
        [7] = "msg_aircraft_rozerera_r",
        [8] = "msg_aircraft_starbomb", [9] = "msg_aircraft_ice_shard", [10] = "msg_aircraft_thunder_bolt", [11] = "msg_aircraft_atomic_blaster",
        [22] = "msg_aircraft_ki84",
    };

    /// <summary>
    /// In the order of WingmanTypeEnum from 1 to 11. Drones after these use a term built from their
    /// number, so an entry may be added at the end but not put in between.
    /// </summary>
    private static readonly string[] DroneTerms =
    [
        "msg_wingman_gatling_gun", "msg_wingman_auto_galting_gun", "msg_wingman_lazer", "msg_wingman_double_galting", "msg_wingman_homing_missile",
        "msg_wingman_splasher",
        "msg_wingman_lightning_blade", "msg_wingman_calamity", "msg_wingman_salvation", "msg_drone_starlight", "msg_drone_zipzap",
    ];

    /// <summary>
    /// Covers wings 1 to 7 in the order of WingTypeEnum; wing 8 and later use a term such as
    /// wing8_des.
    /// </summary>
    private static readonly string[] WingTerms =
        ["des_wing_of_justice", "des_wing_of_redemption", "des_wing_of_resolution", "des_wing_of_destruction", "des_wing_of_grace", "des_wing_of_void",
            "des_wing_of_artemis"];

    /// <summary>
    /// Other ways of paying have no entry, so reading one by its key throws.
    /// </summary>
    public static IReadOnlyDictionary<BuyType, string> BuyResourceSpriteName { get; } = new Dictionary<BuyType, string>
    {
        [BuyType.Gold] = SpriteNameConst.GOLD_SMALL, [BuyType.Gem] = SpriteNameConst.GEM_GREEN_SMALL, [BuyType.Energy] = SpriteNameConst.ENERGY_SMALL,
    };

    /// <summary>The pictures of the rewards that tables name by text.</summary>
    public static IReadOnlyDictionary<string, string> ItemSpriteName { get; } = ListItemSprites();

    public static string ChangeTextColor(string text, string colorHex) => text.MakeColor(colorHex);

    /// <summary>
    /// A rank outside C to X6 is shown as C; the second call is in range, so it ends there. X3 (10)
    /// gives place 9, which is held at 6, the last colour, while the text still reads X3.
    /// </summary>
    public static string RankText(Rank rank) =>
        rank is < Rank.C or > Rank.X6 ? RankText(Rank.C) : ChangeTextColor($"{rank}", RankColours[Math.Min(rank - Rank.C, RankColours.Length - 1)]);

    public static string AircraftNames(AircraftTypeEnum type) => AircraftNames((int)type);

    public static string AircraftNames(int type) => HangarShelf.Ships.NameOf(type);

    public static string DroneNames(WingmanTypeEnum type) => DroneNames((int)type);

    public static string DroneNames(int type) => HangarShelf.Drones.NameOf(type);

    public static string WingNames(WingTypeEnum type) => WingNames((int)type);

    public static string WingNames(int type) => HangarShelf.Wings.NameOf(type);

    public static string PilotNames(int type) => LocalizationManager.GetTranslation($"pilot{type}_name", PilotSheetSource.Get(type).Name);

    public static string SkillNames(int index) => LocalizationManager.GetTranslation($"skill{index}_name", SkillsSheetSource.Get(index).name);

    /// <summary>
    /// Two ships return a fixed text that is not translated. For the others a named term comes
    /// first, then one made from the number: 22 reads msg_aircraft_ki84 and 12 reads
    /// aircraft12_des.
    /// </summary>
    public static string AircraftDescriptions(AircraftTypeEnum type) => type switch
    {
        AircraftTypeEnum.CandyPine => "Error: HangarValue_line_13",
        AircraftTypeEnum.RadiantStar => "Error: HangarValue_line_14",
        _ => Text(AircraftTerms.GetValueOrDefault((int)type, $"aircraft{(int)type}_des")),
    };

    /// <summary>
    /// Gives 0 to 6: None and C both give 0, and X to X6 all give 6.
    /// </summary>
    public static int GetWingRankIndex(Rank rank) => Math.Clamp((int)rank, (int)Rank.C, (int)Rank.X) - 1;

    public static int GetAircraftSkillIndex(int type, Rank rank) => SkillIndex(HangarShelf.Ships, type, rank);

    public static int GetWingmanSkillIndex(int type, Rank rank) => SkillIndex(HangarShelf.Drones, type, rank);

    public static int GetWingSkillIndex(int type, Rank rank) => SkillIndex(HangarShelf.Wings, type, rank);

    /// <summary>The ranks above X raise the skills of B to X once more.</summary>
    public static int SkillIndex(HangarShelf shelf, int type, Rank rank) =>
        shelf.SkillOfRank(type, rank is < Rank.C or > Rank.X6 ? Rank.C : rank > Rank.X ? rank - RanksOfSkillRound : rank)[0];

    private static string Text(string term) => LocalizationManager.GetTranslation(term);

    private static Dictionary<string, string> ListItemSprites()
    {
        // The keys must match the reward texts of the tables letter for letter, as the dictionary
        // heeds case.
        Dictionary<string, string> sprites = new()
        {
            ["Gem"] = "icon_daily_quest_gem", ["Life"] = "icon_dailyquest_life", ["ActiveSkill"] = "icon_dailyquest_enegy",
            ["PowerUp"] = "icon_dailyquest_powerup",
            ["Energy"] = "icon_daily_quest_enegy", ["XMasBell"] = "Icon_bell_ingame", ["HalloweenCandy"] = "Item_candy", ["MysticKey"] = "mystic_key_sparkle",
            ["EngineKey"] = "engine_key_sparkle", ["AircraftRandomCard"] = "card_A_random",
        };
        // The empty ending adds plain "Gold" beside Gold1 to Gold3, all with one picture; the
        // boxes below work alike.
        foreach (var gold in (string[])["", "1", "2", "3"]) sprites["Gold" + gold] = "icon_coin";
        foreach (var box in (string[])["", "1", "2", "3", "4"]) sprites["BoxCard" + box] = "card_R";
        // Cards outside these three lists, such as Aircraft13Card, get no entry, so a reader of
        // the table must allow for a missing key.
        AddCards("Aircraft", [1, 2, 3, 6, 7, 8, 9, 10, 11, 12]);
        AddCards("Drone", Enumerable.Range(1, 10));
        AddCards("Wing", Enumerable.Range(1, 7));
        return sprites;

        // The first letter of the kind names the picture: Drone10Card shows card_D10, and
        // DroneGeneralCard shows card_D0.
        void AddCards(string kind, IEnumerable<int> types)
        {
            sprites[$"{kind}GeneralCard"] = $"card_{kind[0]}0";
            foreach (var type in types) sprites[$"{kind}{type}Card"] = $"card_{kind[0]}{type}";
        }
    }
}
