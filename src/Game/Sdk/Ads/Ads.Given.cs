namespace Quorvel.Game.Sdk;

// What these classes offer besides, and the game itself never calls.

public sealed partial class QvAdsManager
{
    // For a mediation that has a wall of its own, or only these two words for a video's end. Ours raises none of them.
    public static void OnOfferWallAvailable(bool isAvailable) => CachePvp.isOfferwallAvailable = isAvailable;

    public static void OnOfferWallShowFailed(string error) => Log.Warn("The offer wall cannot be shown: " + error);

    public void OnOlderVideoCompleted()
    {
        if (_showing is { IsVideo: true, IsPaid: false } showing) Pay(showing);
    }

    public void OnOlderVideoClosed() => OnClosed();

    /// <summary>The wall is not the mediation's: see <see cref="TapjoyManager"/>.</summary>
    public void ShowOfferWall() { }
}

/// <summary>How an advertisement ended.</summary>
public enum AdStatus
{
    Error = 0,
    Cancel = 1,
    Success = 2,
}

public sealed partial class VideoManager
{
    public bool isPrepareVideo_win() => videoPlayer_Win.IsPrepared;

    public void PlayVideo_Win() => videoPlayer_Win.Play();
}
