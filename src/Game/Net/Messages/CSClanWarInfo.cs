namespace Quorvel.Game.Social;

/// <summary>Asks how the clan's war stands.</summary>
public sealed class CSClanWarInfo : CSMessage
{
    public override string GetEvent() => Net.Events.CLAN_WAR_INFO;
}
