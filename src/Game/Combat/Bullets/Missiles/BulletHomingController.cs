using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A missile that swings out of its gun along the first third of a curve, and is then thrown straight on.</summary>
public sealed class BulletHomingController : Behaviour
{
    public Trail? trailRender;
    public float speedMovement;
    public float duration = 1.1f;

    private Body _body = null!;
    private Vector2 _start, _between, _end;
    private float _seconds;

    /// <summary>The point that bends the curve; setting it begins the flight anew.</summary>
    public Vector2 setBetween
    {
        get => _between;
        set
        {
            (_between, _seconds) = (value, 0);
            trailRender?.Clear();
        }
    }

    protected override void OnWake() => _body = Object.Need<Body>();

    protected override void OnEnable() => _seconds = duration;

    protected override void OnUpdate()
    {
        if (_seconds < duration) Swing();
        else if (!View.Holds(Object.Position, 2)) Pools.Return(Object);
    }

    public void SetupSpeedAndDuration(float speedFire, float durationBezier, Vector2 posSt, Vector2 distancePos, Vector2 dir)
    {
        speedMovement = speedFire;
        duration = durationBezier;
        _start = posSt;
        _end = posSt + distancePos;
        setBetween = dir;
    }

    public void Fire()
    {
        _body.Velocity = default;
        _body.Push(Object.Up * speedMovement);
    }

    /// <summary>Leaves the curve now.</summary>
    public void ResetMissile()
    {
        _seconds = duration;
        Fire();
    }

    private void Swing()
    {
        var t = _seconds / duration;
        var place = Maths.Lerp(Maths.Lerp(_start, _between, t), Maths.Lerp(_between, _end, t), t);
        if (place != Object.Position) Object.Rotation = BrxUtil.GetZangleFromTwoPosition(Object.Position, place);
        Object.Position = place;
        _seconds += Time.Delta;
        if (_seconds > duration / 3) ResetMissile();
    }
}

/// <summary>Keeps launching such missiles while its owner is in play.</summary>
public sealed partial class GunMissileHoming : Behaviour
{
    public SceneObject playerIns = null!;
    public SceneObject nameMissile = null!;

    /// <summary>From the gun to the point that bends the curve, and to the curve's end.</summary>
    public Vector2 directMotion;
    public Vector2 distancePos;
    public float durationMoveFirst = 1;
    public float speedMoveFire = 6;
    public float timeLoop = 0.5f;

    public void StartShootMissile()
    {
        StopAll();
        _ = Run(ShootLoop());
    }

    public void FireMissile()
    {
        var place = Object.Position;
        Pools.Named("BulletHomingPool").Spawn(nameMissile, place, Object.Rotation).Need<BulletHomingController>()
            .SetupSpeedAndDuration(speedMoveFire, durationMoveFirst, place, distancePos, place + directMotion);
    }

    public float GetTimeLine() => this.GetTimeSphereOfObj();

    private IEnumerator ShootLoop()
    {
        var rest = Wait.Seconds(0);
        do
        {
            FireMissile();
            yield return rest.Again(timeLoop / GetTimeLine());
        }
        while (playerIns.IsInPlay());
    }
}
