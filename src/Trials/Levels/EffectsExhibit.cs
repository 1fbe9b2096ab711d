/*
 * Spawns a fixed list of battle effects in a grid, at once and then every two seconds, through a
 * small behaviour that lives as long as its scene object is enabled.
 */
namespace Quorvel.Game.Kit;

/// <summary>"gallery Effects": the battle's common effects side by side, again and again.</summary>
public sealed class EffectsExhibit : IExhibit
{
    private static readonly string[] Names =
    [
        "Fx_Enemy_Triggerbullet", "Fx_Bullet_NoDamage", "Fx_Enemy_Die_M", "Fx_Enemy_Die_G", "Fx_Player_Gethit", "Fx_Player_Die", "Fx_Player_GetCoin",
        "Fx_Player_Gem", "Fx_Player_getitem", "Fx_Player_Upgrade", "fx_ChargeShoot", "Fx_Hazzard_warning", "Fx_Chill", "Fx_Talent_Burn",
    ];

    public void Show() => new SceneObject("effects").Add<Player>();

    private sealed class Player : Behaviour
    {
        protected override void OnEnable() => this.DoActionEveryTime(2, PlayAll, doOnStart: true);

        private static void PlayAll()
        {
            // Clears the last round first, so that effects that loop or outlast two seconds do not
            // pile up in their cells.
            BattlePools.ExplosionPool.DespawnAll();
            for (var i = 0; i < Names.Length; i++)
                BattlePools.ExplosionPool.Spawn(Templates.Get(Names[i]), new Vector2(i % 3 * 2.9f - 2.9f, 6.6f - i / 3 * 2.65f));
        }
    }
}
