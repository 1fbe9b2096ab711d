/*
 * Shows the welcome gifts and pays them out, and runs the button of the paying videos. Take stores
 * the gifts through GetReward and says whether the popup may open; GetRewardConfirm then grants
 * them if they are still due and starts Close. The fields promotions, why, where and clickConfirm
 * carry one showing from GetReward to the grant, so GetReward has to come first. PanelBtnVideoGift
 * works apart from this and redraws itself each second.
 */
using System.Collections;

namespace Quorvel.Game.Events;

/// <summary>Up to three gifts for a new player, given once.</summary>
public sealed class PopupWelcomeGift : BasePopup<PopupWelcomeGift>, ITakesData, IConfirm
{
    private const int GiftDrone = 3, GiftWing = 1, GemsForDrone = 800, GemsForWing = 450;
    private const float Spacing = 150, SecondsToClose = 1.5f;

    public ClaimSlot[] Slots = [];

    /// <summary>Says from which level on a wing flies, while it can't yet.</summary>
    public Label Wings = null!;

    private IReadOnlyList<KeyValueItem>? promotions;
    private Why_SourceSink why = Why_SourceSink.GiftCode;
    private Where_SourceSink where = Where_SourceSink.Unknown;
    private bool clickConfirm;

    /// <summary>
    /// Data of another type becomes null and gives false, as does a gift that has been claimed
    /// before.
    /// </summary>
    public bool Take(object? data)
    {
        GetReward(data as IReadOnlyList<KeyValueItem>, Why_SourceSink.StartVip, Where_SourceSink.StartGame);
        return promotions != null && !RuvoCacheGame.IsClaimWelcomeGift();
    }

    /// <param name="gifts">Ships, drones and wings are counted from 0.</param>
    public void GetReward(IReadOnlyList<KeyValueItem>? gifts, Why_SourceSink reason, Where_SourceSink place)
    {
        promotions = gifts;
        why = reason;
        where = place;
        clickConfirm = false;
        var hasEarlyWing = !WingShelf.AreFlying && gifts?.Any(gift => gift.key == (int)ItemTypeEnum.Wing) == true;
        Wings.Text = hasEarlyWing ? ScriptLocalization.wing.Caption() + Gates.Wing.Words : "";
        var count = Math.Min(gifts?.Count ?? 0, Slots.Length);
        // Centres the row around 0: three gifts stand at -150, 0 and 150, two at -75 and 75. Slots
        // without a gift are hidden.
        for (var i = 0; i < Slots.Length; i++)
            if (Slots[i].Object.Active = i < count) Slots[i].Show(gifts![i], new((i - (count - 1) / 2f) * Spacing, 0));
    }

    public void GetRewardConfirm()
    {
        // A second tap during the closing delay must not grant again; GetReward lifts the lock.
        if (clickConfirm) return;
        clickConfirm = true;
        if (why == Why_SourceSink.GiftCode) why = Why_SourceSink.Pvp;
        var isDue = promotions is { Count: > 0 } && !RuvoCacheGame.IsClaimWelcomeGift();
        if (isDue) Grant(promotions!);
        Run(Close(isDue ? SecondsToClose : 0));
    }

    public void Confirm() => GetRewardConfirm();

    /// <summary>
    /// Keys in the gaps, such as 8 or 33 to 36, are left out of the claim.
    /// </summary>
    private static bool IsGift(int key) => key is (>= 1 and <= 7) or (>= 9 and <= 32) or (>= 37 and <= 39) or 44 or (>= 48 and <= 53);

    /// <summary>
    /// If drone 3 is already owned, a drone gift becomes 800 gems; with wing 1 owned, a wing gift
    /// becomes 450.
    /// </summary>
    private static IReward RewardOf(KeyValueItem item) => (ItemTypeEnum)item.key switch
    {
        ItemTypeEnum.Drone when CacheGame.GetWingManIsUnlocked(GiftDrone) == 1 => new RewardInfo(ItemTypeEnum.Gem, GemsForDrone),
        ItemTypeEnum.Wing when CacheGame.GetWingIsUnlocked(GiftWing) == 1 => new RewardInfo(ItemTypeEnum.Gem, GemsForWing),
        _ => ServerReward.UnitOf(item) ?? (IReward)item,
    };

    private void Grant(IReadOnlyList<KeyValueItem> gifts)
    {
        // Two gifts of one key, worth 10 and 20, become a single claim of 30.
        var sums = gifts.GroupBy(gift => gift.key, (key, same) => new KeyValueItem(key, same.Sum(gift => gift.value))).ToList();
        // Rewards and the claimed flag go into one write, so that neither is saved without the
        // other.
        Prefs.Together(() =>
        {
            new BaseCollector().Claim(sums.Where(sum => IsGift(sum.key)).Select(RewardOf).ToList(), GetType(), where, why);
            RuvoCacheGame.SetClaimWelcomeGift();
        });
        foreach (var sum in sums) Messages.Send(MessageID.ON_REWARD_SUCCESSED, sum.value, this, recipient: sum.key);
        foreach (var slot in Slots.Take(gifts.Count)) slot.FlyAway();
        (CachePvp.isForceUpdate, GameContext.isInGameCampaign) = (false, false);
        PvpUtil.SendUpdatePlayer($"{why}", $"{where}");
    }

    private IEnumerator Close(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        // Another popup may have opened above this one meanwhile; going back waits until it is
        // gone.
        yield return Wait.Until(() => PopupStageManager.isTop(typeof(PopupWelcomeGift)));
        OnClickBtnBack();
    }
}

/// <summary>The button of the videos that pay: it glows while the next is ready, and counts down to it.</summary>
public sealed class PanelBtnVideoGift : Behaviour
{
    private const int LastLevelWithoutGlow = 4;

    public SceneObject fxBtnVideo = null!;
    public SceneObject? sBgTime;
    public Label lTimeToView = null!;

    private int numUseHourlyRewardMax = 5;

    protected override void OnEnable()
    {
        numUseHourlyRewardMax = CachePvp.sCClientConfig.videoTopMaxShownADay;
        sBgTime?.Active = false;
        UpdateEverySecond();
        Repeat(1, UpdateEverySecond, clock: Clock.Real);
    }

    public static bool CanRewardNow() => VideoOffer.Random.CanRewardNow && OrrinCacheGame.GetNextTimeReward() <= WallClock.Now;

    public void UpdateEverySecond()
    {
        // All offers come anew at their reset, whatever time was noted.
        var reset = TimeSpan.FromSeconds(VideoOffer.SecondsToReset);
        var (isSpent, left) = (CacheGame.GetNumUseHourlyRewardOneDay() >= numUseHourlyRewardMax, OrrinCacheGame.GetNextTimeReward() - WallClock.Now);
        // A noted time 5 hours away is cut to 2 when the reset comes in 2.
        if (left > reset || !VideoOffer.Random.CanRewardNow) left = reset;
        fxBtnVideo.Active = !isSpent && CanRewardNow() && HomeWays.BestLevel > LastLevelWithoutGlow;
        // 3725 seconds read 1:02:05, and 65 seconds 01:05.
        lTimeToView.Text = isSpent ? " n/a" : CanRewardNow() ? ""
            : (left.TotalHours >= 1 ? $"{(int)left.TotalHours}:" : "") + $"{left.Minutes:00}:{left.Seconds:00}";
    }

    public void bVideoTop()
    {
        if (!PopupStageManager.isWaiting && Gates.Videos.Asks()) HomeWays.Show(nameof(PopupSpecialVideoReward));
    }
}
