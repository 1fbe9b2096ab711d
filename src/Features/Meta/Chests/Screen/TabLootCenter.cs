namespace Quorvel.Game.Meta;

/// <summary>Home's Chest tab: the ways to chests, videos, the wheel, the calendar and the pilots.</summary>
public sealed class TabLootCenter : Behaviour, ITabNavigator
{
    private const int LastLevelWithoutPilots = Constant.UNLOCK_PILOT - 1;

    /// <summary>They wear a lock until their level.</summary>
    public SceneObject lockWheel = null!, lockPilot = null!;

    private static bool HasWheel => HomeWays.BestLevel > Constant.UnlockLevel.LUCKY_WHEEL;

    private static bool HasPilots => Math.Max(GameContext.CURRENTLEVEL, HomeWays.BestLevel) > LastLevelWithoutPilots;

    protected override void OnEnable()
    {
        (lockWheel.Active, lockPilot.Active) = (!HasWheel, !HasPilots);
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
        if (!PopupStageManager.isWaiting && HomeWays.IsOn(HomeWays.Switches.videoRewardType) && HomeWays.IsOnline())
            HomeWays.Show(nameof(PopupSpecialVideoReward));
    }

    public void OnClickLuckyWheel()
    {
        if (!MayEnter(HomeWays.Switches.popupLuckyWheel)) return;
        if (HasWheel) HomeWays.Show(nameof(PopupLuckyWheel));
        else HomeUIManager.Instance?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent("", HomeWays.UnlockText(Constant.UnlockLevel.LUCKY_WHEEL));
    }

    public void OnClickDailyLogin()
    {
        if (MayEnter(HomeWays.Switches.popupDailyLogin30)) HomeWays.Show("Popup30DaysLogin");
    }

    public void OnClickPilotBanner()
    {
        if (!MayEnter(HomeWays.Switches.popupPilot)) return;
        if (!HasPilots) ReuseFunctions.NotiUnlockAtLevel(LastLevelWithoutPilots);
        else if (Simple.Center.Instance.Get<WrapperRecruitPilot>() != null) HomeWays.Show(nameof(PopupRecruitPilot));
        else HomeWays.TellNotYet(1);
    }

    private static bool MayEnter(ForceUpdateType feature) => Presses.MayAct() && HomeWays.IsOn(feature);

    private static void OnGetSystemDate(Message<SCGetSystemDate> message)
    {
        PopupLuckyBox.hasFreeGoldChest = LuckyBoxFreeVideo.IsDue(LuckyBoxFreeVideo.DateOf(message));
        Messages.Send(MessageID.ON_CHANGE_DATE_OF_LUCKY_BOX_FREE_VIDEO);
    }
}
