namespace Quorvel.Game.Events;

/// <summary>One score level of the refund: the rewards of its three tracks, and which are claimed.</summary>
public sealed class DataItemUpgradeRefund
{
    public RewardInfo? rewardFree, reward10, reward50;
    public int stateFree, state10, state50;
}

/// <summary>A row of the perk tab.</summary>
public sealed class DataItemPerk
{
    public int level;
    public float percentBase, percentBonus;
    public string key = "", nameCard = "";
}

public sealed class PerkData
{
    public int id, level;
    public float percent;
    public string key = "";
}

public sealed class UpgradeNotify : Notify<WrapperUpgrade>;
