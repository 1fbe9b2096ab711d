/*
 * Lets the player combine one ship and one wing and sells both at rank S with the offer's other
 * rewards. The choice lives in current: a click changes it, redraws that half of the window and
 * refreshes the buy button, because the pack is on sale only while neither chosen unit is owned.
 * Setup wires the choices once and then picks defaults the player lacks. A purchase grants
 * whatever current holds, raises both units and moves on to the next ones not owned.
 */
namespace Quorvel.Game.Meta;

/// <summary>One of three ships and one of two wings at rank S, with gems, energy and keys.</summary>
public sealed class PopupVipPack : OfferPopup<PopupVipPack>
{
    private const Rank PackRank = Rank.S;

    /// <summary>
    /// The order counts twice: the choice buttons are paired with it by position, and ChooseDefault
    /// takes the first unit not owned.
    /// </summary>
    public static readonly (AircraftTypeEnum[] Ships, WingTypeEnum[] Wings) vip_pack_data =
        ([AircraftTypeEnum.AtomicBlaster, AircraftTypeEnum.StarBomb, AircraftTypeEnum.IceShard], [WingTypeEnum.WingOfGrace, WingTypeEnum.WingOfRedemption]);

    /// <summary>
    /// Skin names of the ship's rig. Each ship in vip_pack_data needs an entry, or LoadAirCraftUI
    /// throws when it is chosen.
    /// </summary>
    private static readonly Dictionary<AircraftTypeEnum, string> aircraft_display =
        new() { [AircraftTypeEnum.AtomicBlaster] = "A4", [AircraftTypeEnum.StarBomb] = "A2", [AircraftTypeEnum.IceShard] = "A3" };

    private static readonly Dictionary<WingTypeEnum, string> wing_display = new()
    {
        [WingTypeEnum.WingOfGrace] = "W4", [WingTypeEnum.WingOfRedemption] = "W3"
    };

    public VipPackChoice[] b_air_crafts = [], b_wings = [];
    public Label l_energy = null!, l_key_engine = null!, l_gem = null!;
    public SceneObject g_particle = null!;
    public Rig air_ske = null!, wing_ske = null!;

    private bool _isInit;

    public (AircraftTypeEnum Ship, WingTypeEnum Wing) current { get; private set; } = (AircraftTypeEnum.StarBomb, WingTypeEnum.WingOfGrace);

    protected override IEnumerable<ItemShop> Offers => Advertised(ShopDataKey.isVipPack);

    /// <summary>
    /// Owning either half blocks the whole pack, so everything that changes current has to be
    /// followed by a fresh look at this.
    /// </summary>
    protected override bool IsOnSale => base.IsOnSale && !IsOwned(current.Ship) && !IsOwned(current.Wing);

    public void OnClickBtnAirCraft(AircraftTypeEnum type)
    {
        if (type == current.Ship) return;
        current = (type, current.Wing);
        LoadAirCraftUI();
        // The new ship may be owned where the old one was not, so the button and its particles are
        // updated too.
        LoadUIBtnBuy();
    }

    public void OnClickBtnWing(WingTypeEnum type)
    {
        if (type == current.Wing) return;
        current = (current.Ship, type);
        LoadWingUI();
        LoadUIBtnBuy();
    }

    public void OnClickBuyIAP() => Sell("vip pack");

    protected override void Setup(ItemShop offer)
    {
        // Names, icons and click handlers do not depend on the offer, so later setups skip them.
        if (!_isInit) Init();
        l_key_engine.ShowAmount(offer.rewards, ItemTypeEnum.KeyMystic);
        l_energy.ShowAmount(offer.rewards, ItemTypeEnum.Energy);
        l_gem.ShowAmount(offer.rewards, ItemTypeEnum.Gem);
        ChooseDefault();
    }

    protected override void LoadUIBtnBuy()
    {
        base.LoadUIBtnBuy();
        g_particle.Active = IsOnSale;
    }

    protected override void OnPurchaseSucceed(string productName, string transitionID)
    {
        // Taken into locals first, since ChooseDefault at the end changes current.
        var (ship, wing) = (HangarUnit.Of(current.Ship), HangarUnit.Of(current.Wing));
        IAPTriggerEventSystem.Instance.why = SCSendIAPTriggerData.popup_starter_pack;
        AnticheatCache.SetIsUnlockWingByIAP(1);
        PackSeller.Grant(this, (IReward[])[ship, wing, .. Offer!.rewards], Why_SourceSink.PurchaseIAP, Where_SourceSink.VipPack,
            PackSeller.DetailOf(transitionID));
        // Rank S is set after the grant, because the units have to be owned before they can be
        // raised.
        PackSeller.Raise(wing, PackRank);
        PackSeller.Raise(ship, PackRank);
        CacheGame.SetPurchasedVIPPack(1);
        PackSeller.TellReceived($"\n{ship.Name}\n{wing.Name}{PackSeller.Lines(Offer.rewards)}", PackSeller.SecondsToToast);
        // Both units are owned now, so the choice moves on to the first ones still lacking.
        ChooseDefault();
        IAPTriggerEventSystem.Instance.EndContext();
    }

    private static bool IsOwned(Enum type) => HangarUnit.Of(type).IsOwned;

    private void Init()
    {
        _isInit = true;
        foreach (var (choice, ship) in b_air_crafts.Zip(vip_pack_data.Ships))
            choice.Init(HangarValue.AircraftNames(ship), HangarShelf.Ships.FramesOf((int)ship, PackRank), PackRank,
                () => OnClickBtnAirCraft(ship));
        foreach (var (choice, wing) in b_wings.Zip(vip_pack_data.Wings))
            choice.Init(HangarValue.WingNames(wing), HangarShelf.Wings.FramesOf((int)wing, PackRank), PackRank, () => OnClickBtnWing(wing));
    }

    private void ChooseDefault()
    {
        // Takes the first unit not owned, so with AtomicBlaster owned the ship becomes StarBomb.
        // If all are owned, the present choice stays and IsOnSale turns false.
        current = (vip_pack_data.Ships.FirstOrDefault(ship => !IsOwned(ship), current.Ship),
            vip_pack_data.Wings.FirstOrDefault(wing => !IsOwned(wing), current.Wing));
        LoadWingUI();
        LoadAirCraftUI();
    }

    private void LoadAirCraftUI()
    {
        air_ske.Skin = aircraft_display[current.Ship];
        // Skin A4 has an idle animation of its own name; the other skins share the plain one. The
        // skin is set first because the choice depends on it.
        air_ske.Play(air_ske.Skin == "A4" ? "idle_A4" : "idle", loops: true);
        foreach (var (choice, ship) in b_air_crafts.Zip(vip_pack_data.Ships)) choice.Show(ship == current.Ship, IsOwned(ship));
    }

    private void LoadWingUI()
    {
        wing_ske.Skin = wing_display[current.Wing];
        wing_ske.Play("idle", loops: true);
        foreach (var (choice, wing) in b_wings.Zip(vip_pack_data.Wings)) choice.Show(wing == current.Wing, IsOwned(wing));
    }
}

/// <summary>A ship or wing that the VIP pack lets the player choose.</summary>
public sealed class VipPackChoice : Behaviour
{
    private const float ScaleAside = 0.7f;

    public Button Button = null!;
    public Label Name = null!, Stars = null!;
    public UISpriteAnimation2 Icon = null!;
    public SceneObject Chosen = null!, Owned = null!;

    public void Init(string name, string frames, Rank rank, Action choose)
    {
        (Name.Text, Stars.Number) = (name, rank.ToStar());
        Icon.Play(frames);
        // Replace leaves this action as the button's only handler, so one click makes one choice.
        Button.Clicked.Replace([choose]);
    }

    /// <summary>
    /// The chosen one is drawn at full size and the others at 0.7. Owned is marked independently,
    /// so a choice can be both.
    /// </summary>
    public void Show(bool isChosen, bool isOwned) =>
        (Button.Selected, Chosen.Active, Owned.Active, Icon.Object.LocalScale) = (isChosen, isChosen, isOwned, new Vector2(isChosen ? 1 : ScaleAside));
}
