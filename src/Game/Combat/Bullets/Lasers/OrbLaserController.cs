using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>An orb on a boss's turning ring that aims at the ship first. Beam and line hang under its picture.</summary>
public sealed partial class OrbLaserController : OrbLaser
{
    public Sprite avt = null!;
    /// <summary>The ring that carries it.</summary>
    public SceneObject? listOrbs;
    public TweenRotation? tweenRotation;

    protected override void OnEnable()
    {
        avt.Enabled = true;
        base.OnEnable();
    }

    // Upright within a degree, however the ring stands.
    protected override void OnLateUpdate() => Object.Rotation = -Angles.Direction((listOrbs?.Rotation ?? 0) / 2).Y;

    public override void ShotLaser()
    {
        if (BattleTargets.Player is not { } ship) return;

        tweenRotation?.Pause();
        StopAll();
        _ = Run(StartShotLaser(Object.Position, ship.Position));
    }

    public override void StopShootLaserForce()
    {
        base.StopShootLaserForce();
        Face(0);
    }

    protected override void Rest() => Face(0);

    private IEnumerator StartShotLaser(Vector2 start, Vector2 target)
    {
        Face(HelperWexopp.RotateLookAt((target - start) * 15 - start));
        (lineWarning.Object.LocalPosition, lineWarning.Object.Rotation) = (default, avt.Object.Rotation);
        laser.Object.Rotation = avt.Object.Rotation - 90;
        return StartShotLaser();
    }

    private void Face(float angle)
    {
        Tweens.KillAll(avt.Object);
        _ = avt.Object.TurnShortest(angle, SecondsToAim);
    }
}
