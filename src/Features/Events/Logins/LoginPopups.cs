/*
 * Shows two gift calendars, the newcomer's seven days and the month's thirty, and turns presses
 * into claims on SevenDayLogin and ThirtyDayLogin, which read and write the stored state. The
 * popups themselves keep little more than a lock on their buttons. A press passes its checks, goes
 * straight to the claim or through a video first, and ends in a repaint that reads the stored
 * state anew and frees the lock. Today's visit must be counted before the seven cells are painted,
 * and a day that begins while the popup is enabled repeats both steps.
 */
using System.Collections;

namespace Quorvel.Game.Events;

/// <summary>A calendar of gifts.</summary>
public abstract class LoginPopup<T> : BasePopup<T>, IShowAds, ICastReward where T : LoginPopup<T>
{
    protected static bool IsMember => Clips.AreWaived;

    /// <summary>
    /// The connection is asked for last, so a press that is refused for another reason never
    /// reaches that check.
    /// </summary>
    protected static bool MayClaim(RewardConfigManager.Where place) =>
        !PopupStageManager.isWaiting && CachePvp.rewardConfigManager.isClaimEnable(place)
        && NetworkUtil.IsConnectionAvailable(NetworkUtil.notify_type.connect2_perform_action, ignoreByRemoteConfig: true);

    /// <summary>The second call comes also when there is nothing to watch.</summary>
    protected static void PlayVideo(Action rewarded, Action closed)
    {
        // A false answer from Offer means that closed is called here. Both popups free their
        // buttons in that callback, so without it a refused offer would leave them locked.
        if (!QvAdsManager.Instance.Offer(LocationClickVideo.Video_30DaysLogin, LocationClickInterstitial.Video_30DaysLogin, rewarded, closed,
            QvAdsManager.ShortRefusal)) closed();
    }
}

/// <summary>The gifts of a newcomer's first seven days.</summary>
public sealed partial class Popup7DaysLogin : LoginPopup<Popup7DaysLogin>, IConfirm
{
    private const float SecondsBetweenCells = 0.05f;

    public DLItem7[] lsItem = [];
    public SceneObject claimEnable = null!, claimDisable = null!;
    public TweenScale tweenClaim = null!;
    public Label about = null!;

    /// <summary>
    /// True from Begin until the next RefreshBtn, so a second press cannot start another claim
    /// while a video is on its way.
    /// </summary>
    private bool on_claim;

    /// <summary>
    /// Static, so it holds for the class and not for one instance; ShowPopup does nothing while it
    /// is true.
    /// </summary>
    public static bool isShowed { get; private set; }

    /// <summary>0 when none waits.</summary>
    private static int FirstOpenDay => SevenDayLogin.OpenDays.FirstOrDefault();

    // A gift that is claimed after midnight would else count as the new day's visit.
    protected override void OnEnable() => Listen(SecondTicker.NewDay, _ => SetDataStartPopup());

    /// <summary>
    /// Clears the flag also when the popup is disabled without its hide routine having run;
    /// otherwise ShowPopup would go on refusing.
    /// </summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        isShowed = false;
    }

    public static bool IsClaimAllGifts() => WexoCacheGame.IsClaimAllGifts7DayLogin();

    public static void CheckClaimedAllGift()
    {
        if (IsClaimAllGifts()) QuorvelFirebaseLogger.FinishDailyLogin7Days();
    }

    public override void ShowPopup()
    {
        if (!isShowed) base.ShowPopup();
    }

    public override IEnumerator OnShowPopup()
    {
        (WexoCacheGame.LastDayShowLogin, isShowed) = (CachePvp.dateTime.Day, true);
        foreach (var (i, cell) in lsItem.Index()) cell.Appear(i * SecondsBetweenCells);
        // Runs at once and not as a step of the returned routine, so the cells are filled before
        // the base's showing begins.
        SetDataStartPopup();
        return base.OnShowPopup();
    }

    public override IEnumerator OnHidePopup()
    {
        // This method is an iterator: the flag falls when the routine takes its first step, not
        // when the method is called.
        isShowed = false;
        Messages.Send(MessageID.ON_UPDATE_BTN_7DAYLOGIN);
        yield return null;
        yield return base.OnHidePopup();
    }

    public void SetDataStartPopup()
    {
        // Must come first, since the two calls after it read the statuses that it may change:
        // today's day turns from locked to open here.
        SetNewDataLogin();
        ShowDataInAllDay();
        RefreshBtn();
    }

    public static void SetNewDataLogin() => SevenDayLogin.CountToday();

    public void ShowDataInAllDay()
    {
        // Cell i stands for day i + 1. Refresh brings each cell back to its plain look, which a
        // locked day keeps; a claimed day is then disabled and an open one enabled and
        // highlighted.
        foreach (var (i, cell) in lsItem.Index())
        {
            var status = CacheGame.GetStatusClaimDailyLogin(i + 1);
            cell.Set(SevenDayLogin.RewardOf(i + 1), i + 1).Refresh();
            if (status == SevenDayLogin.Claimed) cell.Disable();
            if (status != SevenDayLogin.Open) continue;
            cell.Enable();
            cell.HighLight(0.2f, 1);
        }
        // Who owns the ship gets its cards.
        about.Term = SevenDayLogin.RewardOf(SevenDayLogin.Days) is RewardInfo ? ScriptTerms.msg_daily_login : ScriptTerms.msg_seven_day_login;
        tweenClaim.Restart();
    }

    public void RefreshBtn()
    {
        // With days 2 and 3 open this is 2, so the oldest gift is highlighted anew and is the one
        // that a claim takes. With none open it is 0, and the index day - 1 must not be used.
        var day = FirstOpenDay;
        (on_claim, claimEnable.Active, claimDisable.Active) = (false, day > 0, day == 0);
        if (day > 0) lsItem[day - 1].HighLight(0.75f, 1.02f);
    }

    public void Claim()
    {
        // Begin stands last because it takes the lock; a press that MayClaim refuses leaves the
        // button free.
        if (MayClaim(RewardConfigManager.Where.reward_daily_login7) && Begin()) GetReward();
    }

    public void Confirm()
    {
        if (FirstOpenDay > 0) Claim();
        else OnClickBtnBack();
    }

    /// <summary>The same gift for a video; a ship or a wing is not given so.</summary>
    public void ClaimX2()
    {
        // Days 4 and 7 give a wing and a ship, but cards to a player who owns them already, and
        // cards are a RewardInfo and pass. With no open day the first half is false and Begin
        // shows the refusal.
        if ((FirstOpenDay > 0 && SevenDayLogin.RewardOf(FirstOpenDay) is not RewardInfo) || !Begin()) return;
        if (IsMember) GetReward();
        else PlayVideo(OnReward, RefreshBtn);
    }

    public void OnReward() => GetReward();

    public void GetReward()
    {
        // The day is kept in a variable because the claim changes its status, after which
        // FirstOpenDay would name the next open day or 0.
        if (FirstOpenDay is > 0 and var day)
        {
            // The gift is worked out inside the callback, which SevenDayLogin.Claim runs before it
            // marks the day as claimed. Once marked, RewardOf would name the ship or wing itself
            // even to its owner, and no longer the cards.
            SevenDayLogin.Claim(day, () => this.ClaimOneReward(SevenDayLogin.RewardOf(day), Why_SourceSink.DailyLogin7, Where_SourceSink.Unknown));
            lsItem[day - 1].Disable();
            // Asked after the claim, so that the last of the seven gifts counts too.
            CheckClaimedAllGift();
        }
        RefreshBtn();
    }

    private bool Begin()
    {
        // Only an empty calendar is answered with a message; a press during a running claim is
        // dropped silently. Otherwise the lock is taken and true returned in one assignment.
        if (FirstOpenDay == 0) EventScreens.Refuse(ScriptLocalization.notifi_need_more_loginday);
        if (FirstOpenDay == 0 || on_claim) return false;
        return on_claim = true;
    }
}

/// <summary>The month's gifts; a video doubles the day's.</summary>
public sealed class Popup30DaysLogin : LoginPopup<Popup30DaysLogin>, IConfirm
{
    private const string DISABLE_SPRITE = "UI5_Btn_New_Simp_Grey", DISABLE_SPRITE_1 = "UI5_Btn_Arrow_Grey_2";
    private const string ENABLE_SPRITE_BLUE = "UI5_SelectLevel_Btn_Blue", ENABLE_SPRITE_YELLOW = "UI5_Btn_Arrow_Yellow_2";
    private const float SecondsBetweenCells = 0.012f;

    public Grid Days = null!;
    public SceneObject Cell = null!, fxRewardVideo = null!;
    public Label lBtnX2 = null!, about = null!;
    public Picture sClaim = null!, sX2Claim = null!;

    private List<DLItem7> lsItem = [];
    /// <summary>
    /// False while a video is offered or running. ShowDays and the closed callback set it back to
    /// true.
    /// </summary>
    private bool canClickButton = true;

    protected override void OnWake()
    {
        base.OnWake();
        lsItem = Days.Cells<DLItem7>(Cell, ThirtyDayLogin.Days);
    }

    protected override void OnEnable() => Listen(SecondTicker.NewDay, _ => ShowDays());

    public static bool IsTheSameDay() => !ThirtyDayLogin.IsDue;

    public override IEnumerator OnShowPopup()
    {
        lBtnX2.Text = "x2 " + ScriptLocalization.reward;
        foreach (var (i, cell) in lsItem.Index()) cell.Appear(i * SecondsBetweenCells);
        ShowDays();
        return base.OnShowPopup();
    }

    public override IEnumerator OnHidePopup()
    {
        fxRewardVideo.Active = false;
        return base.OnHidePopup();
    }

    public void OnClickBtnClaim()
    {
        if (MayTake(RewardConfigManager.Where.reward_daily_login30_free)) CollectReward(isVideo: false);
    }

    public void OnClickBtnVideoX2()
    {
        if (!MayTake(RewardConfigManager.Where.reward_daily_login30_x2video)) return;
        if (IsMember) this.ShowAds(CallBackFinishVideoAds, nameof(LocationClickVideo.Video_30DaysLogin));
        else
        {
            // The lock is taken before the call because PlayVideo may run the closed callback at
            // once; set afterwards, it would undo that release and stay.
            canClickButton = false;
            PlayVideo(CallBackFinishVideoAds, CallBackClosedVideoAds);
        }
    }

    /// <summary>Members have the double without a video.</summary>
    public void Confirm()
    {
        // Follows the state of the day: back when today's gift is taken, the double for members,
        // the single gift for others.
        if (IsTheSameDay()) OnClickBtnBack();
        else if (IsMember) OnClickBtnVideoX2();
        else OnClickBtnClaim();
    }

    public void CallBackFinishVideoAds() => CollectReward(isVideo: true);

    public void CallBackClosedVideoAds() => canClickButton = true;

    public void CollectReward(bool isVideo)
    {
        // Claim does nothing when today's gift is already taken, so a late callback pays nothing;
        // the repaint still frees the buttons.
        ThirtyDayLogin.Claim(isDoubled: isVideo);
        ShowDays();
    }

    private bool MayTake(RewardConfigManager.Where place)
    {
        if (!canClickButton || !MayClaim(place)) return false;
        // A locked button or a failed MayClaim has returned by now, so this message comes only for
        // a gift that was already taken today.
        if (IsTheSameDay()) EventScreens.Refuse(ScriptLocalization.popup_30_days_already_earned, 1.5f);
        return !IsTheSameDay();
    }

    private void ShowDays()
    {
        // After day 5 is claimed, next is 6 but nothing is due: cells 1 to 5 are disabled and 6
        // stays plain. Tomorrow 6 is enabled and highlighted. After day 30 next is 31, which
        // disables all thirty until a new day makes it 1 again.
        var (isClaim, next) = (ThirtyDayLogin.IsDue, ThirtyDayLogin.NextDay);
        (sClaim.Sprite, sX2Claim.Sprite) = isClaim ? (ENABLE_SPRITE_BLUE, ENABLE_SPRITE_YELLOW) : (DISABLE_SPRITE, DISABLE_SPRITE_1);
        (fxRewardVideo.Active, canClickButton) = (isClaim, true);
        about.Text = isClaim ? ScriptLocalization.msg_daily_login : ScriptLocalization.notifi_comeback_tomorrow;
        for (var day = 1; day <= lsItem.Count; day++)
        {
            var cell = lsItem[day - 1].Set(ThirtyDayLogin.RewardOf(day), day);
            if (day < next) cell.Disable();
            else cell.Refresh();
            if (day != next || !isClaim) continue;
            cell.Enable();
            cell.HighLight(0.5f, 1.05f);
        }
    }
}

/// <summary>The menu's way to the month's gifts.</summary>
public sealed class DailyLogin_SubFeature : Behaviour
{
    public void OnClick()
    {
        if (!HomeWays.IsBusy && HomeWays.IsOn(HomeWays.Switches.popupDailyLogin30)) HomeWays.Replace(nameof(Popup30DaysLogin), canBack: false);
    }
}
