using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests.Meta;

public sealed class TicketOfferTests : LevelTest
{
    [Theory]
    [InlineData(5, 0)]
    [InlineData(13, 1)]
    public void Nothing_is_offered_without_the_wheel_or_with_a_ticket_left(int level, int tickets) =>
        Assert.False(OfferAfterWin(level, tickets).button.Active);

    [Fact]
    public void The_result_leads_to_twelve_tickets_and_then_offers_no_more()
    {
        var offer = OfferAfterWin(13, 0);
        Assert.True(offer.button.Active);
        offer.OnClick();
        World.Run(1);
        var popup = Assert.IsType<PopupPushTicket>(PopupStack.Peek());
        popup.Btn_InApp_Ticket();
        World.Run(1);
        Assert.IsType<PopupPurchase>(PopupStack.Peek()).Take();
        World.Run(1);
        Assert.Equal((12, false), (OrrinCacheGame.GetSpinTickets(), popup.buttonBuyObj.Active));

        popup.OnClickBtnBack();
        World.Run(1);
        Assert.Equal((typeof(PopupGameComplete), false), (PopupStageManager.Current, offer.button.Active));
    }

    private static TicketOffer OfferAfterWin(int bestLevel, int tickets)
    {
        CacheGame.SetMaxLevel(Normal, bestLevel);
        OrrinCacheGame.SetSpinTickets(tickets);
        Open();
        GoOnline();
        _ = IAPCallbackManager.Instance;
        Win();
        World.Run(12);
        return Assert.IsType<PopupGameComplete>(PopupStack.Peek()).Object.GetAll<TicketOffer>().Single();
    }
}
