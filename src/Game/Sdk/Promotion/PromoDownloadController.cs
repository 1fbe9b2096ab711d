/*
 * Fetches the promotion list, publishes it through QSDK.CrossPromotion and downloads the videos
 * that the cache still lacks. OnWake requests the list, and its success callback leads through
 * CheckToDownloadVideo to StartDownloadVideos. The callbacks that finish the work meet in End,
 * which logs, settles whether promotions may be shown and destroys the object. CrossPromoFlag
 * holds the shared state.
 */
namespace QuorvelSDK.CrossPromotion;

/// <summary>Brings the cache of promotions up to date, and goes when that is done or the first video fails.</summary>
public sealed class PromoDownloadController : PersistentSingleton<PromoDownloadController>
{
    protected override void OnWake()
    {
        base.OnWake();
        // The base class destroys a duplicate but leaves _instance on the first, so this test
        // keeps the duplicate from requesting the list again.
        if (_instance == this) DownloadFileConfig();
    }

    protected override void OnDestroy()
    {
        // A duplicate that is destroyed must not clear the flag while the first one's downloads
        // still run.
        if (_instance == this) CrossPromoFlag.IsDownloading = false;
    }

    public void DownloadFileConfig() => Run(DownloadUtils.DownloadConfig(OnLoadConfigSuccess, OnLoadConfigError));

    public void OnLoadConfigSuccess(List<CrossGameItem> items)
    {
        QSDK.CrossPromotion.CrossGameItems = items;
        CheckToDownloadVideo();
    }

    public void OnLoadConfigError() => End(Log.Warn, "Download Cross Promotion File Config Failed");

    public void CheckToDownloadVideo()
    {
        if (CrossPromoFlag.IsDownloading) return;
        // A null list and an empty one both count as having no connection.
        CrossPromoFlag.NoInternet = QSDK.CrossPromotion.CrossGameItems is not { Count: > 0 };
        if (CrossPromoFlag.NoInternet) Log.Warn("Received data failed");
        else if (CacheController.CompareToGetNewPromo() is { Count: > 0 } wanted) StartDownloadVideos(wanted);
        else End(Log.Info, "Have not new video", isReady: true);
    }

    public void StartDownloadVideos(List<CrossGameItem> items)
    {
        CrossPromoFlag.IsDownloading = true;
        // The whole batch shares one DownloadUtils, with one coroutine per item and missing type:
        // two items that lack two types each start four.
        var batch = new DownloadUtils();
        foreach (var item in items)
            foreach (var type in item.Missing())
                Run(batch.DownloadVideo(type, item, items, DownloadAllVideoSuccess, DownloadAllVideoError, NetworkError, HttpError));
    }

    private void NetworkError(CrossGameItem item) => End(Log.Warn, "Network Error: " + item.Name, CacheController.GetCachePromoInfos().Count > 0);

    private void HttpError(CrossGameItem item) => End(Log.Warn, "Http Error, please check url and try again: " + item.Name);

    private void DownloadAllVideoError(List<CrossGameItem> items) => End(Log.Info, "Downloaded Video Error");

    private void DownloadAllVideoSuccess(List<CrossGameItem> items)
    {
        End(Log.Warn, "Downloaded All Video Success", isReady: true);
        QSDK.CrossPromotion.ShowFloatPromo();
    }

    private void End(Action<string> log, string text, bool? isReady = null)
    {
        log(text);
        // Null keeps the flag as it was, as after an HTTP error; a network error sets it by
        // whether anything is cached.
        CrossPromoFlag.ReadyToShowPromo = isReady ?? CrossPromoFlag.ReadyToShowPromo;
        Object.DestroyNow();
    }
}
