using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The root of the home screen's interface: all its popups, and the keys.</summary>
public sealed partial class HomeUIManager : UIManagerBase<HomeUIManager>
{
    private const float SecondsToRest = 2, SecondsForSwitches = 10;

    private static readonly Type[] OpenedFirst = [typeof(PopupLevelPrepareInfo), typeof(PopupSelectLevelHome), .. Classes.That<HangarPage>()];

    public PopupHome PopupHome = null!;

    /// <summary>The first visit of a calendar day.</summary>
    public static bool firstTimeLoginToDay { get; private set; }

    /// <summary>The atlases that hold the pictures of the hangar's things.</summary>
    [Setting] public string AircraftAtlas { get; set; } = "";

    [Setting] public string DronetAtlas { get; set; } = "";

    [Setting] public string WingAtlas { get; set; } = "";

    [Setting] public string EngineAtlas { get; set; } = "";

    [Setting] public string PilotAtlas { get; set; } = "";

    /// <summary>The clan's page, made at its first use.</summary>
    public ITabNavigator? PopupTeam => PopupHome.tabNavigator.PageOf(TabNavigator.ClanPage);

    protected override int Rank => 0;

    protected override IPopup BottomPopup => PopupHome;

    /// <summary>Says when the whole game is serviced or needs an update, above whatever is just opening.</summary>
    public void CheckSwitch() => Run(CheckHomeSwitch());

    protected override void OnWake()
    {
        firstTimeLoginToDay = !NewDay.IsToday;
        base.OnWake();
    }

    protected override void OnStart()
    {
        CheckSwitch();
        if (!IsStartupHeldBack) Run(IEShowStartup());
        Run(MakeReady());
    }

    protected override void OnUpdate()
    {
        if (LoadingSceneManager.IsCovering || HomeWays.IsBusy) return;

        var (confirms, goesBack) = (Input.IsPressed(GameKey.Confirm), Input.IsPressed(GameKey.Back));
        if (!(confirms || goesBack) || PanelTooltipInfo.CloseOpen() || TakenCard.End()) return;

        if (confirms) Confirm();
        else GoBack();
    }

    /// <summary>Enter plays: from home into the preparation, from there into the fight. In a lesson it answers the lesson.</summary>
    private void Confirm()
    {
        if (TutorialManager.HoldsInput) TutorialManager.Instance!.Confirm();
        else if (IsAtRest) PopupHome.btnPlay.Click();
        else if (PopupStack.PopupStackCount > 0 && PopupStack.Peek() is IConfirm popup) popup.Confirm();
        else if (PopupStack.IsTopType(typeof(PopupLevelPrepareInfo)))
            PopupStack.Peek()!.GetGameObject().GetInChildren<PopupSelectLvCampaign>()?.btnStartCampaign.Click();
    }

    private static void GoBack()
    {
        if (TutorialManager.HoldsInput) TutorialManager.Instance!.GoBack();
        else if (PanelNavigateResource.Instance is { IsOpen: true } panel) panel.HidePopup();
        else if (PopupStack.PopupStackCount > 0 && !ClosedByKey.CloseTop()) PopupStack.Peek()!.OnClickBtnBack();
    }

    private static IEnumerator CheckHomeSwitch()
    {
        yield return null;
        // What closed the game the last time may be over: the line that is just opening says so.
        for (var end = Time.RealNow + SecondsForSwitches; SCVersionConfig.IsAwaited && Time.RealNow < end;) yield return null;
        yield return Wait.While(() => PopupStageManager.isWaiting);
        var notice = PopupStack.ToArray().OfType<PopupForceUpdateVersion>().FirstOrDefault();
        if (notice == null) _ = SCVersionConfig.isFeatureEnable(HomeWays.Switches.homeSceneType, true, true);
        else notice.Follow(HomeWays.Switches.homeSceneType);
    }

    /// <summary>What is opened first is made while the doors are still closed, so that no tap has to wait for it.</summary>
    private IEnumerator MakeReady()
    {
        foreach (var popup in OpenedFirst)
        {
            GetPopup(popup);
            yield return null;
        }
        GetPopup<HangarPage>()?.WarmUp();
        yield return Wait.RealSeconds(SecondsToRest);
        yield return MakeShopReady();
        yield return LetGoUnused();
    }

    /// <summary>The costliest page is made while the player looks at home, a piece in each frame.</summary>
    private IEnumerator MakeShopReady()
    {
        foreach (var piece in (string[])["VipInShop", "TabHotShop", "TabCardShop", "TabGemShop", TabNavigator.ShopPage])
        {
            _ = Templates.Get(piece);
            yield return null;
        }
        _ = PopupHome.tabNavigator.PageOf(TabNavigator.ShopPage);
    }

    /// <summary>
    /// Home may stand for hours: what was closed long ago goes while the player looks at home, one popup in each frame. A lesson keeps all that it may lead
    /// to.
    /// </summary>
    private IEnumerator LetGoUnused()
    {
        while (true)
        {
            yield return Wait.RealSeconds(SecondsToRest);
            foreach (var popup in OpenedFirst) GetPopup(popup);
            while (IsAtRest && !IsStartupHeldBack && LetGoOfOne()) yield return null;
            Templates.LetGoUnused();
        }
    }
}
