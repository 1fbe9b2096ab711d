using System.Collections;
using Simple;

namespace Quorvel.Game.Flow;

/// <summary>The home screen itself: it lies under all other popups and stays there.</summary>
public sealed partial class PopupHome : BasePopup<PopupHome>, ITabNavigator
{
    private const float UsualDoorDelay = 0.25f;
    private const float SecondsBetweenTopRequests = 5;

    /// <summary>After each of them something in the hangar may have become possible, or is done.</summary>
    private static readonly string[] HangarChanges =
    [
        MessageID.ON_CHANGE_RESOURCE_GOLD.Name, MessageID.ON_CHANGE_RESOURCE_GEM.Name,
        MessageID.ON_CHANGE_SPECIFIC_CARD.Name, MessageID.ON_CHANGE_GENERAL_CARD.Name,
        MessageID.ON_HANGAR_ITEM_UNLOCK.Name, MessageID.ON_CHANGE_HANGAR_ITEM_LEVEL.Name,
        MessageID.ON_CHANGE_HANGAR_ITEM_RANK.Name, MessageID.ON_CHANGE_SQUAD_DATA.Name,
    ];

    public TabNavigator tabNavigator = null!;
    public Button btnCampaign = null!, btnAirCraft = null!, btnPlay = null!, btnExtra = null!;

    /// <summary>Lies over the squad's left drone.</summary>
    public Button btnLeftDrone = null!;

    public HomeEntry btnSuprisePack = null!, btnIOSLunar = null!, btn7Day = null!, btnFirstPurchase = null!;
    public Label lNextLevel = null!;
    public SceneObject noticeAirCraft = null!, noticeMap = null!, lockExtra = null!;

    /// <summary>Holds chat, community and arena; without any of them the buttons above move down.</summary>
    public SceneObject socialRow = null!;

    /// <summary>Keeps fingers off until the doors have opened.</summary>
    public SceneObject clickBeforeOpenDoor = null!;

    public bool isSendRequested { get; private set; }

    /// <summary>The next new level, one tap away, whatever was flown last.</summary>
    public void OnClickBtnPlay()
    {
        if (!CanStart()) return;

        ChooseDifficulty(CacheGame.GetDifficultOfNextLevel());
        var level = CacheGame.GetMaxLevel(GameContext.DIFFICULT_CAMPAIGN);
        PopupSelectLevelHome.Choose(Math.Min(level, GameContext.TOTAL_LEVEL));
        HomeUIManager.Instance?.GetPopup<PopupLevelPrepareInfo>()?.ShowPopup(PopupLevelPrepareInfoType.Campaign);
    }

    public void OnClickBtnCampaign()
    {
        if (!CanStart()) return;

        SendUpdateTopCampaign(sendUpdate: true);
        // It opens where PLAY leads, unless a chest waits.
        ChooseDifficulty(ChangeDifficultCampaign.DifficultyWithChest() ?? CacheGame.GetDifficultOfNextLevel());
        GameContext.typeLoadPopupSelectCampaign = GameContext.TypeLoadPopupSelectCampaign.Home;
        HomeUIManager.Instance?.GetPopup<PopupSelectLevelHome>()?.ShowPopupReplace(canBack: true);
    }

    public void OnClickBtnAirCraft()
    {
        if (!HomeWays.IsBusy) HangarPage.Open(HangarType.Aircraft, CacheGame.GetStartSquad());
    }

    public void OnClickBtnLeftDrone()
    {
        if (!HomeWays.IsBusy) HangarPage.Open(HangarType.LeftDrone, CacheGame.GetStartSquad());
    }

    /// <summary>The hub of the online modes.</summary>
    public void OnClickBtnExtra()
    {
        if (!HomeWays.IsOn(HomeWays.Switches.extra) || HomeWays.IsBusy || !Gates.Arena.Asks()) return;

        SoundManager.PlayClickButton();
        DownloadAddressableManager.Instance.CheckDownload(ContentLabels.PvP, () => OpenArena(replaces: true), () => OpenArena(replaces: false));
    }

    public void OnClickBtnSubFeature()
    {
        if (!HomeWays.IsBusy) HomeUIManager.Instance?.GetPopup<PopupSubFeature>()?.ShowPopup();
    }

    public void OnClickBtnSuprisePack() => btnSuprisePack.Open();

    public void OnClickBtn7DaysEvent() => btn7Day.Open();

    public void OnClickBtnFirstPurchase() => btnFirstPurchase.Open();

    public void OnClickBtnIOSLunarPack() => btnIOSLunar.Open();

    /// <summary>Developers have this button while their save is in <see cref="TestMode"/>.</summary>
    public void OnClickBtnTest()
    {
        if (!HomeWays.IsBusy) HomeUIManager.Instance?.GetPopup<ButtonTest>()?.ShowPopup();
    }

    public override void OnClickBtnBack()
    {
        if (PopupStageManager.isWaiting || TutorialManager.HoldsInput) return;

        SoundManager.PlayClickButton();
        if (tabNavigator.NavigatorType != TabNavigatorType.Home) tabNavigator.OnClickBtnHome();
        else HomeUIManager.Instance?.GetPopup<PopupExitGame>()?.ShowPopup();
    }

    /// <summary>Asks who leads each world, but not more often than every few seconds.</summary>
    public void SendUpdateTopCampaign(bool sendUpdate)
    {
        if (isSendRequested) return;

        isSendRequested = true;
        if (sendUpdate) new CSTopPlayerCampaign { totalWorld = GameContext.TOTAL_WORLD }.Send(false);
        Chain.StartLasting().Wait(SecondsBetweenTopRequests, Clock.Real).Call(() => isSendRequested = false);
    }

    /// <summary>Stands there at once, as it was before a screen took its place.</summary>
    public void Appear()
    {
        (Object.Active, NeedBack) = (true, false);
        fadeEffect.ResetFadeOut();
    }

    public override IEnumerator OnShowPopup()
    {
        Appear();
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
        lockExtra.Active = !Gates.Arena.IsOpen;
        if (TestMode.Mode > TestMode.Off) HomeOffers.Offer("Test");

        // Heard also while the map has taken this page's place.
        Listen(MessageID.ON_OPEN_DOOR_COMPLETE, _ => OnDoorOpened());
        Listen(nameof(EventName.ChangeProperties.DisconnectFromServerRequireInternet), _ => CheckInternet());
        Listen(nameof(EventName.ChangeProperties.ReconnectFromServerRequireInternet), _ => HomeUIManager.Instance?.Run(CloseInternetNotice()));
    }

    protected override void OnEnable()
    {
        ShowNextLevel();
        ShowNotices();
        ShowMapNotice();
        // Who comes to the map from the next level's preparation has this page awake under it.
        Listen(MessageID.ON_CHANGE_STATUS_CHEST, _ => ShowMapNotice());
        foreach (var change in HangarChanges) Listen(change, _ => ShowNotices());
        foreach (var news in NetworkUtil.ServerNews)
            Listen(news, _ =>
            {
                ShowNotices();
                ShowMapNotice();
            });
        Listen(TutSequence.StepFinished, OnFinishStep);
    }

    protected override void OnStart()
    {
        LocalizationManager.LanguageChanged += ShowNextLevel;
        ChangeLanguageManager.TellMissingFont();
        socialRow.Active = socialRow.Children.Any(child => child.Active);
        if (TutorialManager.HasLesson && Gates.Arena.IsNew) btnExtra.Object.Need<Slide>().Enabled = false;
        var delay = ReturnPath.Reopen(this) ? 0 : UsualDoorDelay;

        // The doors' own routine: this page may be covered by the map before they open.
        var doors = LoadingSceneManager.Instance;
        doors.Run(OpenDoors(doors, delay));
    }

    protected override void OnDestroy()
    {
        LocalizationManager.LanguageChanged -= ShowNextLevel;
        base.OnDestroy();
    }

    private static bool CanStart()
    {
        if (HomeWays.IsBusy || !HomeWays.IsOn(HomeWays.Switches.startType)) return false;

        GameContext.typeLoadPopupSelectCampaign = GameContext.TypeLoadPopupSelectCampaign.Home;
        return true;
    }

    private IEnumerator OpenDoors(LoadingSceneManager doors, float delay)
    {
        yield return ReturnPath.Settle();
        yield return doors.EndFadeLoading(delay, BeforeOpenDoor);
    }

    private static void ChooseDifficulty(string difficulty)
    {
        Flight.Choose(Flight.Current with { Road = difficulty });
        CacheGame.SetDifficultCampaign(GameContext.DIFFICULT_CAMPAIGN);
    }

    private void ShowMapNotice() => noticeMap.Active = ChangeDifficultCampaign.DifficultyWithChest() != null;

    private static void OpenArena(bool replaces)
    {
        if (replaces) HomeWays.Replace("PopupExtra", canBack: false);
        else HomeWays.Show("PopupExtra");
        HomeWays.FetchAvatar();
    }

    private void OnDoorOpened()
    {
        BeforeOpenDoor();
        EndFirstSlides();
        if (Gates.DailyEvents.IsOpen) new CSDailyEventHome().Send(false);
        if (RemoteConfigManager.Config.removeTutorial == 1)
        {
            Log.Info("============ Remove New User Tutorial ===============");
            Center.Instance.Remove<NewUserTut>();
        }

        CheckInternet();
    }

    /// <summary>Hangar and map slide in once, with the doors; the others whenever home comes back.</summary>
    private void EndFirstSlides()
    {
        foreach (var slide in Object.GetAll<Slide>(alsoInactive: true)) slide.delayTime = 0;
        btnCampaign.Object.Need<Slide>().Enabled = btnAirCraft.Object.Need<Slide>().Enabled = false;
    }

    private void OnFinishStep(Message<int> message)
    {
        if (Center.Instance.Get<NewUserTut>() is not { } tutorial) return;

        if (message.Data == 1) tutorial.By<EquipDrone>(1)?.Do(new Vector2(46, -56), btnLeftDrone);
        if (message.Data == 4) tutorial.By<UpgradeAircraft>(4)?.AddBroadcast().Do(new Vector2(44, -57), btnCampaign);
    }

    private void ShowNextLevel()
    {
        var difficulty = CacheGame.GetDifficultOfNextLevel();
        var level = $"{ScriptLocalization.level} {Math.Min(CacheGame.GetMaxLevel(difficulty), GameContext.TOTAL_LEVEL)}";
        lNextLevel.Text = difficulty == GameContext.DIFFICULT_NOMAL ? level : $"{LocalizationManager.GetTranslation(difficulty.ToLowerInvariant())}, {level}";
    }

    private void ShowNotices() => noticeAirCraft.Active = HangarUpgrade.HasNews();
}
