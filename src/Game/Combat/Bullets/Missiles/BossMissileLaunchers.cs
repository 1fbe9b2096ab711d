using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A boss's weapon that waits for its launcher's last missile.</summary>
public interface IMissileGun
{
    void ShootMainWeaponStep3();
}

/// <summary>A boss's weapon that holds the boss still while its missiles leave.</summary>
public interface IHoldingGun
{
    float timeDelayResumeMove { get; set; }
}

/// <summary>Launches missiles one after the other. It sets no flag and raises no events: a second shot runs beside the first.</summary>
public abstract class MissileVolley : CtrlMissile
{
    public float timeNextMissile = 0.2f;

    /// <summary>Asked once, as a volley begins.</summary>
    protected abstract float MissilesToCome { get; }

    protected bool BossIsDamaged => Object.GetInParent<IBoss>() is { bossDamged: true };

    public override void Shot() => Run(StartShoot());

    protected virtual void Launch() => Send(0);

    protected virtual void EndVolley()
    {
    }

    private IEnumerator StartShoot()
    {
        for (var left = MissilesToCome; ; left--)
        {
            Launch();
            if (left <= 1) break;
            yield return Wait.Seconds(timeNextMissile);
        }
        EndVolley();
    }
}

/// <summary>A plain volley.</summary>
public class CtrlMissileBase : MissileVolley
{
    public float numMissile = 2;

    protected override float MissilesToCome => numMissile;
}

/// <summary>A volley with a muzzle flash; it tells its gun how long the boss has to stand, or the guns have to go on.</summary>
public abstract class FlashingVolley : CtrlMissileBase
{
    public Particles? effectStep1Gun;
    public float timeDelayResumeMove = 1;

    protected FlashingVolley() => numMissile = 1;

    protected virtual IHoldingGun? Gun => null;

    protected override void OnStart() => Gun?.timeDelayResumeMove = timeDelayResumeMove;

    // The flash is stopped but not hidden, or nobody would ever see it.
    protected override void Launch()
    {
        effectStep1Gun?.Object.Show(true);
        effectStep1Gun?.Play();
        base.Launch();
        effectStep1Gun?.Stop();
    }
}

public class CtrlMissileBoss2 : FlashingVolley
{
    public IHoldingGun? boss2MissileGunIns;

    protected override IHoldingGun? Gun => boss2MissileGunIns;
}

/// <summary>One missile, two once the boss is damaged; then its gun goes on.</summary>
public sealed class CtrlMissileBoss8 : MissileVolley
{
    public IMissileGun? boss8MissileGunIns;

    protected override float MissilesToCome => BossIsDamaged ? 2 : 1;

    protected override void EndVolley() => boss8MissileGunIns?.ShootMainWeaponStep3();
}

/// <summary>The same on the tenth world's boss.</summary>
public sealed class CtrlMissileBossW10 : MissileVolley
{
    public IMissileGun? bossW10MissileGun;

    protected override float MissilesToCome => BossIsDamaged ? 2 : 1;

    protected override void EndVolley() => bossW10MissileGun?.ShootMainWeaponStep3();
}

/// <summary>A volley whose end is the end of the whole gun.</summary>
public sealed class CtrlMissileHomingBossW10 : MissileVolley
{
    protected override float MissilesToCome => m_bulletNum;

    protected override void EndVolley() => shotCtrl?.StopShotRoutine();
}

/// <summary>A volley that, cut short, goes on next time where it was.</summary>
public sealed class CtrMissileBossThienSuClanWar : MissileVolley
{
    public IMissileGun? bossMissileGunIns;

    public int numMissileShoted { get; private set; }

    protected override float MissilesToCome => m_bulletNum - numMissileShoted;

    protected override void Launch()
    {
        base.Launch();
        numMissileShoted++;
    }

    protected override void EndVolley()
    {
        numMissileShoted = 0;
        bossMissileGunIns?.ShootMainWeaponStep3();
    }
}

/// <summary>The clan war's spider launches one at a time.</summary>
public sealed class CtrMissileBossNhenClanWarControll : CtrlMissile;

/// <summary>So does an ordinary enemy.</summary>
public sealed class CtrMissileEnemy : CtrlMissile;

/// <summary>Lets a blast bug loose.</summary>
public sealed class CtrMissibleBlastBug : CtrlMissile;
