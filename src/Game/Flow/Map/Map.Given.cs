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
        ShowLevels((node, level, highest) => node.ChangeModeUI(level, highest));
    }
}

public sealed partial class ChangeDifficultCampaign
{
    public static bool CheckChestComplete(int starsNeeded, int stars, bool isClaimed) => isClaimed && stars >= starsNeeded;
}

public sealed partial class MSLManager
{
    public int UnlockStars => unlockStars;
}

public sealed partial class GameObjectIconLock
{
    public bool IsLock() => lockObject.Active;
}
