using Simple;

namespace Quorvel.Game.Flow;

/// <summary>Turns the news of packs and events into icons and red dots.</summary>
public sealed partial class PopupHome
{
    private const string GeoPack = "GeoPack";

    private static void ShowGeoPack(ItemShop? pack)
    {
        if (pack is { remainTime: > 0 }) HomeOffers.Offer(GeoPack, pack.remainTime, pack);
        else HomeOffers.Withdraw(GeoPack);
    }

    private void ListenToPacks()
    {
        Messenger.Subscribe<ItemShop?>(ShowGeoPack);
        Listen("M_notice7Day", message => HomeOffers.SetDot(btn7Day.Object.Name, message.Data is true));
        Listen("M_noticeFirstPurchase", message => HomeOffers.SetDot(btnFirstPurchase.Object.Name, message.Data is true));
        Listen(EventName.DEACTIVE_EVENT_HOME, _ => WithdrawEvents());
    }

    private static void StopListeningToPacks() => Messenger.UnSubscribe<ItemShop?>(ShowGeoPack);

    private void WithdrawEvents()
    {
        HomeOffers.Withdraw(btn7Day.Object.Name);
        HomeOffers.Withdraw(btnFirstPurchase.Object.Name);
    }
}
