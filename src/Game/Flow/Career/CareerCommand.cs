namespace Quorvel.Game.Flow;

/// <summary>"career 14": a newcomer's first fourteen levels without a window, with the results, the hangar and the home between them, and Hard once it is fair. "--save FOLDER" keeps that player.</summary>
public sealed class CareerCommand : ICommand
{
    private const int MostTries = 5;
    private const int LevelsADay = 14;

    /// <summary>Hard is fair for somebody so many levels further.</summary>
    private const int LevelsToHard = 14;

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
        for (var level = 1; level <= levels; level++)
        {
            if (!TryLevel(career, level)) return 1;
            if (level > LevelsToHard) TryHard(career, level - LevelsToHard);
            if (level % LevelsADay == 0) career.Sleep();
        }
        World.Quit();
        return 0;
    }

    /// <summary>One attempt for the cards of the drones; Hard goes on where it was left.</summary>
    private static void TryHard(Career career, int furthest)
    {
        var level = CacheGame.GetMaxLevel(GameContext.DIFFICULT_HARD);
        if (level > furthest) return;
        Console.WriteLine($"Hard {career.Fly(level, GameContext.DIFFICULT_HARD)}  {career.Standing}");
        career.Spend();
    }

    private static bool TryLevel(Career career, int level)
    {
        for (var attempt = 1; attempt <= MostTries; attempt++)
        {
            var report = career.Fly(level);
            Console.WriteLine($"{report}  try {attempt}, {career.Standing}");
            career.Spend();
            if (report.End == LevelState.Victory) return true;
        }
        return false;
    }
}
