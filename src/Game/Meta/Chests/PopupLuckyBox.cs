namespace Quorvel.Game.Meta;

/// <summary>The lucky boxes. They cannot be opened yet, so no free one waits.</summary>
public sealed partial class PopupLuckyBox
{
    public static bool hasFreeGoldChest { get; set; }
}
