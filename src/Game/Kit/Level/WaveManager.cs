using System.Collections;

namespace Quorvel.Game.Kit;

/// <summary>A group of turns that belong together. It ends when the last turn that it started has ended.</summary>
public abstract class WaveManager : Behaviour
{
    /// <summary>Game seconds between the settings' decoding and the first turn.</summary>
    public float warningTime;

    /// <summary>Spreads the work of a big wave over frames.</summary>
    public bool decodeOverMultipleFrames = true;
    public bool startTurnOverMultipleFrames = true;

    public readonly List<TurnManager> ActiveTurns = [];

    /// <summary>Turns that only other code starts: their time to begin is negative.</summary>
    public readonly List<TurnManager> InactiveTurns = [];

    public ITimedDrops? powerupItemController;

    private int _turnRemain = -1;
    private Routine? _countdown;

    public event Action? onStartWave;

    public event Action? onEndWave;

    public int ID { get; private set; }

    public WaveState State { get; private set; }

    /// <summary>Started turns that still run; the wave ends when it falls to 0.</summary>
    public int TurnRemain
    {
        get => _turnRemain;
        set
        {
            _turnRemain = value;
            if (value == 0 && State == WaveState.Running) EndWave();
        }
    }

    /// <summary>Only beaten bosses are left of it, and nobody else is to come.</summary>
    public bool IsBeaten
    {
        get
        {
            var beaten = 0;
            foreach (var turn in ActiveTurns)
            {
                if (!turn.IsBusy) continue;
                var ofTurn = turn.CountBeaten();
                if (turn.IsDue || ofTurn < turn.EnemyRemain) return false;
                beaten += ofTurn;
            }
            return beaten > 0;
        }
    }

    protected override void OnWake() => PrepareForStart();

    public virtual void PrepareForStart()
    {
        ActiveTurns.Clear();
        InactiveTurns.Clear();
        foreach (var turn in Object.GetAll<TurnManager>()) (turn.timeToBegin < 0 ? InactiveTurns : ActiveTurns).Add(turn);
        powerupItemController ??= Object.Get<ITimedDrops>();
        NumberTurns();
        _turnRemain = ActiveTurns.Count;
    }

    /// <summary>The level numbers its waves after they woke, so the turns are numbered again.</summary>
    public void TakeID(int id)
    {
        ID = id;
        NumberTurns();
    }

    public virtual void StartWave()
    {
        _countdown?.Stop();
        _countdown = powerupItemController == null ? null : Run(powerupItemController.StartCountTime());
        if (State is not (WaveState.NotStarted or WaveState.Stopped)) return;
        // Counted as busy from here on, or a second call in the same step would run the wave twice.
        State = WaveState.Calculating;
        _turnRemain = ActiveTurns.Count;
        onStartWave?.Invoke();
        Run(StartWaveCoroutine());
    }

    public virtual void EndWave()
    {
        powerupItemController?.StopCountDownTime();
        State = WaveState.Stopped;
        onEndWave?.Invoke();
    }

    public int GetTotalEnemy() => ActiveTurns.Sum(turn => turn.GetTotalEnemy());

    protected virtual IEnumerator StartWaveCoroutine()
    {
        yield return CalculateTurnProperty();
        if (warningTime > 0)
        {
            State = WaveState.Warning;
            yield return Wait.Seconds(warningTime);
        }
        if (ActiveTurns.Count == 0)
        {
            EndWave();
            yield break;
        }
        State = WaveState.Running;
        for (var i = 0; i < ActiveTurns.Count && State == WaveState.Running; i++)
        {
            if (startTurnOverMultipleFrames) yield return null;
            StartTurn(ActiveTurns[i]);
        }
    }

    private void StartTurn(TurnManager turn)
    {
        if (turn.Alive() && turn.InPlay)
        {
            turn.StartWithDelayAndDisplay();
            return;
        }
        // It will never report its end: the wave must not wait for it.
        TwlLog.LogWarning($"Turn {turn.Object.Name} is switched off and is left out");
        TurnRemain--;
    }

    private IEnumerator CalculateTurnProperty()
    {
        foreach (var turn in ActiveTurns.Concat(InactiveTurns).ToArray())
        {
            turn.MotherWave = this;
            yield return turn.CalculateReflectionParam(decodeOverMultipleFrames);
        }
    }

    private void NumberTurns()
    {
        var turns = Object.GetAll<TurnManager>();
        for (var i = 0; i < turns.Count; i++) turns[i].ID = Const.GetTurnID(i, ID);
    }
}
