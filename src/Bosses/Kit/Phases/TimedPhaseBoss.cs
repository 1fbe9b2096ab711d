using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A boss whose phases follow a clock. A phase runs its set piece or its list, never both; the last one lasts until the boss dies.</summary>
public class TimedPhaseBoss : FieldBoss
{
    public List<PhaseDataChangeTime> phaseData = [];

    private static readonly RunnerRules ByClock = new() { SecondsBeforeNormal = 1.5f, HasAssaultGate = false };

    /// <summary>Seconds left in this phase.</summary>
    public float currentTime { get; private set; }

    /// <summary>Cuts phases short that are followed by another, so that a show or a trial sees them all; 0 leaves them their time.</summary>
    public float LongestPhase { get; set; }

    protected override IReadOnlyList<IBossPhase> Phases => phaseData;

    protected override RunnerRules Rules => ByClock;

    public override int GetNumberPhase() => phase;

    [EnemyAction]
    public override void StartBossAction()
    {
        base.StartBossAction();
        if (!bossFx && phaseData.Count > 0) _ = Run(StartCountdownTime(SecondsOfPhase));
    }

    private float SecondsOfPhase =>
        LongestPhase > 0 && phase < phaseData.Count - 1 ? MathF.Min(LongestPhase, phaseData[phase].timeInPhase) : phaseData[phase].timeInPhase;

    public void ChangePhase()
    {
        if (phase >= phaseData.Count - 1) return;
        phase++;
        StartBossAction();
    }

    /// <summary>Shows the seconds left.</summary>
    protected virtual void SetTimerBoss(float seconds)
    {
        if (PanelBossHealbar.Instance?.lTimerBossEvent is not { } label) return;
        (label.Object.Active, label.Text) = (seconds > 0, BossTimeLimit.TextOf(seconds));
    }

    private IEnumerator StartCountdownTime(float seconds)
    {
        for (currentTime = seconds; ; currentTime--)
        {
            SetTimerBoss(currentTime);
            if (currentTime <= 0) break;
            yield return Wait.Seconds(1);
        }
        ChangePhase();
    }
}
