/*
 * Describes a set of items, mostly from events, and credits them when they are claimed. ItemInfo
 * ties an item to its terms, its picture, a claim method and a test whether its keeper is there.
 * GetActionClaim runs that test and hands out the claim method, or null, and the caller invokes it
 * later. The claim then looks up the keeper in Center again and passes the amount on, so no keeper
 * is held here between calls. Pilot experience needs no keeper and goes straight into the saved
 * total.
 */
using Simple;

namespace Quorvel.Game.Data;

/// <summary>Items that tell about themselves, mostly those of events. Ask <see cref="CheckInDictionary"/> first.</summary>
public static class ItemScriptObject
{
    /// <summary>
    /// The interface tested in an entry must be the one its claim method uses; otherwise an item
    /// could be offered while its claim finds nobody to take it. Both are stored as methods, so the
    /// test sees what is registered when it is called, not when the table was built.
    /// </summary>
    public static IReadOnlyDictionary<ItemTypeEnum, ItemInformation> ItemInfo { get; } = new Dictionary<ItemTypeEnum, ItemInformation>
    {
        [ItemTypeEnum.ItemDuck] = Item("item_name_duck", "item_duck_info_event", "UI5_DuckRace_Item_Duck", ClaimDuck, Runs<IDuckRaceItems>),
        [ItemTypeEnum.ItemOxy] = Item("item_name_oxy", "item_info_oxy", "UI5_DuckRace_Item_Oxy", ClaimOxy, Runs<IDuckRaceItems>),
        [ItemTypeEnum.ItemHeart] = Item("item_name_heart", "item_info_heart", "UI5_DuckRace_Item_Heart", ClaimHeart, Runs<IDuckRaceItems>),
        [ItemTypeEnum.ItemStar] = Item("item_name_star", "item_info_star", "UI5_DuckRace_Item_Star", ClaimStar, Runs<IDuckRaceItems>),
        [ItemTypeEnum.ExpPilot] = Item("item_exp_pilot", "item_info_exp_pilot", SpriteNameConst.EXP_RESOURCE, ClaimExpPilot, () => true),
        [ItemTypeEnum.ItemTurnHalloween] = Item("item_turn_halloween", "item_turn_halloween_info", "UI5_Event_HLW_Item_Pumpkin", ClaimItemTurnHalloween,
            Runs<IHalloweenItems>),
        [ItemTypeEnum.ItemTicketPlayClimb] = Item("item_ticket_climb", "item_ticket_climb_info", "UI5_Climb_Item_Ticket", ClaimItemTicketClimb,
            Runs<IClimbTowerItems>),
        [ItemTypeEnum.ItemToken] = Item("item_name_token", "item_info_token", "UI5_Climb_Item_Token", ClaimItemToken, Runs<IClimbTowerItems>),
        [ItemTypeEnum.Chicken] = Item("item_chicken", "item_info_chicken", "UI5_Event_TG_Item_Chicken", ClaimItemChicken, Runs<IThanksgivingItems>),
        [ItemTypeEnum.TicketTGSkip] = Item("ticket_skip", "item_info_ticket_skip", "UI5_Event_TG_Item_TicketSkip", ClaimItemTicketSkipTG,
            Runs<IThanksgivingItems>),
        [ItemTypeEnum.TicketChristmas2023] = Item("ticket_xmas", "item_info_ticket_xmas", "UI5_Event_Xmas_Item_Ticket", ClaimItemTicketChristmas,
            Runs<IChristmasItems>),
    };

    /// <summary>
    /// The getters below index the table directly and throw KeyNotFoundException for an item
    /// without an entry.
    /// </summary>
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

    /// <summary>None while the event that keeps the item does not run.</summary>
    public static ItemClaim? GetActionClaim(ItemTypeEnum item) => ItemInfo[item].IsKept() ? ItemInfo[item].actionClaim : null;

    /// <summary>
    /// The sum is made as a long and then held within int: 2,147,483,000 + 1,000 would wrap below
    /// zero as an int, but here ends at 2,147,483,647.
    /// </summary>
    public static void ClaimExpPilot(int item, int amount, Type from, Where_SourceSink where, Why_SourceSink why) =>
        QuibCacheGame.SetTotalExp(int.CreateSaturating((long)QuibCacheGame.GetTotalExp() + amount), $"{why}", where, isSendLog: true);

    /// <summary>
    /// The keeper is fetched anew, because the event may have ended since the claim was handed out;
    /// then nothing is credited and nothing is thrown. The other event claims do the same.
    /// </summary>
    public static void ClaimDuck(int item, int amount, Type from, Where_SourceSink where, Why_SourceSink why) =>
        Keeper<IDuckRaceItems>()?.AddTurn(amount, $"{why}");

    public static void ClaimOxy(int item, int amount, Type from, Where_SourceSink where, Why_SourceSink why) =>
        Keeper<IDuckRaceItems>()?.AddOxy(amount, $"{why}");

    public static void ClaimHeart(int item, int amount, Type from, Where_SourceSink where, Why_SourceSink why) =>
        Keeper<IDuckRaceItems>()?.AddHeart(amount, $"{why}");

    public static void ClaimStar(int item, int amount, Type from, Where_SourceSink where, Why_SourceSink why) =>
        Keeper<IDuckRaceItems>()?.AddStar(amount, $"{why}");

    /// <summary>
    /// The duck race has an AddTurn as well, so the interface named here decides which event gets
    /// the turns.
    /// </summary>
    public static void ClaimItemTurnHalloween(int item, int amount, Type from, Where_SourceSink where, Why_SourceSink why) =>
        Keeper<IHalloweenItems>()?.AddTurn(amount, $"{why}");

    /// <summary>
    /// The tower takes the reason as the enum value, not as text like the other events.
    /// </summary>
    public static void ClaimItemTicketClimb(int item, int amount, Type from, Where_SourceSink where, Why_SourceSink why) =>
        Keeper<IClimbTowerItems>()?.AddTicket(amount, why);

    public static void ClaimItemToken(int item, int amount, Type from, Where_SourceSink where, Why_SourceSink why) =>
        Keeper<IClimbTowerItems>()?.AddToken(amount, why);

    public static void ClaimItemChicken(int item, int amount, Type from, Where_SourceSink where, Why_SourceSink why) =>
        Keeper<IThanksgivingItems>()?.AddChicken(amount, $"{why}");

    public static void ClaimItemTicketSkipTG(int item, int amount, Type from, Where_SourceSink where, Why_SourceSink why) =>
        Keeper<IThanksgivingItems>()?.AddTicketSkipBossFight(amount, $"{why}");

    public static void ClaimItemTicketChristmas(int item, int amount, Type from, Where_SourceSink where, Why_SourceSink why) =>
        Keeper<IChristmasItems>()?.AddTicketChristmas2023(amount, $"{why}");

    /// <summary>
    /// Takes the first one registered, or null if there is none; if several were registered, the
    /// rest would get nothing.
    /// </summary>
    private static T? Keeper<T>() where T : class => Center.Instance.All<T>().FirstOrDefault();

    private static bool Runs<T>() where T : class => Keeper<T>() != null;

    /// <summary>
    /// Leaves the replace flags off, so Translated returns the texts of such an entry unchanged
    /// until someone sets them.
    /// </summary>
    private static ItemInformation Item(string name, string description, string sprite, ItemClaim claim, Func<bool> isKept) =>
        new() { key_name = name, key_description = description, sprite_name = sprite, actionClaim = claim, IsKept = isKept };

    /// <summary>A term without a text stands for itself.</summary>
    private static string Translated(string term, bool replaces, string part, string by)
    {
        var text = LocalizationManager.GetTranslation(term);
        if (text.Length == 0) return term;
        // An empty part is passed over because string.Replace throws on an empty search text.
        return replaces && part.Length > 0 ? text.Replace(part, by) : text;
    }
}
