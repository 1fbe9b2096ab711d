namespace Quorvel.Game.Save;

/// <summary>The royalty memberships. They cannot be bought yet, so nobody has one.</summary>
public static class RoyaltyCache
{
    public static bool IsSubscribedRoyaltyFire { get; set; }

    public static bool IsSubscribedRoyaltyIce { get; set; }
}
