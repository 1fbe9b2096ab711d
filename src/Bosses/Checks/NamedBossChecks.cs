/*
 * Reads the bosses' tables and reports, as text, entries that their skills could not use; it
 * changes nothing in them. The Mistakes overrides add to what their base finds, so dropping a base
 * call loses those checks. Needs come from two sources: ReadsEntryAttribute on a skill, looked up
 * by name in a list, and NeedsOf, tested against the very entry that makes the call. Counted steps
 * of set pieces are matched by their position as well.
 */
using System.Reflection;

namespace Quorvel.Game.Bosses;

// What the tables have to hold for these bosses. Only the check of the content asks.

public abstract partial class FieldBoss
{
    /// <summary>Adds the entries that their skills would not find or could not read.</summary>
    public override IEnumerable<string> Mistakes() => base.Mistakes().Concat(Phases.SelectMany(MistakesIn));

    /// <summary>
    /// A skill without the mark yields null here, and OfType drops it, so unmarked skills ask for
    /// nothing.
    /// </summary>
    protected static IEnumerable<ReadsEntryAttribute> ReadsOf(EventStep entry) =>
        entry.action.Bound.Select(call => call.Method.GetCustomAttribute<ReadsEntryAttribute>()).OfType<ReadsEntryAttribute>();

    /// <summary>
    /// If several entries share the name, the last one is judged. With Numbers at 2, a dataExtra of
    /// one value is reported and one of three passes; a missing entry gives its own message.
    /// </summary>
    internal static IEnumerable<string> Lacks(IEnumerable<EventStep> list, ReadsEntryAttribute need, string name) =>
        list.LastOrDefault(entry => entry.Name == name) switch
        {
            null => [$"a phase lacks the entry {name}"],
            var entry when entry.dataExtra.Length < need.Numbers || entry.dataExtraBonus.Length < need.Bonuses || entry.bulletData.Count < need.Guns =>
                [$"the entry {name} needs {need.Numbers} numbers in dataExtra, {need.Bonuses} in dataExtraBonus and {need.Guns} guns"],
            _ => [],
        };

    private static IEnumerable<string> MistakesIn(IBossPhase row)
    {
        // Skills of the set piece are checked too, but their entries are sought in this ordinary
        // list alone. A marked skill called from OverrideActions therefore still needs its entry
        // among Actions. Steps are left out because CountingBoss seeks them in the set piece's own
        // list.
        var list = row.Actions.OfType<EventStep>().ToList();
        return list.Concat(row.OverrideActions.OfType<EventStep>()).SelectMany(ReadsOf).Where(need => !need.IsStep)
            .SelectMany(need => Lacks(list, need, need.Name));
    }
}

/// <summary>The entry of the current phase that a skill takes its guns and numbers from, and how many it needs there.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ReadsEntryAttribute(string name, int numbers = 0, int bonuses = 0) : Attribute
{
    public string Name => name;

    public int Numbers => numbers;

    public int Bonuses => bonuses;

    /// <summary>
    /// Given by name where the mark is placed; left out it is 0, and no guns are asked for.
    /// </summary>
    public int Guns { get; set; }

    /// <summary>A step of a set piece: its entry is one of that list, and has the step's count behind its name.</summary>
    public bool IsStep { get; set; }
}

public abstract partial class NamedBoss
{
    /// <summary>Adds the entries that skills without a mark of their own could not read, and the phases that would fall silent.</summary>
    public override IEnumerable<string> Mistakes()
    {
        foreach (var mistake in base.Mistakes()) yield return mistake;
        // Phases are numbered from 0 in these messages.
        foreach (var (number, row) in phaseData.Index())
        {
            // One looping entry is enough. A random phase is excused only if the rules honour
            // random choice; otherwise its flag counts for nothing here.
            if (!(Rules.HonoursRandom && row.isRandomAction) && !row.listActionInPhase.Exists(entry => entry.isLoop))
                yield return $"phase {number} loops no entry, so it falls silent";
            // The two lists go in separately, so places start again at 0 in the set piece.
            foreach (var mistake in MistakesOf(row.listActionInPhase).Concat(MistakesOf(row.listactionOverride.actionInOverride)))
                yield return $"phase {number}: {mistake}";
        }
    }

    /// <summary>What a skill reads of the entry that calls it, which stands at that place of its list, from 0.</summary>
    protected virtual SkillNeeds? NeedsOf(string skill, int place) => null;

    /// <summary>
    /// A skill for which NeedsOf gives null is skipped: the comparison with false then fails.
    /// Otherwise the calling entry itself must fit, and a matching one elsewhere in the list does
    /// not help.
    /// </summary>
    private IEnumerable<string> MistakesOf(IEnumerable<EventStep> list) =>
        from entry in list.Index()
        from call in entry.Item.action.Bound
        let needs = NeedsOf(call.Method.Name, entry.Index)
        where needs?.AreMetBy(entry.Item) == false
        select $"{call.Method.Name} needs its entry to be {needs}";
}

/// <summary>The name that a skill looks its entry up by, and how much it reads of it.</summary>
public sealed record SkillNeeds(string Name, int Numbers = 0, int Fractions = 0, int Guns = 0, int FirstNumberAtMost = int.MaxValue)
{
    /// <summary>
    /// An empty dataExtra counts as a first number of 0, so the upper limit alone does not demand a
    /// number; Numbers does.
    /// </summary>
    public bool AreMetBy(EventStep entry) => entry.Name == Name && entry.dataExtra.Length >= Numbers && entry.dataExtraBonus.Length >= Fractions
        && entry.bulletData.Count >= Guns && entry.dataExtra.FirstOrDefault() <= FirstNumberAtMost;
}

public abstract partial class CountingBoss
{
    /// <summary>The count in the name of a set piece's first step; none for a boss that counts no steps.</summary>
    protected virtual int? FirstStep => null;

    public override IEnumerable<string> Mistakes() => base.Mistakes().Concat(phaseData.SelectMany(MistakesIn));

    private IEnumerable<string> MistakesIn(PhaseData row)
    {
        var steps = row.listactionOverride.actionInOverride;
        var mistakes = new List<string>();
        // Without a FirstStep the pattern fails at once and no step is examined.
        for (var i = 0; i < steps.Count && FirstStep is { } first; i++)
        {
            // The name depends on the position: with a FirstStep of 1, the third step (i = 2) is
            // looked up under the count 3. Inserting or moving a step therefore means renaming
            // those behind it. No marked call, or two of them, is a mistake.
            if (ReadsOf(steps[i]).Where(need => need.IsStep).ToList() is [var step]) mistakes.AddRange(Lacks(steps, step, NameOfStep(step.Name, first + i)));
            else mistakes.Add($"the entry {steps[i].Name} has to call exactly one counted step, or its set piece never ends");
        }
        return mistakes;
    }
}

public abstract partial class TemplateRunner
{
    /// <summary>Adds the skills whose entry is missing, or holds too few numbers.</summary>
    public override IEnumerable<string> Mistakes() => base.Mistakes().Concat(
        from row in Phases
        let entries = row.Actions.Concat(row.OverrideActions).OfType<EventStep>().ToList()
        from call in entries.SelectMany(entry => entry.action.Bound)
        from need in call.Method.GetCustomAttributes<ReadsEntryAttribute>()
        where !entries.Exists(new SkillNeeds(need.Name, need.Numbers, need.Bonuses).AreMetBy)
        select $"{call.Method.Name} needs an entry {need.Name} with {need.Numbers} numbers in dataExtra and {need.Bonuses} in dataExtraBonus");
}

public partial class BossArtemisAction
{
    protected override int? FirstStep => 1;
}

public partial class BossDeathAction
{
    protected override int? FirstStep => 0;
}

public partial class BossRubikAction
{
    protected override int? FirstStep => 1;
}

public partial class BossSwordSaintAction
{
    protected override int? FirstStep => 0;

    /// <summary>
    /// Phases may exceed neither MostPhases nor the number of combos: three phases with two combos
    /// are reported.
    /// </summary>
    public override IEnumerable<string> Mistakes() => base.Mistakes()
        .Concat(phaseData.Count > Math.Min(MostPhases, comboSwordData.Count) ? ["it has three phases at most, each with its comboSwordData"] : [])
        .Concat(ComboSwordData.Mistakes(comboSwordData));
}

public sealed partial class ComboSwordData
{
    /// <summary>
    /// Longer lists pass; only a timeDelay shorter than numberSword is reported.
    /// </summary>
    public static IEnumerable<string> Mistakes(List<ComboSwordData> combos) =>
        combos.Where(combo => combo.timeDelay.Length < combo.numberSword).Select(_ => "a combo needs a timeDelay for each of its moves");
}

public sealed partial class BossSwordSaintClanWarAction
{
    public override IEnumerable<string> Mistakes() => base.Mistakes().Concat(ComboSwordData.Mistakes(comboSwordData));
}

public partial class BossStoneGuardianAction
{
    /// <summary>
    /// Asked of every phase's ordinary list, whether or not a skill there calls for it: an OverHeat
    /// entry with at least one number.
    /// </summary>
    public override IEnumerable<string> Mistakes() =>
        base.Mistakes().Concat(phaseData.SelectMany(row => Lacks(row.listActionInPhase, new(OverHeat, 1), OverHeat)));
}

public partial class BossCyberpunkGorillaAction
{
    /// <summary>
    /// Entry names differ from the method names here, as with Skill4_LaserDrones and LaserDrone, so
    /// renaming an entry in the table needs the same change here. For Override1 the first number
    /// may not exceed Fists.Length.
    /// </summary>
    protected override SkillNeeds? NeedsOf(string skill, int place) => skill switch
    {
        nameof(Skill1_LaserGrenade) => new SkillNeeds("LaserGrenade", Numbers: 1),
        nameof(Skill2_MachineGun) => new SkillNeeds("MachineGun"),
        nameof(Skill3_SurpriseAttack) => new SkillNeeds("SurpriseAttack"),
        nameof(Skill4_LaserDrones) => new SkillNeeds("LaserDrone", Numbers: 1, Fractions: 2),
        nameof(Skill5_MachineGunDrone) => new SkillNeeds("MachineGunDrone", Numbers: 1),
        nameof(Skill6_InfraredHoming) => new SkillNeeds("InfraredHoming"),
        nameof(Skill7_HeavyPunch) => new SkillNeeds("HeavyPunch", Numbers: 1, Fractions: 2),
        nameof(Override1) => new SkillNeeds(skill, Numbers: 1, Fractions: 4, FirstNumberAtMost: Fists.Length),
        nameof(Override2) => new SkillNeeds(skill, Numbers: 1, Fractions: 1),
        _ => null,
    };
}

public partial class BossHadesAction
{
    /// <summary>
    /// Entries bear the skill's own name. Skill1_Override also caps its first number at Crystals.
    /// </summary>
    protected override SkillNeeds? NeedsOf(string skill, int place) => skill switch
    {
        nameof(Skill1_SuppriseAttack1) or nameof(Skill2_DrakImpact) or nameof(Skill6_SuppriseAttack3) or nameof(Skill2_Override) =>
            new SkillNeeds(skill, Numbers: 1),
        nameof(Skill4_DaggerOfDeath) => new SkillNeeds(skill, Guns: 1),
        nameof(Skill1_Override) => new SkillNeeds(skill, Numbers: 2, Fractions: 2, FirstNumberAtMost: Crystals),
        _ => null,
    };
}

public partial class BossHydraAction
{
    protected override SkillNeeds? NeedsOf(string skill, int place) => skill == nameof(ThunderRage) ? new SkillNeeds(skill, Guns: 1) : null;
}

public partial class BossLightKeeperAction
{
    /// <summary>
    /// Six of these skills find their entry by its place, counted from 1: HolyParticle called by
    /// the third entry (place 2) needs that entry to be named HolyParticle3. Reordering the list
    /// breaks the names.
    /// </summary>
    protected override SkillNeeds? NeedsOf(string skill, int place) => skill switch
    {
        nameof(HolyParticleShoot) or nameof(FeatherOfLight) => new SkillNeeds(skill, Guns: 1),
        nameof(ChasingFeatherOfLight) or nameof(HolyParticle) => new SkillNeeds($"{skill}{place + 1}", Guns: 1),
        nameof(GodOfEyes) or nameof(DivinePunishment) => new SkillNeeds($"{skill}{place + 1}", Numbers: 1),
        nameof(Elimination) => new SkillNeeds($"{skill}{place + 1}", Fractions: 2),
        _ => null,
    };
}

public partial class BossWarTurtleAction
{
    /// <summary>
    /// Set piece entries count from 0: Override0 needs no gun, Override1 and later need one, which
    /// is what the Min yields.
    /// </summary>
    protected override SkillNeeds? NeedsOf(string skill, int place) => skill switch
    {
        nameof(VortexLaser) or nameof(SuperIceBeam) => new SkillNeeds(skill, Guns: 1),
        nameof(Override) => new SkillNeeds($"Override{place}", Guns: Math.Min(place, 1)),
        _ => null,
    };
}
