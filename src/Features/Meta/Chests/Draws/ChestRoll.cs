namespace Quorvel.Game.Meta;

/// <summary>Rolls rows of a chest's table into a list. A kind of card without weights is left to the collector, and knows no wishes.</summary>
public sealed record ChestRoll(List<IReward> Into, WishListLuckyBox? WishList)
{
    public IReadOnlyList<float>? Ships { get; init; }
    public IReadOnlyList<float>? Drones { get; init; }
    public IReadOnlyList<float>? Wings { get; init; }

    public void RandomRows(IEnumerable<ChestRow> rows)
    {
        foreach (var row in rows) Add(row, row.RollBetween());
    }

    public void PercentRow(ChestRow row) => AddPlain(row, row.RollEither());

    /// <summary>A card row becomes the card that is drawn for it.</summary>
    public void Add(ChestRow row, int amount)
    {
        if (amount >= 1) Into.Add(new RewardInfo(NameOf(row), amount));
    }

    public void AddPlain(ChestRow row, int amount)
    {
        if (amount >= 1) Into.Add(new RewardInfo(row.Name, amount));
    }

    private string NameOf(ChestRow row) => row.Name switch
    {
        ChestRow.ShipCard when Ships != null => ExtensionLuckyBox.GetRandomAircraftCard(Ships, WishList),
        ChestRow.DroneCard when Drones != null => ExtensionLuckyBox.GetRandomDroneCard(Drones, WishList),
        ChestRow.WingCard when Wings != null => ExtensionLuckyBox.GetRandomWingCard(Wings, WishList),
        _ => row.Name,
    };
}
