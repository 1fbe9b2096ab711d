using System.Collections;

namespace Quorvel.Game.Data;

/// <summary>Fetches newer tables for the next start, when the server names an index of them. A set that cannot be read changes nothing.</summary>
public sealed partial class AutoLoadConfigFile : Behaviour
{
    /// <summary>
    /// Each line of the index: least and highest version of the game, switch, version of the set, its address, and perhaps its SHA-256. The last that fits
    /// stays.
    /// </summary>
    public IEnumerator StartLoadBundle()
    {
        if (CachePvp.assetBundleUrl is not { Length: > 0 } address) yield break;
        var index = Fetch($"{address}?p={Rng.Looks.Range(1000000, 8000000)}{Rng.Looks.Range(1000000, 8000000)}");
        yield return Wait.Until(() => index.IsCompleted);
        foreach (var line in (index.Result ?? "").Split('\n', StringSplitOptions.TrimEntries))
            if (IndexEntry.Read(line) is { } entry && entry.Fits(VersionCode(AppConfig.Version))) yield return Load(entry);
    }

    // The scene that it starts in is gone long before the answer.
    protected override void OnWake() => Object.KeepAcrossScenes();

    protected override void OnStart() => Run(LoadThenGo());

    private IEnumerator LoadThenGo()
    {
        yield return StartLoadBundle();
        Object.Destroy();
    }
}
