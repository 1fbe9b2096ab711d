using Quorvel.Game.Data;
using Quorvel.Game.Modes;

namespace Quorvel.Server;

/// <summary>One of the 64 in one round: the ships entered, the plays begun, and their scores.</summary>
public sealed class CompetitionSide
{
    public required long Player { get; init; }

    /// <summary>1 is the best.</summary>
    public required int Seed { get; init; }

    public List<AircraftUseData> Plan { get; set; } = [];
    public int Plays { get; set; }
    public long[] Scores { get; set; } = new long[PvpCompetitionPlayer.Plays];
    public int Result { get; set; }
}

/// <summary>
/// All matches of a season as far as they have come. Nothing of it is stored but the seats and what people have flown, so it is the same
/// whenever it is asked for.
/// </summary>
public sealed class CompetitionBracket
{
    private readonly List<(CompetitionSide First, CompetitionSide Second)[]> _rounds = [];

    /// <param name="players">By seed.</param>
    /// <param name="sideOf">What one of them has done in a round, given the opponent.</param>
    public CompetitionBracket(IReadOnlyList<long> players, int rounds, int closed, Func<int, int, (long Player, int Seed), long, CompetitionSide> sideOf)
    {
        var standing = Places(players.Count).Select(seed => (Player: players[seed - 1], Seed: seed)).ToArray();
        for (var round = 1; round <= Math.Min(rounds, PvpCompetitionInfo.Rounds); round++)
        {
            var matches = standing.Chunk(2)
                .Select((pair, match) => (sideOf(round, match, pair[0], pair[1].Player), sideOf(round, match, pair[1], pair[0].Player))).ToArray();
            _rounds.Add(matches);
            if (round > closed) break;
            foreach (var (first, second) in matches) (first.Result, second.Result) = IsWon(first, second) ? (1, -1) : (-1, 1);
            standing = [.. matches.Select(match => match.Item1.Result == 1 ? match.Item1 : match.Item2).Select(winner => (winner.Player, winner.Seed))];
        }
    }

    /// <summary>From round 1; a round to come has none.</summary>
    public IReadOnlyList<(CompetitionSide First, CompetitionSide Second)> MatchesOf(int round) => _rounds.ElementAtOrDefault(round - 1) ?? [];

    /// <summary>Everybody, best first, once the final is decided: by the last round they reached, then by their scores in it.</summary>
    public IEnumerable<long> Ranking()
    {
        var seen = new HashSet<long>();
        foreach (var round in _rounds.AsEnumerable().Reverse())
            foreach (var side in round.SelectMany(match => new[] { match.First, match.Second }).OrderByDescending(side => side.Result)
                .ThenByDescending(side => side.Scores.Sum()).ThenBy(side => side.Seed))
                if (seen.Add(side.Player)) yield return side.Player;
    }

    /// <summary>More plays won, then the sum, then the seed: every match has a winner.</summary>
    private static bool IsWon(CompetitionSide first, CompetitionSide second)
    {
        var plays = first.Scores.Zip(second.Scores).Sum(play => play.First.CompareTo(play.Second));
        return plays != 0 ? plays > 0 : first.Scores.Sum() is var own && second.Scores.Sum() is var other && own != other ? own > other
            : first.Seed < second.Seed;
    }

    /// <summary>The seeds in board order: the better two are, the later they meet.</summary>
    private static int[] Places(int count)
    {
        int[] places = [1];
        while (places.Length < count) places = [.. places.SelectMany(seed => new[] { seed, 2 * places.Length + 1 - seed })];
        return places;
    }
}
