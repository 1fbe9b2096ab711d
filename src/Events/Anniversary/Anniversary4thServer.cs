namespace Quorvel.Game.Events;

/// <summary>What the anniversary offers, and for how long.</summary>
public abstract class AnniversarySettings
{
    public List<RewardInfo>? boxRewards, specialRewards, gemPackRewards, iapPackRewards, loginRewards;
    public List<float>? boxPercent;
    public List<int>? list4Picture, gemPackCost;
    public List<string>? iapPackKey;
    public int loginDayReward, tag;
    public long timeEventAnniCollect, timeEventLogin;
}

/// <summary>As the server sends it.</summary>
public sealed class Anniversary4thServer : AnniversarySettings;

/// <summary>The same, to work on.</summary>
public sealed class ObscuredAnniversary4thServer : AnniversarySettings
{
    public static implicit operator ObscuredAnniversary4thServer(Anniversary4thServer record) => Twin.Of<ObscuredAnniversary4thServer>(record);

    public static implicit operator Anniversary4thServer(ObscuredAnniversary4thServer copy) => Twin.Of<Anniversary4thServer>(copy);
}
