/*
 * Carries the private chat between client and server as pairs of messages, in which the CS class
 * sends a request and the SC class with the same event name handles the answer. Answers reach
 * their listeners through Messages, and the chat popup also through static fields of
 * PopupChatWorld. An incoming line can lead to a fresh request for the summaries, and the answer
 * to a deletion does so each time.
 */
namespace Quorvel.Game.Social;

/// <summary>Asks for a summary of each private conversation.</summary>
public sealed class CSGetAccountCoversations : CSMessage
{
    /// <summary>
    /// Creating the request already marks the answer as outstanding, so make one only to send it at
    /// once.
    /// </summary>
    public CSGetAccountCoversations() => SCGetAccountConversations.receivedData = false;

    public override string GetEvent() => Net.Events.PRIVATE_CHAT_GET_ACCOUNT_CONVERSATIONS;
}

public sealed class SCGetAccountConversations : SCMessage
{
    public List<Chat>? conversations;

    /// <summary>The last request has been answered, well or badly.</summary>
    public static bool receivedData { get; set; }

    public override string GetEvent() => Net.Events.PRIVATE_CHAT_GET_ACCOUNT_CONVERSATIONS;

    public override void OnData()
    {
        // The flag is set before the status is checked, so a failed answer also ends the waiting.
        receivedData = true;
        if (status != SUCCESS) return;
        // Newest first; an answer without a list becomes an empty one, so listeners do not get
        // null.
        conversations = [.. (conversations ?? []).OrderByDescending(summary => summary.time)];
        Messages.Send(ChatNews.GetAccountConversation, conversations, this);
    }
}

/// <summary>Asks for the lines of a conversation, which becomes the open one.</summary>
public sealed class CSGetConversation : CSMessage
{
    public string? conversationId, receiverCode;

    public CSGetConversation(string? conversationId, string? receiverCode)
    {
        (this.conversationId, this.receiverCode) = (conversationId, receiverCode);
        // The open conversation changes when the request is made, not when the answer comes.
        PopupChatWorld.SetConverIDAndUserCode(conversationId, receiverCode);
    }

    public override string GetEvent() => Net.Events.PRIVATE_CHAT_GET_CONVERSATION;
}

public sealed class SCGetConversation : SCMessage
{
    public DBAccountConversation? conversation;

    public override string GetEvent() => Net.Events.PRIVATE_CHAT_GET_CONVERSATION;

    public override void OnData()
    {
        if (status == SUCCESS) Messages.Send(ChatNews.GetConversation, conversation, this);
    }
}

/// <summary>A private line. The first of a conversation has no id.</summary>
public sealed class CSSendInbox(string? conversationId, string receiverCode, string content) : CSMessage
{
    public string? conversationId = conversationId;
    public string receiverCode = receiverCode;
    public string content = content;

    public override string GetEvent() => Net.Events.PRIVATE_CHAT_SEND_INBOX;
}

/// <summary>A private line for the player, or the echo of their own.</summary>
public sealed class SCSendInbox : LineAnswer
{
    public Chat? chatMessage;

    public override string GetEvent() => Net.Events.PRIVATE_CHAT_SEND_INBOX;

    public override void OnData()
    {
        if (status != SUCCESS) TellRefusal();
        // A line without a sender's code has no count to be filed under, so it is dropped like a
        // failed one.
        if (status != SUCCESS || chatMessage is not { code: { } sender }) return;

        // The count is raised before listeners are told: a sender with no entry goes from 0 to 1,
        // one with 2 goes to 3, and the player's own echo adds nothing.
        if (!chatMessage.IsOwn) CachePvp.chatCountPrivate[sender] = CachePvp.chatCountPrivate.GetValueOrDefault(sender) + 1;
        Messages.Send(nameof(EventName.Chat.UpdateChatCount));
        Messages.Send(ChatNews.SendInbox, chatMessage, this);
        if (!PopupChatWorld.needReloadAccountConversation) return;
        // Cleared before the request goes out, so one setting of the flag brings one reload.
        PopupChatWorld.needReloadAccountConversation = false;
        new CSGetAccountCoversations().Send(false);
    }
}

/// <summary>Takes a conversation from the player's list; the other one keeps it.</summary>
public sealed class CSDeleteConversation(string? conversationId) : CSMessage
{
    public string? conversationId = conversationId;

    public override string GetEvent() => Net.Events.PRIVATE_CHAT_DEL_CONVERSATION;
}

public sealed class SCDeleteConversation : SCMessage
{
    public static readonly News<SCDeleteConversation> News = new(nameof(EventName.Chat.DeleteConversation));

    public string? conversationId;

    public override string GetEvent() => Net.Events.PRIVATE_CHAT_DEL_CONVERSATION;

    public override void OnData()
    {
        // With no conversation id open, any successful deletion asks for a reload; otherwise only
        // the deletion of the open one does.
        var open = PopupChatWorld.privateConversationId;
        if (status != SUCCESS) Notifier.Tell(message ?? "", clickSuccess: false);
        else if (open.Length == 0 || open == conversationId) PopupChatWorld.needReloadPrivateChat = true;
        Messages.Send(News, this, this);
        new CSGetAccountCoversations().Send(false);
    }
}
