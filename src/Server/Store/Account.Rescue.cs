namespace Quorvel.Server;

public sealed partial class Account
{
    /// <summary>A state counts as old as it is, and one that is gone not at all: the game with the newer one sends it again.</summary>
    /// <returns>The players whose states are older than they were.</returns>
    internal static List<long> AfterRescue(PlayerStore made, PlayerStore? copy, IEnumerable<long> copiedStates)
    {
        var older = new List<long>();
        foreach (var id in copiedStates)
            older.AddRange(made.All("UPDATE player SET sequence = $1 WHERE id = $0 AND sequence > $1 RETURNING id", row => row.GetInt64(0),
                id, copy!.Number("SELECT sequence FROM player WHERE id = $0", id) ?? 0));
        older.AddRange(made.All("UPDATE player SET sequence = 0 WHERE sequence > 0 AND id NOT IN (SELECT player FROM player_state) RETURNING id",
            row => row.GetInt64(0)));
        return older;
    }
}
