using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>
/// One weapon of a boss. A volley has three steps: charge, fire, rest. Marks of an animation may call the second and the third;
/// what nobody calls comes by itself after the times given here.
/// </summary>
public class BossWeapon : Behaviour, IWeapon, IMissileGun
{
    /// <summary>How long it announces itself.</summary>
    public float ChargeSeconds = 1;

    /// <summary>The longest that it may fire, and its rest after that.</summary>
    public float FireSeconds = 4;
    public float RestSeconds = 0.6f;

    /// <summary>The boss stands still while it fires.</summary>
    public bool HoldsPath = true;

    /// <summary>Shown so that its blow falls on the first shot.</summary>
    public string Animation = "attack1";
    public float SecondsToBlow = 0.45f;
    public string SoundFire = "BossAction";

    /// <summary>Sets of guns; a volley takes one, never the same twice in a row.</summary>
    public List<TypeGunEnemy> listTypeGun = [];

    /// <summary>Sets from here on belong to the second form, which uses no other. 0: both use all.</summary>
    public int FirstSetOfForm2;

    private Routine? _wait;
    private Step _step;
    private int _chosen = -1;
    private bool _holds;

    private enum Step { Idle, Charge, Fire, Rest }

    public bool IsShooting => _step != Step.Idle;

    protected BossAction Boss { get; private set; } = null!;

    /// <summary>The guns of the running volley.</summary>
    protected BrxShotCtrl[] listGunCtrlUse { get; set; } = [];

    protected override void OnWake() => Boss = Object.GetInParent<BossAction>()!;

    protected override void OnDisable() => (_holds, _chosen, _step) = (false, -1, Step.Idle);

    /// <summary>Begins a volley, unless one runs.</summary>
    public virtual void ShootMainWeaponStep1()
    {
        if (IsShooting || listTypeGun.Count == 0 || Boss.bossFx || !InPlay) return;
        ChooseGuns();
        Go(Step.Charge, Charge());
    }

    /// <summary>The charge is over: it fires.</summary>
    public virtual void ShootMainWeaponStep2()
    {
        if (_step != Step.Charge) return;
        if (HoldsPath) Hold(true);
        SoundManager.SoundBossAction(SoundFire);
        foreach (var gun in listGunCtrlUse) gun.StartShotRoutine();
        Go(Step.Fire, Fire());
    }

    /// <summary>No further pattern begins; after its rest the boss moves on.</summary>
    public virtual void ShootMainWeaponStep3()
    {
        if (_step != Step.Fire) return;
        foreach (var gun in listGunCtrlUse) gun.StopShotRoutine();
        Go(Step.Rest, Rest());
    }

    /// <summary>Silence at once, in the middle of a pattern too.</summary>
    public virtual void StopShootMainWeapon()
    {
        _wait?.Stop();
        _step = Step.Idle;
        foreach (var gun in listGunCtrlUse) gun.CeaseFire();
        Hold(false);
    }

    public void CeaseFire() => StopShootMainWeapon();

    protected virtual void ChooseGuns()
    {
        var (first, count) = FirstSetOfForm2 <= 0 ? (0, listTypeGun.Count)
            : Boss.bossDamged ? (FirstSetOfForm2, listTypeGun.Count - FirstSetOfForm2) : (0, FirstSetOfForm2);
        var next = first + Rng.Play.Range(0, Math.Max(1, count));
        if (next == _chosen && count > 1) next = first + (next - first + 1) % count;
        _chosen = next;
        listGunCtrlUse = listTypeGun[next].oneTypeGun;
    }

    private void Go(Step step, IEnumerator wait)
    {
        _wait?.Stop();
        _step = step;
        _wait = Run(wait);
    }

    private IEnumerator Charge()
    {
        foreach (var gun in listGunCtrlUse)
            if (EffectList.Instance?.FXChargeShoot is { } light) BattlePools.ExplosionPool.Spawn(light, parent: gun.Object);
        if (ChargeSeconds > SecondsToBlow) Sound.Play("BossCharge");
        yield return Wait.Seconds(MathF.Max(0, ChargeSeconds - SecondsToBlow));
        if (HoldsPath) Hold(true);
        Boss.Animate(Animation);
        yield return Wait.Seconds(MathF.Min(ChargeSeconds, SecondsToBlow));
        ShootMainWeaponStep2();
    }

    private IEnumerator Fire()
    {
        var left = FireSeconds;
        do yield return null;
        while ((left -= Time.Delta) > 0 && Array.Exists(listGunCtrlUse, gun => gun.shooting));
        ShootMainWeaponStep3();
    }

    private IEnumerator Rest()
    {
        yield return Wait.Seconds(RestSeconds);
        _step = Step.Idle;
        Hold(false);
    }

    private void Hold(bool holds)
    {
        if (_holds == holds) return;
        _holds = holds;
        Boss.Hold(holds);
    }
}
