using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Calls rockets in from the border, all at the place where the ship was, and is spent.</summary>
public sealed class EnemyRocketOneHitAction : EnemyAction2017
{
    public SceneObject enemyRocketOneHitElementTemplate = null!;

    private static readonly Vector2 Border = Aiming.Corner + new Vector2(2);

    [EnemyAction] public void StartShootLaser(int number, float speed, float timeDelay) => _ = Run(ShootRocket(number, speed, timeDelay));

    public EnemyRocketOneHitElement GetEnemyRocketOneHitElement() =>
        BattlePools.ExplosionPool.Spawn(enemyRocketOneHitElementTemplate, Border).Need<EnemyRocketOneHitElement>();

    private static Vector2 PlaceOnBorder()
    {
        var (side, share) = (Rng.Play.Range(0, 13) % 4, Rng.Play.Range(0f, 1f));
        return Border * side switch { 0 => new Vector2(1, share), 1 => new Vector2(-1, share), 2 => new Vector2(share, 1), _ => new Vector2(-share, 1) };
    }

    private IEnumerator ShootRocket(int number, float speed, float timeDelay)
    {
        var target = BattleTargets.Player?.Position ?? new Vector2(Rng.Play.Range(3 - Border.X, Border.X - 3), Rng.Play.Range(3 - Border.Y, -1f));
        for (var i = 0; i < number; i++)
        {
            Announce(0.3f);
            GetEnemyRocketOneHitElement().StartShoot(PlaceOnBorder(), target, speed);
            yield return Wait.Seconds(timeDelay);
        }

        yield return Wait.Seconds(2);
        Pool_EffectDie();
        Die(EnemyKilledBy.Player);
    }
}

/// <summary>A rocket that shows its whole way, and then flies it faster and faster. It needs its launcher for none of that.</summary>
public sealed class EnemyRocketOneHitElement : Behaviour
{
    public LineDrawer lineWarning = null!;
    public SceneObject avatar = null!;

    private const float TimesWay = 15, TimesSpeed = 6;

    /// <summary>The way ends at a point of the level, so a burst crosses beside its target and not all in one spot.</summary>
    public void StartShoot(Vector2 start, Vector2 target, float speed) => _ = Run(Fly(start, TimesWay * (target - start), speed));

    private IEnumerator Fly(Vector2 start, Vector2 end, float speed)
    {
        Object.Position = start;
        avatar.Face(end);
        lineWarning.Span(start, Fu.MoveTowards(start, end, 2 * View.Height));
        SoundManager.SoundDangerous();
        yield return Wait.Seconds(1);
        lineWarning.Clear();
        Sound.Play("MissileLaunch");
        yield return Object.MoveTo(end, 1).BySpeed(speed * TimesSpeed).Ease(Ease.InCubic);
        Pools.Return(Object);
    }
}
