namespace Quorvel.Game.Net;

/// <summary>This player's ship is in place: the duel may begin.</summary>
public sealed class CSPlayerReady : CSMessage
{
    public override string GetEvent() => Events.PLAYER_READY;
}

/// <summary>The same for a match of two against two.</summary>
public sealed class CSCoopPvPPlayerReady : CSMessage
{
    public override string GetEvent() => Events.COOP_PVP_READY;
}
