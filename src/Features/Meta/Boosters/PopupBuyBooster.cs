/*
 * Sells boosters through one path: each button handler names a type, a quantity and a gem price,
 * and BuyBooster checks, grants, takes payment and plays the sound. The two CDRup handlers go
 * through WingShelf.Sell first and hand it the purchase as a callback. No handler touches the
 * slots: OnEnable fills them once from the cache, and later changes arrive as
 * ON_CHANGE_BOOSTER_QUANTITY messages.
 */
namespace Quorvel.Game.Meta;

/// <summary>Sells boosters for gems, one by one or ten at a time.</summary>
public sealed class PopupBuyBooster : BasePopup<PopupBuyBooster>
{
    /// <summary>
    /// Ten at once cost 45 gems, where ten single purchases would cost 50.
    /// </summary>
    private const int PriceOfOne = 5, PriceOfTen = 45;

    /// <summary>In the order of their types.</summary>
    public ItemBooster[] boosters = [];

    public Label[] Descriptions = [];

    protected override void OnEnable()
    {
        // The number of the type is the index of the slot, so a slot out of order would show
        // another booster's stock.
        Listen(MessageID.ON_CHANGE_BOOSTER_QUANTITY, message => boosters[(int)message.Data.Type].UpdateQuantity(message.Data.Stock, doEffect: true));
        foreach (var (slot, text, stock) in boosters.Zip(Descriptions, OrrinCacheGame.GetBoosterQuantity()))
        {
            slot.SetNormalUI(stock);
            text.Text = PanelBoosterHandler.DescriptionOf(slot.boosterType);
        }
    }

    public void ClickBuy1_ATKup() => BuyBooster(BoosterType.ATKup, 1, PriceOfOne);

    public void ClickBuy10_ATKup() => BuyBooster(BoosterType.ATKup, 10, PriceOfTen);

    public void ClickBuy1_SPDUp() => BuyBooster(BoosterType.SPDup, 1, PriceOfOne);

    public void ClickBuy10_SPDUp() => BuyBooster(BoosterType.SPDup, 10, PriceOfTen);

    public void ClickBuy1_CDRup() => WingShelf.Sell(PriceOfOne, () => BuyBooster(BoosterType.CDRup, 1, PriceOfOne));

    public void ClickBuy10_CDRup() => WingShelf.Sell(PriceOfTen, () => BuyBooster(BoosterType.CDRup, 10, PriceOfTen));

    public void ClickBuy1_HPup() => BuyBooster(BoosterType.HPup, 1, PriceOfOne);

    public void ClickBuy10_HPup() => BuyBooster(BoosterType.HPup, 10, PriceOfTen);

    private void BuyBooster(BoosterType type, int quantity, int gems)
    {
        var price = HangarPrice.Gems(gems);
        // Tested here rather than in the handlers, so that it also covers a purchase that
        // WingShelf.Sell starts through its callback.
        if (PopupStageManager.isWaiting || !Object.Active) return;
        if (!price.IsAffordable)
        {
            price.TellShortage();
            return;
        }

        Prefs.Together(() =>
        {
            OrrinCacheGame.AddBooster(type, quantity);
            price.Pay(Why_SourceSink.PopupBuyBooster, Where_SourceSink.BuyItem, "", tellsServer: true);
        });
        Sound.Play("Purchase");
    }
}
