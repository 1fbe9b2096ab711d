/*
 * Runs a match of two pairs whose points are counted by a relay room. `Open` creates the relay and
 * sends each seat its token, `Begin` starts it, and `Follow` then moves scores both ways: it feeds
 * the computer pilots' points in, reads the sums back into the seats and sets how far each may
 * rise. The base class decides when these are called and closes the room once, through `CallOff`
 * before the start or `End` after it. Seats are shared objects, so a change to one shows in
 * `_teams` too.
 */
using System.Globalization;
using Quorvel.Game.Modes;

namespace Quorvel.Server;

/// <summary>Two against two: each pair shares its enemies over the relay, whose sums are the result. The first two seats are a team.</summary>
public sealed class TeamRoom(Arena arena, string id, IReadOnlyList<Entrant> seats) : Room(arena, id, seats, arena.Settings.teamStrengths)
{
    /// <summary>Of its goal, so that the person beside it leads.</summary>
    private const double ShareOfWingman = 0.7;

    private readonly Entrant[][] _teams = [.. seats.Chunk(2)];
    /// <summary>
    /// Set by `Open`, which has to run before anyone gets ready, leaves or falls.
    /// </summary>
    private RelayRoom _relay = null!;

    /// <summary>
    /// The first test covers people beside computer pilots, whose team is not wholly out when they
    /// leave. Somebody cut off keeps it from being met, so their match flies on.
    /// </summary>
    protected override bool IsForfeited => People.All(seat => seat is { IsOut: true, IsCutOff: false }) || _teams.Any(HasLeft);

    public override void Open()
    {
        // The relay comes first, as `Tell` reads its port and tokens.
        _relay = Arena.Relay.Open([.. Seats.Select(seat => new RelaySeat((int)seat.Id, seat.Line?.Address))], OnKill);
        Tell(CoopPvPRoomData.WAIT_FOR_READY);
    }

    /// <summary>Whose line breaks flies no more, but has not left the partner: the pair's result is theirs too, and is told when they are back.</summary>
    public override void TakeBrokenLine(Entrant seat)
    {
        // The built-in server ends with its game: nobody would fly this match to its end.
        if (!HasBegun || Server.IsPersonal)
        {
            TakeLeave(seat);
            return;
        }
        (seat.IsOut, seat.IsCutOff) = (true, true);
        // Both flags are set by now: `TellOut` picks its message by `IsCutOff`, and `GoOn` judges
        // the forfeit by both.
        TellOut(seat);
        GoOn();
    }

    protected override void Begin()
    {
        // A pair shares its enemies, and whoever hits one last gets all of it.
        foreach (var team in _teams)
            foreach (var seat in team) (seat.Might, seat.Guns) = (team.Max(one => one.Might), team.Max(one => one.Guns));
        _relay.Begin();
        // Sets the first limits and paces before the games hear of the start.
        Follow(isLast: false);
        Tell(CoopPvPRoomData.START);
    }

    /// <summary>
    /// Pilots go first, so that the reading below already has their new points.
    /// </summary>
    protected override void Follow(bool isLast)
    {
        foreach (var (place, pilot) in Seats.Index().Where(seat => seat.Item.IsComputer))
        {
            _relay.Allow(place, MostScore);
            // Beside a person it shoots real enemies; where no game runs its waves, it only counts.
            var isSeen = MateOf(pilot) is { IsComputer: false, IsOut: false };
            // With a goal of 9000 and 180 seconds to play, a pilot beside a person makes 9000 *
            // 0.7 / 180 = 35 points a second. If the match ends 20 seconds early, the last call
            // adds 35 * 20 = 700.
            var pace = pilot.Goal * (MateOf(pilot).IsComputer ? 1 : ShareOfWingman) / Settings.playSeconds;
            _relay.Fly(place, isSeen ? pace : 0);
            if (MateOf(pilot).IsComputer) _relay.Raise(place, ScoreOfPilot(pilot, isLast));
            else if (isLast) _relay.Raise(place, _relay.ScoreOf(place).Score + (int)(pace * SecondsLeft));
            else if (!isSeen) _relay.Raise(place, (int)(pace * Flown));
        }
        foreach (var (place, seat) in Seats.Index())
        {
            var before = seat.Total;
            (seat.Score, seat.Bonus) = _relay.ScoreOf(place);
            if (seat.IsComputer) continue;
            // The relay has counted these points already, so only the spare seconds that they use
            // up matter here. This has to precede the new limit: with 10 seconds spare at 100
            // points a second, a rise of 400 leaves 6 seconds, and the limit is the total plus
            // 600. Once neither of the pair can score, it stays at the total.
            _ = RiseOf(seat, (int)(seat.Total - before));
            _relay.Allow(place, (int)seat.Total + (CanScore(seat) || CanScore(MateOf(seat)) ? MostRiseOf(seat) : 0));
        }
        Server.Get<LiveScores>().Report(Describe(CoopPvPRoomData.START));
    }

    protected override void TellFall(Entrant seat) => TellAll(new SCCoopPvPDied { code = seat.Code });

    protected override void TellLeave(Entrant seat)
    {
        // The loss is booked at once; `End` passes over those who left, or it would count twice.
        Server.Get<DuelStandings>().TakeTeamMatch(seat.Id, PlayerResult.LOSE, hasLeft: true, seat.View);
        TellOut(seat);
    }

    protected override void CallOff(Entrant? leaver)
    {
        Arena.Relay.Close(_relay);
        Tell(CoopPvPRoomData.DESTROY);
    }

    protected override void End()
    {
        Arena.Relay.Close(_relay);
        // A forfeit gets here without a last `Follow`, so the scores are read again.
        foreach (var (place, seat) in Seats.Index()) (seat.Score, seat.Bonus) = _relay.ScoreOf(place);
        var room = Describe(CoopPvPRoomData.END);
        foreach (var (team, told) in _teams.Zip(room.teams))
        {
            var other = _teams[1 - told.index];
            // Leaving outweighs points. Otherwise the sign of the difference is the result: 5200
            // against 4800 gives 1 to one team and -1 to the other, and equal scores give 0.
            told.result = HasLeft(team) ? CoopPvPTeamData.LOSE : HasLeft(other) ? CoopPvPTeamData.WIN
                : Math.Sign(told.score - room.teams[1 - told.index].score);
            foreach (var (seat, member) in team.Zip(told.members)
                .Where(pair => pair.First is { IsComputer: false } and ({ IsOut: false } or { IsCutOff: true })))
            {
                // Written into `room`, which therefore goes out only after this loop.
                member.seasonScoreRewards = Server.Get<DuelStandings>().TakeTeamMatch(seat.Id, told.result, hasLeft: false, seat.View);
                NoteResult(seat, told.result);
                NotePace(seat, told.score / team.Length);
            }
            Server.Get<Rematches>().Expect(team);
        }
        Server.Get<LiveScores>().Report(room);
        var result = new SCCoopPvPRoomInfo { data = room };
        TellAll(result);

        // Who searches or flies again hears only what is owed: the room's end would end that match.
        foreach (var seat in Seats.Where(seat => seat.IsCutOff))
            if (!Arena.IsTaken(seat.Id)) Server.Push(seat.Id, result);
            else if (room.TeamOf(seat.Code)!.result is not CoopPvPTeamData.LOSE and var owed)
                Server.Push(seat.Id, new SCMatchOwed { roomId = Id, type = Kind, result = owed });
    }

    /// <summary>
    /// One who left and one cut off make a team that has left; with both cut off, the scores
    /// decide.
    /// </summary>
    private static bool HasLeft(Entrant[] team) => team.All(seat => seat.IsOut) && !team.All(seat => seat.IsCutOff);

    private void TellOut(Entrant seat)
    {
        _relay.Unseat(Seats.Index().First(one => one.Item == seat).Index);
        TellAll(new SCCoopPvPOut { player = seat.View, message = seat.IsCutOff ? ScriptTerms.msg_partner_cut_off : ScriptTerms.msg_your_teammate_out });
    }

    private Entrant MateOf(Entrant seat) => _teams.First(team => team.Contains(seat)).First(other => other != seat);

    // From the relay's thread.
    private void OnKill(int mate, int enemy) => _ = Server.Do(() =>
    {
        // Checked when the queued work runs, as the match may have ended since the kill.
        if (!IsOver) Arena.Tell(Seats[mate], new SCCoopPvPEnemyDie { id = enemy });
    });

    private void Tell(int state)
    {
        var room = Describe(state);
        foreach (var (place, seat) in Seats.Index())
            Arena.Tell(seat,
                new SCCoopPvPRoomInfo
                {
                    data = room, relayPort = Arena.Relay.Port, relayToken = _relay.TokenOf(place).ToString("x16", CultureInfo.InvariantCulture)
                });
    }

    /// <summary>
    /// A snapshot: later changes to the seats' scores do not reach it. `players` and `teams` hold
    /// separate member objects, so rewards set on a team's member do not show in `players`.
    /// </summary>
    private CoopPvPRoomData Describe(int state) => new()
    {
        id = Id, state = state, playTime = state == CoopPvPRoomData.END ? (int)Math.Round(Flown) : Settings.playSeconds, remainTime = SecondsLeft, map = Map,
        waveCacheIndex = WaveCache, waveCacheData = Plan, minTier = MinTier, minPower = MinPower, pLevel = Strengths,
        players = [.. Seats.Select(seat => MemberOf(seat, state))],
        teams = [.. _teams.Select((team, index) => new CoopPvPTeamData
        {
            index = index, score = (int)team.Sum(seat => seat.Total), members = [.. team.Select(seat => MemberOf(seat, state))]
        })],
    };

    /// <summary>
    /// Being out goes before the room's state, so a leaver stays out even in the final result.
    /// </summary>
    internal static CoopPvPPlayerData MemberOf(Entrant seat, int roomState) => new()
    {
        player = seat.View, goldBet = seat.Bet, spaceship = seat.Proposal.spaceship, score = seat.Score, scoreBonus = seat.Bonus,
        state = seat.IsOut ? CoopPvPPlayerData.STATE_OUT : roomState switch
        {
            CoopPvPRoomData.WAIT_FOR_MATCHING => CoopPvPPlayerData.STATE_WAITING,
            CoopPvPRoomData.WAIT_FOR_READY => CoopPvPPlayerData.STATE_LOADING,
            CoopPvPRoomData.START => CoopPvPPlayerData.STATE_READY,
            _ => CoopPvPPlayerData.STATE_END,
        },
    };
}
