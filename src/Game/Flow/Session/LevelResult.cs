namespace Quorvel.Game.Flow;

/// <summary>The ways a level ends; Stopped is the server's doing, Left the player's.</summary>
public enum LevelEnd { Won, Lost, Stopped, Left }

/// <summary>What a finished level comes to: decided once, at the moment it ends.</summary>
public sealed record LevelResult(LevelEnd End, int Level, string Difficulty, int Killed, int Enemies, int Seconds)
{
    public bool IsWon => End == LevelEnd.Won;

    /// <summary>Earned in this flight.</summary>
    public bool[] Stars { get; init; } = new bool[3];

    /// <summary>Saved before it.</summary>
    public bool[] EarlierStars { get; init; } = new bool[3];

    public int NewStars => Stars.Where((earned, star) => earned && !EarlierStars[star]).Count();

    public bool IsFirstWin { get; init; }

    /// <summary>The player left while a revival was on offer.</summary>
    public bool IsLeftAtRevival { get; init; }

    /// <summary>Gifts of a first win; none for a replay.</summary>
    public IReadOnlyList<RewardInfo> Gifts { get; init; } = [];

    /// <summary>What the mode and running events pay beside the loot.</summary>
    public IReadOnlyList<IReward> Extras { get; init; } = [];

    /// <summary>A gift that gets a popup of its own.</summary>
    public IReward? Present { get; init; }

    /// <summary>The furthest normal level before this result counted.</summary>
    public int Furthest { get; init; }

    /// <summary>Those that count as destroyed without a kill, such as hazards.</summary>
    public int Excused { get; init; }

    /// <summary>Got away.</summary>
    public int Missed { get; init; }

    /// <summary>
    /// The share of enemies destroyed: rounded up, but 100 only for all, and never up to the share that a victory asks for.
    /// Whoever is beaten by a boss may have shot more helpers than the level counts.
    /// </summary>
    public int PercentKilled
    {
        get
        {
            var (gone, needed) = (Killed + Excused, (int)MathF.Round(100 * RemoteConfigManager.Config.percentRequirePassLevel));
            if (Enemies == 0) return 0;
            var shown = GoneOf(gone, Enemies, Missed);
            if (IsWon && shown >= Enemies) return 100;
            var percent = Math.Min(99, (int)MathF.Ceiling(shown * 100f / Enemies));
            return IsPassed(gone, Enemies, GameContext.LevelCampaignType.Classic) ? Math.Max(needed, percent) : Math.Min(needed - 1, percent);
        }
    }

    /// <summary>
    /// A ruler's helpers, and whoever comes only because another was shot, are not among the level's enemies: they make up for nobody who got away.
    /// </summary>
    public static int GoneOf(int gone, int enemies, int missed) => missed > 0 ? Math.Min(gone, Math.Max(0, enemies - missed)) : gone;

    /// <summary>A victory over too few enemies does not count.</summary>
    public static bool IsPassed(int killed, int enemies, GameContext.LevelCampaignType type) =>
        type == GameContext.LevelCampaignType.Survivor || enemies == 0 || killed / (float)enemies >= RemoteConfigManager.Config.percentRequirePassLevel;
}
