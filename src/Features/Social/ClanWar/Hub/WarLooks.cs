namespace Quorvel.Game.Social;

/// <summary>What the war's screens draw alike.</summary>
public static class WarLooks
{
    /// <summary>Shown as the room of every clan.</summary>
    public const int MostMembers = 60;

    /// <summary>One slot an item, in order, each with its whole number.</summary>
    public static void Fill(IReadOnlyList<UIItemReward> slots, IEnumerable<KeyValueItem> items)
    {
        var all = items.ToList();
        for (var i = 0; i < slots.Count; i++)
        {
            slots[i].Object.Active = i < all.Count;
            if (i < all.Count) slots[i].Show(all[i]).icon.SetQuantity(GameContext.FormatNumber(all[i].value));
        }
    }

    public static IEnumerable<KeyValueItem> ItemsOf(CollectionDayReward reward)
    {
        yield return new((int)ItemTypeEnum.Gold, reward.gold);
        yield return new((int)ItemTypeEnum.ClanMedal, reward.medal);
        if (WarRune.Of(reward.rune) is { } rune) yield return new((int)rune.Kind, reward.runeAmount);
    }

    /// <summary>By the boss's id, 1 to 12.</summary>
    public static string PictureOf(int boss) => $"clan_boss_{Math.Clamp(boss, 1, 12)}";

    public static string DayName(int day) => day switch
    {
        <= 1 => ScriptLocalization.preparation,
        < 5 => ScriptLocalization.title_war_day_number.Replace("%{number}", $"{day - 1}"),
        _ => ScriptLocalization.endgame,
    };
}
