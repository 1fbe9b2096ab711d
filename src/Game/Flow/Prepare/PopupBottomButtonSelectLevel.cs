namespace Quorvel.Game.Flow;

/// <summary>A PLAY button that needs no preparation: it spends the items chosen for the flight and starts it.</summary>
public sealed class PopupBottomButtonSelectLevel : Behaviour
{
    public void Button_Play()
    {
        if (LoadingSceneManager.isLoadingScene) return;
        if (BattleContext.IsCampaign) Launch(PopupSelectLvCampaign.SceneName);
        else if (GameContext.modeGamePlay == GameContext.ModeGamePlay.EndLess) LaunchEndless();
    }

    private static void LaunchEndless()
    {
        if (CacheGame.GetTotalPlayEndless() < 1)
        {
            Notifier.Tell(ScriptLocalization.notifi_comeback_tomorrow, clickSuccess: false, 1.6f);
            return;
        }
        CacheGame.SetTotalPlayEndless(CacheGame.GetTotalPlayEndless() - 1);
        Launch("Endless");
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
