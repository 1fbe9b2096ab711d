/*
 * Adds public entries to partial classes of the map, working on the fields and helpers of their
 * other halves. The two effects spawn particles at a level and then play a template that is held
 * in a field between calls.
 */
namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupSelectLevelHome
{
    public static OnHidePopupCase GetOnHidePopupCase(OnHidePopupCase hideCase) => hideCase;
}

public sealed partial class TabLevelController
{
    public void ChangeUIMode(int world)
    {
        World = Wrapped(world);
        // ChangeModeUI renews a node's button, frame and extra level, but leaves the boss fire and
        // the small chest, which only LevelNode.SetLevel touches.
        ShowLevels((node, level, highest) => node.ChangeModeUI(level, highest));
    }
}

public sealed partial class ChangeDifficultCampaign
{
    public static bool CheckChestComplete(int starsNeeded, int stars, bool isClaimed) => isClaimed && stars >= starsNeeded;

    /// <summary>A level on the map has earned so many stars.</summary>
    public void PlayFxReceiveStar(string difficulty, GameContext.LevelCampaignMode mode, SceneObject parent, int stars)
    {
        RankParticles.Spawn(RankParticles.Instance.fxReceiveStar, difficulty, parent, mode == GameContext.LevelCampaignMode.Extra);
        // The children of the effect are its stars: with stars = 2, children 0 and 1 are shown and
        // later ones hidden.
        var shown = Play(ref _fxReceiveStar, "MapFxStars", parent).Children;
        for (var i = 0; i < shown.Count; i++)
            (shown[i].Active, shown[i].Need<Picture>().Sprite) = (i < stars,
                $"UI5_SelectLevel_{(mode == GameContext.LevelCampaignMode.Extra ? "Extra" : difficulty)}_Star_1");
    }

    /// <summary>A level on the map has opened.</summary>
    public void PlayFxUnLockLevel(string difficulty, GameContext.LevelCampaignMode mode, SceneObject parent)
    {
        RankParticles.Spawn(RankParticles.Instance.fxUnLockLevel, difficulty, parent, mode == GameContext.LevelCampaignMode.Extra);
        // Extra levels share one tint on every difficulty; the others take the glow of theirs.
        Play(ref _fxUnLockLevel, "MapFxUnlock", parent).Need<Picture>().Tint = mode == GameContext.LevelCampaignMode.Extra
            ? Colour.Parse("C58BFF") : LevelNode.GlowOf(difficulty);
    }
}

public sealed partial class MSLManager
{
    public int UnlockStars => unlockStars;

    public void ShowUnlockLevelEffect() => UpdateUnlockStarsUI();
}

public sealed partial class GameObjectIconLock
{
    public bool IsLock() => lockObject.Active;
}
