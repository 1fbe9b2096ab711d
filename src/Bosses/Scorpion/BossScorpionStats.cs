/*
 * Turns a base and a step into the value for the present tier of the scorpion's attacks. Setting
 * IndexPower sends laser, gun and nipper values out through PowerUpGun; the boss reads the others
 * through Calculation or CalculationMinus while an attack runs. The boss and this class look each
 * other up, so both must be in place before the tier is set.
 */
namespace BossScorpion;

/// <summary>The scorpion's numbers, each a base and a step for every tier.</summary>
public sealed partial class BossScorpionStats : Behaviour
{
    public SkillLaserProperties skillLaser = new();
    public SkillShotGunProperties skillShotGun = new();
    public SkillSpreadGunProperties skillSpreadGun = new();
    public SkillSpeedGun skillSpeedGun = new();
    public SkillNipper skillNipper = new();

    /// <summary>The tier, from 0; the guns follow it.</summary>
    public int IndexPower
    {
        get;
        set
        {
            // Stored before PowerUpGun runs, because the calculations there read the new tier.
            // Setting the same tier again still sends the values out.
            field = value;
            PowerUpGun();
        }
    }

    private BossTyrantScorpion bossObj => field ??= Object.Need<BossTyrantScorpion>();

    public float Calculation(BaseBonus<float> properties) => properties.baseProperty + properties.bonusProperty * IndexPower;

    /// <summary>
    /// For values that shrink with the tier: base 2, step 0.25 and tier 3 give 1.25. Nothing stops
    /// it at zero, so the step must suit the highest tier.
    /// </summary>
    public float CalculationMinus(BaseBonus<float> properties) => properties.baseProperty - properties.bonusProperty * IndexPower;

    public void PowerUpGun()
    {
        (bossObj.TailController.angle, bossObj.TailController.TimeLaser) = (Calculation(skillLaser.angle), Calculation(skillLaser.timeLaser));
        skillShotGun.gun.m_shotList[0].m_afterDelay = CalculationMinus(skillShotGun.timeDelay);
        var fan = (BrxNwayShot)skillSpreadGun.gun.m_shotList[0].m_shotObj!;
        // The cast drops the fraction, so a step of 0.5 on a base of 3 adds a way only at every
        // second tier.
        fan.m_wayNum = (int)Calculation(skillSpreadGun.numberWay);
        fan.m_bulletNum = 3 * fan.m_wayNum;
        bossObj.UpdateNipperExp();
    }
}

[SettingsGroup]
public sealed class BaseBonus<T> where T : struct
{
    public T baseProperty;
    public T bonusProperty;
}

[SettingsGroup]
public sealed class SkillLaserProperties
{
    public BaseBonus<float> angle = new(), timeLaser = new(), timeToLoop = new();
}

[SettingsGroup]
public sealed class SkillShotGunProperties
{
    public BrxShotCtrl gun = null!;
    public BaseBonus<float> timeDuration = new(), timeDelay = new();
}

[SettingsGroup]
public sealed class SkillSpreadGunProperties
{
    public BrxShotCtrl gun = null!;
    public BaseBonus<float> numberAction = new(), timeDelay = new(), numberWay = new();
}

[SettingsGroup]
public sealed class SkillSpeedGun
{
    public BaseBonus<float> numberAction = new(), timeDelay = new();
}

[SettingsGroup]
public sealed class SkillNipper
{
    public BaseBonus<float> numberBullet = new(), timeChargeToAtk = new();
}
