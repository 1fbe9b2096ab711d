namespace Quorvel.Game.Meta;

/// <summary>Asks for an upgrade or evolve pack.</summary>
public sealed class CSSendIAPTriggerData : CSMessage
{
    public string key, rewardString;
    public long remainTime;
    public string why;

    /// <summary>The offer takes the place of whatever the hangar would have said.</summary>
    public CSSendIAPTriggerData(string key, string rewardString, long remainTime, string why)
    {
        this.key = key;
        this.rewardString = rewardString;
        this.remainTime = remainTime;
        this.why = why;
        IAPTriggerEventSystem.Instance.onTriggerFail = IAPTriggerEventSystem.Nothing;
        if (ShopDataKey.isUpgradePack(key)) SCSendIAPTriggerData.received_upgrade_packed = false;
    }

    public override string GetEvent() => Net.Events.SEND_IAP_TRIGGER_DATA;
}

/// <summary>The server's answer. Its offer is shown when it also comes in the list of all offers.</summary>
public sealed class SCSendIAPTriggerData : SCMessage
{
    public const string popup_vip_pack = "popup_vip_pack", popup_starter_pack = "popup_starter_pack", popup_evolve_success = "popup_evolve_success";

    private const double SecondsOfPatience = 5, SecondsAfterReply = 0.5;
    private const int MostThirdPacksInDay = 2;

    private static readonly PerRun<double> AwaitedUntil = new(() => 0);

    public ItemShop? itemShop;
    public string? why;

    /// <summary>False while an upgrade pack is awaited. A request can get lost, so the wait ends by itself.</summary>
    public static bool received_upgrade_packed
    {
        get => Time.RealNow >= AwaitedUntil.Value;
        set => AwaitedUntil.Value = value ? 0 : Time.RealNow + SecondsOfPatience;
    }

    public override string GetEvent() => Net.Events.SEND_IAP_TRIGGER_DATA;

    public override void OnData()
    {
        if (itemShop != null) Count(itemShop.key);
        if (itemShop == null || ShopDataKey.isUpgradePack(itemShop.key)) AwaitedUntil.Value = Math.Min(AwaitedUntil.Value, Time.RealNow + SecondsAfterReply);
        if (itemShop?.IsActive() != true || why is popup_vip_pack or popup_starter_pack || status != SUCCESS) return;

        if (why == popup_evolve_success) PopupEvolveSuccess.itemshop = itemShop;
        var isOneTooMany = itemShop.key.Contains(ShopDataKey.upgrade_3, StringComparison.Ordinal)
            && WexoCacheGame.GetTimeGetUpgradePack3InDay() > MostThirdPacksInDay;
        if (ShopDataKey.isUpgradePack(itemShop.key) && !isOneTooMany) Keep(itemShop, PopupUpgradePack.cachedItemShops);
        if (ShopDataKey.isEvolvePack(itemShop.key)) Keep(itemShop, PopupEvolvePack.cachedItemShops);
    }

    private static void Count(string key)
    {
        Prefs.SetInt("last_upgrade0_evolve1_trigger", key.Contains("upgrade", StringComparison.Ordinal) ? 0 : 1);
        if (key == ShopDataKey.big_upgrade_3) WexoCacheGame.SetTimeGetUpgradePack3InDay(WexoCacheGame.GetTimeGetUpgradePack3InDay() + 1);
    }

    private static void Keep(ItemShop offer, List<ItemShop> cache)
    {
        if (!cache.Exists(offer.GivesSameAs)) cache.Add(offer);
    }
}

/// <summary>Asks for a pack with the ship, drone or wing that the player is about to try.</summary>
public sealed class CSTriggerUnlockAircraft : CSMessage
{
    public string key = "", productID = "";
    public RewardInfo? rewardInfo;
    public long remainTime;
    public string data = ShopDataKey.unlock_aircraft_pack;

    public override string GetEvent() => Net.Events.SEND_TRIGGER_UNLOCK_AIRCRAFT;
}

public sealed class SCTriggerUnlockAircraft : SCMessage
{
    public ItemShop? itemShop;

    public override string GetEvent() => Net.Events.SEND_TRIGGER_UNLOCK_AIRCRAFT;

    public override void OnData()
    {
        if (itemShop == null) return;
        IAPPackManager.Instance.listUnlock.Add(itemShop);
        Messages.Send(MessageID.ON_UPDATE_PACK_DATA_FROM_SERVER);
    }
}
