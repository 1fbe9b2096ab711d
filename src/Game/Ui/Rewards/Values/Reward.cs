namespace Quorvel.Game.Ui;

/// <summary>A reward as a template writes it.</summary>
[SettingsGroup]
public sealed class Reward
{
    public ItemTypeEnum type;
    public int amount;
    public string data = "";

    public static implicit operator RewardInfo(Reward reward) => new(reward.type, reward.amount, reward.data);
}

/// <summary>One place on a battle pass's track.</summary>
public sealed class RewardSlot
{
    public bool isEmptySlot;

    /// <summary>Several rewards stand there as one box.</summary>
    public bool isBoxUI;

    public List<RewardInfo> reward = [];
}
