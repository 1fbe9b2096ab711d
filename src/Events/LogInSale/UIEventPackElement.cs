namespace Quorvel.Game.Events;

/// <summary>One pack of a day's page, as its manager calls it.</summary>
public abstract class UIEventPackElement : Behaviour, ICastReward
{
    public UIEventPackDailyManager manager { get; set; } = null!;

    /// <summary>Its sale on the manager's day.</summary>
    public abstract EventSale Sale { get; }

    public abstract void OnAwake();

    /// <summary>Its page is shown.</summary>
    public virtual void OnInitialize()
    {
    }

    /// <summary>Its page is hidden.</summary>
    public virtual void OnDispose()
    {
    }

    public virtual void OnClickBuy() => Sale.Buy();

    public abstract void LoadUI();
}

/// <summary>The same, bound to a pack of a certain kind.</summary>
public abstract class UIEventPackElement<T> : UIEventPackElement where T : class, IQuorvelPack
{
    public int indexPack;
    public Why_SourceSink why;
    public BackGroundPackBtn bg = null!;

    public T pack { get; private set; } = null!;

    public override void OnAwake() => pack = manager.GetPack<T>(indexPack);

    protected static string AmountOf(ISource source) => source is RewardInfoSource reward ? GameContext.FormatNumber(reward.amount) : "0";

    /// <summary>Gives the picture beside an amount that of its reward.</summary>
    protected static void ShowPicture(Label amount, ISource source)
    {
        if (source is RewardInfoSource reward) amount.Object.Parent!.Get<PackGood>()?.Icon.Sprite = RewardKinds.Of(reward.key).Picture();
    }

    protected EventSale SaleFor(string key, Action<SaleReceipt> grant) =>
        new(key, grant) { Limit = pack.Limit, Taken = () => manager.GetBuyTime(indexPack), IsOpen = manager.Available, Event = manager.Event };
}

/// <summary>The button of such a pack, and its counter.</summary>
public sealed class BackGroundPackBtn : Behaviour
{
    public Picture sprite = null!;
    public Label lTime = null!;

    public void OnLoadUI(UIEventPackElement element) => element.Sale.Show(lTime, sprite);
}

/// <summary>A pack of one reward.</summary>
public abstract class UIEventSinglePackElement<T> : UIEventPackElement<T> where T : SinglePack
{
    public Label label = null!;

    public override void LoadUI()
    {
        bg.OnLoadUI(this);
        label.Text = AmountOf(pack.source);
        ShowPicture(label, pack.source);
    }

    protected void Claim(IReward? reward, string kind)
    {
        CustomWhy_SourceSink.AddCustom(why, $"{kind}_pack_day_{manager.GetDay()}");
        this.ClaimOneReward(reward, why, Where_SourceSink.Event);
    }
}

/// <summary>The day's gift.</summary>
public sealed class UIEventFreePackElement : UIEventSinglePackElement<FreePack>
{
    public override EventSale Sale => SaleFor(EventSale.Free, _ =>
    {
        var reward = pack.source.ToClaim();
        Claim(reward, "free");
        manager.UpdateBuyTime(indexPack, $"claim free pack {reward}");
    });
}

/// <summary>The day's reward for a video, which can also be had while the line is broken.</summary>
public sealed class UIEventAdsPackElement : UIEventSinglePackElement<AdsPack>
{
    /// <summary>An interstitial that stands in has the place of the same name.</summary>
    public LocationClickVideo video = LocationClickVideo.General;

    public override EventSale Sale => SaleFor(EventSale.Ads, _ => OnAdsCallBack()) with { VideoPlace = $"{video}", NeedsLine = false };

    private void OnAdsCallBack()
    {
        var (reward, before) = (pack.source.ToClaim(), manager.GetBuyTime(indexPack));
        manager.UpdateBuyTime(indexPack, $"claim ads pack {before} =>{before + 1} {reward}");
        Claim(reward, "ads");
    }
}
