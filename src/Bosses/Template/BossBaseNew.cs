using System.Collections;

namespace GAME_ZIZUR._5Pello.Scripts;

/// <summary>The second boss template: stored calls by phase, and an overdrive against a countdown, after which the boss heals.</summary>
public partial class BossBaseNew : TemplateRunner
{
    public List<DataPhaseNew> phaseData = [];

    private const float PercentOfHeal = 25;

    private static readonly RunnerRules OwnRules = new()
    {
        EntersAtThreshold = true, HonoursRandom = true, FindsFirstOfName = true, HasAssaultGate = false,
        HonoursTimeLimit = true, HealsAtTimeLimit = true, OverrideLoops = OverrideLoops.AfterFirstWait,
    };

    /// <summary>The phase that was started last.</summary>
    public int phaseCurrent { get; private set; }

    protected override IReadOnlyList<IBossPhase> Phases => phaseData;

    protected override RunnerRules Rules => OwnRules;

    /// <summary>Its calls are known by name: each is found before the fight, not at its first use.</summary>
    protected override void MakeRoom()
    {
        base.MakeRoom();
        foreach (var phase in phaseData)
        {
            foreach (var step in phase.listActionInPhase) step.action.LookUp();
            foreach (var step in phase.listActionOverDrive.actionInOverDrive) step.action.LookUp();
        }
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        phaseCurrent = 0;
    }

    /// <summary>Judged by the phase that was started last: after a heal the next hit begins the earlier phase anew.</summary>
    public override bool FollowHealth()
    {
        if (!HasArrived || GetNumberPhase() == phaseCurrent) return false;

        StartBossAction();
        return true;
    }

    public ActionNormal GetActionInPhase(string actionName) => (ActionNormal)Look(actionName, inOverride: false)!;

    public virtual void ResetData(bool isTest)
    {
    }

    public sealed override IEnumerator StartOverrideAction() => StartOverDriveAction();

    public virtual IEnumerator StartOverDriveAction() => base.StartOverrideAction();

    public sealed override void EndOverride(bool isByTime = false) => EndOverDrive(isByTime);

    public virtual void EndOverDrive(bool isByTime) => base.EndOverride(isByTime);

    public virtual IEnumerator IncreaseHp(float percentMaxHp) => Heal(percentMaxHp * maxHP / 100, step: maxHP / 100);

    protected override void OnBossActionStart()
    {
        phaseCurrent = phase;
        base.OnBossActionStart();
    }

    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        TakeNextPath();
        if (isByTime) _ = Run(IncreaseHp(PercentOfHeal));
        yield break;
    }
}

/// <summary>Marks the object that holds the phases of a boss on the second template.</summary>
public sealed class PhaseBaseNew : Behaviour;
