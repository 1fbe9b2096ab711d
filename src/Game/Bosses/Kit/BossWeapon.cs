using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>One weapon of a boss. A volley is charge, wait, fire, rest; the player sees it coming.</summary>
public class BossWeapon : Behaviour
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

    private BossAction _boss = null!;
    private BrxShotCtrl[] _guns = [];
    private Routine? _volley;
    private int _chosen = -1;
    private bool _holds;

    public bool IsShooting => _volley is { Finished: false };

    protected override void OnWake() => _boss = Object.GetInParent<BossAction>()!;

    protected override void OnDisable() => (_holds, _chosen) = (false, -1);

    /// <summary>Begins a volley, unless one runs.</summary>
    public void ShootMainWeaponStep1()
    {
        if (!IsShooting && listTypeGun.Count > 0) _volley = Run(Volley());
    }

    /// <summary>Silence at once.</summary>
    public void StopShootMainWeapon()
    {
        _volley?.Stop();
        foreach (var gun in _guns) gun.StopShotRoutine();
        Hold(false);
    }

    private IEnumerator Volley()
    {
        ChooseGuns();
        foreach (var gun in _guns)
            if (EffectList.Instance?.FXChargeShoot is { } light) BattlePools.ExplosionPool.Spawn(light, parent: gun.Object);
        if (ChargeSeconds > SecondsToBlow) Sound.Play("BossCharge");
        yield return Wait.Seconds(MathF.Max(0, ChargeSeconds - SecondsToBlow));
        if (HoldsPath) Hold(true);
        _boss.Animate(Animation);
        yield return Wait.Seconds(MathF.Min(ChargeSeconds, SecondsToBlow));
        SoundManager.SoundBossAction(SoundFire);
        foreach (var gun in _guns) gun.StartShotRoutine();
        for (var left = FireSeconds; left > 0 && Array.Exists(_guns, gun => gun.shooting); left -= Time.Delta) yield return null;
        foreach (var gun in _guns) gun.StopShotRoutine();
        yield return Wait.Seconds(RestSeconds);
        Hold(false);
    }

    private void ChooseGuns()
    {
        var (first, count) = FirstSetOfForm2 <= 0 ? (0, listTypeGun.Count)
            : _boss.bossDamged ? (FirstSetOfForm2, listTypeGun.Count - FirstSetOfForm2) : (0, FirstSetOfForm2);
        var next = first + Rng.Play.Range(0, Math.Max(1, count));
        if (next == _chosen && count > 1) next = first + (next - first + 1) % count;
        _chosen = next;
        _guns = listTypeGun[next].oneTypeGun;
    }

    private void Hold(bool holds)
    {
        if (_holds == holds) return;
        _holds = holds;
        _boss.Hold(holds);
    }
}
