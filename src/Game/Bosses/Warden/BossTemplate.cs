namespace GAME_ZIZUR._7Zelto.Scripts;

/// <summary>The base of the second set of bosses. A phase takes effect only when the boss's own wiring starts it again.</summary>
public class BossTemplate : PhaseTableBoss
{
    private static readonly RunnerRules OwnRules = new() { EntersAtThreshold = true, SecondsBeforeOverride = 2.5f };

    protected override RunnerRules Rules => OwnRules;

    public override bool FollowHealth()
    {
        GetNumberPhase();
        return false;
    }
}
