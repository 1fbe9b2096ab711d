namespace Quorvel.Game.Bosses;

/// <summary>A boss whose phases follow its health.</summary>
public abstract class PhaseTableBoss : BossRunner
{
    public List<PhaseData> phaseData = [];

    protected override IReadOnlyList<IBossPhase> Phases => phaseData;

    public ActionInPhase? GetActionInPhase(string actionName) => (ActionInPhase?)Find(actionName, inOverride: false);

    public ActionInOverride? GetActionInOverride(string actionName) => (ActionInOverride?)Find(actionName, inOverride: true);
}

/// <summary>A boss on the kit's own course; its whole fight may stand in its template.</summary>
public class KitBoss : PhaseTableBoss
{
    protected override RunnerRules Rules => RunnerRules.Kit;
}
