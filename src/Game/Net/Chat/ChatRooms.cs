namespace Quorvel.Game.Social;

/// <summary>Where the player was last in the chat.</summary>
public static class ChatRooms
{
    private static readonly PerRun<int> Seen = new(() => Chat.World);

    /// <summary>The room of the tab that was opened last; the world's once its clan is no longer the player's.</summary>
    public static int LastSeen
    {
        get => Seen.Value == Chat.Clan && CachePvp.TypeMemberClan == CachePvp.HAS_NO_CLAN ? Chat.World : Seen.Value;
        set => Seen.Value = value;
    }
}
