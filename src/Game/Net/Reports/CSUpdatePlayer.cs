namespace Quorvel.Game.Net;

/// <summary>The whole state of the player.</summary>
public sealed class CSUpdatePlayer(Player player, string deviceId, string why, string where) : CSMessage
{
    public string deviceId = deviceId;
    public string uniqueId = CachePvp.uniqueId;
    public string why = why;
    public string where = where;

    /// <summary>Right after a login the number stays, so that the server can compare.</summary>
    public int sequence = why == "SCValidateToken" ? CachePvp.sequence : ++CachePvp.sequence;

    public Player player = player;
    public AccountInfo accountInfo = new AccountInfo().Load("CSUpdatePlayer");
    public ClientData clientData = CacheGame.GetClientData();

    /// <summary>All that this save has, where the server may know more: from one that has given way.</summary>
    public Dictionary<string, int>? belongings = CachePvp.HeardEdition == Belongings.Edition ? null : Belongings.Whole;

    /// <summary>Of these.</summary>
    public int edition = Belongings.Edition;

    /// <summary>Those that wait for an answer, beside that: what they have brought goes with no save.</summary>
    public string[]? openRequests = CachePvp.HeardEdition == Belongings.Edition ? null : OpenRequests.Ids;

    /// <summary>Those that were answered: nobody waits any more for what they have brought, though this save may have heard once that it is owed.</summary>
    public string[]? settledRequests = CachePvp.HeardEdition == Belongings.Edition ? null : OpenRequests.Settled;

    public override string GetEvent() => Events.UPDATE_PLAYER;
}
