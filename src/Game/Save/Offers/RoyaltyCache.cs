namespace Quorvel.Game.Save;

/// <summary>The royalty membership. It cannot be bought yet, so nobody has it.</summary>
public static class RoyaltyCache
{
    public static bool IsSubscribedRoyaltyIce => false;
}
