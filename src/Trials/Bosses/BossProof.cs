using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Quorvel.Game.Bosses;

/// <summary>
/// A boss in the level that it ends, against the squad that is expected there: the pilot has to win in good time, and to lose when it stands still.
/// </summary>
public sealed partial class BossProof(string kind, int level, Difficulty road, string? ownLevel = null)
{
    private const int ShortestFight = 40, LongestFight = 120, LongestRun = 600;

    /// <summary>Where players don't meet the boss, nobody has weighed him: there a fight may be so much shorter or longer.</summary>
    private const int SecondsOfLatitude = 15;

    /// <summary>The fowl's first fight, the only one that a ship of this level wins. The feast strengthens it and runs against a clock of its own.</summary>
    private const string FeastLevel = "LevelThanksGivingBoss1";
    private const int LevelOfFeast = 8, LongestFeast = 210;
    private const double LongestStepMs = 1;
    private const int LongestQuiet = 6;

    /// <summary>Only a step in which a part is made or first comes into play may allocate, and such steps have to stay this rare.</summary>
    private const double MostStepsSettingUp = 0.004;

    /// <summary>The life that a player meets. What stocks.txt makes ahead does not count here; a countdown's new text each second does.</summary>
    private const double MostStepsOfFirstLife = 0.02;

    private const int MostStrays = 5;

    private static readonly Vector2 Stand = new(0, -5);

    /// <summary>Flown with a person's eyes, as the career is.</summary>
    public bool IsHuman { get; init; }

    /// <summary>Tells of the flown fight when each phase, set piece and skill first came, and how much health the boss had left.</summary>
    public bool KeepsDiary { get; init; }

    /// <summary>It is the ruler there, on that road.</summary>
    public bool IsMet { get; init; } = true;

    private bool IsFeast => ownLevel == FeastLevel;

    /// <summary>
    /// Where the worlds' recipes put it; a boss that rules nowhere is tried in a lesson of its own, or else in the world of its row in the tables.
    /// </summary>
    public static BossProof Of(string kind, int? world = null, Difficulty? onRoad = null, bool isHuman = false, bool keepsDiary = false)
    {
        var row = Templates.Get(kind).Need<BossAction>().iDGetData;
        var places =
            from road in Difficulty.All
            from number in Enumerable.Range(1, GameContext.TOTAL_WORLD)
            where WorldRecipe.Of(number).BossOn(road) == kind
            select (World: number, Road: road);
        if (world == null && !places.Any() && LessonOf(kind) is { } lesson)
            return new BossProof(kind, 1, Difficulty.Normal, lesson) { IsHuman = isHuman, KeepsDiary = keepsDiary };
        if (world == null && Templates.Get(kind).Get<BossTksgivingAction>() != null)
            return new BossProof(kind, LevelOfFeast, Difficulty.Normal, FeastLevel) { IsHuman = isHuman, KeepsDiary = keepsDiary };
        var place = world is { } asked ? (asked, Difficulty.Normal)
            : places.FirstOrDefault((int.TryParse(row.AsSpan(Math.Min(row.Length, "Boss".Length)), out var own) ? Math.Min(own, GameContext.TOTAL_WORLD) : 1,
                Difficulty.Normal));
        var flown = onRoad ?? place.Item2;
        return new BossProof(kind, place.Item1 * GameContext.LevelsInWorld, flown)
        {
            IsHuman = isHuman, KeepsDiary = keepsDiary, IsMet = WorldRecipe.Of(place.Item1).BossOn(flown) == kind,
        };
    }

    /// <summary>Writes one line; false when it has a fault.</summary>
    public bool Prove(TextWriter lines, int seed = 1)
    {
        var (faults, latitude) = (new List<string>(), IsMet ? 0 : SecondsOfLatitude);
        var (shortest, longest) = (ShortestFight - latitude, (IsFeast ? LongestFeast : LongestFight) + latitude);
        void NoteError(LogKind grade, string line)
        {
            if (grade == LogKind.Error && line.Split('\n')[0] is var first && !faults.Contains(first)) faults.Add(first);
        }
        Log.Written += NoteError;
        // Standing comes first, so that the flown fight is measured with its code compiled.
        var (stood, flown, (first, second)) = (Fight(seed, standsStill: true), Fight(seed, standsStill: false), CountAllocations(seed));
        Log.Written -= NoteError;
        if (flown.End != End.Won) faults.Add("the pilot does not win");
        else if (flown.Seconds < shortest || flown.Seconds > longest) faults.Add($"the fight is not within {shortest} to {longest} s");
        if (stood.End != End.Lost) faults.Add("standing still does not lose");
        if (flown.Quiet > LongestQuiet) faults.Add($"nothing threatens for over {LongestQuiet} s");
        if (flown.StepMs > LongestStepMs) faults.Add("its steps are too slow");
        if (second.Allocating > 0) faults.Add("steps allocate");
        if (second.SettingUp > second.Steps * MostStepsSettingUp) faults.Add("it keeps making new things");
        if (first.Allocating + first.SettingUp > first.Steps * MostStepsOfFirstLife)
            faults.Add($"its first life makes too much (has \"stocks {kind}\" been run?)");
        lines.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{kind,-18} Level{level,-3} {road.Name,-6} {flown.End,-6} {flown.Seconds,3:0} s after {flown.SecondsBefore,2:0} s {flown.Hits,2} hits, "
            + $"quiet {flown.Quiet,4:0.0} s, nobody to hit {flown.Idle.Share * 100,2:0} % ({flown.Idle.Longest:0.0} s) "
            + $"| standing {stood.End,-6} {stood.Seconds,3:0} s | step {flown.StepMs:0.00} ms, "
            + $"{second.Allocating} of {second.Steps} allocate, {second.SettingUp} set up "
            + $"({first.Allocating + first.SettingUp} of either in its first life){string.Concat(faults.Select(fault => "  FAULT: " + fault))}"));
        if (flown.Unseen is { Length: > 0 } unseen) lines.WriteLine($"  never used {unseen}");
        foreach (var entry in flown.Diary.Each()) lines.WriteLine($"  {entry}");
        return faults.Count == 0;
    }

    /// <summary>The ship at the balance's pace with the rank that this takes, and the helpers that a player has by then.</summary>
    private static void GrowSquad(int stage)
    {
        const int firstDrone = 5, secondDroneAndWing = 20, levelsOfRank = 30;
        var pace = (int)Deserializer.BuiltInFormulas.Parse("reached(n)").At(new FormulaArgs(stage, 0, 0));
        var (rank, ship, wing) = (Math.Max(1, (pace - 1) / levelsOfRank), (int)AircraftTypeEnum.BataFD, 1);
        int[] drones = [(int)WingmanTypeEnum.GatlingGun, (int)WingmanTypeEnum.GatlingGun + 1];
        CacheGame.SetZizurShipLevelRuvoQB(ship, pace);
        CacheGame.SetZizurShipRankRuvoQB(ship, rank);
        foreach (var drone in drones)
        {
            CacheGame.SetWingmanLevelRuvoQB(drone, pace);
            CacheGame.SetWingmanRankRuvoQB(drone, rank);
        }
        CacheGame.SetWingLevelRuvoQB(wing, pace / 2);
        CacheGame.SetWingRankRuvoQB(wing, 1);
        var isFull = stage >= secondDroneAndWing;
        CacheGame.SetSquadData(0, new SquadData
        {
            AircraftType = ship, LeftDroneType = stage >= firstDrone ? drones[0] : 0, RightDroneType = isFull ? drones[1] : 0, WingType = isFull ? wing : 0,
        });
    }

    private static string? LessonOf(string kind) => Assets.PathsOf(".xml").Select(path => Path.GetFileNameWithoutExtension(path))
        .FirstOrDefault(name => name.StartsWith("LevelTutorial", StringComparison.Ordinal)
            && Levels.TextOf(name)?.Contains($"<Boss enemy=\"{kind}\"") == true);

    // Echoes of older rulers come before the last one.
    [GeneratedRegex("<Boss enemy=\"(?!Echo)[^\"]*\"")]
    private static partial Regex BossOfLevel();

    /// <summary>The waves before the boss are flown too, for their power-ups; the fight begins with a whole ship.</summary>
    private Outcome Fight(int seed, bool standsStill)
    {
        Rng.Play.Seed((ulong)seed);
        Flight.Choose(Flight.OnMap(level) with { Road = road.Name });
        if (IsFeast) Flight.Choose(Flight.In(TypeEvent.Thanksgiving) with { Difficulty = DifficultModeEnum.Normal });
        GrowSquad(Math.Min(GameContext.TOTAL_LEVEL, FightFigures.FairStage(level, road)));
        var name = ownLevel ?? $"Level{level}";
        var text = BossOfLevel().Replace(Levels.TextOf(name)!, $"<Boss enemy=\"{kind}\"");
        var stage = BattleStage.Open(() => Levels.Build(name, text, road), withPilot: true)!;
        Scenes.Find<Pilot>()!.IsHuman = IsHuman;
        BattleState.Begin();
        _ = stage.Delay(0.1f, () => new SceneObject("session").Add<MainScene>());
        BossAction? boss = null;
        var opened = Time.Now;
        for (var latest = Time.Now + LongestRun; boss == null
            && Time.Now < latest; boss = stage.AliveEnemy.OfType<BossAction>().FirstOrDefault(found => !found.IsEcho))
        {
            AllPlayerManager.Ship?.SetHpStart();
            World.Step();
        }
        if (boss == null || AllPlayerManager.Ship is not { } ship) return default;
        if (standsStill) (Scenes.Find<Pilot>()!.Enabled, ship.Object.Position) = (false, Stand);
        var before = Time.Now - opened;
        return Follow(boss, stage) with { SecondsBefore = before };
    }

    private Outcome Follow(BossAction boss, LevelManager stage)
    {
        var (began, hits, stepMs) = (Time.Now, BattleState.HitsTaken, new List<double>());
        var (diary, quiet, aim) = (KeepsDiary ? new BossDiary(boss) : null, new QuietWatch(boss), new AimWatch());
        while (Fights(boss) && stage.State != LevelState.Defeat && Time.Now - began < LongestRun)
        {
            var start = Stopwatch.GetTimestamp();
            World.Step();
            stepMs.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            diary?.Note();
            quiet.Look();
            aim.Look();
        }
        // The slowest twentieth is left out: there a busy machine has run something else.
        var slowStep = stepMs.Order().ElementAtOrDefault(stepMs.Count * 19 / 20);
        // The war's bosses follow a clock of 300 s; "war" tells what they leave out.
        var unseen = boss is ClanWarBoss ? [] : boss.Unseen;
        var end = stage.State == LevelState.Defeat ? End.Lost : boss.IsBeaten ? End.Won : End.NoEnd;
        return new Outcome(end, Time.Now - began, BattleState.HitsTaken - hits, slowStep, Unseen: string.Join(", ", unseen),
            Diary: diary?.Lines) { Quiet = quiet.Longest, Idle = (aim.IdleShare, aim.Longest) };
    }

    private static bool Fights(BossAction boss) => boss is { IsBeaten: false, IsLeaving: false, State: not EnemyState.InPool };

    /// <summary>
    /// The boss alone with a mark to aim at, worn down between the steps, from its entrance up to the fatal hit. It lives twice by the same seed:
    /// in the first life pools grow and code runs for the first time, the second is judged.
    /// </summary>
    internal (Tally First, Tally Second) CountAllocations(int seed)
    {
        CacheGame.SetSquadData(0, new SquadData { AircraftType = (int)AircraftTypeEnum.BataFD });
        BossStage.Open(withPilot: false);
        World.Run(1);
        AllPlayerManager.Ship!.Object.Active = false;
        BattleTargets.Player = new SceneObject("mark") { Position = Stand };
        var (first, second) = (CountLife(seed), CountLife(seed));
        // A list that grows once more, or the runtime compiling a hot loop anew, does not come again; a fault does.
        return (first, second.Allocating is > 0 and <= MostStrays ? CountLife(seed) : second);
    }

    private Tally CountLife(int seed)
    {
        const int stepsBetweenHits = 30, gentleSteps = 12000, mostSteps = 36000, secondsToClear = 20, longestPhase = 20;
        Rng.Play.Seed((ulong)seed);
        Rng.Looks.Seed((ulong)seed);
        var (boss, steps, allocating, settingUp) = (BossStage.Bring(kind, longestPhase), 0, 0, 0);
        for (; Fights(boss) && steps < mostSteps; steps++)
        {
            var firstUses = World.FirstUses;
            if (!Allocates(boss, steps % stepsBetweenHits > 0 ? 0 : steps < gentleSteps ? 0.004f : 0.04f)) continue;
            if (World.FirstUses > firstUses) settingUp++;
            else allocating++;
        }
        if (Fights(boss))
        {
            Log.Error("it is not worn down where its steps are counted");
            boss.Die(EnemyKilledBy.TimeOut);
        }
        World.Run(secondsToClear);
        return new Tally(allocating, settingUp, steps);
    }

    private static bool Allocates(BossAction boss, float damageShare)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        if (damageShare > 0) BossStage.Wear(boss, damageShare);
        World.Step();
        return GC.GetAllocatedBytesForCurrentThread() > before && Fights(boss);
    }

    private enum End { NoEnd, Won, Lost }

    internal readonly record struct Tally(int Allocating, int SettingUp, int Steps);

    private readonly record struct Outcome(End End, double Seconds, int Hits, double StepMs, double SecondsBefore = 0, string Unseen = "",
        List<string>? Diary = null)
    {
        public double Quiet { get; init; }

        /// <summary>Time without a target.</summary>
        public (double Share, double Longest) Idle { get; init; }
    }
}
