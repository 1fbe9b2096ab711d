/*
 * Checks enemy templates for shot, attack and damage settings that cannot work. Each Mistakes
 * method is an iterator that yields one sentence per fault, so nothing runs until the caller
 * enumerates it, and an empty result means no test matched. The three checks don't depend on each
 * other.
 */
namespace Quorvel.Game.Combat;

// What an enemy's template may get wrong. The check of all content names it with file and line.

public abstract partial class BrxEnemySetData
{
    /// <summary>It would fire nothing and say nothing, or fill the field with bullets that never leave it.</summary>
    public IEnumerable<string> Mistakes()
    {
        if (m_bulletPrefab != null && m_bulletPrefab.Get<BrxBulletEnemy>() == null) yield return $"{m_bulletPrefab.Name} is no bullet of an enemy";
        if (this is BrxHomingShot && m_bulletPrefab?.Get<MissileHommingCtrl>() != null)
            yield return $"{m_bulletPrefab.Name} steers itself, and would fly sideways here";
        // Diameter of the path, twice the speed over the turn rate in radians: speed 5 at 90
        // degrees a second gives about 6.4. A turn of 0 gives infinity, or NaN at speed 0, and
        // neither passes the next test.
        var circle = 2 * m_bulletSpeed / MathF.Abs(float.DegreesToRadians(m_accelerationTurn));
        if (circle < WidthOfField && m_accelerationSpeed <= 0 && !m_useAutoRelease)
            yield return "its bullets fly in circles for ever: let them turn less, or end by their age";
    }
}

public sealed partial class EnemyChangeAnimation
{
    public IEnumerable<string> Mistakes()
    {
        if (Object.GetInParent<EnemyAction2017>() is not { gunCtrlList.Count: > 0 } enemy) yield break;
        if (AttackKind.Of(KindName(enemy)) == null)
            yield return $"its guns never fire, for {KindName(enemy)} is no kind of attack; typeEnemy may be: {string.Join(", ", AttackKind.Names)}";
        foreach (var gun in enemy.gunCtrlList.Where(gun => gun.m_shotList.Count == 0))
            yield return $"{gun.Object.Name} never fires: its BrxShotCtrl has no m_shotList, which names the patterns";
    }
}

public sealed partial class EnemyDamageController
{
    public IEnumerable<string> Mistakes()
    {
        if (Row.Length > 0 && BattleContext.EnemyRow(Row) == null) yield return $"there is no enemy {Row} in DataEnemyNew.csv";
        foreach (var part in Object.GetAll<EnemyDamageData>(alsoInactive: true))
        {
            // A part's own ID_Enemy goes before Row; the next test passes over a row that isn't
            // found.
            var row = part.ID_Enemy.Length > 0 ? part.ID_Enemy : Row;
            if (BattleContext.EnemyRow(row) != null && _rule.Hit(row, part.indexGetDamage) == null)
                yield return $"the row {row} has no damage number {part.indexGetDamage} for {part.Object.Name}";
        }
    }
}
