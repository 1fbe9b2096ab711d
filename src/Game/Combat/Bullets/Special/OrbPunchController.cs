using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>An orb with a spinning fist that a boss throws at the ship, in one of three styles.</summary>
public sealed class OrbPunchController : Behaviour, IDanger
{
    public float speedAttack;
    public SceneObject avatarHand = null!;
    public SceneObject? fx_firePrefab;
    public TweenRotation? tweenRotation;
    [SoundName] public string soundFly = "";

    private const float SizeOfFire = 0.1825f;
    private const float SecondsPerBreath = 3;

    private (Vector2 Place, float HandAngle, float SecondsPerSpin) _home;
    private (float Seconds, float After) _back;
    private Vector2? _dash;

    /// <summary>1 while it drifts outwards, -1 inwards.</summary>
    private int _drift;

    /// <summary>After the second style it burns on until the boss puts it out.</summary>
    public SceneObject? fx_fire { get; private set; }

    protected override void OnWake()
    {
        _home = (Object.LocalPosition, avatarHand.Rotation, tweenRotation?.Duration ?? 0);
        fx_fire = fx_firePrefab?.Copy(Object);
        fx_fire?.SetLocalScale(SizeOfFire, SizeOfFire);
        fx_fire.Show(false);
        Dangers.Join(this);
    }

    protected override void OnDisable() => (_dash, _drift) = (null, 0);

    protected override void OnUpdate()
    {
        if (_dash is { } way)
        {
            Object.Position += way * (speedAttack * Time.Delta);
            if (!View.Holds(Object.Position, 1)) BackToPosition();
        }
        else if (_drift != 0 && Object.Position != default) Object.Position += Vector2.Normalize(Object.Position) * (_drift * speedAttack * Time.Delta);
    }

    protected override void OnUnseen()
    {
        // One that has blown up is unseen too, and stays with its blast.
        if (InPlay && (_dash != null || _drift != 0)) BackToPosition();
    }

    /// <summary>Winds up, dashes through the ship's place and off the screen, and comes home.</summary>
    public void StartAttackPunch1(float speed, float timeBack, float timeDelay)
    {
        Begin(speed);
        _back = (timeBack, timeDelay);
        _ = Delay(1, () =>
        {
            _dash = Object.WayToShip();
            avatarHand.Rotation = HelperWexopp.RotateLookAt(_dash.Value);
            SoundManager.SoundBossAction(soundFly);
        });
    }

    /// <summary>Flies onto the ship's place and stays there.</summary>
    public void StartAttackPunch2(float speed)
    {
        Begin(speed);
        _ = Delay(0.5f, () =>
        {
            if (BattleTargets.Player is not { } ship || speedAttack <= 0) return;
            SoundManager.SoundBossAction(soundFly);
            _ = Object.MoveTo(ship.Position, Object.DistanceXY(ship) / speedAttack).Ease(Ease.Linear).WhenDone(RestHand);
        });
    }

    /// <summary>Spins faster, and breathes out from the screen's middle and in again, twice.</summary>
    public void StartAttackPunch3(float speed, float fasterRotateDuration)
    {
        Begin(speed);
        _ = Run(Breathe(fasterRotateDuration));
    }

    public void MarkDanger(List<DangerZone> zones)
    {
        if (_dash is { } way) zones.Add(DangerZone.Beam(Object.Position, way, Object.Need<CircleShape>().Radius * 2));
    }

    public void BackToPosition()
    {
        _dash = null;
        Tweens.KillAll(Object);
        _ = Object.MoveLocalTo(_home.Place, _back.Seconds).After(_back.After).WhenDone(() =>
        {
            fx_fire.Show(false);
            RestHand();
        });
    }

    private void Begin(float speed)
    {
        StopAll();
        Spin(_home.SecondsPerSpin);
        (speedAttack, _dash, _drift) = (speed, null, 0);
        fx_fire.Light();
    }

    private IEnumerator Breathe(float secondsPerSpin)
    {
        yield return Wait.Seconds(1);
        Spin(secondsPerSpin);
        for (var breath = 0; breath < 4; breath++)
        {
            _drift = breath % 2 == 0 ? 1 : -1;
            yield return Wait.Seconds(SecondsPerBreath);
        }
        _drift = 0;
        Spin(_home.SecondsPerSpin);
        fx_fire.Show(false);
    }

    private void Spin(float seconds)
    {
        if (tweenRotation != null) tweenRotation.Duration = seconds;
    }

    private void RestHand() => avatarHand.Rotation = _home.HandAngle;
}
