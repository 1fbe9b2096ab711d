using System.Text.Json;
using Quorvel.Game.Data;
using Quorvel.Game.Modes;

namespace Quorvel.Server;

// The matches: what people fly, and what computer pilots would have.
public sealed partial class Competition
{
    private readonly Dictionary<int, Kept<CompetitionBracket>> _seen = [];
    private (int Season, int Round, int LastClosed) _seenIn;

    /// <summary>For all that only looks: to put one together takes longer than anything else that a game may ask. What pays goes by a new one.</summary>
    private CompetitionBracket Seen(int season)
    {
        var clock = Clock;
        if (_seenIn != (clock.Season, clock.Round, clock.LastClosed)) _seen.Clear();
        _seenIn = (clock.Season, clock.Round, clock.LastClosed);
        if (!_seen.TryGetValue(season, out var kept)) _seen[season] = kept = new(this, () => BracketOf(season));
        return kept.Value;
    }

    private CompetitionBracket BracketOf(int season)
    {
        var clock = Clock;
        var (rounds, closed) = season < clock.Season ? (PvpCompetitionInfo.Rounds, PvpCompetitionInfo.Rounds) : (clock.Round, clock.LastClosed);
        var flown = Store.All("SELECT player, round, plan, plays, score1, score2, score3 FROM competition_flight WHERE season = $0",
            row => (Key: (row.GetInt64(0), row.GetInt32(1)),
                Flight: new Flight(row.GetString(2), row.GetInt32(3), [row.GetInt64(4), row.GetInt64(5), row.GetInt64(6)])), season)
            .ToDictionary(row => row.Key, row => row.Flight);
        return new CompetitionBracket(SeatsOf(season), rounds, closed, (round, match, seat, opponent) =>
        {
            var side = new CompetitionSide { Player = seat.Player, Seed = seat.Seed };
            if (ComputerPilots.IsOne(seat.Player)) Pretend(side, season, round, match, opponent, flown.GetValueOrDefault((opponent, round)));
            else if (flown.GetValueOrDefault((seat.Player, round)) is { } own)
                (side.Plan, side.Plays, side.Scores) = (PlanOf(own.Plan), own.Plays, own.Scores);
            return side;
        });
    }

    /// <summary>
    /// Against a person a computer pilot aims at what that person usually reaches, and in each play at what that person's ships for it are worth:
    /// most own one good ship and one or two weak ones, and each flies once.
    /// </summary>
    private void Pretend(CompetitionSide side, int season, int round, int match, long opponent, Flight? theirs)
    {
        var pilot = Server.Get<ComputerPilots>().Find(side.Player)!;
        var nominal = Maths.Lerp(Settings.pilotScores[0], Settings.pilotScores[1], pilot.Skill * pilot.Skill);
        var aim = ComputerPilots.IsOne(opponent) ? nominal : (UsualOf(opponent, season, round) ?? theirs?.Best ?? nominal) * Settings.form[round - 1];
        side.Plays = Plays;
        side.Scores = [.. Enumerable.Range(0, Plays).Select(play => theirs?.Best is { } best ? theirs.Scores[play] / best : 1)
            .Select((share, play) => share == 0 ? 0
                : 1 + (long)(aim * share * (1 + Settings.swing * (2 * pilot.Chance($"competition {season} {round} {match}", play) - 1))))];

        // Each of his ships flies once, as everybody's do.
        var hangar = pilot.Hangar();
        side.Plan = [.. Enumerable.Range(0, Plays * Slots)
            .Select(place => place % Slots > 0 || side.Scores[place / Slots] == 0 ? new() : PlanFor(hangar.squads![place / Slots].AircraftType))];

        AircraftUseData PlanFor(int ship) => new() { aircraftType = ship, aircraftRank = hangar.listRankPlane![ship - 1] };
    }

    /// <summary>The best play of the last match before this one.</summary>
    private double? UsualOf(long player, int season, int round) => Store.First("""
        SELECT plays, score1, score2, score3 FROM competition_flight
        WHERE player = $0 AND plays > 0 AND (season, round) < ($1, $2) ORDER BY season DESC, round DESC LIMIT 1
        """, row => new Flight("", row.GetInt32(0), [row.GetInt64(1), row.GetInt64(2), row.GetInt64(3)]), player, season, round)?.Best;

    private static List<AircraftUseData> PlanOf(string text) => JsonSerializer.Deserialize<List<AircraftUseData>>(text, Wire.Options)!;

    /// <summary>The player's match of the running round; none when there is none.</summary>
    private int? MatchOf(long player)
    {
        var matches = Seen(Clock.Season).MatchesOf(Clock.Round);
        return matches.Index().Where(match => match.Item.First.Player == player || match.Item.Second.Player == player).Select(match => (int?)match.Index)
            .FirstOrDefault();
    }

    /// <summary>Both sides get the first maps that either of them proposes.</summary>
    private Answer? MapsOf(long player, Asked asked)
    {
        var clock = Clock;
        if (MatchOf(player) is not { } match) return null;
        var maps = Store.First("SELECT maps FROM competition_map WHERE season = $0 AND round = $1 AND match = $2", row => row.GetString(0), clock.Season,
            clock.Round, match);
        if (maps == null && asked.type == 1)
        {
            maps = JsonSerializer.Serialize(Enumerable.Range(0, Plays)
                .Select(play => WavePlans.Checked(Server.Luck, asked.dataMaps?.ElementAtOrDefault(play), Settings.waves,
                    Server.Get<Arena>().Settings.wavesAGroup)), Wire.Options);
            Store.Run("INSERT INTO competition_map VALUES ($0, $1, $2, $3)", clock.Season, clock.Round, match, maps);
        }
        return new SCPvpCompetitionMapInfo
        {
            idMatch = match, round = clock.Round, dataMaps = maps == null ? [] : JsonSerializer.Deserialize<List<string>>(maps, Wire.Options)
        };
    }

    /// <summary>Owned ships, each once; what has been flown stays as it was.</summary>
    private SCPvpCompetitionUpdateInfo TakePlan(long player, Asked asked)
    {
        var clock = Clock;
        if (!clock.IsOpen || MatchOf(player) == null) return new() { status = DoneBefore };
        var (flight, hangar) = (FlightOf(player, clock), Server.Get<PublicView>().WithHangar(player)!.profile!);
        var (before, frozen) = (PlanOf(flight.Plan), Flown(flight.Plays, flight.Scores) * Slots);
        var taken = before.Take(frozen).Select(ship => ship.aircraftType).ToHashSet();
        var plan = Enumerable.Range(0, Plays * Slots)
            .Select(place => place < frozen ? before.ElementAtOrDefault(place) ?? new() : Checked(asked.aircraftUseData?.ElementAtOrDefault(place))).ToArray();
        Store.Run("UPDATE competition_flight SET plan = $3 WHERE player = $0 AND season = $1 AND round = $2", player, clock.Season, clock.Round,
            JsonSerializer.Serialize(plan, Wire.Options));
        _seen.Clear();
        return new();

        AircraftUseData Checked(AircraftUseData? ship) =>
            ship is { aircraftType: > 0 and var type } && hangar.listAirCraft?.ElementAtOrDefault(type - 1) > 0 && taken.Add(type)
                ? new() { aircraftType = type, aircraftRank = Math.Clamp(hangar.listRankPlane?.ElementAtOrDefault(type - 1) ?? 1, 1, (int)Rank.X6) } : new();
    }

    private SCPvpCompetitionStartLevel StartPlay(long player, Asked asked)
    {
        var clock = Clock;
        if (!clock.IsOpen || asked.round != clock.Round) return Refuse(ScriptTerms.server_round_over);
        if (MatchOf(player) == null) return Refuse(ScriptTerms.server_no_match);
        var flight = FlightOf(player, clock);

        // A game that never heard the answer has not flown, and asks again.
        var isAgain = asked.timeMatch == flight.Plays && Flown(flight.Plays, flight.Scores) < flight.Plays;
        if (!isAgain && flight.Plays >= Plays) return Refuse(ScriptTerms.server_all_plays_flown);
        if (!isAgain && asked.timeMatch != flight.Plays + 1) return Refuse(ScriptTerms.server_play_begun);
        var might = SquadMight.OfBest(Server.Get<PublicView>().WithHangar(player)!.profile!);
        Store.Run("UPDATE competition_flight SET plays = $3, began = $4, most = $5 WHERE player = $0 AND season = $1 AND round = $2", player, clock.Season,
            clock.Round, asked.timeMatch, Server.Milliseconds, Settings.MostScoreOf(might));
        _seen.Clear();
        return new();

        static SCPvpCompetitionStartLevel Refuse(string why) => new() { status = SCMessage.ERROR, message = why };
    }

    /// <summary>Only of the play going on, only upwards, and none that his squads cannot fly. A pause may last as long as the round does.</summary>
    private Answer TakeScore(long player, Asked asked)
    {
        var heard = new SCPvpCompetitionUpdateScore { score = asked.score };
        if (asked.timeMatch is < 1 or > Plays || asked.score < 0) return heard;
        var clock = Clock;
        var isRunning = clock.IsOpen && (clock.Season, clock.Round) == (asked.season, asked.round);
        var earliest = isRunning ? 0 : Server.Milliseconds - 1000L * (Settings.playSeconds + Settings.marginSeconds);
        var flights = Store.Run($"""
            UPDATE competition_flight SET score{asked.timeMatch} = max(score{asked.timeMatch}, $4)
            WHERE player = $0 AND season = $1 AND round = $2 AND plays = $3 AND began >= $5 AND most >= $4
            """, player, asked.season, asked.round, asked.timeMatch, asked.score, earliest);
        if (flights > 0) _seen.Clear();
        return heard;
    }

    /// <summary>Without the last one if it has scored nothing: the game may never have heard that it could begin.</summary>
    private static int Flown(int plays, long[] scores) => plays > 0 && scores[plays - 1] == 0 ? plays - 1 : plays;

    private Flight FlightOf(long player, CompetitionClock clock)
    {
        Store.Run("INSERT OR IGNORE INTO competition_flight (player, season, round) VALUES ($0, $1, $2)", player, clock.Season, clock.Round);
        return Store.First("SELECT plan, plays, score1, score2, score3 FROM competition_flight WHERE player = $0 AND season = $1 AND round = $2",
            row => new Flight(row.GetString(0), row.GetInt32(1), [row.GetInt64(2), row.GetInt64(3), row.GetInt64(4)]), player, clock.Season, clock.Round)!;
    }

    private sealed record Flight(string Plan, int Plays, long[] Scores)
    {
        /// <summary>None when nothing was scored.</summary>
        public double? Best => Scores.Max() is > 0 and var best ? best : null;
    }
}
