namespace Quorvel.Game.Net;

/// <summary>All pilots of a player, and the experience that none of them has yet.</summary>
public sealed class ClientPilotData
{
    public PilotData[] listPilot = [];
    public int expPilot;
}
