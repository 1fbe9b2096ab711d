/*
 * Turns offers from outside into a button, and the button or a friend's invitation into
 * PopupPVPInvite. The ShowInviteButton methods go through Offer, which decides whether the button
 * appears; only then is the offer's data stored. The ShowInvitePopup methods set type_Invite and
 * end in Open, which hands the stored data to the popup once no popup moves. Duels, tournaments
 * and friends' invitations share opponent_Invite1v1OrTour, so the last one written is the one that
 * Open takes.
 */
namespace Quorvel.Game.Modes;

/// <summary>What an invitation is: one of three offers to whoever is idle, or a friend's own.</summary>
public enum InviteKind { DuelOffer, Challenge, TournamentOffer, TeamOffer, Partner }

/// <summary>Shows offers of a match as a button, keeps what they say, and opens the popup that answers them.</summary>
public sealed partial class OnlineManagerYarrokm : InvitationButtons
{
    /// <summary>
    /// Each is null until Offer first spawns it, and is then reused, hence the null checks wherever
    /// they are hidden.
    /// </summary>
    private SceneObject? btnInvite1v1, btnInvite2v2, btnInviteTour;
    /// <summary>
    /// Besides being passed on to the popup, these are what a withdrawal's id is compared with.
    /// </summary>
    private string? token_Invite1v1, token_InviteTour, roomId_Invite2v2;
    private int gold_Invite1v1, gold_InviteTour;

    /// <summary>Of the scene whose popups are shown; none in a level.</summary>
    public static OnlineManagerYarrokm? Current => PopupRegistry.Current?.onlineManager as OnlineManagerYarrokm;

    public Player? opponent_Invite1v1OrTour { get; set; }
    public List<CoopPvPPlayerData> players_Invite2v2 { get; private set; } = [];
    public int gold_Invite2v2 { get; set; }
    public InviteKind type_Invite { get; private set; }

    protected override void OnEnable() => Listen(MessageID.ON_CHANGE_RESOURCE_GOLD, _ =>
    {
        // Having exactly the bet is enough: with a bet of 100 the button stays at 100 gold and
        // goes at 99.
        if (CachePvp.GetGold() < CachePvp.goldBetFromInvitation) btnInvite1v1?.Active = false;
        if (CachePvp.GetGold() < CachePvp.goldBetFromInvitation2v2) btnInvite2v2?.Active = false;
    });

    public void ShowInviteButton1v1(string? token, Player? opponent, int flag, int gold)
    {
        // Offer needs the token of the earlier offer for its comparison, so the new one is stored
        // only afterwards, and only if the button is shown. A withdrawal or an ignored offer thus
        // overwrites nothing.
        if (Offer(ref btnInvite1v1, InviteKind.DuelOffer, token, token_Invite1v1, flag))
        {
            token_Invite1v1 = token;
            opponent_Invite1v1OrTour = opponent;
            gold_Invite1v1 = gold;
            CachePvp.typePVP = MatchKind.Duel;
        }
    }

    public void ShowInviteButtonTournament(string? token, Player? player, int flag, int gold)
    {
        if (Offer(ref btnInviteTour, InviteKind.TournamentOffer, token, token_InviteTour, flag))
        {
            token_InviteTour = token;
            opponent_Invite1v1OrTour = player;
            gold_InviteTour = gold;
            CachePvp.typePVP = MatchKind.Tournament;
        }
    }

    public void ShowInviteButton2v2(string? roomId, List<CoopPvPPlayerData> players, int flag, int gold)
    {
        if (Offer(ref btnInvite2v2, InviteKind.TeamOffer, roomId, roomId_Invite2v2, flag))
        {
            roomId_Invite2v2 = roomId;
            players_Invite2v2 = players;
            gold_Invite2v2 = gold;
            CachePvp.typePVP = MatchKind.Teams;
        }
    }

    public void HideAllBtnInvite()
    {
        foreach (var button in (SceneObject?[])[btnInvite1v1, btnInvite2v2, btnInviteTour]) button?.Active = false;
    }

    public void ShowInvitePopup1v1or2v2(InviteKind typeInvite, int gold)
    {
        // Must be set before the calls below, since Open copies it and the duel path branches on
        // it.
        type_Invite = typeInvite;
        if (typeInvite is InviteKind.TeamOffer or InviteKind.Partner) IEShowInvitePopup2v2();
        else IEShowInvitePopup1v1();
    }

    public void ShowInvitePopupTournament()
    {
        type_Invite = InviteKind.TournamentOffer;
        IEShowInviteTour();
    }

    private void IEShowInvitePopup1v1()
    {
        // A challenge is answered with the friend's code and has no bet, so what an earlier offer
        // left behind must not go along.
        if (type_Invite == InviteKind.Challenge)
        {
            Log.Info("Clear token invite pvp friend");
            (token_Invite1v1, gold_Invite1v1) = ("", 0);
        }
        Open(token_Invite1v1, gold_Invite1v1, MatchKind.Duel);
    }

    /// <summary>
    /// Serves a partner's invitation too; for that, SetInformation ignores the room and takes the
    /// player's code.
    /// </summary>
    private void IEShowInvitePopup2v2() => Open(roomId_Invite2v2, gold_Invite2v2, MatchKind.Teams);

    private void IEShowInviteTour() => Open(token_InviteTour, gold_InviteTour, MatchKind.Tournament);

    /// <summary>With what is known now: another invitation may come before the popup can open.</summary>
    private void Open(string? token, int gold, int type)
    {
        var (player, kind) = (opponent_Invite1v1OrTour, type_Invite);
        HideAllBtnInvite();
        // Only a team offer can do without a player, because the popup then shows the room's seats
        // instead of an inviter.
        if (player == null && type != MatchKind.Teams) Log.Info("Null opponent invited");
        else DuelScreens.WhenFree(() =>
        {
            // Looked up when the step runs and not when it is queued, so of two invitations
            // waiting together only the first opens a popup.
            if (DuelScreens.Shown<PopupPVPInvite>() == null && DuelScreens.Shown<PopupFindPvP>() == null)
                DuelScreens.Get<PopupPVPInvite>()?.SetInformation(token, player, gold, kind, type).ShowPopup();
        });
    }

    /// <summary>True when the offer is shown. A withdrawal ends only the offer that it names.</summary>
    private bool Offer(ref SceneObject? button, InviteKind kind, string? id, string? shownId, int flag)
    {
        // Stands before the flag is read: during a search, or with one of these flags set, neither
        // an offer nor a withdrawal changes anything.
        if (DuelScreens.Shown<PopupFindPvP>() != null || PopupManager.Instance is { goToPVP: true } or { goTo2v2: true }) return false;
        if (flag == SCCoopPvPNotify.FLAG_OFF)
        {
            // If "b" is on the button, a withdrawal of "a" leaves it alone. The popup is asked
            // separately, as it keeps its own id and may still show "a".
            if (id == shownId) button?.Active = false;
            if (PopupPVPInvite.Withdraw(kind, id)) Notifier.Tell(ScriptLocalization.have_been_outrun, clickSuccess: false);
        }
        if (flag != SCCoopPvPNotify.FLAG_ON || TutorialManager.HoldsInput) return false;
        // Leaves one offer visible at a time; the data of the hidden ones stays stored.
        HideAllBtnInvite();
        button ??= Templates.Spawn(kind == InviteKind.DuelOffer ? "B_Invite1v1" : "B_Invite2v2", Object);
        button.Active = true;
        // Tournament and team offers use the same template, so the tournament's button gets its
        // own click and caption each time it is shown.
        if (kind == InviteKind.TournamentOffer) button.GetInChildren<ButtonInvitePVP>()!.LeadToTournament();
        Sound.Play("Notice");
        return true;
    }
}
