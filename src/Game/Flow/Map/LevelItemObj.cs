/*
 * Draws one level button from its own number and the highest open level, and passes taps on.
 * SetLevel is the way in: it stores the number, reloads the friends, then sets lock, caption,
 * glow, hand and stars. A LevelNode calls it again with other numbers, so each call has to replace
 * what the last one showed. The tap handlers read numLevel and listPlayer as that call left them.
 */
namespace Quorvel.Game.Flow;

/// <summary>A level's button on the map: locked, next to play, or passed with its stars, and the friends who stand there.</summary>
public sealed class LevelItemObj : Behaviour
{
    public const float LockedAlpha = 0.4f;
    private const float GlowOfBoss = 1.2f;
    private const int LastLevelWithHand = 3;

    public Button button = null!;
    public Label lNumLevel = null!;
    public Picture sStar1 = null!, sStar2 = null!, sStar3 = null!;
    public SceneObject parentStar = null!;
    public GameObjectIconLock padlock = null!;

    /// <summary>Shines around the level to play next.</summary>
    public SceneObject fxLevelWaiting = null!;

    /// <summary>
    /// Kept so that PlayFXCurentLevel can despawn the old sparks before it spawns new ones; null
    /// when the spawn gave nothing.
    /// </summary>
    private SceneObject? _sparks;

    /// <summary>Points at it while the player is new.</summary>
    public SceneObject Hand = null!;
    public SceneObject gameObjectAvatar1 = null!, gameObjectAvatar2 = null!;
    public UIAvatar sAvatar = null!;

    /// <summary>Set by the node that holds it.</summary>
    public LevelNode? node { get; set; }

    public int numLevel { get; private set; }

    public List<Player> listPlayer { get; private set; } = [];

    /// <summary>Highest is the next level to play; all below it are passed.</summary>
    public void SetLevel(int level, int highest)
    {
        numLevel = level;
        lNumLevel.Text = $"{level}";
        ReloadData(level);
        if (level == 2) TutorialManager.Instance?.AddBtnToDictionary("btnLevel2", button);
        var (isLocked, isBoss) = (level > highest, LevelNode.IsBoss(level));
        padlock.lockObject.Need<Picture>().Sprite = "UI5_SelectLevel_lock_" + GameContext.DIFFICULT_CAMPAIGN;
        padlock.Lock(isLocked);
        button.Usable = !isLocked;
        lNumLevel.Alpha = isLocked ? LockedAlpha : 1;
        lNumLevel.Object.LocalPosition = new Vector2(0, isBoss ? -88 : 6);
        parentStar.Active = !isLocked;
        parentStar.LocalPosition = new Vector2(0, isBoss ? -126 : -62);
        // The glow goes out first, since a reused button may have been the next level before and
        // now carry another number.
        StopEffectLevelWaiting();
        if (level == highest) PlayFXCurentLevel(GameContext.DIFFICULT_CAMPAIGN, level);
        // Who begins the road to Hell has long known where to tap.
        Hand.Active = level == highest && level <= LastLevelWithHand && GameContext.DIFFICULT_CAMPAIGN == GameContext.DIFFICULT_NOMAL;
        // On a locked level the star pictures may stay as they were, because parentStar hides
        // them.
        if (!isLocked) SetNumStar(level, highest);
    }

    public void ReloadData(int level)
    {
        listPlayer = FriendsOnMap.At(level);
        (gameObjectAvatar1.Active, gameObjectAvatar2.Active) = (listPlayer.Count > 0, listPlayer.Count > 1);
        if (listPlayer.Count > 0) sAvatar.Show(listPlayer[0].currentAvatar, listPlayer[0].code);
    }

    public void SetNumStar(int level, int highest)
    {
        Picture[] stars = [sStar1, sStar2, sStar3];
        for (var i = 0; i < stars.Length; i++)
        {
            // The next level gets empty stars whatever the cache holds: with highest 5, level 4
            // reads its stars and level 5 shows three with 0.
            var earned = level < highest && CacheGame.GetNumStarLevel(level, i + 1, GameContext.DIFFICULT_CAMPAIGN, GameContext.LevelCampaignMode.Normal) == 1;
            stars[i].Sprite = $"UI5_SelectLevel_{GameContext.DIFFICULT_CAMPAIGN}_Star_{(earned ? 1 : 0)}";
        }
    }

    public void PlayFXCurentLevel(string difficulty, int level)
    {
        (fxLevelWaiting.Active, fxLevelWaiting.LocalScale) = (true, new Vector2(LevelNode.IsBoss(level) ? GlowOfBoss : 1));
        fxLevelWaiting.Children[0].Need<Picture>().Tint = LevelNode.GlowOf(difficulty);
        RankParticles.Despawn(_sparks);
        _sparks = RankParticles.Spawn(RankParticles.Instance.fxCurrentLevel, difficulty, fxLevelWaiting)?.Object;
    }

    public void StopEffectLevelWaiting() => fxLevelWaiting.Active = false;

    public void StopEffect()
    {
        StopEffectLevelWaiting();
        node?.DespawnFxLevel();
    }

    /// <summary>Late levels need the server.</summary>
    public void OnClickLevelItem()
    {
        // && binds before ||, so a busy home stops every tap, while the connection is asked for
        // only when the player's best normal level, not this button's number, is above the limit.
        if (HomeWays.IsBusy || HomeWays.BestNormalLevel > RemoteConfigManager.Config.levelRequireInternet && !HomeWays.IsOnline()) return;
        HomeUIManager.Instance?.GetPopup<PopupSelectLevelHome>()?.ClickLevelItemObj(GameContext.LevelCampaignMode.Normal,
            GameContext.LevelCampaignType.Classic, numLevel);
    }

    public void OnClickAvatar()
    {
        if (PopupStageManager.isWaiting) return;
        // Exactly one friend opens the profile at once; otherwise the long road lists them, and
        // without a road nothing happens.
        if (listPlayer is [var friend]) FriendsOnMap.ShowProfile(friend);
        else LevelPosManager.Instance?.ShowFriends(listPlayer, numLevel);
    }
}
