namespace GAME_ZIZUR._5Pello.Scripts.BossWindMaker;

// What these classes offer besides, and the game itself never calls.

public sealed partial class StormController
{
    public bool getIsMove() => _now.IsMoving;
}

public sealed partial class BulletHellReverse
{
    /// <summary>Those of its bullets that still fly.</summary>
    public IReadOnlyList<BrxBulletReverse> ListBullet
    {
        get
        {
            DropReleased();
            return _bullets;
        }
    }

    public void ChangeTimeScale(float factor) =>
        (m_pauseTime, m_resumeTime, timeNextPauseAndResume) = (m_pauseTime / factor, m_resumeTime / factor, timeNextPauseAndResume / factor);

    public void SetOldTimeScale() => (m_pauseTime, m_resumeTime, timeNextPauseAndResume) = _oldTimes;
}
