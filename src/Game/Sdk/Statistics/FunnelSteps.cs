namespace Quorvel.Game.Sdk;

/// <summary>The way of a new player, step by step. Each counts once, and only after the one before.</summary>
public static class FunnelSteps
{
    private static readonly PerRun<bool> HasLoggedIn = new(() => false);

    public enum FunnelName { t1_Start = 0, t1_Tutorial = 1 }

    public enum FunnelAction
    {
        start = 0, complete_level_1 = 1, complete_level_2 = 2, equid_drone = 3, complete_level_3 = 4, complete_level_5 = 5, complete_level_7 = 6,
        complete_level_8 = 7, complete_level_11 = 8, complete_level_12 = 9, complete_level_14 = 10, complete_level_15 = 11, complete_level_16 = 12,
    }

    public static void LoggedIn()
    {
        // A new player's login says so twice, before the statistics can tell.
        if (HasLoggedIn.Value) return;
        HasLoggedIn.Value = true;
        Reach(FunnelName.t1_Start, nameof(FunnelName.t1_Start), 0, level: 1);
        Reach(FunnelName.t1_Tutorial, nameof(FunnelAction.start), 0, level: 1);
    }

    public static void LevelPassed(int level)
    {
        if (!Enum.TryParse<FunnelAction>($"complete_level_{level}", out var step)) return;

        // A drone that joined before its turn must not hold up all later steps.
        if (step == FunnelAction.complete_level_3 && CacheGame.GetSquadData(CacheGame.GetStartSquad()).LeftDroneType != 0) DroneEquipped();
        Reach(FunnelName.t1_Tutorial, $"{step}", (int)step, level);
    }

    public static void DroneEquipped() =>
        Reach(FunnelName.t1_Tutorial, nameof(FunnelAction.equid_drone), (int)FunnelAction.equid_drone, CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL));

    private static void Reach(FunnelName funnel, string action, int step, int level)
    {
        if (!QuorvelData.Instance.HasKey($"{funnel}{step}")) QuorvelLog.FunnelLog(level, $"{funnel}", action, step);
    }
}
