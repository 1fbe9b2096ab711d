namespace Quorvel.Game.Net;

/// <summary>What the chat's answers tell the screens, and the screens their lists.</summary>
public static class ChatNews
{
    /// <summary>A room's history, oldest first; the room is the recipient.</summary>
    public static readonly News<List<Chat>?> LoadChat = new(nameof(EventName.Clan.LoadChat)), LoadedChat = new(nameof(EventName.Clan.LoadedChat)),
        LoadedChatError = new(nameof(EventName.Clan.LoadedChatError));

    /// <summary>A new line of a room, and of a conversation.</summary>
    public static readonly News<Chat?> UpdateChatRealtime = new(nameof(EventName.Chat.UpdateChatRealtime)), SendInbox = new(nameof(EventName.Chat.SendInbox));

    public static readonly News<List<Chat>> Get3LastChat = new(nameof(EventName.Chat.Get3LastChat));

    /// <summary>The player's conversations, each by its last line; and the one that was chosen.</summary>
    public static readonly News<List<Chat>?> GetAccountConversation = new(nameof(EventName.Chat.GetAccountConversation));

    public static readonly News<Chat> LoadedConversation = new(nameof(EventName.Chat.LoadedConversation));
    public static readonly News<DBAccountConversation?> GetConversation = new(nameof(EventName.Chat.GetConversation));

    /// <summary>With the name of the row whose line was translated.</summary>
    public static readonly News<string> ReloadChatByTranslate = new(nameof(EventName.Chat.ReloadChatByTranslate));
}
