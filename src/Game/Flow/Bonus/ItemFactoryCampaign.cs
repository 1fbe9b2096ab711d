using System.Reflection;

namespace Quorvel.Game.Flow;

/// <summary>The bonus cards of the level going on, by their numbers.</summary>
public static class ItemFactoryCampaign
{
    private const int CardsOfCampaign = 15;

    private static readonly Dictionary<int, Type> dicItemBonus = GetMapItemBonus();
    private static readonly Dictionary<int, ItemBonus> Cards = [];

    public static ItemBonus GetItem(int index) =>
        Cards.TryGetValue(index, out var card) ? card : Cards[index] = (ItemBonus)Activator.CreateInstance(dicItemBonus[index])!;

    /// <summary>Only an endless run has them all.</summary>
    public static List<int> GetListItemAvailable() => [.. Enumerable.Range(1, ModeRules.Now.DealsAllCards ? dicItemBonus.Count : CardsOfCampaign)];

    public static Dictionary<int, Type> GetMapItemBonus() =>
        Classes.Marked<IdAttribute>().Where(type => type.IsSubclassOf(typeof(ItemBonus))).ToDictionary(type => type.GetCustomAttribute<IdAttribute>()!.id);

    /// <summary>No card has been picked yet.</summary>
    public static void Clear() => Cards.Clear();
}
