using System.Text.Json;
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>Begins and ends the war's weeks and seasons, each once, also those that fell into a time when the server was off.</summary>
public sealed class WarWeeks : Feature
{
    private const int Teams = 3;
    private const int WeeksKept = 10;

    private static readonly string[] WeeksTables = ["war_roster", "war_level", "war_fight", "war_rune", "war_team", "war_match"];

    private WarBook Book => Server.Get<WarBook>();

    private Clans Clans => Server.Get<Clans>();

    private WarRules Rules => Book.Rules;

    public override IEnumerable<Handler> Handlers()
    {
        Server.Get<ClanDirectory>().LeagueOf = clan => LeagueOf(Book.TrophiesOf(clan));
        return
        [
            new Reply<Nothing>(Events.CLAN_WAR_JOIN, (me, _) => new SCClanWarJoin { status = Join(me) }),
            new Reply<ClanAsked>(Events.WAS_CLAN_JOINED_TEAM_WAR,
                (me, _) => new SCWasClanJoinedTeamWar { joined = Clans.SeatOf(me) is { } seat && HasJoined(seat.Clan) }),
        ];
    }

    // Where two are due at once, the older business comes first.
    public override IEnumerable<Chore> Chores() =>
    [
        new("clan war", WarTime.Wars, Settle) { OnTakenBack = TakeBack }, new("clan war season", WarTime.Seasons, PaySeason),
        new("clan war sign-up", Period.Weekly, ended => Begin(ended + 1)),
    ];

    /// <summary>For the running week, or for the next one while none runs.</summary>
    public bool HasJoined(long clan)
    {
        var time = Book.Time;
        if (time.IsWar) return Book.TeamOf(time.Week, clan) != null;
        return Store.Number("SELECT 1 FROM war_signup WHERE week = $0 AND clan = $1", time.Week + 1, clan) != null
            || Clans.SeatsIn(clan).Find(seat => seat.IsMaster) is { } master && ComputerPilots.IsOne(master.Player);
    }

    internal ClanWarLevelInfo LeagueOf(int trophies)
    {
        var (code, step) = Book.LeagueOf(trophies);
        return new() { code = code, name = step, trophy = trophies };
    }

    private int Join(long player)
    {
        var (time, seat) = (Book.Time, Clans.SeatOf(player));
        if (seat is not { Leads: true }) return SCClanWarJoin.ERROR_NOT_PERMISION;
        if (time.IsWar) return SCClanWarJoin.WEEK_IS_GOING_ON;
        if (!Server.IsPersonal && Clans.SeatsIn(seat.Clan).Count < Rules.leastMembers) return SCClanWarJoin.ERROR_NOT_ENOUGH_MEMBER;
        Store.Run("INSERT OR IGNORE INTO war_signup VALUES ($0, $1)", time.Week + 1, seat.Clan);
        return SCMessage.SUCCESS;
    }

    /// <summary>Freezes the rosters and draws the matches: clans of near trophies, and crews of computer pilots where one is missing.</summary>
    private void Begin(long week)
    {
        // The clock was there before.
        if (Book.MatchesOf(week).Count > 0) return;

        var signedUp = Store.All("SELECT clan FROM war_signup WHERE week = $0", row => row.GetInt64(0), week).ToHashSet();
        Store.Run("DELETE FROM war_signup WHERE week <= $0", week);
        var clans = Store.All("SELECT DISTINCT clan FROM clan_member", row => row.GetInt64(0))
            .ConvertAll(clan => new Entrant(clan, Clans.SeatsIn(clan), Book.TrophiesOf(clan)))
            .FindAll(entrant => signedUp.Contains(entrant.Clan) || entrant.IsLedByComputer);
        // Nobody will ever look into a week that only computers fought and that is over.
        if (!clans.Exists(entrant => entrant.HasPeople) && week < Book.Time.Week) return;

        for (var spare = clans.FindIndex(entrant => !entrant.HasPeople); clans.Count % Teams != 0
            && spare >= 0; spare = clans.FindIndex(entrant => !entrant.HasPeople)) clans.RemoveAt(spare);
        clans.Sort((a, b) => (b.Trophies, a.Clan).CompareTo((a.Trophies, b.Clan)));
        foreach (var match in clans.Chunk(Teams)) Draw(week, match);
    }

    private void Draw(long week, Entrant[] clans)
    {
        var people = clans.Where(clan => clan.HasPeople).ToArray();
        var strength = (people.Length > 0 ? people : clans).Average(StrengthOf);
        var pools = Enumerable.Range(1, WarTime.Bosses).Select(day => Rules.pool > 0 ? Rules.pool : Round(strength * FightsOn(day)));
        Store.Run("INSERT INTO war_match (week, bosses, pools, caught) VALUES ($0, $1, $2, $3)",
            week, string.Join(' ', DrawBosses(week)), string.Join(' ', pools), Milliseconds(Period.Weekly.StartOf(week)));
        var match = Store.NewId();
        foreach (var clan in clans)
        {
            var info = Clans.Find(clan.Clan)!;
            Enter(week, match, info, clan.Seats, clan.Trophies, strength / StrengthOf(clan));
            // Until its first war a computer clan's trophies follow its glory, which goes on rising.
            Book.SetTrophies(clan.Clan, clan.Trophies);
        }
        for (var missing = Teams - clans.Length; missing > 0; missing--) EnterCrew(week, match, missing, clans[0].Trophies, strength);
    }

    /// <summary>A crew that is no clan: it only fills a match.</summary>
    private void EnterCrew(long week, long match, int number, int trophies, double strength)
    {
        var crews = Server.Content.Read<ComputerClans.Plan>("computer_clans");
        var (pilots, row) = (Server.Get<ComputerPilots>(), crews.clans[(int)((match * Teams + number) % crews.clans.Length)]);
        var clan = -(match * Teams + number);
        var seats = pilots.Crew(Array.IndexOf(crews.clans, row), crews.crews).Reverse().Take(row.members)
            .Select((pilot, place) => new ClanSeat(pilot.Id, clan, place == 0 ? CachePvp.CLAN_MASTER : CachePvp.CLAN_MEMBER)).ToList();
        var info = new ClanInfo
        {
            id = clan, name = $"{pilots.Mark} {row.name}", avatar = row.avatar, score = row.score, type = row.type, requiredLevel = row.level
        };
        Enter(week, match, info, seats, trophies, strength / StrengthOf(new Entrant(clan, seats, trophies)));
    }

    private void Enter(long week, long match, ClanInfo clan, List<ClanSeat> seats, int trophies, double scale)
    {
        Store.Run("INSERT INTO war_team (week, match, clan, name, avatar, glory, type, level, trophy, scale) VALUES ($0, $1, $2, $3, $4, $5, $6, $7, $8, $9)",
            week, match, clan.id, clan.name, clan.avatar, clan.score, clan.type, clan.requiredLevel, trophies, scale);
        foreach (var seat in seats) Store.Run("INSERT INTO war_roster VALUES ($0, $1, $2, $3)", week, clan.id, seat.Player, seat.Role);
    }

    private void Settle(long week)
    {
        // A week that ended on a wrong date is settled.
        foreach (var match in Book.MatchesOf(week).Where(match => Book.TeamsOf(match.Id).TrueForAll(team => team.Place == 0)))
        {
            Server.Get<ComputerWar>().CatchUp(match, Period.Weekly.StartOf(week).AddDays(WarTime.DaysOfWar));
            var points = Book.PointsOf(match);
            var places = Book.TeamsOf(match.Id).OrderByDescending(team => points[team.Clan].Sum())
                .ThenByDescending(team => Book.DamageOf(week, team.Clan).Sum()).ToList();
            foreach (var (place, team) in places.Index())
            {
                var trophies = Math.Max(0, team.Trophy + Rules.trophies[place]);
                Store.Run("UPDATE war_team SET place = $2, score = $3, trophy = $4, change = $5 WHERE week = $0 AND clan = $1", week, team.Clan, place + 1,
                    points[team.Clan].Sum(), trophies, trophies - team.Trophy);
                if (team.Clan > 0) Book.SetTrophies(team.Clan, trophies);
                Server.Get<WarPrizes>().OweWeek(week, team.Clan, place + 1, trophies - team.Trophy);
            }
        }
        Store.Run("UPDATE war_fight SET closed = $1 WHERE week = $0 AND closed = 0", week,
            Milliseconds(Period.Weekly.StartOf(week).AddDays(WarTime.DaysOfWar)));
        foreach (var table in WeeksTables)
            Store.Run($"DELETE FROM {table} WHERE week < $0", Math.Min(week, Period.Weekly.RunAt(Server.SureNow)) - WeeksKept);
    }

    /// <summary>
    /// Weeks and seasons that were fought to their end on a wrong date stand as they did before. What was claimed of them stays with the player.
    /// </summary>
    private void TakeBack()
    {
        var (time, now) = (Book.Time, Server.Milliseconds);
        var week = time.IsWar ? time.Week : time.Week + 1;
        var changes = Store.All(
            "SELECT clan, -trophy FROM war_step WHERE season >= $0 UNION ALL SELECT clan, change FROM war_team WHERE clan > 0 AND week >= $1",
            row => (Clan: row.GetInt64(0), Trophies: row.GetInt32(1)), time.Season, week);
        foreach (var change in changes) Book.SetTrophies(change.Clan, Math.Max(0, Book.TrophiesOf(change.Clan) - change.Trophies));
        Store.Run("DELETE FROM war_step WHERE season >= $0", time.Season);
        Store.Run("UPDATE war_team SET trophy = trophy - change, change = 0, place = 0, score = 0 WHERE week >= $0", week);
        Store.Run("UPDATE war_match SET caught = $1 WHERE week >= $0 AND caught > $1", week, now);
        Server.Get<ComputerWar>().TakeBack(week, now);
        Server.Get<WarPrizes>().TakeBack(week, time.Season);
        // Their matches are drawn on a Monday that has not come yet.
        Store.Run("INSERT OR IGNORE INTO war_signup SELECT week, clan FROM war_team WHERE clan > 0 AND week > $0", time.Week);
        foreach (var table in WeeksTables) Store.Run($"DELETE FROM {table} WHERE week > $0", time.Week);
    }

    /// <summary>Pays by the league in which the clan ended. The new season begins one step lower.</summary>
    private void PaySeason(long season)
    {
        var (first, last) = WarTime.WeeksOf(season);
        foreach (var clan in Store.All("SELECT DISTINCT clan FROM war_team WHERE clan > 0 AND place > 0 AND week BETWEEN $0 AND $1", row => row.GetInt64(0),
            first, last))
        {
            var (code, step) = Book.LeagueOf(Book.TrophiesOf(clan));
            Server.Get<WarPrizes>().OweSeason(season, clan, first, last, ClanLeague.RewardOf(code, step)!);
            var lost = Math.Min(Book.TrophiesOf(clan), Rules.trophiesPerStep);
            Book.SetTrophies(clan, Book.TrophiesOf(clan) - lost);
            Store.Run("INSERT OR REPLACE INTO war_step VALUES ($0, $1, $2)", season, clan, lost);
        }
        Store.Run("DELETE FROM war_step WHERE season < $0", Math.Min(season, WarTime.Seasons.RunAt(Server.SureNow)) - 1);
    }

    private int FightsOn(int day) => day == WarTime.Bosses ? ClanWarInfo.endgame_play_count + 1 : ClanWarInfo.warday_play_count;

    /// <summary>What a clan does if everybody comes to one round.</summary>
    private double StrengthOf(Entrant clan) => clan.Seats.Sum(seat => Rules.DamageOf(Clans.LevelOf(seat.Player)) * Rules.secondsOfHits);

    /// <summary>Whole percents of a full bar stay whole numbers.</summary>
    private static long Round(double pool) => Math.Max(1, (long)Math.Round(pool / 10_000)) * 10_000;

    /// <summary>Four of those whose level the game has; the same for all matches of a week.</summary>
    private static IEnumerable<int> DrawBosses(long week)
    {
        var known = Enumerable.Range(1, 12).Where(boss => File.Exists(Path.Combine(ContentFolder.Source, "levels", ClanWarFight.SceneOf(boss) + ".xml")))
            .ToArray();
        if (known.Length == 0) known = [1];
        // Every boss has had its turn before one comes again.
        return Enumerable.Range(0, WarTime.Bosses).Select(day => known[(int)((week * WarTime.Bosses + day) % known.Length)]);
    }

    private static long Milliseconds(DateTime time) => (long)(time - DateTime.UnixEpoch).TotalMilliseconds;

    private sealed record Entrant(long Clan, List<ClanSeat> Seats, int Trophies)
    {
        public bool HasPeople { get; } = Seats.Exists(seat => !ComputerPilots.IsOne(seat.Player));

        public bool IsLedByComputer { get; } = Seats.Exists(seat => seat.IsMaster && ComputerPilots.IsOne(seat.Player));
    }
}
