using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>
/// A battle with room for one boss and nothing else: a real squad, the screen's anchors, the boss's bars and free turns. Its loot is not banked.
/// </summary>
public static class BossStage
{
    private const int LevelOfFirstBoss = 7;

    // Its one wave never comes, so the level never ends.
    private const string Level = """
        <Level>
          <Wave rest="1000000"><Stream enemy="Wasp" count="1" path="Dip"/></Wave>
          <Calls>
            <Stream name="helpers" enemy="Wasp" count="5" every="0.3" path="Dip" speed="4.2"/>
            <Stream name="helpers" enemy="Wasp" count="5" every="0.3" path="-Dip" speed="4.2"/>
            <Stream name="divers" enemy="Mosquito" count="3" every="0.7" path="Swoop" speed="4"/>
          </Calls>
        </Level>
        """;

    private static readonly BulletDataBase Shot = new();

    /// <summary>Every template of a boss, in whatever folder of the templates it lies.</summary>
    public static IEnumerable<string> Kinds => Assets.PathsOf(".xml")
        .Where(path => path.Contains($"{Path.DirectorySeparatorChar}templates{Path.DirectorySeparatorChar}", StringComparison.Ordinal))
        .Select(path => Path.GetFileNameWithoutExtension(path)).Where(IsBoss).OrderBy(name => name.Length).ThenBy(name => name, StringComparer.Ordinal);

    public static bool IsBoss(string template) => Templates.Has(template) && Templates.Get(template).Get<BossAction>() != null;

    /// <summary>Takes the place of the current scene.</summary>
    public static LevelManager Open(bool withPilot)
    {
        Flight.Choose(Flight.OnMap(LevelOfFirstBoss));
        var level = BattleStage.Open(() => Levels.Build("BossStage", Level, Difficulty.Normal), withPilot)!;
        Equip(level);
        _ = level.Repeat(Time.StepSeconds, () => AllPlayerManager.Ship?.SetHpStart());
        return level;
    }

    /// <summary>The boss's bars, and a session that banks nothing.</summary>
    internal static void Equip(LevelManager level)
    {
        BattleState.Begin();
        var canvas = new SceneObject("bars");
        canvas.Add<Canvas>();
        Templates.Spawn("BossBars", canvas);
        // After the level has looked for a session: one that never began lends its anchors and banks nothing.
        _ = level.Delay(0.1f, () => new SceneObject("session").Add<MainScene>());
    }

    /// <param name="kind">Its template.</param>
    /// <param name="longestPhase">For a boss that follows a clock: <see cref="TimedPhaseBoss.LongestPhase"/>.</param>
    public static BossAction Bring(string kind, float longestPhase = 0)
    {
        BattleState.BossDead = false;
        Stocks.Lay(kind);
        var boss = BattlePools.EnemyPool.Spawn(Templates.Get(kind), new Vector2(0, View.Height / 2 + 2)).Need<BossAction>();
        (boss as TimedPhaseBoss)?.LongestPhase = longestPhase;
        boss.Restart();
        return boss;
    }

    /// <summary>As the boss assault does: its health comes after the restart. With less than all of it, it begins wounded.</summary>
    public static BossAction BringToAssault(string kind, float healthLeft = 1)
    {
        Flight.Choose(Flight.In(GameContext.ModeGamePlay.BossAssault));
        LevelManager.Instance?.OnInitFreeEnemy = helper => helper.currentHP = helper.maxHP;
        var boss = Bring(kind);
        boss.currentHP = (long)(boss.maxHP * (double)healthLeft);
        boss.SetHpBoss();
        return boss;
    }

    /// <summary>Takes a share of its full health as a shot would: a part that is open is hit before the body.</summary>
    public static void Wear(BossAction boss, float share)
    {
        var damage = Math.Max(1, (long)(boss.maxHP * share));
        EnemyCollisionBase? chosen = null;
        foreach (var side in EnemyCollisionBase.enemyCollisionBases)
            if ((side.baseEnemy == boss || side is MinionCollision) && side is BossCollision { IsOpen: true } or { IsOpen: true, IsPart: true }
                && (chosen == null || side.IsPart && !chosen.IsPart)) chosen = side;
        chosen?.TakeDamage(Shot.Fill(damage, damage));
    }
}

/// <summary>
/// "gallery FightBossW3" is a fight to fly by hand; the debug key takes a tenth of the boss's health.
/// In "gallery PhasesBossW3" the pilot flies, and the boss is worn down through all its phases in about 40 s.
/// "gallery OutlastBossW3" spares it during its set pieces, so that they run out of time.
/// "gallery SkillsBossMars" gives each phase half a minute against a ship that only dodges, so that every attack is seen.
/// With "-Assault" after the name it fights by the rules of that mode.
/// </summary>
public sealed class BossExhibits : IExhibitFamily
{
    private const string Assault = "-Assault";
    private const float SecondsOfPhase = 30, SecondsOfSetPiece = 10, SecondsBetweenHits = 0.25f, SecondsOfTimedPhase = 10;

    private static readonly string[] Ways = ["Fight", "Phases", "Outlast", "Skills"];

    public bool Show(string name)
    {
        if (Array.Find(Ways, way => name.StartsWith(way, StringComparison.Ordinal)) is not { } chosen) return false;
        var (kind, runsThrough, outlasts) = (name[chosen.Length..].Replace(Assault, ""), chosen != "Fight", chosen == "Outlast");
        if (!BossStage.IsBoss(kind)) return false;
        var level = BossStage.Open(withPilot: runsThrough && !outlasts);
        if (Enumerable.Range(1, GameContext.TOTAL_WORLD)
            .FirstOrDefault(world => Difficulty.All.Any(road => WorldRecipe.Of(world).BossOn(road) == kind)) is > 0 and var home)
            ChangeBackground.Instance?.ShowLevel(home * GameContext.LevelsInWorld);
        _ = level.Delay(0.5f, () =>
        {
            var boss = name.EndsWith(Assault, StringComparison.Ordinal) ? BossStage.BringToAssault(kind)
                : BossStage.Bring(kind, chosen is "Phases" or "Outlast" ? SecondsOfTimedPhase : 0);
            // Its death must not beat the boss of the player's own assault.
            boss.Get<BossCollisionBase>()?.KeepsAssaultHealth = false;
            if (outlasts) _ = level.Repeat(Time.StepSeconds, () => AllPlayerManager.Ship?.Object.Position = new Vector2(4, -6));
            if (chosen == "Skills") _ = level.Run(ShowSkills(boss));
            else if (runsThrough) _ = level.Repeat(SecondsBetweenHits, () =>
            {
                if (!outlasts || !boss.isOverride) BossStage.Wear(boss, 0.006f);
            });
            else boss.Object.Add(
                new BossTestSkillNew { customTestSkill = [new() { keyCode = GameKey.Debug, damageBossPercent = 10, isColliderBossEnable = false }] });
        });
        return true;
    }

    private static IEnumerator ShowSkills(BossAction boss)
    {
        AllPlayerManager.Ship?.StartSilence();
        while (!boss.IsBeaten)
        {
            yield return Wait.Seconds(SecondsOfSetPiece);
            // Its task is done for the ship, or a heal would lead back to the phase before.
            for (var until = Time.Now + SecondsOfSetPiece; boss.isOverride && Time.Now < until; BossStage.Wear(boss, 0.012f))
                yield return Wait.Seconds(SecondsBetweenHits);
            yield return Wait.Seconds(SecondsOfPhase);
            if (boss is TimedPhaseBoss timed && timed.phase < timed.PhaseCount - 1)
            {
                timed.ChangePhase();
                continue;
            }
            // Only its heads have fought so far: its first phase is yet to come.
            if (boss is BossHydraAction { IsAwake: false } hydra)
            {
                for (; !hydra.IsAwake; BossStage.Wear(boss, 0.03f)) yield return Wait.Seconds(SecondsBetweenHits);
                continue;
            }
            for (var phase = boss.phaseBoss; phase == boss.phaseBoss && !boss.IsBeaten; BossStage.Wear(boss, 0.03f))
                yield return Wait.Seconds(SecondsBetweenHits);
        }
    }
}
