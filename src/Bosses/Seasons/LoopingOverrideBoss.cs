using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A boss whose set piece goes round and round until somebody ends it.</summary>
public abstract class LoopingOverrideBoss : PhaseTableBoss
{
    protected const float SecondsBeforeRound = 2.5f;

    /// <summary>The last step of a round begins the next.</summary>
    public override void CheckEndOverride(int count)
    {
        if (count == phaseData[phase].listactionOverride.actionInOverride.Count) _ = Run(StartOverrideActionLoop());
    }

    protected override IEnumerator LeaveOverride(bool isByTime)
    {
        Log.Info("================ End Override Action");
        yield return Wait.Seconds(2);
        SetNextPath();
    }

    private IEnumerator StartOverrideActionLoop()
    {
        dem = 0;
        yield return Wait.Seconds(SecondsBeforeRound);
        foreach (var entry in phaseData[GetNumberPhase()].listactionOverride.actionInOverride)
        {
            Perform(entry);
            yield return Wait.Seconds(entry.timeNextAction);
        }
    }
}
