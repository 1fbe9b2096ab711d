/*
 * Drives a server held by a Meeting through the messages that game lines send, and checks both the
 * answers and what other lines hear unasked. A test joins its players with Join, sets clan
 * membership through Rooms by replacing ClanOf, and then talks through Ask, Say and Write. Say and
 * Write move time on first, because a room line that follows another at once is refused. Ask drops
 * what its line had heard so far, so a later ChatHeard tells of what came after that question.
 */
using System.Text.Json;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

/// <summary>Rooms, conversations and blocks as the server keeps them.</summary>
public sealed class ChatTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so rooms, players and the clock
    /// of one case don't reach the next.
    /// </summary>
    private readonly Meeting _meeting = new();

    public void Dispose() => _meeting.Dispose();

    [Theory]
    [InlineData(Chat.World, true)]
    [InlineData(Chat.Local, false)]
    [InlineData(Chat.Clan, false)]
    public async Task A_line_reaches_its_own_room_and_feed_under_the_name_that_the_server_knows(int room, bool reachesStranger)
    {
        // Bob's country differs from Ann's only in case and must still put him in her local room;
        // Cay differs in country, and in clan by the next line.
        var (ann, bob, cay) = (await Join("Ann", "DE"), await Join("Bob", "de"), await Join("Cay", "JP"));
        await Rooms(rooms => rooms.ClanOf = player => player == cay.Player ? 2 : 1);
        foreach (var line in (TestLine[])[bob, cay])
        {
            // Joining the room brings CLAN_CHAT, joining the feed brings UPDATE_CHAT_REALTIME. A
            // listener needs both to hear one line twice, as Bob does below.
            await line.Ask(Events.CLAN_JOIN_CHAT, new { type = room });
            await line.Say(Events.JOIN_CHAT_REALTIME, "{}");
        }
        // The message claims a code, name and content type of its own. The echo must carry Ann's
        // instead, with the text trimmed, the direction mark removed, the line break and space
        // made one space, and the bad word masked.
        var echo = (await Ask<SCClanChat>(ann, Events.CLAN_CHAT,
            new { type = room, content = " [FF0000]h\u202Ei\n SHIT ", code = "1", name = "Admin", contentType = 2 })).chat!;
        Assert.Equal(("[FF0000]hi ***", $"{ann.Player}", "Ann", "DE", 0, room),
            (echo.content, echo.code, echo.name, echo.country, echo.contentType, echo.type));
        Assert.Equal([Events.CLAN_CHAT, Events.UPDATE_CHAT_REALTIME], ChatHeard(bob));
        // Only the world room crosses country and clan: there Cay hears two events and finds one
        // stored line, elsewhere nothing.
        Assert.Equal(reachesStranger ? 2 : 0, ChatHeard(cay).Length);
        Assert.Equal(reachesStranger ? 1 : 0, (await Ask<SCGet3LastChat>(cay, Events.CLAN_GET_3_LAST_CHAT, new { type = room, count = 2 })).chats!.Count);

        await bob.Ask(Events.CLAN_LEAVE_CHAT, new { type = room });
        await bob.Say(Events.LEAVE_CHAT_REALTIME, "{}");
        await Say(ann, room, "more");
        Assert.Empty(ChatHeard(bob));
    }

    [Fact]
    public async Task Lines_are_refused_when_empty_long_hasty_unpaid_or_for_no_room()
    {
        var ann = await Join("Ann");
        // In order: blank text, 201 characters, an emoji that Ann doesn't own yet, the clan room
        // without a clan, the private type, and a room number that doesn't exist.
        foreach (var (room, text) in ((int, string)[])[(1, " \t"), (1, new string('a', 201)), (1, " /Emo3_4"), (0, "no clan"), (2, "private"), (7, "nowhere")])
            Assert.Equal(1, (await Say(ann, room, text)).status);
        // The list counts from zero and the emoji from one: the 0 at index 1 refuses Emo2, the 1
        // at index 2 allows Emo3.
        await ann.Ask(Events.UPDATE_CLIENT_DATA, new { sequence = 9, clientData = new { chatEmoji = (int[])[1, 0, 1] } });
        Assert.Equal((1, 0), ((await Say(ann, 1, "/Emo2_4")).status, (await Say(ann, 1, "/Emo3_4")).status));
        // Goes past Say on purpose, so no time has passed since the accepted emoji and the line is
        // refused as hasty.
        Assert.Equal(1, (await Ask<SCClanChat>(ann, Events.CLAN_CHAT, new { type = 1, content = "at once" })).status);
        // Of the lines sent above, the one accepted is the one stored; a refused line leaves no
        // trace in the history.
        Assert.Equal(["/Emo3_4"], (await History(ann, Chat.World)).histories!.Select(line => line.content));
        Assert.Equal((1, 0), ((await History(ann, Chat.Clan)).status, (await History(ann, Chat.Private)).status));
    }

    [Fact]
    public async Task A_room_keeps_a_hundred_lines_and_all_open_requests_and_counts_only_what_is_new()
    {
        var (ann, bob) = (await Join("Ann"), await Join("Bob"));
        var members = new HashSet<long> { ann.Player, bob.Player };
        Chat request = null!;
        await Rooms(rooms =>
        {
            // ClanOf reads the set anew at each call, so adding to or removing from members later
            // changes the clan without another assignment.
            rooms.ClanOf = player => members.Contains(player) ? 5 : null;
            request = rooms.Post(5, ann.Player, Chat.CONTENT_TYPE_DONATE, "{}");
        });
        // 102 lines against a limit of 100 push out "1" and "2". The donation request is older
        // than both but isn't counted in the hundred, so the history has 101 entries and begins
        // with it.
        for (var i = 1; i <= 102; i++) await Say(ann, Chat.Clan, $"{i}");
        await Rooms(rooms => rooms.Change(request.id, "full", isDeleted: true));
        var history = (await History(bob, Chat.Clan)).histories!;
        Assert.Equal((101, "full", true, "3", "102"), (history.Count, history[0].content, history[0].isDeleted, history[1].content, history[^1].content));
        // Asking for 50 still brings three, the newest, with the oldest of them first.
        Assert.Equal(["100", "101", "102"],
            (await Ask<SCGet3LastChat>(bob, Events.CLAN_GET_3_LAST_CHAT, new { type = 0, count = 50 })).chats!.Select(line => line.content));

        var late = await Join("Late");
        await Rooms(_ => members.Add(late.Player));
        // Ann wrote everything herself and has nothing new. Bob has 100 although he has just
        // fetched the history, so fetching doesn't count as reading. Late came into the clan after
        // the lines were written and owes them nothing.
        Assert.Equal((0, 100, 0), ((await Counts(ann)).countClan, (await Counts(bob)).countClan, (await Counts(late)).countClan));
        await bob.Say(Events.READ_CHAT, """{"type":0}""");
        Assert.Equal(0, (await Counts(bob)).countClan);

        await Rooms(rooms => rooms.Remove(request.id));
        Assert.Equal(100, (await History(bob, Chat.Clan)).histories!.Count);
        // Bob sends no leave message; losing the clan alone must stop the room's lines from
        // reaching him.
        await Rooms(_ => members.Remove(bob.Player));
        await Say(ann, Chat.Clan, "he is gone");
        Assert.Empty(ChatHeard(bob));
    }

    [Fact]
    public async Task A_clan_posts_to_its_own_members_freshens_what_they_read_and_takes_its_room_along()
    {
        var (ann, bob) = (await Join("Ann"), await Join("Bob"));
        await Rooms(rooms => rooms.ClanOf = player => player == ann.Player ? 5 : 6);
        // Fetching the history is also what joins the room, so this loop makes both lines
        // listeners before the clan posts.
        foreach (var line in (TestLine[])[ann, bob]) await History(line, Chat.Clan);
        await Rooms(rooms => rooms.Post(5, 0, Chat.CONTENT_TYPE_SYSTEM, "news"));
        Assert.Equal((1, 0), (ChatHeard(ann).Length, ChatHeard(bob).Length));
        await Say(bob, Chat.Clan, "ours");
        await Say(bob, Chat.World, "all");

        await Rooms(rooms => rooms.Freshen = (clan, history) => history.ForEach(line => line.content += $" of {clan}"));
        // Ann reads her clan room twice. A second " of 5" would show that Freshen had changed the
        // stored line and not just what was handed out. The world room isn't freshened.
        Assert.Equal(("news of 5", "news of 5", "all"), (await Read(ann, Chat.Clan), await Read(ann, Chat.Clan), await Read(ann, Chat.World)));
        await Rooms(rooms => rooms.CloseClanRoom(5));
        Assert.Equal(("", "ours of 6"), (await Read(ann, Chat.Clan), await Read(bob, Chat.Clan)));

        static async Task<string> Read(TestLine line, int room) => string.Join('|', (await History(line, room)).histories!.Select(one => one.content));
    }

    [Fact]
    public async Task A_conversation_waits_for_the_absent_is_only_theirs_and_is_deleted_for_one()
    {
        var (ann, bob, cay) = (await Join("Ann"), await Join("Bob"), await Join("Cay"));
        await bob.Leave();
        foreach (var text in (string[])["one", "two", "three"]) await Write(ann, bob, text);
        // A restart ends the lines, so the players join again by name; what follows must come from
        // the store.
        await _meeting.Restart();
        (ann, bob, cay) = (await Join("Ann"), await Join("Bob"), await Join("Cay"));
        var summary = Assert.Single(await Summaries(bob));
        Assert.Equal(("Ann", "three", 3, 3), (summary.name, summary.content, summary.count, (await Counts(bob)).countPrivate));

        // Keeps the conversation's id and Ann's code as plain values, so the same message serves
        // after the next restart too.
        var byId = new { type = 2, conversationId = summary.id, receiverCode = $"{ann.Player}" };
        // Cay knows the right id and still gets no conversation, and her delete is refused with 1:
        // knowing the id isn't enough without taking part.
        Assert.Null((await Ask<SCGetConversation>(cay, Events.PRIVATE_CHAT_GET_CONVERSATION, byId)).conversation);
        Assert.Equal(1, (await Ask<SCDeleteConversation>(cay, Events.PRIVATE_CHAT_DEL_CONVERSATION, byId)).status);
        await bob.Say(Events.READ_CHAT, JsonSerializer.Serialize(byId));
        // The mark that Bob has read must outlast the restart. Cay has no further part and doesn't
        // join again.
        await _meeting.Restart();
        (ann, bob) = (await Join("Ann"), await Join("Bob"));
        Assert.Equal(0, (await Counts(bob)).countPrivate);

        await bob.Ask(Events.PRIVATE_CHAT_DEL_CONVERSATION, byId);
        Assert.Empty(await Summaries(bob));
        // A new line opens the conversation for Bob again, but from that line on; Ann's side keeps
        // all four.
        await Write(ann, bob, "four");
        Assert.Equal(["four"], await Lines(bob, ann));
        Assert.Equal(["one", "two", "three", "four"], await Lines(ann, bob));
        Assert.Equal(1, (await Write(ann, ann, "me")).status);
    }

    [Fact]
    public async Task A_blocked_sender_is_neither_heard_nor_counted_nor_told()
    {
        var (ann, bob) = (await Join("Ann"), await Join("Bob"));
        // Blocking oneself or an unknown player gives 1. Blocking Ann twice gives 0 both times
        // and, as the next check shows, one entry.
        Assert.Equal((1, 1, 0, 0),
            (await Block(0, $"{bob.Player}"), await Block(0, "999999"), await Block(0, $"{ann.Player}"), await Block(0, $"{ann.Player}")));
        Assert.Equal("Ann", Assert.Single((await Ask<SCBlockUser>(bob, Events.BLOCK_USER_CHAT, new { type = -1 })).blocks!).name);
        await Rooms(rooms => rooms.ClanOf = _ => 5);
        await bob.Say(Events.JOIN_CHAT_REALTIME, "{}");
        // Ann gets the same 0 as for a line that arrives, so her answers don't reveal the block.
        Assert.Equal((0, 0), ((await Write(ann, bob, "hello?")).status, (await Say(ann, Chat.Clan, "hello, clan")).status));
        Assert.Empty(ChatHeard(bob));
        Assert.Equal(0, (await Counts(bob)).countClan);
        await Block(1, $"{ann.Player}");
        // Lifting the block doesn't make the old line count as new, although it was stored and can
        // now be read.
        Assert.Equal(0, (await Counts(bob)).countPrivate);
        Assert.Equal(["hello?"], await Lines(bob, ann));

        await _meeting.Server.Do(() =>
        {
            // A block by message needs a player who exists, so the 200 entries are written
            // straight into the store. With them in place, the block of Ann that was accepted
            // above gets 1.
            for (var other = 1; other <= 200; other++) _meeting.Server.Players.Run("INSERT INTO chat_block VALUES ($0, $1, 0)", bob.Player, other);
        });
        Assert.Equal(1, await Block(0, $"{ann.Player}"));

        async Task<int> Block(int type, string code) => (await Ask<SCBlockUser>(bob, Events.BLOCK_USER_CHAT, new { type, code })).status;
    }

    private static async Task<T> Ask<T>(TestLine line, string name, object message)
    {
        // Unasked messages from before the question are dropped here, so they can't be mistaken
        // for its effects.
        line.TakeHeard();
        return (await line.Ask(name, message)).Deserialize<T>(Wire.Options)!;
    }

    /// <summary>
    /// Takes everything the line has heard, but returns just the events with "chat" in their name;
    /// the others are gone afterwards too.
    /// </summary>
    private static string[] ChatHeard(TestLine line) => [.. line.TakeHeard().Select(heard => heard.Event).Where(name => name.Contains("chat"))];

    private static Task<SCClanJoinChat> History(TestLine line, int type) => Ask<SCClanJoinChat>(line, Events.CLAN_JOIN_CHAT, new { type });

    private static Task<SCChatCounting> Counts(TestLine line) => Ask<SCChatCounting>(line, Events.CLAN_CHAT_COUNTING, new { });

    private static async Task<List<Chat>> Summaries(TestLine line) =>
        (await Ask<SCGetAccountConversations>(line, Events.PRIVATE_CHAT_GET_ACCOUNT_CONVERSATIONS, new { })).conversations!;

    private static async Task<IEnumerable<string?>> Lines(TestLine line, TestLine other) =>
        (await Ask<SCGetConversation>(line, Events.PRIVATE_CHAT_GET_CONVERSATION,
            new { conversationId = "", receiverCode = $"{other.Player}" })).conversation!.messages!.Select(one => one.content);

    /// <summary>
    /// Goes through the server's Do, so a test changes the rooms where the server runs its own work
    /// and not from the test's thread.
    /// </summary>
    private Task Rooms(Action<ChatRooms> work) => _meeting.Server.Do(() => work(_meeting.Server.Get<ChatRooms>()));

    private async Task<TestLine> Join(string name, string country = "DE")
    {
        var line = await _meeting.Join(name);
        await line.Ask(Events.UPDATE_PLAYER, new { sequence = 2, player = new { name, country }, clientData = new { } });
        return line;
    }

    private async Task<SCClanChat> Say(TestLine line, int type, string content)
    {
        // Two seconds are enough for the next line not to be hasty; a loop of a hundred lines
        // relies on it.
        await _meeting.Pass(TimeSpan.FromSeconds(2));
        return await Ask<SCClanChat>(line, Events.CLAN_CHAT, new { type, content });
    }

    private async Task<SCSendInbox> Write(TestLine from, TestLine to, string content)
    {
        await _meeting.Pass(TimeSpan.FromSeconds(2));
        return await Ask<SCSendInbox>(from, Events.PRIVATE_CHAT_SEND_INBOX, new { receiverCode = $"{to.Player}", content });
    }
}
