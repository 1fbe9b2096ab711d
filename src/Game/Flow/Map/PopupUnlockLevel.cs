namespace Quorvel.Game.Flow;

/// <summary>Marks a level as opened by its stars.</summary>
public sealed class PopupUnlockLevel : Behaviour
{
    public int levelUnlock;

    /// <summary>Levels open by winning the one before: asking for one shows nothing.</summary>
    public static void ShowPopup(int level) { }

    public void OnClickBtnClose() => Object.Active = false;

    public void OnClickBtnUnlock()
    {
        OnClickBtnClose();
        OrrinCacheGame.SetAlreadyUnlockLevel(levelUnlock, GameContext.DIFFICULT_CAMPAIGN);
        MSLManager.Instance?.ShowUnlockLevelEffect();
    }
}
