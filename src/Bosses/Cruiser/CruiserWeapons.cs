namespace Quorvel.Game.Bosses;

/// <summary>Barrels whose muzzles turn while they fire. The end of the turn, bound in the template, stops them and lets the boss fly on.</summary>
public abstract class TurningGun : GunPart
{
    public Poses[] animMainWeaponList = [];

    private const float SecondsToFire = 2;

    protected abstract TweenRotation Sweep { get; }

    protected override Poses[] Animators => animMainWeaponList;

    public override void ShootMainWeaponStep1()
    {
        Trigger(Attack1);
        ShowCharge();
        ShootMainWeaponStep2();
    }

    public override void ShootMainWeaponStep2() => this.After(SecondsToFire, gun => gun.Open());

    /// <summary>A volley that still charges comes all the same.</summary>
    public override void StopShootMainWeapon()
    {
        Halt();
        ResumePath();
    }

    public override void CeaseFire()
    {
        base.CeaseFire();
        Park(Sweep);
    }

    // Lines that still came would all fly straight down.
    protected void Halt()
    {
        foreach (var gun in Guns) gun.CeaseFire();
        Rest();
    }

    protected void Rest()
    {
        Park(Sweep);
        Trigger(Idle);
    }

    private void Open()
    {
        Trigger(Attack2);
        HideCharge();
        Fire();
        Sweep.Restart();
    }
}

/// <summary>The old cruiser's barrels; the guns and the turn are the boss's.</summary>
public partial class Boss1MainWeanponGun : TurningGun
{
    public Boss1Action boss1Action = null!;

    protected override BrxShotCtrl[] Guns => boss1Action.gunCtrlList;

    protected override TweenRotation Sweep => boss1Action.tweenRotBrxShot;
}

/// <summary>The barrels of the seventh world's ruler, and of the lesson's boss.</summary>
public sealed class BossW7MainWeaponGun : TurningGun
{
    public TweenRotation tweenRotBrxShot = null!;
    public BrxShotCtrl[] gunCtrlList = [];

    protected override BrxShotCtrl[] Guns => gunCtrlList;

    protected override TweenRotation Sweep => tweenRotBrxShot;

    public void StopMainWeaponWhenTransform() => Halt();
}

/// <summary>The old cruiser's aimed gun.</summary>
public class Boss1GunTarger() : FormGun(2, 0);

/// <summary>An aimed gun that fires at once; without an owner, always its second list.</summary>
public sealed class BossW7GunTarget() : FormGun(0, 0)
{
    public BossW7ActionNew? bossActionObj;

    protected override void ChooseGuns() => gunCtrlListUse = bossActionObj is { bossDamged: false } ? gunCtrlListPhase1 : gunCtrlListPhase2;
}

/// <summary>A cruiser's beams, which sweep to one side and next time to the other.</summary>
public abstract class CruiserLaser() : LaserPart(3)
{
    protected const float laserToLeft = 90, laserToRight = -90;

    protected override Beam[] Beams => ((TwoFormBoss)Boss!).spriteBasedLaserList;

    protected abstract TweenRotation Sweep { get; }

    protected abstract float ComingAngle { get; }

    protected override int ComingSweep => ComingAngle > 0 ? 1 : 0;

    public override void CeaseFire()
    {
        base.CeaseFire();
        Park(Sweep);
    }

    /// <summary>Only in the first form did the boss stop for them.</summary>
    protected void End(bool fliesOn)
    {
        TurnOff();
        Trigger(LaserIdle);
        Park(Sweep);
        if (fliesOn && !IsInSecondForm) ResumePath();
    }
}

/// <summary>The old cruiser's beams: they burn for two seconds.</summary>
public class Boss1LaserGun : CruiserLaser
{
    /// <summary>As the beams come on; the template starts their sweep here.</summary>
    public EventCalls Burns = new();

    private const float SecondsOfBeam = 2;

    private int leftRightLaser;

    protected override TweenRotation Sweep => ((Boss1Action)Boss!).tweenRotLaser;

    protected override float ComingAngle => leftRightLaser % 2 == 0 ? laserToRight : laserToLeft;

    public override void FinishTweenShootLaser() => this.After(SecondsOfBeam, laser => laser.StopShootLaser());

    protected override void Burn()
    {
        Sweep.To = ComingAngle;
        leftRightLaser++;
        Burns.Invoke();
        FinishTweenShootLaser();
    }

    private void StopShootLaser() => End(fliesOn: true);
}

/// <summary>The beams of the seventh world's ruler: they burn until their sweep ends.</summary>
public sealed partial class BossW7LaserGun : CruiserLaser
{
    public TweenRotation tweenRotLaser = null!;

    /// <summary>Sweeps so far, of all such guns.</summary>
    public static int leftRightLaser { get; set; }

    protected override TweenRotation Sweep => tweenRotLaser;

    protected override float ComingAngle => leftRightLaser % 2 == 0 ? laserToLeft : laserToRight;

    public override void FinishTweenShootLaser() => End(fliesOn: true);

    protected override void Burn()
    {
        tweenRotLaser.To = ComingAngle;
        tweenRotLaser.Restart();
        leftRightLaser++;
    }
}
