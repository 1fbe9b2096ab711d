namespace Quorvel.Game.Bosses;

/// <summary>A side head in the clan war: its health is up to the squad, costs the boss none of its own, and is whole again soon after it has fallen.</summary>
public abstract class HydraHeadClanWar : Behaviour, IBossPart
{
    public BossHydraAnimController animController = null!;
    public BossHydraClanWarAction bossHydraClanWarAction = null!;
    public EnemyHPbar? enemyHPbar;

    /// <summary>As in the first world.</summary>
    public int HealthInFirstWorld = 6000;

    /// <summary>Fallen, and not yet growing back.</summary>
    private bool _isGone;

    public long maxHP { get; private set; }

    public long currentHP { get; set; }

    public bool isDead { get; private set; }

    public Shape circleCollider2D => field ??= Object.Need<Shape>();

    public abstract bool IsLeft { get; }

    public BossHydraAnimHead Anim => IsLeft ? animController.animHeadLeft : animController.animHeadRight;

    public void OnBossRestart()
    {
        (maxHP, isDead) = (ClanWarBoss.ForSquad(HealthInFirstWorld), false);
        Restore();
    }

    /// <summary>Puts its flame out.</summary>
    public abstract void HeadDie();

    public void Fall()
    {
        isDead = _isGone = true;
        HeadDie();
        Anim.HeadChangeAnimOut();
        circleCollider2D.Enabled = false;
        enemyHPbar?.Object.Active = false;
    }

    public void GrowBack()
    {
        Restore();
        animController.ChangeAnimHeadShow(IsLeft);
        this.After(1, head => head.isDead = false);
    }

    /// <summary>It can be hit, unless it is down.</summary>
    public void Open() => circleCollider2D.Enabled = !_isGone && !bossHydraClanWarAction.bossFx;

    private void Restore()
    {
        (currentHP, _isGone) = (maxHP, false);
        circleCollider2D.Enabled = true;
        enemyHPbar?.Object.Active = true;
        enemyHPbar?.ChangeHPBar(currentHP, maxHP);
    }
}

public sealed class BossHydraLeftHeadClanWarAction : HydraHeadClanWar
{
    public override bool IsLeft => true;

    public override void HeadDie() => bossHydraClanWarAction.EndShootFireLeft();
}

public sealed class BossHydraRightHeadClanWarAction : HydraHeadClanWar
{
    public override bool IsLeft => false;

    public override void HeadDie() => bossHydraClanWarAction.EndShootFireRight();
}

/// <summary>The hit side of such a head.</summary>
public abstract class HydraHeadClanWarCollision : BossCollision
{
    private const float SecondsToGrowBack = 4;

    private HydraHeadClanWar _head = null!;

    // It grows back, and costs the Hydra nothing.
    public override bool IsPart => false;

    protected override void OnWake()
    {
        base.OnWake();
        _head = Object.Need<HydraHeadClanWar>();
        baseEnemy = _head.bossHydraClanWarAction;
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (!IsOpen) return;
        _head.currentHP -= BeforeTakeDamage(damage);
        _head.enemyHPbar?.ChangeHPBar(_head.currentHP, _head.maxHP);
        if (_head.currentHP > 0)
        {
            _head.Anim.Flinch();
            SoundManager.SoundBullet_Enemy();
        }
        else if (!_head.isDead)
        {
            Pool_EffectDie();
            _head.Fall();
            this.After(SecondsToGrowBack, side => side.ActiveHead());
        }
        AfterTakeDamage(damage, fromServer);
    }

    public void ActiveHead()
    {
        if (!_head.bossHydraClanWarAction.bossFx) _head.GrowBack();
    }

    public override void Pool_EffectDie() => Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position);
}

public sealed class BossHydraLeftHeadClanWarCollision : HydraHeadClanWarCollision;

public sealed class BossHydraRightHeadClanWarCollision : HydraHeadClanWarCollision;

/// <summary>A crystal that the player can shoot into a burst of its own. Left alone it goes off harmlessly after a while.</summary>
public sealed class BossHydraBulletCrystalHydraClanWar : Behaviour
{
    public BulletHitColision bulletHitColision = null!;
    public SceneObject? fx_Explore;
    public BrxShotCtrl? gun;

    /// <summary>Seconds, give or take one.</summary>
    public float timeExoloreSeft = 5;
    public TweenScale tweenScale = null!;

    private const float SecondsToGo = 0.15f;

    protected override void OnWake() => bulletHitColision.action = Explore;

    protected override void OnEnable()
    {
        tweenScale.Restart();
        this.After(Rng.Play.Range(timeExoloreSeft - 1, timeExoloreSeft + 1), crystal => crystal.GoOff());
    }

    public void Explore()
    {
        Get<BrxBullet>()?.StopMoving();
        if (gun is not { InPlay: true }) return;
        StopAll();
        gun.StartIfIdle();
    }

    public void Despawn() => Object.PutAway();

    private void GoOff()
    {
        Fu.SpawnExplosion(fx_Explore, Object.Position);
        this.After(SecondsToGo, crystal => crystal.Despawn());
    }
}
