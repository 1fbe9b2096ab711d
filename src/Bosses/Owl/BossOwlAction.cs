namespace GAME_ZIZUR._5Pello.Scripts.BossOwl.Boss;

/// <summary>The Owl of world 24's extra level.</summary>
public sealed class BossOwlAction : OwlBoss
{
    protected override float RowSpacing => 1.6f;
    protected override float DiveHeight => 10;
    protected override float WallsHeight => 2;

    protected override void OnDeathBegins()
    {
        base.OnDeathBegins();
        bossChangeAnim.PlayAnimIdle(HasShield);
    }
}

/// <summary>Its twin, who rules world 24.</summary>
public sealed class BossW24ActionNew : OwlBoss
{
    protected override float RowSpacing => 1.5f;
    protected override float DiveHeight => 8;
    protected override float WallsHeight => 1;

    /// <summary>A hit takes one bar at most.</summary>
    public override void CheckChangeHealbar()
    {
        if (numberHealbar > 1 && (numberHealbar - 1) * maxHpPhase >= currentHP) (numberHealbar, currentHpPhase) = (numberHealbar - 1, maxHpPhase);
    }
}

/// <summary>An owl's body: nothing hurts it off its path or in overdrive, and more without its shield.</summary>
public abstract class OwlCollision : TemplateCollision<OwlBoss>
{
    private const double FactorWithoutShield = 1.5;

    protected OwlCollision() => TestsBeforeDamage = false;

    protected override bool IsGuarded => bossObj.isMoveOutPath || bossObj.isOverDrive;

    protected override long BeforeTakeDamage(BulletDataBase damage) =>
        (long)(base.BeforeTakeDamage(damage) * (bossObj.shield is { isDestroy: false, InPlay: true } ? 1 : FactorWithoutShield));
}

public sealed class BossOwlCollision : OwlCollision
{
    public BossOwlCollision() => BurstAt = new Vector2(0, 0.7f);
}

public sealed class BossW24CollisionNew : OwlCollision
{
    public BossW24CollisionNew() => SecondsToBurst = 0;
}

/// <summary>Slides a boss sideways after the ship for a while.</summary>
public sealed class BossFollowPlayer : Behaviour
{
    public float speedFollowPlayer = 5;

    private double _until;
    private float _offset;

    public bool isFollowPlayer => Time.Now < _until;

    protected override void OnEnable() => StopFollowing();

    protected override void OnUpdate()
    {
        if (isFollowPlayer && BossAim.Ship is { } ship)
            Object.Position = BossAim.Approach(Object.Position, Object.Position with { X = ship.X + _offset }, speedFollowPlayer * Time.Delta);
    }

    public void StartFollowPlayer(float time, float offset) => (_until, _offset) = (Time.Now + time, offset);

    public void StopFollowing() => _until = 0;
}
