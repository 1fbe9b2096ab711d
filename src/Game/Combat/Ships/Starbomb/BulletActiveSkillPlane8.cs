/*
 * A bomb measures its life in Age and bursts at _burstsAt, which OnEnable sets to the fuse and
 * StartExplosive can only bring forward. Step watches for that moment, starts the burst, and
 * removes the bomb timeExistExplosive later. StarbombShots calls the same StartExplosive when a
 * shot meets an enemy, so touch and fuse share one path.
 */
namespace Quorvel.Game.Combat;

/// <summary>A bomb that bursts at its first enemy or when its fuse ends, and then hurts a wider circle.</summary>
public sealed class BulletActiveSkillPlane8 : SkillBullet, IExplodesOnTouch
{
    public SceneObject explosiveFx = null!;
    public SceneObject sBullet = null!;
    public CircleShape circleCollider2D = null!;
    public float timeBeforeExplosive = 0.9f;
    public float timeExistExplosive = 0.45f;
    public float sizeBoxColliderNormal = 0.35f;
    public float sizeBoxColliderExplosive = 1.1f;

    /// <summary>
    /// Counted on the scale of Age. After the burst it stays as the moment from which
    /// timeExistExplosive runs.
    /// </summary>
    private float _burstsAt;

    public bool isExplosiving { get; private set; }

    protected override Clock AgesOn => BattleClock.Skills;

    protected override void OnEnable()
    {
        base.OnEnable();
        _burstsAt = timeBeforeExplosive;
        Show(bursts: false);
    }

    public void StartExplosive(float delay)
    {
        if (isExplosiving) return;

        // A later call can't lengthen the fuse. At age 0.3, a delay of 0 turns 0.9 into 0.3 and
        // bursts at once; a delay of 0.2 gives 0.5 and leaves the burst to Step.
        _burstsAt = MathF.Min(_burstsAt, Age + delay);
        if (_burstsAt > Age) return;

        brxBulletIns.StopMoving();
        Show(bursts: true);
        Sound.Play("MissileHit");
    }

    protected override void Step()
    {
        // The later limit is tested first, because an age beyond it passes the second test too.
        // With the defaults, a bomb that no enemy touched bursts at 0.9 and goes at 1.35.
        if (Age >= _burstsAt + timeExistExplosive) Despawn();
        else if (Age >= _burstsAt) StartExplosive(0);
    }

    private void Show(bool bursts) =>
        (isExplosiving, explosiveFx.Active, sBullet.Active, circleCollider2D.Radius) = (bursts, bursts, !bursts,
            bursts ? sizeBoxColliderExplosive : sizeBoxColliderNormal);
}

/// <summary>Its bombs burst where they meet an enemy.</summary>
public sealed class StarbombShots : IShotKinds
{
    public IEnumerable<ShotKind> Kinds => [new("PlayerBulletStarbomb") { AtEnemy = Burst, AtEdge = ShotKind.ButNotAtSides(ShotKind.Despawn) }];

    private static void Burst(EnemyCollisionBase enemy, Contact shot)
    {
        enemy.Meet(shot, ShotEnd.Never, sparks: false);
        shot.Object.Get<IExplodesOnTouch>()?.StartExplosive(0);
    }
}
