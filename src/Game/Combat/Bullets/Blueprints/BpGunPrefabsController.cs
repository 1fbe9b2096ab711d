/*
 * Scales a set of guns with one number, IndexPower. Setting it runs PowerUpGun, which hands each
 * entry of gunDatas to Write; that picks a case by the gun's kind and its first pattern and stores
 * the new numbers there. BonusDataGun works each number out from its base, not from the last
 * result, so power can fall as well as rise. A gun whose kind and pattern do not match keeps its
 * numbers and is logged.
 */
namespace Quorvel.Game.Combat;

/// <summary>A boss's guns that grow with its power: each step works out their numbers anew.</summary>
public sealed partial class BpGunPrefabsController : Behaviour
{
    /// <summary>What <see cref="GenerateGun"/> makes guns of, in the order of their kinds.</summary>
    public BrxShotCtrl[] gunPrefabs = [];
    public EventCalls m_powerUpCallBack = new();
    public List<Properties> gunDatas = [];

    /// <summary>Begins at power 0 by itself.</summary>
    public bool isTest = true;

    public int IndexPower
    {
        get;
        set
        {
            // The power is stored before the callback, so listeners read the new value while the
            // guns still hold their old numbers. An equal value is not skipped: RefreshData adds 0
            // just to have everything written again.
            field = value;
            m_powerUpCallBack.Invoke();
            PowerUpGun();
        }
    }

    protected override void OnStart()
    {
        if (isTest) IndexPower = 0;
    }

    public float BonusDataGun(DataGun data)
    {
        var value = data.baseData + data.bonusData * IndexPower;
        // With base 10, bonus 2 and limits 5 to 15, power 2 gives 14, and power 3 gives 16, cut to
        // 15. The upper limit is tested first, so it wins if the two cross.
        return value >= data.maxData ? data.maxData : MathF.Max(value, data.minData);
    }

    public void PowerUpGun()
    {
        foreach (var data in gunDatas)
            if (!Write(data)) Log.Warn($"{data.gun.Object.Name} does not begin with the pattern of a {data.typeGun}");
    }

    public void StopAllGun()
    {
        foreach (var data in gunDatas) data.gun.StopShotRoutine();
    }

    /// <summary>
    /// The fraction is dropped, not rounded: 3.9 bullets are 3.
    /// </summary>
    private int Whole(DataGun data) => (int)BonusDataGun(data);

    private bool Write(Properties data)
    {
        switch (data.typeGun, data.gun.m_shotList.FirstOrDefault()?.m_shotObj)
        {
            case (TypeGun.BP_Gun_Shotgun, BrxNWayShotNew fan):
                WriteFan(fan, data);
                return true;
            // A laser is looked for among the gun's children, inactive ones too, whatever its
            // first pattern is.
            case (TypeGun.BP_Gun_Laser, _) when data.gun.Object.GetInChildren<BrxLaser>(alsoInactive: true) is { } laser:
                WriteLaser(laser, data);
                return true;
            case (TypeGun.BP_Gun_Missile, BrxMissileNew missiles):
                (missiles.m_bulletNum, missiles.timeFollow) = (Whole(data.numberTimeAction), BonusDataGun(data.timeChase));
                (missiles.initialVelocity, missiles.timeDelay) = (BonusDataGun(data.speedBullet), BonusDataGun(data.timeDelay));
                return true;
            case (TypeGun.BP_Gun_Random, BrxRandomShotNew spray):
                (spray.m_bulletNum, spray.m_timeBounce, spray.m_randomRangeSize) = (Whole(data.numberBullet), Whole(data.numberBounce),
                    BonusDataGun(data.rangeSizeGun));
                return true;
            case (TypeGun.BP_Gun_Spray, BrxWavingNew swing):
                (swing.m_bulletNum, swing.m_timeBounce, swing.m_waveRangeSize) = (Whole(data.numberBullet), Whole(data.numberBounce),
                    BonusDataGun(data.rangeSizeGun));
                (swing.m_nextLineDelay, swing.m_bulletSpeed) = (BonusDataGun(data.timeDelay), BonusDataGun(data.speedBullet));
                return true;
            case (TypeGun.BP_Gun_Circle, BrxLinearLockOnShot line):
                (line.m_bulletNum, line.m_bulletSpeed) = (Whole(data.numberTimeAction), BonusDataGun(data.speedBullet));
                (line.m_betweenDelay, line.m_autoReleaseTime) = (BonusDataGun(data.timeDelay), BonusDataGun(data.timeToExp));
                return true;
            default:
                // A kind outside the enum counts as done and stays silent; a known kind that met
                // no case returns false and is warned about.
                return !Enum.IsDefined(data.typeGun);
        }
    }

    private void WriteFan(BrxNWayShotNew fan, Properties data)
    {
        // Set first, because the bullet total is volleys times ways: 3 volleys of 5 ways need 15.
        fan.m_wayNum = Whole(data.numberBullet);
        (fan.m_bulletNum, fan.m_timeBounce) = (Whole(data.numberTimeAction) * fan.m_wayNum, Whole(data.numberBounce));
        (fan.m_bulletSpeed, fan.m_nextLineDelay) = (BonusDataGun(data.speedBullet), BonusDataGun(data.timeDelay));
        // Keeps the fan within a half circle: 10 ways at 20 degrees would span 200, so the angle
        // becomes 18. With 0 ways the test fails before the division.
        if (fan.m_betweenAngle * fan.m_wayNum >= 180) fan.m_betweenAngle = 180 / fan.m_wayNum;
    }

    private void WriteLaser(BrxLaser laser, Properties data)
    {
        (laser.numberTimeLaser, laser.timeDelay) = (Whole(data.numberTimeAction), BonusDataGun(data.timeDelay));
        if (laser.Object.GetInChildren<BpLaserAim>(alsoInactive: true) is not { } aim) return;
        (aim.TimeCharge, aim.TimeLaser) = (BonusDataGun(data.timeCharge), BonusDataGun(data.timeLaser));
        (aim.timeChasePlayer, aim.speedChase) = (BonusDataGun(data.timeChase), BonusDataGun(data.speedBullet));
    }
}

/// <summary>Marks a gun that a set made, and knows that set.</summary>
public sealed class BPShotCheckDestroy : Behaviour
{
    public BpGunPrefabsController? gunController;
}
