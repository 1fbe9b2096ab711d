/*
 * Sells one chest at a time, showing gemPrice, or 0 while the player has a diamond key. Buy hands
 * GetRewardChest to the base class as the claim, which draws the Diamond rows with the same
 * weights for ships, drones and wings.
 */
using static Quorvel.Game.Meta.LuckyChestManager;

namespace Quorvel.Game.Meta;

/// <summary>The greatest chest: heaps of cards of all three kinds.</summary>
public sealed class UIDiamondChest2024 : ALuckyBox
{
    public const int gemPrice = 1999;

    private static readonly IReadOnlyList<float> ListWeigh = ExtensionLuckyBox.UsualWeights;

    public Label lPriceGem = null!;

    protected override ChestKind Kind => ChestKind.Diamond;

    public override void UpdateUI() => lPriceGem.Text = GameContext.FormatNumber(PopupLuckyBox2024.Diamond < 1 ? gemPrice : 0);

    public void Buy() => Buy(ChestPrice.Diamond(gemPrice), GetRewardChest, ChestType.GemChest1, 1);

    public void GetRewardChest() =>
        GetRewardsChest(1, () => (Roll with { Ships = ListWeigh, Drones = ListWeigh, Wings = ListWeigh }).RandomRows(ChestRow.Diamond),
            Why_SourceSink.DiamondChest);
}
