/*
 * Leads from the tab's buttons to their popups, each behind its own checks. OnEnable sets the
 * locks and asks the server for its date. The answer reaches OnGetSystemDate, which updates the
 * free chest flag and announces it, so that listeners such as NotifyLootCenter look again.
 */
using System.Runtime.CompilerServices;

namespace Quorvel.Game.Meta;

/// <summary>Home's Chest tab: the ways to chests, videos, the wheel, the calendar and the pilots.</summary>
public sealed class TabLootCenter : Behaviour, ITabNavigator
{
    /// <summary>They wear a lock until their level.</summary>
    public SceneObject lockWheel = null!, lockVideos = null!, lockPilot = null!;

    protected override void OnEnable()
    {
        (lockWheel.Active, lockVideos.Active, lockPilot.Active) = (!Gates.Wheel.IsOpen, !Gates.Videos.IsOpen, !Gates.Pilots.IsOpen);
        Listen(SCGetSystemDate.News, OnGetSystemDate);
        new CSGetSystemDate().Send(false);
    }

    public void Active() => Object.Active = true;

    public void DeActive() => Object.Active = false;

    public void OnClickLuckyBox()
    {
        if (MayEnter(HomeWays.Switches.popupLuckyBox)) HomeWays.Show(nameof(PopupLuckyBox2024));
    }

    public void OnClickAdCenter()
    {
        // The checks stop at the first that fails, so AsksAloud is reached only with the feature
        // on and the game online.
        if (!PopupStageManager.isWaiting && HomeWays.IsOn(HomeWays.Switches.videoRewardType) && HomeWays.IsOnline() && Gates.Videos.AsksAloud())
            HomeWays.Show(nameof(PopupSpecialVideoReward));
    }

    public void OnClickLuckyWheel()
    {
        if (MayEnter(HomeWays.Switches.popupLuckyWheel) && Gates.Wheel.AsksAloud()) HomeWays.Show(nameof(PopupLuckyWheel));
    }

    public void OnClickDailyLogin()
    {
        if (MayEnter(HomeWays.Switches.popupDailyLogin30)) HomeWays.Show("Popup30DaysLogin");
    }

    public void OnClickPilotBanner()
    {
        if (!MayEnter(HomeWays.Switches.popupPilot) || !Gates.Pilots.Asks()) return;
        // An open gate is not enough: the popup needs a running recruit event.
        if (Simple.Center.Instance.Get<WrapperRecruitPilot>() != null) HomeWays.Show(nameof(PopupRecruitPilot));
        else HomeWays.TellNotYet(1);
    }

    /// <summary>
    /// The compiler fills at with the text of the caller's argument, such as
    /// HomeWays.Switches.popupLuckyBox, and IsOn receives it; callers leave it out.
    /// </summary>
    private static bool MayEnter(ForceUpdateType feature, [CallerArgumentExpression(nameof(feature))] string at = "") =>
        Presses.MayAct() && HomeWays.IsOn(feature, at);

    private static void OnGetSystemDate(Message<SCGetSystemDate> message)
    {
        PopupLuckyBox.hasFreeGoldChest = LuckyBoxFreeVideo.IsDue(LuckyBoxFreeVideo.DateOf(message));
        Messages.Send(MessageID.ON_CHANGE_DATE_OF_LUCKY_BOX_FREE_VIDEO);
    }
}
