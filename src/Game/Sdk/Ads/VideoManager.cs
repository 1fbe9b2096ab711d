using QuorvelSDK.CrossPromotion;

namespace Quorvel.Game.Sdk;

/// <summary>A small video of another of our games in a corner of the victory screen.</summary>
public sealed partial class VideoManager : TwlSingleton<VideoManager>
{
    public TypeState typeState;
    public ClipPlayer videoPlayer_Win = null!;
    public SceneObject button_WinGame = null!;
    public string OtherApp = "quorvel.sample";

    public enum TypeState { Low = 0, High = 1 }

    public void PrepareVideoWin()
    {
        var isInstalled = AndroidHelper.IsAppInstalled(OtherApp);
        Prefs.SetInt("IsInstallCrossPromotion", isInstalled ? 1 : 0);
        if (isInstalled || CacheGame.GetMaxLevel3Difficult() < CachePvp.sCClientConfig.levelUnlockCrossPromotion) return;
        videoPlayer_Win.Prepared -= PrepareComplete;
        videoPlayer_Win.Prepared += PrepareComplete;
        videoPlayer_Win.Prepare();
    }

    /// <summary>The button carries the video: it is seen only when that plays.</summary>
    public void PrepareComplete(ClipPlayer player)
    {
        button_WinGame.Active = player.IsPrepared;
        if (!player.IsPrepared) return;
        player.Play();
        button_WinGame.LocalPosition = typeState == TypeState.High ? new Vector2(246, -445) : new Vector2(245, -475);
    }

    public void OnClickBtnVideo()
    {
        button_WinGame.Active = false;
        Outside.Services.OpenLink("quorvel://store/" + OtherApp);
    }
}
