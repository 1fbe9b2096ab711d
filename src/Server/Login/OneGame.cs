namespace Quorvel.Server;

/// <summary>A player plays one game at a time: starting another ends the one before it, with a word why.</summary>
public sealed class OneGame : Feature
{
    private const int Quit = 1;

    // The latest line of each player, and the last one of the game that was played before.
    public override Tables Tables => new("one_game", "CREATE TABLE latest_line (player INTEGER PRIMARY KEY, line TEXT NOT NULL, older TEXT)");

    /// <summary>
    /// A game that was away while its player began another comes back by itself, and would end that one: it is ended instead. When the
    /// other is closed it may come back.
    /// </summary>
    public bool Ends(Session session, long player)
    {
        if (string.IsNullOrEmpty(session.Previous) || !Server.Online.Has(player)) return false;
        if (Store.Number("SELECT 1 FROM latest_line WHERE player = $0 AND older = $1", player, session.Previous) == null) return false;
        // It may try again.
        Store.Run("UPDATE latest_line SET older = $1 WHERE player = $0", player, session.Id);
        End(session);
        return true;
    }

    // A line that broke may linger beside its game's next one.
    public override void OnLogin(Session session)
    {
        Store.Run("""
            INSERT INTO latest_line (player, line) VALUES ($0, $1)
            ON CONFLICT (player) DO UPDATE SET older = CASE WHEN line = $2 THEN older ELSE line END, line = $1
            """, session.PlayerId, session.Id, session.Previous);
        foreach (var line in Server.Online.LinesOf(session.PlayerId))
            if (line != session && line.Id != session.Previous) End(line);
    }

    private void End(Session line) => Server.End(line, new SCResetGame { typeReset = Quit, content = Words.Of(line.Language, Words.OtherDevice) });
}
