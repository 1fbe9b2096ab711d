namespace Quorvel.Server;

/// <summary>Those who run one race together. Its mission is drawn at the start, when all of them are known.</summary>
public sealed record RaceGroup(long Id, int Type, DateTime Start, DateTime End, int Phase, string Mission, int Goal, int Least)
{
    public const int Gathering = 0, Running = 1, Over = 2;

    /// <summary>What was scored just before the end may still be on its way then, or wait in a game that is being let in.</summary>
    public static readonly TimeSpan LastWords = TimeSpan.FromSeconds(3);

    /// <summary>From then on the standing is final, and pays.</summary>
    public DateTime Close => End + LastWords;

    public Board Board => new("daily race", Id);
}

/// <summary>Keeps the groups of the daily races and who is in them.</summary>
public sealed class RaceGroups : Feature
{
    public override Tables Tables => new("race_group", """
        CREATE TABLE race_group (id INTEGER PRIMARY KEY AUTOINCREMENT, run INTEGER NOT NULL, type INTEGER NOT NULL, starts INTEGER NOT NULL,
            ends INTEGER NOT NULL, phase INTEGER NOT NULL DEFAULT 0, mission TEXT NOT NULL DEFAULT '', goal INTEGER NOT NULL DEFAULT 0,
                least INTEGER NOT NULL DEFAULT 0);
        CREATE INDEX race_group_by_phase ON race_group (phase);
        CREATE TABLE race_member (player INTEGER NOT NULL, race INTEGER NOT NULL, claimed INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (player, race));
        CREATE INDEX race_member_by_race ON race_member (race)
        """, "ALTER TABLE race_member ADD wins INTEGER NOT NULL DEFAULT 0");

    public RaceGroup? Of(long player, EventRun day, int type) =>
        Where("run = $0 AND type = $1 AND id IN (SELECT race FROM race_member WHERE player = $2)", day.Id, type, player).FirstOrDefault();

    public RaceGroup? WithRoom(EventRun day, int type, int seats) =>
        Where("phase = 0 AND run = $0 AND type = $1 AND (SELECT count(*) FROM race_member WHERE race = id) < $2", day.Id, type, seats).FirstOrDefault();

    /// <summary>Those that are to start or to close.</summary>
    public List<RaceGroup> Due() =>
        Where("(phase = 0 AND starts <= $0) OR (phase = 1 AND ends <= $1)", Server.Now.Ticks, (Server.Now - RaceGroup.LastWords).Ticks);

    public List<RaceGroup> All(EventRun day) => Where("run = $0", day.Id);

    public List<long> Members(RaceGroup group, bool onlyUnpaid = false) =>
        Store.All("SELECT player FROM race_member WHERE race = $0 AND NOT (claimed AND $1) ORDER BY rowid", row => row.GetInt64(0), group.Id, onlyUnpaid);

    public long Open(EventRun day, int type, DateTime start, DateTime end)
    {
        Store.Run("INSERT INTO race_group (run, type, starts, ends) VALUES ($0, $1, $2, $3)", day.Id, type, start.Ticks, end.Ticks);
        return Store.NewId();
    }

    public void Join(long group, long player) => Store.Run("INSERT INTO race_member (player, race) VALUES ($0, $1)", player, group);

    /// <summary>The last to leave takes the group with him.</summary>
    public void Leave(RaceGroup group, long player)
    {
        Store.Run("DELETE FROM race_member WHERE player = $0 AND race = $1", player, group.Id);
        if (Members(group).Count == 0) Forget(group);
    }

    /// <summary>False when it was known.</summary>
    public bool NoteClaim(RaceGroup group, long player) =>
        Store.Run("UPDATE race_member SET claimed = 1 WHERE player = $0 AND race = $1 AND NOT claimed", player, group.Id) > 0;

    /// <summary>Of duels, before the race.</summary>
    public void NoteWins(RaceGroup group, long player, int wins) =>
        Store.Run("UPDATE race_member SET wins = $2 WHERE player = $0 AND race = $1", player, group.Id, wins);

    public int WinsBefore(RaceGroup group, long player) =>
        (int)(Store.Number("SELECT wins FROM race_member WHERE player = $0 AND race = $1", player, group.Id) ?? 0);

    public RaceGroup Keep(RaceGroup group)
    {
        Store.Run("UPDATE race_group SET phase = $1, mission = $2, goal = $3, least = $4 WHERE id = $0", group.Id, group.Phase, group.Mission, group.Goal,
            group.Least);
        return group;
    }

    public void Forget(RaceGroup group)
    {
        foreach (var player in Members(group)) Server.Get<Scores>().Remove(group.Board, player);
        Store.Run("DELETE FROM race_member WHERE race = $0", group.Id);
        Store.Run("DELETE FROM race_group WHERE id = $0", group.Id);
    }

    private List<RaceGroup> Where(string condition, params ReadOnlySpan<object?> values) =>
        Store.All($"SELECT id, type, starts, ends, phase, mission, goal, least FROM race_group WHERE {condition} ORDER BY id", row => new RaceGroup(
            row.GetInt64(0), row.GetInt32(1), new(row.GetInt64(2)), new(row.GetInt64(3)), row.GetInt32(4), row.GetString(5), row.GetInt32(6), row.GetInt32(7)),
            values);
}
