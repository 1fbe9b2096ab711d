namespace Quorvel.Game.Net;

/// <summary>What the server owes the player for offers; home hands it over.</summary>
public sealed class SCOfferWallReward : SCMessage
{
    public List<PromotionItem> promotionItems = [];

    public override string GetEvent() => Events.OFFERWALL_REWARD;

    public override void OnData() => Messages.Send(Events.OFFERWALL_REWARD, this);
}
