namespace Quorvel.Game.Modes;

/// <summary>The map of the tower as it is here, or the question for the one that the server keeps.</summary>
public sealed class CSMapClimbTower(int status, QuibCacheGame.ClientMapData client) : CSMessage
{
    public const int SENDS = 0;
    public const int ASKS = 1;

    public int status = status;
    public QuibCacheGame.ClientMapData client = client;

    public override string GetEvent() => Net.Events.MAP_CLIMB_TOWER_HOME_UPDATE;
}
