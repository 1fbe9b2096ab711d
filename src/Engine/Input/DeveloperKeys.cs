namespace Quorvel.Engine;

/// <summary>Keys that try something out. They act in the gallery only, never in a player's game.</summary>
public static class DeveloperKeys
{
    public static bool Act { get; set; }

    public static bool IsPressed(GameKey key) => Act && Input.IsPressed(key);
}
