/*
 * Runs a weekly knockout between people and computer pilots, from the draw of the seats to the
 * prizes. Handlers sends each game event to a method that answers from the database and from a
 * bracket rebuilt out of the stored seats and flights. Seen keeps brackets for looking only, while
 * Decide builds a new one before it writes prizes. A prize goes through three steps in order:
 * Decide writes its row, NextPrize marks it as told when the player opens the competition's home,
 * and ClaimPrize pays only a row so marked. The weekly chore decides the season that ended, draws
 * the next seats and deletes old rows.
 */
using System.Text.Json;
using Quorvel.Game.Data;
using Quorvel.Game.Modes;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>
/// The week's knockout of 64. Who sits where is drawn when a season begins; results follow from what was flown, so a server that was off
/// has nothing to catch up but the prizes.
/// </summary>
public sealed partial class Competition : Feature
{
    /// <summary>
    /// A plan is one flat list of Plays * Slots ships, play by play. The flight table has a score
    /// column for each play, and TakeScore builds the column's name from the play's number, so
    /// Plays cannot grow without new columns.
    /// </summary>
    private const int Seats = PvpCompetitionData.LastSeat, Plays = PvpCompetitionPlayer.Plays, Slots = PvpCompetitionPlayer.Slots;
    private const int TopPlaces = 10, WeeksKept = 12;

    /// <summary>Told about a repeat that does no harm: an error would lead the player home.</summary>
    private const int DoneBefore = 2;

    /// <summary>
    /// The primary keys carry rules: INSERT OR IGNORE leans on them to keep one flight for a player
    /// and round, and one prize for a player and season. StartPlay sets "most" when a play begins,
    /// and TakeScore drops scores above it.
    /// </summary>
    public override Tables Tables => new("competition", """
        CREATE TABLE competition_seat (season INTEGER NOT NULL, seed INTEGER NOT NULL, player INTEGER NOT NULL, PRIMARY KEY (season, seed));
        CREATE TABLE competition_flight (player INTEGER NOT NULL, season INTEGER NOT NULL, round INTEGER NOT NULL, plan TEXT NOT NULL DEFAULT '[]',
            plays INTEGER NOT NULL DEFAULT 0, began INTEGER NOT NULL DEFAULT 0, score1 INTEGER NOT NULL DEFAULT 0, score2 INTEGER NOT NULL DEFAULT 0,
            score3 INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (player, season, round));
        CREATE TABLE competition_map (season INTEGER NOT NULL, round INTEGER NOT NULL, match INTEGER NOT NULL, maps TEXT NOT NULL,
            PRIMARY KEY (season, round, match));
        CREATE TABLE competition_bet (player INTEGER NOT NULL, season INTEGER NOT NULL, round INTEGER NOT NULL, sides TEXT NOT NULL,
            told INTEGER NOT NULL DEFAULT 0, closed INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (player, season, round));
        CREATE TABLE competition_prize (player INTEGER NOT NULL, season INTEGER NOT NULL, place INTEGER NOT NULL,
            told INTEGER NOT NULL DEFAULT 0, paid INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (player, season))
        """, "ALTER TABLE competition_flight ADD most INTEGER NOT NULL DEFAULT 2000000");

    /// <summary>
    /// The factory reads Clock.Season when it runs, so it decides the season of that moment.
    /// </summary>
    private Kept<CompetitionBracket>? _decided;
    /// <summary>
    /// Shared by all who ask for the home. A player without a face is kept as null, so that he is
    /// not looked up again.
    /// </summary>
    private Kept<Dictionary<long, ShortPlayerInfo?>>? _faces;

    public CompetitionSettings Settings => field ??= Server.Content.Read<CompetitionSettings>("competition");

    /// <summary>
    /// Worked out anew at each use. Methods that need several of its values copy it first, or a
    /// round could end between two reads.
    /// </summary>
    private CompetitionClock Clock => CompetitionClock.At(Server.Now, Settings);

    /// <summary>
    /// Each prize is asked for by the last place of its group, because PrizeOf takes the first tier
    /// that reaches that far: 4 answers for places 3 and 4.
    /// </summary>
    public override IEnumerable<Handler> Handlers() =>
    [
        new Reply<Nothing>(Events.PVP_COMPETITION_INFO, (player, _) => InfoOf(player)),
        new Reply<Nothing>(Events.PVP_COMPETITION_HOME, (player, _) => HomeOf(player)),
        new Reply<Nothing>(Events.PVP_COMPETITION_REWARD_SEASON, (_, _) => new SCPvpCompetitionRewardSeason
        {
            rewardTop1 = Settings.PrizeOf(1), rewardTop2 = Settings.PrizeOf(2), rewardTop3_4 = Settings.PrizeOf(4), rewardTop5_8 = Settings.PrizeOf(8),
            rewardTop9_64 = Settings.PrizeOf(Seats),
        }),
        new Reply<Asked>(Events.PVP_COMPETITION_UPDATE_REWARD, (player, asked) => ClaimPrize(player, asked.type)),
        new Reply<Asked>(Events.PVP_COMPETITION_MAP_INFO, (player, asked) => MapsOf(player, asked)),
        new Reply<Asked>(Events.PVP_COMPETITION_UPDATE_INFO, (player, asked) => TakePlan(player, asked)),
        new Reply<Asked>(Events.PVP_COMPETITION_START_LEVEL, (player, asked) => StartPlay(player, asked)),
        new Reply<Asked>(Events.PVP_COMPETITION_UPDATE_SCORE, TakeScore),
        new Reply<Asked>(Events.PVP_COMPETITION_GUESS_INFO, (player, _) => BetsOf(player)),
        new Reply<Asked>(Events.PVP_COMPETITION_UPDATE_GUESS, (player, asked) => TakeBets(player, asked)),
        new Reply<Asked>(Events.PVP_COMPETITION_UPDATE_REWARD_GUESS, (player, _) => CloseBets(player)),
    ];

    /// <summary>
    /// The week given is the season to settle. Its seats are read straight from the table, since
    /// SeatsOf would draw some for a week that has none; an empty list decides nothing. Deciding
    /// comes before deleting, as the bracket needs the stored seats and flights.
    /// </summary>
    public override IEnumerable<Chore> Chores() => [new("competition", Period.Weekly, week =>
    {
        // Nobody will ever look into a season that only computers flew and that is over.
        if (Store.All("SELECT player FROM competition_seat WHERE season = $0", row => row.GetInt64(0), week).Exists(player => !ComputerPilots.IsOne(player)))
            Decide((int)week);
        // When older weeks are caught up on, this is skipped: week 39 draws nothing in season 42,
        // week 41 draws the seats of 42.
        if (week + 1 == Clock.Season) _ = SeatsOf((int)week + 1, isBeginning: true);
        // The smaller of the two limits what goes. With week 40 and a sure time in week 38, only
        // seasons before 26 are deleted.
        var old = Math.Min(week, Period.Weekly.RunAt(Server.SureNow)) - WeeksKept;
        // Prizes are not in the list, so one that was never claimed outlives its season's seats
        // and flights.
        foreach (var table in (string[])["seat", "flight", "map", "bet"]) Store.Run($"DELETE FROM competition_{table} WHERE season < $0", old);
    })];

    /// <summary>The places of the last season that was decided.</summary>
    internal SCLeaderBoardPvpCompetition Board() =>
        new() { listPlayers = [.. Seen(Clock.IsDecided ? Clock.Season : Clock.Season - 1).Ranking().Select(Server.Get<PublicView>().Of)
            .OfType<Player>()] };

    /// <summary>Asked at each visit home, so it draws no seats and puts together no more than it has to.</summary>
    private SCPvpCompetitionInfo InfoOf(long player)
    {
        var (clock, bets) = (Clock, OpenBets(player));
        var isSeated = Store.Number("SELECT 1 FROM competition_seat WHERE season = $0 AND player = $1", clock.Season, player) != null;
        // Has to run before the prize is looked for below, since it may be what writes the row.
        // Who has no seat can win nothing this season and is spared the bracket.
        if (isSeated) DecideWhenOver();
        return new()
        {
            timeRemain = clock.ToEndOfSeason, canBet = clock.IsOpen && !isSeated && !bets.Exists(own => !IsOver(own, clock)),
            hasWonBets = bets.Exists(own => IsOver(own, clock) && RightOf(own, Seen(own.Season)) > 0),
            hasPrize = Store.Number("SELECT 1 FROM competition_prize WHERE player = $0 AND NOT paid", player) != null,
        };
    }

    private SCPvpCompetitionHome HomeOf(long player)
    {
        var (clock, views) = (Clock, Server.Get<PublicView>());
        // IndexOf gives -1 for a player without a seat, so seed 0 means that he does not take
        // part.
        var (bracket, seed) = (Seen(clock.Season), SeatsOf(clock.Season).IndexOf(player) + 1);
        // Before NextPrize, so that a season just decided shows its prize at this very visit.
        DecideWhenOver();
        var (prize, faces) = (NextPrize(player), (_faces ??= new(this, () => [])).Value);
        List<PvpCompetitionMatch> Matches(int round) => [.. bracket.MatchesOf(round).Select((match, place) =>
            new PvpCompetitionMatch { iDmatch = place, player1 = Show(match.First, round), player2 = Show(match.Second, round) })];
        // Without a seat the rank goes on behind the seats: place 5 on the duel board gives 64 + 5
        // = 69, and no place counts as 1. The old champion can be read even if nobody opened last
        // season, because SeatsOf then fills it with computer pilots.
        return new()
        {
            old_Champion = views.ShortOf(Seen(clock.Season - 1).Ranking().First()),
            season = clock.Season, rank = seed > 0 ? seed : Seats + (Server.Get<PlayerBoards>().PlaceOf(LeaderboardMode.pvp, player) ?? 1),
            canPlay = seed > 0 ? 1 : 0,
            rankCompetition = prize?.Place ?? 0, rewardPreviousSeason = prize == null ? null : Settings.PrizeOf(prize.Place),
            timeRemain = clock.ToEndOfSeason, timePlay = Settings.playSeconds,
            pvpCompetitionInfo = new()
            {
                round = clock.Round, timeEndRound = clock.ToEndOfRound, timeNextRound = clock.ToNextRound,
                pvpCompetitionMatchRound1 = Matches(1), pvpCompetitionMatchRound2 = Matches(2), pvpCompetitionMatchRound3 = Matches(3),
                pvpCompetitionMatchRound4 = Matches(4), pvpCompetitionMatchRound5 = Matches(5), pvpCompetitionMatchRound6 = Matches(6),
                listPlayerTop = clock.IsDecided ? [.. bracket.Ranking().Take(TopPlaces).Select(views.Of).OfType<Player>()] : [],
            },
        };

        // While a round is open, nobody sees what others have planned or scored.
        PvpCompetitionPlayer Show(CompetitionSide side, int round)
        {
            // With round 3 open the last closed one is 2, so rounds 1 and 2 are seen by everybody
            // and round 3 shows only the player's own side.
            var isSeen = round <= clock.LastClosed || side.Player == player;
            if (!faces.TryGetValue(side.Player, out var face)) faces[side.Player] = face = views.ShortOf(side.Player);
            // While the round is open, a last play without a score does not count, which matches
            // StartPlay letting it begin again: 2 plays with scores 500, 0, 0 show as 1. Once
            // closed, all begun plays count.
            var plays = round == clock.Round && clock.IsOpen ? Flown(side.Plays, side.Scores) : side.Plays;
            // The plan is filled up with empty ships to its full length. Scores are copied, as the
            // side belongs to a bracket that other requests share.
            return new()
            {
                player = face, rank = side.Seed, result = side.Result, timePlay = isSeen ? plays : 0,
                aircraftUseData = [.. Enumerable.Range(0, Plays * Slots)
                    .Select(place => isSeen && side.Plan.ElementAtOrDefault(place) is { } ship ? ship : new AircraftUseData())],
                score = isSeen ? [.. side.Scores] : [.. new long[Plays]],
            };
        }
    }

    /// <summary>By seed. People who have flown duels come in by their rating; computer pilots take the seats that are left.</summary>
    private List<long> SeatsOf(int season, bool isBeginning = false)
    {
        // Seats once stored are final: a later call returns them and never draws again, whatever
        // ratings have become.
        var seats = Store.All("SELECT player FROM competition_seat WHERE season = $0 ORDER BY seed", row => row.GetInt64(0), season);
        if (seats.Count > 0) return seats;

        // What was missed before anybody asked was flown among computer pilots: a seat there would be one that is out already, and may not bet.
        var isOpen = season == Clock.Season && (isBeginning || Clock is { Round: 1, IsOpen: true });
        var people = !isOpen
            ? [] : Server.Get<Scores>().Top(PlayerBoards.World(LeaderboardMode.pvp), Seats).ConvertAll(row => (row.Player, Rating: row.Score));
        // Fills up to the full 64, which the bracket's pairing needs: 10 people leave 54 seats for
        // pilots.
        var pilots = Server.Get<ComputerPilots>().Draw($"competition {season}", Seats - people.Count)
            .Select(pilot => (pilot.Id, (long)pilot.Rating(Server.Now)));
        // The sort is stable and people stand first, so at equal ratings a person gets the better
        // seed.
        seats = [.. people.Concat(pilots).OrderByDescending(seat => seat.Item2).Select(seat => seat.Item1)];
        // Seeds start at 1, and CompetitionBracket finds a player at index seed - 1 of this list.
        foreach (var (place, player) in seats.Index()) Store.Run("INSERT INTO competition_seat VALUES ($0, $1, $2)", season, place + 1, player);
        return seats;
    }

    /// <summary>
    /// Lets the first visit after the final write the prizes, without waiting for the weekly chore.
    /// Only that effect is wanted, so the bracket is dropped.
    /// </summary>
    private void DecideWhenOver()
    {
        if (Clock.IsDecided) _ = (_decided ??= new(this, () => Decide(Clock.Season))).Value;
    }

    /// <summary>Writes down who has won a prize; again is harmless.</summary>
    private CompetitionBracket Decide(int season)
    {
        // Call it only for a season whose final is decided. Ranking goes by the last round
        // reached, and a place written too early would stay, since a later insert for the same
        // player and season is ignored.
        var bracket = BracketOf(season);
        foreach (var (place, player) in bracket.Ranking().Index())
            if (!ComputerPilots.IsOne(player))
                Store.Run("INSERT OR IGNORE INTO competition_prize (player, season, place) VALUES ($0, $1, $2)", player, season, place + 1);
        return bracket;
    }

    /// <summary>The latest one that waits. Only what was told can be claimed.</summary>
    private Prize? NextPrize(long player)
    {
        var next = Store.First("SELECT season, place FROM competition_prize WHERE player = $0 AND NOT paid ORDER BY season DESC LIMIT 1",
            row => new Prize(row.GetInt32(0), row.GetInt32(1)), player);
        // Sets the mark on this season and clears it on the player's others, so at most one prize
        // is told at a time. With 40 and 41 unpaid, 41 is told first, and 40 at a visit after 41
        // was claimed.
        if (next != null) Store.Run("UPDATE competition_prize SET told = (season = $1) WHERE player = $0", player, next.Season);
        return next;
    }

    private SCPvpCompetitionUpdateReward ClaimPrize(long player, int type)
    {
        var told = Store.First("SELECT season, place FROM competition_prize WHERE player = $0 AND told AND NOT paid",
            row => new Prize(row.GetInt32(0), row.GetInt32(1)), player);
        if (told == null) return new() { type = type, status = DoneBefore };
        // Marked before the rewards are returned, so a repeated claim finds no row and gets
        // DoneBefore.
        Store.Run("UPDATE competition_prize SET paid = 1 WHERE player = $0 AND season = $1", player, told.Season);
        return new() { type = type, rewards = Settings.PrizeOf(told.Place) };
    }

    private sealed record Prize(int Season, int Place);

    /// <summary>
    /// One shape for several requests. What a request leaves out stays 0 or null, and lists may be
    /// short or hold nulls, so handlers check ranges and read items with ElementAtOrDefault.
    /// </summary>
    private sealed class Asked
    {
        public int type { get; set; }
        public int round { get; set; }
        public int season { get; set; }
        /// <summary>
        /// The play's number, from 1 to Plays. StartPlay takes the next one, or the last one again
        /// if it has no score.
        /// </summary>
        public int timeMatch { get; set; }
        public long score { get; set; }
        public int confirmGuess { get; set; }
        /// <summary>
        /// One wave plan for each play, used only if the match has no maps yet and type is 1.
        /// </summary>
        public List<string?>? dataMaps { get; set; }
        public List<int>? listGuess { get; set; }
        public List<AircraftUseData?>? aircraftUseData { get; set; }
    }
}
