namespace Quorvel.Game.Core;

public static partial class VondraGeneralExtension
{
    private static readonly Dictionary<ItemTypeEnum, string> DailyLoginSprites = new()
    {
        [ItemTypeEnum.Gold] = "I5_Daily_Items_Gold1",
        [ItemTypeEnum.Gem] = "I5_Daily_Items_Gem1",
        [ItemTypeEnum.AircraftGeneralCard] = "UI5_Item_GeneralCard_A",
        [ItemTypeEnum.DroneGeneralCard] = "UI5_Item_GeneralCard_D",
        [ItemTypeEnum.TicketLuckyWheel] = "I5_Daily_Items_Ticket",
        [ItemTypeEnum.WingGeneralCard] = "UI5_Item_GeneralCard_W",
        [ItemTypeEnum.Energy] = "UI5_Daily_Items_E2",
        [ItemTypeEnum.AircraftRandomCard] = "UI5_Daily_Items_Aircraft_Random_Card",
        [ItemTypeEnum.DroneRandomCard] = "UI5_Daily_Items_Dron_Random_Card",
        [ItemTypeEnum.WingRandomCard] = "UI5_Item_RandomCard_W",
        [ItemTypeEnum.KeyMystic] = "UI5_Daily_Items_Key_D",
        [ItemTypeEnum.KeyEngine] = "UI5_Daily_Items_Key_E",
        [ItemTypeEnum.EpicEngineBox] = "UI5_Icon_Enginebox_Epic",
        [ItemTypeEnum.LegendaryEngineBox] = "UI5_Pack_LegendaryEngineBox",
        [ItemTypeEnum.Wing7Card] = "UI5_Daily_Items_W7",
        [ItemTypeEnum.KeyGolden] = "UI5_Daily_Items_Key_G",
    };

    private static readonly Dictionary<string, string> SummerSlotSprites = new()
    {
        ["Items_Gold"] = "icon_coin",
        ["Items_Gem"] = "icon_daily_quest_gem",
        ["Items_Energy"] = "icon_daily_quest_enegy",
        ["Items_Lucky"] = "icon_item_shell",
        ["Items_IceCream"] = "UI5_Event_Icon_Item_Currencies",
        ["Items_CardA"] = "card_A0",
        ["Items_CardDron"] = "card_D0",
        ["Items_CardWing"] = "card_W0",
        ["Items_CardARandom"] = "card_A_random",
        ["Items_CardDronRandom"] = "card_D_random",
        ["Items_CardWingRandom"] = "card_W_random",
    };

    /// <summary>An item in the calendar of daily log-ins; empty for what never stands there.</summary>
    public static string GetInAtlasDLI7(this ItemTypeEnum type) => DailyLoginSprites.GetValueOrDefault(type, "");

    /// <summary>Gold, gems and cards without their frames; empty for all else.</summary>
    public static string GetSpriteNameNoBackGround(this ItemTypeEnum type) => type switch
    {
        ItemTypeEnum.Gold => "Gold_small",
        ItemTypeEnum.Gem => "Gem_Green_small",
        ItemTypeEnum.AircraftGeneralCard => "UI5_Item_GeneralCard_A",
        ItemTypeEnum.DroneGeneralCard => "UI5_Item_GeneralCard_D",
        ItemTypeEnum.WingGeneralCard => "UI5_Item_GeneralCard_W",
        _ => CardOf(type) is var (kind, number) ? $"{kind[0]}{number}" : "",
    };

    /// <summary>A symbol of the summer slot machine; empty for an unknown one.</summary>
    public static string GetSpriteNameInSummerMachineSlot(this string? s) => s == null ? "" : SummerSlotSprites.GetValueOrDefault(s, "");

    /// <summary>A card of one ship ("Aircraft"), drone or wing, and whose.</summary>
    public static bool IsCardOf(this ItemTypeEnum type, string kind, out int number)
    {
        var card = CardOf(type);
        number = card?.Number ?? 0;
        return card?.Kind == kind;
    }

    /// <summary>"Drone19Card" is a card of drone 19; none for what is no card of one ship, drone or wing.</summary>
    private static (string Kind, int Number)? CardOf(ItemTypeEnum type)
    {
        var name = type.ToString();
        if (!name.EndsWith("Card", StringComparison.Ordinal)) return null;
        foreach (var kind in (string[])["Aircraft", "Drone", "Wing"])
            if (name.StartsWith(kind, StringComparison.Ordinal) && int.TryParse(name.AsSpan(kind.Length, name.Length - kind.Length - 4), out var number))
                return (kind, number);
        return null;
    }
}
