using Exploration;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The numbers of exploration, from content/server/exploration.json, and the draw of a day's missions.</summary>
public sealed class ExplorationRules
{
    public const int Planets = 9;

    public int levelOfTwoSlots, easyMissions, openRequests, invitationsHeld, friendsOfPage, pointsOfHelp, pointsOfDay;
    public float shareOfTwoSlots, shareOfLucky;
    public List<Level> levels = [];
    public List<Rank> ranks = [];

    /// <summary>Three each of the day, the week and the month.</summary>
    public List<ExplorationFriendPack> shop = [];

    /// <summary>Every planet gets one; some are always of the lowest rank, which any ship can fly.</summary>
    public List<ExplorationMission> Draw(int level, Rng chance)
    {
        var (row, firstEasy) = (levels[level - 1], chance.Range(0, Planets));
        return [.. Enumerable.Range(0, Planets).Select(planet =>
        {
            var rank = (planet + firstEasy) % (Planets / easyMissions) == 0 ? 1 : chance.Range(2, row.topRank + 1);
            var (kind, slots) = (ranks[rank - 1],
                level >= levelOfTwoSlots && (planet == (Planets - firstEasy) % Planets || chance.Chance(shareOfTwoSlots)) ? 2 : 1);
            return new ExplorationMission
            {
                id = planet, level = rank, totalTime = kind.minutes * 60L, aircraft = new int[slots], star = new int[slots],
                tierRequire = [.. Enumerable.Repeat(1, slots)],
                starRequire = [.. Enumerable.Range(0, slots).Select(_ => chance.Range(kind.leastStars, kind.mostStars + 1))],
                reward = Scaled([.. kind.reward, kind.extras[chance.Range(0, kind.extras.Count)]], row.rewardPercent * (slots + 1) / 2),
                lucky = chance.Chance(shareOfLucky) ? Scaled(kind.lucky, row.rewardPercent) : [],
            };
        })];
    }

    private static List<RewardInfo> Scaled(List<RewardInfo> rewards, int percent) =>
        rewards.ConvertAll(reward => new RewardInfo(reward.rs, reward.ra * percent / 100, reward.dt));

    /// <summary>What a level gives; then what the next one takes: a world, so many ships of so many stars, and explorations.</summary>
    public sealed class Level
    {
        public int energy, rewardPercent, topRank;
        public int world, ships, stars, times;
    }

    /// <summary>A mission pays the rewards and one of the extras; with a second slot half as much again.</summary>
    public sealed class Rank
    {
        public int minutes, leastStars, mostStars;
        public List<RewardInfo> reward = [], extras = [], lucky = [];
    }
}

/// <summary>All that is kept of one player's exploration.</summary>
public sealed class Explorer
{
    public long player;
    public int level = 1, explored, points;

    /// <summary>The day, week and month that the counts below are of.</summary>
    public long[] runs = [-1, -1, -1];

    public int startsToday, pointsToday;
    public int[] bought = new int[3 * ExplorationFriendPack.OffersOfShop];
    public List<ExplorationMission> missions = [];

    /// <summary>The second at which a planet's mission ends, and a ship's rest.</summary>
    public Dictionary<int, long> ends = [], rests = [];

    public ExplorationMission? Ready(int? planet) => missions.Find(mission => mission.id == planet && mission.IsReady());

    /// <summary>It waits in a slot, other than this one.</summary>
    public bool HasPlaced(int ship, ExplorationMission? edited = null, int editedSlot = 0) =>
        missions.Exists(mission => mission.IsReady() && OwnShips(mission).Where((_, slot) => mission != edited || slot != editedSlot).Contains(ship));

    public static IEnumerable<int> OwnShips(ExplorationMission mission) => mission.aircraft.Take(mission.friendCode.Length > 0 ? 1 : 2);
}
