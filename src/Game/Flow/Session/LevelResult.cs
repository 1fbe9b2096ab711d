namespace Quorvel.Game.Flow;

/// <summary>What a finished level comes to: decided once, at the moment it ends.</summary>
public sealed record LevelResult(bool IsWon, int Level, string Difficulty, bool[] Stars, int Killed, int Enemies, int Seconds, long Score)
{
    /// <summary>Gifts of a first win; none for a replay.</summary>
    public IReadOnlyList<RewardInfo> Gifts { get; init; } = [];

    /// <summary>Gold on top of what was collected: boosts and engines that pay.</summary>
    public int CoinBonus { get; init; }

    /// <summary>A victory over too few enemies does not count.</summary>
    public static bool IsPassed(int killed, int enemies, GameContext.LevelCampaignType type) =>
        type == GameContext.LevelCampaignType.Survivor || enemies == 0 || killed / (float)enemies >= ShareToPass;

    private const float ShareToPass = 0.6f;
}
