namespace Quorvel.Game.Meta;

/// <summary>Sells an offer that the hangar has asked the server for: gems, and one thing that the player lacks.</summary>
public abstract class HangarPackPopup<T>(string itemName, IAPPackBuyNumType counter, Why_SourceSink why, Where_SourceSink where, string detail) : OfferPopup<T>
    where T : HangarPackPopup<T>
{
    private const float SecondsBetweenOrders = 3;

    public Label lGemValue = null!;

    private float _buyCountdown;
    private ItemShop? _expired;

    protected abstract List<ItemShop> Cached { get; }

    /// <summary>Worth opening unasked.</summary>
    protected virtual bool SuitsPlayer(ItemShop offer) => true;

    protected override void OnEnable()
    {
        base.OnEnable();
        _buyCountdown = 0;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_buyCountdown > 0) _buyCountdown -= Time.RealDelta;
    }

    /// <summary>
    /// Opened for none in particular, it takes the newest: all run equally long. Who needs nothing of the kind or could not pay it is left alone.
    /// </summary>
    public override bool Take(object? data)
    {
        data ??= Offers.Where(offer => offer.IsActive() && HouseStore.Affords(offer.productID) && SuitsPlayer(offer)).MaxBy(offer => offer.remainTime);
        return data != null && base.Take(data);
    }

    public void Buy()
    {
        if (!PackSeller.MayBuy(NetworkUtil.notify_type.network_error) || _buyCountdown > 0 || Offer is not { } offer) return;
        _buyCountdown = SecondsBetweenOrders;
        Sell(offer.productID, PackSeller.Origin, itemName, offer.data);
    }

    protected override bool CanShow(ItemShop offer) => offer.rewards.Count == 2;

    protected override void Setup(ItemShop offer)
    {
        var (other, gems) = Split(offer);
        if (ItemShopWrapper.SlideOf(offer)?.Name is { } title) View.lTitle.Text = title;
        lGemValue.Text = GameContext.FormatNumber(gems.rewardAmount);
        ShowReward(other);
    }

    protected abstract void ShowReward(RewardInfo reward);

    protected override void Countdown(long seconds)
    {
        base.Countdown(seconds);
        if (seconds > 0 || Offer is not { } offer || _expired == offer) return;
        _expired = offer;
        offer.Close();
        Cached.Clear();
        Messages.Send(MessageID.ON_BUY_PACK_BANNER);
    }

    protected override void OnPurchaseSucceed(string productName, string transitionID)
    {
        var (other, gems) = Split(Offer!);
        PackSeller.Grant(this, (RewardInfo[])[other, gems], why, where, $"{detail} {productName}_transitionID : {transitionID}");
        AnticheatCache.SetIAPPackBuyNum(counter, AnticheatCache.GetIAPPackBuyNum(counter) + 1);
        ShowNotifiComplete(PackSeller.Lines([other, gems]));
    }

    private static void ShowNotifiComplete(string lines) => PackSeller.TellReceived(lines, PackSeller.SecondsToToast);

    private static (RewardInfo Other, RewardInfo Gems) Split(ItemShop offer) =>
        offer.rewards[0] == ItemTypeEnum.Gem ? (offer.rewards[1], offer.rewards[0]) : (offer.rewards[0], offer.rewards[1]);
}

/// <summary>Gold or energy for a player who has run short.</summary>
public sealed class PopupUpgradePack()
    : HangarPackPopup<PopupUpgradePack>("upgrade_pack", IAPPackBuyNumType.UpgradePack, Why_SourceSink.PopupUpgradePack, Where_SourceSink.PopupUpgradePack,
        "IAP_Upgrade Pack")
{
    private static readonly PerAccount<List<ItemShop>> Agreed = new(() => []);

    public SceneObject goGold = null!, goEnergy = null!;
    public Label lGoldValue = null!, lEnergyValue = null!;

    /// <summary>Lies beside the box.</summary>
    public Picture Heap = null!;

    /// <summary>Offers that the server has agreed to, and that have not been shown yet.</summary>
    public static List<ItemShop> cachedItemShops => Agreed.Value;

    protected override List<ItemShop> Cached => cachedItemShops;

    protected override IEnumerable<ItemShop> Offers => IAPPackManager.Instance.listUpgrade;

    /// <summary>Who can still pay for an upgrade in his flying squad has not run short, nor has who needs nothing of what is inside.</summary>
    protected override bool SuitsPlayer(ItemShop offer) =>
        HangarUpgrade.SlotToUpgrade() == null && HangarUpgrade.Shortages.Any(currency => offer.rewards.Exists(reward => reward == currency));

    protected override void ShowReward(RewardInfo reward)
    {
        (goGold.Active, goEnergy.Active) = (reward == ItemTypeEnum.Gold, reward == ItemTypeEnum.Energy);
        Heap.Sprite = goEnergy.Active ? "energy_pile" : "gold_pile";
        lGoldValue.Text = lEnergyValue.Text = GameContext.FormatNumber(reward.rewardAmount);
    }
}

/// <summary>The cards that a ship, drone or wing lacks for its next rank.</summary>
public sealed class PopupEvolvePack()
    : HangarPackPopup<PopupEvolvePack>("evolve_pack", IAPPackBuyNumType.EvolvePack, Why_SourceSink.PopupEvolvePack, Where_SourceSink.PopupEvolvePack,
        "IAP_Evolve Pack"), IEvolvePackPopup
{
    private static readonly PerAccount<List<ItemShop>> Agreed = new(() => []);

    public UISpriteAnimation2 sCard = null!;
    public PackGood lCardValue = null!;

    /// <summary>Offers that the server has agreed to, and that have not been shown yet.</summary>
    public static List<ItemShop> cachedItemShops => Agreed.Value;

    protected override List<ItemShop> Cached => cachedItemShops;

    protected override IEnumerable<ItemShop> Offers => IAPPackManager.Instance.listEvolve;

    void IEvolvePackPopup.SetData(ItemShop evolve) => SetData(evolve);

    protected override void ShowReward(RewardInfo reward)
    {
        var (unit, picture) = (HangarUnit.OfCard(reward), RewardKinds.Of(reward).Picture());
        lCardValue.Show(picture, reward.rewardAmount);
        sCard.Play(unit == null ? picture : ElementEvolvePack.ADWSpriteAnim(reward));
        sCard.Object.Parent!.LocalScale = new Vector2(unit switch { { Kind: ItemTypeEnum.Drone } => 1.5f,
            { Kind: ItemTypeEnum.Wing, Number: not (6 or 7) } => 1.2f, _ => 1 });
        sCard.Object.LocalPosition = new Vector2(0, unit?.Kind == ItemTypeEnum.Wing ? -12 : 0);
    }
}
