namespace Quorvel.Game.Meta;

/// <summary>One line of a chest's table: a reward and the two ends of its amount.</summary>
public sealed record ChestRow(string Name, int First, float ChanceOfFirst, int Second)
{
    public const string ShipCard = nameof(ItemTypeEnum.AircraftRandomCard), DroneCard = nameof(ItemTypeEnum.DroneRandomCard),
        WingCard = nameof(ItemTypeEnum.WingRandomCard);

    public static ChestRow[] Golden => Read(LuckyBoxGoldSheetSource.GetDictionary().Values);

    public static ChestRow[] Mystic => Read(LuckyBoxGemSheetSource.GetDictionary().Values);

    public static ChestRow[] Diamond => Read(LuckyBoxGem1SheetSource.GetDictionary().Values);

    /// <summary>What a new pilot lacks to evolve his first ship: the lesson's chest holds just that.</summary>
    public static int LessonAmount => RankSheetSource.Get(2).card_evolve - OrrinCacheGame.GetZizurShipCards((int)AircraftTypeEnum.BataFD);

    /// <summary>Anything from the first amount to the second.</summary>
    public int RollBetween() => Rng.Play.Range(First, Second + 1);

    /// <summary>The first amount by its chance, else the second.</summary>
    public int RollEither() => ChanceOfFirst >= Rng.Play.Range(0f, 1f) ? First : Second;

    private static ChestRow[] Read(IEnumerable<IChestTableRow> rows) =>
        [.. rows.OrderBy(row => row.index).Select(row => new ChestRow(row.name, row.amount_1, row.percent_1, row.amount_2))];
}
