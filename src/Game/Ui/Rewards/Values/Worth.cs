namespace Quorvel.Game.Ui;

/// <summary>How much is made of what the player gets: its rarity, 1 to 7 as the slots' colours have it, and the light that belongs to it.</summary>
public readonly record struct Worth(int Rarity) : IComparable<Worth>
{
    public const int Plain = 1, Good = 2, Rare = 3, Epic = 4, Legendary = 5, Immortal = 6, Holy = 7;

    /// <summary>What a grand chest brings, and what only the dearest does.</summary>
    private const int ManyCards = 20, MostCards = 100;

    private static readonly Colour[] Lights =
    [
        Colour.Parse("9FB4E0"), Colour.Parse("62E08C"), Colour.Parse("4FB0FF"), Colour.Parse("B56BFF"), Colour.Parse("FFA42E"), Colour.Parse("FF4E5E"),
        Colour.Parse("FFD25A"),
    ];

    public Colour Light => Lights[Math.Clamp(Rarity, Plain, Holy) - 1];

    public static Worth Of(IReward reward) => new(reward switch
    {
        BaseEngine engine => (int)engine.Rarity,
        HangarUnit or ShipReward => Legendary,
        PilotReward pilot => Rare + PilotSheetSource.Get((int)pilot.data.type).rarity,
        RewardInfo item when HangarUnit.IsKind(item) => Legendary,
        RewardInfo item when (ItemTypeEnum)item == ItemTypeEnum.Engine && item.data.ToEngine() is { } engine => (int)engine.Rarity,
        RewardInfo { rewardAmount: >= ManyCards } item when HangarUnit.OfCard(item) != null => item.rewardAmount < MostCards ? Epic : Legendary,
        RewardInfo item when HangarUnit.OfCard(item) != null => Rare,
        RewardInfo item when (ItemTypeEnum)item is ItemTypeEnum.AircraftGeneralCard or ItemTypeEnum.DroneGeneralCard or ItemTypeEnum.WingGeneralCard =>
            item.rewardAmount < ManyCards ? Epic : Legendary,
        _ => Plain,
    });

    /// <summary>A ship, drone, wing or pilot himself rather than something for them.</summary>
    public static bool IsNewcomer(IReward reward) =>
        reward is HangarUnit or ShipReward or PilotReward || (reward is RewardInfo item && HangarUnit.IsKind(item));

    /// <summary>The letters' own colours: blue B, violet A, gold and orange up to SSS, red X, and white gold at the very top.</summary>
    public static Worth Of(Rank rank) => new(rank switch
    {
        <= Rank.C => Good,
        Rank.B => Rare,
        Rank.A => Epic,
        <= Rank.SSS => Legendary,
        < Rank.X6 => Immortal,
        _ => Holy,
    });

    /// <summary>The best of several; of none it is plain.</summary>
    public static Worth Best(IReadOnlyList<IReward> rewards)
    {
        var best = new Worth(Plain);
        foreach (var reward in rewards)
            if (Of(reward) is var worth && worth.CompareTo(best) > 0) best = worth;
        return best;
    }

    /// <summary>For a moment that is never dull, as a present's.</summary>
    public Worth AtLeast(int rarity) => new(Math.Max(Rarity, rarity));

    public int CompareTo(Worth other) => Rarity.CompareTo(other.Rarity);
}
