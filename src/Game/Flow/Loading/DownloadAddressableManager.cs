namespace Quorvel.Game.Flow;

/// <summary>Asked before a mode opens whose content may be elsewhere. All content comes with the game, so nothing is ever fetched.</summary>
public static class DownloadAddressableManager
{
    /// <summary>Runs the second action at once; the first would follow a download.</summary>
    public static void CheckDownload(string label, Action? actionDownload, Action? actionNoDownload) => actionNoDownload?.Invoke();
}
