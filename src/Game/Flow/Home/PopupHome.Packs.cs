using Simple;

namespace Quorvel.Game.Flow;

/// <summary>Turns the news of packs and events into icons and red dots.</summary>
public sealed partial class PopupHome
{
    private const string GeoPack = "GeoPack", SuprisePack = "SuprisePack";

    private static IAPPackManager Packs => IAPPackManager.Instance;

    /// <summary>Once there, the icon stays.</summary>
    private static void ShowSuprisePack()
    {
        if (Packs.listSupriseDaily.Count == 0) return;

        HomeOffers.Offer(SuprisePack);
        HomeOffers.SetDot(SuprisePack, new[] { Packs.listSupriseDaily, Packs.listSupriseWeekly, Packs.listSupriseMonthly }.Any(list => list is [{ buyNum: 1 }, ..]));
    }

    /// <summary>An offer that was bought over a level has left the list while there was no home to hear of it.</summary>
    private static void FollowGeoList() => ShowGeoPack(Packs.listGeoPack.FirstOrDefault());

    private static void ShowGeoPack(ItemShop? pack)
    {
        if (pack is { remainTime: > 0 }) HomeOffers.Offer(GeoPack, pack.remainTime, pack);
        else HomeOffers.Withdraw(GeoPack);
    }

    private void ListenToPacks()
    {
        Messenger.Subscribe<ItemShop?>(ShowGeoPack);
        Listen(MessageID.ON_UPDATE_PACK_DATA_FROM_SERVER, _ => FollowGeoList());
        Listen(MessageID.ON_UPDATE_SUPRISE_PACK, _ => ShowSuprisePack());
        Listen(MessageID.UPDATE_STATE_NOTICE_SUPRISE_PACK, _ => ShowSuprisePack());
        Listen(MessageID.NOTICE_7DAY_BTN, message => HomeOffers.SetDot(btn7Day.Object.Name, message.Data is true));
        Listen(MessageID.NOTICE_FIRST_PURCHASE, message => HomeOffers.SetDot(btnFirstPurchase.Object.Name, message.Data is true));
        Listen(EventName.DEACTIVE_EVENT_HOME, _ => WithdrawEvents());
        FollowGeoList();
    }

    private static void StopListeningToPacks() => Messenger.UnSubscribe<ItemShop?>(ShowGeoPack);

    private void WithdrawEvents()
    {
        SCFirstPurchase.sc = null;
        HomeOffers.Withdraw(btn7Day.Object.Name);
        HomeOffers.Withdraw(btnFirstPurchase.Object.Name);
    }
}
