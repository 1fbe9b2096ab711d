/*
 * Tells whether something waits in the shop, by asking the pack manager, the royalty screens and
 * the boss slayer tracks afresh at each read.
 */
namespace Quorvel.Game.Meta;

public sealed class FreeBoxNews : IShopNews
{
    public bool Waits => IAPPackManager.Instance.HasFreeBox;
}

public sealed class RoyaltyNews : IShopNews
{
    public bool Waits => RoyaltyClaim.IsAnyDue || PopupRoyalty.IsRewardDue;
}

public sealed class BossSlayerNews : IShopNews
{
    public bool Waits => BossSlayerTracks.HasAnyReward();
}
