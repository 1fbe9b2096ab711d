namespace Quorvel.Game.Meta;

/// <summary>An offer of the server as a slide.</summary>
public sealed class ItemShopWrapper(ItemShop item) : IPackInfoWrapper
{
    private static readonly Dictionary<string, PackSlideInfo> Slides = new()
    {
        ["royalty_pack"] = new("royalty_membership", "UI5_HLP_Royal", OfferPopups.Royalty),
        ["starter_pack"] = new("title_starter_pack", "UI5_HLP_StaterPack", OfferPopups.Starter),
        ["vip"] = new(null, "UI5_HLP_Vippack", OfferPopups.Vip),
        ["premium_pack"] = new("title_premium_pack", "UI5_HLP_Premium", OfferPopups.Premium),
        ["small_evolve"] = new("title_small_evolve_pack", "UI5_HLP_Evolve", OfferPopups.Evolve),
        ["evolve"] = new("title_evolve_pack", "UI5_HLP_Evolve", OfferPopups.Evolve),
        ["advanced_evolve"] = new("title_advance_evolve_pack", "UI5_HLP_Evolve", OfferPopups.Evolve),
        ["great_evolve"] = new("title_great_evolve_pack", "UI5_HLP_Evolve", OfferPopups.Evolve),
        ["ultimate_evolve"] = new("title_ultimate_evolve_pack", "UI5_HLP_Evolve", OfferPopups.Evolve),
        ["upgrade"] = new("title_upgrade_pack", "UI5_HLP_Upgrade", OfferPopups.Upgrade),
        ["big_upgrade"] = new("title_big_upgrade_pack", "UI5_HLP_Upgrade", OfferPopups.Upgrade),
        ["general_card_pack"] = new("title_drone_general_card_pack", "UI5_HLP_D11", "PopupCardEventPack"),
        ["titan_card_pack"] = new("title_titan_card_pack", "home_slide_pack_card_titan", "PopupCardEventPack"),
        ["juggernaut_card_pack"] = new("title_juggernaut_card_pack", "UI5_HLP_Jugg", "PopupCardEventPack"),
        ["new_year_2022_limited"] = new("title_2022_limited_pack", "home_slide_pack2022", "Popup2022LimitedPack"),
        ["engine_pack_xmas"] = new("title_super_engine_pack", "home_slide_pack_engine", "PopupEngineXmas"),
    };

    public event Action<long>? OnRemainTimeChange { add => item.OnRemainTimeChange += value; remove => item.OnRemainTimeChange -= value; }

    public string Key { get; } = GetKey(item.key);
    public bool NeedCountDown => true;
    public float DelayTime => item.delaySlideTime;
    public bool IsActive => item is { active: 1, remainTime: > 0 };
    public float PriorityOld => item.priorityOld;
    public float PriorityNew => item.priorityNew;
    public float Premium => item.premium;
    public IReadOnlyDictionary<string, PackSlideInfo> PackSlideInfos => Slides;

    /// <summary>None for an offer that has no slide.</summary>
    public static PackSlideInfo? SlideOf(ItemShop offer) => Slides.GetValueOrDefault(GetKey(offer.key));

    /// <summary>The kind of slide for an offer's key; empty when it has none.</summary>
    public static string GetKey(string key) => key switch
    {
        ShopDataKey.premium_pack or ShopDataKey.royalty_pack or ShopDataKey.new_year_2022_limited => key,
        ShopDataKey.starter_pack => "starter_pack",
        ShopDataKey.vip_pack => "vip",
        ShopDataKey.xmas_engine_pack => "engine_pack_xmas",
        _ when ShopDataKey.isUpgradePack(key) || ShopDataKey.isEvolvePack(key) => key[..key.LastIndexOf('_')],
        _ when ShopDataKey.isGeneralCardPack(key) => "general_card_pack",
        _ when ShopDataKey.isTitanCardPack(key) => "titan_card_pack",
        _ when ShopDataKey.isJuggernautCardPack(key) => "juggernaut_card_pack",
        _ => "",
    };

    public T? GetData<T>() where T : class => item as T;
}
