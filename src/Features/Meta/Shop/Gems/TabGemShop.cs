/*
 * Fills the page of gem packs and gem exchanges, and carries the exchanges out. OnEnable and a
 * fresh sale from the server both send ON_SHOW_EFFECT_GEM_SALE, which runs InitElements: it
 * creates the packs, writes the exchange prices and amounts, and ends with DealWithSale. The
 * exchange buttons pass through OfferGold or OfferEnergy to Exchange, which checks, grants, pays
 * and shows the reward. Sheet rows and offers count from 1, the arrays of the page from 0.
 */
using static Quorvel.Game.Meta.GemExchange;

namespace Quorvel.Game.Meta;

/// <summary>The shop's third page: gems from the store, and gold or energy for gems.</summary>
public sealed class TabGemShop : Behaviour, ITabNavigator
{
    /// <summary>
    /// Carries the bought tile, so that OnBuyShopItem resets that one alone. It shares its id with
    /// the plain message that ElementIAPShopBase sends after a purchase.
    /// </summary>
    public static readonly News<ElementShopGem> Bought = new(MessageID.ON_BUY_SHOP_ITEM) { IsAlsoPlain = true };

    private const float SecondsOfToast = 1.8f, SecondsToSettle = 0.05f;

    public ElementShopGem[] element = [];
    public Label[] lGemForGold = [], lExchangeGold = [], lGemForEnergy = [], lExchangeEnergy = [];
    public ScrollView View = null!;

    /// <summary>The lights behind the three shelves.</summary>
    public TweenAlpha GemLight = null!, GoldLight = null!, EnergyLight = null!;

    protected override void OnEnable()
    {
        Listen(Bought, OnBuyShopItem);
        Listen(MessageID.ON_SHOW_EFFECT_GEM_SALE, _ => InitElements());
        // Must follow the Listen above, for the page fills itself by hearing its own message.
        Messages.Send(MessageID.ON_SHOW_EFFECT_GEM_SALE);
    }

    /// <summary>From the top: who is led here for gems looks for the packs.</summary>
    public void Active()
    {
        Object.Active = true;
        View.ResetPosition();
    }

    public void DeActive() => Object.Active = false;

    public void InitElements()
    {
        for (var k = 0; k < element.Length; k++)
        {
            var row = TabGemShopSheetSource.Get(k + 1);
            element[k].Create(row.index, row.vip_point, row.vip_point_sale, row.gem_receive, row.product_id, row.product_id_sale);
        }

        // The loop is bounded by the price labels, so lExchangeGold must be at least as long; the
        // same goes for energy.
        for (var k = 0; k < lGemForGold.Length; k++)
            (lGemForGold[k].Text, lExchangeGold[k].Text) = (GameContext.FormatNumber(GoldShopSheetSource.Get(k + 1).gem_exchange),
                GameContext.FormatNumber(GetExchangedGold(k + 1)));
        for (var k = 0; k < lGemForEnergy.Length; k++)
            (lGemForEnergy[k].Text, lExchangeEnergy[k].Text) = (GameContext.FormatNumber(EnergyShopSheetSource.Get(k + 1).gem_exchange),
                GameContext.FormatNumber(GetExchangedEnergy(k + 1)));
        // Comes after Create, because the sale look compares the product that Create has offered
        // with the usual one.
        DealWithSale();
    }

    public void DealWithSale()
    {
        for (var k = 0; k < element.Length; k++)
        {
            // Whole-number division: 200 becomes 2 and 150 becomes 1, which is still dressed as a
            // sale.
            if (ElementShopGem.SaleOf(k + 1) is var percent and not SCShopGoldGem.NoSale) element[k].ActiveRewardSale(percent / SCShopGoldGem.NoSale);
            else element[k].ActiveRewardNormal();
        }
    }

    public void OnBuyShopItem(Message<ElementShopGem> message) => message.Data.ActiveRewardNormal();

    /// <summary>Brings the shelf of a currency into view, and lets it light up.</summary>
    public void PointAt(ResourceType currency)
    {
        var light = currency switch { ResourceType.Gold => GoldLight, ResourceType.Energy => EnergyLight, _ => GemLight };
        light.Object.ReActive();
        // A page that has just appeared first goes to its top.
        Delay(SecondsToSettle, () => View.BringToMiddle(light.Object), Clock.Real);
    }

    public void OnClickBtnExGold1() => OfferGold(1, Why_SourceSink.ExchangeForGold1, Where_SourceSink.ExchangeForGold1);

    public void OnClickBtnExGold2() => OfferGold(2, Why_SourceSink.ExchangeForGold2, Where_SourceSink.ExchangeForGold2);

    public void OnClickBtnExGold3() => OfferGold(3, Why_SourceSink.ExchangeForGold3, Where_SourceSink.ExchangeForGold3);

    public void OnClickBtnExEnergy1() => OfferEnergy(1, Why_SourceSink.ExchangeForEnergy1, Where_SourceSink.ExchangeForEnergy1);

    public void OnClickBtnExEnergy2() => OfferEnergy(2, Why_SourceSink.ExchangeForEnergy2, Where_SourceSink.ExchangeForEnergy2);

    public void OnClickBtnExEnergy3() => OfferEnergy(3, Why_SourceSink.ExchangeForEnergy3, Where_SourceSink.ExchangeForEnergy3);

    private static void OfferGold(int index, Why_SourceSink why, Where_SourceSink where) =>
        OnExchangeGemForGold(GoldShopSheetSource.Get(index).gem_exchange, GetExchangedGold(index), why, where, $"{why}{GetExchangedGold(index)}");

    private static void OfferEnergy(int index, Why_SourceSink why, Where_SourceSink where)
    {
        // Fixed before Sell, so the callback trades the amounts worked out at the press.
        var (gems, energy) = (EnergyShopSheetSource.Get(index).gem_exchange, GetExchangedEnergy(index));
        WingShelf.Sell(gems, () => OnExchangeGemForEnergy(gems, energy, why, where, $"{why}{energy}"));
    }

    private static void OnExchangeGemForGold(int gems, int gold, Why_SourceSink why, Where_SourceSink where, string detail) =>
        Exchange(gems, new(ItemTypeEnum.Gold, gold), why, where, detail, () => Purse.Gold.Add(gold, why, where, detail));

    private static void OnExchangeGemForEnergy(int gems, int energy, Why_SourceSink why, Where_SourceSink where, string detail) =>
        Exchange(gems, new(ItemTypeEnum.Energy, energy), why, where, detail, () => Purse.Energy.Add(energy, why, where, detail));

    private static void Exchange(int gems, RewardInfo bought, Why_SourceSink why, Where_SourceSink where, string detail, Action add)
    {
        // The one switch exchangeGemToGold covers energy too. These checks and the gem check below
        // return before the purse has changed.
        if (PopupStageManager.isWaiting || !HomeWays.IsOn(HomeWays.Switches.exchangeGemToGold) || !HomeWays.IsOnline()) return;
        if (CacheGame.GetTotalGem() < gems)
        {
            Notifier.Tell(ScriptLocalization.notifi_not_enough_gem, clickSuccess: false, SecondsOfToast);
            return;
        }

        // The caller's add decides which purse is filled; the payment in gems is common to both
        // and stays in the same Together call as the grant.
        Prefs.Together(() =>
        {
            add();
            Purse.Gems.Pay(gems, why, where, detail);
        });
        // By now the purse has changed, so a missing popup, which the null check skips, does not
        // undo the exchange.
        PelloGeneralExtension.GetPopupRewardItem(new[] { bought }, why, where, autoClaim: false)?.ShowPopup();
    }
}
