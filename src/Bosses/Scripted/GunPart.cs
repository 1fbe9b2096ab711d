namespace Quorvel.Game.Bosses;

/// <summary>A weapon that fires guns in three steps: charge, fire, rest.</summary>
public abstract partial class GunPart : WeaponPart, IMissileGun
{
    /// <summary>The guns of the running volley; none before the first.</summary>
    protected abstract BrxShotCtrl[] Guns { get; }

    /// <summary>The first step of a pair, in the same frame.</summary>
    public static void Shoot(GunPart first, GunPart second)
    {
        first.ShootMainWeaponStep1();
        second.ShootMainWeaponStep1();
    }

    public abstract void ShootMainWeaponStep1();

    public virtual void ShootMainWeaponStep2() => Fire();

    public virtual void ShootMainWeaponStep3() => StopGuns();

    /// <summary>No further pattern begins; the glow is left as it is.</summary>
    public virtual void StopShootMainWeapon() => StopGuns();

    public void FinishTweenShootMainWeapon() => StopShootMainWeapon();

    public virtual void ChangeAnim_Atk_To_Idle() { }

    /// <summary>Just before it fires.</summary>
    protected virtual void ChooseGuns() { }

    protected void Fire()
    {
        if (!MayFire) return;
        ChooseGuns();
        Start(Guns);
    }

    protected void StopGuns()
    {
        foreach (var gun in Guns) gun.StopShotRoutine();
    }
}

/// <summary>A gun on its own clock: it glows and fires. Its template binds the third step to the end of its list, or it never rests.</summary>
public abstract class ChargedGun(float secondsToFire, float secondsToStop, float secondsToDim) : GunPart
{
    public override void ShootMainWeaponStep1()
    {
        Trigger(Attack1);
        ShowCharge();
        ShootMainWeaponStep2();
    }

    public override void ShootMainWeaponStep2() => this.After(secondsToFire, gun => gun.Open());

    public override void ShootMainWeaponStep3()
    {
        Trigger(Attack3);
        this.After(secondsToStop, gun => gun.StopGuns());
        this.After(secondsToDim, gun => gun.Rest());
    }

    /// <summary>The charge is over.</summary>
    protected virtual void Open()
    {
        Trigger(Attack2);
        Fire();
    }

    protected virtual void Rest() => HideCharge();
}

/// <summary>A charged gun with one list of guns.</summary>
public abstract class ListGun(float secondsToFire, float secondsToRest) : ChargedGun(secondsToFire, secondsToRest, secondsToRest)
{
    public BrxShotCtrl[] gunCtrlList = [];

    protected override BrxShotCtrl[] Guns => gunCtrlList;
}

/// <summary>A charged gun with a list for each form of its boss. The form counts when it fires, not when it begins to charge.</summary>
public abstract class FormGun(float secondsToFire, float secondsToDim) : ChargedGun(secondsToFire, 0, secondsToDim)
{
    public BrxShotCtrl[] gunCtrlListPhase1 = [], gunCtrlListPhase2 = [];

    protected BrxShotCtrl[] gunCtrlListUse { get; set; } = [];

    protected override BrxShotCtrl[] Guns => gunCtrlListUse;

    protected override void ChooseGuns() => gunCtrlListUse = IsInSecondForm ? gunCtrlListPhase2 : gunCtrlListPhase1;
}

/// <summary>A charged gun that draws one of its types for each volley, never that of the last; the first volley is not of the first type.</summary>
public abstract class DrawingGun(float secondsToFire) : ChargedGun(secondsToFire, 0, 1)
{
    public List<TypeGunMainWeapon> listTypeGun = [];

    public int valueChoose { get; private set; }

    protected BrxShotCtrl[] listGunCtrlUse { get; private set; } = [];

    protected override BrxShotCtrl[] Guns => listGunCtrlUse;

    public override void ShootMainWeaponStep2()
    {
        GetTypeGunToShoot();
        base.ShootMainWeaponStep2();
    }

    private void GetTypeGunToShoot()
    {
        if (listTypeGun.Count == 0) return;
        if (listTypeGun.Count > 1) valueChoose = (valueChoose + Rng.Play.Range(1, listTypeGun.Count)) % listTypeGun.Count;
        listGunCtrlUse = listTypeGun[valueChoose].oneTypeGun;
    }
}

/// <summary>Guns that fire together.</summary>
[SettingsGroup]
public sealed class TypeGunMainWeapon
{
    public BrxShotCtrl[] oneTypeGun = [];
}

/// <summary>A gun that its poses time: their marks call the second step, the third, and the return to rest.</summary>
public abstract class ClipGun(bool returnsToIdle = false) : GunPart
{
    public BrxShotCtrl[] gunCtrlList = [];

    protected override BrxShotCtrl[] Guns => gunCtrlList;

    public override void ShootMainWeaponStep1()
    {
        Trigger(Attack1);
        ShowCharge();
    }

    public override void ShootMainWeaponStep2()
    {
        Trigger(Attack2);
        Fire();
    }

    public override void ShootMainWeaponStep3()
    {
        Trigger(Attack3);
        StopGuns();
        HideCharge();
    }

    public override void ChangeAnim_Atk_To_Idle()
    {
        if (returnsToIdle) Trigger(Idle);
    }
}
