namespace Quorvel.Game.Bosses;

/// <summary>A great boss whose phases follow its health; some have a twin in the campaign.</summary>
public abstract class NamedBoss : FieldBoss
{
    public List<PhaseData> phaseData = [];

    private const int BarsOfTwin = 10;

    protected virtual bool IsTwin => false;

    protected override IReadOnlyList<IBossPhase> Phases => phaseData;

    /// <summary>A twin's bars are the tenths of its health, and a hit takes one at most.</summary>
    public override void CheckChangeHealbar()
    {
        if (!IsTwin) base.CheckChangeHealbar();
        else if (numberHealbar > 1 && (numberHealbar - 1) * (float)maxHP / BarsOfTwin >= currentHP)
            (numberHealbar, currentHpPhase) = (numberHealbar - 1, maxHpPhase);
    }

    /// <summary>Adds the entries that skills without a mark of their own could not read, and the phases that would fall silent.</summary>
    public override IEnumerable<string> Mistakes()
    {
        foreach (var mistake in base.Mistakes()) yield return mistake;
        foreach (var (number, row) in phaseData.Index())
        {
            if (!(Rules.HonoursRandom && row.isRandomAction) && !row.listActionInPhase.Exists(entry => entry.isLoop))
                yield return $"phase {number} loops no entry, so it falls silent";
            foreach (var mistake in MistakesOf(row.listActionInPhase).Concat(MistakesOf(row.listactionOverride.actionInOverride)))
                yield return $"phase {number}: {mistake}";
        }
    }

    /// <summary>What a skill reads of the entry that calls it, which stands at that place of its list, from 0.</summary>
    protected virtual SkillNeeds? NeedsOf(string skill, int place) => null;

    protected override void SplitHealth()
    {
        if (IsTwin) SplitIntoBars(BarsOfTwin);
        else base.SplitHealth();
    }

    protected override void BreakOff()
    {
        base.BreakOff();
        BreakOffWeapons();
    }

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
    public bool AreMetBy(EventStep entry) => entry.Name == Name && entry.dataExtra.Length >= Numbers && entry.dataExtraBonus.Length >= Fractions
        && entry.bulletData.Count >= Guns && entry.dataExtra.FirstOrDefault() <= FirstNumberAtMost;
}

/// <summary>The hit side of a boss that acts on a threshold, and on its death, one hit late.</summary>
public abstract class LateCollision : BossCollisionBase
{
    protected LateCollision() => (TestsBeforeDamage, SecondsToBurst) = (true, 0.8f);
}

/// <summary>The hit side of a campaign twin: the hit that crosses a threshold counts.</summary>
public abstract class TwinCollision : BossCollisionBase
{
    protected TwinCollision() => (AssaultCountsWhileStopping, SecondsToBurst) = (true, 0);
}
