using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Fetches what the start lacks, if anything, and prepares the scene that decides where the player goes.</summary>
public sealed class LoadDataScene : Behaviour
{
    public ProgressBar sLoad = null!;
    public Label lLoad = null!, tLoad = null!;
    public PopupCheckInternetLoadData panelNotice = null!;

    /// <summary>Seconds that the start spent on downloading; home reports them.</summary>
    public static float timeDownload { get; set; }

    public bool isDisconnect { get; set; }

    /// <summary>The first of two stages. A host that does not answer holds nobody up; a download that breaks asks to try again.</summary>
    public IEnumerator HandleProgress()
    {
        var downloads = DownloadAddressableManager.Instance;
        if (ContentStore.Address != null) yield return downloads.IDownloadSize(downloads.data);
        if (downloads.Store.SizeOf(downloads.data) > 0)
        {
            tLoad.Text = "(1/2)";
            var download = downloads.DownloadManager();
            for (; !download.Finished; timeDownload += Time.RealDelta)
            {
                StartProgress.Show(sLoad, lLoad, download.Progress);
                yield return null;
            }

            isDisconnect = !download.Succeeded;
        }

        if (isDisconnect) panelNotice.RequiredInternet();
        else yield return TrueProgress();
    }

    public IEnumerator TrueProgress()
    {
        var load = Scenes.LoadInBackground("InitScene");
        StartProgress.Show(sLoad, lLoad, load.Progress);
        tLoad.Text = "(2/2)";
        yield return null;
        load.AllowActivation = true;
    }

    /// <summary>The login has stored the server's copy; what was read from the old one is read again.</summary>
    public void OnSyncFromServerToClient(Message message) => DataLoader.LoadBeforeLoadScene();

    // Where nothing is fetched, its first picture stays until home is there.
    protected override void OnWake()
    {
        if (ContentStore.Address == null) StartProgress.Show(sLoad, lLoad, 1);
    }

    protected override void OnStart()
    {
        Listen(nameof(EventName.SyncData.SyncFromServerToClient), OnSyncFromServerToClient);
        Run(HandleProgress());
    }
}

/// <summary>Says that the start's download broke off, and tries again.</summary>
public sealed class PopupCheckInternetLoadData : Behaviour
{
    public SceneObject popupRequiredInternet = null!;
    public LoadDataScene loadDataScene = null!;

    public void RequiredInternet() => popupRequiredInternet.Active = true;

    public void OnClickBtnConfirm()
    {
        if (!Reachability.IsReachable) return;

        loadDataScene.isDisconnect = false;
        Scenes.Load(Scenes.All[0].Name);
    }

    /// <summary>All that the first levels need came with the game.</summary>
    public void OnClickBtnLater()
    {
        popupRequiredInternet.Active = false;
        loadDataScene.Run(loadDataScene.TrueProgress());
    }
}
