namespace Quorvel.Game.Ui;

/// <summary>Something that lies in an inventory and draws itself into its cell.</summary>
public interface IItemData
{
    IItemData Clone();

    void ToUI(ItemInterface cell);
}
