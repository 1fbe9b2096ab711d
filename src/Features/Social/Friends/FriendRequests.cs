namespace Quorvel.Game.Social;

/// <summary>Which of the waiting requests the player has not seen yet.</summary>
public static class FriendRequests
{
    public static List<string> Codes =>
        [.. CachePvp.requestFriends.Select(player => player.code).OfType<string>().Where(code => !string.IsNullOrWhiteSpace(code))];

    public static List<string> Unseen => [.. Codes.Except(CacheGame.GetListAddFriendSeen())];

    /// <summary>Each seen one changes places with the first unseen one behind it.</summary>
    public static List<Player> UnseenFirst(IEnumerable<Player> requests)
    {
        var (ordered, seen) = (requests.ToList(), CacheGame.GetListAddFriendSeen());
        for (var i = 0; i < ordered.Count; i++)
            if (IsSeen(ordered[i]) && ordered.FindIndex(i, player => !IsSeen(player)) is >= 0 and var later)
                (ordered[i], ordered[later]) = (ordered[later], ordered[i]);
        return ordered;

        bool IsSeen(Player player) => seen.Contains(player.code ?? "");
    }

    /// <summary>This one has been answered; who asks again is news again.</summary>
    internal static void Drop(string? code)
    {
        CachePvp.requestFriends.RemoveAll(player => player.code == code);
        CacheGame.SetListAddFriendSeen(CacheGame.GetListAddFriendSeen().FindAll(seen => seen != code));
    }

    public static void Recount() => Messages.Send(nameof(EventName.LoadProfile.LoadFriendshipStats));

    public static void AskStats() => new CSFriendshipStats($"{CachePvp.MyCode}").Send(false);
}
