using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Burns a beam straight ahead, and cools down.</summary>
public sealed class Wingman3Lazer : Wingman, IPowersFrom<WingM3LazerSheetSource>
{
    public OrrinLaser laserHitScript = null!;
    public float timeShowLaser = 2;
    public float timeHideLaser = 3;

    /// <summary>Seconds before the first beam.</summary>
    internal const float WarmUp = 1;

    protected override void OnWake() => laserHitScript.OnLaserDamageTarget += LaserOnOnLaserHitTriggered;
    protected override IEnumerator AttackLoop() => LaserShootLoop(WarmUp);

    protected override void Sheathe() => laserHitScript.Enabled = false;

    private IEnumerator LaserShootLoop(float timeDelay)
    {
        for (var rest = timeDelay; ; rest = timeHideLaser * (1 - RevengeShare))
        {
            yield return Pause(rest * mainWeaponSpeedGunPercent);
            laserHitScript.Enabled = true;
            yield return LaserPauseShoot(timeShowLaser);
            Sheathe();
        }
    }

    private Wait LaserPauseShoot(float timeDelayStop) => Pause(timeDelayStop * mainWeaponSpeedGunPercent);
}

/// <summary>A drone that opens up, holds two beams while it is open, and folds again.</summary>
public abstract class UnfoldingWingman : WingmanNew
{
    public DroneChangeAnim droneChangeAnim = null!;

    private const int RoundsOpen = 3;
    private const float SpeedOfFolding = 3;

    /// <summary>From one opening to the next.</summary>
    protected abstract float SecondsPerRound { get; }

    protected abstract void SwitchBeams(bool on);

    protected override IEnumerator AttackLoop()
    {
        while (true)
        {
            var round = SecondsPerRound;
            var open = RoundsOpen * droneChangeAnim.GetDurationAnim(cyclops_SkeletonData_AnimName.move);
            droneChangeAnim.PlayAnim(cyclops_SkeletonData_AnimName.move, 0, loop: true);
            SwitchBeams(true);
            yield return Pause(open);
            droneChangeAnim.SetTimeScale(SpeedOfFolding);
            droneChangeAnim.PlayAnim(cyclops_SkeletonData_AnimName.back_to_idle, 0, loop: false);
            var folding = droneChangeAnim.GetDurationAnim(cyclops_SkeletonData_AnimName.back_to_idle);
            yield return Pause(folding);
            Sheathe();
            yield return Pause(round - open - folding);
        }
    }

    protected override void Sheathe()
    {
        droneChangeAnim.SetTimeScale(1);
        droneChangeAnim.PlayAnim(cyclops_SkeletonData_AnimName.idle, 0, loop: true);
        SwitchBeams(false);
    }
}

/// <summary>Stares with a big ray and a small one; each burns the first enemy in its way.</summary>
public sealed class Wingman14Cyclops : UnfoldingWingman, IPowersFrom<WingM14CyclopsSheetSource>
{
    public LaserWingman14 laserHitScriptBig = null!, laserHitScriptMini = null!;

    private const float PlainRound = 7;
    private const float ShortestRound = 5.1f;

    private (float Big, float Mini) _checkTimes;

    protected override float SecondsPerRound => MathF.Max(PlainRound * mainWeaponSpeedGunPercent, ShortestRound);

    protected override void OnWake()
    {
        _checkTimes = (laserHitScriptBig.checkTime, laserHitScriptMini.checkTime);
        laserHitScriptBig.OnLaserDamageTarget += LaserOnOnLaserHitTriggered;
        laserHitScriptMini.OnLaserDamageTarget += LaserOnOnLaserHitTriggered;
    }
    protected override void SwitchBeams(bool on) => laserHitScriptBig.Enabled = laserHitScriptMini.Enabled = on;

    protected override void RefreshPace() =>
        (laserHitScriptBig.checkTime, laserHitScriptMini.checkTime) = (_checkTimes.Big * (1 - RevengeShare), _checkTimes.Mini * (1 - RevengeShare));
}

/// <summary>Flashes a ray through everything above it.</summary>
public sealed class Wingman15DeathRay : WingmanNew, IPowersFrom<WingM15DeathRaySheetSource>
{
    public LightningController _lightningController = null!;
    public float timeLoopLaser = 2;

    private const float SecondsOfFlash = 0.3f;
    protected override IEnumerator AttackLoop()
    {
        while (true)
        {
            _lightningController.ActiveLightning(Damage);
            yield return Pause(SecondsOfFlash);
            Sheathe();
            yield return Pause(timeLoopLaser * (1 - RevengeShare) * mainWeaponSpeedGunPercent);
        }
    }

    protected override void Sheathe() => _lightningController.EndLightning();
}

/// <summary>Holds two such rays open.</summary>
public sealed class Wingman8Tier2DoubleDeathRay : UnfoldingWingman, IPowersFrom<WingM8T2DoubleDeathRaySheetSource>
{
    public LightningController lightningController1 = null!, lightningController2 = null!;
    public float timeLoopLaser = 2;

    private const float SecondsOfAttack = 4;

    protected override float SecondsPerRound => SecondsOfAttack + timeLoopLaser * (1 - RevengeShare) * mainWeaponSpeedGunPercent;
    protected override void SwitchBeams(bool on)
    {
        foreach (var ray in (ReadOnlySpan<LightningController>)[lightningController1, lightningController2])
        {
            if (on) ray.ActiveLightning(Damage);
            else ray.EndLightning();
        }
    }
}

/// <summary>A ray that hurts all it touches, for as long as it is on.</summary>
public sealed class LightningController : Behaviour
{
    public BulletPlayerValue bulletPlayerValue = null!;
    public Shape Area = null!;
    public Beam Ray = null!;

    private BulletDataBase? _record;

    // The drone's record changes with its power, also in the middle of a ray.
    protected override void OnUpdate()
    {
        if (_record != null) bulletPlayerValue.bulletDataBase.CopyFrom(_record);
    }

    public void ActiveLightning(BulletDataBase record)
    {
        bulletPlayerValue.bulletDataBase.CopyFrom(_record = record);
        Area.Enabled = true;
        Ray.TurnOn();
    }

    public void EndLightning()
    {
        Area.Enabled = false;
        Ray.TurnOff();
    }
}
