namespace Quorvel.Game.Sdk;

/// <summary>The stand-in store's one dialog: the nominal price, that no money is taken, take or cancel.</summary>
public sealed class PopupPurchase : BasePopup<PopupPurchase>
{
    public Label Price = null!;

    protected override void OnEnable()
    {
        base.OnEnable();
        // Events, seasons and the day's offers end there: what was chosen before would be paid for and be of no use.
        Listen(SecondTicker.NewDay, _ =>
        {
            if (PopupStageManager.isTop(PopupUIStage)) OnClickBtnBack();
        });
    }

    public PopupPurchase Fill(StoreProduct product)
    {
        Price.Text = product.LocalizedPrice;
        return this;
    }

    public void Take()
    {
        if (!PopupStageManager.isTop(PopupUIStage)) return;
        Choose(PopupAnswer.Confirmed);
        OnClickBtnBack();
    }
}
