/*
 * Keeps friendships, requests and follows as rows of one table and answers the messages about
 * them. A row points from one player to another: from the asker to the asked, from the follower to
 * the followed, while a friendship takes two rows, one each way. Messages that change something go
 * through Say, which looks up the other player and then calls AskOrAnswer, Part or ChangeFollow
 * for a status and a text. Changes to friends and requests run inside Changed, which tells both
 * players afterwards.
 */
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>Who is whose friend, who has asked whom, and who follows whom.</summary>
public sealed class Friends : Feature
{
    /// <summary>
    /// Limits friends, followed players and requests in either direction; followers are not
    /// limited.
    /// </summary>
    private const int Most = 100;
    /// <summary>
    /// These words stand in the table, so a changed one would lose its rows.
    /// </summary>
    private const string Friend = "friend", Request = "request", Follow = "follow";

    /// <summary>
    /// The unique key lets a second Add of the same bond do nothing; the index serves the searches
    /// by other.
    /// </summary>
    public override Tables Tables => new("friends", """
        CREATE TABLE bond (kind TEXT NOT NULL, player INTEGER NOT NULL, other INTEGER NOT NULL, UNIQUE (kind, player, other));
        CREATE INDEX bond_of_other ON bond (kind, other)
        """);

    public override IEnumerable<Handler> Handlers() =>
    [
        new Reply<BondAsked>(Events.MY_FRIENDS, (me, _) => Listed<SCMyFriends>(FriendsOf(me))),
        new Reply<BondAsked>(Events.MY_REQUEST, (me, _) => Listed<SCMyRequests>(To(Request, me))),
        new Reply<BondAsked>(Events.MY_FOLLOW, (me, _) => Listed<SCMyFollow>(From(Follow, me))),
        new Reply<BondAsked>(Events.FRIENDSHIP_STATS, (me, _) => Stats(me)),
        new Reply<BondAsked>(Events.FRIENDSHIP_STATUS, (me, asked) => Standing(me, asked)),
        new Reply<BondAsked>(Events.REQUEST_FRIEND, (me, asked) => Say(new SCRequestFriend { type = asked.type, code = asked.code }, me, asked, AskOrAnswer)),
        new Reply<BondAsked>(Events.UNFRIEND, (me, asked) => Say(new SCUnFriend { code = asked.code }, me, asked, Part)),
        new Reply<BondAsked>(Events.FOLLOW, (me, asked) => Say(new SCFollow { type = asked.type, code = asked.code }, me, asked, ChangeFollow)),

        // The network's own lists of friends are not kept: friends here who have linked a profile count.
        new Reply<BondAsked>(Events.FACEBOOK_FRIENDS, (_, _) => new SCFacebookFriends()),
        new Reply<BondAsked>(Events.GAMECENTER_FRIENDS, (_, _) => new SCAppCenterFriends()),
    ];

    public List<long> FriendsOf(long player) => From(Friend, player);

    /// <summary>
    /// A code for which PublicView shows no player ends here, so the change gets only ids that have
    /// a view.
    /// </summary>
    private Answer Say(SCMessage answer, long me, BondAsked asked, Func<long, long, int, (int, string?)> change)
    {
        (answer.status, answer.message) = Server.Get<PublicView>().Of(asked.code) == null
            ? Refused(ScriptTerms.server_no_such_id) : change(me, PublicView.IdOf(asked.code)!.Value, asked.type);
        return answer;
    }

    private static (int, string?) Refused(string why, int status = SCMessage.ERROR) => (status, why);

    private (int, string?) AskOrAnswer(long me, long other, int type)
    {
        if (other == me) return Refused(ScriptTerms.server_own_id);
        if (Has(Friend, me, other)) return Refused(ScriptTerms.server_friends_already, SCRequestFriend.ERROR_CODE_WAS_FRIEND);
        // The second value tells whether the other has asked me. If 7 has asked 9 and 9 sends
        // REQUEST too, they become friends at once, and no second request is stored. ACCEPT and
        // REJECT without an open request fall through to the last line.
        return (type, Has(Request, other, me)) switch
        {
            (CSRequestFriend.REQUEST, false) => Ask(me, other),
            (CSRequestFriend.REQUEST, true) => Befriend(me, other, SCRequestFriend.BE_FRIEND),
            (CSRequestFriend.ACCEPT, true) => Befriend(me, other, SCMessage.SUCCESS),
            (CSRequestFriend.REJECT, true) => Changed(me, other, () => Remove(Request, other, me)),
            _ => Refused(ScriptTerms.server_request_closed),
        };
    }

    /// <summary>
    /// Everything that can refuse comes first, so a refused request costs no older one. With 100
    /// open, the oldest goes and the new one makes 100 again. Whether the other has room for a
    /// friend is looked at only in Befriend.
    /// </summary>
    private (int, string?) Ask(long me, long other)
    {
        if (ComputerPilots.IsOne(other)) return Refused(ScriptTerms.server_computer_pilot);
        if (Has(Request, me, other)) return Refused(ScriptTerms.server_asked_already, SCRequestFriend.ERROR_CODE_DUPLICATE_REQUEST);
        if (FriendsOf(me).Count >= Most) return Refused(ScriptTerms.server_friends_full);
        if (To(Request, other).Count >= Most) return Refused(ScriptTerms.server_too_many_requests);
        // Nobody can take a request back, and some are never answered: the oldest makes way.
        if (From(Request, me) is { Count: >= Most } open) Changed(me, open[0], () => Remove(Request, me, open[0]));
        return Changed(me, other, () => Add(Request, me, other));
    }

    /// <summary>
    /// With either list full nothing changes, and the request stays open.
    /// </summary>
    private (int, string?) Befriend(long me, long other, int status) =>
        FriendsOf(me).Count >= Most || FriendsOf(other).Count >= Most ? Refused(ScriptTerms.server_a_friends_list_full) : Changed(me, other, () =>
        {
            Remove(Request, other, me);
            Add(Friend, me, other);
            Add(Friend, other, me);
        }, status);

    private (int, string?) Part(long me, long other, int type) => !Has(Friend, me, other) ? Refused(ScriptTerms.server_not_friends) : Changed(me, other, () =>
    {
        // Both rows must go, or one of the two would still see a friend.
        Remove(Friend, me, other);
        Remove(Friend, other, me);
    });

    private (int, string?) ChangeFollow(long me, long other, int type)
    {
        if (other == me) return Refused(ScriptTerms.server_follow_yourself, SCFollow.ERROR_FOLLOW_MY_SEFL);
        if (type is not (CSFollow.FOLLOW or CSFollow.UNFOLLOW)) return Refused(ScriptTerms.server_cannot_be_done);
        // Following someone again succeeds even with a full list, as it adds no row, and so does
        // giving up a follow that never was.
        if (type == CSFollow.UNFOLLOW) Remove(Follow, me, other);
        else if (Has(Follow, me, other) || From(Follow, me).Count < Most) Add(Follow, me, other);
        else return Refused(ScriptTerms.server_follow_too_many);
        Server.Push(me, Stats(me));
        Server.Push(other, Stats(other));
        return (SCMessage.SUCCESS, null);
    }

    private (int, string?) Changed(long me, long other, Action change, int status = SCMessage.SUCCESS)
    {
        // Counted before the change, to see afterwards which of the other's lists is out of date.
        // Only the other gets a list; the one who acts gets just his counts.
        var (requests, friends) = (To(Request, other).Count, FriendsOf(other).Count);
        change();
        if (Server.Online.Has(other))
        {
            // A list that comes begins at its top again, wherever the player was in it.
            if (To(Request, other).Count != requests) Server.Push(other, Listed<SCMyRequests>(To(Request, other)));
            if (FriendsOf(other).Count != friends) Server.Push(other, Listed<SCMyFriends>(FriendsOf(other)));
        }
        // Stats also saves the counts in the record, so it has to run for a player who is offline
        // too.
        Server.Push(other, Stats(other));
        Server.Push(me, Stats(me));
        return (status, null);
    }

    private SCFriendshipStatus Standing(long me, BondAsked asked)
    {
        // A code without an id is looked up as 0. Only my own request counts as isRequesting, not
        // one from the other.
        var other = PublicView.IdOf(asked.code) ?? 0;
        return new() { friendshipStatus = new()
        {
            code = asked.code, isFriend = Has(Friend, me, other), isRequesting = Has(Request, me, other), isFollowing = Has(Follow, me, other),
            isComputer = ComputerPilots.IsOne(other),
        } };
    }

    // The record carries the counts to every login.
    private SCFriendshipStats Stats(long player)
    {
        // Counted anew from the table each time. The last count needs the table social_profile and
        // takes in friends who have a row there.
        var stats = new FriendshipStats
        {
            numFriend = FriendsOf(player).Count, numRequested = To(Request, player).Count, numFollow = From(Follow, player).Count,
            numFollower = (int)Store.Number("SELECT count(*) FROM bond WHERE kind = $0 AND other = $1", Follow, player)!.Value,
            numFriendFb =
                (int)Store.Number("SELECT count(*) FROM bond JOIN social_profile ON social_profile.player = other WHERE kind = $0 AND bond.player = $1",
                    Friend, player)!.Value,
        };
        if (Account.Find(Store, player) is { } account)
        {
            account.Record.friendshipStats = stats;
            account.Save(Store);
        }
        return new SCFriendshipStats { code = $"{player}", friendshipStats = stats };
    }

    /// <summary>
    /// A player without a public view is left out of the list but still counted in total.
    /// </summary>
    private T Listed<T>(List<long> ids) where T : PlayersAnswer, new() =>
        new() { total = ids.Count, players = [.. ids.Select(id => Server.Get<PublicView>().Of(id)).OfType<Player>()] };

    /// <summary>
    /// Oldest first, by order of insertion; Ask relies on this to find the request that makes way.
    /// </summary>
    private List<long> From(string kind, long player) =>
        Store.All("SELECT other FROM bond WHERE kind = $0 AND player = $1 ORDER BY rowid", row => row.GetInt64(0), kind, player);

    private List<long> To(string kind, long other) =>
        Store.All("SELECT player FROM bond WHERE kind = $0 AND other = $1 ORDER BY rowid", row => row.GetInt64(0), kind, other);

    private bool Has(string kind, long player, long other) =>
        Store.Number("SELECT 1 FROM bond WHERE kind = $0 AND player = $1 AND other = $2", kind, player, other) != null;

    private void Add(string kind, long player, long other) =>
        Store.Run("INSERT OR IGNORE INTO bond (kind, player, other) VALUES ($0, $1, $2)", kind, player, other);

    private void Remove(string kind, long player, long other) =>
        Store.Run("DELETE FROM bond WHERE kind = $0 AND player = $1 AND other = $2", kind, player, other);

    /// <summary>
    /// What type means depends on the event; the handlers of the lists read neither field.
    /// </summary>
    public sealed class BondAsked
    {
        public int type;
        public string? code;
    }
}
