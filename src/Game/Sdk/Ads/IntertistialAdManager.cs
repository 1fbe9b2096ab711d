namespace Quorvel.Game.Sdk;

/// <summary>Asks for an advertisement between two screens. This version of the game shows none.</summary>
public static class IntertistialAdManager
{
    public enum Location { Unlock, Upgrade }

    public static void ShowIntertistial(Location location)
    {
    }
}
