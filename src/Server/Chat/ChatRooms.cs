using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>The world's room, one for each country and one for each clan, and the feed of all three for the bubble at home.</summary>
public sealed class ChatRooms : Feature
{
    internal const string NoClan = ScriptTerms.server_join_a_clan;

    private const int MostInPreview = 3;
    private const int Feed = -1;

    // The rooms that each line has joined. Games hardly ever leave one, so whose it is gets asked anew at each push.
    private readonly Dictionary<Session, HashSet<int>> _joined = [];

    /// <summary>The clan that a player belongs to now. Unless it is replaced, the player's record tells.</summary>
    public Func<long, long?> ClanOf { get => field ?? ClanInRecord; set; }

    /// <summary>Gets a clan's id and history before somebody reads it, to bring its requests for cards up to date or take some out.</summary>
    public Action<long, List<Chat>>? Freshen { get; set; }

    private ChatLog Lines => Server.Get<ChatLog>();

    public override IEnumerable<Handler> Handlers() =>
    [
        new OnLine(Events.CLAN_JOIN_CHAT, (session, asked) => Join(session, asked.type)),
        new OnLine(Events.CLAN_LEAVE_CHAT, (session, asked) => Seat(session, asked.type, isTaken: false, new SCClanLeaveChat { type = asked.type })),
        new OnLine(Events.JOIN_CHAT_REALTIME, (session, _) => Seat(session, Feed, isTaken: true, null)),
        new OnLine(Events.LEAVE_CHAT_REALTIME, (session, _) => Seat(session, Feed, isTaken: false, null)),
        new OnLine(Events.CLAN_CHAT, Say),
        new Reply<ChatAsked>(Events.CLAN_GET_3_LAST_CHAT, (me, asked) =>
            new SCGet3LastChat { chats = PlaceOf(me, asked.type) is { } place ? Lines.LastTyped(place, Math.Clamp(asked.count, 0, MostInPreview)) : [] }),
        new Reply<ChatAsked>(Events.CLAN_CHAT_COUNTING, (me, _) => new SCChatCounting
        {
            countWorld = Unread(me, Chat.World), countLocal = Unread(me, Chat.Local), countClan = Unread(me, Chat.Clan),
            countPrivate = Server.Get<Conversations>().Unread(me),
        }),
        new Reply<ChatAsked>(Events.READ_CHAT, MarkRead),
    ];

    public override void OnClosed(Session session, long player) => _joined.Remove(session);

    /// <summary>A request for cards or a notice in a clan's room. Who is in the room hears it; nobody's count of unread lines rises.</summary>
    /// <param name="clan">Whose room.</param>
    /// <param name="sender">A player, a computer pilot, or 0 for nobody.</param>
    /// <param name="kind"><see cref="Chat.CONTENT_TYPE_DONATE"/>, which stays until it is removed, or <see cref="Chat.CONTENT_TYPE_SYSTEM"/>.</param>
    /// <param name="content">Taken as it is.</param>
    public Chat Post(long clan, long sender, int kind, string content)
    {
        if (kind is not (Chat.CONTENT_TYPE_DONATE or Chat.CONTENT_TYPE_SYSTEM)) throw new ArgumentOutOfRangeException(nameof(kind), "Only players type lines");
        var line = Lines.Stamp(sender, Chat.Clan, content);
        line.contentType = kind;
        TellClanRoom(clan, new SCClanChat { chat = Lines.Add(ClanPlace(clan), sender, line, counts: false) });
        return line;
    }

    /// <summary>Changes a posted line for all who read it from now on. False when there is none of that id.</summary>
    public bool Change(string? id, string content, bool isDeleted = false)
    {
        if (Lines.Find(id) is not { contentType: not Chat.CONTENT_TYPE_CHAT } line) return false;
        (line.content, line.isDeleted) = (content, isDeleted);
        Lines.Replace(line);
        return true;
    }

    public void Remove(string? id)
    {
        if (Lines.Find(id) is { contentType: not Chat.CONTENT_TYPE_CHAT }) Lines.Remove(id);
    }

    /// <summary>The clan is no more.</summary>
    public void CloseClanRoom(long clan) => Lines.Clear(ClanPlace(clan));

    /// <summary>What was said in the room until now is no news to the player.</summary>
    public void MarkRead(long player, int room)
    {
        if (PlaceOf(player, room) is { } place) Lines.MarkRead(player, place);
    }

    /// <summary>Tells the members who have joined their clan's room.</summary>
    public void TellClanRoom(long clan, Answer message)
    {
        foreach (var (session, rooms) in _joined)
            if (rooms.Contains(Chat.Clan) && ClanOf(session.PlayerId) == clan) Server.Tell(session, message);
    }

    private static string ClanPlace(long clan) => $"clan {clan}";

    private long? ClanInRecord(long player) =>
        Account.Find(Store, player)?.Record.playerClan is { id: not 0, status: PlayerClan.STATE_ACCEPTED } clan ? clan.id : null;

    /// <summary>None where the player has no such room.</summary>
    private string? PlaceOf(long player, int room) => room switch
    {
        Chat.World => "world",
        Chat.Local => $"country {Account.Find(Store, player)?.Record.country?.ToUpperInvariant()}",
        Chat.Clan when ClanOf(player) is { } clan => ClanPlace(clan),
        _ => null,
    };

    private Answer? Seat(Session session, int room, bool isTaken, Answer? answer)
    {
        if (!_joined.TryGetValue(session, out var rooms)) _joined[session] = rooms = [];
        _ = isTaken ? rooms.Add(room) : rooms.Remove(room);
        return answer;
    }

    private Answer? Join(Session session, int room)
    {
        if (room == Chat.Private) return new SCClanJoinChat { type = room, histories = [] };
        if (PlaceOf(session.PlayerId, room) is not { } place) return new SCClanJoinChat { type = room, status = SCMessage.ERROR, message = NoClan };

        var history = Lines.All(place);
        if (room == Chat.Clan) Freshen?.Invoke(ClanOf(session.PlayerId)!.Value, history);
        return Seat(session, room, isTaken: true, new SCClanJoinChat { type = room, histories = history });
    }

    private Answer? Say(Session sender, ChatAsked asked)
    {
        var (me, room) = (sender.PlayerId, asked.type);
        if (PlaceOf(me, room) is not { } place) return new SCClanChat { status = SCMessage.ERROR, message = NoClan };
        if (Lines.Admit(me, asked.content, out var text) is { } why) return new SCClanChat { status = SCMessage.ERROR, message = why };

        var line = Lines.Add(place, me, Lines.Stamp(me, room, text), counts: true);
        foreach (var (session, rooms) in _joined)
        {
            // The bubble counts all that it hears as unread, which one's own lines are not.
            var (isInRoom, isFed) = (rooms.Contains(room) && session != sender, rooms.Contains(Feed) && session.PlayerId != me);
            if (!(isInRoom || isFed) || PlaceOf(session.PlayerId, room) != place) continue;
            if (isInRoom) Server.Tell(session, new SCClanChat { chat = line });
            if (isFed && !Server.Get<BlockLists>().Has(session.PlayerId, me)) Server.Tell(session, new SCUpdateChatRealtime { chat = line });
        }
        return new SCClanChat { chat = line };
    }

    private int Unread(long player, int room) => PlaceOf(player, room) is { } place ? Lines.Unread(player, place) : 0;

    private Answer? MarkRead(long player, ChatAsked asked)
    {
        if (asked.type == Chat.Private) Server.Get<Conversations>().MarkRead(player, asked.conversationId);
        else MarkRead(player, asked.type);
        return null;
    }

    /// <summary>A room is joined by one line to the server, not by all of a player's.</summary>
    private sealed class OnLine(string eventName, Func<Session, ChatAsked, Answer?> answer) : Handler<ChatAsked>
    {
        public override string Event => eventName;

        protected override Answer? Handle(GameServer server, Session session, ChatAsked asked) => answer(session, asked);
    }
}
