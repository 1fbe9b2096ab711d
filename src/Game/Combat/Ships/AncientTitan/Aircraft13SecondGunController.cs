using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A satellite that grows out of the ship, circles to its nose, fires, and begins again. The first one starts the others in turn.</summary>
public sealed class Aircraft13SecondGunController : ShipWeapon
{
    /// <summary>Turns what the satellite hangs under.</summary>
    public TweenRotation tweenRotation = null!;
    public TweenScale tweenScale = null!;
    public BrxShotCtrl gun = null!;
    public Aircraft13SecondGunController[] bulletRotate = [];

    private const float SecondsToMoveOut = 0.75f, CirclesAfter = 0.5f;

    private static readonly Vector2 Orbit = new(-0.7f, -0.7f);

    private Aircraft _carrier = null!;
    private float _secondsOfRound, _secondsToGrow;

    /// <summary>Seconds since it began to grow, at the plain rate; below 0 it waits, and none means that it rests.</summary>
    private float? _age;

    private float HalfTurn => _secondsOfRound * 180 / tweenRotation.To;

    protected override void OnWake() =>
        (_carrier, _secondsOfRound, _secondsToGrow) = (Object.GetInParent<Aircraft>()!, tweenRotation.Duration, tweenScale.Duration);

    protected override void OnEnable() => StopShoot();

    protected override void OnUpdate()
    {
        if (_age is not { } before) return;

        // A faster gun is a faster round, so that the two stay half a turn apart.
        var rate = _carrier.SecondFireRate;
        (tweenRotation.Duration, tweenScale.Duration) = (_secondsOfRound / rate, _secondsToGrow / rate);
        var age = before + Time.Delta * rate;
        _age = age;
        if (before <= 0 && age > 0) tweenScale.Restart();
        if (before <= CirclesAfter && age > CirclesAfter) tweenRotation.Restart();
        Object.LocalPosition = Orbit * Ease.OutQuad.At(Math.Clamp(age / SecondsToMoveOut, 0, 1));
    }

    public void StartRotate() => _age = 0;

    /// <summary>Bound to the end of its round. The wait keeps two satellites half a turn apart.</summary>
    public void ResetPosition()
    {
        gun.StartIfIdle();
        StopShoot();
        _age = -MathF.Max(0, 2 * HalfTurn - _secondsOfRound - CirclesAfter);
    }

    public void StopShoot()
    {
        tweenRotation.ResetToBeginning();
        tweenScale.ResetToBeginning();
        (_age, Object.LocalPosition) = (null, Vector2.Zero);
    }

    protected override IEnumerator Cycle() => StartAction();

    protected override void Rest()
    {
        foreach (var satellite in bulletRotate) satellite.StopShoot();
    }

    private IEnumerator StartAction()
    {
        foreach (var satellite in bulletRotate)
        {
            satellite.StartRotate();
            yield return Wait.Seconds(HalfTurn / _carrier.SecondFireRate);
        }

        // They go round by themselves now; the cycle lasts, so that nobody starts them twice.
        yield return Wait.Seconds(float.MaxValue);
    }
}
