namespace Quorvel.Game.Social;

/// <summary>One line that a player wrote.</summary>
public sealed class Chat
{
    public const int Clan = 0, World = 1, Private = 2, Local = 3;

    /// <summary>The room.</summary>
    public int type;

    public string? code;
    public string? name;
    public string? content;
}
