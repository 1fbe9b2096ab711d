/*
 * Supplies the steps of a two-seat match to its base class Room: an offer with the stakes, a
 * start, scores while it runs, then a settled or called-off end. Scores that Arena hands in pass
 * through TakeScore, which updates the seat and the shared _states before both sides and
 * LiveScores are told. Rated duels move ratings and can count for clans, while tournament matches
 * go through ITournamentDesk instead.
 */
using System.Globalization;
using Quorvel.Game.Meta;
using Quorvel.Game.Modes;

namespace Quorvel.Server;

/// <summary>One against one: each flies the same waves alone, and the higher score wins.</summary>
public sealed class DuelRoom(Arena arena, string id,
    IReadOnlyList<Entrant> seats) : Room(arena, id, seats,
        seats[0].Kind == MatchKind.Tournament ? arena.Settings.tournamentStrengths : arena.Settings.duelStrengths)
{
    private const int Scratched = -1;

    /// <summary>Of the most: a flight that went better than any before is cut to that and not forgotten.</summary>
    private const double RoomForLuck = 1.08;

    /// <summary>
    /// Holds only seats that have reported or fallen; StateOf supplies the starting values for the
    /// rest.
    /// </summary>
    private readonly Dictionary<Entrant, (int Wave, int Squads)> _states = [];

    protected override bool IsForfeited => Seats.Any(seat => seat.IsOut);

    /// <summary>Among friends nothing is at stake.</summary>
    private bool IsRated => Kind == MatchKind.Duel && Seats[0].Bet > 0;

    /// <summary>
    /// Null for plain duels and while no desk is set, so the calls through it then do nothing.
    /// </summary>
    private ITournamentDesk? Tournament => Kind == MatchKind.Tournament ? Arena.Tournament : null;

    public override void Open()
    {
        List<Player> players = [.. Seats.Select(seat => seat.View)];
        // Told one by one, because the same result moves the two ratings by different amounts.
        foreach (var seat in Seats)
            Arena.Tell(seat, new SCFindOpponent
            {
                type = Kind, bet = seat.Bet, players = players,
                winEloPoint = ChangeOf(seat, PlayerResult.WIN), drawEloPoint = ChangeOf(seat, PlayerResult.DRAWN),
                loseEloPoint = ChangeOf(seat, PlayerResult.LOSE),
            });
        TellAll(new SCWaitForReady
        {
            roomId = Id, map = Map, players = players, playTime = Settings.playSeconds,
            waveCacheIndex = WaveCache, waveCacheData = Plan, minTier = MinTier, minPower = MinPower, pLevel = Strengths,
        });
    }

    /// <summary>A score only rises, and one that no squad can fly counts nothing at all.</summary>
    public void TakeScore(Entrant seat, int score, int wave, string? squads)
    {
        if (!HasBegun || !CanScore(seat)) return;
        // With a most of 10000, up to 10800 goes on to RiseOf; 10900 leaves the score as it was,
        // though wave and squads below are still noted and told.
        if (score <= RoomForLuck * MostScoreOf(seat)) seat.Score += RiseOf(seat, score - seat.Score);
        // Only plain digits are read, capped at SquadRoster.Squads. Null, a sign or an overflow
        // keeps the last known count.
        var left = int.TryParse(squads, NumberStyles.None, CultureInfo.InvariantCulture, out var count)
            ? Math.Min(count, SquadRoster.Squads) : StateOf(seat).Squads;
        _states[seat] = (wave == 0 ? 0 : Scratched, left);
        TellScore(seat);
    }

    protected override void Begin()
    {
        foreach (var seat in People) Tournament?.OnStart(seat.Id);
        TellAll(new SCStartGame { roomId = Id, playTime = Settings.playSeconds, info = Report(RoomInfo.START) });
    }

    protected override void Follow(bool isLast)
    {
        foreach (var pilot in Seats.Where(seat => seat.IsComputer && ScoreOfPilot(seat, isLast) > seat.Score))
        {
            pilot.Score = ScoreOfPilot(pilot, isLast);
            TellScore(pilot);
        }
    }

    protected override void TellFall(Entrant seat)
    {
        // Must be written before TellScore, which reads it back through StateOf.
        _states[seat] = (Scratched, 0);
        TellScore(seat);
        TellAll(new SCPlayerDied { code = seat.Code });
    }

    protected override void TellLeave(Entrant seat) => TellAll(new SCPlayerOut
    {
        status = LeavingNews.OUT_START_SUCCESS, player = seat.View,
        message = seat.HasMissedTheEnd ? ScriptTerms.opponent_disconnect : ScriptTerms.msg_opponent_left,
    });

    protected override void CallOff(Entrant? leaver)
    {
        // Sent through Server.Tell, as Arena.Tell would skip a seat that is already out. The
        // status follows the scene of the one who is told, not of the leaver.
        foreach (var seat in People)
        {
            var status = Arena.IsInLevel(seat.Id) ? LeavingNews.OUT_START_SUCCESS : LeavingNews.OUT_WAIT_FOR_READY_SUCCESS;

            // The leaver hears it too: the news of the match may have crossed their leaving.
            Server.Tell(seat.Line!,
                leaver == null || leaver == seat ? new SCRoomDestroy { roomId = Id } : new SCPlayerOut { status = status, player = leaver.View });
        }
    }

    protected override void End()
    {
        // Not through Report, since LiveScores should get the results that the loop fills in
        // first.
        var info = Describe(RoomInfo.END);
        // Pairs match because Describe lists the results in the order of Seats.
        foreach (var (seat, own) in Seats.Zip(info.playerResults))
        {
            // One's own leaving is tested first, so if both are out both lose. Otherwise the sign
            // of the difference is the result, which ties WIN, DRAWN and LOSE to 1, 0 and -1.
            own.result = seat.IsOut ? PlayerResult.LOSE : OtherOf(seat).IsOut ? PlayerResult.WIN : Math.Sign(seat.Total - OtherOf(seat).Total);
            if (seat.IsComputer) continue;
            NoteResult(seat, own.result, ChangeOf(seat, own.result));
            NotePace(seat, seat.Total);
            if (IsRated) Server.Get<DuelStandings>().TakeDuel(seat.Id, own, ChangeOf(seat, own.result));
            if (IsRated && own.result == PlayerResult.WIN) Server.Get<ClanGlory>().Count(seat.Id, ClanDeed.DuelWin);
            Tournament?.OnEnd(seat.Id, own);
        }
        Server.Get<LiveScores>().Report(Kind, info);
        TellAll(new SCEndGame { roomId = Id, type = Kind, infos = info.playerResults });
    }

    /// <summary>
    /// Relies on there being exactly two seats.
    /// </summary>
    private Entrant OtherOf(Entrant seat) => Seats[0] == seat ? Seats[1] : Seats[0];

    private (int Wave, int Squads) StateOf(Entrant seat) => _states.GetValueOrDefault(seat, (seat.IsComputer ? Scratched : 0, SquadRoster.Squads));

    /// <summary>The less a result was to be expected, the more it moves the rating; a win or a loss always does.</summary>
    private int ChangeOf(Entrant seat, int result)
    {
        if (!IsRated || result == PlayerResult.DRAWN) return 0;
        // With a stake of 30 and equal ratings, 0.5 is expected and the change is 15 either way.
        // Against a rival 400 higher it is 1/11: a win brings 27, a loss costs 3. At 800 higher a
        // loss rounds to 0, and Max makes it 1.
        var expected = 1 / (1 + Math.Pow(10, (OtherOf(seat).Rating - seat.Rating) / 400.0));
        return result * Math.Max(1, (int)Math.Round(Settings.ratingStake * (result == PlayerResult.WIN ? 1 - expected : expected)));
    }

    private void TellScore(Entrant seat)
    {
        TellAll(new SCScore
        {
            code = seat.Code, score = seat.Score, wave = StateOf(seat).Wave, datas = StateOf(seat).Squads.ToString(CultureInfo.InvariantCulture)
        });
        Report(RoomInfo.START);
    }

    private RoomInfo Report(int state)
    {
        var info = Describe(state);
        Server.Get<LiveScores>().Report(Kind, info);
        return info;
    }

    /// <summary>
    /// Leaves the result unset, which End fills in. One who fell and then left shows as OUT, since
    /// that is tested first.
    /// </summary>
    private RoomInfo Describe(int state) => new()
    {
        roomId = Id, state = state, map = Map, timeRemaining = SecondsLeft,
        playerResults = [.. Seats.Select(seat => new PlayerResult
        {
            code = seat.Code, name = seat.View.name, country = seat.View.country, currentAvatar = seat.View.currentAvatar,
            currentFrame = seat.View.currentFrame, vipPoint = seat.View.vip,
            state = seat.IsOut ? PlayerResult.OUT : seat.IsDown ? PlayerResult.DIED : PlayerResult.READY, connected = !seat.IsOut,
            score = seat.Score, wave = StateOf(seat).Wave, goldBet = seat.Bet, playerLevel = seat.View.playerLevel,
            spaceship = seat.Proposal.spaceship, selectedShip = seat.Proposal.spaceship, listRankPlane = seat.View.profile?.listRankPlane?.ToList(),
        })],
    };
}

/// <summary>What makes duels a tournament: tickets and counted wins. Its feature puts itself into <see cref="Arena.Tournament"/>.</summary>
public interface ITournamentDesk
{
    /// <summary>Why the player cannot enter; none lets them in.</summary>
    string? Refusal(long player);

    /// <summary>
    /// Called as the match begins, before the players are told of the start.
    /// </summary>
    void OnStart(long player);

    /// <summary>Before the result is told, also for one who has left.</summary>
    void OnEnd(long player, PlayerResult result);
}
