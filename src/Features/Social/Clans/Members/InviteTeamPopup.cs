/*
 * Finds a player by ID, or takes one handed to Choose, and invites that player to the clan. The
 * screen has three states, each with its own button: bFind beside the friends, bSend under the
 * player's card, and bSendDeactive once the invitation is sent. Offer makes every move between
 * them. Find asks the server, OnLoadPlayerInfo passes a found player to Choose, and p keeps that
 * player for bSendMemberInvite.
 */
namespace Quorvel.Game.Social;

/// <summary>A screen that looks players up by their ID: it also hears when there is none.</summary>
public interface IFindsPlayers;

/// <summary>Finds a player by ID and invites them.</summary>
public sealed class InviteTeamPopup : SubPopupTeam, IFindsPlayers
{
    private const int SecondsBetweenLooks = 10;

    public TextInput inputFindMember = null!;
    public MemberInfoUI info = null!;
    public SceneObject friends = null!, bFind = null!, bSend = null!, bSendDeactive = null!;

    public Player? p { get; private set; }

    public override bool OutlastsNews => true;

    public void Find()
    {
        if (inputFindMember.Text.Length == 0) ClanRefusals.Tell(ScriptLocalization.msg_code_invalid);
        else if (HomeWays.IsOnline()) new CSPlayerInfo { code = inputFindMember.Text }.Send(false);
    }

    /// <summary>
    /// Returns to the search, which hides the card and the send button of an earlier find.
    /// </summary>
    public void OnInputIdValidate() => Offer(bFind);

    public void Choose(Player guest)
    {
        Offer(bSend);
        info.Setup(p = guest);
    }

    public void bSendMemberInvite()
    {
        if (!HomeWays.IsOnline()) return;

        // Swaps the button before sending, so a second press can't send the invitation again.
        // Offline, the return above leaves bSend in place for another try.
        Offer(bSendDeactive);
        new CSClanInvitation(p?.code).Send(false);
    }

    public void OnLoadPlayerInfo(Message<Player?> message)
    {
        // Needs both a success status and a player; a success without one counts as not found.
        if (message is { Sender: SCMessage { status: SCMessage.SUCCESS }, Data: Player found })
        {
            Choose(found);
            return;
        }
        Offer(bFind);
        ClanRefusals.Tell(ScriptLocalization.msg_player_not_exist, seconds: 2);
    }

    public void OnClanInvitation(Message message) => ClanRefusals.TellOutcome(message.Sender as SCMessage, ScriptLocalization.success);

    protected override void OnShown()
    {
        Listen(SCPlayerInfo.Heard, OnLoadPlayerInfo);
        Listen(ClanNews.ClanInvitation, OnClanInvitation);
        // An invitation that was on its way is lost with the line; a second one does no harm.
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ =>
        {
            if (bSendDeactive.Active) Offer(bSend);
        });
        p = null;
        new CSMyFriends().Send(false);
        Offer(bFind);
        Repeat(SecondsBetweenLooks, () =>
        {
            // The friends show only during the search, so these requests pause while a card is
            // shown.
            if (friends.Active && PopupStageManager.isTop(GetType())) new CSMyFriends().Send(false);
        }, clock: Clock.Real);
    }

    /// <summary>
    /// Shows the given button alone. Offer(bSendDeactive), for example, hides the friends and keeps
    /// the card, since only bFind brings the friends back.
    /// </summary>
    private void Offer(SceneObject button)
    {
        (bFind.Active, bSend.Active, bSendDeactive.Active) = (button == bFind, button == bSend, button == bSendDeactive);
        (friends.Active, info.Object.Active) = (button == bFind, button != bFind);
    }
}
