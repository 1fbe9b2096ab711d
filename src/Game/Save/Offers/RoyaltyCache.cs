namespace Quorvel.Game.Save;

/// <summary>The royalty memberships. They cannot be bought yet, so nobody has one.</summary>
public static class RoyaltyCache
{
    public static bool IsSubscribedRoyaltyFire { get; set; }

    public static bool IsSubscribedRoyaltyIce { get; set; }

    /// <summary>Gems are on sale: 1 with the blue badge, 2 with the red one.</summary>
    public static int SaleGemStatus { get; set; }
}
