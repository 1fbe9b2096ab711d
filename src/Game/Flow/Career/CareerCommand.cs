namespace Quorvel.Game.Flow;

/// <summary>"career 14": a newcomer's first fourteen levels without a window, with the results, the hangar and the home between them, and Hard once it is fair. "--save FOLDER" keeps that player.</summary>
public sealed class CareerCommand : ICommand
{
    private const int MostTries = 5;
    private const int LevelsADay = 14;

    /// <summary>Hard is fair for somebody so many levels further.</summary>
    private const int LevelsToHard = 14;

    /// <summary>And Hell for somebody so many.</summary>
    private const int LevelsToHell = 35;

    public int Run(string[] arguments)
    {
        if (arguments.Length == 0 || !int.TryParse(arguments[0], out var levels))
        {
            Console.Error.WriteLine("career LEVELS [--save FOLDER]");
            return 2;
        }
        PlayCommand.ShowOnlyFaults();
        var save = Array.IndexOf(arguments, "--save");
        if (save > 0 && save + 1 < arguments.Length) Prefs.Open(arguments[save + 1]);
        if (Prefs.IsFailing)
        {
            Console.Error.WriteLine($"The player cannot be kept there: {Prefs.Trouble}");
            return 1;
        }
        Rng.Play.Seed(1);

        var career = new Career();
        career.Begin();

        // Players have the built-in server at hand. This one flies without it, so the chests must not ask for it, nor the lesson that recruits a pilot there.
        RemoteConfigManager.Config.levelRequireInternet = int.MaxValue;
        OrrinCacheGame.SetTutorialCompleted(TutorialType.Pilot_Recruit);
        for (var level = 1; level <= levels; level++)
        {
            if (!TryLevel(career, level)) return 1;
            TryHarder(career, GameContext.DIFFICULT_HARD, level - LevelsToHard);
            if (level % LevelsADay == 0) career.Sleep();
        }
        World.Quit();
        return 0;
    }

    /// <summary>One attempt for the cards; a harder road goes on where it was left. False when none of its levels is fair yet.</summary>
    private static bool TryHarder(Career career, string difficulty, int furthest)
    {
        var level = CacheGame.GetMaxLevel(difficulty);
        if (level > furthest) return false;
        Console.WriteLine($"{difficulty} {career.Fly(level, difficulty)}  {career.Standing}");
        career.Spend();
        return true;
    }

    /// <summary>Who is stuck gives the next day to the harder roads, for the cards of the next ranks.</summary>
    private static void CatchUp(Career career, int level)
    {
        career.Sleep();
        for (var flight = 0; flight < LevelsADay; flight++)
            if (!TryHarder(career, GameContext.DIFFICULT_HELL, level - LevelsToHell) && !TryHarder(career, GameContext.DIFFICULT_HARD, level - LevelsToHard)) return;
    }

    private static bool TryLevel(Career career, int level)
    {
        for (var attempt = 1; attempt <= MostTries; attempt++)
        {
            var report = career.Fly(level);
            Console.WriteLine($"{report}  try {attempt}, {career.Standing}");
            career.Spend();
            if (report.End == LevelState.Victory) return true;
            CatchUp(career, level);
        }
        return false;
    }
}
