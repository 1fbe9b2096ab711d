/*
 * Keeps the calls for a second ship as rows of exploration_call, with one status each: CallFriends
 * inserts them as Waiting, Lend turns one to Helped and Deny to Denied. A friend's answer touches
 * two players, so Help and Deny run inside the friend's own With and open the caller's state in a
 * second one. Whatever the other side must hear is queued in _news and leaves after the answer.
 * Starting the mission or the daily chore removes its calls, as does a lent ship for those still
 * waiting.
 */
using Exploration;
using Quorvel.Game.Social;
using static Exploration.ExplorationCenter;
using static Exploration.SCExplorationHelpInvitation;

namespace Quorvel.Server;

/// <summary>Friends call each other for a second ship. A call lasts until its mission starts or is drawn anew.</summary>
public sealed partial class Explorations
{
    private PublicView Faces => Server.Get<PublicView>();

    /// <summary>
    /// Denied calls are left out of a friend's invitations, while helped ones stay listed;
    /// CallFriends counts the same rows against the limit.
    /// </summary>
    private Handler[] HelpHandlers() =>
    [
        On<CSExplorationGetHelp>(Events.EXPLORATION_GET_HELP, Helpers),
        On<CSExplorationSendMyRequest>(Events.EXPLORATION_SEND_MY_REQUEST, CallFriends),
        On<Nothing>(Events.EXPLORATION_MY_REQUESTED, (me, _) => RequestsOf(me)),
        On<Nothing>(Events.EXPLORATION_MY_INVITATION, (me, _) => new SCExplorationMyInvitation
        {
            maxInvitation = Rules.invitationsHeld, invitation = Calls("friend = $0 AND status != $1", me.player, REQUEST.Denied).ConvertAll(InvitationOf),
        }),
        On<CSExplorationHelpInvitation>(Events.EXPLORATION_HELP_INVITATION, Help),
        On<CSExplorationDeleteInvitation>(Events.EXPLORATION_DELETE_INVITATION, Deny),
    ];

    /// <summary>
    /// A friend code marks the second slot as taken, so a mission can be helped once.
    /// </summary>
    private static bool WantsHelp(ExplorationMission? mission) => mission is { aircraft.Length: 2, friendCode: "" };

    /// <summary>
    /// Owner and planet are enough to name a call to its friend, since the friend is the one
    /// reading it; WaitingCall finds the row again from this pair.
    /// </summary>
    private static ExplorationInvitation Named(Call call) => new() { player = new() { code = $"{call.Owner}" }, idMission = call.Planet };

    /// <summary>
    /// The condition is spliced into the SQL as text, so callers pass fixed wording and hand over
    /// each value through $0, $1 and so on.
    /// </summary>
    private List<Call> Calls(string which, params ReadOnlySpan<object?> values) =>
        Store.All($"SELECT owner, planet, friend, status FROM exploration_call WHERE {which} ORDER BY rowid",
            row => new Call(row.GetInt64(0), row.GetInt32(1), row.GetInt64(2), row.GetInt32(3)), values);

    /// <summary>
    /// The friend is taken from the player who asks, not from the message, so nobody can answer a
    /// call made to someone else. A call already helped or denied is not found again.
    /// </summary>
    private Call? WaitingCall(Explorer me, ExplorationInvitation? named) =>
        Calls("owner = $0 AND planet = $1 AND friend = $2 AND status = $3", PublicView.IdOf(named?.player?.code), named?.idMission, me.player, REQUEST.Waiting)
            .FirstOrDefault();

    private void Mark(Call call, int status) =>
        Store.Run("UPDATE exploration_call SET status = $3 WHERE owner = $0 AND planet = $1 AND friend = $2", call.Owner, call.Planet, call.Friend, status);

    // The friend's list never loses an entry by itself.
    private void Drop(Call call)
    {
        // Just the friend is told. A caller whose owner should see the shorter list queues
        // RequestsOf afterwards.
        Store.Run("DELETE FROM exploration_call WHERE owner = $0 AND planet = $1 AND friend = $2", call.Owner, call.Planet, call.Friend);
        _news.Add((call.Friend, new SCExplorationDeleteInvitation { invitation = Named(call) }));
    }

    /// <summary>
    /// A player without a public view still gets an entry that holds the code alone, so lists keep
    /// their length. A clan is named once the membership is accepted.
    /// </summary>
    private (ShortPlayerInfo Player, string? Country, string? Clan) FaceOf(long player) => Faces.Of(player) is { } view
        ? (Faces.ShortOf(player)!, view.country, view.playerClan is { status: PlayerClan.STATE_ACCEPTED } clan ? clan.name : null)
        : (new() { code = $"{player}" }, null, null);

    private ExplorationInvitation InvitationOf(Call call)
    {
        // The mission belongs to the caller, so it is read from the caller's stored state.
        // Indexing by planet works because Draw makes missions in planet order and CatchUp keeps
        // each in its place.
        ExplorationInvitation invitation = null!;
        With(call.Owner, owner => invitation = InvitationOf(call, owner.missions[call.Planet]));
        return invitation;
    }

    /// <summary>
    /// Takes the mission from whoever already holds it, because changes made inside a running With
    /// are not stored yet.
    /// </summary>
    private ExplorationInvitation InvitationOf(Call call, ExplorationMission mission)
    {
        // The last slot is the friend's. The time left runs to the end of the day: 82800 seconds
        // into a day of 86400 it is 3600.
        var invitation = new ExplorationInvitation
        {
            idMission = call.Planet, starRequire = mission.starRequire[^1], remainTime = TimeServer.SecondsPerDay - Second % TimeServer.SecondsPerDay,
        };
        (invitation.player, invitation.country, invitation.clanName) = FaceOf(call.Owner);
        if (call.Status == REQUEST.Helped) (invitation.aircraft, invitation.starAircraft) = (mission.aircraft[^1], mission.star[^1]);
        return invitation;
    }

    /// <summary>The game counts all that are listed against the limit, so those that were answered raise it.</summary>
    private SCExplorationMyRequested RequestsOf(Explorer me)
    {
        // With a limit of 3 and four calls listed, two of them answered, the game is sent 5 and so
        // leaves room for one more, just as CallFriends does.
        var calls = Calls("owner = $0", me.player);
        return new()
        {
            maxRequest = Rules.openRequests + calls.Count(call => call.Status != REQUEST.Waiting),
            request = calls.ConvertAll(call =>
            {
                var (player, country, clan) = FaceOf(call.Friend);
                return new ExplorationRequested { player = player, country = country, clanName = clan, id = call.Planet, status = call.Status };
            }),
        };
    }

    private SCMessage Helpers(Explorer me, CSExplorationGetHelp asked)
    {
        // The index wraps around the pages: seven friends in pages of three make three pages, and
        // index 4 shows the second. A negative index shows the first, and without friends the list
        // is empty.
        var (planet, pages) = (asked.mission?.id ?? -1, Server.Get<Friends>().FriendsOf(me.player).Where(IsOpenTo).Chunk(Rules.friendsOfPage).ToList());
        var called = Calls("owner = $0 AND planet = $1", me.player, planet).ConvertAll(call => call.Friend);
        return new SCExplorationGetHelp
        {
            resetIndex = asked.resetIndex, missionId = planet,
            info = [.. (pages.Count == 0 ? [] : pages[Math.Max(0, asked.resetIndex) % pages.Count]).Select(friend =>
            {
                var (player, country, clan) = FaceOf(friend);
                return new ExplorationGetHelpInfo
                {
                    player = player, country = country, clanName = clan,
                    status = called.Contains(friend) ? ExplorationGetHelpInfo.Asked : ExplorationGetHelpInfo.NotAsked
                };
            })],
        };
    }

    private SCMessage CallFriends(Explorer me, CSExplorationSendMyRequest asked)
    {
        var (mission, answer) = (me.Ready(asked.mission?.id), new SCExplorationSendMyRequest { missionId = asked.mission?.id ?? -1 });
        if (!WantsHelp(mission)) return answer;

        // The loop runs over the player's friends and picks those that were asked for, so codes of
        // strangers have no effect.
        foreach (var friend in Server.Get<Friends>().FriendsOf(me.player).Where(friend => asked.code?.Contains($"{friend}") == true && IsOpenTo(friend)))
        {
            // Counted anew for each friend, since every insert uses up one. A full list of one's
            // own ends the loop, while a friend's full list skips just that friend.
            if (Calls("owner = $0 AND status = $1", me.player, REQUEST.Waiting).Count >= Rules.openRequests) break;
            // The unique key makes a repeated call insert nothing. A denied row stays, so that
            // friend cannot be called again for this planet until the row is dropped.
            if (Calls("friend = $0 AND status != $1", friend, REQUEST.Denied).Count >= Rules.invitationsHeld
                || Store.Run("INSERT OR IGNORE INTO exploration_call VALUES ($0, $1, $2, $3)", me.player, mission!.id, friend, REQUEST.Waiting) == 0) continue;

            answer.code.Add($"{friend}");
            _news.Add((friend, new SCExplorationMyNewInvitation { invitation = InvitationOf(new(me.player, mission.id, friend, REQUEST.Waiting), mission) }));
        }

        return answer;
    }

    private SCMessage Help(Explorer me, CSExplorationHelpInvitation asked)
    {
        // This status also stands when no waiting call is found or the two are no longer friends.
        var answer = new SCExplorationHelpInvitation { invitationStaus = IVT_MISSION_HAS_BEEN_STARTED };
        if (WaitingCall(me, asked.invitation) is not { } call) return answer;

        // Friendship is checked again here, as it may have ended since the call was made.
        if (Server.Get<Friends>().FriendsOf(me.player).Contains(call.Owner))
            With(call.Owner, owner => answer = Lend(me, asked.invitation!.aircraft, owner, call));
        else Drop(call);
        return answer;
    }

    /// <summary>The lent ship rests from now on, for as long as the mission takes: its owner cannot know when the friend will start.</summary>
    private SCExplorationHelpInvitation Lend(Explorer me, int ship, Explorer owner, Call call)
    {
        // Every refusal comes before the first change to the mission, and PayHelp stands last
        // because it books the points as it succeeds.
        if (owner.Ready(call.Planet) is not { } mission || !WantsHelp(mission)) return new() { invitationStaus = IVT_MISSION_HAS_BEEN_STARTED };
        if (me.HasPlaced(ship) || FitShip(me, ship, mission.starRequire[1]) is not { } stars) return new() { status = SCMessage.ERROR };
        if (mission.aircraft[0] == 0) return new() { invitationStaus = IVT_MISSION_HAS_NO_AIRCRAFT_IN_SLOT_1 };
        if (EnergyOf(owner).energy < 1) return new() { invitationStaus = IVT_YOUR_FRIEND_NOT_ENOUGH_ENERGY };
        if (!PayHelp(me)) return new() { invitationStaus = IVT_EXCEEDED_THE_NUMBER };

        (mission.aircraft[1], mission.star[1], mission.friendCode, me.rests[ship]) = (ship, stars, $"{me.player}", Second + mission.totalTime);
        // Marked first, so that the loop over waiting calls spares this one and drops the others.
        Mark(call, REQUEST.Helped);
        foreach (var other in Calls("owner = $0 AND planet = $1 AND status = $2", call.Owner, call.Planet, REQUEST.Waiting)) Drop(other);
        News(me, RestsOf(me));
        // Built after the rows have changed, since RequestsOf reads them from the table.
        News(owner, MissionsOf(owner), RequestsOf(owner));
        // The record still says Waiting; without the new status the invitation would lack the lent
        // ship.
        return new() { invitation = InvitationOf(call with { Status = REQUEST.Helped }, mission) };
    }

    private SCMessage Deny(Explorer me, CSExplorationDeleteInvitation asked)
    {
        if (WaitingCall(me, asked.invitation) is not { } call) return new SCExplorationDeleteInvitation { status = SCMessage.ERROR };

        // The row is kept so that the owner sees the refusal among the requests.
        Mark(call, REQUEST.Denied);
        With(call.Owner, owner => News(owner, RequestsOf(owner)));
        return new SCExplorationDeleteInvitation { invitation = Named(call) };
    }

    /// <summary>
    /// A snapshot of one row; its status does not follow a later Mark.
    /// </summary>
    private sealed record Call(long Owner, int Planet, long Friend, int Status);
}
