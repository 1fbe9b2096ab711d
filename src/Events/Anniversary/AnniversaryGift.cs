namespace Quorvel.Game.Events;

/// <summary>A gift of the anniversary that comes once.</summary>
public abstract class AnniversaryGift
{
    public int id, sequence, isReceived;
    public List<RewardInfo>? rewardInfos;
}

/// <summary>For a player who has come back.</summary>
public sealed class Anniversary4thBack30 : AnniversaryGift;

/// <summary>The same, to work on.</summary>
public sealed class ObscuredAnniversary4thBack30 : AnniversaryGift
{
    public static implicit operator ObscuredAnniversary4thBack30(Anniversary4thBack30 record) => Twin.Of<ObscuredAnniversary4thBack30>(record);

    public static implicit operator Anniversary4thBack30(ObscuredAnniversary4thBack30 copy) => Twin.Of<Anniversary4thBack30>(copy);
}

/// <summary>For a player who has stayed.</summary>
public sealed class Anniversary4thGrateful : AnniversaryGift;

/// <summary>The same, to work on.</summary>
public sealed class ObscuredAnniversary4thGrateful : AnniversaryGift
{
    public static implicit operator ObscuredAnniversary4thGrateful(Anniversary4thGrateful record) => Twin.Of<ObscuredAnniversary4thGrateful>(record);

    public static implicit operator Anniversary4thGrateful(ObscuredAnniversary4thGrateful copy) => Twin.Of<Anniversary4thGrateful>(copy);
}
