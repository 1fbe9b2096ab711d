namespace Quorvel.Game.Tests.Meta;

/// <summary>Offers as the server would tell them.</summary>
internal static class SampleOffers
{
    public const string Starter = ShopDataKey.starter_pack, VipPack = ShopDataKey.vip_pack, Premium = ShopDataKey.premium_pack;

    /// <summary>New players meet them in this order, old ones the other way round. The first stays a second as a slide, the second two.</summary>
    public static void Tell(params string[] keys) => new SCIAPPackTrigger
    {
        quorvelPack = [.. keys.Select((key, place) => new ItemShop
        {
            key = key, productID = key, active = 1, buyNum = 1, remainTime = 900, duration = 900, priorityNew = place, priorityOld = -place,
            delaySlideTime = place + 1,
            rewards = [new(ItemTypeEnum.Gold, 3000), new(ItemTypeEnum.Gem, 30)],
        })],
    }.OnData();
}
