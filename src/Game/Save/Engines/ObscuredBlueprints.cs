/*
 * Wraps the two kinds of stored blueprint records as items that an inventory cell can draw. The
 * implicit conversions copy the numbers, so changing a wrapper does not change the record or the
 * save. When handed to EngineWorkshop as material, one object stands for one copy, whatever its
 * quantity says.
 */
namespace Quorvel.Game.Save;

/// <summary>A stack of blueprints of one rarity, as the inventory shows it.</summary>
public sealed class ObscuredRarityBlueprint(int rarity, int quantity) : IItemData
{
    /// <summary>
    /// The initializer reads the constructor's parameter, the methods read this field, so a later
    /// change to it shows in the cell and in clones.
    /// </summary>
    public int rarity = rarity;
    public int quantity = quantity;

    public static implicit operator ObscuredRarityBlueprint(RarityBlueprint record) => new(record.rarity, record.quantity);

    public IItemData Clone() => new ObscuredRarityBlueprint(rarity, quantity);

    /// <summary>
    /// The cell's level label is used for the quantity.
    /// </summary>
    public void ToUI(ItemInterface cell) => cell.Reset().SetIcon(SpriteNameConst.RARITY_BLUEPRINT).SetEngineRarity(rarity).SetLevel(quantity);

    public override string ToString() => $"{nameof(ObscuredRarityBlueprint)} Rarity: {rarity}, Quantity: {quantity}";
}

/// <summary>A stack of blueprints of one star level, as the inventory shows it.</summary>
public sealed class ObscuredStarBlueprint(int star, int quantity) : IItemData
{
    public int star = star;
    public int quantity = quantity;

    public static implicit operator ObscuredStarBlueprint(StarBlueprint record) => new(record.star, record.quantity);

    public IItemData Clone() => new ObscuredStarBlueprint(star, quantity);

    /// <summary>
    /// A star blueprint has no rarity, so the star picture of Uncommon is borrowed.
    /// </summary>
    public void ToUI(ItemInterface cell) =>
        cell.Reset().SetIcon(SpriteNameConst.STAR_BLUEPRINT).SetStar(star, HangarValue.GetEngineStarSprite(EngineRarity.Uncommon)).SetStarColor(0, 0, 0, 1)
            .SetLevel(quantity);

    public override string ToString() => $"{nameof(ObscuredStarBlueprint)} Star: {star}, Quantity: {quantity}";
}
