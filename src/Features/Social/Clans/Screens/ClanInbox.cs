namespace Quorvel.Game.Social;

/// <summary>What is open between a player without a clan and the clans: their invitations, and the player's requests.</summary>
public sealed partial class ClanInbox
{
    /// <summary>Those that have invited the player.</summary>
    public List<ClanInfo> Clans { get; private set; } = [];

    public static void OnAccepted(SceneObject panel)
    {
        panel.Active = false;
        new CSMyClan().Send(false);
    }

    public void Take(Message<List<ClanInfo>?> message)
    {
        if (message.Recipient == SCMessage.SUCCESS) Clans = [.. message.Data ?? []];
    }

    public void Drop(Message<long> message) => Clans.RemoveAll(clan => clan.id == message.Data);

    public void Publish(object sender) => Messages.Send(ClanNews.LoadedClanInvite, Clans, sender);
}
