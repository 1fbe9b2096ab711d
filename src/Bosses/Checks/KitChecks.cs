namespace Quorvel.Game.Bosses;

// What the tables have to hold for these bosses. Only the check of the content asks, and `prove`, which tells what a fight has not shown.

public abstract partial class BossAction
{
    /// <summary>Skills of its table that no entry has called yet.</summary>
    public virtual IEnumerable<string> Unseen => [];

    /// <summary>Calls them by hand, one at each step.</summary>
    public virtual IEnumerable<string> ShowUnseen() => [];
}

public abstract partial class BossRunner
{
    public override IEnumerable<string> Unseen =>
        Steps.SelectMany(entry => entry.Calls).Except(Steps.Where(entry => entry.HasRun).SelectMany(entry => entry.Calls));

    // The steps of a set piece count on those before them.
    public override IEnumerable<string> ShowUnseen()
    {
        foreach (var entry in Phases.SelectMany(row => row.Actions).Where(entry => entry is { HasRun: false, IsBound: true }))
        {
            Perform(entry);
            yield return entry.Name;
        }
    }

    /// <summary>Without set pieces that may not run here.</summary>
    public IEnumerable<BossStep> Steps => Phases.SelectMany(row => MayOverride ? EntriesOf(row) : row.Actions);

    private static IEnumerable<BossStep> EntriesOf(IBossPhase row) => row.Actions.Concat(row.OverrideActions);

    /// <summary>Calls of the table that name an action which their phase does not have.</summary>
    public virtual IEnumerable<string> Mistakes() =>
        from row in Phases
        let names = EntriesOf(row).Select(entry => entry.Name).ToList()
        from call in EntriesOf(row).OfType<EventStep>().SelectMany(entry => entry.action.Bound)
        from parameter in call.Method.GetParameters()
        where parameter.Name == "actionName" && !names.Contains((string)call.Arguments[parameter.Position]!)
        select $"{call.Method.Name} names the action {call.Arguments[parameter.Position]}, but its phase has only: {string.Join(", ", names)}";
}

public abstract partial class BossStep
{
    /// <summary>Its skills, as reports name them.</summary>
    public virtual IEnumerable<string> Calls => IsBound ? [Name] : [];
}

public abstract partial class EventStep
{
    public override IEnumerable<string> Calls => NamesOf(action);

    internal static IEnumerable<string> NamesOf(EventCalls action) =>
        action.Bound.Select(call => call.Arguments.Count == 0 ? call.Method.Name : $"{call.Method.Name}({string.Join(' ', call.Arguments)})");
}

public partial class BossShieldOverride
{
    public IEnumerable<string> Mistakes() => percentHPBoss.Length == 0 || percentHPShieldByPhase.Length == 0 ? ["both lists of percents need an entry"] : [];
}

public partial class PhaseBaseBossPowerUp
{
    public override IEnumerable<string> Unseen =>
        phaseData.listAction.SelectMany(entry => EventStep.NamesOf(entry.action))
            .Except(phaseData.listAction.Where(entry => entry.HasRun).SelectMany(entry => EventStep.NamesOf(entry.action)));

    public IEnumerable<string> Mistakes() => phaseData.listAction.Count == 0 ? ["its list has no action"] : [];
}
