using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The campaign's page before a fight: the level, its stars, the squad, and PLAY.</summary>
public sealed partial class PopupSelectLvCampaign : Behaviour
{
    private const float SquadAboveBoosters = -136;
    private const float SquadAlone = -196;
    private const float LeftOfPlay = -52, RightOfPlay = 284, RightBesideRequirement = 200, WidthOfPlayAlone = 400;
    private const float SecondsToHint = 0.5f, SecondsToTryAgain = 2;
    private const int LastLevelInGame = 28, LastLevelOfFirstPack = 140;

    public StarRow stars = null!;
    public Label lNumLevel = null!, lDifficultMode = null!, lCampaignType = null!;
    public Picture DifficultyBadge = null!;
    public SceneObject BossSign = null!;
    public SquadUI squadUI = null!;
    public Button btnStartCampaign = null!;

    /// <summary>Boosters come into play after the first levels.</summary>
    public SceneObject panelPowerUp = null!;

    /// <summary>What rewards have brought for one fight stands beside PLAY, as long as there is any.</summary>
    public SceneObject launchItems = null!;

    /// <summary>Says that the squad is lent.</summary>
    public SceneObject btnNextSquadTut = null!;

    /// <summary>What an extra level asks of the ship.</summary>
    public PanelExLevelRequire requirement = null!;

    private bool _isCLickButton;

    /// <summary>"Level7", or "Level7Ex" for an extra level.</summary>
    public static string SceneName => $"Level{GameContext.CURRENTLEVEL}{(IsExtra ? "Ex" : "")}";

    private static bool IsExtra => GameContext.levelCampaignMode == GameContext.LevelCampaignMode.Extra;

    protected override void OnEnable()
    {
        _isCLickButton = false;
        SetPopupOpen();
        Delay(SecondsToHint, () => TutorialManager.Instance?.HintBefore(GameContext.CURRENTLEVEL), Clock.Real);
    }

    protected override void OnDisable() => squadUI.SetLockSquad(false, 0);

    public void Button_Play() => ClickAction();

    /// <summary>Starts the chosen level, once however often it is tapped.</summary>
    public void ClickAction()
    {
        if (_isCLickButton || LoadingSceneManager.isLoadingScene || PopupStageManager.isWaiting || squadUI.NeedToEquipAircraft()) return;
        if (ExtraRequirement.OfChosenLevel() is { IsMet: false } needed)
        {
            PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent("", needed.Text).SetBtnCancel(null, autoClose: true);
            return;
        }
        _ = Run(ResetCheck());
        if (GameContext.CURRENTLEVEL <= LastLevelInGame) Launch();
        else _ = Run(GetDownLoadData(GameContext.CURRENTLEVEL <= LastLevelOfFirstPack ? "Level8_140" : "Level141_End", Launch));
    }

    /// <summary>The action follows when the level's content is on this machine.</summary>
    public static IEnumerator GetDownLoadData(string label, Action action) => DownloadAddressableManager.Instance.GetDownLoadData(label, action, action);

    /// <summary>Holds further taps back for a while; a launch that came to nothing can then be tried again.</summary>
    private IEnumerator ResetCheck()
    {
        _isCLickButton = true;
        yield return Wait.RealSeconds(SecondsToTryAgain);
        _isCLickButton = false;
    }

    private static void Launch()
    {
        GameContext.isInGameCampaign = true;
        LentSquad.HandOver();
        PopupRegistry.Current?.GetPopup<PopupLevelPrepareInfo>()?.isClickBack = false;
        LoadingSceneManager.Instance.LoadSceneBaseLevel(SceneName, Flight.Current);
    }

    private void SetPopupOpen()
    {
        (lNumLevel.Text, lDifficultMode.Text) = (LevelTexts.Level, LevelTexts.Road);
        ShowKind();
        DifficultyBadge.Sprite = "difficulty_" + (IsExtra ? "extra" : GameContext.DIFFICULT_CAMPAIGN.ToLowerInvariant());
        stars.Show(StarRow.Saved());
        panelPowerUp.Active = Gates.Powerups.IsOpen;
        squadUI.Object.LocalPosition = new Vector2(0, panelPowerUp.Active ? SquadAboveBoosters : SquadAlone);
        requirement.Object.Active = false;
        if (ExtraRequirement.OfChosenLevel() is { } needed && needed.Shelf == HangarShelf.Ships)
            requirement.ShowPanel((AircraftTypeEnum)needed.Type, (Rank)needed.Rank);
        ShowLaunchItems();
        SetSquadUINormal();
        if (LentSquad.Current == null) return;
        btnNextSquadTut.Active = true;
        squadUI.SetLockSquad(true, GameContext.CURRENTLEVEL);
    }

    /// <summary>Where a world's boss waits, that is what the player has to know.</summary>
    private void ShowKind()
    {
        var awaitsBoss = GameContext.IsBossLevel && GameContext.levelCampaignType == GameContext.LevelCampaignType.Classic;
        var kind = awaitsBoss ? "boss" : $"{GameContext.levelCampaignType}".ToLowerInvariant();
        (lCampaignType.Text, lCampaignType.Tint) = (LocalizationManager.GetTranslation("level_type_" + kind, $"{GameContext.levelCampaignType}"),
            Colour.Parse(awaitsBoss ? "FF9A7A" : "8FD0FF"));
        BossSign.Active = awaitsBoss;
    }

    private void ShowLaunchItems()
    {
        launchItems.Active = CacheGame.GetTotalItemPowerUp() + CacheGame.GetTotalItemActiveSkill() + CacheGame.GetTotalItemLife() > 0;
        var (left, right) = !launchItems.Active
            ? (-WidthOfPlayAlone / 2, WidthOfPlayAlone / 2) : (LeftOfPlay, requirement.Object.Active ? RightBesideRequirement : RightOfPlay);
        btnStartCampaign.Size = btnStartCampaign.Size with { X = right - left };
        btnStartCampaign.Object.LocalPosition = btnStartCampaign.Object.LocalPosition with { X = (left + right) / 2 };
    }

    private void SetSquadUINormal()
    {
        btnNextSquadTut.Active = false;
        squadUI.SetCampainNormalUI(_ => CheckCanPlay());
    }

    private void CheckCanPlay() => btnStartCampaign.Object.Active = squadUI.TellIfShipIsMissing();
}
