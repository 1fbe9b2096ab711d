/*
 * Walks the listed kinds in order, in a routine that belongs to this start: each enemy is spawned,
 * handed to Prepare and followed by a pause. Spawn announces the whole sum before the routine is
 * through, so the turn also waits for those still to come.
 */
using System.Collections;

namespace Quorvel.Game.Kit;

/// <summary>Brings several kinds of enemies, each a number of times, one after another.</summary>
public class SpawnByNumberExtend : TurnManager
{
    public float timeToNextEnemy = 0.5f;
    public EnemyAndNumberInformation[] extendEnemies = [];

    /// <summary>
    /// An empty list gives a default entry with a null enemy here, not an exception.
    /// </summary>
    public override BaseEnemy? SettingsTarget => enemy ?? extendEnemies.FirstOrDefault().enemy;

    /// <summary>
    /// A negative number counts as 0, as the spawning loop skips it: 3, -1 and 2 announce 5.
    /// </summary>
    public override int GetTotalEnemy() => extendEnemies.Sum(entry => Math.Max(0, entry.number));

    protected override int Spawn()
    {
        if (extendEnemies.Length == 0)
        {
            TwlLog.LogError("Danh sánh enemy trống Turn: " + Object.Name);
            return 0;
        }
        RunForThisStart(SpawnListEnemy());
        return GetTotalEnemy();
    }

    protected virtual IEnumerator SpawnListEnemy()
    {
        var pause = Wait.Seconds(timeToNextEnemy);
        foreach (var (template, number) in extendEnemies)
        {
            for (var i = 0; i < number; i++)
            {
                Prepare(SpawnEnemy(template));
                yield return pause;
            }
        }
    }

    /// <summary>Right after each spawn.</summary>
    protected virtual void Prepare(BaseEnemy one) { }

    /// <summary>One kind and how many of it.</summary>
    public readonly record struct EnemyAndNumberInformation(BaseEnemy enemy, int number);
}
