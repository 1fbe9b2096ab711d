/*
 * Gives a ship a second main gun that starts and stops with the first but has its own shots and
 * power. InitData picks the guns by rank, lets the base set the ship up and then binds the second
 * gun's shots. The additional powers are looked up by the names held here, under which a derived
 * ship can list them in MorePowers.
 */
namespace Quorvel.Game.Combat;

/// <summary>A ship made of two: both main guns fire together, each with a power of its own.</summary>
public abstract class MergedShip : ShipModel
{
    public BrxShotCtrl? mainWeaponGun2;
    public VelkorShootSetData[] listBrxSetDataGun2 = [];

    /// <summary>Its second form's first gun, and second gun if that changes too. Ranks beyond X6 fly it, which the hangar does not give yet.</summary>
    public BrxShotCtrl mainWeaponForm2_Gun1 = null!;
    public VelkorShootSetData[] listBrxSetDataForm2 = [];
    public BrxShotCtrl? secondGunForm2;
    public VelkorShootSetData[] listSecondGunSetDataForm2 = [];

    protected const string Main1 = "mainWeaponPower1", Skill1 = "powerGunActiveSkill1", Skill2 = "powerGunActiveSkill2", Auto1 = "autoSkillBulletPower1";

    /// <summary>
    /// A power that isn't found reads as an empty GunPower, so callers need no test for null.
    /// </summary>
    public GunPower mainWeaponPower1 => GetPower(Main1) ?? default;

    public GunPower powerGunActiveSkill1 => GetPower(Skill1) ?? default;

    public GunPower autoSkillBulletPower1 => GetPower(Auto1) ?? default;

    protected override bool UsesSkillAsCarrier => false;

    /// <summary>
    /// Each gun counts with its own power: a second gun with a total of 50 and 6 hits a second adds
    /// 300.
    /// </summary>
    protected override float MainOutput => base.MainOutput + mainWeaponPower1.Total * HitsOfGun2PerSecond;

    protected virtual float HitsOfGun2PerSecond => mainWeaponGun2 == null ? 0 : BulletsPerSecond(mainWeaponGun2, listBrxSetDataGun2);

    public override void InitData(AircraftTypeEnum type, Rank rank, TypePlaneShot typePlaneShot, bool isTeammate, PlayerInit playerInit)
    {
        // Swapped before the base call, so that its set-up finds the second form's guns in the
        // fields. X6 itself still flies the first form.
        if (rank > Rank.X6) TakeSecondForm();
        base.InitData(type, rank, typePlaneShot, isTeammate, playerInit);
        BindShots(listBrxSetDataGun2, TypeGunPlayerShotBulletHell.AircraftMainPower);
    }

    public override void ShootMainWeapon(bool isForce = false)
    {
        base.ShootMainWeapon(isForce);
        // A forced call starts the second gun even when MayFireMain says no.
        if (isForce || MayFireMain) mainWeaponGun2?.StartIfIdle();
    }

    public override void StopShootMainWeapon()
    {
        base.StopShootMainWeapon();
        mainWeaponGun2?.StopShotRoutine();
    }

    private void TakeSecondForm()
    {
        (mainWeaponBrxShotCtrl, listMainWeaponBrxSetData) = (mainWeaponForm2_Gun1, listBrxSetDataForm2);
        // Gun and shot data change together; a form without a second gun of its own keeps the
        // first form's pair.
        if (secondGunForm2 != null) (secondWeaponBrxShotCtrl, listSecondWeaponBrxSetData) = (secondGunForm2, listSecondGunSetDataForm2);
    }
}
