using Simple;

namespace Quorvel.Game.Meta;

/// <summary>Turns the news of packs and events into home's icons and red dots, also while the map has taken its place.</summary>
public sealed class HomePacks : Behaviour
{
    private const string GeoPack = "GeoPack", SuprisePack = "SuprisePack";

    private static IAPPackManager Packs => IAPPackManager.Instance;

    protected override void OnWake()
    {
        Messenger.Subscribe<ItemShop?>(ShowGeoPack);
        Listen(MessageID.ON_UPDATE_PACK_DATA_FROM_SERVER, _ => FollowGeoList());
        Listen(MessageID.ON_OPEN_DOOR_COMPLETE, _ => ShowSuprisePack());
        Listen(MessageID.ON_UPDATE_SUPRISE_PACK, _ => ShowSuprisePack());
        Listen(MessageID.UPDATE_STATE_NOTICE_SUPRISE_PACK, _ => ShowSuprisePack());
        foreach (var news in Clips.News) Listen(news, _ => ShowSuprisePack());
        Listen(WrapperEvent7Days.Notice, message => HomeOffers.SetDot(WrapperEvent7Days.Offer, message.Data));
        Listen(EventName.DEACTIVE_EVENT_HOME, _ => WithdrawEvents());
        Listen(nameof(EventName.SyncData.SyncFromServerToClient), _ => ForgetOldOffers());
        FollowGeoList();
    }

    protected override void OnDestroy() => Messenger.UnSubscribe<ItemShop?>(ShowGeoPack);

    /// <summary>Once there, the icon stays.</summary>
    private static void ShowSuprisePack()
    {
        if (Packs.listSupriseDaily.Count == 0) return;

        HomeOffers.Offer(SuprisePack);
        HomeOffers.SetDot(SuprisePack, SurprisePeriod.All.Any(period => period.Calls));
    }

    /// <summary>An offer that was bought over a level has left the list while there was no home to hear of it.</summary>
    private static void FollowGeoList() => ShowGeoPack(Packs.listGeoPack.FirstOrDefault());

    private static void ShowGeoPack(ItemShop? pack)
    {
        if (pack is { remainTime: > 0 }) HomeOffers.Offer(GeoPack, pack.remainTime, pack, () => HouseStore.Affords(pack.productID));
        else HomeOffers.Withdraw(GeoPack);
    }

    /// <summary>They were made for the save that the server's copy has replaced. Who is signed in to the social network gets them with its answer.</summary>
    private static void ForgetOldOffers()
    {
        if (CachePvp.facebookUser == null) Packs.ClearUpgradeEvolvePacks();
    }

    private static void WithdrawEvents()
    {
        SCFirstPurchase.sc = null;
        HomeOffers.Withdraw(WrapperEvent7Days.Offer);
        HomeOffers.Withdraw(WrapperFirstPurchase.Entry);
    }
}
