namespace Quorvel.Game.Flow;

public sealed partial class MainScene
{
    private readonly LevelBank _bank = new();

    /// <summary>Saves what was earned and not saved yet: at the end, on leaving, on closing the window. As often as you like.</summary>
    public void BankAll()
    {
        if (levelManagerNew == null || GameContext.modeGamePlay != GameContext.ModeGamePlay.Campaign) return;
        _bank.Take(BattleLoot.Current, Result);
    }

    /// <summary>Leaves the level. Nothing that was collected is lost.</summary>
    public void LoadNewSceneFromMain(string scene)
    {
        BankAll();
        GameContext.isInGameCampaign = false;
        LoadingSceneManager.Instance.LoadSceneHomeUI(scene);
    }

    /// <summary>Back home, where the popups of this way open again.</summary>
    public void LeaveForHome(ReloadPopupEnum way)
    {
        GameContext.typeLoadPopupSelectCampaign = GameContext.TypeLoadPopupSelectCampaign.InGame;
        PopupStackReload.HeadStackReload = way;
        LoadNewSceneFromMain(GameContext.GetHomeSceneName());
    }

    /// <summary>The same level from the beginning.</summary>
    public void PlayAgain()
    {
        BankAll();
        LoadingSceneManager.Instance.LoadSceneBaseLevel(PopupSelectLvCampaign.SceneName);
    }
}
