namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public abstract partial class SeasonPassHeader<W>
{
    /// <summary>What autumn's screens call the same button.</summary>
    public void UpgradeTierBuyGem() => UpgradeTierByGem();
}
