using Quorvel.Game.Modes;

namespace Quorvel.Server;

/// <summary>
/// What a player's last matches owe them, told again at each login: a win or a draw whose result may not have arrived, the bet of a match that
/// ended with its host, or only the word that a match was lost with the line. The game settles a room once, so telling it too often does no harm.
/// </summary>
public sealed class OwedStakes : Feature
{
    /// <summary>A match that goes on without its player is still open while they fly the next ones.</summary>
    private const int MatchesKept = 3;

    public override Tables Tables =>
        new("match_owed", "CREATE TABLE match_owed (player INTEGER PRIMARY KEY, room TEXT NOT NULL, kind INTEGER NOT NULL, result INTEGER NOT NULL)", """
        ALTER TABLE match_owed RENAME TO match_owed_last;
        CREATE TABLE match_owed (player INTEGER NOT NULL, room TEXT NOT NULL, kind INTEGER NOT NULL, result INTEGER NOT NULL, PRIMARY KEY (player, room));
        INSERT INTO match_owed SELECT player, room, kind, result FROM match_owed_last;
        DROP TABLE match_owed_last
        """, "ALTER TABLE match_owed ADD COLUMN rating INTEGER NOT NULL DEFAULT 0");

    public override void OnLogin(Session session) => Tell(session);

    /// <summary>A running match counts as drawn.</summary>
    internal void Note(string room, Entrant seat, int result, int ratingChange = 0)
    {
        if (seat.IsComputer || seat.Bet == 0) return;
        Store.Run("DELETE FROM match_owed WHERE player = $0 AND room = $1", seat.Id, room);
        if (result == PlayerResult.LOSE && !seat.HasMissedTheEnd) return;
        Store.Run("INSERT INTO match_owed VALUES ($0, $1, $2, $3, $4)", seat.Id, room, seat.Kind, result, ratingChange);
        Store.Run("DELETE FROM match_owed WHERE player = $0 AND rowid NOT IN (SELECT rowid FROM match_owed WHERE player = $0 ORDER BY rowid DESC LIMIT $1)",
            seat.Id, MatchesKept);
    }

    /// <summary>The result may have gone out on a line that broke unnoticed: its player is back on a newer one.</summary>
    internal void TellNewerLines(Entrant seat)
    {
        foreach (var line in Server.Online.LinesOf(seat.Id).Where(line => line != seat.Line)) Tell(line);
    }

    private void Tell(Session line)
    {
        var owed = Store.All("SELECT room, kind, result, rating FROM match_owed WHERE player = $0 ORDER BY rowid",
            row => new SCMatchOwed { roomId = row.GetString(0), type = row.GetInt32(1), result = row.GetInt32(2), ratingChange = row.GetInt32(3) },
            line.PlayerId);
        foreach (var match in owed.Where(match => !Server.Get<Arena>().IsRunning(match.roomId!))) Server.Tell(line, match);
    }
}
