namespace Quorvel.Game.Flow;

/// <summary>A PLAY button that needs no preparation: it spends the items chosen for the flight and starts it.</summary>
public sealed class PopupBottomButtonSelectLevel : Behaviour
{
    public void Button_Play()
    {
        if (LoadingSceneManager.isLoadingScene) return;
        if (ModeRules.Now.TakePlay() is { } level) Launch(level);
    }

    private static void Launch(string level)
    {
        GameContext.isInGameCampaign = true;
        CacheGame.SetTotalItemPowerUp(CacheGame.GetTotalItemPowerUp() - CacheGame.numItemPowerUpUse);
        CacheGame.SetTotalItemActiveSkill(CacheGame.GetTotalItemActiveSkill() - CacheGame.numUsingSkill);
        CacheGame.SetTotalItemLife(CacheGame.GetTotalItemLife() - CacheGame.numLifeUpUse);
        LoadingSceneManager.Instance.LoadSceneBaseLevel(level);
    }
}
