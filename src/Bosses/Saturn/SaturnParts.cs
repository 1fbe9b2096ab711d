/*
 * Holds the parts that Saturn is built from: its animations, the hit side of its body, the
 * shield's glow, the lasers of its hands and the falling stars. BossSaturnCollision cuts damage by
 * stateBoss and lights the shield through ActiveShield. BossSaturnShotLaser charges and fires once
 * its times are set. FallingStarShot launches stars and gives them the numbers of a model; each
 * star then counts its hits in DroneBulletExplode and bursts.
 */
using System.Collections;

namespace GAME_ZIZUR._5Pello.Scripts.BossBigSaturn;

/// <summary>Saturn's animations.</summary>
public sealed class BossSaturnChangeAnim : RigFront
{
    protected override string FirstIdle => "Idle";

    public void PlayAnimIdle() => Loop("Idle");

    public float getTimeDurationAnim(string nameAnim) => GetTimeDuration(nameAnim);

    protected override void OnComplete(string nameAnim)
    {
        // These play once and fall back to idle by themselves. After other animations the
        // coroutine that played them has to choose the next.
        if (nameAnim is "Ol1" or "Skill1" or "Skill2_end" or "Skill2_start" or "Skill4_start") PlayAnimIdle();
    }
}

/// <summary>Saturn's body. While it has its hands a shield takes most of every hit, in overdrive all.</summary>
public sealed class BossSaturnCollision : TemplateCollision<BossSaturnAction>
{
    public float percentTakeDamage = 30;

    public BossSaturnCollision() => TestsBeforeDamage = false;

    protected override bool IsGuarded => bossObj.stateBoss == StateBoss.OverDrive;

    protected override bool RepelsShots => IsArmoured;

    /// <summary>
    /// Holds in ShootingHand too, while the hands are on their way.
    /// </summary>
    private bool IsArmoured => bossObj.stateBoss != StateBoss.LostHand;

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        // Lit before the base deals with the hit, so the shield shows even if the base lets no
        // damage through.
        if (IsArmoured && !bossObj.bossFx) bossObj.ActiveShield(1);
        base.TakeDamage(damage, fromServer);
    }

    /// <summary>
    /// At 30 per cent a hit of 50 costs 15. The cast drops the fraction: 5 gives 1, and 3 gives 0.
    /// </summary>
    protected override long BeforeTakeDamage(BulletDataBase damage) =>
        IsArmoured ? (long)(percentTakeDamage * base.BeforeTakeDamage(damage) / 100) : base.BeforeTakeDamage(damage);
}

/// <summary>A shield that fades in for a time, and out again when twice that time has passed since the last hit.</summary>
public struct ShieldFlash
{
    private float _seconds;
    private double _fadesAt;

    /// <summary>
    /// Begin(1) at time 10 makes the shield full at 11, lets it fade from 12 and has it gone by 13.
    /// A further hit at 11.5 moves the start of the fade to 13.5.
    /// </summary>
    public void Begin(float seconds) => (_seconds, _fadesAt) = (seconds, Time.Now + 2 * seconds);

    /// <summary>It fades out now: nothing is shielded any more.</summary>
    public void End() => _fadesAt = 0;

    public readonly void Show(Sprite shield)
    {
        // The alpha lives in the sprite, so one flash can serve both hands. A flash that has not
        // begun has 0 seconds; the step of 1 then hides the shield at once and avoids a division
        // by zero.
        var step = _seconds > 0 ? Time.Delta / _seconds : 1;
        shield.Tint = shield.Tint.WithAlpha(Math.Clamp(shield.Tint.A + (Time.Now < _fadesAt ? step : -step), 0, 1));
    }
}

/// <summary>Charges a hand, and switches the beams of both.</summary>
public sealed class BossSaturnShotLaser : Behaviour, IWeapon
{
    public float timeCharge = 1, timeLaser = 1;
    public SceneObject sign = null!;
    public Particles fxCharge = null!;
    public BossSaturnAction bossObject = null!;

    private const long DamageWithoutCarrier = 800;

    /// <summary>
    /// Inactive children are searched as well, since a beam may be switched off when this wakes.
    /// </summary>
    protected override void OnWake() => Object.GetInChildren<Beam>(alsoInactive: true)?.Arm(Get<EnemyDamage>(), DamageWithoutCarrier);

    /// <summary>
    /// timeCharge and timeLaser are read as the shot runs, so they must be set before the call, as
    /// Sweep does.
    /// </summary>
    public void ShootLaserStep1()
    {
        sign.Active = true;
        fxCharge.ShowAndPlay();
        _ = Run(ShootLaserStep2());
    }

    public void StopShootLaserWhenDie()
    {
        StopAll();
        // The stopped coroutine no longer reaches its own Switch(false), so the beams are put out
        // here.
        Switch(false);
    }

    public void CeaseFire() => StopShootLaserWhenDie();

    private IEnumerator ShootLaserStep2()
    {
        yield return Wait.Seconds(timeCharge);
        SoundManager.SoundLaser();
        Switch(true);
        yield return StopShootLaser();
    }

    private IEnumerator StopShootLaser()
    {
        yield return Wait.Seconds(timeLaser);
        Switch(false);
    }

    private void Switch(bool isOn)
    {
        // Sign and charge effect go out either way: when the beams light the charge is over, and
        // when they stop nothing is left to announce.
        sign.Active = false;
        fxCharge.StopAndHide();
        foreach (var beam in bossObject.spriteBasedLasersList) beam.Switch(isOn);
    }
}

/// <summary>A falling star: so many hits, and it bursts into bullets.</summary>
public sealed class DroneBulletExplode : EnemyCollisionBase
{
    public int maxHit = 3;
    public SceneObject? fx_explode;
    public BrxShotCtrl[] brxShots = [];
    public Sprite? spr;

    private bool _hasBurst;

    public int countHit { get; private set; }

    protected override void OnEnable()
    {
        // A reused star starts unhurt. maxHit is not reset here; FallingStarShot sets it at
        // launch.
        base.OnEnable();
        (countHit, _hasBurst) = (0, false);
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        // The strength of the hit does not matter. With maxHit 3 two hits show a small explosion
        // and the third bursts the star.
        if (++countHit < maxHit) PoolExplosiveSmall(spr);
        else StartExplore();
    }

    public void StartExplore()
    {
        // The star stays for a tenth of a second after bursting, and hits in that time must not
        // burst it again.
        if (_hasBurst) return;

        _hasBurst = true;
        Fu.SpawnExplosion(fx_explode, Object.Position);
        SoundManager.SoundEnemyDie(null);
        // Stops the homing while the star waits for its release. ShotBullet enables it again when
        // the bullet is reused.
        Get<MissileHommingCtrl>()?.Enabled = false;
        brxShots.StartAll();
        this.After(0.1f, static star => star.ReleaseOwnBullet());
    }
}

/// <summary>A fan of falling stars, as tough and as quick as their model.</summary>
public sealed class FallingStarShot : BrxEnemySetData
{
    public MissileHommingCtrl Model = null!;
    public float m_betweenAngle = 40;

    protected override bool Aim(int bullet, ref BulletAim aim)
    {
        // Centres the fan on straight down: 3 stars at 40 degrees get -130, -90 and -50, and 2 get
        // -110 and -70. Dividing by 2f keeps the half step for even numbers.
        aim.Angle = -90 + (bullet - (m_bulletNum - 1) / 2f) * m_betweenAngle;
        return true;
    }

    protected override void ShotBullet(BrxBullet bullet, in BulletAim aim)
    {
        var missile = bullet.Object.Need<MissileHommingCtrl>();
        (missile.Enabled, missile.acceleration) = (true, Model.acceleration);
        // Read from the model at launch, so a star has the toughness that Skill1 has just written
        // there.
        bullet.Object.Need<DroneBulletExplode>().maxHit = Model.Object.Need<DroneBulletExplode>().maxHit;
        // Comes last, when the missile is enabled and has its acceleration.
        MissileHommingCtrl.Launch(bullet, aim.Angle);
    }
}
