namespace Quorvel.Game.Flow;

public sealed partial class MainScene
{
    private Slowdown? _standstill;

    /// <summary>Nothing forbids a pause: the level runs, and no skill fills the screen.</summary>
    public bool CanPause => !gameFinished && !gameStopping && !BattleState.SkillIsPlaying && !PopupStageManager.isWaiting;

    public void PauseButtonClick()
    {
        if (!CanPause) return;
        Hold(true);
        InGameUIManager.Instance?.GetPopup<PopupPause>()?.ShowPopup();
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
        if (paused && levelManagerNew?.State == LevelState.Started) PauseButtonClick();
    }
}
