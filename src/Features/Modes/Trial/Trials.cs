namespace Quorvel.Game.Modes;

/// <summary>The trials' numbers and words, and the coins of the run.</summary>
public static class Trials
{
    public const int Waves = 10, Pilots = 5;
    public const int timePlayMaxAircraft = 4, timePlayMaxDrone = 5;

    private const string DueKey = "TrialCoinsDue";

    private static readonly int[] CoinsOfRuns = [1000, 1100, 1200, 1400, 1600];

    public static Type_Mode_Extra Kind => RuvoCacheGame.typeModeExtra;

    public static Mode_Extra Mode => WexoCacheGame.GetTypeNewModeExtraForWexo();

    public static Why_SourceSink Reason => Kind == Type_Mode_Extra.Aircraft ? Why_SourceSink.Trial_Aircraft : Why_SourceSink.Trial_Drone;

    public static int PlaysADay => Kind == Type_Mode_Extra.Aircraft ? timePlayMaxAircraft : timePlayMaxDrone;

    /// <summary>What all five pilots, or all ten waves, bring at the chosen difficulty.</summary>
    public static int CoinsOfRun => CoinsAt(WexoCacheGame.selectDifficultExtraMode);

    /// <summary>The coins of the run that have not been granted yet.</summary>
    public static int Due => Prefs.GetSecureInt(DueKey);

    public static string Balance => GameContext.FormatNumber(AnticheatCache.GetNumberResourceModeTrial());

    public static string Objective => LocalizationManager.GetTranslation($"title_available_{Kind}".ToLowerInvariant());

    public static string EachAttempt => LocalizationManager.GetTranslation($"msg_{Kind}_each_attemp".ToLowerInvariant());

    public static int CoinsAt(int difficulty) => CoinsOfRuns[Math.Clamp(difficulty, 1, CoinsOfRuns.Length) - 1];

    public static string DescriptionOf(Mode_Extra mode) =>
        TextOf("msg_mode_extra_", mode) + (mode == Mode_Extra.Rescue ? $"\n{ScriptLocalization.msg_rescue_ring}" : "");

    public static string RewardTextOf(Mode_Extra mode) => TextOf("msg_mode_extra_reward_", mode);

    /// <summary>None for a mode that cannot be played.</summary>
    public static string? LevelOf(Mode_Extra mode) =>
        mode switch { Mode_Extra.Rescue => "RescueLevel", Mode_Extra.Timer => "TimeRaidLevel", Mode_Extra.Survive => "SBHLevel", _ => null };

    public static string? IconOf(Mode_Extra mode) =>
        mode switch { Mode_Extra.Rescue => "Rescue_Icon", Mode_Extra.Timer => "TimeRush_Icon", Mode_Extra.Survive => "Blackhole_Icon", _ => null };

    public static Mode_Extra ModeOf(Type_Mode_Extra kind) => (Mode_Extra)(kind switch
    {
        Type_Mode_Extra.Aircraft => RuvoCacheGame.GetTypeModeExtraAircraft(),
        Type_Mode_Extra.Drone => RuvoCacheGame.GetTypeModeExtraDrone(),
        _ => RuvoCacheGame.GetTypeModeExtraWing(),
    });

    /// <summary>Each kind gets a mode that it can have.</summary>
    public static void MendModes()
    {
        if (ModeOf(Type_Mode_Extra.Aircraft) is not (Mode_Extra.Rescue or Mode_Extra.Timer)) RuvoCacheGame.ClearDataModeExtra();
        RuvoCacheGame.SetTypeModeExtraDrone((int)Mode_Extra.Survive);
        RuvoCacheGame.SetTypeModeExtraWing((int)Mode_Extra.CommingSoon);
    }

    public static void Fill(HangarItemAcceptList list)
    {
        if (Kind == Type_Mode_Extra.Aircraft) list.SetTrialListA();
        else if (Kind == Type_Mode_Extra.Drone) list.SetTrialListD();
        else list.SetLevelExtraListW();
    }

    /// <summary>All that the run has earned so far. It is saved, so that a game that is killed owes it.</summary>
    public static void Earn(int coins) => Prefs.SetSecureInt(DueKey, WexoCacheGame.numberResourceTrialModeCollect = coins);

    /// <summary>Grants the coins that are owed, once, and whatever comes with them.</summary>
    public static IReadOnlyList<IReward> Pay(params IReward[] bonus)
    {
        IReadOnlyList<IReward> granted = [];
        var coins = Due;
        IReward[] rewards = coins > 0 ? [.. bonus, new RewardInfo(ItemTypeEnum.ResourceTrialMode, coins)] : bonus;
        if (rewards.Length > 0) Prefs.Together(() =>
        {
            Prefs.SetSecureInt(DueKey, 0);
            granted = new BaseCollector().Claim(rewards, typeof(Trials), Where_SourceSink.EndGame, Reason);
        });
        return granted;
    }

    private static string TextOf(string prefix, Mode_Extra mode) =>
        mode == Mode_Extra.CommingSoon ? "" : LocalizationManager.GetTranslation($"{prefix}{mode}".ToLowerInvariant());
}

/// <summary>The coins of a trial that never came to its end.</summary>
public sealed class TrialDebt : IRunDebt
{
    public IReadOnlyList<IReward> PayOwed() => Trials.Pay();
}

/// <summary>New attempts, and other trials.</summary>
public sealed class TrialDay : IDailyReset
{
    public void ResetDay()
    {
        WexoCacheGame.SetTimePlayTrialInDay(Type_Mode_Extra.Aircraft, 0);
        WexoCacheGame.SetTimePlayTrialInDay(Type_Mode_Extra.Drone, 0);
        RuvoCacheGame.ClearDataModeExtra();
    }
}
