using Quorvel.Game.Social;

namespace Quorvel.Server;

/// <summary>The numbers of content/server/clan_war.json.</summary>
public sealed class WarRules
{
    public int leastMembers, trophiesPerStep, secondsBetweenReports, secondsOfFight, secondsOfGrace, secondsOfHits, mostSquads, leastSecondsOfLevel,
        mostTrophiesAtFirst;

    /// <summary>By place in the match.</summary>
    public int[] trophies = [];
    public double[] levels = [], damageASecond = [];
    public long pool;
    public int[] runesPerLevel = [];
    public CollectionDayReward[] collection = [];
    public WarDayReward[] fights = [];
    public ClanWarRuneConfig[] runes = [];
    public double trophiesForGlory;

    /// <summary>Of the weakest and the strongest computer pilot.</summary>
    public double[] diligence = [], form = [];

    /// <summary>What a squad does in a second, by the level that its player has reached.</summary>
    public double DamageOf(int level)
    {
        // Who has won the last level stands one beyond it.
        var reached = Math.Clamp(level, levels[0], levels[^1]);
        var above = Math.Max(1, Array.FindIndex(levels, step => step >= reached));
        var share = (reached - levels[above - 1]) / (levels[above] - levels[above - 1]);
        return damageASecond[above - 1] * Math.Pow(damageASecond[above] / damageASecond[above - 1], share);
    }
}
