using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>Whom each player does not want to hear from.</summary>
public sealed class BlockLists : Feature
{
    private const int Most = 200;

    public override Tables Tables =>
        new("chat_block", "CREATE TABLE chat_block (player INTEGER NOT NULL, other INTEGER NOT NULL, time INTEGER NOT NULL, UNIQUE (player, other))");

    public override IEnumerable<Handler> Handlers() =>
        [new Reply<ChatAsked>(Events.BLOCK_USER_CHAT, (me, asked) => asked.type == CSBlockUser.WholeList ? List(me) : Change(me, asked))];

    public bool Has(long player, long other) => Store.Number("SELECT 1 FROM chat_block WHERE player = $0 AND other = $1", player, other) != null;

    private SCBlockUser List(long me) => new()
    {
        type = CSBlockUser.WholeList,
        blocks =
            [.. Store.All("SELECT other, time FROM chat_block WHERE player = $0 ORDER BY rowid", row => (Other: row.GetInt64(0), Time: row.GetInt64(1)), me)
                .Select(entry => Entry(entry.Other, entry.Time)).OfType<PlayerBlocked>()],
    };

    private SCBlockUser Change(long me, ChatAsked asked)
    {
        if (asked.type is not (CSBlockUser.Block or CSBlockUser.Unblock)) return Refused(ScriptTerms.server_cannot_be_done);
        if (PublicView.IdOf(asked.code) is not { } other || Entry(other, Server.Milliseconds) is not { } entry) return Refused(ScriptTerms.server_no_such_id);
        if (other == me) return Refused(ScriptTerms.server_own_id);

        if (asked.type == CSBlockUser.Unblock) Store.Run("DELETE FROM chat_block WHERE player = $0 AND other = $1", me, other);
        else if (Has(me, other) || Store.Number("SELECT count(*) FROM chat_block WHERE player = $0", me) < Most)
            Store.Run("INSERT OR IGNORE INTO chat_block VALUES ($0, $1, $2)", me, other, entry.time);
        else return Refused(ScriptTerms.server_blocked_list_full);
        return new() { type = asked.type, otherPlayer = entry };

        SCBlockUser Refused(string why) => new() { type = asked.type, status = SCMessage.ERROR, message = why };
    }

    private PlayerBlocked? Entry(long player, long time) =>
        Server.Get<PublicView>().Of(player) is { } view ? new() { code = view.code, name = view.name, country = view.country, time = time } : null;
}
