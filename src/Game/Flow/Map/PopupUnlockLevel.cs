namespace Quorvel.Game.Flow;

/// <summary>Marks a level as opened by its stars.</summary>
public sealed class PopupUnlockLevel : Behaviour
{
    public int levelUnlock;

    public void OnClickBtnClose() => Object.Active = false;

    public void OnClickBtnUnlock()
    {
        OnClickBtnClose();
        OrrinCacheGame.SetAlreadyUnlockLevel(levelUnlock, GameContext.DIFFICULT_CAMPAIGN);
        MSLManager.Instance?.ShowUnlockLevelEffect();
    }
}
