using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>Tells each player once, by mail, that a damaged store has cost something of theirs.</summary>
public sealed class StoreLosses : Feature
{
    internal const string Table = "CREATE TABLE IF NOT EXISTS store_loss (player INTEGER PRIMARY KEY, is_new INTEGER NOT NULL DEFAULT 0)";

    /// <summary>Stands for those of whom nothing is known any more.</summary>
    internal const long Anybody = 0;

    public override Tables Tables => new("store_loss", Table);

    internal static void Note(PlayerStore store, long player) => store.Run("INSERT OR IGNORE INTO store_loss (player) VALUES ($0)", player);

    public override void OnLogin(Session session)
    {
        if (Store.Number("SELECT is_new FROM store_loss WHERE player = $0", session.PlayerId) is not { } isNew) return;
        Store.Run("DELETE FROM store_loss WHERE player = $0", session.PlayerId);
        var term = isNew == 1 ? ScriptTerms.server_mail_account_lost : ScriptTerms.server_mail_store_damaged;
        var text = Server.Get<Words>().For(session.PlayerId, term, ("number", $"{session.PlayerId}"));
        Server.Get<MailBox>().Send(session.PlayerId, new QuorvelMail { message = text });
    }

    /// <summary>For a game that names a code which was given here and has no player any more.</summary>
    internal void OnNewAccount(Account account, LoginAsked asked)
    {
        if (PublicView.IdOf(asked.code) is not { } former || former >= account.Id || ComputerPilots.IsOne(former)) return;
        // A game that has a number of its own keeps what each server has told apart. Others may have the code from anywhere.
        var isFromHere = !string.IsNullOrEmpty(asked.installation) || Store.Number("SELECT 1 FROM store_loss WHERE player = $0", Anybody) == 1;
        if (isFromHere && Account.Find(Store, former) == null)
            Store.Run("INSERT INTO store_loss VALUES ($0, 1)", account.Id);
    }
}
