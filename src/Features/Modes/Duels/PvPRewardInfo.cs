namespace Quorvel.Game.Modes;

/// <summary>What the duels of a day bring.</summary>
public abstract class DuelRewards
{
    /// <summary>Trophies for a perfect win, a win, a draw and a loss.</summary>
    public int[] winloseScore = [12, 9, 6, 3];

    /// <summary>Trophies that each chest needs.</summary>
    public int[] rewardStage = [5, 10, 20, 30];

    public int trophyMax = 30;
    public List<int> rewardRate = [];

    /// <summary>The least and the most of each chest in turn.</summary>
    public List<RewardInfo>? rewardInfos;
}

/// <summary>As the server sends it.</summary>
public sealed class PvPRewardInfo : DuelRewards;

/// <summary>As the game keeps it.</summary>
public sealed class ObscuredPvPRewardInfo : DuelRewards
{
    public static implicit operator ObscuredPvPRewardInfo(PvPRewardInfo record) => Twin.Of<ObscuredPvPRewardInfo>(record);

    public static implicit operator PvPRewardInfo(ObscuredPvPRewardInfo copy) => Twin.Of<PvPRewardInfo>(copy);
}
