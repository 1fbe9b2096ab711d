namespace Quorvel.Game.Modes;

/// <summary>Something bought in a shop room, handed out in the world <c>whereFloor</c>, or next time with -1.</summary>
public struct RewardShopRoom
{
    public string? rewardString;
    public int rewardAmount, whereFloor;
}

/// <summary>The same, to work on.</summary>
public sealed class ObscuredRewardShopRoom
{
    public string? rewardString;
    public int rewardAmount, whereFloor;

    public static implicit operator ObscuredRewardShopRoom(RewardShopRoom record) => Twin.Of<ObscuredRewardShopRoom>(record);

    public static implicit operator RewardShopRoom(ObscuredRewardShopRoom copy) => Twin.Of<RewardShopRoom>(copy);

    public static implicit operator RewardInfo(ObscuredRewardShopRoom copy) => new(copy.rewardString ?? "", copy.rewardAmount);
}
