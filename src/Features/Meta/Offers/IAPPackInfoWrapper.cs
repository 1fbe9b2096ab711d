/*
 * Adapts a row of the pack table to what the carousel expects of an offer. Everything that can
 * change is read from the row at each call, and Slides adds the fixed texts, picture and popup,
 * found by the row's index.
 */
namespace Quorvel.Game.Meta;

/// <summary>A row of the pack table as a slide.</summary>
public sealed class IAPPackInfoWrapper(IAPPackInfo pack) : IPackInfoWrapper
{
    private const string ShipSale = "iap_pack_name_aircraft_sale", Supply = "PopupCardSupplyPack";

    private static readonly PackSlideInfo Energy = new("title_pack_wing_7_upgrade", "UI5_HLP_EnergyPack", "PopupSaleEnergyPack");

    /// <summary>
    /// The keys must match Key, the row's index as text. A row without an entry, or with a null
    /// popup as in 11 to 14, is passed over by HomePackSlide.RunningOffers.
    /// </summary>
    private static readonly Dictionary<string, PackSlideInfo> Slides = new()
    {
        ["5"] = new("iap_pack_name_card_offer", "UI5_HLP_GreatOffer", OfferPopups.Cards),
        ["6"] = new("iap_pack_name_card_great_offer", "UI5_HLP_GreatOffer", OfferPopups.Cards),
        ["7"] = new("iap_pack_name_card_excellent_offer", "UI5_HLP_GreatOffer", OfferPopups.Cards),
        ["8"] = new("iap_pack_name_rare_engine_pack", "UI5_HLP_Engine1", OfferPopups.Engines),
        ["9"] = new("iap_pack_name_epic_engine_pack", "UI5_HLP_Engine2", OfferPopups.Engines),
        ["10"] = new("iap_pack_name_legend_engine_pack", "UI5_HLP_Engine3", OfferPopups.Engines),
        ["11"] = new(ShipSale, "UI5_HLP_A9", null, AircraftTypeEnum.IceShard),
        ["12"] = new(ShipSale, "UI5_HLP_A8", null, AircraftTypeEnum.StarBomb),
        ["13"] = new(ShipSale, "UI5_HLP_A7", null, AircraftTypeEnum.RozereraR),
        ["14"] = new(ShipSale, "UI5_HLP_A6", null, AircraftTypeEnum.VuvOdar),
        ["15"] = new("title_dron10_pack", "UI5_HLP_Dron_12", OfferPopups.Drone),
        ["16"] = new("title_pack_wing_7", "UI5_HLP_WingArtemis", "PopupSaleWingPack"),
        ["17"] = Energy, ["18"] = Energy, ["19"] = Energy, ["20"] = Energy,
        ["21"] = new("title_small_card_supply_pack", "UI5_HLP_CardSupply_1", Supply),
        ["22"] = new("title_general_card_supply_pack", "UI5_HLP_CardSupply_2", Supply),
        ["23"] = new("title_general_card_supply_pack", "UI5_HLP_CardSupply_3", Supply),
        ["24"] = new("title_general_card_supply_pack", "UI5_HLP_CardSupply_4", Supply),
        ["25"] = new("title_ultimate_card_supply_pack", "UI5_HLP_CardSupply_4", Supply),
    };

    /// <summary>
    /// Handed straight to the row, which outlives this wrapper. RunningOffers makes new wrappers
    /// each time, yet a slide can still unsubscribe through its old one, because the handler sits
    /// on the row.
    /// </summary>
    public event Action<long>? OnRemainTimeChange { add => pack.OnRemainTimeChange += value; remove => pack.OnRemainTimeChange -= value; }

    public string Key { get; } = $"{pack.Index}";
    public bool NeedCountDown => pack.NeedCountDown;
    public float DelayTime => pack.DelayTime;
    public bool IsActive => pack.IsActive();
    public float PriorityOld => pack.PriorityOld;
    public float PriorityNew => pack.PriorityNew;
    public float Premium => pack.Premium;
    public IReadOnlyDictionary<string, PackSlideInfo> PackSlideInfos => Slides;

    /// <summary>
    /// Answers null for any type the row is not. Asked for ItemShop it gives null, so PackItemSlide
    /// goes on to ask for IAPPackInfo and takes the time from its ServerInfo.
    /// </summary>
    public T? GetData<T>() where T : class => pack as T;
}
