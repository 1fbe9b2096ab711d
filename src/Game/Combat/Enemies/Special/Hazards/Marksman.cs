namespace Quorvel.Game.Combat;

/// <summary>Watches a level from beyond the border: whoever keeps still in the fight is shown a line, and then hit hard.</summary>
public sealed class Marksman : Behaviour
{
    public SceneObject rocket = null!;
    public float SecondsOfPatience = 12, SecondsBetweenRockets = 2, SpeedOfRocket = 12;

    /// <summary>How far a ship may drift and still count as resting.</summary>
    public float Reach = 0.6f;

    /// <summary>Of the ship's full health: as hard in the last world as in the first, and on Hell as on the normal road.</summary>
    public float ShareOfHealth = 0.4f;

    private Vector2 _place;
    private float _patience;

    protected override void OnEnable() => _patience = SecondsOfPatience;

    protected override void OnUpdate()
    {
        if (LevelManager.Instance is not { AliveEnemy.Count: > 0 } level || BattleTargets.Player is not { } ship
            || Aircraft.Of(ship) is not { CanBeHurt: true } pilot) return;
        // While a boss makes his entrance there is nothing to dodge yet.
        if (Contacts.CountOf(BattleLayers.EnemyBullet) == 0 && level.AliveEnemy.TrueForAll(static enemy => enemy is IBoss)) return;
        if (Vector2.Distance(ship.Position, _place) > Reach) (_place, _patience) = (ship.Position, SecondsOfPatience);
        _patience -= Time.Delta;
        if (_patience > 0) return;
        _patience = SecondsBetweenRockets;
        Fire(ship.Position, ShareOfHealth * pilot.maxHP / BattleState.DamageFactor + pilot.def);
    }

    private void Fire(Vector2 target, float damage)
    {
        var shot = BattlePools.ExplosionPool.Spawn(rocket, Aiming.Corner + Vector2.One).Need<EnemyRocketOneHitElement>();
        shot.Object.Need<EnemyDamage>().Damage = (long)damage;
        shot.StartShoot(new Vector2(Rng.Play.Chance(0.5f) ? Aiming.Corner.X : -Aiming.Corner.X, Aiming.Corner.Y) + Vector2.UnitY, target, SpeedOfRocket);
    }
}
