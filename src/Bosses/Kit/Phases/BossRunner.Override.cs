using System.Collections;

namespace Quorvel.Game.Bosses;

// The set piece that opens a phase, and the check of the table.
public abstract partial class BossRunner : IChecksSettings
{
    /// <summary>The countdown runs. Cleared, it stops at its next tick and ends nothing.</summary>
    protected bool isStartCountTimeOverride { get; set; }

    public virtual IEnumerator StartOverrideAction()
    {
        (dem, isOverride, _course.IsInOverride) = (0, true, true);
        if (Rules.IsImmuneInOverride) SetImmune(true);
        OnOverrideStart();
        OverrideBegan.Invoke();
        if (Rules.SecondsBeforeOverride > 0) yield return Wait.Seconds(Rules.SecondsBeforeOverride);
        var now = Phases[GetNumberPhase()];
        var isTimed = now.OverrideSeconds > 0;
        if (isTimed && Rules.HonoursTimeLimit) _ = Run(StartCountTimeOverride(now.OverrideSeconds));
        foreach (var entry in now.OverrideActions.Each())
        {
            if (!_course.IsInOverride) yield break;
            if (!entry.isLoop || !isTimed || Rules.OverrideLoops == OverrideLoops.Never) Perform(entry);
            else Loop(new Looped(entry, OnlyInOverride: true), entry.timeLoop, atOnce: Rules.OverrideLoops == OverrideLoops.AtOnce);
            yield return Wait.Seconds(entry.timeNextAction);
        }
        OnOverrideListEnd();
        if (!isTimed && Rules.OverrideEndsWithList) EndOverride();
    }

    /// <summary>Ends the set piece when as many steps are done as it has entries.</summary>
    public virtual void CheckEndOverride(int count)
    {
        var length = Phases[_course.Phase].OverrideActions.Count;
        if (count == length || (Rules.CountMayExceed && count > length)) EndOverride();
    }

    /// <summary>Ends the set piece, once: the boss takes its way back, and then its list runs.</summary>
    public virtual void EndOverride(bool isByTime = false)
    {
        if (!_course.IsInOverride || bossFx) return;
        if (Rules.OverrideEndCutsSkills) StopAll();
        CloseOverride(isByTime);
        _ = Run(ReturnToList(isByTime));
    }

    protected virtual void OnOverrideStart() { }

    /// <summary>After the wait of its last entry; the set piece itself may go on.</summary>
    protected virtual void OnOverrideListEnd() { }

    /// <summary>However it ended, by a new start too.</summary>
    protected virtual void OnOverrideEnd(bool isByTime) { }

    /// <summary>What lies between the end of a set piece and the list: a move home, a heal, a rest.</summary>
    protected virtual IEnumerator LeaveOverride(bool isByTime)
    {
        yield break;
    }

    protected IEnumerator ReturnToList(bool isByTime)
    {
        yield return LeaveOverride(isByTime);
        yield return StartNormalAction();
    }

    /// <summary>Shows the seconds that are left, and ends the set piece with them.</summary>
    protected IEnumerator StartCountTimeOverride(float seconds)
    {
        isStartCountTimeOverride = true;
        for (var left = seconds - 1; _course.IsInOverride && isStartCountTimeOverride; left--)
        {
            if (!Rules.HidesTimeLimit) PanelBossHealbar.Instance?.ChangeTimeBossNewOverride(MathF.Max(0, left), Rules.HealsAtTimeLimit);
            if (left < 0) break;
            yield return Wait.Seconds(1);
        }
        if (isStartCountTimeOverride) EndOverride(isByTime: true);
    }

    private void CloseOverride(bool isByTime)
    {
        if (!_course.IsInOverride) return;
        _course.IsInOverride = false;
        PanelBossHealbar.Instance?.ChangeActiveTimeBossNewOverride(false);
        OnOverrideEnd(isByTime);
        OverrideEnded.Invoke();
    }
}
