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

    GunPower? IGetPower.GetPower(string name) => new GunPower(bulletPlayerValue.powerEffectExplore, bulletPlayerValue.bulletDataBase.powerBase);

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
