using System.Globalization;
using System.Text.Json;
using Quorvel.Game.Save;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>Runs every row of content/events: says when it is open, pushes it, and keeps the records that the games send.</summary>
public sealed partial class EventCalendar : Feature
{
    private const long Everybody = 0;
    private const int DaysPerWeek = 7;

    private readonly List<EventRow> _rows = [];
    private readonly Dictionary<EventRow, RowRules> _rules = [];
    private readonly Dictionary<(EventRow, long), EventRun?> _placed = [];
    private IReadOnlyList<EventRun> _displaced = [];
    private long _day;

    /// <summary>Names of rows that run now whatever their schedule says, or "all".</summary>
    public string[] Opened { get; set; } = (Environment.GetEnvironmentVariable("QUORVEL_EVENTS") ?? "").Split([',', ' '],
        StringSplitOptions.RemoveEmptyEntries);

    public IReadOnlyList<EventRow> Rows => _rows;

    public override Tables Tables => new("event", """
        CREATE TABLE event_record (player INTEGER NOT NULL, name TEXT NOT NULL, run INTEGER NOT NULL, sequence INTEGER NOT NULL DEFAULT 0,
            forced INTEGER NOT NULL DEFAULT 0, record TEXT NOT NULL DEFAULT '{}', state TEXT NOT NULL DEFAULT '{}', PRIMARY KEY (player, name, run));
        CREATE TABLE event_run (name TEXT NOT NULL, start INTEGER NOT NULL, ended INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (name, start));
        CREATE TABLE event_start (name TEXT NOT NULL, player INTEGER NOT NULL, start INTEGER NOT NULL, PRIMARY KEY (name, player));
        CREATE TABLE event_player (player INTEGER PRIMARY KEY, level INTEGER NOT NULL, seen INTEGER NOT NULL)
        """, "CREATE TABLE event_mail (player INTEGER NOT NULL, name TEXT NOT NULL, run INTEGER NOT NULL, mail INTEGER NOT NULL, "
        + "PRIMARY KEY (player, name, run, mail))", $"""
        INSERT OR IGNORE INTO belonging (player, mark, day)
            SELECT player, '{Belongings.Began} ' || name, start FROM event_start WHERE player <> {Everybody};
        WITH owned (event, list, topic) AS (VALUES ('upgrade', '$.bought', '{Belongings.Bought}'), ('upgrade', '$.claimed', '{Belongings.Festival}'),
            ('climb_tower', '$.owned', '{Belongings.Bought}'), ('climb_tower', '$.claimed', '{Belongings.Tower}'),
            ('surprise_login', '$.claimed', '{Belongings.Login}'))
        INSERT INTO belonging (player, mark, day)
            SELECT player, topic || ' ' || value, run / 50000 + 18262
            FROM event_record JOIN owned ON name = event, json_each(CASE WHEN json_valid(state) THEN state ELSE '[]' END, list)
            WHERE true ORDER BY run ON CONFLICT DO UPDATE SET day_before = day, day = excluded.day
        """, "CREATE INDEX event_record_of_run ON event_record (name, run)");

    /// <summary>The season that dresses home just now, as the game's setting has it: "key|start|end".</summary>
    internal string? HomeSeason =>
        _rows.Where(row => row.home != null).Select(row => OwnRunOf(row, Everybody)).FirstOrDefault(run => run?.IsInPlay(Server.Now) == true) is { } run
            ? string.Create(CultureInfo.InvariantCulture, $"{run.Row.home}|{run.Start:MM/dd/yyyy HH:mm:ss}|{run.PlayEnd:MM/dd/yyyy HH:mm:ss}")
            : null;

    private long Today => Period.Daily.RunAt(Server.Now);

    /// <summary>Their records hold what the player has bought and taken.</summary>
    private IEnumerable<EventRow> OwnRows => _rows.Where(row => OwnRecords.Known.ContainsKey(row.Name));

    public override IEnumerable<Chore> Chores() => [new("ends of events", Period.Daily, EndRuns)];

    public override void OnLogin(Session session)
    {
        var player = session.PlayerId;
        if (Store.Number("SELECT seen FROM event_player WHERE player = $0", player) is { } seenHere)
        {
            // Who has played elsewhere was not away.
            var seen = Math.Max(seenHere, Server.Get<BelongingsBook>().DayOf(player, Belongings.Seen) ?? 0);
            foreach (var row in _rows.Where(row => row.schedule.kind == ScheduleKind.Away && Today - seen >= row.schedule.days
                && LevelOf(player) >= row.schedule.level && IsWithin(row, player, out _)))
                if (StoredRun(row, player)?.IsOpen(Server.Now) != true) BeginToday(row, player);
        }
        else
        {
            using var state = JsonDocument.Parse(Account.Find(Store, player)?.ReadState(Store) ?? "{}");
            Store.Run("INSERT INTO event_player VALUES ($0, $1, $2)", player, LevelIn(state.RootElement), Today);
        }

        foreach (var (name, run) in Store.All("SELECT name, run FROM event_mail WHERE player = $0 AND mail = $1",
            row => (row.GetString(0), row.GetInt64(1)), player, PassRules.Waits))
            // It goes on if it had ended only on a wrong date.
            if (_rows.Find(row => row.Name == name) is { } row && EventRun.WithId(row, run) is var ended && ended.ClaimEnd <= Server.Now
                && RulesOf(row) is PassRules pass) Server.Guard($"The pass of player {player}", () => pass.Settle(player, ended));

        foreach (var row in OwnRows) Server.Guard($"The event {row.Name}", () => EntryOf(row, player)?.TakeOver());
        foreach (var (row, rules) in _rules) Server.Guard($"The event {row.Name}", () => rules.OnLogin(player));
        NoteSeen(player);
        Server.Tell(session, new SCLateEventRecord());
        TellAll(session);
    }

    /// <summary>Another save of the player goes on. False when it has the same.</summary>
    internal bool TakeBack(long player) => OwnRows.Count(row => EntryOf(row, player)?.TakeBack() == true) > 0;

    /// <summary>Also when a game takes over the server's state: what it remembers of its events is as old as its save was.</summary>
    public void TellAll(Session session) => Tell(_rows, session.PlayerId, message => Server.Tell(session, message));

    /// <summary>Every edge of a run lies on midnight, and most games learn of a new day only by a push.</summary>
    public override void OnTick()
    {
        foreach (var (row, rules) in _rules) Server.Guard(row.Name, rules.OnTick);
        if (_day == Today) return;

        _day = Today;
        Server.TellEach(player =>
        {
            NoteSeen(player);
            Push(_rows, player);
        });
    }

    /// <summary>The best level of the campaign, as the player's last save has it.</summary>
    public int LevelOf(long player) => (int)(Store.Number("SELECT level FROM event_player WHERE player = $0", player) ?? 0);

    /// <summary>None while the row is closed to this player.</summary>
    public EventEntry? EntryOf(EventRow row, long player) => RunOf(row, player) is { } run ? new EventEntry(Server, run, player) : null;

    /// <summary>For <see cref="Scores"/>. A board that goes by the day is today's unless another is named.</summary>
    public Board BoardOf(EventRun run, int type, long? day = null) =>
        new($"{run.Row.Name} {type}", run.Row.boards.Single(board => board.type == type).day == null ? run.Id : day ?? Today);

    public BoardRun? BoardRunOf(long player, int type) =>
        _rows.Where(row => row.boards.Any(board => board.type == type)).Select(row => RunOf(row, player)).OfType<EventRun>().FirstOrDefault() is { } run
            ? BoardRunOf(run, type) : null;

    /// <summary>A board that goes by the day shows the nearest day of play.</summary>
    public BoardRun BoardRunOf(EventRun run, int type)
    {
        var board = run.Row.boards.Single(board => board.type == type);
        if (board.day == null) return new(type, BoardOf(run, type), run.Start, run.PlayEnd, Most: board.most);

        var day = Math.Clamp(Today, Period.Daily.RunAt(run.Start), Period.Daily.RunAt(run.PlayEnd) - 1);
        return new(type, BoardOf(run, type, day), Period.Daily.StartOf(day), Period.Daily.EndOf(day), Most: board.most);
    }

    internal RowRules? RulesOf(EventRow row) => _rules.GetValueOrDefault(row);

    /// <summary>The run that is open then, of a row that is the same for all. What has begun plays out, also when the schedule has changed since.</summary>
    public EventRun? RunAt(EventRow row, DateTime time)
    {
        if (row.schedule.Period is not { } period) return null;
        var number = period.RunAt(time);
        var planned = ((EventRun?[])[PlacedRun(row, number), PlacedRun(row, number + 1)]).FirstOrDefault(run => run?.IsOpen(time) == true);
        var begun = _displaced.FirstOrDefault(run => run.Row == row && run.IsOpen(time));
        return begun?.IsInPlay(time) == true || planned?.IsInPlay(time) != true ? begun ?? planned : planned;
    }

    /// <summary>None when it yields to festivals until the next one begins.</summary>
    private EventRun? PlacedRun(EventRow row, long number)
    {
        if (_placed.TryGetValue((row, number), out var known)) return known;
        var (schedule, period) = (row.schedule, row.schedule.Period!);
        var start = period.StartOf(number);
        while (schedule.yields && start < period.EndOf(number) && IsFestive(start)) start = start.AddDays(DaysPerWeek);
        return _placed[(row, number)] = schedule.yields && start.AddDays(schedule.playDays) > period.EndOf(number) ? null : new(row, start);
    }

    /// <summary>Runs that players have begun and that are in no schedule any more. What only a setting had opened ends with that.</summary>
    private IReadOnlyList<EventRun> FindDisplaced() =>
    [
        .. from begun in Store.All("""
                SELECT name, start FROM event_run
                WHERE NOT EXISTS (SELECT 1 FROM event_start WHERE event_start.name = event_run.name AND player = $0 AND event_start.start = event_run.start)
                """, row => (Name: row.GetString(0), Start: Period.Daily.StartOf(row.GetInt64(1))), Everybody)
            let row = _rows.Find(row => row.Name == begun.Name)
            where row != null
            let run = new EventRun(row, begun.Start)
            where run.Start <= Server.Now && run.ClaimEnd > Server.Now
                && row.schedule.Period is { } period && PlacedRun(row, period.RunAt(run.Start)) != run
            select run
    ];

    /// <summary>A save came in; it may have reached the level of a row.</summary>
    internal void OnState(long player, JsonElement state)
    {
        var (before, level) = (LevelOf(player), LevelIn(state));
        if (level == before) return;

        Store.Run("INSERT INTO event_player VALUES ($0, $1, $2) ON CONFLICT DO UPDATE SET level = $1", player, level, Today);
        Push(_rows.Where(row => row.schedule.level > before && row.schedule.level <= level), player);
    }

    /// <summary>A score that only packs can bring may have come before the word of their purchase.</summary>
    internal void OnPoints(long player)
    {
        foreach (var row in _rows.Where(row => row.boards.Any(board => board.mostAPoint > 0))) EntryOf(row, player)?.Rank();
    }

    /// <param name="day">On which he bought it, or 0: a lane belongs to the season that ran then.</param>
    internal void OnPurchase(long player, string key, int day)
    {
        foreach (var (row, rules) in _rules)
        {
            var entry = EntryOf(row, player);
            var isLate = entry != null && day > 0 && Period.Daily.StartOf(day) < entry.Run.Start.Date;
            if (rules is PassRules pass && (entry == null || isLate)) pass.TakeLate(player, key);
            else if (entry != null) rules.OnPurchase(entry, key);
            // Until the answer his game takes the new season's lane for the one that he has bought.
            if (isLate) _ = Server.Do(() => Push([row], player));
        }
    }

    internal void OnGift(long player, int item, int amount)
    {
        foreach (var (row, rules) in _rules)
            if (EntryOf(row, player) is { } entry) rules.OnGift(entry, (ItemTypeEnum)item, amount);
    }

    internal void OnLanguage(long player)
    {
        foreach (var rules in _rules.Values) rules.OnLanguage(player);
    }

    /// <summary>A list of the profile in a save; empty for what no game would send.</summary>
    internal static IEnumerable<int> NumbersIn(JsonElement state, string list) =>
        state.ValueKind == JsonValueKind.Object && state.TryGetProperty("profile", out var profile) && profile.ValueKind == JsonValueKind.Object
        && profile.TryGetProperty(list, out var numbers) && numbers.ValueKind == JsonValueKind.Array
            ? numbers.EnumerateArray().Select(number => number.ValueKind == JsonValueKind.Number && number.TryGetInt32(out var value) ? value : 0)
            : [];

    private static int LevelIn(JsonElement state) => NumbersIn(state, "currentLevel3Mode").Append(0).Max();

    private void NoteSeen(long player)
    {
        if (!Server.IsBehind) Store.Run("UPDATE event_player SET seen = $1 WHERE player = $0 AND seen <> $1", player, Today);
    }

    private void Push(IEnumerable<EventRow> rows, long player) => Tell(rows, player, message => Server.Push(player, message));

    // One row that fails keeps no other from the player.
    private void Tell(IEnumerable<EventRow> rows, long player, Action<Answer> tell)
    {
        var level = LevelOf(player);
        foreach (var row in rows.Where(row => level >= row.schedule.level || row.tellsClosed))
            Server.Guard($"The event {row.Name}", () =>
            {
                if (EntryOf(row, player) is { } entry) tell(entry.Message());
                else if (row.tellsEnd && LevelOf(player) >= row.schedule.level && EndedToday(row) is { } run)
                    tell(new EventEntry(Server, run, player).Message());
                else if (row.tellsClosed) tell(new Answer(row.push, SCMessage.ERROR));
            });
    }

    private EventRun? RunOf(EventRow row, long player) =>
        LevelOf(player) >= row.schedule.level && IsWithin(row, player, out var latest) && OwnRunOf(row, player) is { } run
            && (run with { Latest = latest }) is var bound && bound.IsOpen(Server.Now) ? bound : null;

    private bool IsWithin(EventRow row, long player, out DateTime latest)
    {
        latest = DateTime.MaxValue;
        if (row.schedule.within is not { } name) return true;
        if (_rows.Find(other => other.Name == name) is not { } outer || RunOf(outer, player) is not { } run || !run.IsInPlay(Server.Now)) return false;
        latest = run.PlayEnd;
        return true;
    }

    private EventRun? OwnRunOf(EventRow row, long player)
    {
        var planned = PlannedRun(row, player);
        var isOpened = Opened.Contains(row.Name) || (Opened.Contains("all") && row.schedule.kind != ScheduleKind.OnRequest);
        if (!isOpened || planned?.IsInPlay(Server.Now) == true) return planned;

        return StoredRun(row, Everybody) is { } going && going.IsOpen(Server.Now) ? going : BeginToday(row, Everybody);
    }

    private EventRun? PlannedRun(EventRow row, long player)
    {
        var planned = row.schedule switch
        {
            { Period: { } } => RunAt(row, Server.Now),
            { kind: ScheduleKind.Forever } => new(row, row.schedule.from.ToDateTime(TimeOnly.MinValue, DateTimeKind.Utc)),
            { kind: ScheduleKind.Personal } => PersonalRun(row, player),
            _ => StoredRun(row, player),
        };
        return planned?.IsOpen(Server.Now) == true ? planned : null;
    }

    private bool IsFestive(DateTime day) => _rows.Exists(row => row.schedule is { kind: ScheduleKind.Yearly, Period: { } years }
        && new EventRun(row, years.StartOf(years.RunAt(day))).IsInPlay(day));

    private EventRun? EndedToday(EventRow row) =>
        row.schedule.Period is { } period ? _displaced.Where(run => run.Row == row).Append<EventRun?>(PlacedRun(row, period.RunAt(Server.Now)))
            .FirstOrDefault(run => run != null && Period.Daily.RunAt(run.ClaimEnd) == Today) : null;

    private EventRun? StoredRun(EventRow row, long player) =>
        Store.Number("SELECT start FROM event_start WHERE name = $0 AND player = $1", row.Name, player) is { } day && !Period.Daily.IsFarAhead(day, Server.Now)
            ? new(row, Period.Daily.StartOf(day)) : null;

    /// <summary>Each player has it once: on another server it began with the first.</summary>
    private EventRun PersonalRun(EventRow row, long player)
    {
        var (book, mark) = (Server.Get<BelongingsBook>(), $"{Belongings.Began} {row.Name}");
        if (book.DayOf(player, mark) is { } day) return new(row, Period.Daily.StartOf(day));
        var run = StoredRun(row, player) ?? BeginToday(row, player);
        if (!Server.IsBehind) book.Write(player, mark, Period.Daily.RunAt(run.Start));
        return run;
    }

    private EventRun BeginToday(EventRow row, long player)
    {
        Store.Run("INSERT OR REPLACE INTO event_start VALUES ($0, $1, $2)", row.Name, player, Today);
        return new(row, Period.Daily.StartOf(Today));
    }

    private void EndRuns()
    {
        foreach (var (name, start) in Store.All("SELECT name, start FROM event_run WHERE ended = 0 ORDER BY start",
            row => (row.GetString(0), row.GetInt64(1))))
        {
            if (_rows.Find(row => row.Name == name) is not { } ended
                || new EventRun(ended, Period.Daily.StartOf(start)) is var run
                    && (RulesOf(ended)?.WaitsForClaims == true ? run.ClaimEnd : run.PlayEnd) > Server.Now) continue;

            Server.Guard($"The end of the event {name}", () =>
            {
                RulesOf(ended)?.OnEnded(run);
                Store.Run("UPDATE event_run SET ended = 1 WHERE name = $0 AND start = $1", name, start);
            });
        }
    }
}
