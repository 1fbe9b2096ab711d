namespace Quorvel.Game.Combat;

/// <summary>A shield that stands while one of its two cores does. Without both its enemy is stunned and open for a while.</summary>
public sealed class EnemyOngShieldController : EnemyTrick, IStunned
{
    public EnemyOngShieldElement shieldElement1 = null!, shieldElement2 = null!;

    /// <summary>Also how long it waits afterwards before it fires again.</summary>
    public float timeStun = 3;
    public float timeShootLoop = 4;

    /// <summary>Its burst.</summary>
    public Particles? fx_ExpShield;

    private Routine? _nextShot;

    public bool isStun { get; private set; }

    protected override void OnEnable() => Raise();

    public void ShootLoop()
    {
        if (isStun) return;
        if (Enemy.MayAttack) Enemy.Shoot();
        _nextShot?.Stop();
        _nextShot = Delay(MathF.Max(timeShootLoop, Time.StepSeconds), ShootLoop);
    }

    /// <summary>A core has gone down.</summary>
    public void HideShield()
    {
        if (isStun || !shieldElement1.isShieldCoreDie || !shieldElement2.isShieldCoreDie) return;
        StopAll();
        Show(false);
        Enemy.M_SplineMove.Pause();
        Enemy.StopGuns();
        Enemy.Pose("isStun1", true);
        fx_ExpShield?.Shine(true);
        SoundManager.SoundBreakShield();
        _ = Delay(timeStun, Recover);
    }

    private void Recover()
    {
        Raise();
        Get<TweenScale>()?.Restart();
        Enemy.Pose("isStun1", false);
        Enemy.Pose("isIdle");
        Enemy.M_SplineMove.Resume();
        _nextShot = Delay(timeStun + 0.5f, ShootLoop);
    }

    private void Raise()
    {
        Show(true);
        fx_ExpShield?.Shine(false);
        shieldElement1.RestartData();
        shieldElement2.RestartData();
    }

    private void Show(bool isUp)
    {
        isStun = !isUp;
        Object.Need<Shape>().Enabled = Object.Need<Sprite>().Enabled = shieldElement1.spr.Enabled = shieldElement2.spr.Enabled = isUp;
    }
}

/// <summary>A core of the shield.</summary>
public sealed partial class EnemyOngShieldElement : EnemyPartCollision
{
    public EnemyOngShieldController shieldController = null!;
    [PictureName] public string sShieldCoreShow = "", sShieldCoreHide = "";
    public bool isShieldCoreDie => Health < 1;

    public void RestartData()
    {
        Mend();
        (spr.Name, Object.Need<Shape>().Enabled) = (sShieldCoreShow, true);
    }

    protected override void Break(bool fromServer)
    {
        Aiming.Pop(Object.Position);
        (spr.Name, Object.Need<Shape>().Enabled) = (sShieldCoreHide, false);
        shieldController.HideShield();
    }
}

/// <summary>Marks a side gun of the shield's enemy.</summary>
public sealed class EnemyOngGunLeftRight : Behaviour;
