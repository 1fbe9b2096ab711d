namespace Quorvel.Game.Combat;

/// <summary>A bullet with guns of its own. They fire with the power that it was fired with, and it goes home when they are through.</summary>
public abstract class CarrierBullet : SkillBullet, IGetPower
{
    public BrxShotCtrl[] listGunCtrlUse = [];

    private readonly List<VelkorShootSetData> _shots = new(4);

    protected bool HasFired { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        Object.GetAll(_shots, alsoInactive: true);
        foreach (var shot in _shots) (shot.objGetPower, shot._powerUse) = (this, nameof(CarrierBullet));
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        HasFired = false;
    }

    protected override void OnLateUpdate()
    {
        if (!HasFired) return;

        foreach (var shot in _shots)
            if (shot.shooting || shot.shotCtrl is { shooting: true }) return;
        FinishTweenShootMainWeapon();
    }

    public virtual void FinishTweenShootMainWeapon() => Despawn();

    // Each bullet rolls for itself, so a critical carrier must not make all of them critical.
    GunPower? IGetPower.GetPower(string name)
    {
        var (record, total) = (bulletPlayerValue.bulletDataBase, bulletPlayerValue.powerEffectExplore);
        return new GunPower(record.isCriticalAmmo ? total * 100 / record.Special.percentCritDamage : total, record.powerBase, record.Special);
    }

    protected void FireGuns()
    {
        if (HasFired || !InPlay) return;

        HasFired = true;
        foreach (var shot in _shots)
        {
            // As anything but a main gun, which would flash at the ship and lend its picture.
            (shot.playerInitScript, shot.typeGunPlayerShotBulletHell) = (bulletPlayerValue.PlayerInitIns, TypeGunPlayerShotBulletHell.ActiveSkillGunPower);
        }

        foreach (var gun in listGunCtrlUse) gun.StartIfIdle();
    }
}
