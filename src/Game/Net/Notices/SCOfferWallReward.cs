/*
 * Connects a claim for offer rewards with its answer: Ask opens the claim with the request, and
 * the arriving message first settles it, then goes out to listeners through News.
 */
namespace Quorvel.Game.Net;

/// <summary>What the server owes the player for offers.</summary>
public sealed class SCOfferWallReward : SCMessage
{
    public static readonly News<SCOfferWallReward> News = new(EventName.OFFER_WALL_REWARD);

    public List<PromotionItem> promotionItems = [];

    public static void Ask() => OpenClaims.Ask(new CSOfferWallReward());

    public override string GetEvent() => Events.OFFERWALL_REWARD;

    public override void OnData()
    {
        OpenClaims.Settle(this, "", () => HomeScene.OnRewardedInfo(this));
        Messages.Send(News, this);
    }
}
