namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Inventory
{
    public int CountListItem => CountItem;

    public Inventory RemoveItem(ItemHolder holder)
    {
        _listItem.Remove(holder);
        return With(holder.Dispose);
    }
}
