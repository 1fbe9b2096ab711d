using Quorvel.Game.Bosses;

namespace Quorvel.Desktop;

/// <summary>A fight for each thing that flies and shoots. Nobody flies the ship in them: a pilot's choices may hang on the last digit of a number.</summary>
internal static class FightScenes
{
    private const float SecondsOfPhase = 10, SecondsBetweenHits = 0.3f, ShareOfHit = 0.006f;
    private const float SecondsOfFall = 4, SecondsOfSecondLife = 14, SecondsOfSkill = 5;
    private const int SecondsOfBoss = 72, LongestBoss = 240, MostTold = 3;

    /// <summary>Exhibits that lie here show fights.</summary>
    private static readonly string[] Grounds = ["Quorvel.Game.Bosses", "Quorvel.Game.Combat", "Quorvel.Game.Kit"];

    /// <summary>What only families of exhibits know.</summary>
    private static readonly string[] Others =
    [
        "Spare-RocketLines", "Spare-HomingSwords", "Spare-SwordFan", "Spare-SwordCycle", "Spare-SlowBeam", "Spare-StoneHeal", "BossFlight", "BossFlightIron",
        "KitDemoEnemies", "KitDemoBoss", "KitSample", "KitSampleOlder", "KitPieces",
    ];

    /// <summary>Their strikes go by turns from fight to fight, as long as the game runs.</summary>
    private static readonly string[] ByTurns = ["BossW7", "BossW33", "BossW35"];

    private static IEnumerable<FightScene> All =>
    [
        .. EnemiesExhibit.Kinds.Select(kind => FightScene.Of(Levels.WaveOf + kind, 14, OpenLevel)),
        .. BossStage.Kinds.Select(kind => new FightScene(kind, lines => FightBoss(kind, lines))),
        .. LevelNames.Select(name => FightScene.Of(name, 60, OpenLevel)),
        .. WeaponRange.Names.Select(name => FightScene.Of(name, 10)),
        .. PatternNames.Select(name => FightScene.Of(name, 5)),
        .. OneShip.Types.Select(type => FightScene.Of($"Ship{(int)type}X", 30)),
        .. HelperSquad.Drones.Concat(HelperSquad.Wings).Select(name => FightScene.Of($"Helper-{name}-X6", 11)),
        .. CrewNames.Select(name => new FightScene(name.Replace(' ', '-'), lines => Fly(name, lines))),
        .. Enum.GetNames<powerupName>().Select(name => FightScene.Of($"Take-{name}", 13)),
        .. Classes.That<IExhibit>().Where(type => Grounds.Contains(type.Namespace)).Select(type => FightScene.Of(type.Name.Replace("Exhibit", ""), 15)),
        .. Others.Select(name => FightScene.Of(name, 15)),
    ];

    /// <summary>One of each world, at another place in each, and those that are written by hand for a mode.</summary>
    private static IEnumerable<string> LevelNames => Enumerable.Range(0, GameContext.TOTAL_WORLD)
        .Select(world => $"Level{world * GameContext.LevelsInWorld + world % (GameContext.LevelsInWorld - 1) + 1}")
        .Concat(Assets.PathsOf(".xml").Where(path => Path.GetFileName(Path.GetDirectoryName(path)) == "levels")
            .Select(path => Path.GetFileNameWithoutExtension(path)).Where(name => Levels.NumberOf(name) == 0 && Levels.TextOf(name) != null));

    private static IEnumerable<string> PatternNames => Classes.That<BrxBaseShot>().Where(type => type.Assembly == typeof(BrxBaseShot).Assembly)
        .Select(type => type.Name).Except(WeaponRange.Names);

    /// <summary>Pilots, and engines in sets.</summary>
    private static IEnumerable<string> CrewNames => SquadTrial.All.Select(trial => trial.Name)
        .Where(name => name.StartsWith("Pilot ", StringComparison.Ordinal) || name.StartsWith("Engines ", StringComparison.Ordinal));

    /// <summary>A file for each. Answers 0 when all is well: the gallery shows each, and the folder holds no other.</summary>
    /// <param name="only">One of them, by its name.</param>
    public static int WriteDown(string folder, string? only)
    {
        Log.On = false;
        SameNoon.Prepare();
        var (written, faults) = (new HashSet<string>(), new List<string>());
        foreach (var scene in All.Where(scene => only == null || scene.Name == only))
        {
            var file = Path.Combine(folder, scene.Name + ".txt");
            if (scene.Lines() is not { } lines) faults.Add($"The gallery does not show {scene.Name}");
            else if (!File.Exists(file) || !FightLines.AreAlike(File.ReadAllLines(file), lines)) File.WriteAllLines(file, lines);
            _ = written.Add(file);
        }
        if (written.Count == 0) faults.Add($"There is no fight called {only}");
        if (only == null)
            faults.AddRange(Directory.EnumerateFiles(folder, "*.txt").Except(written).Select(file => $"Nothing fights in {Path.GetFileName(file)}: delete it"));
        Console.WriteLine($"{written.Count} fights in {folder}");
        foreach (var fault in faults) Console.WriteLine(fault);
        return faults.Count == 0 ? 0 : 1;
    }

    /// <summary>
    /// All of them in one game that goes on from each to the next, from the last to the first and each twice. The second time it has to do what is written
    /// down, or something that was flown before has left its mark. The first time it throws other dice for looks, which must not change its course. Answers
    /// how many fail.
    /// </summary>
    /// <param name="only">One of them, by its name.</param>
    public static int FlyOn(string folder, string? only)
    {
        Log.On = false;
        SameNoon.Prepare();
        _ = SameNoon.Begin(Language.English.Name);
        var (atFirst, flown, changed) = (new Remains(), 0, 0);
        foreach (var scene in All.Reverse().Where(scene => only == null ? !ByTurns.Contains(scene.Name) : scene.Name == only))
        {
            var (otherLooks, again) = (scene.FlyNext(looks: 2), scene.FlyNext());
            var (written, now) = (File.ReadAllLines(Path.Combine(folder, scene.Name + ".txt")), again?.Lines ?? []);
            flown++;
            var (first, second, how) = !FightLines.AreAlike(written, now) ? (written, now, "is another fight after others")
                : (again!.Value.Course, otherLooks!.Value.Course, "goes another way when it looks otherwise");
            if (FightLines.AreAlike(first, second)) continue;
            changed++;
            Console.WriteLine($"FAULT {scene.Name} {how}:");
            foreach (var line in first.Except(second).Take(MostTold)) Console.WriteLine($"  then  {line}");
            foreach (var line in second.Except(first).Take(MostTold)) Console.WriteLine($"  now   {line}");
        }
        BattleStage.AwaitBeat();
        if (changed > 0) Console.WriteLine($"What the game still remembers:\n  {string.Join("\n  ", new Remains().Since(atFirst))}");
        Console.WriteLine($"{flown} fights flown one after the other, {changed} of them changed by those before or by looks");
        return flown > 0 && changed == 0 ? 0 : 1;
    }

    private static bool OpenLevel(string name)
    {
        if (BattleStage.Open(name, Difficulty.Normal, withPilot: false) is not { } level) return false;
        _ = level.Repeat(Time.StepSeconds, () => AllPlayerManager.Ship?.SetHpStart());
        return true;
    }

    /// <summary>
    /// Whoever has fallen lives once more, now under fire: what the first life has left behind shows then, and what becomes of all that can be shot. One that
    /// has not shown all its skills by then fights anew, and has more time in each phase.
    /// </summary>
    private static bool FightBoss(string kind, FightLines lines)
    {
        BossAction boss = null!;
        var (left, end) = ((HashSet<string>?)null, SecondsOfBoss + SecondsOfFall + SecondsOfSecondLife);
        OpenBoss(kind, 1, it => boss = it, () =>
        {
            if (left != null) return;
            (left, end) = ([.. boss.Unseen], (float)FightScene.Now + SecondsOfSecondLife);
            AllPlayerManager.Ship?.EndSilence();
        });
        FightScene.Fly(SecondsOfBoss, lines);
        if (left == null) boss.Die(EnemyKilledBy.TimeOut);
        while (FightScene.Now < end) FightScene.Fly(FightScene.Now + SecondsBetweenHits, lines);
        left ??= [];
        left.IntersectWith(boss.Unseen);
        if (left.Count == 0) return true;
        OpenBoss(kind, 4, it => boss = it, () => { });
        for (var (began, seconds) = (FightScene.Now, 10); left.Count > 0 && seconds <= LongestBoss; seconds += 10)
        {
            FightScene.Fly(began + seconds, lines);
            left.IntersectWith(boss.Unseen);
        }
        // What no fight comes to is called by hand.
        foreach (var _ in boss.ShowUnseen()) FightScene.Fly(FightScene.Now + SecondsOfSkill, lines);
        return true;
    }

    /// <summary>It is worn down through all its phases, whatever the ship can do. Every other set piece runs out of time.</summary>
    /// <param name="whenFallen">With it, the same boss comes again out of the pool.</param>
    private static void OpenBoss(string kind, int patience, Action<BossAction> tell, Action? whenFallen = null)
    {
        var level = BossStage.Open(withPilot: false);
        _ = level.Delay(0.5f, () =>
        {
            var boss = Bring();
            AllPlayerManager.Ship?.StartSilence();
            var (setPieces, isOn) = (0, false);
            _ = level.Repeat(SecondsBetweenHits, () =>
            {
                if (boss.State == EnemyState.InPool && whenFallen != null)
                {
                    whenFallen();
                    boss = Bring();
                }
                if (boss.isOverride && !isOn) setPieces++;
                isOn = boss.isOverride;
                if (!isOn || setPieces % 2 == 1) BossStage.Wear(boss, ShareOfHit / patience);
            });
        });

        BossAction Bring()
        {
            var boss = BossStage.Bring(kind, SecondsOfPhase * patience);
            tell(boss);
            boss.Get<BossCollisionBase>()?.KeepsAssaultHealth = false;
            return boss;
        }
    }

    /// <summary>Its pilot and its engines are bought anew, for each fight has a hangar of its own.</summary>
    private static bool Fly(string name, FightLines lines)
    {
        _ = SquadTrial.All.First(trial => trial.Name == name).Fly(lines.Look);
        return true;
    }
}
