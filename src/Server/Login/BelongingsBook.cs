using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Save;

namespace Quorvel.Server;

/// <summary>
/// What each player has bought and taken, on whichever server that was: his game says it at the login, and here it is written down. Whoever sells or pays
/// what is to be had once asks <see cref="Take"/>, which is true only the first time. His game hears of it, so no other server does the same again, and nor
/// does this one after its store came back from a backup.
/// </summary>
public sealed class BelongingsBook : Feature
{
    /// <summary>No game has more. Anybody can say anything.</summary>
    private const int MostSaid = 24 * 1024, LongestMark = 100, LastDay = 100_000, MostKept = 1000;

    /// <summary>
    /// The day before the last one: he may have had it in the next run elsewhere before this server settles the one that is over. And the request that has
    /// brought it, if one has.
    /// </summary>
    public override Tables Tables => new("belonging", """
        CREATE TABLE belonging (player INTEGER NOT NULL, mark TEXT NOT NULL, day INTEGER NOT NULL, day_before INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (player, mark)) WITHOUT ROWID
        """, "ALTER TABLE belonging ADD COLUMN request TEXT",
        "CREATE TABLE belonging_edition (player INTEGER PRIMARY KEY, edition INTEGER NOT NULL)");

    private string? _lastToBring;

    private string Here => field ??= Mark.NameOf(Server.Get<StoreIdentity>().Id);

    /// <summary>His game has asked by now for what it was still owed. A line that dies before the answers takes nothing from him.</summary>
    public override IEnumerable<Handler> Handlers() =>
    [
        new LineReply<Nothing>(Events.CS_CLIENT_INFO, (line, _) =>
        {
            line.GivesWay = false;
            Tell(line);
        }),
    ];

    /// <param name="topic">One of those that <see cref="Belongings"/> names.</param>
    /// <param name="from">Where it begins anew each season, week or day: only what is from that time on. What is had for good has no time.</param>
    /// <param name="until">Of one that is over; none while it goes on.</param>
    public HashSet<string> Of(long player, string topic, DateTime from = default, DateTime? until = null)
    {
        var last = from == default ? int.MaxValue : DayOf(until ?? Server.Now + Period.LongestSetBack);
        return [.. Mark.Of(topic, Store.All("""
            SELECT mark FROM belonging
            WHERE player = $0 AND mark > $1 AND mark < $1 || 'A' AND (day BETWEEN $2 AND $3 OR day_before BETWEEN $2 AND $3)
            """, row => row.GetString(0), player, topic, DayOf(from), last)).Select(mark => mark.What)];
    }

    /// <summary>Within one run of an event.</summary>
    internal HashSet<string> Of(EventEntry entry, string topic) => Of(entry.Player, topic, entry.Run.Start, LastOf(entry.Run));

    /// <summary>He gets it now. False when he has had it: then nobody pays.</summary>
    /// <param name="isMailed">No other server owes it, but this one does, should it lose the letter with its store.</param>
    public bool Take(long player, string topic, string what, DateTime from = default, DateTime? until = null, bool isMailed = false)
    {
        if (Of(player, topic, from, until).Contains(what)) return false;
        Write(player, $"{new Mark(topic, what, isMailed || topic == Belongings.Had ? Here : null)}", DayOf(until ?? Server.Now));
        return true;
    }

    internal bool Take(EventEntry entry, string topic, string what, bool isMailed = false) =>
        Take(entry.Player, topic, what, entry.Run.Start, LastOf(entry.Run), isMailed);

    /// <summary>What this server alone has to give, to this account: who began with a friend's save, or has played as another, has had nothing yet.</summary>
    internal bool TakeHere(long player, string what) => Take(player, Belongings.Had, $"{player} {what}");

    /// <summary>The same for what lies among the <see cref="Debts"/>.</summary>
    internal bool TakeHere(long player, DebtKind kind, long run) =>
        Take(player, Belongings.Had, kind.MarkOf(player, run), kind.Each?.StartOf(run) ?? default, kind.Each?.EndOf(run).AddTicks(-1));

    internal bool HasHadHere(long player, DebtKind kind, long run) =>
        Of(player, Belongings.Had, kind.Each?.StartOf(run) ?? default, kind.Each?.EndOf(run).AddTicks(-1)).Contains(kind.MarkOf(player, run));

    /// <summary>The day on which something began that each player has once. None if it has not, or only on a wrong date.</summary>
    internal long? DayOf(long player, string mark) =>
        Store.Number("SELECT day FROM belonging WHERE player = $0 AND mark = $1", player, mark) is { } day && !Period.Daily.IsFarAhead(day, Server.Now)
            ? day : null;

    /// <summary>For its answer; none for a request that has brought nothing.</summary>
    internal string? BroughtBy(string request, long player) => request != _lastToBring ? null
        : Store.First("SELECT json_group_object(mark, day) FROM belonging WHERE player = $0 AND request = $1", row => row.GetString(0), player, request);

    internal void Write(long player, string mark, long day)
    {
        _lastToBring = Server.Request;
        Keep(player, mark, day, Server.Request);
        // After the answer that pays it.
        _ = Server.Do(() =>
        {
            foreach (var line in Server.Online.LinesOf(player)) Tell(line);
        });
    }

    /// <summary>The player is let in.</summary>
    internal void TakeOver(long player, LoginAsked asked)
    {
        // Older games do not say.
        if (asked.belongings == null) return;
        var (left, known) = (MostSaid, KnownOf(player));
        asked.belongings = asked.belongings.Take(MostKept).TakeWhile(said => (left -= said.Key.Length) > 0)
            .Where(said => said.Value is > 0 and < LastDay).ToDictionary();
        var news = asked.belongings.Where(said => IsForHere(said.Key) && IsNews(said.Value, known.GetValueOrDefault(said.Key))).ToList();
        foreach (var (mark, day) in news) Keep(player, mark, day);
        foreach (var mark in known.Keys.Where(IsPaidByNow)) Store.Run("DELETE FROM belonging WHERE player = $0 AND mark = $1", player, mark);
        var earlier = asked.belongings.Where(said => Mark.LaterOf(said.Key) != null).ToList();
        var before = earlier.Count == 0 ? []
            : Store.All("SELECT mark, day_before FROM belonging WHERE player = $0", row => (row.GetString(0), row.GetInt32(1)), player).ToDictionary();
        foreach (var (mark, day) in earlier)
            if (before.TryGetValue(Mark.LaterOf(mark)!, out var noted) && noted < day)
                Store.Run("UPDATE belonging SET day_before = $2 WHERE player = $0 AND mark = $1 AND day > $2", player, Mark.LaterOf(mark), day);
        if (known.Count + news.Count > MostKept)
            Store.Run("DELETE FROM belonging WHERE player = $0 AND mark IN (SELECT mark FROM belonging WHERE player = $0 ORDER BY day DESC LIMIT -1 OFFSET $1)",
                player, MostKept);

        // What lies in a letter of this server is no news here, unless that was lost with its store.
        bool IsForHere(string mark) => mark.Length <= LongestMark && Mark.LaterOf(mark) == null && !mark.StartsWith(Belongings.Season, StringComparison.Ordinal)
            && mark.Contains($"@{Here} ", StringComparison.Ordinal) == mark.StartsWith(Belongings.Had, StringComparison.Ordinal);

        // By another server, which owed it. It may go with his save now, and then nobody owes it.
        bool IsPaidByNow(string mark) => Mark.PaidAs(mark) is { } paid && asked.belongings.ContainsKey(paid) && !asked.belongings.ContainsKey(mark)
            && !mark.Contains($"@{Here} ", StringComparison.Ordinal);

        bool IsNews(int day, int before) => before == 0 || (day > before && !IsWrong(day)) || (day < before && IsWrong(before));

        bool IsWrong(int day) => Period.Daily.IsFarAhead(day, Server.Now);
    }

    /// <summary>
    /// Another save goes on than the one in which he has bought and taken that. False when it has all of it too. What a request has brought that it still waits
    /// for is its own: the answer pays it. So is what another copy of it waits for, if it has heard of that and no answer has come yet; if not, that request is
    /// dealt with anew.
    /// </summary>
    /// <param name="asked">With all that it has. Older games say what they wait for with a mark that has no day.</param>
    internal bool TakeBack(Session line, StateAsked asked)
    {
        if (line.Game == null || asked.belongings is not { } has || has.Keys.Sum(mark => mark.Length) > 2 * MostSaid) return false;
        var known = Store.All("SELECT mark, day, coalesce(request, '') FROM belonging WHERE player = $0",
            row => (Mark: row.GetString(0), Day: row.GetInt32(1), Request: row.GetString(2)), line.PlayerId);
        var gone = known.Where(one => Belongings.GoesWithSave(one.Mark) && one.Day > has.GetValueOrDefault(one.Mark)
            && !(asked.openRequests?.Contains(one.Request) ?? has.ContainsKey(one.Mark))
            && !(one.Request.Length > 0 && asked.settledRequests?.Contains(one.Request) != true
                && Mark.OwedBy(Here, one.Mark) is { } owed && has.ContainsKey(owed))).ToList();
        foreach (var (mark, _, request) in gone)
        {
            Store.Run("DELETE FROM belonging WHERE player = $0 AND mark = $1", line.PlayerId, mark);
            Server.Get<Receipts>().Forget(line.PlayerId, request);
        }
        foreach (var had in Mark.Of(Belongings.Had, gone.Select(one => one.Mark))) Server.Get<GiftCodes>().TakeBack(line.PlayerId, had.What);
        if (asked.edition is { } edition) Store.Run("INSERT OR REPLACE INTO belonging_edition VALUES ($0, $1)", line.PlayerId, edition);
        (line.Game.belongings, line.Game.edition) = (has, asked.edition);
        TakeOver(line.PlayerId, line.Game);
        Server.Get<FirstPurchase>().TakeBack(line.PlayerId);
        return Server.Get<EventCalendar>().TakeBack(line.PlayerId) || gone.Count > 0;
    }

    /// <summary>What he has bought and taken in this run on other servers, into his record. False when it knew all of it.</summary>
    /// <param name="isWhole">He has nothing beside that.</param>
    internal bool Join(long player, string name, long run, JsonObject record, bool isWhole) =>
        Server.Online.LinesOf(player).LastOrDefault(line => line.Game?.belongings != null)?.Game?.belongings is { } said
        && OwnRecords.Join(name, run, record, said.Keys, DayOf(Server.Now), Here, isWhole);

    /// <summary>The same for what is no record of the calendar.</summary>
    internal T Join<T>(long player, string name, long run, T known, bool isWhole = false)
    {
        var record = (JsonObject)JsonSerializer.SerializeToNode(known, Wire.Options)!;
        _ = Join(player, name, run, record, isWhole);
        return record.Deserialize<T>(Wire.Options)!;
    }

    /// <summary>What this run has paid by mail, so that no other server does it too. What the last one has is no news by now.</summary>
    internal void TakeMailed(long player, string name, long run, JsonObject record)
    {
        if (OwnRecords.MarkOf(name, run, record, Here) is not { } mark) return;
        Store.Run("DELETE FROM belonging WHERE player = $0 AND mark > $1 AND mark < $1 || 'A'", player, mark.Topic);
        Write(player, $"{mark}", DayOf(Server.Now));
    }

    /// <summary>A week that is over may be settled after he has played the next one: the later day stays the latest, unless it was a wrong one.</summary>
    private void Keep(long player, string mark, long day, string? request = null) => Store.Run("""
        INSERT INTO belonging (player, mark, day, request) VALUES ($0, $1, $2, $4) ON CONFLICT DO UPDATE
            SET day_before = CASE WHEN day = $2 THEN day_before WHEN day BETWEEN $2 AND $3 THEN $2 ELSE day END,
                day = CASE WHEN day BETWEEN $2 AND $3 THEN day ELSE $2 END, request = $4
        """, player, mark, day, DayOf(Server.Now + Period.LongestSetBack), request);

    /// <summary>What his game does not know.</summary>
    private void Tell(Session line)
    {
        if (line.Game?.belongings is not { } known) return;
        var news = KnownOf(line.PlayerId).Where(one => known.GetValueOrDefault(one.Key) < one.Value).ToDictionary();
        var edition = EditionOf(line.PlayerId);
        if (news.Count > 0 || edition < line.Game.edition)
            Server.Tell(line, new SCBelongings { belongings = news, requests = RequestsOf(line.PlayerId, news), edition = edition });
        foreach (var (mark, day) in news) known[mark] = day;
    }

    private Dictionary<string, string>? RequestsOf(long player, Dictionary<string, int> marks)
    {
        if (marks.Count == 0) return null;
        var all = Store.All("SELECT mark, request FROM belonging WHERE player = $0 AND request IS NOT NULL",
            row => (Mark: row.GetString(0), Id: row.GetString(1)), player);
        return all.Where(one => marks.ContainsKey(one.Mark)).ToDictionary() is { Count: > 0 } brought ? brought : null;
    }

    private int EditionOf(long player) => (int)(Store.Number("SELECT edition FROM belonging_edition WHERE player = $0", player) ?? 0);

    private Dictionary<string, int> KnownOf(long player) =>
        Store.All("SELECT mark, day FROM belonging WHERE player = $0", row => (row.GetString(0), row.GetInt32(1)), player).ToDictionary();

    private DateTime? LastOf(EventRun run) => run.ClaimEnd <= Server.Now ? run.ClaimEnd.AddTicks(-1) : null;

    private static int DayOf(DateTime time) => (int)Period.Daily.RunAt(time);
}
