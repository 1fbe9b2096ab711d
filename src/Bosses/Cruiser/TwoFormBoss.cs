namespace Quorvel.Game.Bosses;

/// <summary>A cruiser: at half its health it transforms while nothing hurts it, and flies faster from then on.</summary>
public abstract class TwoFormBoss : ScriptedBoss
{
    public float speedStart = 1.5f, speedEnd = 2.2f;
    public Beam[] spriteBasedLaserList = [];

    /// <summary>A change that its animation never ends is completed after this.</summary>
    private const float LongestChange = 6;

    private Routine? _limit;
    private int numShootLaser;

    /// <summary>The change has begun in this life.</summary>
    public bool enemyTransformed { get; private set; }

    protected override HitLook Look => HitLook.Figure;

    public override void OnSecondForm()
    {
        base.OnSecondForm();
        LeaveFirstForm();
    }

    public abstract void BossForm1_To_Form2();

    /// <summary>The last frame of the transform.</summary>
    public void CompleteChange()
    {
        if (!enemyTransforming || bossFx) return;
        _limit?.Stop();
        enemyTransforming = false;
        SetImmune(false);
        ShakeCamera.Big();
        Get<BossStaging>()?.Roar();
        OnChanged();
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        (enemyTransformed, numShootLaser) = (false, 0);
        ChangeSpeed(speedStart);
    }

    protected virtual void LeaveFirstForm() => BossForm1_To_Form2();

    protected abstract void OnChanged();

    /// <summary>False when it has changed already.</summary>
    protected bool BeginChange()
    {
        if (enemyTransformed || bossFx) return false;
        (enemyTransforming, enemyTransformed) = (true, true);
        SetImmune(true);
        ChangeSpeed(speedEnd);
        SoundManager.SoundBossPowerUp();
        _limit = Delay(LongestChange, CompleteChange);
        return true;
    }

    /// <summary>The first call of a life only arms the beams.</summary>
    protected void CallLaser(LaserPart laser, bool standsStill)
    {
        if (!IsFree || numShootLaser++ == 0) return;
        if (standsStill)
        {
            Log.Info("ShootLaserForm1 ");
            M_SplineMove.Pause();
        }
        laser.ShootLaserStep1();
    }

    protected void StandAndShoot(GunPart gun)
    {
        if (!IsFree) return;
        M_SplineMove.Pause();
        gun.ShootMainWeaponStep1();
    }
}
