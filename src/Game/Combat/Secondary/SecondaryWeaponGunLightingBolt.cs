/*
 * Runs an endless coroutine that strikes, hides the bolts and waits. Each round gathers the shapes
 * on the enemy layer within the view, pairs them with the bolts by index and deals the secondary
 * weapon power from GetDataShopToMain. A start first stops the former run, so that two never share
 * the bolts and the list.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Strikes as many enemies as it has bolts, rests, and strikes again. Slow motion doesn't slow it.</summary>
public sealed class SecondaryWeaponGunLightingBolt : SecondaryWeaponGun
{
    public Bolt[] lightningBoltPrefab = [];
    public float showTime = 0.5f;
    public float hideTime = 3;

    private readonly List<Shape> _listEnemy = new(32);
    private readonly BulletDataBase _record = new();

    public override void SecondaryWeaponStartShoot()
    {
        SecondaryWeaponStopShoot();
        _ = Run(CoShowHide());
    }

    public override void SecondaryWeaponStopShoot()
    {
        base.SecondaryWeaponStopShoot();
        // A stop may fall within showTime, and the stopped coroutine won't come back to hide its
        // bolts.
        HideBolts();
    }

    private IEnumerator CoShowHide()
    {
        while (true)
        {
            UpdateListEnemy();
            FxBeforeShoot(_listEnemy.Count > 0);
            // The shorter list decides: with 3 bolts, 5 shapes give 3 strikes, and 2 shapes leave
            // the third bolt dark.
            for (var i = 0; i < Math.Min(_listEnemy.Count, lightningBoltPrefab.Length); i++) Strike(lightningBoltPrefab[i], _listEnemy[i].Object);
            yield return Wait.Seconds(showTime, BattleClock.Skills);
            FxBeforeShoot(false);
            HideBolts();
            yield return Wait.Seconds(hideTime, BattleClock.Skills);
        }
    }

    private void UpdateListEnemy()
    {
        _listEnemy.Clear();
        Contacts.Box(Vector2.Zero, new Vector2(View.Width, View.Height), _listEnemy, 1u << BattleLayers.Enemy);
    }

    private void Strike(Bolt bolt, SceneObject enemy)
    {
        (bolt.Object.Active, bolt.Seconds) = (true, showTime);
        bolt.Strike(Object, enemy);
        DamageEnemy(enemy);
        // Asked after the damage, which may have taken the enemy out of the scene.
        if (enemy.ActiveInTree) _ = Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBulletLightingBolt, enemy.Position);
    }

    private void DamageEnemy(SceneObject enemy)
    {
        var power = GetDataShopToMain.Instance.secondaryWeaponPower;
        if (enemy.Get<EnemyCollisionBase>() is { InPlay: true } target) target.TakeDamage(_record.Fill(power, power));
    }

    private void HideBolts()
    {
        foreach (var bolt in lightningBoltPrefab) bolt.Object.Active = false;
    }
}
