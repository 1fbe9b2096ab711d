namespace Quorvel.Game.Flow;

/// <summary>The campaign's page before a fight: the level, its stars, the squad, and PLAY.</summary>
public sealed class PopupSelectLvCampaign : Behaviour
{
    private const float SquadAboveBoosters = -108;
    private const float SquadAlone = -174;
    private const float SecondsToHint = 0.5f;

    public PopupLevelPrepareInfo popupLevelPrepareInfo = null!;
    public Picture[] Stars = [];
    public Label lGetStar1 = null!, lGetStar2 = null!, lGetStar3 = null!;
    public Label lNumLevel = null!, lDifficultMode = null!;
    public Picture DifficultyBadge = null!;
    public SquadUI squadUI = null!;
    public Button btnStartCampaign = null!;

    /// <summary>Boosters come into play after the first levels.</summary>
    public SceneObject panelPowerUp = null!;

    public void Button_Play() => ClickAction();

    /// <summary>Starts the chosen level, once however often it is tapped.</summary>
    public void ClickAction()
    {
        if (LoadingSceneManager.isLoadingScene || PopupStageManager.isWaiting || !squadUI.HasAircraft) return;
        GameContext.isInGameCampaign = true;
        popupLevelPrepareInfo.isClickBack = false;
        LoadingSceneManager.Instance.LoadSceneBaseLevel(SceneName);
    }

    /// <summary>"Level7", or "Level7Ex" for an extra level.</summary>
    public static string SceneName =>
        $"Level{GameContext.CURRENTLEVEL}{(GameContext.levelCampaignMode == GameContext.LevelCampaignMode.Extra ? "Ex" : "")}";

    protected override void OnEnable()
    {
        Listen("M_OnChangeSquadData", _ => CheckCanPlay());
        SetPopupOpen();
        Delay(SecondsToHint, () => TutorialManager.Instance?.HintBefore(GameContext.CURRENTLEVEL), Clock.Real);
    }

    protected override void OnUpdate()
    {
        if (Input.IsPressed(GameKey.Confirm) && PopupStageManager.isTop(typeof(PopupLevelPrepareInfo))) btnStartCampaign.Click();
    }

    private void SetPopupOpen()
    {
        var difficulty = GameContext.DIFFICULT_CAMPAIGN;
        lNumLevel.Text = $"{ScriptLocalization.level} {GameContext.CURRENTLEVEL}";
        lDifficultMode.Text = LocalizationManager.GetTranslation(difficulty.ToLowerInvariant());
        DifficultyBadge.Sprite = "difficulty_" + difficulty.ToLowerInvariant();
        SetNumStar(difficulty);
        panelPowerUp.Active = CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL) > Constant.NUMLEVEL_WHEN_GET_POWERUP;
        squadUI.Object.LocalPosition = new Vector2(0, panelPowerUp.Active ? SquadAboveBoosters : SquadAlone);
        squadUI.ShowSquad();
        CheckCanPlay();
    }

    private void SetNumStar(string difficulty)
    {
        var kind = GameContext.levelCampaignType;
        for (var i = 0; i < Stars.Length; i++)
        {
            var earned = CacheGame.GetNumStarLevel(GameContext.CURRENTLEVEL, i + 1, difficulty, GameContext.levelCampaignMode) == 1;
            Stars[i].Sprite = $"UI5_SelectLevel_{difficulty}_Star_{(earned ? 1 : 0)}";
        }
        var mission = new CheckMissionCampaign(0, 0, true, 0, GameContext.CURRENTLEVEL);
        (lGetStar1.Text, lGetStar2.Text, lGetStar3.Text) = (CheckMissionCampaign.Text1(kind), mission.Text2(kind), CheckMissionCampaign.Text3(kind));
    }

    private void CheckCanPlay() => btnStartCampaign.Usable = squadUI.HasAircraft;
}
