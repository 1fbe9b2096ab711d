using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The home screen itself: it lies under all other popups and stays there.</summary>
public sealed class PopupHome : BasePopup<PopupHome>, ITabNavigator
{
    private const float UsualDoorDelay = 0.25f;

    public TabNavigator tabNavigator = null!;
    public Button btnCampaign = null!, btnAirCraft = null!, btnPlay = null!;
    public Label lNextLevel = null!;
    public SceneObject noticeAirCraft = null!;

    /// <summary>Points at the hangar until the first upgrade.</summary>
    public SceneObject handAirCraft = null!;

    /// <summary>Keeps fingers off until the doors have opened.</summary>
    public SceneObject clickBeforeOpenDoor = null!;

    /// <summary>The next fight, one tap away.</summary>
    public void OnClickBtnPlay()
    {
        if (IsBusy) return;
        GameContext.typeLoadPopupSelectCampaign = GameContext.TypeLoadPopupSelectCampaign.Home;
        var level = CacheGame.GetMaxLevel(GameContext.DIFFICULT_CAMPAIGN);
        PopupSelectLevelHome.Choose(Math.Min(level, GameContext.TOTAL_LEVEL));
        HomeUIManager.Instance?.GetPopup<PopupLevelPrepareInfo>()?.ShowPopup(PopupLevelPrepareInfoType.Campaign);
    }

    public void OnClickBtnCampaign()
    {
        if (IsBusy) return;
        GameContext.typeLoadPopupSelectCampaign = GameContext.TypeLoadPopupSelectCampaign.Home;
        HomeUIManager.Instance?.GetPopup<PopupSelectLevelHome>()?.ShowPopupReplace(canBack: true);
    }

    public void OnClickBtnAirCraft()
    {
        if (!IsBusy) HomeUIManager.Instance?.GetPopup<PopupSquad>()?.ShowPopup();
    }

    public void OnClickBtnSettings()
    {
        if (!IsBusy && HomeUIManager.Instance is { } home) PopupSubFeature.Open(home);
    }

    public override void OnClickBtnBack()
    {
        if (PopupStageManager.isWaiting) return;
        if (tabNavigator.NavigatorType != TabNavigatorType.Home) tabNavigator.OnClickBtnHome();
        else HomeUIManager.Instance?.GetPopup<PopupExitGame>()?.ShowPopup();
    }

    public override IEnumerator OnShowPopup()
    {
        Object.Active = true;
        // Making room for the map faded it out.
        fadeEffect.ResetFadeOut();
        yield break;
    }

    public override IEnumerator OnHidePopup()
    {
        yield break;
    }

    /// <summary>The home page stays in place under the other tabs.</summary>
    public void Active() { }

    public void DeActive() { }

    /// <summary>The doors begin to open.</summary>
    public void BeforeOpenDoor()
    {
        if (clickBeforeOpenDoor.Alive()) clickBeforeOpenDoor.Active = false;
    }

    protected override void OnWake()
    {
        base.OnWake();
        LoadingSceneManager.Instance.StartFadeLoading();
        clickBeforeOpenDoor.Active = true;
    }

    protected override void OnEnable()
    {
        ShowNextLevel();
        ShowNotices();
        Listen("M_OnOpenDoorComplete", _ => BeforeOpenDoor());
        Listen("M_OnChangeResourceGold", _ => ShowNotices());
        Listen("M_OnChangeHangarItemLevel", _ => ShowNotices());
    }

    protected override void OnStart()
    {
        LocalizationManager.LanguageChanged += ShowNextLevel;
        var delay = ReturnPath.Reopen(this) ? 0 : UsualDoorDelay;
        // The doors' own routine: this page may be covered by the map before they open.
        var doors = LoadingSceneManager.Instance;
        doors.Run(doors.EndFadeLoading(delay, BeforeOpenDoor));
    }

    protected override void OnDestroy()
    {
        LocalizationManager.LanguageChanged -= ShowNextLevel;
        base.OnDestroy();
    }

    private static bool IsBusy => PopupStageManager.isWaiting || LoadingSceneManager.isLoadingScene;

    private void ShowNextLevel()
    {
        var level = Math.Min(CacheGame.GetMaxLevel(CacheGame.GetDifficultCampaign()), GameContext.TOTAL_LEVEL);
        lNextLevel.Text = $"{ScriptLocalization.level} {level}";
    }

    private void ShowNotices()
    {
        noticeAirCraft.Active = HangarUpgrade.HasNews();
        handAirCraft.Active = noticeAirCraft.Active && !HangarUpgrade.HasEverUpgraded;
    }
}
