/*
 * Handles offers and invitations to duels, the tournament and matches of two against two. Offers
 * from waiting players or open rooms pass the gates and a check of the gold, and then reach a
 * button through OnlineManagerYarrokm. Personal invitations must pass MayInterrupt before they
 * open a popup. The player's own invitations and answers are MatchRequests, whose base constructor
 * gathers ship, power and waves, and sends the player's state ahead when an offer is accepted.
 * Once the server confirms a match, PopupFindPvP takes over.
 */
namespace Quorvel.Game.Modes;

/// <summary>Somebody waits for an opponent, or does so no longer.</summary>
public sealed class SCOpponentWaitingNotify : SCMessage
{
    public string? token;
    public Player? player;
    public int flag, gold, type;

    public override string GetEvent() => Net.Events.OPPONENT_FINDING_NOTIFY;

    public override void OnData()
    {
        // An offer that comes while the home screen is not active is dropped, not kept for later.
        if (status != SUCCESS || !LoadingSceneManager.isHomeActive || OnlineManagerYarrokm.Current is not { } manager) return;
        // The tournament's squads are chosen in the arena, which opens later.
        if (type == MatchKind.Tournament && Gates.TournamentOffers.IsOpen && DuelScreens.SquadOf(MatchKind.Tournament).AircraftType > 0)
            manager.ShowInviteButtonTournament(token, player, flag, gold);
        // The gold is checked only for FLAG_ON, so that the end of an offer still gets through.
        // With 300 gold, an offer of 500 stops here, but its FLAG_OFF goes on to the manager. A
        // tournament offer, handled above, ends here too.
        if (type != MatchKind.Duel || !Gates.DuelOffers.IsOpen || (flag == SCCoopPvPNotify.FLAG_ON && CachePvp.GetGold() < gold)) return;
        CachePvp.goldBetFromInvitation = gold;
        manager.ShowInviteButton1v1(token, player, flag, gold);
    }
}

/// <summary>
/// The type decides the ship and the power, but the proposed waves are those of a duel, even for
/// the tournament. Only ACCEPT sends the player's state ahead; a refused tournament offer also
/// carries the ship selected for other modes.
/// </summary>
public sealed class CSConfirmOpponentFindingNotify(int confirm, int gold, string? token, int type) : MatchRequest(type, MatchKind.Duel, confirm == ACCEPT)
{
    public int confirm = confirm, gold = gold, type = type;
    public string? token = token;

    public override string GetEvent() => Net.Events.CONFIRM_OPPONENT_FINDING_NOTIFY;
}

public sealed class SCConfirmOpponentFidingNotify : SCMessage
{
    public const int GONE = 2, BUSY = 3;

    public int type;

    public override string GetEvent() => Net.Events.CONFIRM_OPPONENT_FINDING_NOTIFY;

    public override void OnData()
    {
        // Both statuses get the same text, and others pass in silence.
        if (status is GONE or BUSY) Notifier.Tell(ScriptLocalization.msg_invite_user_busy, clickSuccess: true);
    }
}

/// <summary>A room of two against two has free seats, or has them no longer.</summary>
public sealed class SCCoopPvPNotify : SCMessage
{
    public const int FLAG_ON = 0, FLAG_OFF = 1;

    public string? roomId;
    public int flag, gold;
    public List<CoopPvPPlayerData> players = [];

    public override string GetEvent() => Net.Events.COOP_PVP_NOTIFY;

    public override void OnData()
    {
        if (status != SUCCESS || !Gates.TeamOffers.IsOpen) return;
        // Only a new offer is held back while the player prepares or has too little gold. FLAG_OFF
        // skips both checks and still reaches the manager.
        if (flag == FLAG_ON && (DuelScreens.IsPreparing || CachePvp.GetGold() < gold)) return;
        CachePvp.goldBetFromInvitation2v2 = gold;
        OnlineManagerYarrokm.Current?.ShowInviteButton2v2(roomId, players, flag, gold);
    }
}

/// <summary>
/// Accepting makes the base constructor shake hands with the server and send the player's state
/// before this request goes out. A refusal does neither.
/// </summary>
public sealed class CSCoopPvPNotifyConfirm(string? roomId, int confirm, int gold) : MatchRequest(MatchKind.Teams, MatchKind.Teams, confirm == ACCEPT)
{
    public string? roomId = roomId;
    public int confirm = confirm, gold = gold;

    public override string GetEvent() => Net.Events.COOP_PVP_NOTIFY_CONFIRM;
}

public sealed class SCCoopPvPNotifyConfirm : SCMessage
{
    public const int ROOM_NOT_EXIST = 2, DENIED_SUCCESS = 3;

    public int confirm;

    public override string GetEvent() => Net.Events.COOP_PVP_NOTIFY_CONFIRM;

    public override void OnData()
    {
        if (!LoadingSceneManager.isHomeActive) return;
        if (status == ROOM_NOT_EXIST) Notifier.Tell(ScriptLocalization.notifi_pvp_room_destroyed, clickSuccess: false);
        // Success alone is not enough: the server may also confirm a refusal, and that must not
        // open the search screen.
        if (status != SUCCESS || confirm != MatchRequest.ACCEPT) return;
        PopupFindPvP.ExpectTeams();
        PopupFindPvP.OpenWhenDue();
    }
}

/// <summary>Challenges a friend.</summary>
public sealed class CSPvPInvite(string? code) : MatchRequest(MatchKind.Duel, MatchKind.Duel, tellsState: false)
{
    /// <summary>
    /// An invitation sends no player state ahead, but the request itself still carries ship, power
    /// and waves.
    /// </summary>
    public string? code = code;

    public override string GetEvent() => Net.Events.PVP_INVITE;
}

/// <summary>Asks a friend or a clan mate to be the partner.</summary>
public sealed class CSCoopPvPInvite(string? code, int goldBet) : MatchRequest(MatchKind.Teams, MatchKind.Teams, tellsState: false)
{
    public string? code = code;
    public int goldBet = goldBet;

    public override string GetEvent() => Net.Events.COOP_PVP_INVITE;
}

/// <summary>What became of the player's invitation, or one for the player.</summary>
public abstract class InviteNews : SCMessage
{
    public const int INVITING = 2, INVITED = 3, OFFLINE = 5, BUSY = 6, PVP_MAINTAIN = 7, DUPLICATE = 8, TIMEOUT = 9, NOT_ENOUGH_GOLD = 10;

    public int timeout;

    /// <summary>Who invites.</summary>
    public Player? player;

    /// <summary>
    /// True only on the active home screen, with no tutorial holding the input and no search,
    /// invitation or level preparation popup shown. Gold and running preparations are not covered,
    /// so callers check those themselves.
    /// </summary>
    protected static bool MayInterrupt => LoadingSceneManager.isHomeActive && !TutorialManager.HoldsInput
        && DuelScreens.Shown<PopupFindPvP>() == null && DuelScreens.Shown<PopupPVPInvite>() == null && DuelScreens.Shown<PopupLevelPrepareInfo>() == null;

    protected void TellOutcome()
    {
        // INVITING is the one good outcome. A status without a text of its own, INVITED among
        // them, hands null to Refuse.
        if (status == INVITING) Notifier.Tell(ScriptLocalization.msg_you_have_invited_to_friend, clickSuccess: true);
        else DuelScreens.Refuse(status switch
        {
            OFFLINE => ScriptLocalization.msg_invite_user_offline,
            BUSY => ScriptLocalization.msg_invite_user_busy,
            PVP_MAINTAIN => ScriptLocalization.msg_invite_server_maintain,
            DUPLICATE => ScriptLocalization.msg_invite_duplicate_invite,
            TIMEOUT => ScriptLocalization.msg_invite_timeout,
            NOT_ENOUGH_GOLD => ScriptLocalization.msg_invite_user_not_enough_gold,
            _ => null,
        });
    }
}

public sealed class SCPvPInvite : InviteNews
{
    public override string GetEvent() => Net.Events.PVP_INVITE;

    /// <summary>
    /// A timeout has two meanings. For somebody else's challenge it withdraws the popup; for the
    /// player's own it is an outcome, told only while the home screen exists and no invitation
    /// popup is shown.
    /// </summary>
    public override void OnData()
    {
        if (status == INVITED && MayInterrupt && !DuelScreens.IsPreparing && OnlineManagerYarrokm.Current is { } manager)
        {
            // The inviter is stored before the popup is asked for. A challenge has no bet, hence
            // the 0.
            manager.opponent_Invite1v1OrTour = player;
            manager.ShowInvitePopup1v1or2v2(InviteKind.Challenge, 0);
        }
        else if (status == TIMEOUT && !ProfileHeader.IsOwn(player)) PopupPVPInvite.Withdraw(InviteKind.Challenge, player?.code);
        else if (status != TIMEOUT || (HomeUIManager.Instance != null && DuelScreens.Shown<PopupPVPInvite>() == null)) TellOutcome();
    }
}

public sealed class SCCoopPvPInvite : InviteNews
{
    public int goldBet;

    public override string GetEvent() => Net.Events.COOP_PVP_INVITE;

    public override void OnData()
    {
        if (!LoadingSceneManager.isHomeActive) return;
        // Unlike for a challenge, a timeout here only withdraws the popup, whoever invited. An
        // invitation above the player's gold is dropped in silence: 300 gold against a bet of 500
        // shows nothing.
        if (status == TIMEOUT) PopupPVPInvite.Withdraw(InviteKind.Partner, player?.code);
        else if (status != INVITED) TellOutcome();
        else if (MayInterrupt && CachePvp.GetGold() >= goldBet && OnlineManagerYarrokm.Current is { } manager)
        {
            (manager.opponent_Invite1v1OrTour, manager.gold_Invite2v2, CachePvp.typePVP) = (player, goldBet, MatchKind.Teams);
            // By now the manager holds the inviter and the bet, and the kind of match is already
            // Teams, before the player has answered.
            manager.ShowInvitePopup1v1or2v2(InviteKind.Partner, goldBet);
        }
    }
}

/// <summary>
/// Only an accepted challenge sends the player's state ahead of the answer.
/// </summary>
public sealed class CSPvPConfirm(int confirm, string? code) : MatchRequest(MatchKind.Duel, MatchKind.Duel, confirm == ACCEPT)
{
    public int confirm = confirm;
    public string? code = code;

    public override string GetEvent() => Net.Events.PVP_INVITE_CONFIRM;
}

public sealed class SCPvPConfirm : SCMessage
{
    public Player? player;

    public override string GetEvent() => Net.Events.PVP_INVITE_CONFIRM;

    public override void OnData()
    {
        // Any failure is told as busy, whatever its status, and takes the challenge's popup away.
        if (status != SUCCESS)
        {
            Notifier.Tell(ScriptLocalization.msg_invite_user_busy, clickSuccess: false);
            PopupPVPInvite.Withdraw(InviteKind.Challenge, player?.code);
            return;
        }
        // A challenge is flown without a bet, so an amount left from an earlier choice must not
        // stay.
        OrrinCacheGame.SetBettingAmountPvP(0);
        (PopupManager.Instance.goToPVP, CachePvp.typePVP) = (true, MatchKind.Duel);
        PopupFindPvP.OpenWhenDue();
    }
}

/// <summary>
/// As with an open room, ACCEPT also brings the handshake, since the kind is Teams.
/// </summary>
public sealed class CSCoopPvPConfirm(int confirm, string? code, int goldBet) : MatchRequest(MatchKind.Teams, MatchKind.Teams, confirm == ACCEPT)
{
    public int confirm = confirm, goldBet = goldBet;
    public string? code = code;

    public override string GetEvent() => Net.Events.COOP_PVP_CONFIRM;
}

public sealed class SCCoopPvPConfirm : SCMessage
{
    /// <summary>
    /// These numbers differ from those of the same names in InviteNews: OFFLINE is 3 here and 5
    /// there, BUSY 4 and 6, TIMEOUT 6 and 9. A status must be compared with the constants of its
    /// own message.
    /// </summary>
    public const int OFFLINE = 3, BUSY = 4, PVP_MAINTAIN = 5, TIMEOUT = 6, DENIDED = 7;

    public Player? player;

    public override string GetEvent() => Net.Events.COOP_PVP_CONFIRM;

    public override void OnData()
    {
        if (!LoadingSceneManager.isHomeActive) return;
        if (status == SUCCESS)
        {
            PopupFindPvP.ExpectTeams();
            // Opens over the lobby for two against two, where SCCoopPvPNotifyConfirm calls
            // OpenWhenDue instead.
            PopupFindPvP.OpenOver<PopupMainPvP2v2>();
        }
        else if (status is OFFLINE or BUSY or TIMEOUT)
        {
            // The three failures share one text, and the popup of that partner is withdrawn with
            // it.
            Notifier.Tell(ScriptLocalization.msg_invite_user_busy, clickSuccess: true);
            PopupPVPInvite.Withdraw(InviteKind.Partner, player?.code);
        }
    }
}
