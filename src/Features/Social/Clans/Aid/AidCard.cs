namespace Quorvel.Game.Social;

/// <summary>The cards of one ship, drone or wing, as clan mates give them to each other.</summary>
public sealed record AidCard(HangarType Kind, int Number)
{
    private static readonly Dictionary<int, AidCard> ByItemType = new([
        .. Cards(HangarType.Aircraft, "Aircraft", [1, 2, 3, 6, 7, 8, 9, 10, 11, 12, 13, 14, 21, 22, 24, 25]),
        .. Cards(HangarType.Drone, "Drone", [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 19, 20, 22, 23]),
        .. Cards(HangarType.Wing, "Wing", [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 19, 20, 22, 23])]);

    /// <summary>How many the player has.</summary>
    public int Count => HangarShelf.Of(Kind).CardsOf(Number).Own;

    /// <summary>None for an item that nobody can ask for.</summary>
    public static AidCard? Of(int itemType) => ByItemType.GetValueOrDefault(itemType);

    public void Add(int cards) => Prefs.Together(() =>
    {
        var (count, why, where) = (Math.Max(0, Count + cards), Why_SourceSink.Clan, Where_SourceSink.Donate);
        if (Kind == HangarType.Aircraft) OrrinCacheGame.SetZizurShipCards(Number, count, why, where, $"{(AircraftTypeEnum)Number}");
        else if (Kind == HangarType.Wing) OrrinCacheGame.SetWingCards(Number, count, why, where, $"{(WingTypeEnum)Number}");
        else OrrinCacheGame.SetWingmanCards(Number, count, why, where, $"{(WingmanTypeEnum)Number}");
    });

    private static IEnumerable<KeyValuePair<int, AidCard>> Cards(HangarType kind, string name, int[] numbers) =>
        numbers.Select(number => KeyValuePair.Create((int)Enum.Parse<ItemTypeEnum>($"{name}{number}Card"), new AidCard(kind, number)));
}
