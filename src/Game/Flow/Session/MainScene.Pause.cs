namespace Quorvel.Game.Flow;

public sealed partial class MainScene
{
    private Slowdown? _standstill;

    /// <summary>Nothing forbids a pause: the level runs or stands still for a lesson, the ship obeys, and no skill fills the screen.</summary>
    public bool CanPause
    {
        get
        {
            if (gameFinished || gameStopping || IsLeaving || activeSkillIsPlaying || PopupStageManager.isWaiting) return false;
            if (Rules.IsOnline) return Time.Scale == 1 && CachePvp.canPause;
            return (Time.Scale > 0 || GameContext.inSceneTutorial) && AllPlayerManager.Ship is not { aircraftIsStopMove: true };
        }
    }

    public void PauseButtonClick()
    {
        if (!CanPause) return;
        if (!Rules.IsOnline) Hold(true);
        InGameUIManager.Instance?.PopupPause?.ShowPopup();
    }

    /// <summary>Stops the level's time, or lets it go on.</summary>
    public void Hold(bool stands)
    {
        gameStopping = stands;
        if (stands) _standstill ??= Time.Slow(0, "A popup holds the level");
        else
        {
            _standstill?.Dispose();
            _standstill = null;
        }
    }

    private void OnApplicationPause(bool paused)
    {
        if (!paused) return;
        CacheGame.KillSendInApp();
        if (HasBegun) PauseButtonClick();
    }
}
