/*
 * Ties the item type of a card to the ship, drone or wing it belongs to, and changes the player's
 * count of it. The table is built once from the lists of CardManager and read through Of. Count
 * reads from the hangar shelf, and Add writes the new total through OrrinCacheGame.
 */
namespace Quorvel.Game.Social;

/// <summary>The cards of one ship, drone or wing, as clan mates give them to each other.</summary>
public sealed record AidCard(HangarType Kind, int Number)
{
    private static readonly Dictionary<int, AidCard> ByItemType = new([
        .. Cards(HangarType.Aircraft, CardManager.CardAirCraft, CardManager.AircraftTypeEnumsTier1.Select(type => (int)type)),
        .. Cards(HangarType.Drone, CardManager.CardDrone, CardManager.WingmanTypeEnumsTier1.Select(type => (int)type)),
        .. Cards(HangarType.Wing, CardManager.CardWing, CardManager.WingTypeEnumsTier1.Select(type => (int)type))]);

    /// <summary>How many the player has.</summary>
    public int Count => HangarShelf.Of(Kind).CardsOf(Number).Own;

    /// <summary>None for an item that nobody can ask for.</summary>
    public static AidCard? Of(int itemType) => ByItemType.GetValueOrDefault(itemType);

    public void Add(int cards) => Prefs.Together(() =>
    {
        // The setters take the new total, not the difference. A negative number takes cards away,
        // but not below zero: 2 cards and -3 give 0.
        var (count, why, where) = (Math.Max(0, Count + cards), Why_SourceSink.Clan, Where_SourceSink.Donate);
        if (Kind == HangarType.Aircraft) OrrinCacheGame.SetZizurShipCards(Number, count, why, where, $"{(AircraftTypeEnum)Number}");
        else if (Kind == HangarType.Wing) OrrinCacheGame.SetWingCards(Number, count, why, where, $"{(WingTypeEnum)Number}");
        else OrrinCacheGame.SetWingmanCards(Number, count, why, where, $"{(WingmanTypeEnum)Number}");
    });

    /// <summary>
    /// Pairs by position and stops at the shorter list, so both lists must keep the same order.
    /// </summary>
    private static IEnumerable<KeyValuePair<int, AidCard>> Cards(HangarType kind, IEnumerable<ItemTypeEnum> cards, IEnumerable<int> numbers) =>
        cards.Zip(numbers, (card, number) => KeyValuePair.Create((int)card, new AidCard(kind, number)));
}
