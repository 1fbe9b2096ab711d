namespace Quorvel.Game.Sdk;

/// <summary>The stand-in store's one dialog: the nominal price, that no money is taken, take or cancel.</summary>
public sealed class PopupPurchase : BasePopup<PopupPurchase>
{
    public Label Price = null!;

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
