using System.CommandLine;
using System.Diagnostics;
using System.Globalization;

namespace Quorvel.Game.Bosses;

/// <summary>How a flight to a boss of the clan war went. Hulls says how often the ship would have been lost.</summary>
public sealed record ClanWarReport(string Scene, string Boss, int Hits, double Hulls, long Score, double StepMs, IReadOnlyList<string> Faults)
{
    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{Scene,-12} {Boss,-18} {Hits,3} hits, {Hulls:0.0} hulls, score {Score:n0}, step {StepMs:0.00} ms"
        + $"{string.Concat(Faults.Select(fault => "  FAULT: " + fault))}");
}

/// <summary>
/// The pilot flies a scene of the clan war to the end of its clock, against a pool that nobody can empty; all that the boss must not do is noted.
/// </summary>
public sealed class ClanWarTrial
{
    private const int SecondsOfFight = 300, SecondsOfEnd = 30;
    private const long EndlessPool = 1_000_000_000_000;
    private const float LongestSilence = 15, LeastWay = 3;
    private const int LeastShotsAtEnd = 40;

    private readonly FaultList _faults = new();
    private readonly List<DangerZone> _zones = [];
    private readonly HashSet<Behaviour> _idle = [];
    private readonly List<double> _stepMs = [];
    private readonly string _scene;
    private double _began, _lastHeard;
    private float _wayAtEnd;
    private int _shotsAtEnd;

    private ClanWarTrial(string scene) => _scene = scene;

    private bool IsAtEnd => Time.Now - _began > SecondsOfFight - SecondsOfEnd;

    public static ClanWarReport Fly(string scene, int seed = 1)
    {
        Rng.Play.Seed((ulong)seed);
        return new ClanWarTrial(scene).Fly();
    }

    private ClanWarReport Fly()
    {
        var level = ClanWarStage.Open(_scene, EndlessPool, withPilot: true) ?? throw new ArgumentException($"There is no {_scene}");
        var hits = BattleState.HitsTaken;
        var bullets = Pools.Named("BulletPool");
        Log.Written += _faults.NoteError;
        bullets.Spawned += NoteShot;
        BossAction? boss = null;
        for (var latest = Time.Now + 20; boss == null && Time.Now < latest; boss = level.AliveEnemy.OfType<BossAction>().FirstOrDefault()) World.Step();
        if (boss is ClanWarBoss) Follow(boss);
        else _faults.Add("no boss of the war comes");
        Log.Written -= _faults.NoteError;
        bullets.Spawned -= NoteShot;
        foreach (var part in _idle) _faults.Add($"{PathOf(part)} is never used");
        if (_wayAtEnd < LeastWay) _faults.Add("stands still at the end");
        if (_shotsAtEnd < LeastShotsAtEnd) _faults.Add("hardly fires at the end");
        if (CachePvp.damageBossClanwarAmount != BattleLoot.Current.Score) _faults.Add("the score is not the damage to the pool");
        return new ClanWarReport(_scene, boss?.Object.Name ?? "", BattleState.HitsTaken - hits, ClanWarStage.HullsLost, BattleLoot.Current.Score,
            _stepMs.Order().ElementAtOrDefault(_stepMs.Count * 19 / 20), _faults.All);
    }

    private void Follow(BossAction boss)
    {
        foreach (var gun in boss.Object.GetAll<BrxShotCtrl>(alsoInactive: true)) _idle.Add(gun);
        foreach (var beam in boss.Object.GetAll<Beam>(alsoInactive: true)) _idle.Add(beam);
        for (_began = _lastHeard = Time.Now; Time.Now - _began < SecondsOfFight;)
        {
            var (from, start) = (boss.Object.Position, Stopwatch.GetTimestamp());
            World.Step();
            _stepMs.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            if (IsAtEnd) _wayAtEnd += Vector2.Distance(from, boss.Object.Position);
            _ = _idle.RemoveWhere(part => part is BrxShotCtrl { shooting: true } or Beam { IsOn: true });
            Dangers.Gather(_zones);
            if (_zones.Count > 0) _lastHeard = Time.Now;
            if (Time.Now - _lastHeard > LongestSilence) _faults.Add($"falls silent in phase {boss.phaseBoss}");
            if (boss.bossFx || boss.State == EnemyState.InPool)
            {
                _faults.Add("dies though its pool is full");
                return;
            }
        }
        if (boss.phaseBoss < boss.PhaseCount - 1) _faults.Add($"comes only to phase {boss.phaseBoss}");
    }

    private void NoteShot(SceneObject shot)
    {
        if (shot.Layer is not (BattleLayers.EnemyBullet or BattleLayers.ShootableBullet)) return;
        _lastHeard = Time.Now;
        if (IsAtEnd) _shotsAtEnd++;
    }

    private static string PathOf(Behaviour part) => $"{part.Object.Parent?.Name}/{part.Object.Name}";
}

/// <summary>A scene of the clan war without the way there: a pool that no server knows, a ship that is mended at once, and the bars.</summary>
public static class ClanWarStage
{
    /// <summary>The campaign level whose ships fly here unless one is asked for.</summary>
    public const int UsualStage = 35;

    /// <summary>All that the ship has been mended since the scene was opened, in hulls.</summary>
    public static double HullsLost { get; private set; }

    public static LevelManager? Open(string scene, long pool, bool withPilot)
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.ClanWarBoss));
        ClanWarFight.Practise(pool: pool);
        if (BattleStage.Open(scene, Difficulty.Normal, withPilot) is not { } level) return null;
        BossStage.Equip(level);
        HullsLost = 0;
        _ = level.Repeat(Time.StepSeconds, Mend);
        return level;
    }

    private static void Mend()
    {
        if (AllPlayerManager.Ship is not { } ship || ship.CurrentHP >= ship.maxHP) return;
        HullsLost += 1 - ship.CurrentHP / ship.maxHP;
        ship.SetHpStart();
    }
}

/// <summary>"gallery War-LevelBoss4" is a fight of the clan war as the player gets it, flown by the pilot, against a pool that the clan has halved.</summary>
public sealed class ClanWarExhibits : IExhibitFamily
{
    private const string Prefix = "War-";
    private const long Pool = 10_000_000;

    public bool Show(string name)
    {
        if (!name.StartsWith(Prefix, StringComparison.Ordinal) || Levels.ModeOf(name[Prefix.Length..]) != GameContext.ModeGamePlay.ClanWarBoss) return false;
        PlayCommand.GrowShips(ClanWarStage.UsualStage);
        ClanWarFight.Practise(pool: Pool, dealt: Pool / 2);
        Scenes.Woken += _ => new SceneObject("pilot").Add<Pilot>();
        LoadingSceneManager.Instance.LoadSceneBaseLevel(name[Prefix.Length..], Flight.In(GameContext.ModeGamePlay.ClanWarBoss));
        return true;
    }
}

/// <summary>Flies the clan war's bosses to the end of their clock.</summary>
public sealed class WarCommand : ICommand
{
    private const int Bosses = 12;

    private static readonly Argument<string[]> Scenes =
        CommandLine.Names("scene", "The fights to fly, such as LevelBoss4; without a name all of them", () => All);
    private static readonly Option<int> Stage = CommandLine.Number("--stage", "With the ships of that campaign level", ClanWarStage.UsualStage)
        .Between(1, GameContext.TOTAL_LEVEL);

    private static IEnumerable<string> All =>
        Enumerable.Range(1, Bosses).Select(ClanWarFight.SceneOf).OfType<string>().Where(scene => Levels.TextOf(scene) != null);

    public Command Words => new("war", "Flies every boss of the clan war to the end of its clock") { Scenes, Stage };

    public int Run(ParseResult asked)
    {
        PlayCommand.ShowOnlyFaults();
        PlayCommand.GrowShips(asked.GetValue(Stage));
        var scenes = asked.GetValue(Scenes)!;
        if (scenes.Length == 0) scenes = [.. All];
        var faulty = 0;
        foreach (var scene in scenes)
        {
            var report = ClanWarTrial.Fly(scene);
            Console.WriteLine(report);
            if (report.Faults.Count > 0) faulty++;
        }
        return faulty;
    }
}
