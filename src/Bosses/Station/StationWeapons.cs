namespace Quorvel.Game.Bosses;

/// <summary>Arms of beams that turn one way, and next time the other. The end of the turn, bound in the template, ends the shot.</summary>
public class Boss8LaserGun : LaserPart
{
    public TweenRotation tweenRotLaser = null!;
    public Poses[] animLaserList = [];
    public Beam[] spriteBasedLaserList = [];
    public float laserRotationPhase1, laserRotationPhase2;
    public float durationRotationPhase1, durationRotationPhase2;

    /// <summary>The part of the warnings that only the second form's sweep reaches.</summary>
    public SceneObject[] WideWarnings = [];

    private const float SecondsAfterSweep = 1;

    private int leftRightLaser;

    public Boss8LaserGun() : this(1200) { }

    protected Boss8LaserGun(long damageWithoutCarrier) : base(3, damageWithoutCarrier) { }

    protected override Poses[] Animators => animLaserList;

    protected override Beam[] Beams => spriteBasedLaserList;

    protected override int ComingSweep => leftRightLaser % 2;

    protected override void OnUpdate()
    {
        // The form counts as the beams come on: a change while they charge still widens the warning, a later one does not.
        if (spriteBasedLaserList is [{ IsOn: true }, ..]) return;
        foreach (var lines in WideWarnings) lines.Active = IsInSecondForm;
    }

    public override void FinishTweenShootLaser() => this.After(SecondsAfterSweep, laser => laser.StopShootLaser());

    /// <summary>Opens or closes the emitters; the beams stay as they are.</summary>
    public void OpenEmitters(bool areOpen) => Trigger(areOpen ? LaserAttack : LaserIdle);

    public override void CeaseFire()
    {
        base.CeaseFire();
        Park(tweenRotLaser);
    }

    protected override void Burn()
    {
        var (angle, seconds) = IsInSecondForm ? (laserRotationPhase2, durationRotationPhase2) : (laserRotationPhase1, durationRotationPhase1);
        (tweenRotLaser.To, tweenRotLaser.Duration) = (++leftRightLaser % 2 == 1 ? -angle : angle, seconds);
        tweenRotLaser.Restart();
    }

    private void StopShootLaser()
    {
        TurnOff();
        OpenEmitters(false);
        Park(tweenRotLaser);
    }
}

public sealed class BossW10LaserGun : Boss8LaserGun;

public sealed class BossW10LaserGun2 : Boss8LaserGun;

/// <summary>Launchers that open, fire and close. Their third step comes from their pattern, or from the template.</summary>
public abstract class LauncherGun(float seconds) : ChargedGun(seconds, 0, seconds)
{
    public Poses[] animMissileList = [];

    protected override Poses[] Animators => animMissileList;

    public override void ChangeAnim_Atk_To_Idle() => Trigger(Idle);

    protected override void Rest()
    {
        base.Rest();
        ChangeAnim_Atk_To_Idle();
    }
}

/// <summary>A station's missile pods.</summary>
public class Boss8MissileGun() : LauncherGun(0.5f)
{
    public BrxShotCtrl[] listGunCtrlUse = [];

    protected override BrxShotCtrl[] Guns => listGunCtrlUse;
}

public sealed class BossW10MissileGun : Boss8MissileGun;

public sealed class Boss8BoomerangGun() : ClipGun(returnsToIdle: true);
