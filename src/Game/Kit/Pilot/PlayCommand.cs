namespace Quorvel.Game.Kit;

/// <summary>"play Level1..Level7 --pilot --fast": plays levels without a window and prints a line each.</summary>
public sealed class PlayCommand : ICommand
{
    public int Run(string[] arguments)
    {
        var names = arguments.Where((word, i) => !word.StartsWith('-') && (i == 0 || arguments[i - 1] != "--seed")).SelectMany(Range).ToArray();
        if (names.Length == 0)
        {
            Console.Error.WriteLine("play Level1..Level7 | Bosses | BossW3 | Ships | Helpers [--pilot] [--hard | --hell] [--assault] [--seed N] [--print]");
            return 2;
        }
        var difficulty = arguments.Contains("--hell") ? Difficulty.Hell : arguments.Contains("--hard") ? Difficulty.Hard : Difficulty.Normal;
        GameContext.DIFFICULT_CAMPAIGN = difficulty.Name;
        var seed = int.TryParse(arguments.SkipWhile(word => word != "--seed").ElementAtOrDefault(1), out var asked) ? asked : 1;
        ShowOnlyFaults();
        var unknown = 0;
        foreach (var name in names)
        {
            if (name == "Bosses" || (Levels.TextOf(name) == null && BossStage.IsBoss(name)))
            {
                unknown += BossTrial.FlyAll(name == "Bosses" ? BossStage.Kinds : [name], Console.Out, arguments.Contains("--assault"), seed);
                continue;
            }
            if (name == "Helpers")
            {
                unknown += HelperTrial.FlyAll(difficulty, arguments.Contains("--pilot"), Console.Out);
                continue;
            }
            if (name == "Ships")
            {
                unknown += ShipTrial.FlyAll(arguments.Contains("--pilot"), Console.Out);
                continue;
            }
            var line = arguments.Contains("--print") ? Levels.TextOf(name) : Play(name, difficulty, arguments.Contains("--pilot"), seed);
            Console.WriteLine(line ?? $"There is no {name}");
            if (line == null) unknown++;
        }
        return unknown;
    }

    private static string? Play(string name, Difficulty difficulty, bool withPilot, int seed)
    {
        Rng.Play.Seed((ulong)seed);
        if (name.Split("Lv") is [_, var ship] && int.TryParse(ship, out var wanted)) SetShips(wanted);
        else GrowShips(Levels.NumberOf(name));
        return LevelRun.Play(name, difficulty, withPilot)?.ToString();
    }

    /// <summary>As strong as the balance expects a player who comes here. Nothing of it is kept.</summary>
    public static void GrowShips(int level) => SetShips((int)Deserializer.BuiltInFormulas.Parse("pace(n)").At(new FormulaArgs(level, 0, 0)));

    private static void SetShips(int pace)
    {
        CacheGame.SetZizurShipLevelRuvoQB((int)AircraftTypeEnum.BataFD, pace);
        CacheGame.SetWingmanLevelRuvoQB((int)WingmanTypeEnum.GatlingGun, pace);
    }

    /// <summary>One line a level, and what went wrong.</summary>
    public static void ShowOnlyFaults()
    {
        Log.On = false;
        Log.Written += (kind, line) =>
        {
            if (kind == LogKind.Error) Console.Error.WriteLine(line);
        };
    }

    /// <summary>"Level1..Level7" are seven.</summary>
    private static IEnumerable<string> Range(string word)
    {
        var ends = word.Split("..");
        if (ends.Length != 2) return [word];
        var prefix = ends[0].TrimEnd([.. "0123456789"]);
        return int.TryParse(ends[0][prefix.Length..], out var first) && int.TryParse(ends[1].Replace(prefix, ""), out var last) && last >= first
            ? Enumerable.Range(first, last - first + 1).Select(number => prefix + number)
            : [word];
    }
}
