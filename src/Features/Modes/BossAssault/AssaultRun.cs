namespace Quorvel.Game.Modes;

/// <summary>The run of the boss assault as it is saved: its bosses, how far it has come, and its boxes.</summary>
public static class AssaultRun
{
    public const string Level = "LevelAssault";
    public const int Waves = 15, WavesOfStage = 3, Stages = 5, AttemptsADay = 3;

    /// <summary>The worlds whose skies a run may have.</summary>
    public static readonly int[] listBgBossAssault = [3, 5, 7, 9, 12];

    /// <summary>The next run, as its page offers it.</summary>
    public static Flight Offered => Flight.In(GameContext.ModeGamePlay.BossAssault) with
    {
        AssaultDifficulty = WexoCacheGame.CurrentDifficultBossAssaultSelected,
    };

    /// <summary>Nothing follows it, so it has to stop the strongest too.</summary>
    public static bool IsLastDifficulty => Flight.Current.AssaultDifficulty >= ModeScreens.Difficulties;

    public static int Wave => Math.Max(1, WexoCacheGame.GetCurrentWaveBossAssault());

    /// <summary>Waves that earlier attempts have left behind; a run that was won begins anew.</summary>
    public static int WavesPassed => Wave > Waves ? 0 : Wave - 1;

    public static int BossesBeaten => Math.Min(Stages, (Wave - 1) / WavesOfStage);

    /// <summary>None when there is no run, or it cannot be read.</summary>
    public static DataBossAssault? Load() => DataBossAssault.CreateFromData(WexoCacheGame.GetDataBossAssault()) is { miniDataBossAssaults.Count: Stages } run
        && run.miniDataBossAssaults.TrueForAll(boss => boss != null) ? run : null;

    /// <summary>Saves how far the run has come, and counts the waves that it has left behind.</summary>
    public static void AdvanceTo(int wave) => Prefs.Together(() =>
    {
        WexoCacheGame.SetWavesPassedBossAssault(WexoCacheGame.GetWavesPassedBossAssault() + wave - Wave);
        WexoCacheGame.SetCurrentWaveBossAssault(wave);
    });

    /// <summary>Draws what the run still lacks: its sky, its waves and its bosses.</summary>
    public static void Build() => Prefs.Together(() =>
    {
        if (WexoCacheGame.GetCurrentIndexBG() < 0) WexoCacheGame.SetCurrentIndexBG(Rng.Looks.Range(0, listBgBossAssault.Length));
        if (WexoCacheGame.GetDataWaveBossAssault().Length > 0 && Load() != null)
        {
            MarkProgress();
            return;
        }

        var level = Levels.Build(Level)!;
        WexoCacheGame.SetDataWaveBossAssault(level.GetInChildren<WaveCacheManager>(alsoInactive: true)!.GetRandomZigZagBossAssault());
        level.DestroyNow();
        Scale();
    });

    /// <summary>Gives every boss the health of the chosen difficulty.</summary>
    public static void Scale()
    {
        if (Load() is not { } run) return;
        foreach (var boss in run.miniDataBossAssaults) boss.maxHp = (long)(boss.startHp * (double)WexoCacheGame.CoeffBossAssaultByDifficult());
        WexoCacheGame.SetCurrentHPBossAssault(run.miniDataBossAssaults[Math.Min(BossesBeaten, Stages - 1)].maxHp);
        WexoCacheGame.SetDataBossAssault(run.ToString());
        MarkProgress();
    }

    /// <summary>Bosses before the saved wave are beaten, the one that is fought has its saved health, the others are whole.</summary>
    public static void MarkProgress()
    {
        if (Load() is not { } run) return;
        foreach (var (stage, boss) in run.miniDataBossAssaults.Index())
        {
            var isFought = Wave == (stage + 1) * WavesOfStage;
            if (isFought && WexoCacheGame.GetCurrentHPBossAssault() < 1) WexoCacheGame.SetCurrentHPBossAssault(boss.maxHp);
            boss.currentHp = isFought ? WexoCacheGame.GetCurrentHPBossAssault() : stage < BossesBeaten ? 0 : boss.maxHp;
        }

        WexoCacheGame.SetDataBossAssault(run.ToString());
    }

    /// <summary>Draws and grants a box for every beaten boss that has none yet, and whatever comes with them.</summary>
    public static IReadOnlyList<IReward> PayBoxes(int difficulty, params IReward[] bonus)
    {
        IReadOnlyList<IReward> granted = [];
        Prefs.Together(() =>
        {
            List<IReward> rewards = [.. bonus];
            for (var box = WexoCacheGame.GetListRewardResult().listRewards.Count; box < BossesBeaten; box++)
                rewards.Add(WexoCacheGame.GetNextRewardResult(difficulty));
            if (rewards.Count > 0) granted = new BaseCollector().Claim(rewards, typeof(AssaultRun), Where_SourceSink.EndGame, Why_SourceSink.BossAssault);
        });
        return granted;
    }

    /// <summary>As the level's file names it beside the boss.</summary>
    public static string PictureOf(int stage, int variant) => BossesOf(stage).ElementAtOrDefault(variant)?["picture"] ?? "menu_boss";

    /// <summary>The lines of a stage in the level's file.</summary>
    public static IReadOnlyList<TemplateNode> BossesOf(int stage) =>
        TemplateNode.Read(Assets.PathOf(Level + ".xml")!).Children.SelectMany(feeder => feeder.Children)
            .FirstOrDefault(node => node["number"] == $"{(stage + 1) * WavesOfStage}")?.Children ?? [];
}

/// <summary>After a run the player chooses between home and the assault's page.</summary>
public sealed class AssaultWayBack : IWayBack
{
    public bool Reopen(ReloadPopupEnum kind, HomeUIManager home)
    {
        if (kind != ReloadPopupEnum.LevelBossAssault || PopupManager.Instance.goToBossAssault) return false;
        PopupStackReload.TerminateStack();
        return true;
    }
}

/// <summary>The boxes of an assault that never came to its end. Only an attempt locks the difficulty.</summary>
public sealed class AssaultDebt : IRunDebt
{
    public IReadOnlyList<IReward> PayOwed() =>
        WexoCacheGame.DifficultBossAssault is > 0 and <= ModeScreens.Difficulties and var difficulty ? AssaultRun.PayBoxes(difficulty) : [];
}

/// <summary>A run lasts for a day.</summary>
public sealed class AssaultDay : IDailyReset
{
    public void ResetDay() => WexoCacheGame.ClearDataBossAssault();
}
