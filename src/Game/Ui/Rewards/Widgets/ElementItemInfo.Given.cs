namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class ElementItemInfo
{
    public void UpdateQuantity(int amount)
    {
        quantity = amount;
        lQuantity?.Number = amount;
    }

    /// <summary>What a tap does is for the screen to say.</summary>
    public void OnClickItem() { }
}
