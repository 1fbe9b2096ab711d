/*
 * ActiveLightning writes the damage record, works out a number of cycles and runs CoShowHide. Each
 * cycle picks its targets anew, hurts each of them once, shows the bolts for shootingTime and
 * rests for waitingTime. EndLightningBolt stops the routine and hides the bolts; ActiveLightning
 * calls it first, so that two runs never overlap.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Strikes as many of the nearest enemies as it has bolts, rests, and strikes again. Slow motion doesn't slow it.</summary>
public sealed class OrrinLightningBolt : Behaviour
{
    public Bolt[] lightningBoltPrefab = [];
    public SceneObject? fxBeforeShoot;
    public float shootingTime = 0.6f;
    public float waitingTime = 0.4f;

    /// <summary>
    /// Nearest first, and never longer than lightningBoltPrefab once filled, because enemy i is
    /// struck by bolt i.
    /// </summary>
    private readonly List<EnemyCollisionBase> listEnemies = new(8);
    private readonly BulletDataBase _damage = new();

    public void ActiveLightning(ShipModel ship)
    {
        EndLightningBolt();
        _ = ship.MakeRecord(_damage, ship.SkillPower);
        // A cycle that has begun counts as a whole one: 6.5 seconds at 1 second a cycle make 7.
        // The small subtraction keeps a rounding error from adding a cycle, so 6.00001 still gives
        // 6.
        _ = Run(CoShowHide((int)MathF.Ceiling(ship.SkillSeconds / (shootingTime + waitingTime) - 1e-4f), ship.soundUseSkill));
    }

    public void EndLightningBolt()
    {
        StopAll();
        StopParticles();
    }

    private IEnumerator CoShowHide(int cycles, string sound)
    {
        // One wait serves both pauses, as Again gives it a new length each time.
        var wait = Wait.Seconds(0, BattleClock.Skills);
        for (var cycle = 0; cycle < cycles; cycle++)
        {
            UpdateListEnemy();
            // With no target there is neither sound nor flash, but both pauses still pass and the
            // cycle is used up.
            if (listEnemies.Count > 0) PlayParticles(sound);
            for (var i = 0; i < listEnemies.Count; i++) Strike(lightningBoltPrefab[i], listEnemies[i]);
            yield return wait.Again(shootingTime);
            StopParticles();
            yield return wait.Again(waitingTime);
        }
    }

    private void UpdateListEnemy()
    {
        listEnemies.Clear();
        foreach (var enemy in EnemyCollisionBase.enemyCollisionBases)
        {
            if (!enemy.IsOpen || enemy.IsUnbreakable) continue;

            // Walks back from the end past all that are farther away, which keeps the list sorted.
            // With three bolts and squared distances 1, 4 and 9, an enemy at 2 goes in at place 1
            // and the one at 9 drops out below.
            var place = listEnemies.Count;
            while (place > 0 && DistanceTo(listEnemies[place - 1]) > DistanceTo(enemy)) place--;
            listEnemies.Insert(place, enemy);
            if (listEnemies.Count > lightningBoltPrefab.Length) listEnemies.RemoveAt(listEnemies.Count - 1);
        }
    }

    /// <summary>
    /// Squared distances sort the same way as true ones and spare the root.
    /// </summary>
    private float DistanceTo(Behaviour enemy) => Vector2.DistanceSquared(enemy.Object.Position, Object.Position);

    private void Strike(Bolt bolt, EnemyCollisionBase enemy)
    {
        bolt.Object.Active = true;
        bolt.Strike(Object, enemy.Object);
        DamageEnemy(enemy);
        Pool_LightningBoltFX(enemy.Object);
    }

    private void DamageEnemy(EnemyCollisionBase enemy)
    {
        // The targets were picked before the first strike of the cycle, so one may have left play
        // since. A hazard gets the bolt but no damage.
        if (enemy.InPlay && enemy.Object.Tag != BattleTags.Hazard) enemy.TakeDamage(_damage);
    }

    // The sparks move along with the enemy. One that the bolt killed has its explosion.
    private static void Pool_LightningBoltFX(SceneObject enemy)
    {
        if (EffectList.Instance?.EnemyTriggerBulletLightingBolt is { } sparks && enemy.ActiveInTree)
            _ = BattlePools.ExplosionPool.Spawn(sparks, default, 0, enemy);
    }

    private void PlayParticles(string sound)
    {
        fxBeforeShoot.Show(true);
        SoundManager.SoundAirCraftSkill(sound);
    }

    private void StopParticles()
    {
        fxBeforeShoot.Show(false);
        foreach (var bolt in lightningBoltPrefab) bolt.Object.Show(false);
    }
}
