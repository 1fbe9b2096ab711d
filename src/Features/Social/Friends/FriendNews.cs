namespace Quorvel.Game.Social;

/// <summary>What other players have done: who asks to be a friend, and who has said yes. Home tells it at once, and a dot keeps it.</summary>
public static class FriendNews
{
    private const string Seen = "friends_seen";
    private const int Never = -1;

    private static readonly PerAccount<bool> HasFriends = new(() => false), HasRequests = new(() => false);

    /// <summary>Since the list of friends was last open.</summary>
    public static bool HasNewFriend => Prefs.GetInt(Seen, Never) is not Never and var seen && CachePvp.myFriends.Count > seen;

    public static void MarkSeen() => Prefs.SetInt(Seen, CachePvp.myFriends.Count);

    /// <summary>Before the new list takes the place of the old. The first that an account gets is no news.</summary>
    internal static void OnFriends(List<Player> friends)
    {
        if (Prefs.GetInt(Seen, Never) is var seen && (seen == Never || friends.Count < seen)) Prefs.SetInt(Seen, friends.Count);
        if (HasFriends.Value) Tell(friends, CachePvp.myFriends, ScriptLocalization.msg_friend_agreed);
        HasFriends.Value = true;
    }

    internal static void OnRequests(List<Player> requests)
    {
        if (HasRequests.Value) Tell(requests, FriendRequests.Codes, ScriptLocalization.msg_friend_asks);
        HasRequests.Value = true;
    }

    // A fight is not disturbed.
    private static void Tell(List<Player> players, List<string> known, string words)
    {
        if (HomeUIManager.Instance != null && players.Find(player => !known.Contains(player.code ?? "")) is { } other)
            Notifier.Tell(words.Replace("%{name}", TextLayout.Bare(PlayerSigns.NameOf(other))), clickSuccess: true);
    }
}
