using System.Collections;
using System.Reflection;

namespace Quorvel.Game.Bosses;

/// <summary>The entry of the current phase that a skill takes its guns and numbers from, and how many numbers it needs there.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ReadsEntryAttribute(string name, int numbers = 0, int bonuses = 0) : Attribute
{
    public string Name => name;

    public int Numbers => numbers;

    public int Bonuses => bonuses;

    /// <summary>A step of a set piece: its entry is one of that list, and has the step's count behind its name.</summary>
    public bool IsStep { get; set; }
}

/// <summary>A boss whose skills know their entries by fixed names, and whose set piece ends with its last counted step or with the player's feat.</summary>
public abstract class CountingBoss : NamedBoss
{
    private const float SecondsBetweenFlashes = 0.14f;

    private Rig[] _pieces = [];
    private double _nextFlash;
    private bool _hasLeftOverride;

    /// <summary>The count in the name of a set piece's first step; none for a boss that counts no steps.</summary>
    protected virtual int? FirstStep => null;

    protected override void OnWake()
    {
        base.OnWake();
        _pieces = [.. Object.GetAll<Rig>(alsoInactive: true)];
    }

    public override void EffectHit()
    {
        if (Time.RealNow < _nextFlash) return;
        _nextFlash = Time.RealNow + SecondsBetweenFlashes;
        foreach (var piece in _pieces) piece.Flash(0.035f, 0.22f);
    }

    public override IEnumerator StartOverrideAction()
    {
        _hasLeftOverride = false;
        return base.StartOverrideAction();
    }

    /// <summary>With the last step the player's time is up.</summary>
    public override void CheckEndOverride(int count)
    {
        if (count == phaseData[phase].listactionOverride.actionInOverride.Count) EndOverride(isByTime: true);
    }

    public override IEnumerable<string> Mistakes() => base.Mistakes().Concat(phaseData.SelectMany(MistakesIn));

    protected override void OnOverrideEnd(bool isByTime) => _hasLeftOverride = true;

    /// <summary>The player has done the set piece's task: all that runs is cut, a time-out under way too.</summary>
    protected void WinOverride()
    {
        if (bossFx || !isOverride) return;
        StopAll();
        if (_hasLeftOverride) _ = Run(ReturnToList(isByTime: false));
        else EndOverride();
    }

    protected virtual string NameOfStep(string kind, int count) => KeptText.Of(kind, count);

    protected ActionInPhase Entry(string name) => GetActionInPhase(name)!;

    protected ActionInOverride Step(string kind) => GetActionInOverride(NameOfStep(kind, dem))!;

    /// <summary>One of its weapons that does not hang under it; it lasts for this life.</summary>
    protected T Bring<T>(SceneObject template, Vector2 place, bool isShown = true) where T : Behaviour
    {
        var part = Make(template, place);
        part.Active = isShown;
        return part.Need<T>();
    }

    /// <summary>There at once, off its path.</summary>
    protected void PutAt(Vector2 place)
    {
        Glide(place, 0).Kill();
        Object.Position = place;
    }

    /// <summary>So many fiftieths of its full health, ten a second.</summary>
    protected IEnumerator HealFiftieths(int steps) => Heal(maxHP / 50 * steps, maxHP / 50);

    internal static IEnumerable<string> Lacks(IEnumerable<EventStep> list, ReadsEntryAttribute need, string name) => list.LastOrDefault(entry => entry.Name == name) switch
    {
        null => [$"a phase lacks the entry {name}"],
        var entry when entry.dataExtra.Length < need.Numbers || entry.dataExtraBonus.Length < need.Bonuses =>
            [$"the entry {name} needs {need.Numbers} numbers in dataExtra and {need.Bonuses} in dataExtraBonus"],
        _ => [],
    };

    private static IEnumerable<ReadsEntryAttribute> ReadsOf(EventStep entry) =>
        entry.action.Bound.Select(call => call.Method.GetCustomAttribute<ReadsEntryAttribute>()).OfType<ReadsEntryAttribute>();

    private IEnumerable<string> MistakesIn(PhaseData row)
    {
        var steps = row.listactionOverride.actionInOverride;
        var skills = row.listActionInPhase.Concat<EventStep>(steps).SelectMany(ReadsOf).Where(need => !need.IsStep);
        var mistakes = skills.SelectMany(need => Lacks(row.listActionInPhase, need, need.Name)).ToList();
        for (var i = 0; i < steps.Count && FirstStep is { } first; i++)
        {
            if (ReadsOf(steps[i]).Where(need => need.IsStep).ToList() is [var step]) mistakes.AddRange(Lacks(steps, step, NameOfStep(step.Name, first + i)));
            else mistakes.Add($"the entry {steps[i].Name} has to call exactly one counted step, or its set piece never ends");
        }
        return mistakes;
    }
}

/// <summary>A hit side that nothing reaches, no bomb either, while its hit area is off.</summary>
public abstract class GuardedCollision : LateCollision
{
    protected override bool RefusesHit() => base.RefusesHit() || !IsOpen;
}
