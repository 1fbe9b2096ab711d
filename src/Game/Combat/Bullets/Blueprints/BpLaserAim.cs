using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A charged laser that follows the ship during the first part of its charge.</summary>
public sealed class BpLaserAim : Behaviour
{
    /// <summary>The share of the charge during which it follows.</summary>
    public float timeChasePlayer;
    public float speedChase;

    /// <summary>Points at the ship at once and follows no further.</summary>
    public bool isAimImmediately;

    public float TimeCharge
    {
        get => Laser.timeCharge;
        set => Laser.timeCharge = value;
    }

    public float TimeLaser
    {
        get => Laser.timeLaser;
        set => Laser.timeLaser = value;
    }

    private LaserCenterController Laser => field ??= Object.GetInChildren<LaserCenterController>(alsoInactive: true)
        ?? throw new InvalidOperationException($"{Object} needs a {nameof(LaserCenterController)} below it");

    public void ShotLaser()
    {
        if (isAimImmediately) Object.Rotation = RotateLookAt(Direct());
        _ = Run(StartShotLaser());
    }

    public void StopLaser() => Laser.Object.Active = false;

    /// <summary>From here to the ship, or to the screen's middle.</summary>
    public Vector2 Direct() => (BattleTargets.Player?.Position ?? default) - Object.Position;

    public static float RotateLookAt(Vector2 direction) => HelperWexopp.RotateLookAt(direction);

    private IEnumerator StartShotLaser()
    {
        Laser.Object.Active = true;
        Laser.ShotLaser();
        if (!isAimImmediately) yield return StartAnimPlayer(TimeCharge * timeChasePlayer);
    }

    private IEnumerator StartAnimPlayer(float time)
    {
        for (var seconds = 0f; seconds < time; seconds += Time.Delta)
        {
            HelperWexo.LookAtToDirection(Direct(), Object, speedChase);
            yield return null;
        }
    }
}

/// <summary>A gun's pattern that fires the aimed laser below it several times.</summary>
public sealed class BrxLaser : BrxBaseShot
{
    public int numberTimeLaser = 1;
    public float timeDelay;

    private BpLaserAim? Charged => field ??= Object.GetInChildren<BpLaserAim>(alsoInactive: true);

    public override void Shot()
    {
        if (Charged is { } aim) _ = Run(Fire(aim));
    }

    /// <summary>Also puts out a laser that charges or burns.</summary>
    public void Break()
    {
        CeaseFire();
        Charged?.StopLaser();
    }

    private IEnumerator Fire(BpLaserAim aim)
    {
        for (var i = 0; i < numberTimeLaser; i++)
        {
            aim.ShotLaser();
            yield return Wait.Seconds(aim.TimeCharge + aim.TimeLaser + timeDelay);
        }
    }
}
