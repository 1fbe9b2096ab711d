/*
 * Spawns a single explosion at the first enemy touched and copies this bullet's damage record into
 * it, so the burst carries the same values. The flag then blocks further bursts until the object
 * is enabled again.
 */
namespace Quorvel.Game.Combat;

/// <summary>Bursts once, at its first enemy, and flies on.</summary>
public sealed class BulletPlane15ActiveSkill2 : Behaviour
{
    public BulletPlayerValue bulletPlayerValue = null!;
    public SceneObject? fx_explore;

    public bool isSpawnEffect { get; private set; }

    protected override void OnEnable() => isSpawnEffect = false;

    protected override void OnTriggerEnter(Contact contact)
    {
        if (isSpawnEffect || fx_explore == null || contact.Object.Layer != BattleLayers.Enemy) return;

        isSpawnEffect = true;
        BattlePools.ExplosionPool.Spawn(fx_explore, Object.Position).Need<BulletPlayerValue>().bulletDataBase.CopyFrom(bulletPlayerValue.bulletDataBase);
    }
}
