namespace Quorvel.Game.Social;

/// <summary>A line for a room.</summary>
public sealed class CSClanChat(int type, string content) : CSMessage
{
    public const int CHAT_CLAN = Chat.Clan, CHAT_WORLD = Chat.World, CHAT_FRIEND = Chat.Private, CHAT_LOCAL = Chat.Local;

    public int type = type;
    public string content = CachePvp.Output(content);

    public override string GetEvent() => Net.Events.CLAN_CHAT;
}

/// <summary>What comes back for a line: the line itself, or why it was not taken.</summary>
public abstract class LineAnswer : SCMessage
{
    /// <summary>Sent when the player's last line was not taken.</summary>
    public const string Refused = "M_OnChatRefused";

    protected void TellRefusal()
    {
        Notifier.Tell(NetManager.LogsMessages ? $"SCClanChat ----- status : {status} - {message}" : message ?? "", clickSuccess: false);
        Messages.Send(Refused);
    }
}

/// <summary>A new line of a room that was joined, the player's own too.</summary>
public sealed class SCClanChat : LineAnswer
{
    public static readonly News<SCClanChat> News = new(nameof(EventName.Clan.InputChatSubmitClan));

    public Chat? chat;

    public override string GetEvent() => Net.Events.CLAN_CHAT;

    public override void OnData()
    {
        if (status == SUCCESS) Messages.Send(News, this, this);
        else TellRefusal();
    }
}

/// <summary>Enters a room and asks for its history.</summary>
public sealed class CSClanJoinChat(int type) : CSMessage
{
    public const int TYPE_JOIN_ROOM_CLAN = Chat.Clan, TYPE_JOIN_ROOM_WORLD = Chat.World, TYPE_JOIN_ROOM_FRIEND = Chat.Private,
        TYPE_JOIN_ROOM_LOCAL = Chat.Local;

    public int type = type;

    public override string GetEvent() => Net.Events.CLAN_JOIN_CHAT;
}

/// <summary>A room's history, oldest first. Its news name the room as their recipient.</summary>
public sealed class SCClanJoinChat : SCMessage
{
    public int type;
    public List<Chat>? histories;

    public override string GetEvent() => Net.Events.CLAN_JOIN_CHAT;

    public override void OnData()
    {
        if (status == SUCCESS) Announce(ChatNews.LoadChat);
        else if (type == Chat.Clan)
        {
            Log.Info($"Load chat error {Time.Now}");
            Announce(ChatNews.LoadedChatError);
        }
    }

    private void Announce(News<List<Chat>?> news) => Messages.Send(news, histories, this, recipient: type);
}

public sealed class CSClanLeaveChat(int type) : CSMessage
{
    public const int TYPE_JOIN_ROOM_CLAN = Chat.Clan, TYPE_JOIN_ROOM_WORLD = Chat.World, TYPE_JOIN_ROOM_FRIEND = Chat.Private,
        TYPE_JOIN_ROOM_LOCAL = Chat.Local;

    public int type = type;

    public override string GetEvent() => Net.Events.CLAN_LEAVE_CHAT;
}

public sealed class SCClanLeaveChat : SCMessage
{
    public int type;

    public override string GetEvent() => Net.Events.CLAN_LEAVE_CHAT;

    public override void OnData() { }
}

/// <summary>Asks for the new lines of all the player's rooms, for the bubble at home.</summary>
public sealed class CSJoinChatRealtime : CSMessage
{
    public override string GetEvent() => Net.Events.JOIN_CHAT_REALTIME;
}

public sealed class CSLeaveChatRealtime : CSMessage
{
    public override string GetEvent() => Net.Events.LEAVE_CHAT_REALTIME;
}

public sealed class SCUpdateChatRealtime : SCMessage
{
    public Chat? chat;

    public override string GetEvent() => Net.Events.UPDATE_CHAT_REALTIME;

    public override void OnData()
    {
        if (status == SUCCESS) Messages.Send(ChatNews.UpdateChatRealtime, chat, this);
    }
}

/// <summary>Asks how many lines are unread.</summary>
public sealed class CSChatCounting : CSMessage
{
    public override string GetEvent() => Net.Events.CLAN_CHAT_COUNTING;
}

public sealed class SCChatCounting : SCMessage
{
    public int countWorld, countLocal, countClan, countPrivate;

    public override string GetEvent() => Net.Events.CLAN_CHAT_COUNTING;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        (CachePvp.chatCountWorld, CachePvp.chatCountLocal, CachePvp.chatCountClan) = (countWorld, countLocal, countClan);
        // The total already holds what was counted by sender.
        CachePvp.chatCountPrivate.Clear();
        CachePvp.chatCountPrivate[CachePvp.AllSenders] = countPrivate;
        Messages.Send(nameof(EventName.Chat.UpdateChatCount));
    }
}

/// <summary>Asks for the last lines of a room. Private talks are not shown at home: the world's room stands in.</summary>
public sealed class CSGet3LastChat(int type, int count) : CSMessage
{
    public int type = type == Chat.Private ? Chat.World : type;
    public int count = count;

    public override string GetEvent() => Net.Events.CLAN_GET_3_LAST_CHAT;
}

public sealed class SCGet3LastChat : SCMessage
{
    public List<Chat>? chats;

    public override string GetEvent() => Net.Events.CLAN_GET_3_LAST_CHAT;

    public override void OnData()
    {
        if (status == SUCCESS) Messages.Send(ChatNews.Get3LastChat, chats ?? [], this);
    }
}

/// <summary>The player has seen all of a room or a conversation. It gets no answer.</summary>
public sealed class CSReadChat(int type, string? conversationId) : CSMessage
{
    public int type = type;
    public string? conversationId = conversationId;

    public override string GetEvent() => Net.Events.READ_CHAT;
}
