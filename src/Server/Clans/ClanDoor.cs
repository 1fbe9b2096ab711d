/*
 * Keeps the requests and invitations that wait between players and clans, as rows of clan_wish
 * told apart by their kind. Apply, Decide, Accept and AnswerForPilots check with Obstacle and then
 * bring the player in through LetIn. The Joined handler deletes the player's rows of both kinds,
 * so code that needs them must read them before the player is admitted. TellLeaders and TellGuest
 * push the current lists to those who are online.
 */
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>The two ways into a clan: a player's request, and a clan's invitation.</summary>
public sealed class ClanDoor : Feature
{
    private const string Request = "request", Invitation = "invitation";
    private const string TooMany = ScriptTerms.server_too_many_waiting;

    /// <summary>
    /// A clan and a player share at most one row of each kind. The rowid serves as the age by which
    /// lists are sorted and limits choose what goes.
    /// </summary>
    public override Tables Tables => new("clan_door", """
        CREATE TABLE clan_wish (kind TEXT NOT NULL, clan INTEGER NOT NULL, player INTEGER NOT NULL, time INTEGER NOT NULL, UNIQUE (clan, kind, player));
        CREATE INDEX clan_wish_of_player ON clan_wish (player, kind)
        """);

    private Clans Clans => Server.Get<Clans>();

    /// <summary>
    /// A call also subscribes to the clan events, so a second one would have them handled twice.
    /// </summary>
    public override IEnumerable<Handler> Handlers()
    {
        Clans.Joined += seat =>
        {
            // Read before the delete, or nobody would know which other clans lose a request. The
            // clan joined is left out because LetIn and Decide see to its leaders.
            var asked = ClansOf(Request, seat.Player);
            Store.Run("DELETE FROM clan_wish WHERE player = $0", seat.Player);
            foreach (var other in asked.Where(clan => clan != seat.Clan)) TellLeaders(other);
        };
        Clans.Dissolved += clan =>
        {
            // The guests are read before their rows go but told afterwards, so that the lists
            // pushed to them no longer hold this clan.
            var guests = WaitingAt(Invitation, clan);
            Store.Run("DELETE FROM clan_wish WHERE clan = $0", clan);
            guests.ForEach(TellGuest);
        };
        return
        [
            new ClanHandler(Events.CLAN_JOIN_REQUEST, (me, asked) => Apply(me, asked.id)),
            new ClanHandler(Events.CLAN_DESTROY_JOIN_REQUEST, (me, _) => WithdrawRequests(me)),
            new ClanHandler(Events.CLAN_CONFIRM_JOIN_REQUEST, Confirm),
            new ClanHandler(Events.CLAN_MEMBER_REQUEST,
                (me, asked) => Clans.SeatOf(me) is not { } seat ? new SCClanMemberRequest { status = SCClanMemberRequest.CLAN_NOT_FOUND }
                    : seat.Leads && seat.Clan == asked.clanId ? RequestsAt(seat.Clan)
                    : new SCClanMemberRequest { status = SCClanMemberRequest.UNAUTHORITY }),
            new ClanHandler(Events.MY_CLAN_REQUEST, (me, _) => RequestsOf(me)),
            new ClanHandler(Events.CLAN_INVITATION, (me, asked) => Invite(me, asked.member)),
            new ClanHandler(Events.CLAN_LIST_INVITATION, (me, _) => Clans.SeatOf(me) is { Leads: true } seat
                ? new SCClanListInvitation { players = Shown(WaitingAt(Invitation, seat.Clan)) }
                : new SCClanListInvitation { status = SCClanListInvitation.HAS_UNAUTHORITY }),
            new ClanHandler(Events.MY_CLAN_INVITATION, (me, _) =>
            {
                // Comes first, so that whatever it changes shows in the answer.
                Server.Get<ComputerClans>().Court(me);
                return InvitationsOf(me);
            }),
            new ClanHandler(Events.CLAN_INVITATION_ACCEPT, (me, asked) => new SCClanInvitationAccept { status = Accept(me, asked.clanId) }),
            new ClanHandler(Events.CLAN_INVITATION_REJECT, (me, asked) =>
                new SCClanInvitationReject
                {
                    clanId = asked.clanId, status = Drop(Invitation, asked.clanId, me) ? SCMessage.SUCCESS : SCClanInvitationAccept.INVITATION_NOT_EXIST
                }),
        ];
    }

    public List<long> Applicants(long clan) => WaitingAt(Request, clan);

    /// <summary>An open clan lets the player in at once.</summary>
    internal SCClanJoinRequest Apply(long player, long clan)
    {
        var answer = new SCClanJoinRequest { id = clan, status = Obstacle(player, clan) };
        if (answer.status != SCMessage.SUCCESS) return answer;

        if (Clans.Find(clan)!.type == ClanInfo.Open) LetIn(player, clan);
        else if (Has(Request, clan, player)) answer.status = SCClanJoinRequest.JOIN_REQUEST_EXISTED;
        else if (Applicants(clan).Count >= Clans.Rules.mostWaitingAtClan) (answer.status, answer.message) = (SCMessage.ERROR, TooMany);
        else
        {
            // Added before the limit is applied, so the new request counts as the newest and
            // stays: with a limit of 3, a fourth request drops the first.
            Add(Request, clan, player);
            // No button takes a request back, and some are never answered: the oldest makes way.
            foreach (var old in ClansOf(Request, player).Skip(Clans.Rules.mostRequestsOfPlayer))
                if (Drop(Request, old, player)) TellLeaders(old);
            TellLeaders(clan);
        }
        return answer;
    }

    /// <summary>The oldest invitations make way: nothing else takes back those that are never answered.</summary>
    internal void AddInvitation(long clan, long player)
    {
        Add(Invitation, clan, player);
        // LIMIT -1 means no limit, so the inner query names everything beyond the newest rows:
        // with room for 20, a 21st invitation deletes the first. Requests are treated the other
        // way round: Apply refuses a new one when the clan has too many.
        Store.Run("DELETE FROM clan_wish WHERE rowid IN (SELECT rowid FROM clan_wish WHERE kind = $0 AND clan = $1 ORDER BY rowid DESC LIMIT -1 OFFSET $2)",
            Invitation, clan, Clans.Rules.mostWaitingAtClan);
    }

    /// <summary>Requests and invitations from before that time which wait for a computer pilot are answered: yes, if it can be.</summary>
    internal void AnswerForPilots(long before)
    {
        // Each row comes with its clan's master, who answers a request; an invitation is answered
        // by the player invited. Rows dated later than now are taken too, or they would wait until
        // the clock caught up.
        var waiting = Store.All("""
            SELECT kind, clan_wish.clan, clan_wish.player, clan_member.player FROM clan_wish JOIN clan_member ON clan_member.clan = clan_wish.clan AND role = $1
            WHERE (time <= $0 OR time > $2) ORDER BY clan_wish.rowid
            """, row => (Kind: row.GetString(0), Clan: row.GetInt64(1), Player: row.GetInt64(2), Master: row.GetInt64(3)), before, CachePvp.CLAN_MASTER,
            Server.Milliseconds);
        // The list was read before the loop, and letting a player in deletes their other rows;
        // Drop returns false for those, and they are passed over. Drop also comes before Obstacle,
        // so a wish that cannot be granted is gone as well.
        foreach (var (kind, clan, player, master) in waiting)
            if (ComputerPilots.IsOne(kind == Request ? master : player) && Drop(kind, clan, player) && Obstacle(player, clan) == SCMessage.SUCCESS)
                LetIn(player, clan, wasAsked: kind == Request);
    }

    /// <summary>Asked anew whenever somebody is about to come in; a status of <see cref="SCClanJoinRequest"/>.</summary>
    private int Obstacle(long player, long id) => Clans.SeatOf(player) != null ? SCClanJoinRequest.JOINED_CLAN
        : Clans.Find(id) is not { } clan ? SCClanJoinRequest.CLAN_NOT_EXIST
        : clan.IsFull ? SCClanJoinRequest.CLAN_FULL_MEMBER
        : Clans.LevelOf(player) < clan.requiredLevel ? SCClanJoinRequest.NOT_ENOUGH_LEVEL : SCMessage.SUCCESS;

    /// <param name="player">Who comes in.</param>
    /// <param name="clan">Where.</param>
    /// <param name="wasAsked">Somebody there has said yes, maybe long after the player had asked.</param>
    private void LetIn(long player, long clan, bool wasAsked = false)
    {
        // Must be known before Admit, since the Joined handler deletes the row. It is true when,
        // say, a player accepts an invitation while their own request still waits there: the
        // leaders' list then loses a name that none of them has answered.
        var hasComeUnanswered = !wasAsked && Has(Request, clan, player);
        Clans.Admit(new ClanSeat(player, clan, CachePvp.CLAN_MEMBER));
        if (hasComeUnanswered) TellLeaders(clan);
        Server.Get<ChatRooms>().MarkRead(player, Chat.Clan);
        // OweNews only notes this down; TellNews in ClanDirectory sends it. Words go along when
        // somebody else let the player in, as the player may be away by then.
        if (wasAsked) Server.Get<ClanDirectory>().OweNews(player, ScriptTerms.server_clan_let_in, Clans.Find(clan)!.name);
        else Server.Get<ClanDirectory>().OweNews(player);
    }

    /// <summary>
    /// The leader in except has made the change and gets an answer of their own; the default of 0
    /// is for changes made by no leader.
    /// </summary>
    private void TellLeaders(long clan, long except = 0)
    {
        foreach (var leader in Clans.SeatsIn(clan).Where(seat => seat.Leads && seat.Player != except && Server.Online.Has(seat.Player)))
            Server.Push(leader.Player, RequestsAt(clan));
    }

    private void TellGuest(long player)
    {
        if (Server.Online.Has(player)) Server.Push(player, InvitationsOf(player));
    }

    private SCClanDestroyJoinRequest WithdrawRequests(long player)
    {
        // Takes back the requests to all clans at once; invitations stay.
        Store.Run("DELETE FROM clan_wish WHERE kind = $0 AND player = $1", Request, player);
        return new();
    }

    private SCClanConfirmJoinRequest Confirm(long me, ClanAsked asked)
    {
        var answer = new SCClanConfirmJoinRequest { action = asked.action, code = asked.code };
        (answer.status, answer.message) = Decide(me, PublicView.IdOf(asked.code) ?? 0, asked.action);
        return answer;
    }

    private (int Status, string? Why) Decide(long me, long applicant, int action)
    {
        if (Clans.SeatOf(me) is not { Leads: true } seat) return (SCClanInvitation.UNAUTHORITY, ScriptTerms.server_masters_only);
        if (action == SCClanConfirmJoinRequest.REJECT)
        {
            // A request that has ended meanwhile is as good as declined.
            if (!Drop(Request, seat.Clan, applicant)) return (SCMessage.SUCCESS, null);
            Server.Push(applicant, RequestsOf(applicant));
            TellLeaders(seat.Clan, except: me);
            return (SCMessage.SUCCESS, null);
        }
        // The row must still be there: the player may have withdrawn or joined another clan since
        // the leader's list was sent.
        if (action != SCClanConfirmJoinRequest.ACCEPT || !Has(Request, seat.Clan, applicant)) return (SCMessage.ERROR, ScriptTerms.server_request_closed);
        // The pattern matches only a status other than SUCCESS, and names it. The request is not
        // dropped, so it can be accepted later, once there is room or the level is reached.
        if (Obstacle(applicant, seat.Clan) is not SCMessage.SUCCESS and var status)
            return (status, status == SCClanJoinRequest.CLAN_FULL_MEMBER ? ScriptTerms.server_clan_full : ScriptTerms.server_level_too_low);

        LetIn(applicant, seat.Clan, wasAsked: true);
        // The Joined handler skips this clan and LetIn stays silent when wasAsked is set, so the
        // other leaders are told here.
        TellLeaders(seat.Clan, except: me);
        return (SCMessage.SUCCESS, null);
    }

    private SCClanInvitation Invite(long me, string? code)
    {
        var (seat, guest) = (Clans.SeatOf(me), Server.Get<PublicView>().Of(code));
        // The first check that fails gives the answer. The required level is not among them;
        // Obstacle looks at it when the guest accepts.
        var (status, why) = seat == null ? (SCClanInvitation.NOT_IN_CLAN, ChatRooms.NoClan)
            : !seat.Leads ? (SCClanInvitation.UNAUTHORITY, ScriptTerms.server_masters_only)
            : guest == null ? (SCClanInvitation.MEMBER_NOT_EXIST, ScriptTerms.server_no_such_id)
            : guest.playerClan?.id == seat.Clan ? (SCClanInvitation.IS_MEMBER, ScriptTerms.server_in_your_clan)
            : guest.playerClan != null ? (SCClanInvitation.MEMBER_HAS_CLAN, ScriptTerms.server_in_another_clan)
            : Clans.Find(seat.Clan)!.IsFull ? (SCClanInvitation.FULL_MEMBER, ScriptTerms.server_clan_full) : (SCMessage.SUCCESS, null);
        if (status == SCMessage.SUCCESS && PublicView.IdOf(code) is { } player)
        {
            AddInvitation(seat!.Clan, player);
            TellGuest(player);
        }
        return new() { status = status, message = why, member = code };
    }

    private int Accept(long me, long clan)
    {
        // The missing invitation ranks between Obstacle's results: without one, a full clan gives
        // INVITATION_NOT_EXIST, not FULL_MEMBER. The last arm passes SUCCESS and NOT_ENOUGH_LEVEL
        // on unchanged. A refusal leaves the invitation in place for another try.
        var status = Obstacle(me, clan) switch
        {
            SCClanJoinRequest.JOINED_CLAN => SCClanInvitationAccept.JOINED_CLAN,
            SCClanJoinRequest.CLAN_NOT_EXIST => SCClanInvitationAccept.CLAN_NOT_FOUND,
            _ when !Has(Invitation, clan, me) => SCClanInvitationAccept.INVITATION_NOT_EXIST,
            SCClanJoinRequest.CLAN_FULL_MEMBER => SCClanInvitationAccept.FULL_MEMBER,
            var other => other,
        };
        if (status == SCMessage.SUCCESS) LetIn(me, clan);
        return status;
    }

    private SCClanMemberRequest RequestsAt(long clan) => new() { players = Shown(Applicants(clan)) };

    private SCMyClanRequest RequestsOf(long player) => new() { clans = Listed(Request, player) };

    private SCMyClanInvitation InvitationsOf(long player) => new() { clans = Listed(Invitation, player) };

    /// <summary>
    /// The cut comes before clans that are not found are left out, so the list can be shorter than
    /// longestList even when more are waiting.
    /// </summary>
    private List<ClanInfo> Listed(string kind, long player) =>
        Server.Get<ClanDirectory>().Listed(ClansOf(kind, player).Take(Clans.Rules.longestList).Select(Clans.Find).OfType<ClanInfo>());

    private List<Player> Shown(List<long> players) => [.. players.Select(player => Server.Get<PublicView>().Of(player)).OfType<Player>()];

    private List<long> ClansOf(string kind, long player) =>
        Store.All("SELECT clan FROM clan_wish WHERE kind = $0 AND player = $1 ORDER BY rowid DESC", row => row.GetInt64(0), kind, player);

    /// <summary>
    /// Oldest first, the reverse of ClansOf, so those who have waited longest head the list.
    /// </summary>
    private List<long> WaitingAt(string kind, long clan) =>
        Store.All("SELECT player FROM clan_wish WHERE kind = $0 AND clan = $1 ORDER BY rowid", row => row.GetInt64(0), kind, clan);

    private bool Has(string kind, long clan, long player) =>
        Store.Number("SELECT 1 FROM clan_wish WHERE kind = $0 AND clan = $1 AND player = $2", kind, clan, player) != null;

    /// <summary>
    /// A repeat is ignored, so the first row keeps its time and its place in the order.
    /// </summary>
    private void Add(string kind, long clan, long player) =>
        Store.Run("INSERT OR IGNORE INTO clan_wish VALUES ($0, $1, $2, $3)", kind, clan, player, Server.Milliseconds);

    /// <summary>
    /// Callers take the result as leave to act: false means that the row had already gone.
    /// </summary>
    private bool Drop(string kind, long clan, long player) =>
        Store.Run("DELETE FROM clan_wish WHERE kind = $0 AND clan = $1 AND player = $2", kind, clan, player) > 0;
}
