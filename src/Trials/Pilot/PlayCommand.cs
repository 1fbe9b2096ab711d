using System.CommandLine;
using System.Globalization;
using Quorvel.Game.Flow;

namespace Quorvel.Game.Kit;

/// <summary>Plays levels, bosses, ships and helpers without a window, and prints a line each.</summary>
public sealed class PlayCommand : ICommand
{
    private const int LevelOfSecondDrone = 7, LevelOfWing = 14, LevelsInRank = 33, MostLevelOfWing = 60;

    private static readonly string[] Groups = ["Bosses", "Ships", "Helpers", "Crew"];

    private static readonly Argument<string[]> Names = CommandLine.Names("name",
        "Levels such as Level1 or Level1..Level7, bosses such as BossW3; or all Bosses, Ships, Helpers or the Crew");

    private static readonly Option<bool> Pilot = CommandLine.Flag("--pilot", "The computer's pilot flies the ship"),
        Clumsy = CommandLine.Flag("--clumsy", "With --pilot: he flies into what he shoots at"),
        Assault = CommandLine.Flag("--assault", "Bosses as the boss assault has them"),
        Hide = CommandLine.Flag("--hide", "Leaves every other set piece of a boss undone, so that its clock runs out"),
        Print = CommandLine.Flag("--print", "Prints the level instead of playing it"),
        Away = CommandLine.Flag("--away", "Tells also who got away, what hit the ship, and how long there was nobody to shoot at");

    private static readonly Option<int> Stage = CommandLine.Number("--stage", "With the squad of that campaign level", 1).Between(1, GameContext.TOTAL_LEVEL);

    public Command Words => new("play", "Plays levels or bosses in a moment, and prints how it went")
    {
        Names, Pilot, PlayOptions.Human, Clumsy, PlayOptions.Hard, PlayOptions.Hell, Assault, Hide, Print, Away, PlayOptions.Seed, Stage,
    };

    public int Run(ParseResult asked)
    {
        var names = asked.GetValue(Names)!.SelectMany(Range).ToArray();
        if (names.Length == 0)
        {
            Console.Error.WriteLine("Play what? --help tells what there is.");
            return CommandLine.Misspelt;
        }
        if (CommandLine.HasUnknown(names.Where(name => !IsThere(name)), [.. Groups, "Level1", .. BossStage.Kinds])) return CommandLine.Misspelt;
        var difficulty = PlayOptions.RoadIn(asked) ?? Difficulty.Normal;
        Flight.Choose(Flight.Current with { Road = difficulty.Name });
        ShowOnlyFaults();
        return names.Sum(name => Fly(name, difficulty, asked));
    }

    private static bool IsThere(string name) =>
        Groups.Contains(name) || (Levels.NumberOf(name) is > 0 and <= GameContext.TOTAL_LEVEL && !name.Contains('-')) || BossStage.IsBoss(name)
            || Levels.TextOf(name) != null;

    /// <summary>Answers how much went wrong.</summary>
    private static int Fly(string name, Difficulty difficulty, ParseResult asked)
    {
        if (name == "Helpers") return HelperTrial.FlyAll(difficulty, HasPilot(asked), asked.GetValue(Clumsy), Console.Out);
        if (name == "Crew") return CrewTrial.FlyAll(difficulty, Console.Out);
        if (name == "Ships") return ShipTrial.FlyAll(asked.GetValue(Pilot), Console.Out);
        if (name == "Bosses" || (Levels.TextOf(name) == null && BossStage.IsBoss(name)))
            return BossTrial.FlyAll(name == "Bosses" ? BossStage.Kinds : [name], Console.Out, asked.GetValue(Assault),
                Math.Max(1, asked.GetValue(PlayOptions.Seed)), asked.GetValue(Hide));
        var report = asked.GetValue(Print) ? null : Play(name, difficulty, asked);
        Console.WriteLine(report == null ? Levels.TextOf(name) : LineOf(report, asked.GetValue(Away)));
        var isIdle = report is { Enemies: > 0, Killed: 0, MostBullets: 0 };
        if (isIdle) Console.WriteLine($"FAULT {name}: nobody was beaten, and nobody fired");
        return isIdle ? 1 : 0;
    }

    private static bool HasPilot(ParseResult asked) => asked.GetValue(Pilot) || asked.GetValue(PlayOptions.Human) || asked.GetValue(Clumsy);

    private static LevelReport? Play(string name, Difficulty difficulty, ParseResult asked)
    {
        var stage = Math.Max(1, asked.GetValue(Stage));
        // A level whose file names no mode would go by the last one's rules.
        Flight.Choose(Flight.OnMap());
        BattleStage.AwaitBeat();
        Rng.Play.Seed((ulong)Math.Max(1, asked.GetValue(PlayOptions.Seed)));
        if (name.Split("Lv") is [_, var ship] && int.TryParse(ship, out var wanted)) SetShips(wanted);
        else FieldSquad(Math.Max(stage, Levels.StageOf(name)));
        var report = LevelRun.Play(name, difficulty, HasPilot(asked), asked.GetValue(PlayOptions.Human), stage, isClumsy: asked.GetValue(Clumsy));
        return report == null ? null : AsInCampaign(report);
    }

    private static string LineOf(LevelReport report, bool tellsMore)
    {
        if (!tellsMore) return report.WithSpeed;
        var (calm, screen) = (report.LongestCalm, report.Screen);
        var fullness =
            FormattableString.Invariant(
                $"{screen.InView:0.0} in view, thin {screen.ThinShare * 100:0} %, {screen.LongestSilence.Seconds:0.0} s in wave {screen.LongestSilence.Wave}");
        return report.WithSpeed + FormattableString.Invariant($"  calm {calm.Seconds:0.0} s in wave {calm.Wave}  {fullness}{WhoGotAway()}{HitBy(report)}");
    }

    /// <summary>There, enemies that nobody shoots end no level well.</summary>
    public static LevelReport AsInCampaign(LevelReport report) =>
        Levels.NumberOf(report.Level) == 0
            || LevelResult.IsPassed(report.Killed + EnemyTally.Current.Excused, report.Enemies, GameContext.LevelCampaignType.Classic)
            ? report : report with { End = LevelState.Defeat };

    /// <summary>Who got away in the last level.</summary>
    private static string WhoGotAway() => LevelManager.Instance is not { } level ? "" : "  away: " + string.Join(' ', level.EnemySpawned
        .Select(kind => (kind.Key, Count: kind.Value - level.EnemyKilled.GetValueOrDefault(kind.Key), kind.Value))
        .Where(kind => kind.Count > 0).OrderByDescending(kind => kind.Count).Take(5).Select(kind => $"{kind.Key} {kind.Count}/{kind.Value}"));

    private static string HitBy(LevelReport report) => report.HitBy.Count == 0 ? "" : "  hit by: " + string.Join(", ", report.HitBy
        .OrderByDescending(kind => kind.Value.Times)
            .Select(kind => string.Create(CultureInfo.InvariantCulture, $"{kind.Key} {kind.Value.Times} (-{kind.Value.Most * 100:0} %)")));

    /// <summary>As strong as the balance expects a player who comes here. Nothing of it is kept.</summary>
    public static void GrowShips(int level) => SetShips((int)Deserializer.BuiltInFormulas.Parse("reached(n)").At(new FormulaArgs(level, 0, 0)));

    /// <summary>The whole squad of such a player: drones and wing join him on his way, and their ranks rise with their levels.</summary>
    public static void FieldSquad(int level)
    {
        GrowShips(level);
        var squad = new SquadData
        {
            AircraftType = (int)AircraftTypeEnum.BataFD, LeftDroneType = (int)WingmanTypeEnum.GatlingGun,
            RightDroneType = level > LevelOfSecondDrone ? (int)WingmanTypeEnum.DoubleGalting : 0,
            WingType = level > LevelOfWing ? (int)WingTypeEnum.WingOfJustice : 0,
        };
        var pace = CacheGame.GetZizurShipLevel(squad.AircraftType);
        var rank = pace < LevelsInRank / 3 ? (int)Rank.C : Math.Min((int)Rank.X6, (int)Rank.B + pace / LevelsInRank);
        CacheGame.SetZizurShipRankRuvoQB(squad.AircraftType, rank);
        foreach (var drone in (int[])[squad.LeftDroneType, squad.RightDroneType])
        {
            CacheGame.SetWingmanRankRuvoQB(drone, rank);
            CacheGame.SetWingmanLevelRuvoQB(drone, pace);
        }
        CacheGame.SetWingRankRuvoQB(squad.WingType, rank);
        CacheGame.SetWingLevelRuvoQB(squad.WingType, Math.Min(pace, MostLevelOfWing));
        CacheGame.SetSquadData(0, squad);
    }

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
