using System.Collections;
using Simple;

namespace Quorvel.Game.Flow;

/// <summary>
/// The last scene of the start: waits until it is settled whose copy of the progress counts, then goes home or, the first time, straight into a fight.
/// </summary>
public sealed class InitScene : Behaviour
{
    private const float LongestWait = 10, WaitWithoutNetwork = 0.5f;

    public ProgressBar sLoad = null!;
    public Label lLoad = null!;

    private bool _leaves;

    /// <summary>Nothing is awaited where no line is opened, or where the answer came before this scene.</summary>
    private static float SecondsToWait => !QVNetMain.AwaitsSync ? 0 : Reachability.IsReachable ? LongestWait : WaitWithoutNetwork;

    /// <summary>A player who has passed a level goes home; a new one learns by flying.</summary>
    public void LoadHome()
    {
        if (_leaves) return;

        _leaves = true;
        if (Center.Instance.GetOrCreate<NewUserTut>()!.IsCompleted()) Center.Instance.Remove<NewUserTut>();
        Run(FirstFlight.IsDue ? LoadLevelLevelTutorial() : LoadingSceneInitScene(GameContext.GetHomeSceneName()));
    }

    public void OnNoSync(Message message) => LoadHome();

    /// <summary>The login has stored whichever copy won, and proves the token by itself.</summary>
    public void OnSyncFromClientToServer(Message message) => LoadHome();

    public void OnSyncFromServerToClient(Message message)
    {
        Repair();
        LoadHome();
    }

    /// <summary>The server is about to decide. Should it never do so, this machine's copy counts after all.</summary>
    public void OnStopCoroutineWait(Message message)
    {
        if (_leaves) return;

        StopAll();
        Run(WaitingForInit(LongestWait));
    }

    public void OnDataPlayerReload(Message<ClientData?> message) => CacheGame.SetClientData(message.Data);

    protected override void OnWake()
    {
        Listen(nameof(EventName.SyncData.NoSync), OnNoSync);
        Listen(nameof(EventName.SyncData.SyncFromClientToServer), OnSyncFromClientToServer);
        Listen(nameof(EventName.SyncData.SyncFromServerToClient), OnSyncFromServerToClient);
        Listen(nameof(EventName.SyncData.StopCoroutineWait), OnStopCoroutineWait);
        Listen(MessageID.ON_RECEIVE_CLIENT_DATA, OnDataPlayerReload);
        VipBonusValue.GetVipBonusValue();
        WexoCacheGame.GetDataReceiveDailyReward();
        StartProgress.Show(sLoad, lLoad, 1);
        Repair();
        Run(WaitingForInit(SecondsToWait));
    }

    private static void Repair()
    {
        SquadRepair.CheckDuplicateSquadTournament();
        SquadRepair.CheckDuplicateSquad();
    }

    private IEnumerator WaitingForInit(float seconds)
    {
        var waited = 0f;
        do
        {
            yield return null;
            waited += Time.RealDelta;
        }
        while (waited < seconds && !NetManager.Instance.HasFailed);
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
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level1", FirstFlight.Prepare());
    }
}
