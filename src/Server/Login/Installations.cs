using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>Finds the player of a game that has no token: by the number that goes with its save, or by its machine.</summary>
public sealed class Installations : Feature
{
    /// <summary>Of one player. A caller can name as many as he likes.</summary>
    private const int MostKept = 20;

    public override Tables Tables => new("installation", "CREATE TABLE installation (number BLOB PRIMARY KEY, player INTEGER NOT NULL) WITHOUT ROWID",
        "CREATE TABLE arrived (player INTEGER NOT NULL, copy BLOB NOT NULL, sequence INTEGER NOT NULL, PRIMARY KEY (player, copy)) WITHOUT ROWID",
        "CREATE INDEX installation_of ON installation (player)");

    public Account? FindAccount(LoginAsked asked)
    {
        var number = Keys.Installation(asked.installation);
        var known = number == null ? null : Store.Number("SELECT player FROM installation WHERE number = $0", number);
        return (known == null ? null : Account.Find(Store, known.Value))
            ?? (Keys.Device(asked.deviceId, asked.uniqueId) is { } device ? Account.WithDevice(Store, device) : null)
            ?? (Server.IsPersonal && Account.Furthest(Store) is { } owner && IsOwners(asked.sequence, owner) ? owner : null);
    }

    /// <summary>
    /// A game without a save, or with a later one, is that of the folder's player, whatever his device was called. No save gives way to a stranger's.
    /// </summary>
    private static bool IsOwners(int sequence, Account owner) => sequence == 0 || sequence >= owner.Sequence;

    /// <summary>The player is let in.</summary>
    public void Note(Session session, LoginAsked asked, long player)
    {
        session.Game = asked;
        Server.Get<BelongingsBook>().TakeOver(player, asked);
        if (Keys.Installation(asked.installation) is { } number)
            Store.Run("""
                INSERT INTO installation SELECT $0, $1 WHERE (SELECT count(*) FROM installation WHERE player = $1) < $2
                    ON CONFLICT (number) DO UPDATE SET player = $1 WHERE player <> $1
                """, number, player, MostKept);
    }

    /// <summary>
    /// The number of the last state that has come from that copy of the save: what it has told a dead line is in no other. If none has, or a restored store
    /// knows of none, all that it has told since it was let in counts as unheard.
    /// </summary>
    public int? ArrivedFrom(LoginAsked asked, long player) => Keys.Installation(asked.copy) is not { } copy ? null
        : (int?)Store.Number("SELECT sequence FROM arrived WHERE player = $0 AND copy = $1", player, copy)
            ?? (PublicView.IdOf(asked.code) == player ? asked.followed : null);

    public void NoteState(long player, int sequence)
    {
        if (Keys.Installation(Server.Online.LinesOf(player).LastOrDefault(line => line.Game != null)?.Game?.copy) is not { } copy) return;
        Store.Run("INSERT OR REPLACE INTO arrived VALUES ($0, $1, $2)", player, copy, sequence);
        Store.Run("DELETE FROM arrived WHERE player = $0 AND copy NOT IN (SELECT copy FROM arrived WHERE player = $0 ORDER BY sequence DESC LIMIT $1)", player,
            MostKept);
    }

    /// <summary>
    /// True for the copy of a data folder, while the other one plays on another machine: it has to become a player of its own. Who has a profile may play on
    /// many machines, and is one player on all of them.
    /// </summary>
    public bool TellApart(Session session, LoginAsked asked, Account account)
    {
        if (string.IsNullOrEmpty(asked.installation) || !string.IsNullOrEmpty(account.Record.facebookId)) return false;
        var original = Server.Online.LinesOf(account.Id).FirstOrDefault(line =>
            line.Id != session.Previous && line.Game is { } game && game.installation == asked.installation && game.place != asked.place);
        if (original == null) return false;
        // The copy may have been here while the other was not.
        Store.Run("UPDATE player SET device = $1 WHERE id = $0", account.Id, Keys.Device(original.Game!.deviceId, original.Game.uniqueId));
        return session.IsCopy = true;
    }

    public override void OnLogin(Session session)
    {
        if (!session.IsCopy) return;
        session.IsCopy = false;
        var text = Server.Get<Words>().For(session.PlayerId, ScriptTerms.server_mail_copied, ("number", $"{session.PlayerId}"));
        Server.Get<MailBox>().Send(session.PlayerId, new QuorvelMail { message = text });
    }
}
