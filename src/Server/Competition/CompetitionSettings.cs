using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The numbers of the competition; content/server/competition.json says what each does.</summary>
public sealed class CompetitionSettings
{
    public int roundHours, restHours, playSeconds, marginSeconds, waves;
    public double newcomersMostScore, newcomersMight, growthOfMostScore;
    public double[] form = [];
    public double swing;
    public long[] pilotScores = [];
    public List<RewardInfo>[] betRewards = [];
    public PlaceTier[] prizes = [];

    public List<RewardInfo> PrizeOf(int place) => prizes.First(tier => place <= tier.lastPlace).rewards;

    /// <summary>What counts of a play, by the might of the best squad that its player could make.</summary>
    public long MostScoreOf(double might) => (long)(newcomersMostScore * Math.Pow(Math.Max(1, might / newcomersMight), growthOfMostScore));

    public sealed class PlaceTier
    {
        public int lastPlace;
        public List<RewardInfo> rewards = [];
    }
}
