using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>
/// The fights with the week's bosses. A player has one at a time, found by who they are. Its clock is the server's; the damage is the
/// game's word, within what a squad can do and what the clan's pool has left.
/// </summary>
public sealed class WarFights : Feature
{
    private const int MostShips = 3;

    private WarBook Book => Server.Get<WarBook>();

    private WarRules Rules => Book.Rules;

    private long MostMilliseconds => (Rules.secondsOfFight + Rules.secondsOfGrace) * 1000L;

    public override IEnumerable<Handler> Handlers() =>
    [
        new Reply<Asked>(Events.CLAN_WAR_START_KILL_BOSS, (me, asked) => Start(me, asked)),
        new Reply<Asked>(Events.CLAN_WAR_START_TIME_KILL_BOSS, (me, asked) => StartClock(me, asked)),
        new Reply<Asked>(Events.CLAN_WAR_TAKE_DAMAGE, (me, asked) => TakeDamage(me, asked)),
        new Reply<Nothing>(Events.CLAN_WAR_PLAYER_DIED_WHEN_KILL_BOSS, (me, _) =>
        {
            // Its opening has reached the player too late, in another level.
            if (Book.OpenFightOf(me) is { Started: 0, Damage: 0 } unflown) Book.GiveBack(unflown);
            else if (Book.OpenFightOf(me) is { } fight) Close(fight, Server.Milliseconds);
            return null;
        }),
    ];

    /// <summary>Who comes on a new line may never have heard that his fight was opened. If he has, it is taken up again when its clock starts.</summary>
    public override void OnLogin(Session session)
    {
        if (Book.OpenFightOf(session.PlayerId) is { Started: 0, Damage: 0 } unheard) Book.GiveBack(unheard);
    }

    /// <summary>Fights that nobody ended have run out.</summary>
    public override void OnTick()
    {
        foreach (var player in Store.All("SELECT player FROM war_fight WHERE closed = 0 AND opened < $0", row => row.GetInt64(0),
            Server.Milliseconds - 2 * MostMilliseconds))
        {
            if (Book.OpenFightOf(player) is not { } fight) continue;
            if (fight is { Started: 0, Damage: 0 }) Book.GiveBack(fight);
            else Close(fight, EndOf(fight));
        }
    }

    public List<int> ShipsOf(IEnumerable<WarFight> fights, int phase) =>
        [.. fights.Where(fight => WarTime.PhaseOf(WarTime.DayOf(fight.Round)) == phase)
            .SelectMany(fight => fight.Ships.Split(' ', StringSplitOptions.RemoveEmptyEntries)).Select(int.Parse).Distinct()];

    private SCClanWarStartKillBoss Start(long me, Asked asked)
    {
        // On a slow line a player may ask again before anything is flown.
        if (Book.OpenFightOf(me) is { Started: 0, Damage: 0 } unflown) Book.GiveBack(unflown);

        var time = Book.Time;
        var answer = new SCClanWarStartKillBoss { seasonId = time.Season, weekId = time.Week, phase = time.Phase };
        (answer.status, answer.round) = Obstacle(me, asked);
        if (answer.status == SCMessage.ERROR) answer.message = ScriptTerms.server_cannot_be_done;
        if (answer.status != SCMessage.SUCCESS) return answer;

        if (Book.OpenFightOf(me) is { } old) Close(old, Server.Milliseconds);
        if (asked.rune!.Length > 0) Book.AddRunes(time.Week, me, asked.rune, -1);
        var clan = Server.Get<Clans>().SeatOf(me)!.Clan;
        answer.startTime = Server.Milliseconds;
        var isFirst = Book.Open(new(0, time.Week, clan, me, answer.round, asked.rune, string.Join(' ', asked.airCrafts!), answer.startTime, 0, 0, 0, 0));
        answer.reward = RewardOf(clan);
        if (isFirst) Server.Get<Clans>().AddMedals(me, answer.reward?.medal ?? 0);
        return answer;
    }

    private (int Status, int Round) Obstacle(long me, Asked asked)
    {
        if (WarRights.Check(Server, me) is not SCMessage.SUCCESS and var refusal) return (refusal, 0);
        var time = Book.Time;
        if (time.Phase == ClanWarInfo.Collection) return (SCClanWarStartKillBoss.PHASE_NOT_GOING_ON, 0);

        var fights = Book.FightsOf(time.Week, me);
        var round = Array.Find(time.TodaysRounds, round => !fights.Exists(fight => fight.Round == round));
        var match = Book.MatchOf(Book.TeamOf(time.Week, Server.Get<Clans>().SeatOf(me)!.Clan)!.Match)!;
        Server.Get<ComputerWar>().CatchUp(match);
        asked.rune ??= "";
        if (LeftOf(match, Server.Get<Clans>().SeatOf(me)!.Clan, time.Day - 1) <= 0) return (SCClanWarStartKillBoss.BOSS_DIED, round);
        if (round == 0) return (SCClanWarStartKillBoss.WAIT_FOR_NEXT_ROUND, round);
        if (asked.rune.Length > 0 && Book.RunesOf(time.Week, me, asked.rune) < 1) return (SCClanWarStartKillBoss.NOT_ENOUGH_RUNE, round);

        var used = ShipsOf(fights, time.Phase);
        var areFine = asked.airCrafts is { Count: >= 1 and <= MostShips } ships && ships.Distinct().Count() == ships.Count
            && ships.TrueForAll(ship => ship > 0 && !used.Contains(ship));
        return (areFine ? SCMessage.SUCCESS : SCMessage.ERROR, round);
    }

    /// <summary>Stamped once: asking again wins no time.</summary>
    private SCClanWarStartTimeKillBoss StartClock(long me, Asked asked)
    {
        if (!asked.endGame && Book.OpenFightOf(me) == null && Book.WasGivenBack(me)) Start(me, asked);
        if ((asked.endGame ? Book.FightsOf(asked.weekId, me).Find(one => one.Round == asked.round) : Book.OpenFightOf(me)) is not { } fight)
            return new() { status = SCMessage.ERROR };
        Store.Run("UPDATE war_fight SET started = $1 WHERE id = $0 AND started = 0", fight.Id, Server.Milliseconds);
        return new() { startTime = fight.Started > 0 ? fight.Started : Server.Milliseconds, reward = asked.endGame ? RewardOf(fight.Clan) ?? new() : null };
    }

    private WarDayReward? RewardOf(long clan) => Array.Find(Rules.fights, row => row.levelCode == Book.LeagueOf(Book.TrophiesOf(clan)).Code);

    private SCClanWarTakeDamage TakeDamage(long me, Asked asked)
    {
        if (WarRights.Check(Server, me) is not SCMessage.SUCCESS and var refusal) return new() { status = refusal };
        if (FightOf(me, asked) is not { } fight || fight.Week != Book.Time.Week) return new() { status = SCClanWarTakeDamage.TIMEOUT };

        var (match, boss) = (Book.MatchOf(Book.TeamOf(fight.Week, fight.Clan)!.Match)!, WarTime.BossOf(fight.Round));
        Server.Get<ComputerWar>().CatchUp(match);
        var left = LeftOf(match, fight.Clan, boss);
        if (left <= 0) return new() { status = SCClanWarTakeDamage.BOSS_DIED };
        if (!asked.endGame && Server.Milliseconds > EndOf(fight)) return new() { status = SCClanWarTakeDamage.TIMEOUT };
        if (asked.damageAmount < 0) return new() { status = SCMessage.ERROR };

        // A line that dies unnoticed has swallowed reports for a minute.
        var damage = Math.Max(asked.damageAmount, asked.damageInAll - fight.Damage);
        var accepted = Math.Min(Math.Min(damage, left), MostOf(me, fight) - fight.Damage);
        if (accepted > 0) Store.Run("UPDATE war_fight SET damage = damage + $1, last = $2 WHERE id = $0", fight.Id, accepted, Server.Milliseconds);
        left -= Math.Max(0, accepted);
        return new()
        {
            status = left <= 0 ? SCClanWarTakeDamage.BOSS_DIED : SCMessage.SUCCESS, damageRemain = left,
            damageAmount = int.CreateSaturating(Math.Max(0, accepted))
        };
    }

    /// <summary>The last report of a fight whose line broke may come days later, when the fight is closed and another one may be open.</summary>
    private WarFight? FightOf(long player, Asked asked) =>
        (asked is { endGame: true, startTime: > 0 } ? Book.FightsOf(Book.Time.Week, player).Find(fight => fight.Started == asked.startTime) : null)
            ?? Book.OpenFightOf(player);

    private long EndOf(WarFight fight) => fight.Started > 0 ? fight.Started + MostMilliseconds : fight.Opened + 2 * MostMilliseconds;

    private long LeftOf(WarMatch match, long clan, int boss) => match.Pools[boss] - Book.DamageTo(match.Week, clan, boss);

    /// <summary>More than the best squad could have done from the fight's beginning to its end is no honest report.</summary>
    private long MostOf(long player, WarFight fight)
    {
        const int burst = 5;
        var seconds = burst + (Math.Min(Server.Milliseconds, EndOf(fight)) - fight.Opened) / 1000.0;
        return (long)(Rules.DamageOf(Server.Get<Clans>().LevelOf(player, isAnyDifficulty: true)) * Rules.mostSquads * seconds);
    }

    private void Close(WarFight fight, long time) => Store.Run("UPDATE war_fight SET closed = $1 WHERE id = $0", fight.Id, time);

    public sealed class Asked
    {
        public string? rune;
        public List<int>? airCrafts;
        public long damageAmount, damageInAll, weekId, startTime;
        public int round;
        public bool endGame;
    }
}
