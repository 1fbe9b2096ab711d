/*
 * Carries an invitation to the server by the player's code and spreads the reply as a local event.
 */
namespace Quorvel.Game.Social;

/// <summary>Invites a player into the own clan.</summary>
public sealed class CSClanInvitation : CSMessage
{
    public string? member;

    public override string GetEvent() => Net.Events.CLAN_INVITATION;
}

public sealed class SCClanInvitation : SCMessage
{
    public const int NOT_IN_CLAN = 2, IS_MEMBER = 4, MEMBER_HAS_CLAN = 5, MEMBER_NOT_EXIST = 7, CLAN_NOT_EXIST = 10, FULL_MEMBER = 11, UNAUTHORITY = 12;

    public string? member;

    public override string GetEvent() => Net.Events.CLAN_INVITATION;

    /// <summary>
    /// Sent whatever the status is, so a listener must read Recipient to tell success from refusal.
    /// </summary>
    public override void OnData() => Messages.Send(new Message { Name = nameof(EventName.Clan.ClanInvitation), Sender = this, Recipient = status, Data = message });
}
