/*
 * Public ways into the two pools: each GetUsable getter hands Take a member's name as the key, so
 * renaming that member changes the key as well.
 */
namespace Quorvel.Game.Core;

// What these classes offer besides, and the game itself never calls.

public sealed partial class ObjectPoolManager_Morvane
{
    public SceneObject GetUsable_Bullet1() => Take(nameof(bullet1_Prefab));

    public SceneObject GetUsable_Bullet2() => Take(nameof(bullet2_Prefab));

    public SceneObject GetUsable_Bullet3() => Take(nameof(bullet3_Prefab));

    public SceneObject GetUsable_Bullet4() => Take(nameof(bullet4_Prefab));

    public SceneObject GetUsable_Bullet5() => Take(nameof(bullet5_Prefab));

    public SceneObject GetUsable_Bullet6() => Take(nameof(bullet6_Prefab));

    public SceneObject GetUsableTurretBullet() => Take(nameof(numTurretBulletsToSpawn));

    public SceneObject GetUsableBloodSplatterParticleEffect() => Take(nameof(effect_bloodPrefab));
}

public sealed partial class ObjectPooler
{
    /// <summary>
    /// The live list, not a copy: it grows with Grow and loses dead copies on the next
    /// GetPooledObject.
    /// </summary>
    public IReadOnlyList<SceneObject> Pooler => pooledObjects;
}
