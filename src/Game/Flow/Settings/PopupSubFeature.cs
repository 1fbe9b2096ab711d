/*
 * Leads from the options menu to the other popups of home, and marks the tiles that have something
 * waiting. A button first asks HomeWays whether home is free and, where needed, online and
 * switched on, and then lets the new popup take the menu's place. Enabling sets the locks and
 * listens for news; any such message checks all the marks again through the shared notify. The
 * small class at the end opens the engines, from this menu or from elsewhere.
 */
using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The small menu behind the options button. What opens later wears a lock.</summary>
public sealed partial class PopupSubFeature : BasePopup<PopupSubFeature>
{
    public const string WheelChanged = MessageID.ON_CHANGE_DATA_OF_LUCKY_WHEEL, SocialChanged = MessageID.ON_CHANGE_DATA_OF_SOCIAL;

    private const int LevelOfWheelLesson = 18;
    private const float SecondsForLesson = 0.5f;
    private const float RoomAroundTiles = 130;

    public Grid table = null!;
    public Picture Frame = null!;
    public UnlockByLevel unlockBtnLuckyWheel = null!, unlockBtnShare = null!, unlockBtnInventories = null!;
    public SceneObject noticeLuckyWheel = null!, noticeShare = null!, sNoticebtnDailyLogin = null!, noticeMail = null!;
    public SceneObject btnCustomerSupport = null!;

    /// <summary>
    /// Static, so the marks can be asked for without an open menu.
    /// </summary>
    public static SubfeatureNotify notify { get; } = new();

    public void OnClickBtnSocial()
    {
        if (HomeWays.IsBusy || !HomeWays.IsOnline()) return;

        HomeWays.Replace("PopupSocial", canBack: false);
    }

    public void OnClickBtnLuckyWheel()
    {
        if (!HomeWays.IsBusy && HomeWays.IsOnline() && HomeWays.IsOn(HomeWays.Switches.popupLuckyWheel))
            HomeWays.Replace("PopupLuckyWheel", canBack: false);
    }

    public void OnClickBtnMail()
    {
        if (HomeWays.IsBusy || !HomeWays.IsOn(HomeWays.Switches.mailType)) return;

        HomeWays.Replace("PopupMailBox", canBack: false);
        // Clears just the forced count. The mark stays on while NewMailNumber is not zero, as
        // HasMail looks at both.
        CachePvp.NewMailNumberForce = 0;
        FirebaseLogVelkor.LogClickButton("MailBox");
    }

    public void OnClickBtnVipSystem()
    {
        if (!HomeWays.IsBusy) HomeWays.Replace("PopupVip", canBack: false);
    }

    public void OnClickBtnSettings()
    {
        if (!HomeWays.IsBusy) HomeWays.Replace(nameof(PopupSetting), canBack: false);
    }

    public void OnClickBtnCustomerSupport()
    {
        if (!HomeWays.IsBusy) WebPages.Open(WebPages.Support);
    }

    /// <summary>
    /// Brings the login mark up to date as well, so callers need not ask for it separately.
    /// </summary>
    public void CheckNoticeLuckyWheel()
    {
        noticeLuckyWheel.Active = notify.HasLuckyWheel();
        CheckNoticeLogin();
    }

    public void CheckNoticeShare() => noticeShare.Active = notify.HasSocial();

    public void CheckNoticeLogin() => sNoticebtnDailyLogin.Active = notify.HasLogin();

    public override IEnumerator OnShowPopup()
    {
        // Only at exactly level 18 does the menu come half a second later; the wait runs on real
        // time.
        if (HomeWays.BestLevel == LevelOfWheelLesson) yield return Wait.RealSeconds(SecondsForLesson);
        yield return base.OnShowPopup();
    }

    /// <summary>The frame is as high as its tiles.</summary>
    public void Reposition()
    {
        // Has to come before the height is read, or the frame would follow the former arrangement.
        // A table 400 high gives a frame of 530.
        table.Arrange();
        Frame.Size = Frame.Size with { Y = table.Size.Y + RoomAroundTiles };
    }

    protected override void OnEnable()
    {
        unlockBtnLuckyWheel.At(Gates.Wheel);
        unlockBtnShare.At(Gates.Community);
        unlockBtnInventories.At(Gates.Inventory);
        btnCustomerSupport.Active = WebPages.Support != null;
        // Whatever the message says, all the marks are checked anew. A new day is among them
        // because several gifts compare their last date with today.
        foreach (var news in (string[])[WheelChanged, SocialChanged, "ChangeNewMailNumber", SecondTicker.NewDay, .. Clips.News])
            Listen(news, _ => CheckNotices());
        CheckNotices();
    }

    /// <summary>
    /// Repeated with each late update, so a tile that comes or goes changes the frame without
    /// anybody having to report it.
    /// </summary>
    protected override void OnLateUpdate() => Reposition();

    protected override void OnTapBeside() => OnClickBtnBack();

    private void CheckNotices()
    {
        noticeMail.Active = notify.HasMail();
        CheckNoticeShare();
        // The login mark is set in here too, which is why it has no call of its own.
        CheckNoticeLuckyWheel();
    }
}

/// <summary>The menu's way to the engines.</summary>
public sealed class Inventories_SubFeature : Behaviour
{
    /// <summary>
    /// Static with a free canBack, so other places can open the engines and choose whether there is
    /// a way back; the menu itself passes false.
    /// </summary>
    public static void ShowEngineArchive(bool canBack)
    {
        if (!HomeWays.IsBusy && HomeWays.IsOn(HomeWays.Switches.popupEngine)) HomeWays.Replace("PopupArchive", canBack, EngineTypeEnum.MainGunDamage);
    }

    public void OnClick() => ShowEngineArchive(canBack: false);
}
