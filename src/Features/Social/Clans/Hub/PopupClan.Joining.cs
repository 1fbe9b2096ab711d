/*
 * Handles join requests to the own clan, inviting a player by code, and the invitations a player
 * receives. Server answers go into listPlayerJoinRequest, _inbox or playerFound, and the panels
 * and buttons are set from those. Inviting takes two steps: bFindMemberInvite asks for a player,
 * OnPlayerInfo keeps the one found, and bSendMemberInvite sends that player's code.
 */
using System.Collections;

namespace Quorvel.Game.Social;

public sealed partial class PopupClan
{
    private const float SearchHeight = 377, HeightWithFound = 514;

    public SceneObject panelRequest = null!, buttonRequestActive = null!, buttonRequestDeactive = null!;
    public SceneObject panelInvite = null!, buttonFindInviteMember = null!, buttonFindInviteMemberDeactive = null!, buttonSendInviteMember = null!,
        buttonSendInviteMemberDeactive = null!;
    public TextInput inputFindMember = null!;
    public Picture sBackgroundInviteMember = null!;
    public ItemFindMemberClan itemInviteMember = null!;
    public SceneObject buttonInviteClan = null!, panelClanInvite = null!;

    private readonly ClanInbox _inbox = new();
    private List<Player> listPlayerJoinRequest = [];
    /// <summary>
    /// Stays after the panel closes, but the send button comes back only once a new search has
    /// replaced it.
    /// </summary>
    private Player? playerFound;

    private List<ClanInfo> listClanInvite => _inbox.Clans;

    public void OnLoadJoinRequest(Message<List<Player>?> message)
    {
        // An answer that arrives while another tab is in front is dropped.
        if (message.Recipient != SCMessage.SUCCESS || !IsMyClanShown) return;

        listPlayerJoinRequest = message.Data ?? [];
        Run(PublishRequests());
    }

    public void bRequest()
    {
        panelRequest.Active = true;
        Run(PublishRequests());
    }

    public void bBackPanelJoinRequest() => panelRequest.Active = false;

    public void ConfirmJoinRequest(string code)
    {
        TakeOut(listPlayerJoinRequest, code);
        OfferRequests(listPlayerJoinRequest.Count > 0);
    }

    public void bInvite()
    {
        // A second tap while the panel is open must not wipe the code already typed.
        if (panelInvite.Active) return;

        (panelInvite.Active, inputFindMember.Text) = (true, "");
        OfferInviting(buttonFindInviteMember);
    }

    public void bCancelInviteMember() => panelInvite.Active = false;

    public void OnChangeInputInviteMember() => OfferInviting(buttonFindInviteMember);

    public void bFindMemberInvite()
    {
        var hasCode = inputFindMember.Text.Length > 0;
        // With a code typed the find button greys out until OnPlayerInfo answers or the input
        // changes; without one it stays usable.
        OfferInviting(hasCode ? buttonFindInviteMemberDeactive : buttonFindInviteMember);
        if (hasCode) new CSPlayerInfo { code = inputFindMember.Text }.Send(false);
        else ClanRefusals.Tell(ScriptLocalization.msg_code_invalid);
    }

    public void OnPlayerInfo(Message<Player?> message)
    {
        // Only an SCMessage with a status other than SUCCESS counts as a failure; a null sender
        // passes as fine.
        var isFine = message.Sender is not SCMessage { status: not SCMessage.SUCCESS };
        var found = isFine ? message.Data : null;
        if (!panelInvite.Active)
        {
            // With the invite panel closed the same news opens a profile, unless one is on top
            // already.
            if (!PopupStageManager.isTop(typeof(PopupShowProfile))) ClanUtil.ShowProfile(found, showClanButton: true);
            return;
        }
        OfferInviting(found == null ? buttonFindInviteMember : buttonSendInviteMember);
        // No player in a fine answer means the code is unknown; after a failed one the player sees
        // the general error.
        if (found != null) itemInviteMember.SetData(playerFound = found);
        else ClanRefusals.Tell(isFine ? ScriptLocalization.msg_player_not_exist : ScriptLocalization.error);
    }

    public void bSendMemberInvite()
    {
        // Stays grey until the input changes, another search ends or the panel is opened anew, so
        // one search sends one invitation.
        OfferInviting(buttonSendInviteMemberDeactive);
        new CSClanInvitation(playerFound?.code).Send(false);
    }

    public void OnClanInvitation(Message message) => ClanRefusals.TellOutcome(message.Sender as SCMessage, ScriptLocalization.success);

    public void OnLoadClanInvite(Message<List<ClanInfo>?> message)
    {
        // Must come first: listClanInvite reads straight from the inbox.
        _inbox.Take(message);
        buttonInviteClan.Active = listClanInvite.Count > 0 && IsMyClanShown;
    }

    public void bInviteClan()
    {
        panelClanInvite.Active = true;
        _inbox.Publish(this);
    }

    public void bBackClanInvite() => panelClanInvite.Active = false;

    public void OnAcceptedClanInvitation(Message message)
    {
        HideMyClanTab();
        ClanInbox.OnAccepted(panelClanInvite);
    }

    public void OnRejectedClanInvitation(Message<long> message)
    {
        // The message carries the clan's id, so the card closes only if it shows that very clan.
        if (m_ci_view?.id == message.Data) bBackClanInfo();
        _inbox.Drop(message);
        buttonInviteClan.Active = listClanInvite.Count > 0 && IsMyClanShown;
        _inbox.Publish(this);
    }

    private IEnumerator PublishRequests()
    {
        // The frame's wait lets a panel that was just switched on set itself up before the list is
        // sent.
        yield return null;
        Messages.Send(ClanNews.LoadedJoinRequest, listPlayerJoinRequest, this);
        OfferRequests(listPlayerJoinRequest.Count > 0);
    }

    private void OfferRequests(bool hasSome) => (buttonRequestActive.Active, buttonRequestDeactive.Active) = (hasSome, !hasSome);

    private void OfferInviting(SceneObject offered)
    {
        // All four go off first, so just the offered one remains. Either send button also shows
        // the found player and stretches the background from 377 to 514.
        Hide(buttonFindInviteMember, buttonFindInviteMemberDeactive, buttonSendInviteMember, buttonSendInviteMemberDeactive);
        var hasFound = offered == buttonSendInviteMember || offered == buttonSendInviteMemberDeactive;
        (offered.Active, itemInviteMember.Object.Active) = (true, hasFound);
        sBackgroundInviteMember.Size = sBackgroundInviteMember.Size with { Y = hasFound ? HeightWithFound : SearchHeight };
    }
}
