namespace Quorvel.Game.Bosses;

/// <summary>A great boss whose phases follow its health; some have a twin in the campaign.</summary>
public abstract partial class NamedBoss : FieldBoss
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
