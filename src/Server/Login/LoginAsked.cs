namespace Quorvel.Server;

/// <summary>What a game says of itself when it asks to be let in.</summary>
public sealed class LoginAsked
{
    public string? token;
    public string? deviceId;
    public string? uniqueId;

    /// <summary>Made once and kept with the save, wherever that lies. Older games have none.</summary>
    public string? installation;

    /// <summary>Another one for the same installation is a copy of its folder.</summary>
    public string? place;

    /// <summary>Which copy of the save it is. Older games do not say.</summary>
    public string? copy;

    /// <summary>The number that this server's copy had when that one was let in last. Older games do not say, nor does one that has not been here.</summary>
    public int? followed;

    /// <summary>What the player was called last. No proof of anything.</summary>
    public string? code;

    /// <summary>The code of a profile, from a game whose token holds no longer.</summary>
    public string? facebookId;

    /// <summary>The number of the game's save; 0 is a game that has none.</summary>
    public int sequence;

    /// <summary>What the player has bought and taken, wherever that was: see <see cref="BelongingsBook"/>. Older games do not say.</summary>
    public Dictionary<string, int>? belongings;

    /// <summary>Of these: each save that takes another's place has a higher one. Older games do not say.</summary>
    public int? edition;
}
