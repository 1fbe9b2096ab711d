/*
 * Looks each pool up through Pools.Named by its name in Const on every access, so this class holds
 * no pool reference of its own.
 */
namespace Quorvel.Game.Kit;

/// <summary>The pools that a battle lives on.</summary>
public static class BattlePools
{
    public static Pool EnemyPool => Pools.Named(Const.ENEMY_POOL);

    public static Pool PathPool => Pools.Named(Const.PATH_POOL);

    public static Pool ItemPool => Pools.Named(Const.ITEM_POOL);

    public static Pool ExplosionPool => Pools.Named(Const.EXPLOSION_POOL);

    public static Pool EffectPool => Pools.Named(Const.EFFECT_POOL);
}
