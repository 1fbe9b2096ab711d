/*
 * Refuses an invitation from a player for whom ChatRooms finds no clan, naming the asked member
 * back in the reply, and returns null for one who has a clan.
 */
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>Tells somebody without a clan why they cannot invite.</summary>
public sealed class ClanInvitations : Feature
{
    public override IEnumerable<Handler> Handlers() => [new Reply<Asked>(Events.CLAN_INVITATION, Invite)];

    private Answer? Invite(long me, Asked asked)
    {
        if (Server.Get<ChatRooms>().ClanOf(me) != null) return null;
        return new SCClanInvitation { status = SCClanInvitation.NOT_IN_CLAN, message = ChatRooms.NoClan, member = asked.member };
    }

    private sealed record Asked(string? member);
}
