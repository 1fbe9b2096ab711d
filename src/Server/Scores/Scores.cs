/*
 * Keeps one row for each board, run and player, and mixes computer pilots in only when a ranking
 * is read. Raise and Add work out a new score and hand it to Set, which stamps each change with a
 * rising time. Top and StandingOf must agree on one order: higher score, then earlier stamp, then
 * lower player id, and people before pilots of the same score.
 */
namespace Quorvel.Server;

/// <summary>The scores of all boards. More is better; of two equal ones the earlier, and a person's before a computer pilot's.</summary>
public sealed class Scores : Feature
{
    /// <summary>
    /// Queries that end in this must pass the board's name as $0 and its run as $1; their own
    /// values start at $2.
    /// </summary>
    private const string OfBoard = "FROM score WHERE board = $0 AND run = $1";

    /// <summary>
    /// The last stamp given out. Set goes at least one beyond it, so stamps rise even within one
    /// millisecond or when the clock steps back: after 1000, a clock of 1000 gives 1001.
    /// </summary>
    private long _lastAt;

    /// <summary>
    /// Set's ON CONFLICT rests on the primary key; the index follows the order in which Top reads.
    /// </summary>
    public override Tables Tables => new("score", """
        CREATE TABLE score (board TEXT NOT NULL, run INTEGER NOT NULL, player INTEGER NOT NULL, score INTEGER NOT NULL, at INTEGER NOT NULL,
            PRIMARY KEY (board, run, player)) WITHOUT ROWID;
        CREATE INDEX score_ranked ON score (board, run, score DESC, at)
        """);

    /// <summary>
    /// Null means no row, which is not the same as a score of 0.
    /// </summary>
    public long? Of(Board board, long player) => Store.Number($"SELECT score {OfBoard} AND player = $2", board.Name, board.Run, player);

    /// <summary>Of two equal scores, the one with the lower number stands higher.</summary>
    public long? ReachedAt(Board board, long player) => Store.Number($"SELECT at {OfBoard} AND player = $2", board.Name, board.Run, player);

    /// <summary>The same score again keeps its place.</summary>
    public void Set(Board board, long player, long score) => Store.Run(
        "INSERT INTO score VALUES ($0, $1, $2, $3, $4) ON CONFLICT DO UPDATE SET score = $3, at = $4 WHERE score <> $3",
        board.Name, board.Run, player, score, _lastAt = Math.Max(_lastAt + 1, Server.Milliseconds));

    /// <summary>Keeps the better of the old and the new.</summary>
    public void Raise(Board board, long player, long score) => Set(board, player, Math.Max(score, Of(board, player) ?? score));

    /// <summary>
    /// The sum is made in 128 bits and then cut to the range of a long, so it stops at the limit
    /// and does not wrap round. Adding 0 to an existing score keeps its stamp; for a new player it
    /// writes a row of 0.
    /// </summary>
    public void Add(Board board, long player, long more) => Set(board, player, long.CreateSaturating((Int128)(Of(board, player) ?? 0) + more));

    public void Remove(Board board, long player) => Store.Run($"DELETE {OfBoard} AND player = $2", board.Name, board.Run, player);

    public List<Standing> Top(Board board, int count)
    {
        // SQLite takes a negative LIMIT as no limit, hence the floor of 0.
        var people = Store.All($"SELECT player, score {OfBoard} ORDER BY score DESC, at, player LIMIT $2",
            row => (Player: row.GetInt64(0), Score: row.GetInt64(1)), board.Name, board.Run, Math.Max(0, count));
        // The sort is stable: people come first in the sequence, so they stay before pilots of the
        // same score and keep the order of the query.
        return [.. people.Concat(Pilots(board)).OrderByDescending(row => row.Score).Take(count)
            .Select((row, place) => new Standing(place + 1, row.Player, row.Score))];
    }

    /// <summary>None for a person without a score.</summary>
    public Standing? StandingOf(Board board, long player)
    {
        if (Store.All($"SELECT score, at {OfBoard} AND player = $2", row => (row.GetInt64(0), row.GetInt64(1)), board.Name, board.Run,
            player) is not [var (score, at)]) return null;
        var better = Store.Number($"SELECT count(*) {OfBoard} AND score > $2", board.Name, board.Run, score);
        // Pairs are compared by stamp first and by player only if the stamps are equal, as Top
        // sorts them.
        var earlier = Store.Number($"SELECT count(*) {OfBoard} AND score = $2 AND (at, player) < ($3, $4)", board.Name, board.Run, score, at, player);
        // Two better people, one earlier equal and three pilots above give the rank 1 + 3 + 3 = 7.
        // A pilot with the same score does not count, as people go first.
        return new Standing(1 + (int)(better + earlier)! + Pilots(board).Count(pilot => pilot.Score > score), player, score);
    }

    private IEnumerable<(long Player, long Score)> Pilots(Board board)
    {
        if (board.Rivals is not { } rivals) return [];
        // The inner LIMIT ends the count at the number of seats, so a full board leaves 0 pilots
        // to draw and never a negative number. With 10 seats and 4 people, 6 are drawn.
        var people = (int)Store.Number($"SELECT count(*) FROM (SELECT 1 {OfBoard} LIMIT $2)", board.Name, board.Run, rivals.Seats)!;
        var topic = $"{board.Name} {board.Run}";
        return Server.Get<ComputerPilots>().Draw(topic, rivals.Seats - people).Select(pilot => (pilot.Id, Score: pilot.Score(topic, rivals, Server.Now)))
            .Where(row => row.Score > 0 || rivals.AreSignedUp);
    }
}
