using System.Collections;
using Simple;

namespace Quorvel.Game.Flow;

/// <summary>One currency: counts up or down to what the player has, tells where more is earned, leads to the shop.</summary>
public abstract class CurrencyWidget : Behaviour
{
    private const float SecondsAPiece = 0.003f;
    private const float LongestCount = 2;
    private const int ManyAtOnce = 10;

    public Label Amount = null!;

    /// <summary>Waits so long before the first count.</summary>
    public float delayTime = 0.1f;

    /// <summary>A copy inside the gem shop shows the amount at once.</summary>
    public bool isInPopupGemShop;

    /// <summary>What the player saw last: the next page counts on from there.</summary>
    private static readonly PerAccount<Dictionary<ResourceType, int>> Seen = new(() => []);

    private int _shown;
    private Tween? _count;

    protected abstract int Total { get; }

    protected abstract ResourceType Kind { get; }

    /// <summary>Another page has shown so much of it.</summary>
    public static void Saw(ResourceType kind, int total) => Seen.Value[kind] = total;

    public void OnClick()
    {
        if (!HomeWays.IsBusy) PanelNavigateResource.OpenNavigate(Kind);
    }

    /// <summary>Leads to its shelf in the shop.</summary>
    public void OnPlus()
    {
        if (HomeWays.IsBusy) return;
        // The list of places where it is earned would cover the shelf.
        PanelNavigateResource.Instance?.HidePopup();
        NavigateResourceModule.OpenShop(TabShopType.Gem, ShowGemShop);
        IShopPage.Shown?.PointAt(Kind);
    }

    public IEnumerator Do(float time)
    {
        yield return Wait.RealSeconds(time);
        Refresh(enable: true, useTween: true);
    }

    protected override void OnEnable()
    {
        _count?.Kill();
        Amount.Number = _shown = Seen.Value.GetValueOrDefault(Kind, Total);
        Listen($"M_OnChangeResource{Kind}", _ => OnChanged());
        if (isInPopupGemShop) Refresh(enable: true, useTween: false);
        else Run(Do(delayTime));
    }

    /// <summary>Only home has the list of places.</summary>
    protected override void OnStart() => Object.Get<Button>()?.TakesTaps = PanelNavigateResource.Instance != null;

    /// <summary>What comes into view is silent; a gain is heard.</summary>
    protected void Refresh(bool enable, bool useTween)
    {
        var total = Seen.Value[Kind] = Total;
        var difference = total - _shown;
        if (difference == 0) return;

        if (!enable && difference > ManyAtOnce) SoundManager.SoundGetCoinBig();
        else if (!enable && difference > 0) SoundManager.SoundGetCoinSmall();

        // What was being counted is counted: a payment must not make the label rise.
        _count?.Kill();
        (Amount.Number, _shown) = (useTween ? _shown : total, total);
        if (!useTween) return;
        var sign = !enable && difference > 0 ? Object.Child("icon")?.Get<Picture>() : null;
        if (sign != null) Object.GetOrAdd<GainFlight>().Begin(sign, difference);
        Count(total, MathF.Min(Math.Abs((float)difference) * SecondsAPiece, LongestCount), after: sign != null ? GainFlight.SecondsOfFlight : 0);
    }

    private void OnChanged()
    {
        if (Total > _shown) Run(CountAfterShow());
        else Refresh(enable: false, useTween: true);
    }

    /// <summary>A prize is banked before its wheel has stopped or its chest stands open: the purse keeps the secret.</summary>
    private IEnumerator CountAfterShow()
    {
        yield return null;
        yield return Wait.While(() => PopupStageManager.isWaiting || IPrizeShow.IsOn);
        Refresh(enable: false, useTween: true);
    }

    private static void ShowGemShop()
    {
        if (PopupStageManager.isTop(typeof(PopupSubFeature))) HomeWays.Replace("PopupGemShop", canBack: false, ResourceType.Gem);
        else HomeWays.Show("PopupGemShop", ResourceType.Gem);
    }

    private void Count(int total, float seconds, float after)
    {
        var count = Tweens.To(() => Amount.Number, shown => Amount.Number = shown, total, seconds).After(after);
        count.For(this);
        _count = count.Real();
    }
}

public sealed partial class Gold_Home : CurrencyWidget
{
    protected override int Total => CacheGame.GetTotalCoin();

    protected override ResourceType Kind => ResourceType.Gold;
}

public sealed partial class Energy_Home : CurrencyWidget
{
    protected override int Total => CacheGame.GetTotalEnergy();

    protected override ResourceType Kind => ResourceType.Energy;
}

/// <summary>The gems also wear a badge while they are on sale.</summary>
public sealed partial class Gem_Home : CurrencyWidget
{
    private const int BlueSale = 1, RedSale = 2;

    public SceneObject? redOffer, redOfferEffect, blueOffer, blueOfferEffect;
    public float delayTimeEff = 0.5f, timeShow = 4, timeHide = 3;
    public Curve? curve;

    private Routine? _gemSaleR;
    private int _shownSale;

    protected override int Total => CacheGame.GetTotalGem();

    protected override ResourceType Kind => ResourceType.Gem;

    /// <summary>The badge comes and goes with the sale: the month's first purchase ends it.</summary>
    public void Show()
    {
        if (_gemSaleR is { Finished: false } && _shownSale == RoyaltyCache.SaleGemStatus) return;

        _gemSaleR?.Stop();
        foreach (var thing in (SceneObject?[])[redOffer, redOfferEffect, blueOffer, blueOfferEffect]) thing?.Active = false;
        _shownSale = RoyaltyCache.SaleGemStatus;
        var (badge, effect) = _shownSale switch { RedSale => (redOffer, redOfferEffect), BlueSale => (blueOffer, blueOfferEffect), _ => default };
        if (badge != null && effect != null) _gemSaleR = Run(SaleEffect.PingPong(badge, effect, delayTimeEff, timeShow, timeHide, curve));
    }

    protected override void OnWake()
    {
        if (!isInPopupGemShop) Center.Instance.Add(this);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Listen(MessageID.ON_SHOW_EFFECT_GEM_SALE, _ => Show());
        Show();
    }

    protected override void OnDestroy()
    {
        if (!isInPopupGemShop) Center.Instance.Remove<Gem_Home>();
    }
}
