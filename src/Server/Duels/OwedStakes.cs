using Quorvel.Game.Modes;

namespace Quorvel.Server;

/// <summary>
/// What a player's last match owes them, told again at each login: a win or a draw whose result may not have arrived, or the bet of a match that
/// ended with its host. The game pays a room once, so telling it too often does no harm.
/// </summary>
public sealed class OwedStakes : Feature
{
    public override Tables Tables => new("match_owed", "CREATE TABLE match_owed (player INTEGER PRIMARY KEY, room TEXT NOT NULL, kind INTEGER NOT NULL, result INTEGER NOT NULL)");

    public override void OnLogin(Session session) => Tell(session);

    /// <summary>A running match counts as drawn.</summary>
    internal void Note(string room, Entrant seat, int result)
    {
        if (seat.IsComputer || seat.Bet == 0) return;
        if (result == PlayerResult.LOSE) Store.Run("DELETE FROM match_owed WHERE player = $0 AND room = $1", seat.Id, room);
        else Store.Run("INSERT OR REPLACE INTO match_owed VALUES ($0, $1, $2, $3)", seat.Id, room, seat.Kind, result);
    }

    /// <summary>The result may have gone out on a line that broke unnoticed: its player is back on a newer one, and a next match would take this one's place here.</summary>
    internal void TellNewerLines(Entrant seat)
    {
        foreach (var line in Server.Online.LinesOf(seat.Id).Where(line => line != seat.Line)) Tell(line);
    }

    private void Tell(Session line)
    {
        var owed = Store.First("SELECT room, kind, result FROM match_owed WHERE player = $0",
            row => new SCMatchOwed { roomId = row.GetString(0), type = row.GetInt32(1), result = row.GetInt32(2) }, line.PlayerId);
        if (owed != null && !Server.Get<Arena>().IsRunning(owed.roomId!)) Server.Tell(line, owed);
    }
}
