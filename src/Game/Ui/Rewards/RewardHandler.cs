namespace Quorvel.Game.Ui;

/// <summary>What an item is called and what it is good for, in the player's language.</summary>
public static partial class RewardHandler
{
    public static string GetRewardName(ItemTypeEnum itemType, int fallback = -1)
    {
        if (NameTerms.TryGetValue(itemType, out var term)) return Text(term);
        if (ShipOf(itemType) is var (_, ship)) return Text("item_name_card_replace").Replace("%{name}", ship);
        if (PlainNames.TryGetValue(itemType, out var name)) return name;
        if (PilotOf(itemType) is { } star) return Text("item_name_random_star").Replace("%{num_star}", star);
        Log.Error($"Nothing is called {itemType}");
        return fallback.ToString();
    }

    /// <summary>More is the number of cards in a box of chosen cards, or an engine's star.</summary>
    public static string GetRewardDescription(ItemTypeEnum itemType, object? moreInfo = null)
    {
        if (DescriptionTerms.TryGetValue(itemType, out var term)) return Text(term);
        if (ShipOf(itemType) is var (kind, ship)) return Text($"info_item_{kind}_specific_card").Replace($"%{{{kind}_name}}", ship);
        if (BoosterTerm(itemType) is { } booster) return Text(booster).Replace("%{num_1}", "25");
        if (BoxTerm(itemType) is { } box) return Text(box).Replace("%{number}", moreInfo as string ?? "1");
        if (PilotOf(itemType) is { } star) return Text("item_info_random_star").Replace("%{num_star}", star);
        return Text("msg_it_may_be_to_do_something");
    }

    /// <summary>The ship, drone or wing whose card it is.</summary>
    private static (string Kind, string Name)? ShipOf(ItemTypeEnum item)
    {
        var name = item.ToString();
        if (!name.EndsWith("Card", StringComparison.Ordinal)) return null;
        foreach (var (prefix, kind, shelf) in ((string, string, HangarShelf)[])[("Aircraft", "aircraft", HangarShelf.Ships), ("Drone", "drone", HangarShelf.Drones), ("Wing", "wing", HangarShelf.Wings)])
            if (name.StartsWith(prefix, StringComparison.Ordinal) && int.TryParse(name[prefix.Length..^4], out var number)) return (kind, shelf.NameOf(number));
        return null;
    }

    private static string? BoosterTerm(ItemTypeEnum item) => item switch
    {
        ItemTypeEnum.CardATKup => "des_attack_up_booster",
        ItemTypeEnum.CardSPDup => "des_speed_up_booster",
        ItemTypeEnum.CardCDRup => "des_reduce_cooldown_booster",
        ItemTypeEnum.CardHPup => "des_hp_up_booster",
        _ => null,
    };

    private static string? BoxTerm(ItemTypeEnum item) => item switch
    {
        ItemTypeEnum.ItemSelectBoxAircraftCard => "item_info_select_card_aircraft_box",
        ItemTypeEnum.ItemSelectBoxDroneCard => "item_info_select_card_drone_box",
        ItemTypeEnum.ItemSelectBoxWingCard => "item_info_select_card_wing_box_new",
        _ => null,
    };

    private static string? PilotOf(ItemTypeEnum item) => item switch
    {
        ItemTypeEnum.Random4StarPilot => "SR 4",
        ItemTypeEnum.Random5StarPilot => "SSR 5",
        ItemTypeEnum.RandomPilot => "Get",
        _ => null,
    };

    private static string Text(string term) => LocalizationManager.GetTranslation(term);
}
