namespace Quorvel.Game.Flow;

/// <summary>A level's button on the map: locked, next to play, or passed with its stars.</summary>
public sealed class LevelItemObj : Behaviour
{
    private const float LockedAlpha = 0.55f;
    private const int LastLevelWithHand = 3;

    public Button button = null!;
    public Label lNumLevel = null!;
    public Picture sStar1 = null!, sStar2 = null!, sStar3 = null!;
    public SceneObject parentStar = null!;
    public Picture sLock = null!;

    /// <summary>Shines around the level to play next.</summary>
    public SceneObject fxLevelWaiting = null!;

    /// <summary>Points at it while the player is new.</summary>
    public SceneObject Hand = null!;

    public int numLevel { get; private set; }

    /// <summary>Highest is the next level to play; all below it are passed.</summary>
    public void SetLevel(int level, int highest)
    {
        numLevel = level;
        lNumLevel.Text = $"{level}";
        var (isLocked, isBoss) = (level > highest, LevelNode.IsBoss(level));
        sLock.Sprite = "UI5_SelectLevel_lock_" + GameContext.DIFFICULT_CAMPAIGN;
        sLock.Object.Active = isLocked;
        button.Usable = !isLocked;
        lNumLevel.Alpha = isLocked ? LockedAlpha : 1;
        lNumLevel.Object.LocalPosition = new Vector2(0, isBoss ? -88 : 6);
        parentStar.Active = !isLocked;
        parentStar.LocalPosition = new Vector2(0, isBoss ? -126 : -62);
        fxLevelWaiting.Active = level == highest;
        Hand.Active = level == highest && level <= LastLevelWithHand;
        if (!isLocked) SetNumStar(level, highest);
    }

    public void SetNumStar(int level, int highest)
    {
        Picture[] stars = [sStar1, sStar2, sStar3];
        for (var i = 0; i < stars.Length; i++)
        {
            var earned = level < highest && CacheGame.GetNumStarLevel(level, i + 1, GameContext.DIFFICULT_CAMPAIGN, GameContext.LevelCampaignMode.Normal) == 1;
            stars[i].Sprite = $"UI5_SelectLevel_{GameContext.DIFFICULT_CAMPAIGN}_Star_{(earned ? 1 : 0)}";
        }
    }

    public void StopEffectLevelWaiting() => fxLevelWaiting.Active = false;

    public void OnClickLevelItem()
    {
        if (PopupStageManager.isWaiting || LoadingSceneManager.isLoadingScene) return;
        HomeUIManager.Instance?.GetPopup<PopupSelectLevelHome>()?.ClickLevelItemObj(GameContext.LevelCampaignMode.Normal, GameContext.LevelCampaignType.Classic, numLevel);
    }
}
