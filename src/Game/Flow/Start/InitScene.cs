using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>The last scene of the start: waits a moment for the server's copy of the progress, then goes home or, the first time, straight into a fight.</summary>
public sealed class InitScene : Behaviour
{
    /// <summary>Nobody waits longer for a server that has nothing to say.</summary>
    private const float LongestWait = 0.5f;

    public ProgressBar sLoad = null!;
    public Label lLoad = null!;

    private bool _leaves;

    protected override void OnWake()
    {
        Listen("NoSync", _ => LoadHome());
        Listen("SyncFromClientToServer", _ => LoadHome());
        Listen("SyncFromServerToClient", _ => LoadHome());
        StartProgress.Show(sLoad, lLoad, 1);
        SquadRepair.CheckDuplicateSquad();
        SquadRepair.CheckDuplicateSquadTournament();
        Run(WaitingForInit(HasServerElsewhere ? LongestWait : 0));
    }

    /// <summary>A player who has passed a level goes home; a new one learns by flying.</summary>
    public void LoadHome()
    {
        if (_leaves) return;
        _leaves = true;
        if (FirstFlight.IsDue) Run(LoadLevelLevelTutorial());
        else Run(LoadingSceneInitScene(GameContext.GetHomeSceneName()));
    }

    /// <summary>The server that the game carries along keeps no newer copy than this machine.</summary>
    private static bool HasServerElsewhere => QVNetMain.uri is not (NetSettings.BuiltIn or NetSettings.None);

    private IEnumerator WaitingForInit(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        LoadHome();
    }

    private static IEnumerator LoadingSceneInitScene(string sceneName)
    {
        yield return Wait.Until(() => ConfigLoaderInit.loadDataExcelCompleted);
        LoadingSceneManager.Instance.LoadSceneHomeUI(sceneName);
    }

    private static IEnumerator LoadLevelLevelTutorial()
    {
        yield return Wait.Until(() => ConfigLoaderInit.loadDataExcelCompleted);
        FirstFlight.Prepare();
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level1");
    }
}
