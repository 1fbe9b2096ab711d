/*
 * Sends out a volley of blades one by one and runs each blade's attack. The controller wakes a
 * blade, gives it a starting point and waits before the next; the blade then aims, dashes and puts
 * itself away on its own timers. Whether a blade is active is the only sign between the two:
 * active means busy, inactive means free. The controller itself has to be active before
 * WindThrushAction is called, since its OnEnable clears the blades away.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Lets blades dash across the screen, each from the quarter that lies opposite the ship.</summary>
public sealed class BossSwordSaintWindThrushClanWarController : Behaviour, IWeapon
{
    public BossSwordSaintWindThrushClanWarElement[] bossSwordSaintWindThrushClanWarElement = [];

    private const int MostBlades = 8;
    private const float EdgeMargin = 0.5f;

    private Routine action;

    protected override void OnEnable()
    {
        // A blade left active would count as busy and end the next volley at its turn.
        foreach (var blade in bossSwordSaintWindThrushClanWarElement) blade.Object.Active = false;
    }

    protected override void OnUpdate()
    {
        if (DeveloperKeys.IsPressed(GameKey.Fire)) WindThrushAction(2, 2);
    }

    /// <summary>It takes the place of a volley that still runs.</summary>
    public void WindThrushAction(int number, float timeDelay)
    {
        action.Stop();
        // The smallest of three numbers wins: 12 asked for with 10 blades gives 8, and with 5
        // blades gives 5.
        action = Run(Volley(Math.Min(number, Math.Min(MostBlades, bossSwordSaintWindThrushClanWarElement.Length)), timeDelay));
    }

    /// <summary>On a side edge, or at the top or the bottom.</summary>
    public static Vector2 GetPoint()
    {
        var ship = BossAim.Ship ?? Vector2.Zero;
        // A ship at (-3, 2) gives the right edge and the bottom, so the blade starts on the right
        // edge below the middle, or near the bottom in the right half. Without a ship the origin
        // counts, which gives right and top.
        var (right, top) = (ship.X <= 0 ? BossArena.Right : BossArena.Left, ship.Y <= 0 ? BossArena.Top : BossArena.Bottom);
        return Rng.Play.Range(0, 11) % 2 == 1
            ? new Vector2(right, top * Rng.Play.Range(0f, 1))
            : new Vector2(right * Rng.Play.Range(0f, 1), top - MathF.Sign(top) * EdgeMargin);
    }

    public void CeaseFire() => Object.Active = false;

    // A blade that is still on its way ends the volley.
    private IEnumerator Volley(int number, float timeDelay)
    {
        foreach (var blade in bossSwordSaintWindThrushClanWarElement.UpTo(number))
        {
            // A blade is busy for 1 + 0.1 + 1.25 + 1.25 = 3.6 seconds, so a volley that comes back
            // to it sooner stops here.
            if (blade.Object.Active) yield break;
            blade.Object.Active = true;
            blade.StartAction_Step1(GetPoint());
            yield return Wait.Seconds(timeDelay);
        }
    }
}

/// <summary>One of those blades: it is announced, turns after the ship, and dashes through it. The way behind it cuts for a moment.</summary>
public sealed class BossSwordSaintWindThrushClanWarElement : Behaviour, IDanger
{
    public LineDrawer[] lineRenderer = [];

    /// <summary>It does not hang under the blade, since it stays behind.</summary>
    public EdgeShape edgeCollider2D = null!;
    public Ease animationCurve = Ease.OutQuad;

    /// <summary>Seconds of its dash, most of which lies outside the screen.</summary>
    public float speed = 2.2f;
    public TweenScale tweenScale = null!;

    private const float SecondsToAim = 1, SecondsToDash = 0.1f, SecondsOfCut = 1.25f, SpeedOfTurn = 500, LengthOfDash = 4;

    private readonly Vector2[] listpoint = new Vector2[2];
    private Vector2 pointStart, pointEnd;
    private bool isFollow, isStartTrial;
    private Tween _dash;

    protected override void OnWake() => Dangers.Join(this);

    protected override void OnDisable()
    {
        // A blade put away halfway must not be dragged along by its old dash when it is used
        // again.
        _dash.Kill();
        (isFollow, isStartTrial, edgeCollider2D.Enabled) = (false, false, false);
        foreach (var line in lineRenderer) line.Clear();
    }

    protected override void OnUpdate()
    {
        if (isFollow && BossAim.Ship is { } ship) HelperWexo.LookAtToDirection(ship - pointStart, Object, SpeedOfTurn);
        if (!isStartTrial) return;
        listpoint[1] = Object.Position;
        foreach (var line in lineRenderer) line.Points[1] = Object.Position;
    }

    public void StartAction_Step1(Vector2 point)
    {
        // The point is set as a local position and read back as a world position, which aim, trail
        // and dash work with.
        Object.LocalPosition = point;
        (pointStart, isFollow) = (Object.Position, true);
        tweenScale.Restart();
        Fu.SpawnExplosion(EffectList.Instance?.WarningHazzard, point + new Vector2(point.X > 0 ? -0.5f : 0.5f, -1));
        SoundManager.SoundCheckBox();
        this.After(0.15f, _ => SoundManager.SoundCheckBox());
        _ = Run(Dash());
    }

    public void MarkDanger(List<DangerZone> zones)
    {
        // While it aims, the beam moves with the ship, and without a ship nothing is marked. Once
        // the aim is fixed, the zone runs from the start to the end of the dash.
        if (isFollow && BossAim.Ship is { } ship) zones.Add(DangerZone.Beam(pointStart, BossAim.Way(pointStart, ship), 0.8f));
        else if (!isFollow && pointEnd != pointStart) zones.Add(new DangerZone(pointStart, pointEnd, 0.5f));
    }

    private IEnumerator Dash()
    {
        yield return Wait.Seconds(SecondsToAim);
        // The ship's place is taken once, so a ship that moves from here on no longer turns the
        // dash. Without a ship it aims by the origin.
        var ship = BossAim.Ship ?? Vector2.Zero;
        isFollow = false;
        pointEnd = (ship - pointStart) * LengthOfDash;
        HelperWexo.LookAtToDirection(pointEnd - Object.Position, Object, SpeedOfTurn);
        yield return Wait.Seconds(SecondsToDash);
        // The trail starts without length; once isStartTrial is set, OnUpdate pulls its far end
        // along with the blade.
        listpoint[0] = listpoint[1] = pointStart;
        var tail = pointStart - BossAim.Way(pointStart, ship);
        foreach (var line in lineRenderer) line.Show(tail, tail);
        (edgeCollider2D.Points, edgeCollider2D.Enabled, isStartTrial) = (listpoint, true, true);
        SoundManager.SoundBossHadesBlade();
        // It starts after 1.1 seconds and by default takes 2.2, so it ends at 3.3, before the
        // blade is put away at 3.6. With a speed above 2.5 OnDisable would cut it short.
        _dash = Object.MoveTo(pointEnd, speed).Ease(animationCurve);
        yield return Wait.Seconds(SecondsOfCut);
        // Only the cut ends here; the trail stays to be seen until OnDisable clears it.
        edgeCollider2D.Enabled = false;
        yield return Wait.Seconds(SecondsOfCut);
        Object.Active = false;
    }
}
