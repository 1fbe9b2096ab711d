namespace GAME_ZIZUR._7Zelto.Scripts;

/// <summary>The base of the second set of bosses. A phase takes effect only when the boss's own wiring starts it again.</summary>
public class BossTemplate : PhaseTableBoss
{
    /// <summary>Its health has reached another phase: once for each. Its template may start it again, or let it be.</summary>
    public EventCalls PhaseReached = new();

    private static readonly RunnerRules OwnRules = new() { EntersAtThreshold = true, SecondsBeforeOverride = 2.5f };

    protected override RunnerRules Rules => OwnRules;

    public override bool FollowHealth()
    {
        if (CheckChangePhase()) PhaseReached.Invoke();
        return false;
    }
}
