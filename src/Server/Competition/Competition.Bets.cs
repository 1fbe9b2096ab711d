using System.Text.Json;
using Quorvel.Game.Modes;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

// Who has no seat names the winners of each round.
public sealed partial class Competition
{
    /// <summary>What earlier bets have won comes first; then those of the running round, or of the last one that the player has not looked at.</summary>
    private SCPvpCompetitionGuessInfo BetsOf(long player)
    {
        var clock = Clock;
        var open = OpenBets(player);
        var over = open.FindAll(bets => IsOver(bets, clock));
        var won = WonBy(over);
        Store.Run("UPDATE competition_bet SET told = season < $1 OR round < $2 WHERE player = $0 AND NOT closed", player, clock.Season, clock.Round);
        var shown = (won.Count > 0 ? over : open).Find(bets => bets.Season == clock.Season);
        return new()
        {
            season = clock.Season, round = shown?.Round ?? 0, listGuess = shown?.Sides, confirmGuess = shown == null ? 0 : 1,
            newRound = shown == null && won.Count == 0 ? 1 : 0, rewardPreviousGuess = won.Count > 0 ? won : null, betRewards = Settings.betRewards,
        };
    }

    private List<Bets> OpenBets(long player) =>
        Store.All("SELECT season, round, sides, told FROM competition_bet WHERE player = $0 AND NOT closed ORDER BY season DESC, round DESC",
            row => new Bets(row.GetInt32(0), row.GetInt32(1), JsonSerializer.Deserialize<List<int>>(row.GetString(2), Wire.Options)!, row.GetBoolean(3)),
            player);

    private List<RewardInfo> WonBy(List<Bets> over) =>
        [.. over.SelectMany(WonBy).GroupBy(reward => reward.rs).Select(same => new RewardInfo(same.Key, same.Sum(reward => reward.ra)))];

    private IEnumerable<RewardInfo> WonBy(Bets bets)
    {
        var right = RightOf(bets, BracketOf(bets.Season));
        return right == 0 ? [] : Settings.betRewards[bets.Round - 1].Select(reward => new RewardInfo(reward.rs, reward.ra * right));
    }

    private static bool IsOver(Bets bets, CompetitionClock clock) => bets.Season < clock.Season || bets.Round < clock.Round;

    private static int RightOf(Bets bets, CompetitionBracket bracket) =>
        bets.Sides.Zip(bracket.MatchesOf(bets.Round)).Count(bet => bet.First == (bet.Second.First.Result == 1 ? 1 : 2));

    /// <summary>Bets are stored when they are confirmed. Without that the game only begins anew, which undoes nothing.</summary>
    private SCPvpCompetitionUpdateGuess TakeBets(long player, Asked asked)
    {
        if (asked.confirmGuess != 1) return new();
        var clock = Clock;
        var matches = Seen(clock.Season).MatchesOf(clock.Round).Count;
        if (!clock.IsOpen || asked.round != clock.Round || asked.season != clock.Season) return Refuse(ScriptTerms.server_round_over);
        if (SeatsOf(clock.Season).Contains(player)) return Refuse(ScriptTerms.server_flyers_do_not_bet);
        if (asked.listGuess is not { } sides || sides.Count != matches || sides.Exists(side => side is < 0 or > 2)
            || sides.Count(side => side != 0) > PvpCompetitionInfo.BetsIn(clock.Round))
            return Refuse(ScriptTerms.server_bets_do_not_count);
        var isNew = Store.Run("INSERT OR IGNORE INTO competition_bet (player, season, round, sides) VALUES ($0, $1, $2, $3)", player, clock.Season,
            clock.Round, JsonSerializer.Serialize(sides, Wire.Options)) == 1;
        return new() { status = isNew ? SCMessage.SUCCESS : DoneBefore };

        static SCPvpCompetitionUpdateGuess Refuse(string why) => new() { status = SCMessage.ERROR, message = why };
    }

    /// <summary>The player has seen what these have come to, and the game grants it: not again, if it asks twice.</summary>
    private SCPvpCompetitionUpdateRewardGuess CloseBets(long player)
    {
        var told = OpenBets(player).FindAll(bets => bets.IsTold);
        var isAgain = told.Count == 0 && Store.Number("SELECT count(*) FROM competition_bet WHERE player = $0 AND closed", player) > 0;
        Store.Run("UPDATE competition_bet SET closed = 1 WHERE player = $0 AND told", player);
        return new() { status = isAgain ? DoneBefore : SCMessage.SUCCESS, rewards = WonBy(told) };
    }

    private sealed record Bets(int Season, int Round, List<int> Sides, bool IsTold);
}
