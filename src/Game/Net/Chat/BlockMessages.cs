/*
 * Carries block requests to the server and mirrors its answers in BlockedPlayers.All. Sending a
 * request changes nothing here; a successful answer either replaces the whole list or changes one
 * entry through Change, and then News goes out.
 */
namespace Quorvel.Game.Social;

/// <summary>Blocks or unblocks a player, or asks for all who are blocked.</summary>
public sealed class CSBlockUser(int type, string? code = null) : CSMessage
{
    public const int WholeList = -1, Block = 0, Unblock = 1;

    public string? code = code;
    public int type = type;

    public override string GetEvent() => Net.Events.BLOCK_USER_CHAT;
}

/// <summary>The only writer of the block list, and so the one that says what has happened.</summary>
public sealed class SCBlockUser : SCMessage
{
    public static readonly News<SCBlockUser> News = new(nameof(EventName.Chat.BlockUser));

    public List<PlayerBlocked>? blocks;
    public int type;
    public PlayerBlocked? otherPlayer;

    public override string GetEvent() => Net.Events.BLOCK_USER_CHAT;

    public override void OnData()
    {
        if (status != SUCCESS)
        {
            // A failed request for the whole list stays silent; a failed block or unblock shows
            // the server's message.
            if (type != CSBlockUser.WholeList) Notifier.Tell(message ?? "", clickSuccess: false);
            return;
        }
        // For WholeList, a missing list counts as empty and so clears all entries.
        blocks ??= [];
        if (type == CSBlockUser.WholeList)
        {
            BlockedPlayers.All.Clear();
            BlockedPlayers.All.AddRange(blocks);
        }
        else if (otherPlayer != null && type is CSBlockUser.Block or CSBlockUser.Unblock) Change(otherPlayer);
        // Sent after the change, so listeners reading BlockedPlayers.All find the new state.
        Messages.Send(News, this, this);
    }

    private void Change(PlayerBlocked other)
    {
        // Matching by code keeps a repeated block answer from adding a second entry.
        if (type == CSBlockUser.Unblock) BlockedPlayers.All.RemoveAll(known => known.code == other.code);
        else if (!BlockedPlayers.Have(other.code)) BlockedPlayers.All.Add(other);
        Notifier.Instance?.ResetShowing();
        Notifier.Tell(type == CSBlockUser.Block ? ScriptLocalization.you_blocked_this_player : ScriptLocalization.you_unblocked_this_player,
            clickSuccess: true);
    }
}
