/*
 * Offers the lunar pack for a time that the server tells, and sells it once. SCLunarIOS starts the
 * countdown, from which the popup reads its seconds, and offers the icon on the home screen if the
 * saved count is 0. A tap starts the sale, Retire writes the count and withdraws the icon, and
 * OnPurchaseSucceed tells the server, pays and redraws. The count under CountKey is what blocks a
 * second purchase.
 */
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>The lunar pack can be had for so long.</summary>
public sealed class SCLunarIOS : SCMessage
{
    public const string Countdown = "end_in_ios_pack", Icon = "IOSLunar";

    public long timeRemain;

    public override string GetEvent() => Net.Events.IOS_PACK_LNY;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        Center.Instance.GetOrCreate<ScheduleManager>()!.AddOverride(Countdown, timeRemain, left => left < 1, left => timeRemain = left);
        if (PopupIOSLunarPack.GetIntTimeIOSPack() == 0) HomeOffers.Offer(Icon, timeRemain, suits: PopupIOSLunarPack.IsWithinReach);
        Messenger.Send(this);
    }
}

/// <summary>The lunar pack was taken.</summary>
public sealed class CSLunarIOS : CSMessage
{
    public override string GetEvent() => Net.Events.IOS_PACK_LNY;
}

/// <summary>The lunar new year's pack: once for each player, and one in a hundred holds a pilot.</summary>
public sealed class PopupIOSLunarPack : PackPopup<PopupIOSLunarPack>
{
    public const string Key = price + "_Lunar_Pack_Only_IOS";
    public const int ratioRewardBonus = 1;

    private const string price = "inapp_event_50_usd", CountKey = "TimeIOSPack";
    /// <summary>
    /// SetIntTimeIOSPack writes 1 and does not add, so a limit above 1 would never be reached.
    /// </summary>
    private const int MaxTime = 1;

    private static readonly List<RewardInfo> RewardInfos = [new(ItemTypeEnum.Gem, 13125), new(ItemTypeEnum.Gold, 437500), new(ItemTypeEnum.Energy, 218750)];
    private static readonly RewardInfo RewardInfoBonus = new(ItemTypeEnum.Random5StarPilot, 1);

    public UIItemAdapter[] uiItemAdapters = [];

    /// <summary>
    /// Gives 0 until SCLunarIOS has started the countdown.
    /// </summary>
    protected override long SecondsLeft => Center.Instance.Get<ScheduleManager>()?.Get(SCLunarIOS.Countdown)?.tick ?? 0;

    public static bool IsWithinReach() => HouseStore.Affords(price);

    public static int GetIntTimeIOSPack() => AntiCheat.GetInt(CountKey);

    public static void SetIntTimeIOSPack() => AntiCheat.SetInt(CountKey, 1);

    protected override void OnEnable()
    {
        base.OnEnable();
        InitItem();
    }

    public void OnClickBuyPack()
    {
        if (GetIntTimeIOSPack() < MaxTime) Sell(price, "Lunar_Pack_Only_IOS_" + price, price, Key, Key);
        else if (!PopupStageManager.isWaiting) Notifier.Tell(EventScreens.LimitText, clickSuccess: false);
    }

    protected override void Retire()
    {
        SetIntTimeIOSPack();
        HomeOffers.Withdraw(SCLunarIOS.Icon);
    }

    protected override void OnPurchaseSucceed(string productName, string transitionID)
    {
        new CSLunarIOS().Send(false);
        ClaimReward();
        UpdateUI();
    }

    private void InitItem()
    {
        View.Price.Show(price);
        // The pilot is shown to everybody, though ClaimReward pays it by chance.
        PackGood.Show(uiItemAdapters, [.. RewardInfos, RewardInfoBonus]);
        UpdateUI();
        Bound();
    }

    /// <summary>
    /// Changes just the picture; the tap checks the count for itself.
    /// </summary>
    private void UpdateUI() => View.btnBuy.Sprite = GetIntTimeIOSPack() < MaxTime ? "UI5_GeneralP_btn_1" : "UI5_GeneralP_btn_0";

    private void ClaimReward()
    {
        CustomWhy_SourceSink.AddCustom(Why_SourceSink.LNY_PACK_IOS_ONLY, "");
        // With the ratio at 1 a draw of 1 wins; a ratio of 5 would let 1 to 5 win.
        var isLucky = Rng.Play.Range(1, 101) <= ratioRewardBonus;
        // The lucky case builds a new list, so the shared RewardInfos does not grow.
        this.ClaimManyReward(isLucky ? [.. RewardInfos, RewardInfoBonus] : RewardInfos, Why_SourceSink.LNY_PACK_IOS_ONLY, Where_SourceSink.BuyIAP,
            "IAP_BuyPack");
    }
}
