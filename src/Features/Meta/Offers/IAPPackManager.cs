using Simple;

namespace Quorvel.Game.Meta;

/// <summary>Holds the offers that the server has made, and counts them down. Nothing of it is saved.</summary>
public sealed partial class IAPPackManager : MorvaneGame.Tools.PersistentSingleton<IAPPackManager>
{
    private const int LevelOfOldPlayers = 35;

    private List<IAPPackInfo>? _listPack;

    /// <summary>One entry for each row of the pack table. Made late: the manager is there before the tables are.</summary>
    public IReadOnlyList<IAPPackInfo> ListPackInfo =>
        _listPack ??= [.. Enumerable.Range(0, IAPPackSheetSource.GetDictionary().Count).Select(row => new IAPPackInfo(IAPPackSheetSource.Get(row)))];

    /// <summary>The starter, VIP, premium and royalty packs.</summary>
    public List<ItemShop> quorvelPack { get; set; } = [];
    public List<ItemShop> listDailyPack { get; set; } = [];
    public List<ItemShop> listDailyPackFree { get; set; } = [];
    public List<ItemShop> listUpgrade { get; set; } = [];
    public List<ItemShop> listEvolve { get; set; } = [];
    public List<ItemShop> tier2Pack { get; set; } = [];
    public List<ItemShop> listUnlock { get; set; } = [];
    public Dictionary<TypeEvent, List<ItemShop>> dictEventPack { get; } = [];
    public List<ItemShop> packSupportGold { get; set; } = [];
    public List<ItemShop> packSupportGem { get; set; } = [];
    public List<ItemShop> packSupportEnergy { get; set; } = [];
    public List<ItemShop> listShopUnlockWord { get; set; } = [];
    public List<ItemShop> listSupriseDaily { get; set; } = [];
    public List<ItemShop> listSupriseWeekly { get; set; } = [];
    public List<ItemShop> listSupriseMonthly { get; set; } = [];
    public List<ItemShop> listCardPack { get; set; } = [];
    public List<ItemShop> listGeoPack { get; set; } = [];

    /// <summary>What bubble and carousel choose from, beside the rows of the table.</summary>
    public IEnumerable<ItemShop> Advertised =>
        [.. quorvelPack, .. listEvolve, .. listUpgrade, .. dictEventPack.Values.SelectMany(list => list).OfType<ItemShop>(), .. tier2Pack.Take(1)];

    /// <summary>
    /// One of the day's two boxes, the silver and the gold one, can be opened now. The report of an opening can get lost, so the save counts too.
    /// </summary>
    public bool HasFreeBox => IsFree(0, AnticheatCache.GetStatusSilverBoxDailyPack()) || IsFree(1, AnticheatCache.GetStatusGoldBoxDailyPack());

    /// <summary>The gold one takes a clip.</summary>
    public static bool CanOpenBox(bool isSilver) => isSilver ? NetworkUtil.HasServer : Clips.Within(1, alsoForMembers: false) > 0;

    /// <summary>Of an offer's two places in a list, the one that counts for this player.</summary>
    public static float PriorityOf(float forNew, float forOld) => CacheGame.GetMaxLevel3Difficult() < LevelOfOldPlayers ? forNew : forOld;

    private bool IsFree(int place, int status) =>
        status != 1 && listDailyPackFree.ElementAtOrDefault(place) is { } box && box.buyNum != 1 && CanOpenBox(isSilver: place == 0);

    protected override void OnWake()
    {
        base.OnWake();
        if (!_enabled) return;
        Listen(SCIAPPackTrigger.News, message => OnIapPackTrigger(message.Data));
        Listen(MessageID.ON_UPDATE_PACK_DATA_FROM_SERVER, _ => TellHome());
    }

    /// <summary>The running offer of the main list with that key.</summary>
    public ItemShop? ActivePack(string key) => quorvelPack.Find(offer => offer.key == key && offer.IsActive());

    public IAPPackInfo? GetPackInfoByProductID(string productID) => ListPackInfo.FirstOrDefault(pack => pack.ProductID == productID);

    public void PushEventPack(TypeEvent type, List<ItemShop> list)
    {
        dictEventPack[type] = list;
        CountAnew();
    }

    public void ClearUpgradeEvolvePacks()
    {
        (listUpgrade, listEvolve) = ([], []);
        Messages.Send(MessageID.ON_UPDATE_PACK_DATA_FROM_SERVER);
    }

    /// <summary>For whoever has filled one of the lists: the countdown runs, and all who show offers hear of it.</summary>
    public void CountAnew()
    {
        Center.Instance.GetOrCreate<ScheduleManager>()!.AddOverride(nameof(IAPPackManager), long.MaxValue, null, _ => CountDown());
        Messages.Send(MessageID.ON_UPDATE_PACK_DATA_FROM_SERVER);
    }

    private static List<ItemShop> Newer(List<ItemShop>? told, List<ItemShop> held) => told is { Count: > 0 } ? told : held;

    private static void TellHome(string name, List<ItemShop> offers)
    {
        if (offers.Find(offer => offer.IsActive()) is { } running) HomeOffers.Offer(name, running.remainTime, running);
        else HomeOffers.Withdraw(name);
    }

    private void TellHome()
    {
        TellHome("UpgradePack", listUpgrade);
        TellHome("EvolvePack", listEvolve);
    }

    private void OnIapPackTrigger(SCIAPPackTrigger told)
    {
        if (told.status != SCMessage.SUCCESS)
        {
            Notifier.Tell(told.message ?? "", clickSuccess: false, 1.6f);
            return;
        }

        (quorvelPack, tier2Pack, listUnlock) = (Newer(told.quorvelPack, quorvelPack), Newer(told.tier2Pack, tier2Pack), Newer(told.unlockPack, listUnlock));
        (listUpgrade, listEvolve) = (Newer(told.upgradePack, listUpgrade), Newer(told.evolvePack, listEvolve));
        (listDailyPack, listDailyPackFree) = (Newer(told.dailyPack, listDailyPack), Newer(told.dailyPackFree, listDailyPackFree));
        if (told.dailyPack is [var first, ..]) TimeCountdownManager.Instance.InitCountDown(CountDownType.DailyPack, first.remainTime);
        if (told.dailyPackFree is { Count: > 0 }) Messages.Send(MessageID.ON_UPDATE_NOTICE_SHOP, null);
        foreach (var (pack, info) in ListPackInfo.Zip(told.packInfo ?? []))
            if (info != null) pack.SetPackServerInfo(info);
        CountAnew();
    }

    private void CountDown()
    {
        foreach (var pack in ListPackInfo) pack.SetReMainTime((pack.ServerInfo?.remainTime ?? 0) - 1);
        foreach (var offer in (ItemShop[])[.. Advertised, .. listUnlock, .. listGeoPack])
        {
            // Or it would stay on sale for good, by its duration.
            if (offer.remainTime == 1) offer.active = 0;
            offer.SetReMainTime(offer.remainTime - 1);
        }
    }
}

/// <summary>The offers were another player's.</summary>
public sealed class PackMemory : IAccountMemory
{
    public void Forget() => IAPPackManager.Instance.Object.DestroyNow();
}
