using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Looks at the ship for a moment, dives at where it was, faster and faster, and explodes there.</summary>
public sealed class ButterflyBombController : EnemyTrick, IWeapon
{
    /// <summary>The fuse, from its arrival.</summary>
    public float timeBomb = 0.75f;
    public float speedLookAt = 5, normalSpeed = 4;

    /// <summary>Shows how far its burst reaches while the fuse burns.</summary>
    public SceneObject? mark;

    /// <summary>The explosion; its guns fire with it.</summary>
    public SceneObject? effect;

    private const float SecondsToLook = 1.5f, Growth = 1.2f, Near = 0.2f;

    protected override void OnEnable()
    {
        Enemy.ShowBody(true);
        mark.Show(false);
    }

    public void StartFindPlayerAction()
    {
        if (!Enemy.FirstTime(nameof(StartFindPlayerAction))) return;
        Enemy.LeavePath();
        _ = Run(Attack());
    }

    public void CeaseFire()
    {
        StopAll();
        mark.Show(false);
    }

    private IEnumerator Attack()
    {
        Enemy.Body?.WindUp(SecondsToLook);
        for (var left = SecondsToLook; left > 0; left -= Time.Delta)
        {
            Object.TurnToShip(speedLookAt);
            yield return null;
        }

        Enemy.Pose("isAttack1");
        yield return Dive(Aiming.Ship);
        Enemy.Announce(timeBomb, "isAttack2");
        mark.Show(true);
        yield return Wait.Seconds(timeBomb);
        mark.Show(false);
        Fu.SpawnExplosion(effect, Object.Position);
        Enemy.FireGuns();
        Enemy.ShowBody(false);
        yield return Wait.Seconds(0.2f);
        Enemy.Die(EnemyKilledBy.Player);
    }

    private IEnumerator Dive(Vector2 goal)
    {
        for (var speedAdd = 1f; Vector2.Distance(Object.Position, goal) >= Near;)
        {
            speedAdd = Enemy.enemyInScreen ? speedAdd + Growth * Time.Delta : 1;
            if (Enemy.enemyInScreen) Object.Face(goal);
            Object.FlyTowards(Enemy.enemyInScreen ? goal : Object.Position - Object.Up, normalSpeed * speedAdd);
            yield return null;
        }
    }
}
