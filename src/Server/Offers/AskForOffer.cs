using Quorvel.Game.Meta;
using Quorvel.Game.Ui;

namespace Quorvel.Server;

/// <summary>The hangar asks for an upgrade or evolve pack. It is always answered, since it waits for that.</summary>
public sealed class SendIapTriggerData : Handler<SendIapTriggerData.Asked>
{
    private const int LongestWhy = 64;

    public override string Event => Events.SEND_IAP_TRIGGER_DATA;

    protected override Answer? Handle(GameServer server, Session session, Asked asked)
    {
        var (offers, why) = (server.Get<Offers>(), asked.why is { Length: <= LongestWhy } ? asked.why : "");
        if (asked.key == null || !offers.Table.asked.TryGetValue(asked.key, out var pack) || AmountOf(pack, asked.rewardString) is not (> 0 and var amount))
            throw new Refusal("no such pack", new SCSendIAPTriggerData { status = SCMessage.ERROR, why = why });

        // A tap that lacks something is always answered. Of successes one an hour calls up a pack: an evening in the hangar has a dozen.
        var isForSuccess = why == SCSendIAPTriggerData.popup_evolve_success || ShopDataKey.isEvolvePack(asked.key);
        if (isForSuccess && offers.HasAsked(session.PlayerId)) return new SCSendIAPTriggerData { why = why };

        var (purchaseKey, level) = ($"{asked.key}:{asked.rewardString}", server.Get<EventCalendar>().LevelOf(session.PlayerId));
        var offer = new ItemShop
        {
            key = asked.key, productID = asked.key, data = purchaseKey, save = pack.save,
            rewards = [new(ItemTypeEnum.Gem, pack.gems), OfferRow.Scaled(new(asked.rewardString!, amount), level)]
        };
        // In this order: the game opens the popup when the list brings what the answer has promised.
        server.Tell(session, new SCSendIAPTriggerData { itemShop = offers.Start(session.PlayerId, purchaseKey, offer, asked.remainTime), why = why });
        server.Push(session.PlayerId, offers.All(session.PlayerId));
        return null;
    }

    private static int AmountOf(AskedPack pack, string? reward) => reward switch
    {
        nameof(ItemTypeEnum.Gold) => pack.gold,
        nameof(ItemTypeEnum.Energy) => pack.energy,
        _ => Enum.TryParse<ItemTypeEnum>(reward, out var card) && $"{card}" == reward && HangarUnit.OfCard(card) != null ? pack.cards : 0,
    };

    public sealed class Asked
    {
        public string? key, rewardString, why;
        public long remainTime;
    }
}

/// <summary>The hangar asks for a pack with what the player is about to try. Only what is on sale, and only for its own product.</summary>
public sealed class SendTriggerUnlockAircraft : Handler<CSTriggerUnlockAircraft>
{
    private const int PercentSaved = 80;

    public override string Event => Events.SEND_TRIGGER_UNLOCK_AIRCRAFT;

    protected override Answer Handle(GameServer server, Session session, CSTriggerUnlockAircraft asked)
    {
        if (asked.rewardInfo is not { rs: nameof(ItemTypeEnum.Aircraft) or nameof(ItemTypeEnum.Drone) or nameof(ItemTypeEnum.Wing) } reward
            || asked.key != $"{reward.rs}_{reward.ra}"
            || IAPTriggerUnlockPack.ProductOf(new HangarUnit(reward, reward.ra)) is not { } product || product != asked.productID
            || new Customer(server, session.PlayerId).Owns(asked.key))
            throw new Refusal("not on sale", new SCTriggerUnlockAircraft { status = SCMessage.ERROR });

        var offer = new ItemShop
        {
            key = asked.key, productID = product, data = ShopDataKey.unlock_aircraft_pack, save = PercentSaved, rewards = [new(reward.rs, reward.ra)]
        };
        return new SCTriggerUnlockAircraft { itemShop = server.Get<Offers>().Start(session.PlayerId, asked.key, offer, asked.remainTime) };
    }
}
