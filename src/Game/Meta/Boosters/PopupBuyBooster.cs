/*
 * Sells boosters in ones or tens and shows the stock of each. The buttons pass a booster type to
 * BuyBooster, which takes the gems and adds the boosters. It is static and touches no label: the
 * stock is redrawn by the ON_CHANGE_BOOSTER_QUANTITY listener set up in OnEnable.
 */
namespace Quorvel.Game.Meta;

/// <summary>Sells boosters for gems, one by one or ten at a time.</summary>
public sealed class PopupBuyBooster : BasePopup<PopupBuyBooster>
{
    private const int PriceOfOne = 5;
    /// <summary>
    /// Ten bought singly would cost 50, so the bundle saves 5 gems.
    /// </summary>
    private const int PriceOfTen = 45;

    /// <summary>In the order of their types.</summary>
    public Label[] Stock = [], Descriptions = [];

    public void ClickBuy1(int type) => BuyBooster((BoosterType)type, 1, PriceOfOne);

    public void ClickBuy10(int type) => BuyBooster((BoosterType)type, 10, PriceOfTen);

    protected override void OnEnable()
    {
        Listen(MessageID.ON_CHANGE_BOOSTER_QUANTITY, _ => ShowStock());
        ShowStock();
        for (var i = 0; i < Descriptions.Length; i++) Descriptions[i].Text = PanelBoosterHandler.DescriptionOf((BoosterType)i);
    }

    protected override void OnTapBeside() => OnClickBtnBack();

    private static void BuyBooster(BoosterType type, int quantity, int gems)
    {
        if (PopupStageManager.isWaiting) return;
        // Having exactly the price is enough: 45 gems buy ten and leave 0.
        if (CacheGame.GetTotalGem() < gems)
        {
            Sound.Play("Denied");
            ReuseFunctions.NotEnoughGem();
            return;
        }
        CacheGame.SetTotalGem(CacheGame.GetTotalGem() - gems, Why_SourceSink.PopupBuyBooster, Where_SourceSink.BuyItem);
        OrrinCacheGame.AddBooster(type, quantity);
        Sound.Play("Purchase");
    }

    private void ShowStock()
    {
        var stock = OrrinCacheGame.GetBoosterQuantity();
        // The label's position is the booster type, so the stock needs at least as many entries as
        // there are labels.
        for (var i = 0; i < Stock.Length; i++) Stock[i].Text = $"x{stock[i]}";
    }
}
