/*
 * Pairs an amount of engine blueprints with a star level or with a rarity. The obscured copies
 * turn into these records implicitly; each conversion builds a new object, so later changes to the
 * copy do not reach it.
 */
namespace Quorvel.Game.Net;

/// <summary>Engine blueprints of one star level.</summary>
public sealed class StarBlueprint
{
    public int star;
    public int quantity;

    /// <summary>
    /// Needed beside the constructor with values, which takes away the default one; both numbers
    /// then start at 0.
    /// </summary>
    public StarBlueprint()
    {
    }

    public StarBlueprint(int star, int quantity) => (this.star, this.quantity) = (star, quantity);

    public static implicit operator StarBlueprint(ObscuredStarBlueprint copy) => new(copy.star, copy.quantity);

    public override string ToString() => $"{nameof(StarBlueprint)}: Star: {star}, Quantity: {quantity}";
}

/// <summary>Engine blueprints of one rarity.</summary>
public sealed class RarityBlueprint
{
    public int rarity;
    public int quantity;

    public RarityBlueprint()
    {
    }

    public RarityBlueprint(int rarity, int quantity) => (this.rarity, this.quantity) = (rarity, quantity);

    public static implicit operator RarityBlueprint(ObscuredRarityBlueprint copy) => new(copy.rarity, copy.quantity);

    public override string ToString() => $"{nameof(RarityBlueprint)}: Rarity: {rarity}, Quantity: {quantity}";
}
