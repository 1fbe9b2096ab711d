using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A beam that announces itself with a line, burns for a while, and may sweep. Enemies and bosses carry it.</summary>
public sealed class WarnedLaser : Behaviour, IWeapon, IDanger
{
    public float timeCharge = 1.2f;
    public float timeLaserShow = 1.2f;

    /// <summary>Points at the ship while it charges, and then stays there.</summary>
    public bool Aims;

    /// <summary>Degrees that the beam turns while it burns; every second shot the other way.</summary>
    public float Sweep;
    public Beam laser = null!;
    public Sprite warningLine = null!;
    public EventCalls Finished = new();

    private const float DamageWithoutCarrier = 800;

    private EnemyDamage? _damage;
    private float _rest;
    private int _shots;
    private Routine? _shot;

    protected override void OnWake()
    {
        _damage = Get<EnemyDamage>();
        _rest = Object.LocalRotation;
        laser.Hit += LaserOnOnLaserHitTriggered;
        Dangers.Join(this);
    }

    protected override void OnEnable() => StopShootLaserWhenDie();

    /// <summary>Begins a shot; a second call while one runs does nothing.</summary>
    public void ShootLaserStep1()
    {
        if (_shot is not { Finished: false }) _shot = Run(Shoot());
    }

    public void StopShootLaserWhenDie()
    {
        _shot?.Stop();
        laser.TurnOff();
        warningLine.IsHidden = true;
        Object.LocalRotation = _rest;
    }

    public void CeaseFire()
    {
        if (_shot != null) StopShootLaserWhenDie();
    }

    public void MarkDanger(List<DangerZone> zones)
    {
        if (laser.IsOn || !warningLine.IsHidden) zones.Add(DangerZone.Beam(laser.Object.Position, laser.Object.Right, laser.Width));
    }

    private IEnumerator Shoot()
    {
        var sweep = _shots++ % 2 == 0 ? Sweep : -Sweep;
        warningLine.IsHidden = false;
        SoundManager.Play("LaserCharge");
        for (var left = timeCharge; left > 0; left -= Time.Delta)
        {
            // It stops aiming early enough to be dodged.
            if (Aims && left > 0.35f && BattleTargets.Player is { } ship) Object.Rotation = Angles.Of(ship.Position - Object.Position) + 90 - sweep / 2;
            warningLine.Tint = warningLine.Tint with { A = 0.35f + 0.35f * MathF.Sin((float)Time.Now * 30) };
            yield return null;
        }
        warningLine.IsHidden = true;
        laser.TurnOn();
        SoundManager.SoundLaser();
        ShakeCamera.Small();
        for (var left = timeLaserShow; left > 0; left -= Time.Delta)
        {
            Object.LocalRotation += sweep / timeLaserShow * Time.Delta;
            yield return null;
        }
        laser.TurnOff();
        if (!Aims) Object.LocalRotation = _rest;
        Finished.Invoke();
    }

    private void LaserOnOnLaserHitTriggered(RayHit hit) =>
        Aircraft.Of(hit.Object)?.Hurt(_damage?.Damage ?? DamageWithoutCarrier, _damage is { isPlayerDieImmediate: true });
}
