/*
 * Answers questions about the clan war: a player's own state, the live view, runes and who holds
 * them, past weeks, line-ups and the ranking. Handlers ties each event to a method that reads
 * WarBook and fills an answer. AddMatch, Live and LineUp call ComputerWar.CatchUp before they read
 * damage, because it writes the fights of computer pilots that have fallen due, so these requests
 * can also change the store. The asker's clan is the one they are in now, while rosters are frozen
 * for the week, and the two can differ.
 */
using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>Answers how the war stands. Runes, contributors and the live log are for the asker's own clan and match only.</summary>
public sealed class WarDesk : Feature
{
    private const int MostWeeks = 3;

    private WarBook Book => Server.Get<WarBook>();

    private Clans Clans => Server.Get<Clans>();

    private WarRules Rules => Book.Rules;

    /// <summary>
    /// Without a clan the rune amounts are all 0 and the history is empty, because there is no
    /// roster or team to read. HistoryOf is not null for the history, since PastOf has just read
    /// the same team. For the local ranking a missing country becomes an empty text, because null
    /// would ask for all clans.
    /// </summary>
    public override IEnumerable<Handler> Handlers() =>
    [
        new Reply<Nothing>(Events.CLAN_WAR_INFO, (me, _) => new SCClanWarInfo { info = InfoFor(me), sendTakeDamageDuration = Rules.secondsBetweenReports }),
        new Reply<Asked>(Events.CLAN_WAR_GET_LIVE_INFO, Live),
        new Reply<Nothing>(Events.CLAN_WAR_GET_RUNE,
            (me, _) =>
                new SCClanWarGetRunes { runes =
                    [.. Rules.runes.Select(rune => new ClanWarRuneInfo { name = rune.name, amount = RosterNow(me).Sum(seat => Held(seat, rune)) })] }),
        new Reply<Nothing>(Events.CLAN_WAR_GET_CONTRIBUTOR, (me, _) => new SCClanWarGetContributor { members = Contributors(me) }),
        new Reply<Nothing>(Events.CLAN_WAR_HISTORY, (me, _) => new SCClanWarHistory
        {
            history = Clans.SeatOf(me) is { } seat ? Book.PastOf(seat.Clan, MostWeeks).ConvertAll(team => HistoryOf(team.Week, team.Clan)!) : [],
        }),
        new Reply<Asked>(Events.CLAN_WAR_HISTORY_DETAIL, LineUp),
        new Reply<Asked>(Events.CLAN_WAR_RANKING,
            (me, asked) => new SCClanWarRanking
            {
                type = asked.type, clans = Ranking(asked.type == CSClanWarRanking.LOCAL ? Server.Get<PublicView>().Of(me)?.country ?? "" : null)
            }),
    ];

    /// <summary>A past week as the clan remembers it.</summary>
    public ClanWarHistoryInfo? HistoryOf(long week, long clan)
    {
        if (Book.TeamOf(week, clan) is not { } team) return null;
        // Uses the trophies kept in that week's row, not the ones the clan has today.
        var (code, step) = Book.LeagueOf(team.Trophy);
        // The time is the start of the last day of war: with 5 days of war, 4 days after the week
        // began.
        return new()
        {
            clanId = clan, levelCode = code, levelName = step, levelTrophy = team.Trophy, trophyReward = team.Change, seasonId = WarTime.SeasonOf(week),
            weekId = week,
            weekIndex = WarTime.IndexOf(week), weekFightId = team.Match, teamId = clan,
            time = (long)(Period.Weekly.StartOf(week).AddDays(WarTime.DaysOfWar - 1) - DateTime.UnixEpoch).TotalMilliseconds,
            teams = Book.TeamsOf(team.Match).ConvertAll(one =>
            {
                var league = Book.LeagueOf(one.Trophy);
                return new ClanWarWeekHistoryItem
                {
                    clanId = one.Clan, teamId = one.Clan, name = one.Name, avatar = one.Avatar, score = one.Score,
                    totalMember = Book.RosterOf(week, one.Clan).Count,
                    levelCode = league.Code, levelName = league.Step, levelTrophy = one.Trophy, trophyReward = one.Change,
                };
            }),
        };
    }

    private ClanWarInfo InfoFor(long player)
    {
        var (time, seat) = (Book.Time, Clans.SeatOf(player));
        var trophies = seat == null ? 0 : Book.TrophiesOf(seat.Clan);
        var (code, step) = Book.LeagueOf(trophies);
        // Complete enough to be sent to a player without a clan or a match; AddMatch later
        // replaces the zeros and the bosses. TodaysRounds can be empty, and the 0 from
        // FirstOrDefault is then raised to 1.
        var info = new ClanWarInfo
        {
            levelCode = code, levelName = step, trophy = trophies, seasonReward = Server.Get<WarPrizes>().SeasonOf(player), seasonId = time.Season,
            weekId = time.Week, weekIndex = WarTime.IndexOf(time.Week),
            phase = time.Phase, round = Math.Max(1, time.TodaysRounds.FirstOrDefault()), listRound = [.. new int[WarTime.Rounds]],
            timeToNextWar = time.SecondsToWar, timeToEndRound = time.SecondsOfDay, timeToEndWar = time.SecondsOfWar, timeToEndSeason = time.SecondsOfSeason,
            teamJoined = seat != null && Server.Get<WarWeeks>().HasJoined(seat.Clan), airCraftUsedPhase1 = [], airCraftUsedPhase2 = [],
            airCraftUsedPhase3 = [],
            listBossHps = [.. new long[WarTime.Bosses]], listBossDamage = [.. new long[WarTime.Bosses]], bosses = [1, 1, 1, 1], runeConfigs = [.. Rules.runes],
            runes = [.. Rules.runes.Select(rune => new RuneInfo { name = rune.name, amount = Book.RunesOf(time.Week, player, rune.name!) })],
            collectionDayRewards = [.. Enumerable.Range(1, Rules.collection.Length).Select(level => RewardOf(time.Week, level))],
            hasCurrentSeasonReward = seat != null && Server.Get<WarPrizes>().HasEarnedSeason(player, seat.Clan),
        };
        if (seat == null || Book.TeamOf(time.Week, seat.Clan) is not { } team) return info;

        // Who fought can be looked up until the next week begins.
        (info.weekFightId, info.teamId) = (team.Match, team.Clan);
        // AddMatch takes the last of today's rounds as a fallback, so it must not run on a day
        // that has none.
        if (time.IsWar) AddMatch(info, player, team, time);
        return info;
    }

    internal CollectionDayReward RewardOf(long week, int level)
    {
        // Levels count from 1 and the tables from 0, so level must lie between 1 and the length of
        // collection, and runesPerLevel must reach as far. The rune walks on through levels and
        // weeks: with 3 levels and 4 runes, week 10 gives the indexes 3, 0 and 1, and week 11 goes
        // on with 2.
        var (row, runes) = (Rules.collection[level - 1], Rules.runes);
        return new()
        {
            level = row.level, gold = row.gold, medal = row.medal, rune = runes[(int)((week * Rules.collection.Length + level) % runes.Length)].name,
            runeAmount = Rules.runesPerLevel[level - 1]
        };
    }

    private void AddMatch(ClanWarInfo info, long player, WarTeam team, WarTime time)
    {
        var match = Book.MatchOf(team.Match)!;
        // Has to come before the damage and points below are read, or they would lack the fights
        // due by now.
        Server.Get<ComputerWar>().CatchUp(match);
        var (fights, levels) = (Book.FightsOf(time.Week, player), Server.Get<WarLevels>().WonBy(time.Week, player));
        info.totalMember = Book.RosterOf(time.Week, team.Clan).Count;
        // False for someone who joined the clan after its roster was frozen, though they still see
        // its match.
        info.memberJoined = Book.ClanOnRoster(time.Week, player) == team.Clan;
        (info.bosses, info.listBossHps, info.listBossDamage) = ([.. match.Bosses], [.. match.Pools], [.. Book.DamageOf(time.Week, team.Clan)]);
        info.clanWarTeamInfos = TeamsOf(match);
        // A level that was won marks the round of the same number, so level 2 sets listRound[1].
        foreach (var (level, ship) in levels)
            (info.levelCompleted, info.airCraftUsedPhase1, info.listRound[level - 1]) = ([.. info.levelCompleted, level], [.. info.airCraftUsedPhase1!, ship],
                1);
        // Fights count here whichever clan they were for, since FightsOf asks only for the week
        // and the player.
        foreach (var fight in fights) info.listRound[fight.Round - 1] = 1;
        (info.airCraftUsedPhase2, info.airCraftUsedPhase3) = (Server.Get<WarFights>().ShipsOf(fights, ClanWarInfo.WarDays),
            Server.Get<WarFights>().ShipsOf(fights, ClanWarInfo.EndGame));
        // Needs both loops above to have marked what is done. With rounds 4 and 5 today and 4
        // done, it is 5; with both done Find gives 0, and the last one, 5, stays on show.
        info.round = Array.Find(time.TodaysRounds, round => info.listRound[round - 1] == 0) is > 0 and var next ? next : time.TodaysRounds[^1];
    }

    private List<ClanWarTeamInfo> TeamsOf(WarMatch match)
    {
        // Worked out once for the whole match, since a clan's points depend on the damage of the
        // others.
        var points = Book.PointsOf(match);
        return Book.TeamsOf(match.Id).ConvertAll(team => new ClanWarTeamInfo
        {
            clanId = team.Clan, clanName = team.Name, glory = team.Glory, type = team.Type, requiredLevel = team.Level, avatar = team.Avatar,
            bossDamages = [.. Book.DamageOf(match.Week, team.Clan)], points = [.. points[team.Clan]],
        });
    }

    private Answer Live(long me, Asked asked)
    {
        var time = Book.Time;
        if (Clans.SeatOf(me) is not { } seat) return new SCClanWarGetLiveInfo { status = SCMessage.ERROR };
        // A clan that is in no match this week gets empty lists, while a player without a clan
        // gets an error.
        if (Book.TeamOf(time.Week, seat.Clan) is not { } team) return new SCClanWarGetLiveInfo { clanWarTeamInfos = [], logs = [] };

        // Monday shows the first boss as it waits, the weekend the last one as it was left.
        var (match, day) = (Book.MatchOf(team.Match)!, Math.Clamp(time.Day, 1, WarTime.Bosses));
        if (time.IsWar) Server.Get<ComputerWar>().CatchUp(match);
        // Day 0 and day 1 both give boss 0, and day 2 gives boss 1. The clamp keeps the index
        // within the pools after the last boss's day.
        var boss = day - 1;
        var answer = new SCClanWarGetLiveInfo
        {
            totalBossHp = match.Pools[boss], totalBossDamage = Book.DamageTo(time.Week, team.Clan, boss), clanWarTeamInfos = TeamsOf(match)
        };
        if (asked.type != CSClanWarGetLiveInfo.FULL_LOG) return answer;

        // LogOf returns only fights of clans in this match, so each clan looked up below has a
        // name here.
        var names = answer.clanWarTeamInfos.ToDictionary(one => one.clanId, one => one.clanName);
        answer.logs = Book.LogOf(match, day).ConvertAll(fight => new ClanWarDayMemberLog
        {
            code = $"{fight.Player}", name = Server.Get<PublicView>().Of(fight.Player)?.name ?? "", clanId = fight.Clan, clanName = names[fight.Clan],
            damage = fight.Damage, time = fight.Closed, rune = fight.Rune,
        });
        return answer;
    }

    /// <summary>
    /// This week's frozen roster of the clan the asker is in now. Someone who joined later sees it
    /// without being on it.
    /// </summary>
    private List<ClanSeat> RosterNow(long me) => Clans.SeatOf(me) is { } seat ? Book.RosterOf(Book.Time.Week, seat.Clan) : [];

    /// <summary>
    /// Makes one query for each seat and rune: 30 seats and 5 runes take 150.
    /// </summary>
    private int Held(ClanSeat seat, ClanWarRuneConfig rune) => Book.RunesOf(Book.Time.Week, seat.Player, rune.name!);

    /// <summary>
    /// Members who hold no runes are left out. ToList keeps the amounts, so the count, the sum and
    /// the answer do not query them again.
    /// </summary>
    private List<ClanWarContributorMemberInfo> Contributors(long me) =>
    [
        .. RosterNow(me)
            .Select(seat => (Seat: seat,
                Runes: Rules.runes.Select(rune => new RuneInfo { name = rune.name, amount = Held(seat, rune) }).Where(rune => rune.amount > 0).ToList()))
            .Where(entry => entry.Runes.Count > 0).OrderByDescending(entry => entry.Runes.Sum(rune => rune.amount))
            .Select(entry => Named(new ClanWarContributorMemberInfo { runeInfos = entry.Runes }, entry.Seat)),
    ];

    /// <summary>
    /// With weekFightId 0 there is no match to read, and the asker's own clan gets an empty line-up
    /// instead of an error. Otherwise the clan shown has to be one of the teams in the match asked
    /// for.
    /// </summary>
    private Answer LineUp(long me, Asked asked)
    {
        // The own clan between two wars.
        if (asked.weekFightId == 0 && Clans.SeatOf(me)?.Clan == asked.clanId) return new SCClanWarHistoryDetail { clanId = asked.clanId, members = [] };

        // Whoever shares no match with that clan learns nothing of it.
        if (Book.MatchOf(asked.weekFightId) is not { } match || Book.TeamsOf(match.Id) is not { } teams
            || teams.Find(team => team.Clan == asked.clanId) is not { } shown
            || Clans.SeatOf(me) is not { } seat || !teams.Exists(team => team.Clan == seat.Clan) && Book.ClanOnRoster(match.Week, me) == null)
            return new SCClanWarHistoryDetail { status = SCMessage.ERROR };

        // Runs for past weeks too, so that fights which fell due but were not yet written appear
        // in the line-up.
        Server.Get<ComputerWar>().CatchUp(match);
        // A lookup gives an empty sequence for a player without fights, so that member shows zeros
        // and no missing key is thrown.
        var fights = Book.FightsOfClan(match.Week, shown.Clan).ToLookup(fight => fight.Player);
        var roster = Book.RosterOf(match.Week, shown.Clan);
        // The damages start at round 4, so round 6 is at index 2. The runes used are not tied to a
        // round, since fights without one are skipped.
        return new SCClanWarHistoryDetail
        {
            clanId = shown.Clan, clanName = shown.Name, glory = shown.Glory, type = shown.Type, requiredLevel = shown.Level, avatar = shown.Avatar,
            totalMember = roster.Count,
            members = roster.ConvertAll(member => Named(new ClanWarHistoryMemberInfo
            {
                damages = [.. Enumerable.Range(4, WarTime.Rounds - 3)
                    .Select(round => fights[member.Player].Where(fight => fight.Round == round).Sum(fight => fight.Damage))],
                runeUsed = [.. fights[member.Player].Select(fight => fight.Rune).Where(rune => rune.Length > 0)],
            }, member)),
        };
    }

    /// <summary>
    /// Fills the part that contributors and line-ups share, and returns the same object so that it
    /// can stand inside an expression. When PublicView gives no player, only the role is set, which
    /// comes from the seat passed in.
    /// </summary>
    private T Named<T>(T member, ClanSeat seat) where T : ClanWarMemberInfo
    {
        if (Server.Get<PublicView>().Of(seat.Player) is { } player)
        {
            member.code = player.code;
            member.name = player.name;
            member.country = player.country;
            member.vip = player.vip;
            member.currentAvatar = player.currentAvatar;
            member.currentFrame = player.currentFrame;
        }
        member.clanMemberType = seat.Role;
        return member;
    }

    /// <summary>
    /// The best clans of all, or of those whose master is from this country. Computer pilots are at home in each, as on the boards of players.
    /// </summary>
    private List<ClanInfo> Ranking(string? country)
    {
        var best = Server.Get<ClanDirectory>().Listed(Store.All("SELECT id FROM clan", row => row.GetInt64(0)).Select(id => Clans.Find(id)!));
        // Clans without level info come after those with trophies, since null sorts lowest. The id
        // settles the remaining ties, so the cut at longestList gives the same clans each time for
        // the same data.
        return [.. best
            .Where(clan => country == null || clan.master is { isComputer: true }
                || string.Equals(clan.master?.country ?? "", country, StringComparison.OrdinalIgnoreCase))
            .OrderByDescending(clan => clan.clanWarLevelInfo?.trophy).ThenByDescending(clan => clan.score).ThenBy(clan => clan.id)
            .Take(Clans.Rules.longestList)];
    }

    /// <summary>
    /// Shared by three events, so type depends on which one was sent: Live compares it with
    /// CSClanWarGetLiveInfo and the ranking with CSClanWarRanking. LineUp reads only the two ids. A
    /// field that is not set stays 0, which LineUp takes as no match.
    /// </summary>
    public sealed class Asked
    {
        public int type;
        public long clanId, weekFightId;
    }
}
