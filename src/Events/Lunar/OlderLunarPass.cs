using Mp.Pvp;

namespace Quorvel.Game.Events;

/// <summary>The older events' gift box.</summary>
public sealed class PopupEventBattlePassOpenChest : BasePopup<PopupEventBattlePassOpenChest>;

public sealed class PopupTierUp : SeasonTierUp<PopupTierUp, WrapperLunar>;

public sealed class LNY_BattlePass_Behaviour : SeasonPassHeader<WrapperLunar>
{
    protected override (Why_SourceSink, Where_SourceSink, string) GemReason =>
        (Why_SourceSink.Event, Where_SourceSink.EventBattlePass, "Event Lunar New Year");
    protected override bool RefusesFirst => false;
    protected override bool StressesPass => false;

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(nameof(EventName.Event.OnUpdateData), UpdateUI);
    }

    public void UpdateUI(Message message) => Refresh();
}

/// <summary>Its packs are the record's, and bring no tiers.</summary>
public sealed class LNY_BattlePass_BuyAdvance_Behaviour : SeasonOffer<WrapperLunar>
{
    protected override PassPack unlock => Of(wrapper.info.battleBasicPack);
    protected override PassPack advance => Of(wrapper.info.battleAdvancePack);
    protected override PassPack upgrade => Of(wrapper.info.battleUpgradeAdvancePack);
    protected override (string, string) Order => ("", "");
    protected override bool BringsTiers => false;

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(nameof(EventName.Event.OnUpdateData), UpdateUI);
    }

    public void UpdateUI(Message message) => Refresh();

    protected override void Grant(WrapperLunar season, PassPack pack, string transaction)
    {
        PackSeller.Grant(this, pack.Rewards, Why_SourceSink.Event, Where_SourceSink.EventBattlePassPack,
            $"IAP_Event LNY Pack {pack.Product}_transitionID : {transaction}");
        PackSeller.TellReceived(PackSeller.Lines(pack.Rewards), delay: 0.5f, seconds: 1.5f);
    }

    private static PassPack Of(ItemShop offer) => new(offer.productID, offer.rewards, offer.key);
}

public sealed class LNY_BattlePass_OpenChest_Behaviour : SeasonGiftBox<WrapperLunar>
{
    protected override int Price => wrapper.info.currencyOpenOneChest;
    protected override IReadOnlyList<RewardInfo> Contents => wrapper.info.chestReward;

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(nameof(EventName.Event.OnUpdateData), _ => Refresh());
    }

    protected override void Pay(WrapperLunar season, int boxes, string reason) => season.SubtractRedEnvelop(boxes * Price);

    protected override IReadOnlyList<IReward> Draw(WrapperLunar season, int boxes) => season.OpenChest(boxes);
}
