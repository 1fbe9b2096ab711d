using System.Diagnostics;
using System.Globalization;

namespace Quorvel.Game.Kit;

/// <summary>How a level went.</summary>
public sealed record LevelReport(string Level, LevelState End, double Seconds, int Hits, int MostBullets, int Enemies, int Killed, double TimesRealTime)
{
    /// <summary>The longest time with nobody in view to shoot at, and the wave in which it ended.</summary>
    public (double Seconds, int Wave) LongestCalm { get; init; }

    /// <summary>How full the screen was.</summary>
    public ScreenWatch Screen { get; init; } = new();

    /// <summary>What the hits cost, in whole ships.</summary>
    public float HullsLost { get; init; }

    /// <summary>The part of it that the boss at its end took.</summary>
    public float HullsLostToBoss { get; init; }

    /// <summary>What hit the ship, and the largest share of it that one hit cost.</summary>
    public IReadOnlyDictionary<string, (int Times, float Most)> HitBy { get; init; } = new Dictionary<string, (int, float)>();

    /// <summary>How many of each kind came.</summary>
    public IReadOnlyDictionary<string, int> Met { get; init; } = new Dictionary<string, int>();

    /// <summary>With what differs from run to run: how fast this machine flew it.</summary>
    public string WithSpeed => FormattableString.Invariant($"{this} {TimesRealTime,6:0}x");

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{Level,-9} {(End == LevelState.Victory ? "won" : End == LevelState.Defeat ? "lost" : "no end"),-6} {Seconds,5:0} s {Hits,4} hits "
        + $"{HullsLost,4:0.0} hulls {MostBullets,5} bullets at most {Killed,4}/{Enemies} killed");
}

/// <summary>Plays a whole level without a window, as fast as the machine can.</summary>
public static class LevelRun
{
    private const double LongestLevel = 600;

    /// <param name="isMended">The ship is whole again at once, so that every flight sees the end and tells all that it costs.</param>
    /// <param name="isClumsy">So is a clumsy pilot's, or he would see no level to its end.</param>
    public static LevelReport? Play(string levelName, Difficulty difficulty, bool withPilot, bool isHuman = false, int stage = 1, bool isMended = false,
        bool isClumsy = false)
    {
        if (BattleStage.Open(levelName, difficulty, withPilot, stage) is not { } level) return null;
        if (Scenes.Find<Pilot>() is { } pilot) (pilot.IsHuman, pilot.IsClumsy) = (isHuman, isClumsy);
        BattleState.Begin();
        return Follow(levelName, level, isMended || isClumsy);
    }

    /// <summary>Steps the world until the running level is won or lost.</summary>
    public static LevelReport Follow(string levelName, LevelManager level, bool isMended = false)
    {
        var (begin, watch, mostBullets) = (Time.Now, Stopwatch.StartNew(), 0);
        var (seen, calm, screen) = (Time.Now, (Seconds: 0.0, Wave: 0), new ScreenWatch());
        var (hits, hulls, hitBy) = (BattleState.HitsTaken, BattleState.HullsLost, new Dictionary<string, (int Times, float Most)>());
        float? beforeBoss = null;
        while (level.State is not (LevelState.Victory or LevelState.Defeat) && Time.Now - begin < LongestLevel)
        {
            if (isMended) AllPlayerManager.Ship?.SetHpStart();
            World.Step();
            if (beforeBoss == null && level.AliveEnemy.Exists(one => one is BossAction { IsEcho: false })) beforeBoss = BattleState.HullsLost;
            var (inView, bullets) = (CountInView(level), Contacts.CountOf(BattleLayers.EnemyBullet) + Contacts.CountOf(BattleLayers.ShootableBullet));
            screen.Look(level, inView);
            if (inView > 0) seen = Time.Now;
            if (BattleState.HitsTaken > hits)
            {
                var (by, before) = (BattleState.LastHitBy ?? "area", hitBy.GetValueOrDefault(BattleState.LastHitBy ?? "area"));
                hitBy[by] = (before.Times + 1, Math.Max(before.Most, BattleState.HullsLost - hulls));
                (hits, hulls) = (BattleState.HitsTaken, BattleState.HullsLost);
            }
            if (Time.Now - seen > calm.Seconds) calm = (Time.Now - seen, level.CurrentSequenceWaveIndex + 1);
            mostBullets = Math.Max(mostBullets, bullets);
        }
        var seconds = Time.Now - begin;
        return new LevelReport(
            levelName, level.State, seconds, BattleState.HitsTaken, mostBullets, level.EnemySpawned.Values.Sum(), level.EnemyKilled.Values.Sum(),
            seconds / watch.Elapsed.TotalSeconds)
        {
            LongestCalm = calm, Screen = screen, HullsLost = BattleState.HullsLost, HitBy = hitBy, Met = new Dictionary<string, int>(level.EnemySpawned),
            HullsLostToBoss = BattleState.HullsLost - (beforeBoss ?? BattleState.HullsLost),
        };
    }

    public static int CountInView(LevelManager level)
    {
        var count = 0;
        foreach (var one in level.AliveEnemy)
            if (one.Object.Layer is BattleLayers.Enemy or BattleLayers.ShootableBullet && View.Holds(one.Object.Position)) count++;
        return count;
    }
}
