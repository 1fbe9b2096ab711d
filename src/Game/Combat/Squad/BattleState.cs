namespace Quorvel.Game.Combat;

/// <summary>What all sides of a fight must know of it.</summary>
public static class BattleState
{
    /// <summary>The level is won or lost; nobody is hurt any more.</summary>
    public static bool GameFinished { get; set; }

    /// <summary>A popup holds the level: nobody is hurt, and the ship does not follow the finger.</summary>
    public static bool GameStopping { get; set; }

    public static bool BossDead { get; set; }

    /// <summary>A ship's or wing's skill runs: no other skill, no change of squad.</summary>
    public static bool SkillIsPlaying { get; set; }

    /// <summary>No hit has got through to the ship yet, not even one that cost no health.</summary>
    public static bool Untouched { get; set; } = true;

    /// <summary>Hits that reached the ship.</summary>
    public static int HitsTaken { get; set; }

    /// <summary>What the last hit came from; none for a beam or an area that hurts by itself.</summary>
    public static string? LastHitBy { get; set; }

    /// <summary>What those hits cost, in whole ships.</summary>
    public static float HullsLost { get; set; }

    /// <summary>What this level holds against whoever has outgrown it.</summary>
    public static Pressure Pressure { get; private set; } = Pressure.None;

    /// <summary>The fight is on, and its last boss is not beaten yet.</summary>
    public static bool HitsCount => !GameFinished && !GameStopping && !BossDead && LevelManager.Instance is not { IsDecided: true };

    public static bool IsAgainstPlayers => ModeRules.Now.IsAgainstPlayers;

    /// <summary>Before a level begins.</summary>
    public static void Begin()
    {
        GameFinished = false;
        GameStopping = false;
        BossDead = false;
        SkillIsPlaying = false;
        Untouched = true;
        HitsTaken = 0;
        HullsLost = 0;
        Pressure = ModeRules.Now.Pressure;
        EnemyTally.Begin();
        LungeTurn.Begin();
        Aiming.Begin();
        BattleClock.Follow();
    }

    /// <summary>Enemies hurt more on the harder roads.</summary>
    public static float DamageFactor => !BattleContext.IsCampaign ? 1 : GameContext.DIFFICULT_CAMPAIGN switch
    {
        GameContext.DIFFICULT_HARD => 1.5f,
        GameContext.DIFFICULT_HELL => 2,
        _ => 1,
    };
}
