namespace Quorvel.Game.Data;

/// <summary>Items that tell about themselves, mostly those of events. Ask <see cref="CheckInDictionary"/> first.</summary>
public static class ItemScriptObject
{
    public static IReadOnlyDictionary<ItemTypeEnum, ItemInformation> ItemInfo { get; } = new Dictionary<ItemTypeEnum, ItemInformation>
    {
        [ItemTypeEnum.ItemDuck] = Item("item_name_duck", "item_duck_info_event", "UI5_DuckRace_Item_Duck"),
        [ItemTypeEnum.ItemOxy] = Item("item_name_oxy", "title_collect_item_oxy", "UI5_DuckRace_Item_Oxy"),
        [ItemTypeEnum.ItemHeart] = Item("item_name_heart", "title_collect_item_heart", "UI5_DuckRace_Item_Heart"),
        [ItemTypeEnum.ItemStar] = Item("item_name_star", "title_collect_item_star", "UI5_DuckRace_Item_Star"),
        [ItemTypeEnum.ExpPilot] = Item("item_exp_pilot", "item_info_exp_pilot", "UI5_Pilot_Icon_Flyhour"),
        [ItemTypeEnum.ItemTurnHalloween] = Item("item_turn_halloween", "item_turn_halloween_info", "UI5_Event_HLW_Item_Pumpkin"),
        [ItemTypeEnum.ItemTicketPlayClimb] = Item("item_ticket_climb", "item_ticket_climb_info", "UI5_Climb_Item_Ticket"),
        [ItemTypeEnum.ItemToken] = Item("token", "title_exchange_times_by_token", "UI5_Climb_Item_Token"),
        [ItemTypeEnum.Chicken] = Item("item_chicken", "title_shop_chicken", "UI5_Event_TG_Item_Chicken"),
        [ItemTypeEnum.TicketTGSkip] = Item("ticket_skip", "shop_ticket_des", "UI5_Event_TG_Item_TicketSkip"),
        [ItemTypeEnum.TicketChristmas2023] = Item("ticket_xmas", "ticket_xmas", "UI5_Event_Xmas_Item_Ticket"),
    };

    public static bool CheckInDictionary(ItemTypeEnum item) => ItemInfo.ContainsKey(item);

    public static string GetNameItem(ItemTypeEnum item)
    {
        var info = ItemInfo[item];
        return Translated(info.key_name, info.isReplaceName, info.keyName, info.valueName);
    }

    public static string GetDescriptionItem(ItemTypeEnum item)
    {
        var info = ItemInfo[item];
        return Translated(info.key_description, info.isReplaceDescription, info.keyDes, info.valueDes);
    }

    public static string GetSpriteItem(ItemTypeEnum item) => ItemInfo[item].sprite_name;

    public static ItemClaim? GetActionClaim(ItemTypeEnum item) => ItemInfo[item].actionClaim;

    private static ItemInformation Item(string name, string description, string sprite) =>
        new() { key_name = name, key_description = description, sprite_name = sprite };

    /// <summary>A term without a text stands for itself.</summary>
    private static string Translated(string term, bool replaces, string part, string by)
    {
        var text = LocalizationManager.GetTranslation(term);
        if (text.Length == 0) return term;
        return replaces && part.Length > 0 ? text.Replace(part, by) : text;
    }
}
