/*
 * Serves private chat between two players: sending a line, listing conversations, opening one and
 * deleting one. The lines themselves live in ChatLog under a place shared by both players, while
 * chat_side holds one row per player, so that each can delete on their own. Say adds the line
 * first and then moves latest in both rows; the other handlers start from the asker's own rows.
 * Deleting copies latest into deleted, and the conversation is listed again once latest passes it.
 */
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>What two players write to each other. Each has a row for it, with the last line that they have deleted.</summary>
public sealed class Conversations : Feature
{
    private const int MostListed = 100;
    /// <summary>
    /// Filters by the asking player, so the id of a conversation between others finds nothing. Read
    /// takes the columns by position.
    /// </summary>
    private const string Sides = "SELECT id, other, deleted FROM chat_side WHERE player = $0";
    private const string Unknown = ScriptTerms.server_no_such_conversation;

    public override Tables Tables => new("chat_side", """
        CREATE TABLE chat_side (player INTEGER NOT NULL, other INTEGER NOT NULL, id TEXT NOT NULL, latest INTEGER NOT NULL,
            deleted INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (player, other))
        """);

    private ChatLog Lines => Server.Get<ChatLog>();

    private BlockLists Blocks => Server.Get<BlockLists>();

    public override IEnumerable<Handler> Handlers() =>
    [
        new Reply<ChatAsked>(Events.PRIVATE_CHAT_SEND_INBOX, Say),
        new Reply<ChatAsked>(Events.PRIVATE_CHAT_GET_ACCOUNT_CONVERSATIONS,
            (me, _) => new SCGetAccountConversations { conversations = [.. Listed(me).Select(side => Summary(me, side))] }),
        new Reply<ChatAsked>(Events.PRIVATE_CHAT_GET_CONVERSATION, (me, asked) => Open(me, asked)),
        new Reply<ChatAsked>(Events.PRIVATE_CHAT_DEL_CONVERSATION, (me, asked) => Delete(me, asked.conversationId)),
    ];

    internal int Unread(long player) => Listed(player).Sum(side => Unread(player, side));

    internal void MarkRead(long player, string? id)
    {
        if (WithId(player, id) is { } side) Lines.MarkRead(player, side.Place);
    }

    private static Side Read(Row row) => new(row.GetString(0), row.GetInt64(1), row.GetInt64(2));

    private Side? WithId(long player, string? id) => Store.First(Sides + " AND id = $1", Read, player, id);

    private Side? With(long player, long? other) => Store.First(Sides + " AND other = $1", Read, player, other);

    private List<Side> Listed(long player) => Store.All(Sides + " AND latest > deleted ORDER BY latest DESC LIMIT $1", Read, player, MostListed);

    private int Unread(long player, Side side) => Blocks.Has(player, side.Other) ? 0 : Lines.Unread(player, side.Place);

    /// <summary>
    /// Only refusals are returned. On success the sender gets the line through Push and the method
    /// returns null.
    /// </summary>
    private Answer? Say(long me, ChatAsked asked)
    {
        if (PublicView.IdOf(asked.receiverCode) is not { } other || other == me || Account.Find(Store, other) == null)
            return new SCSendInbox { status = SCMessage.ERROR, message = ScriptTerms.server_cannot_write_to_player };
        if (Lines.Admit(me, asked.content, out var text) is { } why) return new SCSendInbox { status = SCMessage.ERROR, message = why };

        // Whoever is blocked is not told so.
        var (side, isWelcome) = (new Side($"{Math.Min(me, other)}-{Math.Max(me, other)}", other, 0), !Blocks.Has(other, me));
        var news = new SCSendInbox { chatMessage = Lines.Add(side.Place, me, Lines.Stamp(me, Chat.Private, text), counts: isWelcome) };
        // Has to run after Lines.Add, so that Latest covers the new line. The second row is the
        // first with the players swapped. On conflict only latest changes, which keeps what each
        // has deleted.
        Store.Run("""
            INSERT INTO chat_side (player, other, id, latest) VALUES ($0, $1, $2, $3), ($1, $0, $2, $3)
            ON CONFLICT DO UPDATE SET latest = excluded.latest
            """, me, other, side.Id, Lines.Latest);
        if (isWelcome) Server.Push(other, news);
        Server.Push(me, news);
        return null;
    }

    private Chat Summary(long me, Side side)
    {
        var last = Lines.LastTyped(side.Place, 1)[0];
        // Stamped as the other player even when the asker wrote last, so that the entry names the
        // partner.
        var summary = Lines.Stamp(side.Other, Chat.Private, last.content);
        (summary.id, summary.time, summary.count) = (side.Id, last.time, Unread(me, side));
        return summary;
    }

    private SCGetConversation Open(long me, ChatAsked asked)
    {
        var isById = !string.IsNullOrEmpty(asked.conversationId);
        if ((isById ? WithId(me, asked.conversationId) : With(me, PublicView.IdOf(asked.receiverCode))) is { } side)
            return new() { conversation = new() { id = side.Id, codes = [$"{me}", $"{side.Other}"], messages = Lines.All(side.Place, after: side.Deleted) } };
        // An unknown id is an error, but an unknown partner gives an empty conversation, since two
        // players who have never written have no row yet.
        return isById ? new() { status = SCMessage.ERROR, message = Unknown } : new() { conversation = new() };
    }

    private SCDeleteConversation Delete(long me, string? id)
    {
        if (WithId(me, id) is not { } side) return new() { status = SCMessage.ERROR, message = Unknown };
        Store.Run("UPDATE chat_side SET deleted = latest WHERE player = $0 AND other = $1", me, side.Other);
        // Without this the deleted lines would count as unread again once a new line brings the
        // conversation back.
        Lines.MarkRead(me, side.Place);
        return new() { conversationId = id };
    }

    private sealed record Side(string Id, long Other, long Deleted)
    {
        /// <summary>
        /// Say puts the smaller player id first, so 7 writing to 3 and 3 writing to 7 share the
        /// place "private 3-7".
        /// </summary>
        public string Place => $"private {Id}";
    }
}
