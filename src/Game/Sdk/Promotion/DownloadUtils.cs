/*
 * Downloads run as tasks beside the game, while coroutines look at each step whether they are
 * done, so callbacks come from the coroutine and not from the task. DownloadConfig hands over a
 * checked list or reports an error. DownloadVideo is run for single videos and gives each to
 * CacheController.Keep; the calls of one batch must share one instance, because its two sets
 * decide when the batch has ended.
 */
using System.Collections;
using System.Text;

namespace QuorvelSDK.CrossPromotion;

/// <summary>Fetches the list of promotions, and the videos of one batch. Links lead to our own services or nowhere.</summary>
public sealed class DownloadUtils
{
    private const string Base = WebRouter.Address + WebServices.PromotionPath;
    private const int MostItems = 32;

    /// <summary>
    /// Sets count an item once, even if both of its videos arrive.
    /// </summary>
    private readonly HashSet<CrossGameItem> _downloaded = [];
    private readonly HashSet<CrossGameItem> _failed = [];

    public static IEnumerator DownloadConfig(Action<List<CrossGameItem>> onSuccess, Action onError)
    {
        Log.Warn("Start Download File Config:" + Base);
        var request = Get(AppConfig.PackageName + ".cnf");
        do yield return null;
        while (!request.IsCompleted);
        // The test list is tried when a server answered with a failing status; without any answer
        // a second request is spared.
        if (ErrorOf(request) == PromoError.HttpError)
        {
            Log.Warn("Promotion Config Not Existed, Try To Download Test Config");
            request = Get("test.cnf");
            yield return Wait.Until(() => request.IsCompleted);
        }
        // A body that is not valid JSON counts as an error, but a valid one without entries
        // succeeds with an empty list.
        if (ErrorOf(request) == null && ReadItems(request.Result) is { } items) onSuccess(items);
        else onError();
    }

    public IEnumerator DownloadVideo(PromoType type, CrossGameItem item, List<CrossGameItem> newItems, Action<List<CrossGameItem>> downloadSuccess,
        Action<List<CrossGameItem>> downloadError, Action<CrossGameItem> onNetworkError, Action<CrossGameItem> onHttpError)
    {
        Log.Info("Video Start Downloading: " + item.UrlOf(type));
        var request = Get(item.UrlOf(type));
        do yield return null;
        while (!request.IsCompleted);
        var error = ErrorOf(request);
        // If the video arrives but cannot be written, error stays null and the item goes the way
        // of a network error.
        if (error == null && CacheController.Keep(item, type, request.Result))
        {
            Log.Info("Download done: " + item.Name);
            _downloaded.Add(item);
            // With one item that has two links, the first video makes the count 1 of 1, but the
            // other is still missing, so success waits for the second.
            if (_downloaded.Count + _failed.Count == newItems.Count && !_downloaded.Any(one => one.Missing().Any())) downloadSuccess([.. _downloaded]);
            yield break;
        }
        _failed.Add(item);
        (error == PromoError.HttpError ? onHttpError : onNetworkError)(item);
        if (_failed.Count == newItems.Count) downloadError([.. _failed]);
    }

    /// <summary>
    /// A relative link is resolved against Base. The Uri is built inside the task, so a malformed
    /// link becomes a failed task and does not break the coroutine.
    /// </summary>
    private static Task<byte[]> Get(string link) => QuorvelThreadUtils.Aside(() => QuorvelNetUtils.Get(new Uri(new Uri(Base), link).AbsoluteUri));

    /// <summary>
    /// A status code shows that a server answered; anything else that went wrong counts as a
    /// network error.
    /// </summary>
    private static PromoError? ErrorOf(Task request) => request.IsCompletedSuccessfully ? null
        : request.Exception?.InnerException is HttpRequestException { StatusCode: not null } ? PromoError.HttpError
        : PromoError.NetworkError;

    /// <summary>Names become files: those that are not plain are left out.</summary>
    private static List<CrossGameItem>? ReadItems(byte[] body)
    {
        // The byte order mark is cut off because the JSON reader rejects it. Names are checked
        // before the limit, so bad entries use up none of the 32 places.
        try { return [.. JsonHelper.FromJson<CrossGameItem>(Encoding.UTF8.GetString(body).TrimStart('\uFEFF'))
            .Where(item => WebServices.IsPlainName(item.Name)).Take(MostItems)]; }
        catch (System.Text.Json.JsonException) { return null; }
    }
}
