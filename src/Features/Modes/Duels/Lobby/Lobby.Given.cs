namespace Quorvel.Game.Modes;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupFindPvP
{
    public void OnEndGame()
    {
        PopupStackReload.HeadStackReload = CachePvp.typePVP == MatchKind.Duel ? ReloadPopupEnum.WinLose1v1 : ReloadPopupEnum.WinLose2v2;
        DuelScreens.GoHome();
    }
}

public sealed partial class PopupMainPvP1v1
{
    /// <summary>For a developer's own button.</summary>
    public void test() => Run(ieTrophyEf(testTrophy));
}
