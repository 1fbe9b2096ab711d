/*
 * Extends the download classes with progress figures, catalogue checks and the release of loaded
 * assets. Both checks fetch a catalogue and pass it to TakeIfNewer, which asks
 * ContentStore.Differs and hands the store only one that differs. The progress figures read the
 * request for the zip and are 0 when there is none.
 */
using System.Collections;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text.Json;
using System.Xml;
using MorvaneGame.Tools;
using QuorvelSDK.CrossPromotion;

namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class DownloadAssetBundle
{
    public ulong DownloadedBytes => (ulong)(_request?.Received ?? 0);

    public float DownloadProgress => _request?.Progress ?? 0;
}

public sealed partial class DownloadAddressableManager
{
    public IEnumerator CheckCatalogs() => ContentStore.FetchCatalogue(catalogue => TakeIfNewer(catalogue));

    /// <summary>Starts the same check. True only if it found a newer catalogue before the call returned.</summary>
    public bool CatalogUpdateChecked()
    {
        var found = false;
        Run(ContentStore.FetchCatalogue(catalogue => found = TakeIfNewer(catalogue)));
        // The callback may come after this return; a differing catalogue is then still taken,
        // though the caller got false.
        return found;
    }

    private bool TakeIfNewer(ContentFile[]? catalogue)
    {
        var isNewer = Store.Differs(catalogue);
        if (isNewer) Store.Take(catalogue);
        else Log.Info("No updates found. Using cached bundles.");
        return isNewer;
    }
}

public sealed partial class LoadAddressableManger
{
    public void ReleaseLoadAsset()
    {
        // A release takes its entry out of _dictionaryAsset but leaves _listLoad alone, which must
        // not change during this loop.
        foreach (var (_, release) in _listLoad) release();
        _listLoad.Clear();
    }
}

public sealed partial class ContentStore
{
    /// <summary>
    /// The order of the files counts, and having no catalogue yet equals having an empty one.
    /// </summary>
    public bool Differs(ContentFile[]? catalogue) => catalogue != null && !catalogue.SequenceEqual(_catalogue ?? []);
}
