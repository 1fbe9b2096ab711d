/*
 * Counts the stars of the chosen difficulty and writes them beside unlockStars. The count is
 * renewed when the object is enabled and whenever the world in view changes. Two tutorial panels
 * follow each other here: confirming the first opens the second, whose button chooses level 1.
 */
namespace Quorvel.Game.Flow;

/// <summary>The stars of the chosen difficulty, against the number that is asked for.</summary>
public sealed partial class MSLManager : Behaviour
{
    private static MSLManager? _instance;

    public Label lTotalStars = null!, lUnlockStars = null!;
    public int unlockStars;
    public PopupUnlockLevel? popupUnlockLevel;

    /// <summary>Two words for a player who has not flown yet, on a map that has them.</summary>
    public SceneObject? popupTutorialEquipDrone, popupButtonFade;

    public static MSLManager? Instance => _instance.OrNull();

    public PopupUnlockLevel? PopupUnlockLevel => popupUnlockLevel;

    public int TotalStars { get; private set; }

    /// <summary>
    /// Shown only while the best level is still 1 and the left wingman is 0; on a map without this
    /// panel nothing is evaluated.
    /// </summary>
    protected override void OnWake() =>
        popupTutorialEquipDrone?.Active = CacheGame.GetMaxLevel3Difficult() == 1 && CacheGame.GetWingManLeftUserSelected() == 0;

    protected override void OnEnable()
    {
        _instance = this;
        Listen(MessageID.ON_CHANGE_SELECT_LEVEL_WORLD, _ => OnChangeDifficultMode());
        UpdateUnlockStarsUI();
    }

    protected override void OnDestroy()
    {
        if (_instance == this) _instance = null;
    }

    /// <summary>Extra levels count too.</summary>
    public void UpdateUnlockStarsUI()
    {
        var difficulties = LogServerManager.LIST_LEVEL_DIFFICULTY;
        var (stars, at) = (CacheGame.TotalStar(), difficulties.IndexOf(GameContext.DIFFICULT_CAMPAIGN));
        // The array holds the normal counts first and the extra ones after them in the same order:
        // with three difficulties, index 1 adds stars[1] and stars[4]. An unlisted difficulty
        // leaves the old total.
        if (at >= 0) TotalStars = stars[at] + stars[at + difficulties.Count];
        (lTotalStars.Text, lUnlockStars.Text) = ($"{TotalStars}", $"/{unlockStars}");
    }

    public void OnChangeDifficultMode() => UpdateUnlockStarsUI();

    public void OnClickBtnConfirmEquipDroneTut()
    {
        popupTutorialEquipDrone?.Active = false;
        popupButtonFade?.Active = true;
    }

    public void OnClickBtnLevel1Tut()
    {
        PopupSelectLevelHome.Choose(1);
        popupButtonFade?.Active = false;
    }
}
