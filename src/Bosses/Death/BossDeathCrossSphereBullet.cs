/*
 * Moves a sphere across the screen, turning it at the left and right bounds, while a separate
 * routine fires its beams in a cycle. Enabling it clears the state of the last flight and starts
 * the beam cycle after 1.5 seconds. It stands still until BulletReflectInScene gives it a
 * direction, which must come after enabling or it would be wiped.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Drifts between the screen's sides and, as long as it is seen, warns and burns a cross of beams.</summary>
public sealed class BossDeathCrossSphereBullet : Behaviour
{
    public float speed = 1.5f;
    public float timeShowLaser = 1;

    /// <summary>The rest between two crosses; 0 stands for 6.</summary>
    public float timeLoopShootLaser = 10;
    public Beam[] lineBaseLaser = [];
    public SceneObject fx_Sign = null!, objRotate = null!;
    public TweenScale tweenScale = null!;
    public bool isRotation;
    public TweenRotation? tweenRotation;

    private const float Margin = 0.25f;

    /// <summary>
    /// Holds all that belongs to one flight, so OnEnable can reset it with a single default value
    /// when the object is used again.
    /// </summary>
    private Life _life;

    private bool isActiveInscene => View.Holds(Object.Position, Margin);

    protected override void OnWake()
    {
        foreach (var beam in lineBaseLaser) beam.Arm(Get<EnemyDamage>(), otherwise: 1500);
    }

    protected override void OnEnable()
    {
        (_life, fx_Sign.Active, objRotate.LocalRotation) = (default, false, Rng.Play.Range(0, 10) % 2 == 0 ? 45 : 0);
        tweenScale.ResetToBeginning();
        if (isRotation) tweenRotation?.Restart();
        _ = Delay(1.5f, ShootLaserLoop);
    }

    protected override void OnUpdate()
    {
        if (!_life.isInScene) return;
        Move();
        if (Object.Position.X >= BossArena.Right - Margin) Bounce(-1);
        if (Object.Position.X <= BossArena.Left + Margin) Bounce(1);
        // Time counts only once it moves. Without auto release the limit is infinity, which this
        // sum does not reach.
        _life.selfTimeCount += Time.Delta;
        if (_life.selfTimeCount >= _life.autoReleaseTime) Object.PutAway();
    }

    /// <summary>The last number stands for <see cref="timeLoopShootLaser"/> in this flight.</summary>
    public void BulletReflectInScene(Vector2 direction, bool useAutoRelease, float autoReleaseTime, float? secondsOfRest = null) =>
        (_life.dir, _life.autoReleaseTime, _life.isInScene, _life.Rest) = (direction, useAutoRelease ? autoReleaseTime : float.PositiveInfinity, true,
            secondsOfRest);

    public void ShootLaserLoop()
    {
        // The flag stays set until the next enabling, so a flight has one cycle at most, even
        // after that cycle has ended.
        if (_life.isShootLaserLoop) return;
        _life.isShootLaserLoop = true;
        _ = Run(Crosses());
    }

    private void Move() => Object.Position += (Object.Right * _life.dir.X + Object.Up * _life.dir.Y) * (speed * Time.Delta);

    private void Bounce(int inwards)
    {
        // Sets the sign instead of flipping it, so a second bounce at the same side in the next
        // frame cannot turn it back out.
        _life.dir.X = MathF.Abs(_life.dir.X) * inwards;
        Move();
    }

    private IEnumerator Crosses()
    {
        while (isActiveInscene)
        {
            tweenScale.Restart();
            fx_Sign.Active = true;
            yield return Wait.Seconds(1);
            // It may have drifted out of view during the second of warning; then no beam comes on
            // and the cycle ends.
            if (!isActiveInscene) break;
            tweenScale.ResetToBeginning();
            SoundManager.SoundLaser();
            foreach (var beam in lineBaseLaser) beam.TurnOn();
            yield return Wait.Seconds(timeShowLaser);
            fx_Sign.Active = false;
            foreach (var beam in lineBaseLaser) beam.TurnOff();
            // The flight's own rest wins, even when it is 0, which then becomes 6. With no such
            // number and the default 10, a cycle lasts 1 + 1 + 10 = 12 seconds.
            var rest = _life.Rest ?? timeLoopShootLaser;
            yield return Wait.Seconds(rest == 0 ? 6 : rest);
        }
    }

    private struct Life
    {
        public Vector2 dir;
        public float selfTimeCount, autoReleaseTime;
        public bool isInScene, isShootLaserLoop;
        public float? Rest;
    }
}
