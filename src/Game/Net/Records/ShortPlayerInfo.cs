namespace Quorvel.Game.Social;

/// <summary>As much of a player as a row of a list shows.</summary>
public sealed class ShortPlayerInfo
{
    public string? name, code, avatar;
    public int frameId;
}

/// <summary>Asks for another player's profile.</summary>
public sealed class CSPlayerInfo : CSMessage
{
    public string? code;

    public override string GetEvent() => Net.Events.PLAYER_INFO;
}
