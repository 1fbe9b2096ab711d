using System.Collections;

namespace Quorvel.Game.Flow;

public sealed partial class MainScene
{
    private static readonly GameKey[] SteeringKeys = [GameKey.Up, GameKey.Down, GameKey.Left, GameKey.Right];

    private Slowdown? _standstill;
    private bool _owesPause;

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
        if (!HasBegun) return;
        if (activeSkillIsPlaying && !Rules.IsOnline && !_owesPause) _ = Run(PauseAfterSkill());
        else PauseButtonClick();
    }

    /// <summary>Who looks away while a skill runs must not come back into a running fight.</summary>
    private IEnumerator PauseAfterSkill()
    {
        _owesPause = true;
        yield return Wait.While(() => activeSkillIsPlaying);
        _owesPause = false;
        // Or who is back already, with the ship in hand, would have it taken from him.
        if (Input.Touches.Count == 0 && !Array.Exists(SteeringKeys, Input.IsHeld)) PauseButtonClick();
    }
}
