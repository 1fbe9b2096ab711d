namespace Quorvel.Game.Net;

/// <summary>Engine blueprints of one star level.</summary>
public sealed class StarBlueprint
{
    public int star;
    public int quantity;
}

/// <summary>Engine blueprints of one rarity.</summary>
public sealed class RarityBlueprint
{
    public int rarity;
    public int quantity;
}
