namespace Quorvel.Game.Meta;

/// <summary>The lucky boxes. They cannot be opened yet, so no free one waits.</summary>
public sealed partial class PopupLuckyBox
{
    public static bool hasFreeGoldChest { get; set; }

    /// <summary>One weight for each type of the first tier, in their order; cards that drop in a level have the same odds.</summary>
    public static IReadOnlyList<float> ListWeightDiamondChest { get; } = [.. Enumerable.Repeat(300f, 16)];
}
