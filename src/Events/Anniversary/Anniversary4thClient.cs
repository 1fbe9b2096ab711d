/*
 * Holds a player's anniversary counters and lists in one abstract base, under two sealed types
 * that add no fields of their own. Assigning one type to the other runs an implicit conversion
 * through Twin.Of, so a new field goes into the base.
 */
namespace Quorvel.Game.Events;

/// <summary>A player's anniversary.</summary>
public abstract class AnniversaryProgress
{
    public int id, sequence, numBoxInday, isReceivedSpecial, loginDayRewarded, resetShop;
    public List<int>? numPictures, isPurchased, remainPurchaseNum;
    public List<RewardInfo>? rewardShopCache;
    public bool forceUpdate;
}

/// <summary>As it is saved and sent.</summary>
public sealed class Anniversary4thClient : AnniversaryProgress;

/// <summary>The same, to work on.</summary>
public sealed class ObscuredAnniversary4thClient : AnniversaryProgress
{
    public static implicit operator ObscuredAnniversary4thClient(Anniversary4thClient record) => Twin.Of<ObscuredAnniversary4thClient>(record);

    public static implicit operator Anniversary4thClient(ObscuredAnniversary4thClient copy) => Twin.Of<Anniversary4thClient>(copy);
}
