using System.Collections;
using MorvaneGame.Tools;

namespace Quorvel.Game.Flow;

/// <summary>Asked before a mode opens whose content may be elsewhere. As the game comes, all of it is here and nothing is fetched.</summary>
public sealed partial class DownloadAddressableManager : PersistentSingleton<DownloadAddressableManager>
{
    private const long BytesAUnit = 1_024_000;

    /// <summary>The label that the start fetches.</summary>
    public string data = ContentLabels.Start;

    private Routine? _check;

    public ContentStore Store { get; } = new();

    /// <summary>The size of the last download, in megabytes.</summary>
    public float downloadSize
    {
        get => Prefs.GetFloat("downloadSize");
        set => Prefs.SetFloat("downloadSize", value);
    }

    /// <summary>The first action follows a download, whose popup is still open then; the second runs when all is here.</summary>
    public void CheckDownload(string label, Action? actionDownload, Action? actionNoDownload)
    {
        if (!Reachability.IsReachable) Notifier.Tell(ScriptLocalization.msg_requirement_internet, clickSuccess: false);
        else if (ContentStore.Address == null) actionNoDownload?.Invoke();
        else if (_check is not { Finished: false }) _check = Run(GetDownLoadData(label, actionDownload, actionNoDownload));
    }

    public IEnumerator GetDownLoadData(string label, Action? actionDownload, Action? actionNoDownload)
    {
        var asker = Scenes.Current;
        yield return null;
        yield return IDownloadSize(label);
        if (Scenes.Current != asker || LoadingSceneManager.isLoadingScene) yield break;

        var size = Store.SizeOf(label);
        if (!Store.HasCatalogue) Notifier.Tell(ScriptLocalization.notifi_failed_to_connect, clickSuccess: false);
        else if (size < 1) actionNoDownload?.Invoke();
        else HomeUIManager.Instance?.GetPopup<PopupDownloadData>()?.SetDataReference(label, actionDownload, size / BytesAUnit).ShowPopup();
    }

    /// <summary>Starts to fetch a label; none means the start's.</summary>
    public ContentDownload DownloadManager(string? label = null)
    {
        var download = new ContentDownload();
        downloadSize = Store.SizeOf(label ?? data) / (float)BytesAUnit;
        Run(Store.Download(label ?? data, download));
        return download;
    }

    /// <summary>Afterwards the store knows the label's size, unless the host did not answer.</summary>
    public IEnumerator IDownloadSize(string label)
    {
        if (!Store.HasCatalogue) yield return UpdateCatalogs();
        Log.Info($"============ getDownLoadSize.Result : {Store.SizeOf(label)}");
    }

    public IEnumerator UpdateCatalogs() => ContentStore.FetchCatalogue(Store.Take);
}
