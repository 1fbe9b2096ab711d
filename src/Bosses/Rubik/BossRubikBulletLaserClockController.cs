/*
 * Flies a clock to the spot where the ship stood, opens beam hands, sweeps them a quarter turn and
 * folds everything away. OnEnable sets up a fresh life and starts Fly, which opens the hands; a
 * hand whose picture has fully stretched calls RotatePoint, and the sweep's bound end calls
 * HideLaser. The hands then close, shrink the clock through TweenUnScale and put it away. Picture
 * and collider of a hand grow separately, the collider in steps and the picture by the tween in
 * StretchedBeam.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A boss that says how many hands its clock lasers have.</summary>
public interface IClockLaserBoss
{
    /// <summary>
    /// Capped at the hands the clock has. 3 or 4 are spread evenly around it; other numbers keep
    /// the hands' own angles.
    /// </summary>
    int numberLaserClock { get; }
}

/// <summary>A clock that flies to where the ship was, opens its hands and sweeps a quarter turn. Bind the sweep's end to <see cref="HideLaser"/>.</summary>
public sealed class BossRubikBulletLaserClockController : Behaviour, IDanger
{
    public BossRubikBulletLaserClockElement[] bossRubikBulletLaserClockElement = [];
    public SceneObject pointRotate = null!;
    public TweenRotation tweenRotation = null!;
    public TweenScale tweenScale = null!;

    /// <summary>Seconds of its flight.</summary>
    public float speed = 1;
    public int numberShow = 2;

    /// <summary>
    /// Taken on waking, before OnEnable can overwrite the rotations, so a reused clock can go back
    /// from a spread to its own angles.
    /// </summary>
    private float[] _ownAngles = [];
    /// <summary>
    /// Replaced whole at each enabling, so no goal or shrink mark carries over from the last
    /// flight.
    /// </summary>
    private Life _life;

    /// <summary>Only the Rubik of the clan war says how many hands his clocks have.</summary>
    public IClockLaserBoss? bossRubikClanWarAction { get; private set; }

    protected override void OnWake()
    {
        _ownAngles = [.. bossRubikBulletLaserClockElement.Select(hand => hand.Object.LocalRotation)];
        Dangers.Join(this);
    }

    protected override void OnEnable()
    {
        bossRubikClanWarAction = BossField.OwnerOf(Object) as IClockLaserBoss;
        _life = new Life { Hands = Math.Min(bossRubikClanWarAction?.numberLaserClock ?? numberShow, _ownAngles.Length) };
        tweenRotation.Pause();
        tweenScale.Play(Vector2.Zero, Vector2.One);
        // Three hands stand at 0, 120 and 240 degrees, four at 0, 90, 180 and 270, with the pivot
        // at 0. Otherwise the pivot takes 45 or 135, and the sweep adds 90 to it.
        var isSpread = _life.Hands is 3 or 4;
        for (var i = 0; i < _ownAngles.Length; i++)
        {
            var hand = bossRubikBulletLaserClockElement[i];
            hand.Object.LocalRotation = isSpread ? i * 360f / _life.Hands : _ownAngles[i];
            hand.Sign.Show(i < _life.Hands);
        }
        pointRotate.LocalRotation = _life.angleOrigi = isSpread ? 0 : Rng.Play.Range(0, 10) > 5 ? 45 : 135;
        MoveToPointPlayer();
    }

    /// <summary>
    /// The ship's position is read once, so the clock doesn't follow it.
    /// </summary>
    public void MoveToPointPlayer()
    {
        if (BossAim.Ship is { } playerPosition) _ = Run(Fly(playerPosition));
    }

    /// <summary>
    /// Needs at least two hands in the array, or AsSpan throws.
    /// </summary>
    public void ShowLaser() => Open(2);

    public void ShowLaserClanWar() => Open(_life.Hands);

    /// <summary>
    /// Called by every hand that opened, with the same angles, such as 135 to 225. The signs go off
    /// here, as the beams are now in full sight.
    /// </summary>
    public void RotatePoint()
    {
        foreach (var hand in bossRubikBulletLaserClockElement) hand.Sign.Show(false);
        tweenRotation.Play(_life.angleOrigi, _life.angleOrigi + 90);
    }

    /// <summary>
    /// Closes all hands, also those that didn't open; their colliders simply end up off again.
    /// </summary>
    public void HideLaser() => _ = Delay(0.25f, () =>
    {
        foreach (var hand in bossRubikBulletLaserClockElement) hand.UnscaleElement();
    });

    /// <summary>
    /// Each closing hand calls this; the mark lets the first start the shrinking and turns the
    /// others away.
    /// </summary>
    public void TweenUnScale()
    {
        if (_life.isScale) return;
        _life.isScale = true;
        tweenScale.Play(Vector2.One, Vector2.Zero);
    }

    /// <summary>
    /// Zones start at the goal, not at the clock, so the danger is known while it still flies. They
    /// end once the shrinking begins.
    /// </summary>
    public void MarkDanger(List<DangerZone> zones)
    {
        if (_life.Goal is not { } goal || _life.isScale) return;
        for (var i = 0; i < _life.Hands; i++)
        {
            var hand = bossRubikBulletLaserClockElement[i];
            zones.Add(DangerZone.Beam(goal, hand.Object.Up, 0.9f, hand.maxSizeCollider));
        }
    }

    /// <summary>
    /// The goal is set before the first wait so that MarkDanger can use it at once. For 0.5 s the
    /// clock moves as a bullet; that must stop before MoveTo, or both would move it. With speed 1
    /// the hands open 1.5 s after launch.
    /// </summary>
    private IEnumerator Fly(Vector2 goal)
    {
        _life.Goal = goal;
        yield return Wait.Seconds(0.5f);
        Get<BrxBullet>()?.StopMoving();
        yield return Object.MoveTo(goal, speed);
        if (bossRubikClanWarAction != null) ShowLaserClanWar();
        else ShowLaser();
    }

    private void Open(int hands)
    {
        SoundManager.SoundLaser();
        foreach (var hand in bossRubikBulletLaserClockElement.AsSpan(0, hands)) hand.ActiveElement();
    }

    private struct Life
    {
        public int Hands;
        public float angleOrigi;
        public bool isScale;
        public Vector2? Goal;
    }
}

/// <summary>A beam that is a picture, and opens and closes by its length.</summary>
public abstract class StretchedBeam : Behaviour
{
    public Sprite spriteRenderer = null!;
    public float maxSizeY = 7.5f;

    /// <summary>Seconds to open or close.</summary>
    public float timeScale = 0.2f;

    private Tween _stretch;

    /// <summary>
    /// Kept just above zero, because a picture without a height would be drawn at its natural size.
    /// </summary>
    protected override void OnEnable() => spriteRenderer.Size = spriteRenderer.Size with { Y = 0.01f };

    // Slow motion doesn't stretch it, but a pause holds it.
    protected override void OnUpdate() => _stretch.Paused = Time.Delta == 0;

    protected override void OnDisable() => _stretch.Kill();

    /// <summary>
    /// Starts from the present length and kills the tween before it, so a closing beam doesn't
    /// fight one still opening.
    /// </summary>
    protected Tween Stretch(float length)
    {
        _stretch.Kill();
        return _stretch = Tweens.To(() => spriteRenderer.Size, size => spriteRenderer.Size = size, spriteRenderer.Size with { Y = length }, timeScale).Real();
    }
}

/// <summary>One hand of a clock laser.</summary>
public sealed class BossRubikBulletLaserClockElement : StretchedBeam
{
    public BossRubikBulletLaserClockController bossRubikBulletLaserClockController = null!;
    public EdgeShape edgeCollider2D = null!;
    public float maxSizeCollider = 6;

    /// <summary>Where it will open, from the clock's launch on: it hurts a moment before its light is seen.</summary>
    public SceneObject? Sign;

    private const float SecondsOfStep = 0.02f;

    /// <summary>
    /// Sized so that the collider needs about timeScale seconds to grow: 6 * 0.02 / 0.2 gives 0.6,
    /// some ten steps to full length.
    /// </summary>
    private float LengthOfStep => maxSizeCollider * SecondsOfStep / timeScale;

    /// <summary>
    /// Point 0 stays at the hand's root; Reach moves point 1.
    /// </summary>
    protected override void OnWake() => edgeCollider2D.Points = new Vector2[2];

    protected override void OnEnable()
    {
        base.OnEnable();
        edgeCollider2D.Enabled = false;
    }

    public void ActiveElement() => ScaleElement();

    /// <summary>
    /// The collider grows at once and the picture 0.25 s later. With timeScale 0.2 the collider is
    /// full at about 0.2 s, the picture at 0.45 s, and then the sweep begins.
    /// </summary>
    public void ScaleElement()
    {
        _ = Run(UpdateCollider());
        Stretch(maxSizeY).After(0.25f).WhenDone(bossRubikBulletLaserClockController.RotatePoint);
    }

    public void UnscaleElement()
    {
        _ = Run(DecreaseCollider());
        Stretch(0.01f);
    }

    public IEnumerator UpdateCollider()
    {
        edgeCollider2D.Enabled = true;
        for (var length = LengthOfStep; length < maxSizeCollider; length += LengthOfStep)
        {
            Reach(length);
            yield return Wait.Seconds(SecondsOfStep);
        }
        // The loop stops short of the full length, so the exact value is set here whatever the
        // steps add up to.
        Reach(maxSizeCollider);
    }

    /// <summary>
    /// Steps down from 5.4 by 0.6 with the default sizes. The collider goes off before the clock
    /// starts to shrink.
    /// </summary>
    public IEnumerator DecreaseCollider()
    {
        for (var length = maxSizeCollider - LengthOfStep; length > 0; length -= LengthOfStep)
        {
            Reach(length);
            yield return Wait.Seconds(SecondsOfStep);
        }
        Reach(0.01f);
        edgeCollider2D.Enabled = false;
        var clock = bossRubikBulletLaserClockController;
        clock.TweenUnScale();
        // Puts the clock away 0.15 s before the shrinking would end: a tween of 0.5 s is waited on
        // for 0.35 s. Max keeps a shorter tween from giving a negative wait.
        yield return Wait.Seconds(MathF.Max(0, clock.tweenScale.Duration - 0.15f));
        clock.Object.PutAway();
    }

    private void Reach(float length) => edgeCollider2D.Points[1] = new Vector2(0, length);
}
