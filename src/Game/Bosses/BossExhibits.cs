/*
 * Stages a boss fight that runs by itself. Show checks the name, builds the scene with a ship
 * swaying at the bottom, then spawns the boss and hurts it on a timer. The ship becomes the target
 * before the battle begins and the boss restarts.
 */
namespace Quorvel.Game.Bosses;

/// <summary>A whole fight with a boss in fast motion, without anybody shooting: "gallery FightBoss3".</summary>
public sealed class BossExhibits : IExhibitFamily
{
    private const float SecondsToLive = 40;

    public static IEnumerable<string> Kinds => Assets.PathsOf(".xml").Where(path => Path.GetFileName(Path.GetDirectoryName(path)) == "bosses")
        .Select(path => Path.GetFileNameWithoutExtension(path)!);

    public bool Show(string name)
    {
        // "FightBoss3" loses its first five letters and asks for "Boss3".
        if (!name.StartsWith("Fight", StringComparison.Ordinal) || !Kinds.Contains(name[5..])) return false;
        new SceneObject("session").Add<EffectList>();
        Templates.Spawn("DeadZones");
        Templates.Spawn("Sky");
        var ship = new SceneObject("ship") { Tag = BattleTags.Ship, Position = new Vector2(0, -5.5f) };
        ship.Add(new Sprite { Name = "aircraft1", Size = new Vector2(1.3f) });
        _ = ship.MoveTo(new Vector2(2.5f, -5.5f), 3).Loop(-1, LoopKind.Yoyo).Ease(Ease.InOutSine);
        BattleTargets.Player = ship;
        BattleState.Begin();
        var boss = BattlePools.EnemyPool.Spawn(Templates.Get(name[5..]), new Vector2(0, 12)).Need<BossAction>();
        boss.Restart();
        // Five hits a second over 40 seconds make 200 hits, so a boss of 200000 health loses 1000
        // with each.
        var hit = new BulletDataBase((long)(boss.maxHP / SecondsToLive / 5));
        _ = boss.Repeat(0.2f, () => boss.Get<BossCollisionBase>()!.TakeDamage(hit));
        return true;
    }
}
