namespace Quorvel.Game.Sdk;

/// <summary>
/// The stand-in store's one dialog. It asks for house credit and shows what that leaves, or says how much is missing and what brings more; a free store only
/// asks whether the player wants it.
/// </summary>
public sealed class PopupPurchase : BasePopup<PopupPurchase>
{
    private static readonly Colour Enough = new(0.36f, 1, 0.48f), Missing = new(1, 0.54f, 0.44f);

    /// <summary>The free store's part, and what stands there for all others.</summary>
    public SceneObject Gift = null!, Bill = null!;

    public Label Title = null!, Notice = null!, GiftPrice = null!;
    public Label Price = null!, Credit = null!, RestText = null!, Rest = null!;
    public SceneObject TakeButton = null!, CancelButton = null!;
    public Label TakeText = null!, CancelText = null!;

    private float _besideTake;

    protected override void OnWake()
    {
        base.OnWake();
        _besideTake = CancelButton.LocalPosition.X;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Events, seasons and the day's offers end there: what was chosen before would be paid for and be of no use.
        Listen(SecondTicker.NewDay, _ =>
        {
            if (PopupStageManager.isTop(PopupUIStage)) OnClickBtnBack();
        });
    }

    /// <summary>For 0 cents it is a gift.</summary>
    public PopupPurchase Fill(string price, int cents)
    {
        var (isGift, rest) = (cents == 0, HouseCredit.Balance - cents);
        (Gift.Active, Bill.Active) = (isGift, !isGift);
        (GiftPrice.Text, Price.Text, Credit.Text, Rest.Text) = (price, price, HouseCredit.Text(HouseCredit.Balance), HouseCredit.Text(Math.Abs(rest)));
        (Title.Term, TakeText.Term) = isGift ? (ScriptTerms.store_title, ScriptTerms.store_take) : (ScriptTerms.house_credit, ScriptTerms.buy);
        (RestText.Term, RestText.Tint, Rest.Tint) = rest >= 0
            ? (ScriptTerms.store_credit_left, Enough, Enough) : (ScriptTerms.store_credit_missing, Missing, Missing);
        Notice.Text = isGift ? ScriptLocalization.store_no_money : rest >= 0 ? ScriptLocalization.store_credit_only : HouseCredit.HowItGrows;
        TakeButton.Active = isGift || rest >= 0;
        CancelText.Term = TakeButton.Active ? ScriptTerms.cancel : ScriptTerms.close;
        CancelButton.LocalPosition = CancelButton.LocalPosition with { X = TakeButton.Active ? _besideTake : 0 };
        return this;
    }

    public void Take()
    {
        if (!TakeButton.Active || !PopupStageManager.isTop(PopupUIStage)) return;
        Choose(PopupAnswer.Confirmed);
        OnClickBtnBack();
    }
}
