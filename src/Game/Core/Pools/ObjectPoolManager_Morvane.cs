/*
 * Keeps a stock of ready copies for each kind of bullet, spark and blood particle. OnStart finds
 * the folder and fills the stocks through Make; Take then looks for an inactive copy and makes
 * another when there is none. A copy is borrowed by activating it and given back by deactivating
 * it, with no other bookkeeping.
 */
namespace Quorvel.Game.Core;

/// <summary>Bullets and sparks of the kit's demo enemies, made ahead. A copy is free while it is inactive.</summary>
public sealed partial class ObjectPoolManager_Morvane : Behaviour
{
    private const string TurretLayer = "TurretWeaponSystemBullets";
    private const string Warning = "<color=orange>WARNING: Ran out of reusable {0} objects! Now instantiating a new one</color>";

    public SceneObject bullet1_Prefab = null!, bullet2_Prefab = null!, bullet3_Prefab = null!;
    public SceneObject bullet4_Prefab = null!, bullet5_Prefab = null!, bullet6_Prefab = null!;
    public SceneObject effect_parkPrefab = null!, effect_bloodPrefab = null!;
    public int numBullet1_ToSpawn, numBullet2_ToSpawn, numBullet3_ToSpawn, numBullet4_ToSpawn, numBullet5_ToSpawn, numBullet6_ToSpawn;
    public int numTurretBulletsToSpawn, numSparksToSpawn, numBloodParticleToSpawn;
    public bool tagAsTurretBullets;

    private readonly Dictionary<string, Stock> _stocks = [];
    private SceneObject? pooledObjectFolder;

    public static ObjectPoolManager_Morvane? instance { get; private set; }

    /// <summary>
    /// The copy comes inactive; until the caller activates it, the next call can hand out the same
    /// one.
    /// </summary>
    public SceneObject GetUsableSparkParticle() => Take(nameof(effect_parkPrefab));

    public void SetParentTransform(SceneObject thing)
    {
        if (pooledObjectFolder.Alive()) thing.SetParent(pooledObjectFolder);
    }

    protected override void OnStart()
    {
        instance = this;
        // Found before the first Fill, since Make puts each copy under this folder; without a
        // living folder the copies stay where Copy left them.
        pooledObjectFolder = Scenes.FindObject("[-BulletPlayer_PoolManager-]");
        Fill(nameof(bullet1_Prefab), bullet1_Prefab, numBullet1_ToSpawn, false, "std horizontal bullet");
        Fill(nameof(bullet2_Prefab), bullet2_Prefab, numBullet2_ToSpawn, false, "sphere bullet");
        // Shares its template with the first stock, which is why stocks are keyed by name and not
        // by template.
        Fill(nameof(numTurretBulletsToSpawn), bullet1_Prefab, numTurretBulletsToSpawn, true, "turret bullet");
        Fill(nameof(bullet3_Prefab), bullet3_Prefab, numBullet3_ToSpawn, true, "turret bullet");
        Fill(nameof(bullet4_Prefab), bullet4_Prefab, numBullet4_ToSpawn, true, "turret bullet");
        Fill(nameof(bullet5_Prefab), bullet5_Prefab, numBullet5_ToSpawn, true, "turret bullet");
        Fill(nameof(bullet6_Prefab), bullet6_Prefab, numBullet6_ToSpawn, true, "turret beam4");
        Fill(nameof(effect_parkPrefab), effect_parkPrefab, numSparksToSpawn, false, "spark");
        Fill(nameof(effect_bloodPrefab), effect_bloodPrefab, numBloodParticleToSpawn, false, "blood particle");
    }

    private void Fill(string name, SceneObject template, int count, bool forTurrets, string kind)
    {
        // Registered even when count is 0, so that Take finds the stock and can grow it copy by
        // copy.
        var stock = _stocks[name] = new Stock(template, forTurrets && tagAsTurretBullets, string.Format(Warning, kind));
        for (var i = 0; i < count; i++) Make(stock);
    }

    private SceneObject Take(string name)
    {
        // Throws KeyNotFoundException if OnStart has not filled the stocks yet.
        var stock = _stocks[name];
        // Destroyed copies stay in the list and are passed over.
        var free = stock.Copies.Find(copy => copy.Alive() && !copy.Active);
        if (free != null) return free;
        Log.Warn(stock.Warning);
        return Make(stock);
    }

    private SceneObject Make(Stock stock)
    {
        var copy = stock.Template.Copy();
        SetParentTransform(copy);
        // Inactive marks the copy as free, even one that Take has just made for a caller.
        copy.Active = false;
        if (stock.OnTurretLayer) copy.Layer = Layers.Numbered(TurretLayer);
        stock.Copies.Add(copy);
        return copy;
    }

    private sealed record Stock(SceneObject Template, bool OnTurretLayer, string Warning)
    {
        public List<SceneObject> Copies { get; } = [];
    }
}
