using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>The result of a boss assault. Its boxes are in the save already: here they open one after another.</summary>
public sealed class PopupCompleteBossAssault : AssaultPages
{
    private const float SecondsBefore = 0.5f, SecondsOfOpening = 0.5f;

    /// <summary>Holds both ways out.</summary>
    public SceneObject buttonBack = null!;

    /// <summary>Another run, while the day has one left.</summary>
    public Label lNext = null!;

    /// <summary>What the last run granted, until it has been shown.</summary>
    public static IReadOnlyList<IReward> Granted { get; set; } = [];

    /// <summary>Boxes that earlier attempts of the run had opened; they stay open.</summary>
    public static int OpenedBefore { get; set; }

    public bool isClickButton { get; private set; }

    protected override int Difficulty => Flight.Current.AssaultDifficulty;

    protected override void OnStart()
    {
        ResultUIManager.Report(Why_SourceSink.BossAssault);
        LoadRun();
        RefreshUI();
        if (WexoCacheGame.GetTimePlayBossAssaultInDay() >= AssaultRun.AttemptsADay) lNext.Term = ScriptTerms.continue_key;
        IntertistialAdManager.Instance.ShowIntertistial(IntertistialAdManager.Localtion.BossAssault);
        _ = Run(CoUpdateEverySecond());
        _ = Run(OpenBoxes());
    }

    public void ButtonBack() => Leave(toAssault: false);

    public void ButtonNext() => Leave(toAssault: true);

    private void Leave(bool toAssault)
    {
        if (isClickButton || !buttonBack.Active) return;
        (isClickButton, PopupManager.Instance.goToBossAssault) = (true, toAssault);
        ResultUIManager.GoHome(ReloadPopupEnum.LevelBossAssault);
    }

    private IEnumerator OpenBoxes()
    {
        var granted = Granted;
        (Granted, buttonBack.Active) = ([], granted.Count == 0);
        ShowBoxes(granted.Count == 0 ? listRewardResult.Count : OpenedBefore);
        if (granted.Count == 0) yield break;
        yield return Wait.While(() => LoadingSceneManager.IsCovering);
        yield return Wait.RealSeconds(SecondsBefore);
        // As a count that runs up to the wave comes past each boss.
        var secondsOfStage = SecondsOfOpening * AssaultRun.WavesOfStage / _currentWave;
        for (var box = 0; box < listRewardResult.Count; box++)
        {
            yield return Wait.RealSeconds(secondsOfStage);
            if (box < OpenedBefore) continue;
            ShowBoxes(box + 1);
            _ = listRewardBtn[box].Object.Shake(6, 0.2f).Real();
        }

        yield return Wait.RealSeconds(SecondsOfOpening - secondsOfStage * listRewardResult.Count);
        ModeScreens.ShowGranted(granted);
        buttonBack.Active = true;
    }
}
