namespace Quorvel.Game.Events;

/// <summary>One product of a pass: what the store calls it, what comes with it, and its key.</summary>
public sealed record PassPack(string Product, IReadOnlyList<RewardInfo> Rewards, string Key)
{
    public static PassPack Unlock { get; } = new("inapp_event_30_usd_2", [], "unlock");

    public static PassPack Advance(params RewardInfo[] rewards) => new("inapp_event_50_usd_2", rewards, "advance");

    public static PassPack Upgrade(params RewardInfo[] rewards) => new("inapp_event_20_usd", rewards, "upgrade");
}

/// <summary>One of the two columns of the piece "SeasonOfferSheet".</summary>
public sealed class SeasonOfferColumn : Behaviour
{
    private const float BoughtAlpha = 0.6f;

    public static readonly Colour BOUGHT_COLOR = Colour.Parse("A0A0A0"), BUY_COLOR = Colour.White;

    public Label lPrice = null!, lUnlock = null!, lVip = null!;
    public Widget wContent = null!;
    public Button bPack = null!;
    public Picture sPass = null!;

    public void Show(PassPack pack, bool isBought, string action, int off = 0)
    {
        (lPrice.Text, lUnlock.Text) = (HouseStore.PriceOf(pack.Product, off), isBought ? ScriptLocalization.unlocked : action);
        lVip.Number = Products.VipPoints.GetValueOrDefault(pack.Product);
        (wContent.Alpha, bPack.Usable, sPass.Tint) = (isBought ? BoughtAlpha : 1, !isBought, isBought ? BOUGHT_COLOR : BUY_COLOR);
    }
}

/// <summary>The widgets of that piece.</summary>
public sealed class SeasonOfferFace : Behaviour
{
    public SeasonOfferColumn Pass = null!, Booster = null!;
    public UIItemAdapter[] bCard = [];
    public Grid Cards = null!;

    /// <summary>The line that promises the tiers, and the one that says what makes the pass cheaper.</summary>
    public Label Tiers = null!, Days = null!;
}

/// <summary>Sells the advance lanes of a pass, alone or with a booster. A purchase is delivered whole, in one write, also when the screen has gone.</summary>
public abstract class SeasonOffer<W> : SeasonView<W> where W : class, ISeasonPass
{
    protected const int BoosterTiers = 10;

    private SeasonOfferFace _face = null!;

    protected virtual PassPack unlock => PassPack.Unlock;

    /// <summary>The booster with the lanes.</summary>
    protected abstract PassPack advance { get; }

    /// <summary>The booster for who has the lanes.</summary>
    protected abstract PassPack upgrade { get; }

    /// <summary>What the store is told: the place's ending, and what the item's name begins with.</summary>
    protected abstract (string Place, string Item) Order { get; }

    protected virtual bool BringsTiers => true;

    private PassPack Booster => wrapper.HasAdvance ? upgrade : advance;

    /// <summary>What flying has taken off the pass, in cents. The booster holds the same pass until the player has it.</summary>
    private int PassOff => FlownDays.Off(unlock.Product, wrapper.DaysFlown);

    private int BoosterOff => wrapper.HasAdvance ? 0 : PassOff;

    protected override void OnWake()
    {
        _face = Object.Need<SeasonOfferFace>();
        _face.Pass.bPack.Clicked.Add(BuyAdvance);
        _face.Booster.bPack.Clicked.Add(BuyAdvanceBooster);
    }

    public override void OnEvent(W season) => OnEventCallback(season);

    public void OnEventCallback(W season)
    {
        _face.Pass.Show(unlock, season.HasAdvance, ScriptLocalization.unlock, PassOff);
        _face.Days.Object.Active = HouseStore.TakesCredit && !season.HasAdvance && FlownDays.GoesOn(unlock.Product, season.DaysFlown);
        _face.Days.Text = FlownDays.Promise;
        _face.Booster.Show(Booster, season.IsUpgraded, season.HasAdvance ? ScriptLocalization.upgrade : ScriptLocalization.unlock, BoosterOff);
        _face.bCard.Show(Booster.Rewards);
        _face.Cards.Arrange();
        ShowTiers(season.MaxTier, season.MaxTier - season.Tier);
    }

    public void BuyAdvance() => Buy(unlock, "advance", isBooster: false);

    public void BuyAdvanceBooster() => Buy(Booster, wrapper.HasAdvance ? "upgrade" : "advance upgrade", isBooster: true);

    /// <summary>How the store's books call a purchase.</summary>
    protected virtual string ItemName(string item) => $"{Order.Item}battle pass buy {item}";

    /// <summary>Hands over what a booster holds: its rewards, and its tiers. Both flags are set already.</summary>
    protected abstract void Grant(W season, PassPack pack, string transaction);

    /// <summary>Where fewer are left than a booster brings, it names the last one.</summary>
    private void ShowTiers(int last, int left)
    {
        _face.Tiers.Object.Active = BringsTiers && left > 0;
        _face.Tiers.Text = left < BoosterTiers
            ? ScriptLocalization.label_pass_tier.WithNumber(last) : ScriptLocalization.season_booster_tiers.WithNumber(BoosterTiers);
    }

    private void Buy(PassPack pack, string item, bool isBooster)
    {
        if (EventScreens.TellsEnd(wrapper)) return;
        HouseStore.Lower(isBooster ? BoosterOff : PassOff, () =>
            StoreOrder.Place(this, (_, transaction) => OnPurchaseSucceed(pack, isBooster, transaction),
                pack.Product, nameof(IAPCallbackManager.WherePurchase.event_pack) + Order.Place, ItemName(item), pack.Key));
    }

    private void OnPurchaseSucceed(PassPack pack, bool isBooster, string transaction)
    {
        if (!wrapper.HasAdvance) wrapper.UnlockAdvance();
        if (!isBooster) return;
        wrapper.UpgradeAdvance();
        Grant(wrapper, pack, transaction);
        wrapper.Popups.CloseOffer();
    }
}
