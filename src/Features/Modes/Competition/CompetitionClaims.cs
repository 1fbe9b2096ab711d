namespace Quorvel.Game.Modes;

/// <summary>The competition's prizes: asked for until the server has answered, and granted once, whether or not their screen is still there.</summary>
public static class CompetitionClaims
{
    private const string Season = "competition season", Bets = "competition bets";

    public static void AskForSeason(int type) => OpenRequests.Ask(Season, new CSPvpCompetitionUpdateReward(type));

    public static void AskForBets(int season, int round) => OpenRequests.Ask(Bets, new CSPvpCompetitionUpdateRewardGuess(season, round));

    internal static void TakeSeason(SCPvpCompetitionUpdateReward answer)
    {
        _ = Take(Season, answer, answer.rewards ?? PvpCompetitionData.Now?.rewardPreviousSeason, Where_SourceSink.SeasonReward,
            typeof(PopupPvpCompetitionSeasonReward));
        if (answer.status != SCMessage.ERROR) PvpCompetitionData.Now?.rewardPreviousSeason = null;
    }

    /// <summary>True when there was something to pay.</summary>
    internal static bool TakeBets(SCPvpCompetitionUpdateRewardGuess answer)
    {
        var isPaid = Take(Bets, answer, answer.rewards ?? PvpCompetitionGuessData.Now?.rewardPreviousGuess, Where_SourceSink.PvpCompetitonGuess,
            typeof(PopupPvpCompetitionGuess));
        if (answer.status != SCMessage.ERROR) PvpCompetitionGuessData.Now?.rewardPreviousGuess = null;
        return isPaid;
    }

    private static bool Take(string topic, SCMessage answer, List<RewardInfo>? rewards, Where_SourceSink where, Type claimedOn)
    {
        var isPaid = false;
        Prefs.Together(() =>
        {
            isPaid = OpenRequests.Close(topic) && answer.status == SCMessage.SUCCESS && rewards is { Count: > 0 };
            if (isPaid)
                DuelClaims.Grant([.. rewards!.Select(reward => reward.CreateRewardClaim()).OfType<IReward>()], Why_SourceSink.PvpCompetiton, where, claimedOn);
        });
        SCPvpCompetitionInfo.Ask();
        return isPaid;
    }
}
