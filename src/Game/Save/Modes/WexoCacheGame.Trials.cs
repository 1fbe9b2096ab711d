namespace Quorvel.Game.Save;

/// <summary>Trials: runs of the day, how hard they may be, and how far the running one is.</summary>
public static partial class WexoCacheGame
{
    /// <summary>1 to 5, for the next run.</summary>
    public static int selectDifficultExtraMode => Flight.Current.TrialDifficulty;

    /// <summary>Trial coins of the running level; its result screen grants them.</summary>
    public static int numberResourceTrialModeCollect { get; set; }

    public static int GetTimePlayTrialInDay(Type_Mode_Extra kind) => Prefs.GetSecureInt($"TimePlayTrial{kind}InDay");

    public static void SetTimePlayTrialInDay(Type_Mode_Extra kind, int count) => Prefs.SetSecureInt($"TimePlayTrial{kind}InDay", count);

    /// <summary>The highest difficulty that is open.</summary>
    public static int GetDifficultOtherMode(GameContext.ModeGamePlay mode, Type_Mode_Extra kind) => Prefs.GetSecureInt($"HighDifficultMode_{mode}{kind}", 1);

    /// <summary>Opens a difficulty of boss assault or of the trials of ships and drones. An easier win closes nothing.</summary>
    public static void SetDifficultOtherMode(GameContext.ModeGamePlay mode, int difficulty, Type_Mode_Extra kind)
    {
        if (ModeRules.Of(mode).KindsWithDifficulty.Contains(kind))
            StoreDifficultOtherMode(mode, Math.Max(difficulty, GetDifficultOtherMode(mode, kind)), kind);
    }

    /// <summary>How much stronger the enemies of the chosen trial are.</summary>
    public static float CoeffTrialByDifficult() => (RuvoCacheGame.typeModeExtra, selectDifficultExtraMode) switch
    {
        (Type_Mode_Extra.Aircraft or Type_Mode_Extra.Drone, 2) => 7,
        (Type_Mode_Extra.Aircraft, 3) => 40,
        (Type_Mode_Extra.Aircraft, 4) => 94,
        (Type_Mode_Extra.Drone, 3) => 21,
        (Type_Mode_Extra.Drone, 4) => 66,
        (Type_Mode_Extra.Aircraft or Type_Mode_Extra.Drone, 5) => 155,
        _ => 1,
    };

    /// <summary>What is played today with the chosen kind.</summary>
    public static Mode_Extra GetTypeNewModeExtraForWexo() => (Mode_Extra)(RuvoCacheGame.typeModeExtra switch
    {
        Type_Mode_Extra.Drone => RuvoCacheGame.GetTypeModeExtraDrone(),
        Type_Mode_Extra.Wing => RuvoCacheGame.GetTypeModeExtraWing(),
        _ => RuvoCacheGame.GetTypeModeExtraAircraft(),
    });

    public static int GetProcessGameNewModeExtra() => GetTypeNewModeExtraForWexo() switch
    {
        Mode_Extra.Rescue => GetNumberSaveAircraft(),
        Mode_Extra.Timer => GetWavePassedRemaining(),
        Mode_Extra.Survive => GetNumberEnemyKillOfSurvive(),
        Mode_Extra.Stone_wall => GetNumberEnemyExitOfStoneWall(),
        Mode_Extra.Boss_slayer => GetNumberBossKillOfBossSlayer(),
        Mode_Extra.Road_rampage => GetProcessedOfRoadRampage(),
        Mode_Extra.Kill_them_all => GetNumberEnemyKillOfKillThemAll(),
        _ => 0,
    };

    public static int GetNumberSaveAircraft() => Prefs.GetInt("NumberSaveAircraft");

    public static void SetNumberSaveAircraft(int count) => Prefs.SetInt("NumberSaveAircraft", count);

    public static int GetWavePassedRemaining() => Prefs.GetInt("WavePassedRemaining");

    public static void SetWavePassedRemaining(int count) => Prefs.SetInt("WavePassedRemaining", count);

    public static int GetNumberEnemyKillOfSurvive() => Prefs.GetInt("NumberEnemyKillOfSurvive");

    public static void SetNumberEnemyKillOfSurvive(int count) => Prefs.SetInt("NumberEnemyKillOfSurvive", count);

    public static int GetNumberEnemyExitOfStoneWall() => Prefs.GetInt("NumberEnemyExitOfStoneWall");

    public static int GetNumberBossKillOfBossSlayer() => Prefs.GetInt("NumberBossKillOfBossSlayer");

    public static int GetProcessedOfRoadRampage() => Prefs.GetInt("ProcessedOfRoadRampage");

    public static int GetNumberEnemyKillOfKillThemAll() => Prefs.GetInt("NumberEnemyKillOfKillThemAll");

    internal static void StoreDifficultOtherMode(GameContext.ModeGamePlay mode, int difficulty, Type_Mode_Extra kind) =>
        Prefs.SetSecureInt($"HighDifficultMode_{mode}{kind}", difficulty);
}
