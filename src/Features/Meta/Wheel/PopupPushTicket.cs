/*
 * Sells a fixed number of wheel tickets through the store, and offers them on a level's result.
 * The offer's button opens the popup, the popup places the order, and the order's callback grants
 * the tickets and reports them. When the popup closes, the button checks again whether it is still
 * needed.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>Sells tickets for the wheel after a level.</summary>
public sealed partial class PopupPushTicket : BasePopup<PopupPushTicket>
{
    public const int numTicket_Add = LuckyWheel.TicketsOfProduct;

    public SceneObject buttonBuyObj = null!;
    public Label lPrice_TicketPack = null!, lTickets = null!;

    protected override void OnStart() => (lPrice_TicketPack.Text, lTickets.Text) = (YarroUtils.GetIapLocalizedPrice(LuckyWheel.Product),
        ScriptLocalization.count_tickets.WithNumber(numTicket_Add));

    public override IEnumerator OnShowPopup()
    {
        SoundManager.PlayShowPopup();
        return fadeEffect.FadeIn;
    }

    public override IEnumerator OnHidePopup() => fadeEffect.FadeOut;

    public void Btn_InApp_Ticket()
    {
        if (!PopupStageManager.isWaiting)
            StoreOrder.Place(this, OnPurchaseSuccessed, LuckyWheel.Product, nameof(IAPCallbackManager.WherePurchase.push_server), "", "");
    }

    public void OnPurchaseSuccessed(string? product, string transaction)
    {
        // A purchase of some other product ends here and adds no tickets.
        if (product != LuckyWheel.Product) return;
        OrrinCacheGame.AddSpinTickets(numTicket_Add, Why_SourceSink.LuckyWheel, Where_SourceSink.BuyItem, sendUpdate: true, $"IAP_Buy pack : {product}");
        // The tickets are granted by now. The button may be gone when the store answers, hence the
        // check.
        if (buttonBuyObj.Alive()) buttonBuyObj.Active = false;
        PackSeller.TellReceived(" +" + ScriptLocalization.count_tickets.WithNumber(numTicket_Add));
    }
}

/// <summary>Leads from a level's result to the tickets, for a player who has the wheel and none left.</summary>
public sealed class TicketOffer : Behaviour
{
    public SceneObject button = null!;

    protected override void OnEnable() => Show();

    public void OnClick()
    {
        // Show runs again once the popup closes, so a purchase that leaves more than zero tickets
        // hides the button.
        if (!PopupStageManager.isWaiting) InGameUIManager.Instance?.PopupPushTicketLuckyPack?.WhenClosed(_ => Show()).ShowPopup();
    }

    private void Show()
    {
        if (button.Alive())
            button.Active = Gates.Wheel.IsOpen && OrrinCacheGame.GetSpinTickets() == 0 && PackSeller.HasStore;
    }
}
