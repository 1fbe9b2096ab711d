/*
 * Spawns a whole shape within one call, choosing each template by its point's type and placing
 * each enemy by its index.
 */
namespace Quorvel.Game.Kit;

/// <summary>Brings all enemies of a shape at once, each on its point.</summary>
public sealed class SpawnByPositionExtend : TurnManager
{
    public BaseEnemy[] extendEnemies = [];
    public ShapeManager shape = null!;

    public override BaseEnemy? SettingsTarget => enemy ?? extendEnemies.FirstOrDefault();

    public override int GetTotalEnemy() => extendEnemies.Length == 0 ? 0 : shape.points.Count;

    protected override int Spawn()
    {
        // Types wrap round the templates: with 3 of them, type 4 takes the one at index 1.
        if (extendEnemies.Length == 0) TwlLog.LogError("Danh sánh enemy trống Turn: " + Object.Name);
        else foreach (var point in shape.points) SpawnEnemy(extendEnemies[point.enemyType % extendEnemies.Length]);
        return GetTotalEnemy();
    }

    protected override bool BeforeSetFieldAndAction(BaseEnemy one)
    {
        // Spawning follows the order of the points, so the enemy's index is also its point's.
        one.Object.Position = Object.Position + shape.points[one.Index].Point;
        return base.BeforeSetFieldAndAction(one);
    }
}
