namespace Quorvel.Game.Social;

/// <summary>Requests and invitations also come and go while the line is broken.</summary>
public sealed class ClanReconnection : IReConnect
{
    public void OnReConnect()
    {
        if (ClanRoles.IsLeader) new CSClanMemberRequest(CachePvp.clanId).Send(false);
        else new CSMyClanInvitation().Send(false);
    }
}
