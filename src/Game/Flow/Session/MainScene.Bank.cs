namespace Quorvel.Game.Flow;

public sealed partial class MainScene
{
    private readonly LevelBank _bank = new();

    /// <summary>Saves what was earned and not saved yet: at the end, on leaving, on closing the window. As often as you like.</summary>
    public void BankAll()
    {
        if (levelManagerNew == null || GameContext.modeGamePlay != GameContext.ModeGamePlay.Campaign) return;
        _bank.Take(BattleLoot.Current);
        if (Result is { IsWon: true } won) _bank.Take(won);
    }

    /// <summary>Leaves the level. Nothing that was collected is lost.</summary>
    public void LoadNewSceneFromMain(string scene)
    {
        BankAll();
        GameContext.isInGameCampaign = false;
        LoadingSceneManager.Instance.LoadSceneHomeUI(scene);
    }

    /// <summary>Back to where levels are chosen.</summary>
    public void LeaveForMap()
    {
        PopupStackReload.HeadStackReload = ReloadPopupEnum.SelectLevelHome;
        LoadNewSceneFromMain(GameContext.GetHomeSceneName());
    }

    /// <summary>The same level, or another one, from the beginning.</summary>
    public void PlayLevel(int level)
    {
        BankAll();
        PopupSelectLevelHome.Choose(level);
        LoadingSceneManager.Instance.LoadSceneBaseLevel($"Level{level}");
    }
}
