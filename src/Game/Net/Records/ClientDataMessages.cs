/*
 * Sends the player's state under a rising sequence number; the answer needs no handling.
 */
namespace Quorvel.Game.Net;

/// <summary>The state without the public record.</summary>
public sealed class CSUpdateClientData(ClientData clientData) : CSMessage
{
    public ClientData clientData = clientData;
    /// <summary>
    /// Building the message already raises the shared counter, sent or not: 7 becomes 8, and
    /// SCGetClientData then ignores pushes below 8.
    /// </summary>
    public int sequence = ++CachePvp.sequence;

    public override string GetEvent() => Events.UPDATE_CLIENT_DATA;
}

public sealed class SCUpdateClientData : SCMessage
{
    public override string GetEvent() => Events.UPDATE_CLIENT_DATA;

    public override void OnData()
    {
    }
}
