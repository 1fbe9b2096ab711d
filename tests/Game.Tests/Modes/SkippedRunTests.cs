using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests.Modes;

/// <summary>Whoever has cleared all difficulties is paid for the highest, which a skip also chooses for the next run.</summary>
public sealed class SkippedRunTests : HomeTest
{
    [Fact]
    public void The_assaults_page_shows_the_run_and_the_difficulty_that_are_next()
    {
        ClearAll(GameContext.ModeGamePlay.BossAssault);
        var page = Open(PopupLevelInfoType.BossAssault).GetInChildren<PopupMainBossAssault>()!;
        WexoCacheGame.SetCurrentWaveBossAssault(8);
        page.OnClickDifficult(2);
        page.ButtonNext();
        Skip();
        Assert.Equal((5, AssaultRun.Wave), (Array.FindIndex(page.lsDifButtons, button => button.Selected) + 1, page._currentWave));
        Assert.Equal(5, WexoCacheGame.CurrentDifficultBossAssaultSelected);
    }

    [Fact]
    public void The_trials_page_shows_the_difficulty_that_is_next()
    {
        ClearAll(GameContext.ModeGamePlay.Extra);
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.Extra) with { TrialKind = Type_Mode_Extra.Aircraft });
        var page = Open(PopupLevelInfoType.Extra).GetInChildren<PopupInfoExtra>()!;
        page.OnClickBtnLevel2();
        page.OnClickButtonNext();
        Skip();
        Assert.Equal((5, 5), (Array.FindIndex(page.listRewardChoose, mark => mark.Active) + 1, WexoCacheGame.selectDifficultExtraMode));
    }

    private static void ClearAll(GameContext.ModeGamePlay mode)
    {
        StartAtHome(60);
        for (var next = 2; next <= ModeScreens.Difficulties + 1; next++) WexoCacheGame.SetDifficultOtherMode(mode, next, Type_Mode_Extra.Aircraft);
    }

    private static SceneObject Open(PopupLevelInfoType kind)
    {
        var popup = HomeUIManager.Instance!.GetPopup<PopupLevelInfo>()!;
        popup.ShowPopup(kind, canBack: true);
        World.Run(1);
        return popup.Object;
    }

    private static void Skip()
    {
        World.Run(1);
        HomeUIManager.Instance!.GetPopup<PopupLevelPrepareInfo>()!.skipLevelController.ClickBtnSkip();
        World.Run(1);
        HomeUIManager.Instance.GetPopup<PopupNotice>()!.OnOK();
        World.Run(1);
        Assert.IsType<PopupGameWinSkip>(PopupStack.Peek());
    }
}
