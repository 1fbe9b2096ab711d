namespace Quorvel.Game.Net;

/// <summary>A state that the server pushes: taken over unless this machine is further.</summary>
public sealed class SCGetClientData : SCMessage
{
    public ClientData? clientData;
    public int sequence;

    public override string GetEvent() => Events.CLIENT_DATA;

    public override void OnData()
    {
        if (sequence < CachePvp.sequence) return;
        Messages.Send(MessageID.ON_RECEIVE_CLIENT_DATA, clientData, this);
        // With the old number the next change would look older than what was taken over.
        CachePvp.sequence = sequence;
    }
}

/// <summary>The state without the public record.</summary>
public sealed class CSUpdateClientData(ClientData clientData) : CSMessage
{
    public ClientData clientData = clientData;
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
