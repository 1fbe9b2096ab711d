namespace Quorvel.Server;

/// <summary>What a game says of itself when it asks to be let in.</summary>
public sealed class LoginAsked
{
    public string? token;
    public string? deviceId;
    public string? uniqueId;

    /// <summary>The number of the game's save; 0 is a game that has none.</summary>
    public int sequence;
}
