/*
 * Sells two chests of ships and wings, the usual one for keys or gems and the grand one for more
 * gems. The button methods build a price and pass it to the inherited Buy together with a callback
 * that rolls the rewards. ChestRow.Mystic holds the rows of both chests, the usual one's in its
 * first half and the grand one's in its second, and each half is rolled with its own weights.
 */
using static Quorvel.Game.Meta.LuckyChestManager;

namespace Quorvel.Game.Meta;

/// <summary>Cards of ships and wings. The grand chest holds far more, and the rare ones as often as all others.</summary>
public sealed class UIMysticChest2024 : ALuckyBox
{
    public const int numKeyPrice = 1, numGemPrice = 30, numGemPrice2 = 320;

    private static readonly IReadOnlyList<float> ListWeightAircraft1 = ExtensionLuckyBox.UsualWeights, ListWeighWing1 = ExtensionLuckyBox.UsualWeights;
    private static readonly IReadOnlyList<float> ListWeightAircraft2 = ExtensionLuckyBox.EvenWeights, ListWeighWing2 = ExtensionLuckyBox.EvenWeights;

    public Label lPrice1Key = null!, lPrice10Key = null!, lPrice1Gem = null!, lPrice10Gem = null!, lPrice1Gem_2 = null!, lPrice10Gem_2 = null!;
    public SceneObject btnKeyBig = null!, btnKeySmall = null!, btnBigGem = null!, btnSmallGem = null!;

    protected override ChestKind Kind => ChestKind.Mystic;

    /// <summary>
    /// Rows of one chest. With 8 rows it is 4, so the grand chest starts at row 4.
    /// </summary>
    private static int total => ChestRow.Mystic.Length / 2;

    protected override void OnWake()
    {
        ShowPrices(lPrice1Key, lPrice10Key, numKeyPrice);
        ShowPrices(lPrice1Gem, lPrice10Gem, numGemPrice);
        ShowPrices(lPrice1Gem_2, lPrice10Gem_2, numGemPrice2);
    }

    public override void UpdateUI() => Kind.ShowButtons(btnKeySmall, btnKeyBig, btnSmallGem, btnBigGem);

    public void Buy1WithKey() => BuyUsual(1, ChestPrice.Keys(Kind, numKeyPrice, Why_SourceSink.MysticChest1));

    public void Buy10WithKey() => BuyUsual(Ten, ChestPrice.Keys(Kind, Ten * numKeyPrice, Why_SourceSink.MysticChest10));

    public void Buy1WithGem() => BuyUsual(1, ChestPrice.Gems(numGemPrice, Why_SourceSink.MysticChest1, Where_SourceSink.LuckyBox, "Open 1 chest I"));

    public void Buy10WithGem() =>
        BuyUsual(Ten, ChestPrice.Gems(Ten * numGemPrice, Why_SourceSink.MysticChest10, Where_SourceSink.LuckyBox, "Open 10 chest I"));

    public void Buy1WithGem2() => BuyGrand(1, Why_SourceSink.MysticChest1New);

    public void Buy10WithGem2() => BuyGrand(Ten, Why_SourceSink.MysticChest10New);

    public void GetRandomRewardKey()
    {
        var (rows, roll) = (ChestRow.Mystic[..total], Roll with { Ships = ListWeightAircraft1, Wings = ListWeighWing1 });
        // In the lesson these rows give the fixed LessonAmount instead of a rolled one, so their
        // amounts are known beforehand. The last row is left out here and goes by chance even
        // then.
        foreach (var row in rows[..^1]) roll.Add(row, ExtensionLuckyBox.IsLesson ? ChestRow.LessonAmount : row.RollBetween());
        roll.PercentRow(rows[^1]);
    }

    public void GetRandomRewardGem2()
    {
        // The upper bound is twice total, not the table's end, so both chests have equally many
        // rows.
        var (rows, roll) = (ChestRow.Mystic[total..(2 * total)], Roll with { Ships = ListWeightAircraft2, Wings = ListWeighWing2 });
        roll.RandomRows(rows[..^1]);
        roll.PercentRow(rows[^1]);
    }

    /// <summary>
    /// Keys and the cheaper gem price lead to the same roll; they differ in the price alone.
    /// </summary>
    private void BuyUsual(int n, ChestPrice price) =>
        Buy(price, () => GetRewardsChest(n, GetRandomRewardKey, Why_SourceSink.MysticChest), ChestType.GemChest, 0);

    /// <summary>
    /// One reason serves both price and rewards here, unlike in BuyUsual. Three chests would cost 3
    /// * 320 = 960 gems.
    /// </summary>
    private void BuyGrand(int n, Why_SourceSink why) =>
        Buy(ChestPrice.Gems(n * numGemPrice2, why, Where_SourceSink.LuckyBox, $"Open {n} chest II"), () => GetRewardsChest(n, GetRandomRewardGem2, why),
            ChestType.GemChest, 1);
}
