namespace Quorvel.Game.Meta;

/// <summary>What the server says of one row of the pack table.</summary>
public sealed class IAPPackTriggerInfo
{
    public int displayInShop;
    public long remainTime;
    public List<RewardInfo> rewardInfos = [];

    public IAPPackTriggerInfo()
    {
    }

    public IAPPackTriggerInfo(long remainTime, List<RewardInfo> rewardInfos, int displayInShop) =>
        (this.remainTime, this.rewardInfos, this.displayInShop) = (remainTime, rewardInfos, displayInShop);
}

/// <summary>One row of the pack table, with what the server says of it and whether the player may have it now.</summary>
public sealed class IAPPackInfo(IAPPackSheetSource packData)
{
    private const int FirstEngineRow = 8, LastEngineRow = 10;

    /// <summary>Purchases are counted under names of their own, which do not follow the rows' order.</summary>
    private static readonly Dictionary<string, IAPPackBuyNumType> Counters = new()
    {
        ["inapp_starterpack_v2"] = IAPPackBuyNumType.StarterPack, ["inapp_premiumpack"] = IAPPackBuyNumType.PremiumPack,
        ["inapp_vippack_sale_lv2"] = IAPPackBuyNumType.VipPackSaleLv2, ["inapp_vippack_sale_lv3"] = IAPPackBuyNumType.VipPackSaleLv3,
        [Products.FirstMembership] = IAPPackBuyNumType.RoyaltyMembership7Days,
        ["card_great_offer_5"] = IAPPackBuyNumType.CardPack5, ["card_great_offer_10"] = IAPPackBuyNumType.CardPack10,
        ["card_great_offer_20"] = IAPPackBuyNumType.CardPack20,
        ["engine_3_pack_10_dollars"] = IAPPackBuyNumType.EnginePack5, ["engine_3_pack_25_dollars"] = IAPPackBuyNumType.EnginePack20,
        ["engine_3_pack_50_dollars"] = IAPPackBuyNumType.EnginePack50,
        ["inapp_25usd"] = IAPPackBuyNumType.Aircraft9Pack, ["inapp_20usd"] = IAPPackBuyNumType.Aircraft8Pack,
        ["inapp_15usd"] = IAPPackBuyNumType.Aircraft7Pack, ["inapp_10usd"] = IAPPackBuyNumType.Aircraft6Pack,
        ["aircraft_9_sale_25"] = IAPPackBuyNumType.Aircraft9Pack, ["aircraft_8_sale_25"] = IAPPackBuyNumType.Aircraft8Pack,
        ["aircraft_7_sale_25"] = IAPPackBuyNumType.Aircraft7Pack, ["aircraft_6_sale_25"] = IAPPackBuyNumType.Aircraft6Pack,
        ["inapp_event_30_usd_2"] = IAPPackBuyNumType.WingArtemisPack,
        ["inapp_event_5_usd"] = IAPPackBuyNumType.EngergyCombo_0, ["inapp_event_10_usd"] = IAPPackBuyNumType.EngergyCombo_1,
        ["inapp_event_20_usd_2"] = IAPPackBuyNumType.EngergyCombo_2, ["inapp_event_50_usd_2"] = IAPPackBuyNumType.EngergyCombo_3,
    };

    public event Action<long>? OnRemainTimeChange;

    public int Index => packData.index;
    public string ProductID => packData.productID;
    public int UnlockStage => packData.unlockStage;
    public int BuyNum => packData.buyNum;
    public int PriorityNew => packData.priorityNew;
    public int PriorityOld => packData.priorityOld;
    public int Premium => packData.premium;
    public float DelayTime => packData.delayTime;
    public bool NeedCountDown => packData.needCountDown == 1;

    /// <summary>None until the server has told some.</summary>
    public IAPPackTriggerInfo? ServerInfo { get; private set; }

    /// <summary>The seconds that the server told last: the full length of a bar.</summary>
    public long Duration { get; private set; }

    /// <summary>Where its purchases are counted; none when only the server counts them.</summary>
    public IAPPackBuyNumType? Counter => Counters.TryGetValue(ProductID, out var counter) ? counter : null;

    /// <summary>The player has bought it as often as it can be had.</summary>
    public bool IsBoughtUp => BuyNum > 0 && Counter is { } counter && AnticheatCache.GetIAPPackBuyNum(counter) >= BuyNum;

    public bool IsActive() => packData.active == 1
        && CacheGame.GetMaxLevel3Difficult() >= UnlockStage
        && !IsBoughtUp
        && (!NeedCountDown || ServerInfo is { remainTime: >= 1 })
        && (Index is < FirstEngineRow or > LastEngineRow || ServerInfo is not { displayInShop: 0 })
        && CheckActiveSpecific();

    public bool CheckActiveSpecific() => ProductID switch
    {
        "inapp_starterpack_v2" => CacheGame.GetPurchasedStarterPack() != 1,
        "inapp_vippack_sale_lv2" or "inapp_vippack_sale_lv3" => CacheGame.GetPurchasedVIPPack() != 1,
        "inapp_premiumpack" => !OrrinCacheGame.IsAlreadyPurchasePremiumPack(),
        // The membership stays: its popup also pays the member each day.
        _ => true,
    };

    public void SetPackServerInfo(IAPPackTriggerInfo info) =>
        (ServerInfo, Duration) = (new IAPPackTriggerInfo(info.remainTime, info.rewardInfos, info.displayInShop), info.remainTime);

    public void SetReMainTime(long time)
    {
        if (ServerInfo is not { remainTime: > 0 } info) return;
        // Stored first, or those who hear of the end would still find it running.
        info.remainTime = time;
        if (time < 1) Messages.Send(MessageID.ON_UPDATE_PACK_DATA_FROM_SERVER);
        OnRemainTimeChange?.Invoke(time);
    }
}
