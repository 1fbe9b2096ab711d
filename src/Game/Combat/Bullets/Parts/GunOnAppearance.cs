namespace Quorvel.Game.Combat;

/// <summary>Starts a gun a moment after its object appears; without a gun the object vanishes then.</summary>
public sealed class GunOnAppearance : Behaviour
{
    public BrxShotCtrl? gun;
    public float timeStartShoot;

    protected override void OnEnable() => Delay(timeStartShoot, gun != null ? gun.StartShotRoutine : DeActiveBullet);

    public void DeActiveBullet() => Object.Active = false;
}
