/*
 * Runs a content download behind a popup with a bar and a percentage. SetDataReference must come
 * before the popup is shown, since OnShowPopup starts StartDownload with the label stored there.
 * StartDownload moves the bar frame by frame and ends by invoking the asker's action or showing a
 * notice. A lost connection, learnt from an event or from OnUpdate, stops that routine through
 * OnDisconnect.
 */
using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>Shows a download. When it is through, whoever asked opens their screen in its place.</summary>
public sealed class PopupDownloadData : BasePopup<PopupDownloadData>
{
    private const float DimOfNotice = 0.5f;

    public ProgressBar sLoading = null!;
    public Label lLoading = null!, lSize = null!;

    private string _data = "";
    private Action? _actionDownload;
    private Routine? _download;

    /// <summary>
    /// A size of 0, to which anything under one whole megabyte is cut, leaves the text blank.
    /// </summary>
    public PopupDownloadData SetDataReference(string data, Action? actionDownload, long dataSize)
    {
        (_data, _actionDownload, lSize.Text) = (data, actionDownload, dataSize > 0 ? $"{dataSize} MB" : "");
        return this;
    }

    public ContentDownload DownloadManager() => DownloadAddressableManager.Instance.DownloadManager(_data);

    public IEnumerator StartDownload()
    {
        var download = DownloadManager();
        while (!download.Finished || PopupStageManager.isWaiting)
        {
            // The bar is full at a progress of 0.9: 0.45 shows as 50 percent, and the clamp holds
            // what lies above 0.9 at 100.
            sLoading.Value = Math.Clamp(download.Progress / 0.9f, 0, 1);
            lLoading.Text = $"( {PercentText.Apart((int)(sLoading.Value * 100))} )";
            yield return null;
        }

        if (!download.Succeeded)
        {
            GiveUp(ScriptLocalization.msg_download_failed);
            yield break;
        }

        (sLoading.Value, lLoading.Text) = (1, PercentText.Apart(100));
        _actionDownload?.Invoke();
    }

    public void OnDisconnect()
    {
        if (_download is not { Finished: false } || PopupStageManager.isWaiting) return;

        // Stopped before the notice, so that _actionDownload cannot follow it. The transfer itself
        // runs in a routine of DownloadAddressableManager, not in this one.
        _download.Value.Stop();
        GiveUp(ScriptLocalization.msg_requirement_internet);
    }

    public override IEnumerator OnShowPopup()
    {
        (sLoading.Value, lLoading.Text) = (0, $"( {PercentText.Apart(0)} )");
        yield return base.OnShowPopup();
        if (_data.Length > 0) _download = Run(StartDownload());
    }

    protected override void OnEnable() => Listen(nameof(EventName.ChangeProperties.DisconnectFromServerRequireInternet), _ => OnDisconnect());

    protected override void OnUpdate()
    {
        if (!Reachability.IsReachable) OnDisconnect();
    }

    private static void GiveUp(string why) =>
        HomeUIManager.Instance?.GetPopup<PopupNotice>()?.SetBg(true).SetContent("", why).SetShowFade(DimOfNotice).ShowPopupReplace(canBack: false);
}
