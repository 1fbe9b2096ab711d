namespace Quorvel.Game.Social;

/// <summary>Asks for the members of a clan.</summary>
public sealed class CSClanMember : CSMessage
{
    public long clanId;
    public int version = 1;

    public override string GetEvent() => Net.Events.CLAN_MEMBER;
}
