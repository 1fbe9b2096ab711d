namespace Quorvel.Game.Kit;

/// <summary>One of the waves that a level plays one after another.</summary>
public sealed class SequenceWave : WaveManager
{
    private const float SecondsOfBreath = 0.5f;

    private float _secondsAlone;

    protected override void OnEnable() => _secondsAlone = 0;

    protected override void OnUpdate()
    {
        // Players who share a fight share its clock.
        if (State != WaveState.Running || CoopRelay.IsOn || BattleState.IsAgainstPlayers) return;
        _secondsAlone = NextWhenAlone() == null ? 0 : _secondsAlone + Time.Delta;
        if (_secondsAlone < SecondsOfBreath) return;
        _secondsAlone = 0;
        NextWhenAlone()?.BeginEarly();
    }

    public override void EndWave()
    {
        base.EndWave();
        LevelManager.Instance?.NextSequenceWave(1);
    }

    /// <summary>Who beats all that have come so far need not wait for the rest: the turn that is due next. None while somebody is left.</summary>
    private TurnManager? NextWhenAlone()
    {
        if (TurnRemain == ActiveTurns.Count) return null;
        TurnManager? next = null;
        foreach (var turn in ActiveTurns)
        {
            if (turn.IsRunning) return null;
            if (turn.IsDue && (next == null || turn.timeToBegin < next.timeToBegin)) next = turn;
        }
        return next;
    }
}
