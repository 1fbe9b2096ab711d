namespace Quorvel.Game.Net;

// What these classes offer besides, and the game itself never calls.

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
