/*
 * Runs a boss whose skills mostly start guns on its parts, while PowerUp writes the strength of
 * the current tier straight into the shot components those guns fire. Two of the skills share one
 * maw: Roar hands it a gun, and the maw's poses then time the shot. The laser skill is a coroutine
 * that fires right and left in turn and waits out each beam before the next.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The many-armed machine: homing fans, sprays, rings, and two lasers that aim by turns.</summary>
public sealed class BossWorld41Action : PhaseBaseBossPowerUp
{
    public Boss7MainWeanponLeftRight boss7MainWeanponLeft = null!, boss7MainWeanponRight = null!;
    public Boss7MainWeanponHead boss7MainWeanponHead = null!;
    public BpLaserAim laserRight = null!, laserLeft = null!;
    public ShootController_BossW41 bossWorld41_ShootController = null!;
    public BrxShotCtrl gunSkill2 = null!, gunSkill5 = null!;
    [SoundName] public string soundRoar = "BossRoar";
    public BrxHomingShot bullet1_Skill1 = null!, bullet2_Skill1 = null!;
    public BrxRandomShot bullet_Skill2 = null!, bullet_Skill5 = null!;
    public BrxCircleShot bullet1_Skill3 = null!, bullet2_Skill3 = null!;
    /// <summary>
    /// Each of these holds the figures for one value; PowerUp turns them into the number for the
    /// current tier.
    /// </summary>
    public BaseBonusBossPowerUp<int> numberBullet_Skill1 = new(), numberBullet_Skill2 = new();
    public BaseBonusBossPowerUp<float> speedBullet_Skill1 = new(), timeCharge = new(), accelerationBullet_Skill5 = new();
    public BaseBonusBossPowerUp<float> speedBullet1_Skill3 = new(), accelerationBullet1_Skill3 = new(), speedBullet2_Skill3 = new(),
        accelerationBullet2_Skill3 = new();

    /// <summary>
    /// EntryThatGrows is the index given to GetAction, so it has to follow the order of the action
    /// list.
    /// </summary>
    private const int EntryThatGrows = 2, LasersOfCast = 6;

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        ReflectWalls.Raise();
    }

    public void Skill1_ShotgunHoming() => GunPart.Shoot(boss7MainWeanponLeft, boss7MainWeanponRight);

    public void Skill2_RandomShoot() => Roar(gunSkill2);

    public void Skill3_SoleShoot() => boss7MainWeanponHead.ShootMainWeaponStep1();

    /// <summary>
    /// The pause is read once, at the cast, and from the right laser alone. That serves for both as
    /// long as they share a TimeLaser, since PowerUp gives them the same TimeCharge. A power-up
    /// during the cast doesn't change the pause of the running one.
    /// </summary>
    public void Skill4_AimingLaser() => _ = Run(StartSkill4(LasersOfCast, laserRight.TimeLaser + laserRight.TimeCharge));

    public void Skill5_RandomBounceShoot() => Roar(gunSkill5);

    public void SoundShoot(string clip) => SoundManager.SoundBullet(clip);

    protected override void PowerUp()
    {
        // This adds to the old value where the lines below overwrite theirs, so it builds up:
        // after two calls the entry waits two seconds longer. The entry must exist.
        GetAction(EntryThatGrows)!.timeNextAction++;
        // Bullets and ways get the same number on both homing shots, so the two must be changed
        // together.
        bullet1_Skill1.m_bulletNum = bullet1_Skill1.m_wayNum = bullet2_Skill1.m_bulletNum = bullet2_Skill1.m_wayNum = IntCalPowerStats(numberBullet_Skill1);
        bullet1_Skill1.m_bulletSpeed = bullet2_Skill1.m_bulletSpeed = FloatCalPowerStats(speedBullet_Skill1);
        bullet_Skill2.m_bulletNum = IntCalPowerStats(numberBullet_Skill2);
        (bullet1_Skill3.m_bulletSpeed, bullet1_Skill3.m_accelerationSpeed) = (FloatCalPowerStats(speedBullet1_Skill3),
            FloatCalPowerStats(accelerationBullet1_Skill3));
        (bullet2_Skill3.m_bulletSpeed, bullet2_Skill3.m_accelerationSpeed) = (FloatCalPowerStats(speedBullet2_Skill3),
            FloatCalPowerStats(accelerationBullet2_Skill3));
        laserRight.TimeCharge = laserLeft.TimeCharge = FloatCalPowerStats(timeCharge);
        bullet_Skill5.m_accelerationSpeed = FloatCalPowerStats(accelerationBullet_Skill5);
    }

    private void Roar(BrxShotCtrl gun)
    {
        bossWorld41_ShootController.ShootMainWeaponStep1(gun);
        // The roar comes half a second after the gun is handed over.
        this.After(0.5f, boss => boss.SoundShoot(boss.soundRoar));
    }

    private IEnumerator StartSkill4(int timeShoot, float timeAfterDelay)
    {
        // Integer division rounds down to an even count, so both lasers fire equally often: 6
        // stays 6, 7 gives 3 * 2 = 6, and 1 gives none.
        for (var shot = 0; shot < timeShoot / 2 * 2; shot++)
        {
            (shot % 2 == 0 ? laserRight : laserLeft).ShotLaser();
            // The wait also follows the last shot, so the coroutine ends only when that beam's
            // time is over.
            yield return Wait.Seconds(timeAfterDelay);
        }
    }
}

public sealed class BossWorld41Collision() : TierCollision(flashes: false);

/// <summary>The machine's maw: a gun timed by its poses, which fires whatever it is handed.</summary>
public sealed class ShootController_BossW41 : ClipGun
{
    /// <summary>
    /// One array, used again for each gun, so handing over a gun allocates nothing. It always holds
    /// the latest gun only.
    /// </summary>
    private readonly BrxShotCtrl[] _kept = new BrxShotCtrl[1];

    public void ShootMainWeaponStep1(BrxShotCtrl gun)
    {
        (_kept[0], gunCtrlList) = (gun, _kept);
        // Calls the inherited overload without a parameter. The list must be swapped first, or the
        // maw would start with the gun it was handed before.
        ShootMainWeaponStep1();
    }
}
