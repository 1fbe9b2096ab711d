namespace Quorvel.Game.Data;

/// <summary>Which cards there are. The n-th card of a list belongs to the n-th type of its kind.</summary>
public static class CardManager
{
    public static readonly IReadOnlyList<AircraftTypeEnum> AircraftTypeEnumsTier1 =
        Array.ConvertAll([1, 2, 3, 6, 7, 8, 9, 10, 11, 12, 13, 14, 21, 22, 24, 25], number => (AircraftTypeEnum)number);

    public static readonly IReadOnlyList<WingmanTypeEnum> WingmanTypeEnumsTier1 =
        Array.ConvertAll([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 19, 20, 22, 23], number => (WingmanTypeEnum)number);

    public static readonly IReadOnlyList<WingTypeEnum> WingTypeEnumsTier1 =
        Array.ConvertAll([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 19, 20, 22, 23], number => (WingTypeEnum)number);

    public static readonly IReadOnlyList<ItemTypeEnum> CardAirCraft = Cards("Aircraft", AircraftTypeEnumsTier1.Select(type => (int)type));
    public static readonly IReadOnlyList<ItemTypeEnum> CardDrone = Cards("Drone", WingmanTypeEnumsTier1.Select(type => (int)type));
    public static readonly IReadOnlyList<ItemTypeEnum> CardWing = Cards("Wing", WingTypeEnumsTier1.Select(type => (int)type));

    // Early rewards leave out the strong ones.
    public static readonly IReadOnlyList<ItemTypeEnum> CardAirCraft_NoAcientTitan = [.. CardAirCraft.Take(10)];
    public static readonly IReadOnlyList<ItemTypeEnum> CardDrone_NoStarLight = [.. CardDrone.Take(9)];
    public static readonly IReadOnlyList<ItemTypeEnum> CardWing_NoAtermis = [.. CardWing.Take(6)];

    public static readonly IReadOnlyList<ItemTypeEnum> AllCard = GetAllCard();
    public static readonly IReadOnlyList<ItemTypeEnum> AllCardGeneral =
        [ItemTypeEnum.AircraftGeneralCard, ItemTypeEnum.DroneGeneralCard, ItemTypeEnum.WingGeneralCard];

    /// <summary>One weight for each type of the first tier, all alike.</summary>
    public static IReadOnlyList<float> EvenWeights { get; } = [.. Enumerable.Repeat(300f, 16)];

    /// <summary>A card that is newer than the list of weights is as rare as the last one in it.</summary>
    public static float WeightAt(IReadOnlyList<float> weights, int place) => weights[Math.Min(place, weights.Count - 1)];

    public static List<ItemTypeEnum> GetAllCard() => [.. CardAirCraft, .. CardDrone, .. CardWing];

    private static ItemTypeEnum[] Cards(string kind, IEnumerable<int> types) =>
        types.Select(type => Enum.Parse<ItemTypeEnum>($"{kind}{type}Card")).ToArray();
}
