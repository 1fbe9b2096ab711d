using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The numbers of the competition; content/server/competition.json says what each does.</summary>
public sealed class CompetitionSettings
{
    public int roundHours, restHours, playSeconds, marginSeconds, waves;
    public double newcomersMostScore, mostScoreOfMight, mightOfSlowGrowth, slowGrowth;
    public double[] form = [];
    public double swing;
    public long[] pilotScores = [];
    public List<RewardInfo>[] betRewards = [];
    public PlaceTier[] prizes = [];

    public List<RewardInfo> PrizeOf(int place) => prizes.First(tier => place <= tier.lastPlace).rewards;

    /// <summary>What counts of a play, by the might of the best squad that its player could make.</summary>
    public long MostScoreOf(double might) =>
        (long)Math.Max(newcomersMostScore, mostScoreOfMight * Math.Min(might, mightOfSlowGrowth * Math.Pow(might / mightOfSlowGrowth, slowGrowth)));

    public sealed class PlaceTier
    {
        public int lastPlace;
        public List<RewardInfo> rewards = [];
    }
}
