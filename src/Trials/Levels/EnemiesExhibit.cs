/*
 * Lines up every enemy template that has a BaseEnemy, gives them a still ship as target, and has
 * each choose its attack anew every three seconds. The ship is set as the target before any enemy
 * spawns.
 */
namespace Quorvel.Game.Combat;

/// <summary>All enemies side by side, each at its own attack, again and again.</summary>
public sealed class EnemiesExhibit : IExhibit
{
    private const int Columns = 7;

    /// <summary>
    /// Takes the files directly in a folder named "enemies"; templates there without a BaseEnemy
    /// are left out.
    /// </summary>
    public static IEnumerable<string> Kinds => Assets.PathsOf(".xml").Where(path => Path.GetFileName(Path.GetDirectoryName(path)) == "enemies")
        .Select(path => Path.GetFileNameWithoutExtension(path)!).Where(name => Templates.Get(name).Get<BaseEnemy>() != null);

    public void Show()
    {
        new SceneObject("session").Add<EffectList>();
        Templates.Spawn("DeadZones");
        var ship = new SceneObject("ship") { Tag = BattleTags.Ship, Position = new Vector2(0, -6.5f) };
        ship.Add(new Sprite { Name = "aircraft1", Size = new Vector2(1.3f) });
        BattleTargets.Player = ship;
        var number = 0;
        foreach (var kind in Kinds)
        {
            // Seven to a row: number 9 gets column 2, row 1, so (-1.25, 5.9).
            var place = new Vector2(-3.75f + number % Columns * 1.25f, 7.2f - number / Columns * 1.3f);
            var enemy = BattlePools.EnemyPool.Spawn(Templates.Get(kind), place).Need<EnemyAction2017>();
            enemy.Restart();
            _ = enemy.Repeat(3, enemy.OnChoosingMe);
            number++;
        }
    }
}
