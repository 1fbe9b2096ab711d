/*
 * Stores and reads the weekly clan war: matches, their clans, the frozen rosters, fights, runes
 * and trophies. What a boss has lost is not stored as a total: DamageTo sums the fights of the
 * boss's rounds, and PointsOf ranks the clans by these sums. FirstRound ties days and bosses to
 * rounds, with boss 0 fought on day 1. A fight is written by Open and may be undone by GiveBack,
 * which keeps the row but sets opened to 0, so lists of fights ask for opened > 0.
 */
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>A match of three clans, with the bosses that they fight and what each clan has to take off them.</summary>
public sealed record WarMatch(long Id, long Week, int[] Bosses, long[] Pools);

/// <summary>A clan in a match. Its roster is frozen when the week begins.</summary>
public sealed record WarTeam(long Week, long Match, long Clan, string Name, int Avatar, long Glory, int Type, int Level, int Trophy, int Change, int Place,
    int Score, double Scale);

/// <summary>A player's fight with a boss. Started is 0 until its clock runs, Closed until it is over, and Opened when it was given back.</summary>
public sealed record WarFight(long Id, long Week, long Clan, long Player, int Round, string Rune, string Ships, long Opened, long Started, long Damage,
    long Last, long Closed);

/// <summary>Keeps the matches of the clan war, who may fight in them, and every fight.</summary>
public sealed class WarBook : Feature
{
    /// <summary>
    /// Ends in WHERE so that each query can add its own condition. ReadTeam reads by position, so a
    /// column added or moved here must change there too.
    /// </summary>
    private const string Teams = "SELECT week, match, clan, name, avatar, glory, type, level, trophy, change, place, score, scale FROM war_team WHERE ";
    /// <summary>
    /// ReadFight depends on this column order in the same way.
    /// </summary>
    private const string Fights = "SELECT id, week, clan, player, round, rune, ships, opened, started, damage, last, closed FROM war_fight WHERE ";

    /// <summary>
    /// A clan has one war_team row per week, and a player at most one fight per week, clan and
    /// round. The last script copies unclaimed prizes into debt before it empties war_prize; in the
    /// other order they would be lost. It needs the debt table to exist already.
    /// </summary>
    public override Tables Tables => new("clan_war", """
        CREATE TABLE war_standing (clan INTEGER PRIMARY KEY, trophy INTEGER NOT NULL);
        CREATE TABLE war_signup (week INTEGER NOT NULL, clan INTEGER NOT NULL, PRIMARY KEY (week, clan));
        CREATE TABLE war_match (id INTEGER PRIMARY KEY AUTOINCREMENT, week INTEGER NOT NULL, bosses TEXT NOT NULL, pools TEXT NOT NULL,
            caught INTEGER NOT NULL);
        CREATE TABLE war_team (week INTEGER NOT NULL, match INTEGER NOT NULL, clan INTEGER NOT NULL, name TEXT NOT NULL, avatar INTEGER NOT NULL,
            glory INTEGER NOT NULL, type INTEGER NOT NULL, level INTEGER NOT NULL, trophy INTEGER NOT NULL, change INTEGER NOT NULL DEFAULT 0,
            place INTEGER NOT NULL DEFAULT 0, score INTEGER NOT NULL DEFAULT 0, scale REAL NOT NULL, PRIMARY KEY (week, clan));
        CREATE INDEX war_team_of_match ON war_team (match);
        CREATE TABLE war_roster (week INTEGER NOT NULL, clan INTEGER NOT NULL, player INTEGER NOT NULL, role INTEGER NOT NULL,
            PRIMARY KEY (week, clan, player));
        CREATE INDEX war_roster_of_player ON war_roster (player, week);
        CREATE TABLE war_level (week INTEGER NOT NULL, player INTEGER NOT NULL, level INTEGER NOT NULL, ship INTEGER NOT NULL, started INTEGER NOT NULL,
            won INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (week, player, level));
        CREATE TABLE war_fight (id INTEGER PRIMARY KEY AUTOINCREMENT, week INTEGER NOT NULL, clan INTEGER NOT NULL, player INTEGER NOT NULL,
            round INTEGER NOT NULL, rune TEXT NOT NULL, ships TEXT NOT NULL, opened INTEGER NOT NULL, started INTEGER NOT NULL,
            damage INTEGER NOT NULL, last INTEGER NOT NULL, closed INTEGER NOT NULL, UNIQUE (week, player, clan, round));
        CREATE INDEX war_fight_of_clan ON war_fight (week, clan, round);
        CREATE INDEX war_fight_open ON war_fight (player) WHERE closed = 0;
        CREATE TABLE war_rune (week INTEGER NOT NULL, player INTEGER NOT NULL, rune TEXT NOT NULL, amount INTEGER NOT NULL, PRIMARY KEY (week, player, rune));
        CREATE TABLE war_prize (kind TEXT NOT NULL, run INTEGER NOT NULL, player INTEGER NOT NULL, prize TEXT NOT NULL, claimed INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (kind, run, player))
        """, "CREATE TABLE war_step (season INTEGER NOT NULL, clan INTEGER NOT NULL, trophy INTEGER NOT NULL, PRIMARY KEY (season, clan))", """
        INSERT OR IGNORE INTO debt (player, kind, run, prize) SELECT player, 'war ' || kind, run, prize FROM war_prize WHERE claimed = 0;
        DELETE FROM war_prize
        """);

    /// <summary>
    /// Read on first use and then kept, so a later change of the content does not show in this
    /// instance.
    /// </summary>
    public WarRules Rules => field ??= Server.Content.Read<WarRules>("clan_war");

    /// <summary>
    /// A new value on each call. Take it once where several answers must belong to the same moment,
    /// since the day or week can turn between two calls.
    /// </summary>
    public WarTime Time => new(Server.Now);

    // Matches

    public WarTeam? TeamOf(long week, long clan) => Store.First(Teams + "week = $0 AND clan = $1", ReadTeam, week, clan);

    /// <summary>In the order in which they were drawn; after the week in that of their places.</summary>
    public List<WarTeam> TeamsOf(long match) => Store.All(Teams + "match = $0 ORDER BY place, rowid", ReadTeam, match);

    /// <summary>A clan's past weeks, the latest first.</summary>
    public List<WarTeam> PastOf(long clan, int most) => Store.All(Teams + "clan = $0 AND place > 0 ORDER BY week DESC LIMIT $1", ReadTeam, clan, most);

    public WarMatch? MatchOf(long id) => Store.First("SELECT id, week, bosses, pools FROM war_match WHERE id = $0", ReadMatch, id);

    public List<WarMatch> MatchesOf(long week) => Store.All("SELECT id, week, bosses, pools FROM war_match WHERE week = $0", ReadMatch, week);

    // The roster

    /// <summary>The clan for which a player was counted when the week began.</summary>
    public long? ClanOnRoster(long week, long player) =>
        Store.Number("SELECT clan FROM war_roster WHERE week = $0 AND player = $1 AND clan > 0", week, player);

    /// <summary>
    /// Comes in the order in which the rows were written, with the role kept in the roster and not
    /// the one a player has now.
    /// </summary>
    public List<ClanSeat> RosterOf(long week, long clan) =>
        Store.All("SELECT player, clan, role FROM war_roster WHERE week = $0 AND clan = $1 ORDER BY rowid",
            row => new ClanSeat(row.GetInt64(0), row.GetInt64(1), row.GetInt32(2)), week, clan);

    // Fights

    public WarFight? OpenFightOf(long player) => Store.First(Fights + "player = $0 AND closed = 0", ReadFight, player);

    /// <summary>
    /// A row with opened at 0 is a fight that was given back. Only the current week is searched.
    /// </summary>
    public bool WasGivenBack(long player) => Store.Number("SELECT 1 FROM war_fight WHERE opened = 0 AND week = $0 AND player = $1", Time.Week, player) != null;

    /// <summary>
    /// Leaves out fights that were given back, but includes those still running, for whichever clan
    /// they were opened.
    /// </summary>
    public List<WarFight> FightsOf(long week, long player) => Store.All(Fights + "opened > 0 AND week = $0 AND player = $1", ReadFight, week, player);

    public List<WarFight> FightsOfClan(long week, long clan) =>
        Store.All(Fights + "opened > 0 AND week = $0 AND clan = $1 ORDER BY round", ReadFight, week, clan);

    /// <summary>The finished ones of a match's day, the newest first.</summary>
    public List<WarFight> LogOf(WarMatch match, int day) => Store.All(
        Fights + "opened > 0 AND closed > 0 AND week = $0 AND clan IN (SELECT clan FROM war_team WHERE match = $1) AND round BETWEEN $2 AND $3 ORDER BY "
            + "closed DESC, id DESC",
        ReadFight, match.Week, match.Id, FirstRound(day), FirstRound(day + 1) - 1);

    /// <summary>False when this round's fight had been given back: what its opening pays is paid.</summary>
    public bool Open(WarFight fight)
    {
        // The row of a fight given back has to go first, or the UNIQUE rule on week, player, clan
        // and round would refuse the new one. The number of deleted rows also gives the result: 0
        // means that this round is opened for the first time.
        var isFirst = Store.Run("DELETE FROM war_fight WHERE opened = 0 AND week = $0 AND player = $1 AND clan = $2 AND round = $3", fight.Week, fight.Player,
            fight.Clan, fight.Round) == 0;
        // The record's Id is not written, because the table numbers its rows itself. Callers can
        // pass 0.
        Store.Run("""
            INSERT INTO war_fight (week, clan, player, round, rune, ships, opened, started, damage, last, closed)
            VALUES ($0, $1, $2, $3, $4, $5, $6, $7, $8, $9, $10)
            """,
            fight.Week, fight.Clan, fight.Player, fight.Round, fight.Rune, fight.Ships, fight.Opened, fight.Started, fight.Damage, fight.Last, fight.Closed);
        return isFirst;
    }

    /// <summary>Its round and its rune are free again.</summary>
    public void GiveBack(WarFight fight)
    {
        // A fight without a rune holds an empty text, and then there is nothing to hand back.
        if (fight.Rune.Length > 0) AddRunes(fight.Week, fight.Player, fight.Rune, 1);
        // SQL takes both right-hand sides from the old row, so closed gets the former opening time
        // and not 0. That keeps the row out of OpenFightOf, where it would otherwise look like a
        // running fight.
        Store.Run("UPDATE war_fight SET opened = 0, closed = opened WHERE id = $0", fight.Id);
    }

    /// <summary>
    /// Bosses and days both count from 0, but day 0 has no boss, hence boss + 1: boss 0 starts at
    /// round 4. The sum over no rows is null and becomes 0.
    /// </summary>
    public long DamageTo(long week, long clan, int boss) =>
        Store.Number("SELECT sum(damage) FROM war_fight WHERE week = $0 AND clan = $1 AND round BETWEEN $2 AND $3", week, clan, FirstRound(boss + 1),
            FirstRound(boss + 2) - 1) ?? 0;

    public long[] DamageOf(long week, long clan) => [.. Enumerable.Range(0, WarTime.Bosses).Select(boss => DamageTo(week, clan, boss))];

    /// <summary>For each clan of a match its points for each boss: 3, 2 and 1 by damage. Of two clans that felled it, the earlier one leads.</summary>
    public Dictionary<long, int[]> PointsOf(WarMatch match)
    {
        var clans = TeamsOf(match.Id).ConvertAll(team => team.Clan);
        var points = clans.ToDictionary(clan => clan, _ => new int[WarTime.Bosses]);
        for (var boss = 0; boss < WarTime.Bosses; boss++)
        {
            // Clans without damage are left out here and keep the 0 points they were given above.
            // Equal damage is settled by the earlier last hit.
            var best = clans.Select(clan => (Clan: clan, Damage: DamageTo(match.Week, clan, boss), Last: LastHit(match.Week, clan, boss)))
                .Where(entry => entry.Damage > 0).OrderByDescending(entry => entry.Damage).ThenBy(entry => entry.Last);
            // With three clans at 500, 500 and 0 damage, the first two get 3 and 2 points, the
            // earlier one leading, and the third gets 0.
            foreach (var (place, entry) in best.Index()) points[entry.Clan][boss] = clans.Count - place;
        }
        return points;
    }

    // Runes

    public int RunesOf(long week, long player, string rune) =>
        (int)(Store.Number("SELECT amount FROM war_rune WHERE week = $0 AND player = $1 AND rune = $2", week, player, rune) ?? 0);

    /// <summary>
    /// The amount is both the first value and the step: with no row, adding 1 stores 1, and with 2
    /// in store it gives 3.
    /// </summary>
    public void AddRunes(long week, long player, string rune, int amount) =>
        Store.Run("INSERT INTO war_rune VALUES ($0, $1, $2, $3) ON CONFLICT DO UPDATE SET amount = amount + $3", week, player, rune, amount);

    // Leagues

    public int TrophiesOf(long clan) => (int)(Store.Number("SELECT trophy FROM war_standing WHERE clan = $0", clan) ?? FirstTrophiesOf(clan));

    /// <summary>
    /// Once a number is stored it stands, and TrophiesOf no longer derives one from the clan's
    /// score.
    /// </summary>
    public void SetTrophies(long clan, int trophies) => Store.Run("INSERT OR REPLACE INTO war_standing VALUES ($0, $1)", clan, trophies);

    /// <summary>
    /// The division drops the remainder: with 100 trophies per step, 250 trophies are looked up as
    /// step 2.
    /// </summary>
    public (string Code, string Step) LeagueOf(int trophies) => ClanLeague.At(trophies / Rules.trophiesPerStep);

    /// <summary>
    /// Day 0 has rounds 1 to 3; the later days below DaysOfWar start two rounds apart, day 1 at 4,
    /// day 2 at 6. From DaysOfWar on the result is one past the last round, so that FirstRound(day
    /// + 1) - 1 still gives a proper end for the last day.
    /// </summary>
    private static int FirstRound(int day) => day switch { 0 => 1, < WarTime.DaysOfWar => 2 + 2 * day, _ => WarTime.Rounds + 1 };

    /// <summary>
    /// Only fights that did damage count, so one opened later without a hit does not cost a clan
    /// its lead in a tie. It is 0 when nobody has hit the boss.
    /// </summary>
    private long LastHit(long week, long clan, int boss) =>
        Store.Number("SELECT max(last) FROM war_fight WHERE damage > 0 AND week = $0 AND clan = $1 AND round BETWEEN $2 AND $3", week, clan,
            FirstRound(boss + 1), FirstRound(boss + 2) - 1) ?? 0;

    /// <summary>Clans led by a computer pilot have been at war before. A person who joins one changes nothing of that.</summary>
    private int FirstTrophiesOf(long clan)
    {
        var clans = Server.Get<Clans>();
        // Only the master's seat decides. Computer pilots in other seats do not give a clan a head
        // start.
        var isComputers = clans.SeatsIn(clan).Exists(seat => seat.IsMaster && ComputerPilots.IsOne(seat.Player));
        // The score times trophiesForGlory, but no more than mostTrophiesAtFirst. It is not stored
        // here, so it moves with the score until SetTrophies is called.
        return isComputers ? (int)Math.Min(clans.Find(clan)!.score * Rules.trophiesForGlory, Rules.mostTrophiesAtFirst) : 0;
    }

    /// <summary>
    /// Both columns hold numbers parted by single spaces, such as "3 1 4", and the position in each
    /// is the boss index. An empty text or a double space would make Parse throw.
    /// </summary>
    private static WarMatch ReadMatch(Row row) =>
        new(row.GetInt64(0), row.GetInt64(1), [.. row.GetString(2).Split(' ').Select(int.Parse)], [.. row.GetString(3).Split(' ').Select(long.Parse)]);

    private static WarTeam ReadTeam(Row row) =>
        new(row.GetInt64(0), row.GetInt64(1), row.GetInt64(2), row.GetString(3), row.GetInt32(4), row.GetInt64(5), row.GetInt32(6),
            row.GetInt32(7), row.GetInt32(8), row.GetInt32(9), row.GetInt32(10), row.GetInt32(11), row.GetDouble(12));

    private static WarFight ReadFight(Row row) =>
        new(row.GetInt64(0), row.GetInt64(1), row.GetInt64(2), row.GetInt64(3), row.GetInt32(4), row.GetString(5), row.GetString(6),
            row.GetInt64(7), row.GetInt64(8), row.GetInt64(9), row.GetInt64(10), row.GetInt64(11));
}
