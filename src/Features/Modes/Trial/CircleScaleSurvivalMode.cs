using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>The black hole of the drones' trial: its core swallows a ship, and its rings drag stones through the field, faster wave by wave.</summary>
public sealed partial class CircleScaleSurvivalMode : Behaviour, IDanger
{
    private const float SecondsOfPull = 3, SecondsOfSpin = 3.5f, SecondsToVanish = 1.5f, SecondsOfClosing = 0.4f, LeastSecondsATurn = 2, SwallowedSize = 0.3f,
        SpinAngle = 350;

    private static readonly float[] timeLevel1 = [7.1f, 6.4f, 5.7f, 5], timeLevel3 = [5.6f, 5, 4.4f, 3.8f], timeLevel5 = [5, 4.5f, 4, 3.5f];

    public CircleScaleElementSurvivalMode[] circleScaleElement = [];
    public float timeDelayStart = 2.5f;

    /// <summary>The waves at which the rings take their next pace.</summary>
    public int[] listNumberWave = [];
    public SceneObject fx_BlacHold = null!;
    public CircleShape capsuleCollider2D = null!;

    private float[] listTimeBetweenSetup = timeLevel1;
    private bool _isEnding;
    private Aircraft? _caught;

    public float timeBetween { get; private set; } = 5.5f;

    public int numberWave { get; private set; }

    protected override void OnWake() => Dangers.Join(this);

    protected override void OnStart()
    {
        listTimeBetweenSetup = WexoCacheGame.selectDifficultExtraMode switch { 3 => timeLevel3, 4 or 5 => timeLevel5, _ => timeLevel1 };
        Tarnwell.LevelManager.OnNextWave += OnNextWave;
        _ = Run(Open());
    }

    protected override void OnUpdate()
    {
        if (_isEnding || !BattleState.GameFinished) return;
        _isEnding = true;
        LetGo();
        _ = Object.ScaleTo(0, SecondsOfClosing).After(SecondsToVanish - SecondsOfClosing).WhenDone(() => Object.Active = false);
    }

    protected override void OnDestroy() => Tarnwell.LevelManager.OnNextWave -= OnNextWave;

    protected override void OnTriggerEnter(Contact contact) => Swallow(contact);

    /// <summary>A shield protects only as long as it is up.</summary>
    protected override void OnTriggerStay(Contact contact) => Swallow(contact);

    public void MarkDanger(List<DangerZone> zones) => zones.Add(DangerZone.Circle(Object.Position, 2 * capsuleCollider2D.Radius));

    public void OnNextWave(int index)
    {
        numberWave = index + 1;
        foreach (var (wave, seconds) in listNumberWave.Zip(listTimeBetweenSetup))
            if (wave == numberWave + 1) SetPace(seconds);
    }

    internal void OnRingGone()
    {
        if (circleScaleElement.Take(2).All(ring => !ring.Object.Active)) Object.Active = false;
    }

    private void Swallow(Contact contact)
    {
        if (BattleState.GameFinished || Aircraft.Of(contact.Object) is not { aircraftIsReloading: false } ship) return;
        _caught = ship;
        ship.aircraftIsStopMove = ship.aircraftIsReloading = true;
        _ = ship.Object.TurnTo(SpinAngle, SecondsOfSpin);
        _ = ship.Object.ScaleTo(SwallowedSize, SecondsOfSpin);
        _ = ship.Object.MoveTo(Object.Position, SecondsOfPull).WhenDone(() =>
        {
            ship.TakeDamage(ship.maxHP, isDieImmediately: true, isDieSkipShield: true);
            MainScene.Instance?.EndLevel(GameStateType.GameOver);
        });
    }

    /// <summary>Who has won while being swallowed flies off whole.</summary>
    private void LetGo()
    {
        if (_caught.OrNull() is not { CurrentHP: > 0 } ship) return;
        Tweens.KillAll(ship.Object);
        (ship.Object.LocalScale, ship.Object.Rotation) = (Vector2.One, 0);
        ship.aircraftIsStopMove = ship.aircraftIsReloading = false;
    }

    private void SetPace(float seconds)
    {
        timeBetween = seconds;
        foreach (var ring in circleScaleElement)
            (ring.tweenScale.Duration, ring.tweenRotation.Duration) = (2 * seconds, MathF.Max(LeastSecondsATurn, seconds));
    }

    private IEnumerator Open()
    {
        capsuleCollider2D.Enabled = false;
        yield return Wait.Seconds(timeDelayStart);
        capsuleCollider2D.Enabled = fx_BlacHold.Active = true;
        SetPace(timeBetween);
        foreach (var ring in circleScaleElement)
        {
            ring.Object.Active = true;
            yield return Wait.Seconds(timeBetween);
        }
    }
}

/// <summary>One ring of stones on its way into the black hole.</summary>
public sealed class CircleScaleElementSurvivalMode : Behaviour
{
    private const float ShareOfHealth = 0.1f;

    public TweenScale tweenScale = null!;
    public TweenRotation tweenRotation = null!;
    public CircleScaleSurvivalMode circleScale = null!;

    /// <summary>It stops at the end of this way in.</summary>
    public bool isDeActive { get; set; }

    public static void Hit(Aircraft ship)
    {
        if (!BattleState.GameFinished && !ship.aircraftIsReloading) _ = ship.Hurt(ship.maxHP * ShareOfHealth);
    }

    /// <summary>It has reached the middle.</summary>
    public void DeActive()
    {
        if (isDeActive)
        {
            (isDeActive, Object.Active) = (false, false);
            circleScale.OnRingGone();
            return;
        }

        tweenRotation.From = Rng.Play.Range(0, 360);
        tweenRotation.To = tweenRotation.From + 360;
        tweenRotation.Restart();
        tweenScale.Restart();
    }
}

/// <summary>Where a ring of the black hole hurts.</summary>
public sealed class RingStone : Behaviour, IDanger
{
    private const float StepsAhead = 24, LongestStep = 1;

    private CircleShape _shape = null!;
    private Vector2 _was, _step;

    protected override void OnWake()
    {
        _shape = Object.Need<CircleShape>();
        Dangers.Join(this);
    }

    protected override void OnLateUpdate() =>
        (_step, _was) = (Vector2.Distance(Object.Position, _was) < LongestStep ? Object.Position - _was : Vector2.Zero, Object.Position);

    protected override void OnTriggerEnter(Contact contact)
    {
        if (Aircraft.Of(contact.Object) is { } ship) CircleScaleElementSurvivalMode.Hit(ship);
    }

    public void MarkDanger(List<DangerZone> zones) =>
        zones.Add(new DangerZone(Object.Position, Object.Position + _step * StepsAhead, _shape.Radius * Object.Scale.X));
}
