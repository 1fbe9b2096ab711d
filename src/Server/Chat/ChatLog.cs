using System.Text.Json;
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>The lines of all rooms and conversations, each under the name of its place, and how far everybody has read.</summary>
public sealed class ChatLog : Feature
{
    private const int LinesKept = 100;
    private const int MillisecondsBetweenLines = 2000;

    // The mark that holds for every place: what was said before somebody came is not news to them.
    private const string Everywhere = "";

    private readonly Dictionary<long, long> _wroteAt = [];
    private readonly string[] _filter = File.ReadAllText(Path.Combine(ContentFolder.Source, "texts", "filter.txt")).Trim().Split('|');

    public override Tables Tables => new("chat", """
        CREATE TABLE chat_line (id INTEGER PRIMARY KEY AUTOINCREMENT, place TEXT NOT NULL, sender INTEGER NOT NULL, kind INTEGER NOT NULL,
            counts INTEGER NOT NULL, line TEXT NOT NULL);
        CREATE INDEX chat_line_of_place ON chat_line (place, id);
        CREATE TABLE chat_mark (player INTEGER NOT NULL, place TEXT NOT NULL, line INTEGER NOT NULL, PRIMARY KEY (player, place))
        """);

    /// <summary>The id of the latest line anywhere.</summary>
    internal long Latest => Store.Number("SELECT max(id) FROM chat_line") ?? 0;

    public override void OnLogin(Session session) => Store.Run("INSERT OR IGNORE INTO chat_mark VALUES ($0, $1, $2)", session.PlayerId, Everywhere, Latest);

    public override void OnTick()
    {
        foreach (var (player, time) in _wroteAt)
            if (Math.Abs(Server.Milliseconds - time) >= MillisecondsBetweenLines) _wroteAt.Remove(player);
    }

    /// <summary>Makes what a player typed fit to be read by others.</summary>
    /// <returns>Why it cannot be said now; none when it can.</returns>
    internal string? Admit(long player, string? typed, out string text)
    {
        text = TypedText.Clean(typed);
        if (text.Length == 0) return ScriptTerms.server_write_something;
        if (text.Length > Chat.MostCharacters) return Server.Get<Words>().For(player, ScriptTerms.server_line_too_long, ("number", $"{Chat.MostCharacters}"));
        if (_wroteAt.TryGetValue(player, out var time) && Math.Abs(Server.Milliseconds - time) < MillisecondsBetweenLines)
            return ScriptTerms.server_not_so_fast;

        _wroteAt[player] = Server.Milliseconds;
        if (Emojis.ThemeNeededFor(text) is { } theme && !Owns(player, theme)) return ScriptTerms.server_emoji_locked;
        text = WithoutFilteredWords(text);
        return null;
    }

    internal string WithoutFilteredWords(string text) => CachePvp.Output(text, _filter);

    /// <summary>A line as this player would write it now.</summary>
    internal Chat Stamp(long sender, int room, string? content)
    {
        var view = Server.Get<PublicView>().Of(sender) ?? new Player();
        return new Chat
        {
            type = room, content = content, time = Server.Milliseconds,
            code = view.code, name = view.name, country = view.country, currentAvatar = view.currentAvatar, currentFrame = view.currentFrame,
        };
    }

    /// <summary>Gives the line its id. The oldest make way, except requests for cards: their clan removes those.</summary>
    internal Chat Add(string place, long sender, Chat line, bool counts)
    {
        Store.Run("INSERT INTO chat_line (place, sender, kind, counts, line) VALUES ($0, $1, $2, $3, $4)", place, sender, line.contentType, counts,
            JsonSerializer.Serialize(line, Wire.Options));
        line.id = $"{Store.NewId()}";
        Store.Run("DELETE FROM chat_line WHERE id IN (SELECT id FROM chat_line WHERE place = $0 AND kind <> $1 ORDER BY id DESC LIMIT -1 OFFSET $2)", place,
            Chat.CONTENT_TYPE_DONATE, LinesKept);
        return line;
    }

    internal Chat? Find(string? id) => Store.First("SELECT id, line FROM chat_line WHERE id = $0", Read, id);

    internal void Replace(Chat line) => Store.Run("UPDATE chat_line SET line = $1 WHERE id = $0", line.id, JsonSerializer.Serialize(line, Wire.Options));

    internal void Remove(string? id) => Store.Run("DELETE FROM chat_line WHERE id = $0", id);

    internal void Clear(string place) => Store.Run("DELETE FROM chat_line WHERE place = $0", place);

    /// <summary>Oldest first.</summary>
    internal List<Chat> All(string place, long after = 0) =>
        Store.All("SELECT id, line FROM chat_line WHERE place = $0 AND id > $1 ORDER BY id", Read, place, after);

    /// <summary>The latest that players typed, oldest first.</summary>
    internal List<Chat> LastTyped(string place, int count, long after = 0) => Store.All(
        "SELECT * FROM (SELECT id, line FROM chat_line WHERE place = $0 AND kind = $1 AND id > $2 ORDER BY id DESC LIMIT $3) ORDER BY id", Read, place,
        Chat.CONTENT_TYPE_CHAT, after, count);

    internal int Unread(long player, string place) => (int)Store.Number("""
        SELECT count(*) FROM chat_line WHERE place = $1 AND counts AND sender <> $0 AND sender NOT IN (SELECT other FROM chat_block WHERE player = $0)
        AND id > (SELECT coalesce(max(line), 0) FROM chat_mark WHERE player = $0 AND place IN ($1, $2))
        """, player, place, Everywhere)!.Value;

    internal void MarkRead(long player, string place) => Store.Run("INSERT OR REPLACE INTO chat_mark VALUES ($0, $1, $2)", player, place, Latest);

    private static Chat Read(Row row)
    {
        var line = JsonSerializer.Deserialize<Chat>(row.GetString(1), Wire.Options)!;
        line.id = $"{row.GetInt64(0)}";
        return line;
    }

    private bool Owns(long player, int theme)
    {
        try { return Account.Find(Store, player)!.ReadState(Store) is { } state
            && JsonSerializer.Deserialize<Owned>(state, Wire.Options)?.chatEmoji?.ElementAtOrDefault(theme - 1) == 1; }
        catch (JsonException) { return false; }
    }

    private sealed record Owned(int[]? chatEmoji);
}

/// <summary>All that the server reads of any message of the chat. Who writes, and when, is never the game's word.</summary>
public sealed class ChatAsked
{
    public int type, count;
    public string? content, code, receiverCode, conversationId;
}
