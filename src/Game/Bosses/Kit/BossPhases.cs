using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>
/// The course of a boss's fight as a table: each phase begins at a share of its health, may open with a set piece during
/// which nothing hurts the boss, and then runs through its actions again and again.
/// </summary>
public sealed class BossPhases : Behaviour
{
    public List<PhaseData> phaseData = [];

    private BossAction _boss = null!;
    private Routine? _course;
    private int _phase;

    /// <summary>From 0.</summary>
    public int Phase => _phase;

    public void Begin(BossAction boss)
    {
        (_boss, _phase) = (boss, 0);
        if (phaseData.Count > 0) _course = Run(Enter());
    }

    /// <summary>True when the boss's health has reached another phase: it breaks off what it does.</summary>
    public bool CheckChangePhase()
    {
        var next = _phase;
        while (next + 1 < phaseData.Count && _boss.currentHP < _boss.maxHP * (double)phaseData[next + 1].hpPercent / 100) next++;
        if (next == _phase) return false;
        _phase = next;
        _course?.Stop();
        return true;
    }

    /// <summary>Runs the phase that was reached.</summary>
    public void StartBossAction()
    {
        _course?.Stop();
        _course = Run(Fight(phaseData[_phase]));
    }

    private IEnumerator Enter()
    {
        yield return _boss.Enter();
        StartBossAction();
    }

    private IEnumerator Fight(PhaseData phase)
    {
        if (phase.listactionOverride.Count > 0)
        {
            _boss.isTakeDamage = false;
            _ = Run(CountDown(phase.listactionOverride.Sum(action => action.timeNextAction)));
            foreach (var action in phase.listactionOverride) yield return Do(action);
            _boss.isTakeDamage = true;
        }
        var actions = phase.listActionInPhase;
        for (var pass = 0; actions.Count > 0; pass++)
        {
            var first = phase.isRandomAction && pass >= phase.numberStartRandom ? Rng.Play.Range(0, actions.Count) : 0;
            for (var i = 0; i < actions.Count; i++) yield return Do(actions[(first + i) % actions.Count]);
        }
    }

    /// <summary>Tells how long it has to be survived.</summary>
    private static IEnumerator CountDown(float seconds)
    {
        for (; seconds > 0; seconds--)
        {
            PanelBossHealbar.Instance?.ChangeTimeBossNewOverride(seconds);
            yield return Wait.Seconds(1);
        }
        PanelBossHealbar.Instance?.ChangeTimeBossNewOverride(-1);
    }

    private IEnumerator Do(ActionInPhase action)
    {
        if (action.Drifts) _boss.Drift(1.4f);
        action.action.Invoke();
        yield return Wait.Seconds(MathF.Max(action.timeNextAction, 0.1f));
    }
}

/// <summary>One phase of a boss.</summary>
[SettingsGroup]
public sealed class PhaseData
{
    /// <summary>Begins below this share of the health. The first phase is there from the start.</summary>
    public float hpPercent = 100;

    /// <summary>After some passes in order, each pass begins somewhere else.</summary>
    public bool isRandomAction;
    public int numberStartRandom = 1;

    /// <summary>The set piece that opens the phase; nothing hurts the boss meanwhile.</summary>
    public List<ActionInPhase> listactionOverride = [];
    public List<ActionInPhase> listActionInPhase = [];
}

/// <summary>One action of a boss and the seconds until the next.</summary>
[SettingsGroup]
public sealed class ActionInPhase
{
    public EventCalls action = new();
    public float timeNextAction = 4;

    /// <summary>The boss glides to another place meanwhile.</summary>
    public bool Drifts = true;
}
