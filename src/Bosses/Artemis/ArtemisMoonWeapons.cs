using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>
/// Left alone it blinks and bursts into a volley; shot down it lets out an orb that heals her. Bind its gun's end to <see cref="Deactive"/>.
/// </summary>
public sealed class BossArtemisMoonStone : Behaviour
{
    public BulletHitColision? bulletHitColision;
    public BrxShotCtrl gun = null!;
    public SceneObject artemisMoonStoneIncreaseHP = null!;
    public Sprite spr = null!;
    public SceneObject? fx_exp;

    private const float Radius = 0.4f;

    protected override void OnWake() => bulletHitColision?.action += OnDie;

    protected override void OnEnable()
    {
        spr.Tint = Colour.White;
        _ = Run(DestroySelf());
    }

    protected override void OnDestroy() => bulletHitColision?.action -= OnDie;

    public IEnumerator DestroySelf()
    {
        yield return Wait.Seconds(4.5f);
        _ = Run(EffectSprite());
        yield return Wait.Seconds(0.5f);
        if (View.Holds(Object.Position, Radius))
        {
            _ = Fu.SpawnExplosion(fx_exp, Object.Position);
            gun.StartIfIdle();
        }
        // It has drifted off: a volley would come out of nothing.
        else Deactive();
    }

    public IEnumerator EffectSprite()
    {
        for (var step = 0; step < 10; step++)
        {
            spr.Tint = step % 2 == 1 ? EffectList.Instance?.colorSlowEnemy ?? Colour.White : Colour.White;
            yield return Wait.Seconds(0.05f);
        }
    }

    public void OnDie() => BattlePools.EnemyPool.Spawn(artemisMoonStoneIncreaseHP, Object.Position);

    public void Deactive() => Object.PutAway();
}

/// <summary>The orb of a broken moon stone. It flies to the boss and heals her, or goes out when she is gone.</summary>
public sealed class BossArtemisMoonStoneIncreaseHP : Behaviour
{
    public float speed = 5;

    /// <summary>A share of her full health.</summary>
    public float hpIncrease = 0.01f;

    private const string TagOfBoss = "Boss8";

    private BossAction? bossArtemisAction;
    private bool isGoToBoss;

    protected override void OnEnable()
    {
        (bossArtemisAction, isGoToBoss) = (Scenes.FindTag(TagOfBoss)?.Get<BossAction>(), false);
        _ = Delay(0.2f, () => isGoToBoss = true);
    }

    protected override void OnUpdate()
    {
        if (bossArtemisAction is { InPlay: true, bossFx: false } boss)
        {
            if (isGoToBoss) Object.Position = BossAim.Approach(Object.Position, boss.Object.Position, speed * Time.Delta);
            if (Vector2.Distance(Object.Position, boss.Object.Position) >= 0.25f) return;
            (boss as IHealedByMoonStone)?.IncreaseHPByMoonStone(hpIncrease);
        }
        Object.PutAway();
    }
}

/// <summary>A hole in space that turns to the ship, opens and fires. Bind its gun's end to <see cref="Deactive"/>.</summary>
public sealed class BossArtemisZizurHole : Behaviour
{
    public Particles? fx_Start;
    public BrxShotCtrl? gun;

    protected override void OnEnable() => _ = Run(Open());

    public void StartShoot()
    {
        if (InPlay) gun?.StartIfIdle();
    }

    public void Deactive()
    {
        fx_Start?.Stop();
        Object.Active = false;
    }

    private IEnumerator Open()
    {
        if (BossAim.Ship == null) yield return null;
        if (BossAim.Ship is { } ship) Object.Rotation = HelperWexopp.FacingAngle(ship - Object.Position);
        fx_Start?.Play();
        yield return Wait.Seconds(3);
        StartShoot();
    }
}

/// <summary>Guns at the top of the screen that change places before each fall of meteors.</summary>
public sealed class BossArtemisGunBreakMeteorSummon : Behaviour
{
    public BrxShotCtrl? gun;
    public SceneObject[] tranformGun = [];
    public Vector2[] positionPoint = [];

    public void SetPosition()
    {
        var first = Rng.Play.Range(0, tranformGun.Length) + 1;
        for (var i = 0; i < Math.Min(tranformGun.Length, positionPoint.Length); i++)
            tranformGun[(first + i) % tranformGun.Length].LocalPosition = positionPoint[i];
    }

    public void ShootGun()
    {
        SetPosition();
        if (InPlay) gun?.StartIfIdle();
    }
}
