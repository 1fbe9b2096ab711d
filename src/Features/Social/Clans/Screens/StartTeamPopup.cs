/*
 * Offers three ways into a clan: founding one, searching for one, or answering an invitation.
 * Enabling the screen hides the invitation button and panel, starts listening and then sends three
 * requests. Answers about invitations change the inbox, and the button, the count and the
 * published list are then brought in line with it.
 */
namespace Quorvel.Game.Social;

/// <summary>What a player without a clan sees: found one, look for one, or answer an invitation.</summary>
public sealed class StartTeamPopup : SubPopupTeamNonStack
{
    public SceneObject buttonInviteClan = null!, panelClanInvite = null!;
    public RedDot invitationCount = null!;

    private readonly ClanInbox _inbox = new();

    public void StartTeam()
    {
        if (!PopupStageManager.isWaiting) ClanScreens.Open<BuildTeamPopup>(closeCurrent: true);
    }

    public void SearchTeam()
    {
        if (!PopupStageManager.isWaiting) ClanScreens.Open<SearchTeamPopup>(closeCurrent: true);
    }

    public void ShowInvitations()
    {
        panelClanInvite.Active = true;
        _inbox.Publish(this);
    }

    protected override void OnEnable()
    {
        buttonInviteClan.Active = panelClanInvite.Active = false;
        Listen(ClanNews.LoadClanInvite, message => Change(() => _inbox.Take(message)));
        Listen(ClanNews.RejectedClanInvitation, message => Change(() => _inbox.Drop(message)));
        Listen(nameof(EventName.Clan.AcceptedClanInvitation), _ => ClanInbox.OnAccepted(panelClanInvite));
        new CSMyClanRequest().Send(false);
        new CSClanSuggestion().Send(false);
        new CSMyClanInvitation().Send(false);
    }

    /// <summary>
    /// The change must run first, since the count and the list are read after it. The button goes
    /// once the inbox is empty, while an opened panel stays as it is.
    /// </summary>
    private void Change(Action change)
    {
        change();
        ClanInvitations.MarkSeen();
        Messages.Send(ButtonBottomLeftHomeClan.ClanInvitationsSeen);
        buttonInviteClan.Active = _inbox.Clans.Count > 0;
        invitationCount.Count(_inbox.Clans.Count);
        _inbox.Publish(this);
    }
}
