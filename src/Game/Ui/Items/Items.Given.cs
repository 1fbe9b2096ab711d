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

public sealed partial class ItemInterface
{
    /// <summary>It takes the place of the stars.</summary>
    public ItemInterface ActiveCountdown(bool isOn)
    {
        (lCountdown.Object.Active, lStar.Object.Parent!.Active) = (isOn, !isOn);
        return this;
    }

    public ItemInterface SetCountdown(int hours, int minutes, int seconds)
    {
        lCountdown.Text = $"{hours:00}:{minutes:00}:{seconds:00}";
        return this;
    }

    private ItemInterface Cover(SceneObject mark, bool isOn)
    {
        goCover.Active = mark.Active = isOn;
        return this;
    }

    public ItemInterface SetLock(bool isOn) => Cover(goLocked, isOn);

    public ItemInterface SetRepairing(bool isOn) => Cover(goRepairing, isOn);

    public ItemInterface SetBanned() => Cover(goBanned, true);
}
