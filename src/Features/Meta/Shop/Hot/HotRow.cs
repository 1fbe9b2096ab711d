namespace Quorvel.Game.Meta;

/// <summary>A row of the shop's offers, as its holder sees it.</summary>
public interface IElementTabHotShop
{
    /// <summary>Which of the first two counts is the holder's choice; the lower comes first.</summary>
    (int First, int Second, int Premium, bool Active) Priority { get; }

    SceneObject go { get; }

    /// <summary>It follows its offer's clock from now on.</summary>
    void OnActive();

    void OnDeActive();
}

/// <summary>The face that all rows of offers share: title, picture, what is inside, price and clock.</summary>
public sealed class HotRowView : Behaviour
{
    public Label lTitle = null!;
    public Picture Art = null!;
    public PackPrice Price = null!;
    public PackGood[] Goods = [];
    public SceneObject sNotice = null!;

    /// <summary>The gold, gems, cards and keys among them; the picture tells of the rest.</summary>
    public void ShowGoods(IEnumerable<RewardInfo>? rewards) => PackGood.Show(Goods,
        [.. rewards?.Where(reward => reward.rewardAmount > 0 && !HangarUnit.IsKind(reward)
            && (ItemTypeEnum)reward is not (ItemTypeEnum.None or ItemTypeEnum.Engine or ItemTypeEnum.PremiumPack)) ?? []],
        // Written out, millions get too small to read in so small a slot.
        amount => amount < 1_000_000 ? GameContext.FormatNumber(amount) : CalculatePower.FormatNumber(amount));

    /// <summary>A badge that does not come from the price; none hides it.</summary>
    public void ShowBadge(int? percent) =>
        (Price.lSale!.Text, Price.lSale.Object.Parent!.Active) = (percent is { } share ? PercentText.Of(share) : "", percent > 0);
}

/// <summary>What every row of offers does: it writes its time, and opens its offer's popup above the shop.</summary>
public abstract class HotRow : Behaviour, IElementTabHotShop
{
    public HotRowView View = null!;

    /// <summary>None in a row without a clock. What it hangs under is hidden while there is no time to tell.</summary>
    public Label? lCountDown;

    private Action? _unfollow;

    public virtual (int First, int Second, int Premium, bool Active) Priority { get; protected set; }

    public SceneObject go => Object;

    protected override void OnDestroy() => OnDeActive();

    public virtual void OnActive()
    {
        OnDeActive();
        if (lCountDown != null) _unfollow = Follow();
    }

    public void OnDeActive()
    {
        _unfollow?.Invoke();
        _unfollow = null;
    }

    public virtual void OnCountDown(long seconds)
    {
        if (seconds >= 0) lCountDown?.Text = ScriptLocalization.end_in.WithTime(seconds);
    }

    /// <summary>Hands the data to the popup and shows it; says so when it declines.</summary>
    protected static void Open<T>(object? data, NetworkUtil.notify_type? needsLine = null) where T : BasePopup<T>
    {
        if (PopupStageManager.isWaiting || (needsLine is { } notice && !NetworkUtil.IsConnectionAvailable(notice))) return;
        if (OfferPopups.Prepare(typeof(T).Name, data) is T popup) TabShopNavigator.Raised(popup).ShowPopup();
        else HomeWays.TellNotYet();
    }

    /// <summary>Lets <see cref="OnCountDown"/> hear the clock, and answers what ends that.</summary>
    protected abstract Action? Follow();

    /// <summary>For a new offer: a row that followed the old one follows this.</summary>
    protected void SetClock(long seconds)
    {
        lCountDown?.Object.Parent!.Active = seconds > 0;
        OnCountDown(seconds);
        if (_unfollow != null) OnActive();
    }
}

/// <summary>Shows a row of the pack table.</summary>
public abstract class ElementTabHotShop : HotRow
{
    public IAPPackInfo PackInfo { get; private set; } = null!;

    public int baseLayer { get; private set; }

    protected List<RewardInfo> Rewards => PackInfo.ServerInfo?.rewardInfos ?? [];

    /// <summary>Again at every change of the offers.</summary>
    public void CreateElement(IAPPackInfo pack, int layer)
    {
        (PackInfo, Priority, baseLayer) = (pack, (pack.PriorityOld, pack.PriorityNew, pack.Premium, pack.IsActive()), layer);
        SetClock(pack.ServerInfo?.remainTime ?? 0);
        View.Price.Show(pack.ProductID);
        View.ShowGoods(Rewards);
        OnCreate();
    }

    /// <summary>What a kind shows beyond price and contents.</summary>
    protected virtual void OnCreate()
    {
    }

    protected override Action? Follow()
    {
        if (PackInfo is not { } pack) return null;
        pack.OnRemainTimeChange += OnCountDown;
        return () => pack.OnRemainTimeChange -= OnCountDown;
    }
}

/// <summary>Shows an offer of the server.</summary>
public abstract class ElementTabHotShop2 : HotRow
{
    public ItemShop itemshop { get; private set; } = null!;

    public int baseLayer { get; private set; }

    /// <summary>What it is about: its first reward, or the second behind gems.</summary>
    public static RewardInfo? MainRewardOf(ItemShop offer) =>
        offer.rewards is [{ rewardString: nameof(ItemTypeEnum.Gem) }, var second, ..] ? second : offer.rewards.FirstOrDefault();

    /// <summary>Again at every change of the offers.</summary>
    public void CreateElement(ItemShop offer, int layer)
    {
        (itemshop, Priority, baseLayer) = (offer, (offer.priorityNew, offer.priorityOld, offer.premium, offer.IsActive()), layer);
        SetClock(offer.remainTime);
        OnCreate();
    }

    /// <summary>Shows the offer and follows its clock.</summary>
    public void Advertise(ItemShop offer, int layer)
    {
        CreateElement(offer, layer);
        OnActive();
    }

    /// <summary>Price, sale and contents, unless a kind shows otherwise.</summary>
    protected virtual void OnCreate()
    {
        View.Price.Show(itemshop);
        View.ShowGoods(itemshop.rewards);
    }

    protected override Action? Follow()
    {
        if (itemshop is not { } offer) return null;
        offer.OnRemainTimeChange += OnCountDown;
        return () => offer.OnRemainTimeChange -= OnCountDown;
    }
}
