/*
 * Carries out the duck's movement and its looks for PlayerDuck, which decides when either may
 * happen. In PlayerDuckMove the entry and the lane changes go through Go, and Arrive then
 * publishes the resting place to the race before it calls back. PlayerDuckInteraction plays
 * effects and sounds, and hears the Pump message itself.
 */
namespace DuckRace;

/// <summary>The duck's moves. Each aims at a lane, so none leaves it between the two.</summary>
public sealed class PlayerDuckMove : Behaviour
{
    private const float AboveBottom = 4, SecondsToLine = 1, SecondsToEnter = 0.3f, SecondsToChange = 0.2f;

    private static readonly Vector2 StartScreen = new(0, 0.7f);

    /// <summary>
    /// The resting point between the lanes, four units above the bottom anchor; Go replaces its X
    /// to get a lane.
    /// </summary>
    private Vector2 posInitPlayer;
    private Tween _move;
    private Action? _arrived;

    /// <summary>The lane that it is in or goes to: -1 left, 1 right.</summary>
    public int Side { get; private set; } = 1;

    protected override void OnWake() => posInitPlayer = new(0, MainSceneDuckRace.Race.posAnchorBottom.LocalPosition.Y + AboveBottom);

    public void GoToStartScreen()
    {
        // A move still running would pull the duck away from the place set next.
        _move.Kill();
        Object.LocalPosition = StartScreen;
    }

    public void GoToStartLine() => _move = Object.MoveLocalTo(posInitPlayer, SecondsToLine).Ease(Ease.InOutQuad);

    public void EnterLane(Action arrived)
    {
        // The first things are dropped before it is there.
        MainSceneDuckRace.Race.PositionPlayer = posInitPlayer;
        Go(1, SecondsToEnter, arrived);
    }

    public void ChangeLane(Action arrived) => Go(-Side, SecondsToChange, arrived);

    private void Go(int side, float seconds, Action arrived)
    {
        _move.Kill();
        (Side, _arrived) = (side, arrived);
        // Side is -1 or 1, so a distance of 1.5 gives X -1.5 or 1.5 at an unchanged height.
        _move = Object.MoveLocalTo(posInitPlayer with { X = side * ConstDuckRace.Get(ConstDuckRace.DISTANCE_FROM_MID) }, seconds).Ease(Ease.OutQuad)
            .WhenDone(Arrive);
    }

    private void Arrive()
    {
        // Set before the callback, which unlocks the next lane change, so the keys already match
        // the new side.
        MainSceneDuckRace.Race.PositionPlayer = Object.LocalPosition;
        _arrived?.Invoke();
    }
}

/// <summary>How the duck looks and sounds: pumped up, leaning, hit, shielded.</summary>
public sealed class PlayerDuckInteraction : Behaviour
{
    private const float SwellOfTap = 0.05f, DegreesOfLean = 28;

    public Particles fx_move = null!, fx_collision = null!, fx_buff = null!;
    public SceneObject fx_shield = null!, avatar = null!;

    /// <summary>
    /// The size being aimed at, not the one on screen. Quick taps therefore add up in full: ten of
    /// them aim at 1.5, even if no swelling has finished.
    /// </summary>
    private float cacheScale = 1;
    private Tween _swell, _lean;

    protected override void OnEnable() => Listen(RaceNews.Pump, OnTap);

    public void OnTap(Message message)
    {
        Sound.Play("DuckPump");
        Swell(cacheScale + SwellOfTap, 0.2f).Ease(Ease.OutBack);
    }

    /// <summary>
    /// Aims at 1 again, so the next race's pumping starts from normal size.
    /// </summary>
    public void OnBoosterSpeed() => Swell(1, 2);

    public void OnHit()
    {
        ShakeCamera.Instance?.DoShake();
        fx_collision.Play();
        SoundManager.PlayFromAddressable("DuckHurt", 1);
    }

    public void OnBuff() => fx_buff.Play();

    public void Lean(int side)
    {
        Sound.Play("DuckSplash");
        _lean.Kill();
        // Starts tilted and straightens up: a move to side 1 begins at -28 degrees and turns back
        // to 0.
        _lean = avatar.TurnTo(0, 0.35f).From(-side * DegreesOfLean).Ease(Ease.InOutQuad);
    }

    public void DoFxMove(bool on)
    {
        if (on)
        {
            fx_move.Play();
            return;
        }

        fx_move.Stop();
        fx_move.Clear();
    }

    public void DoShield(bool on) => fx_shield.Active = on;

    private Tween Swell(float scale, float seconds)
    {
        _swell.Kill();
        return _swell = avatar.ScaleTo(cacheScale = scale, seconds);
    }
}
