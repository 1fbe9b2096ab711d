/*
 * Rolls the contents of each kind of chest into listReward; the openings hand these methods to
 * ChestKind.Claim. The table chests read their rows in index order and add them through a
 * ChestRoll, whose weights decide which card rows become a particular card. The engine chest
 * instead draws one engine under the pity promises.
 */
namespace Quorvel.Game.Meta;

// These chests roll their whole table, both halves.
public sealed partial class PopupLuckyBox
{
    private static readonly IReadOnlyList<float> ListWeightGoldenChest = ExtensionLuckyBox.UsualWeights,
        ListWeightMysticChest = ExtensionLuckyBox.UsualWeights;

    /// <summary>One weight for each type of the first tier, in their order; cards that drop in a level have the same odds.</summary>
    public static IReadOnlyList<float> ListWeightDiamondChest => ExtensionLuckyBox.EvenWeights;

    /// <summary>
    /// Each read makes a new ChestRoll around the same listReward, so RollLast can take its own and
    /// still append to the same rewards.
    /// </summary>
    private ChestRoll Roll => new(listReward, wishListLuckyBox);

    public void GetRandomRewardGold()
    {
        var (rows, roll) = (ChestRow.Golden, Roll with { Drones = ListWeightGoldenChest });
        roll.AddPlain(rows[0], RollsFirst(rows[0]) ? rows[0].First : rows[0].Second);
        // With a single row, 1..^1 would mean 1..0 and throw, and that row would be rolled again
        // as the last one.
        if (rows.Length == 1) return;
        roll.RandomRows(rows[1..^1]);
        RollLast(rows[^1]);
    }

    public void GetRandomRewardGem()
    {
        var (rows, roll) = (ChestRow.Mystic, Roll with { Ships = ListWeightMysticChest, Wings = ListWeightMysticChest });
        // In a lesson the ship row gives LessonAmount; when that is below 1, Add leaves the row
        // out.
        foreach (var row in rows[..^1]) roll.Add(row, row.Name == ChestRow.ShipCard && ExtensionLuckyBox.IsLesson ? ChestRow.LessonAmount : row.RollBetween());
        RollLast(rows[^1]);
    }

    public void GetRandomRewardGem1() =>
        (Roll with { Ships = ListWeightDiamondChest, Drones = ListWeightDiamondChest, Wings = ListWeightDiamondChest }).RandomRows(ChestRow.Diamond);

    /// <summary>
    /// Not a preview: each call also stores new pity counters, so it belongs only where the engine
    /// is really given.
    /// </summary>
    public void GetRandomRewardEngine() =>
        listReward.Add(EngineChests.DrawWithPity(GetEngineRarity(GameContext.MAXWORLD), GetEngineStar(GameContext.MAXWORLD)));

    public string GetRandomAircraftCard(IReadOnlyList<float> weights) => ExtensionLuckyBox.GetRandomAircraftCard(weights, wishListLuckyBox);

    public string GetRandomDroneCard(IReadOnlyList<float> weights) => ExtensionLuckyBox.GetRandomDroneCard(weights, wishListLuckyBox);

    public string GetRandomWingCard(IReadOnlyList<float> weights) => ExtensionLuckyBox.GetRandomWingCard(weights, wishListLuckyBox);

    public static EngineRarity GetEngineRarity(int maxWorld) => ExtensionLuckyBox.GetEngineRarity(maxWorld);

    public static int GetEngineStar(int maxWorld) => ExtensionLuckyBox.GetEngineStar(maxWorld);

    /// <summary>
    /// ChanceOfFirst is a fraction: 0.25 becomes 25, which is held against a whole number from
    /// Range(0, 100).
    /// </summary>
    private static bool RollsFirst(ChestRow row) => row.ChanceOfFirst * 100 >= Rng.Play.Range(0, 100);

    /// <summary>The last row pays its second amount or nothing.</summary>
    private void RollLast(ChestRow row) => Roll.AddPlain(row, RollsFirst(row) ? 0 : row.Second);
}
