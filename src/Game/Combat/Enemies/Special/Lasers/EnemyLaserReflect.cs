/*
 * Draws a beam that is traced anew in each step and folded at the left and right sides of the
 * screen. Callers only set IsShowLaser; OnUpdate then moves the phase on, traces the path, reports
 * a lasting contact and lays the lines, all through the state in _now. During the wind-up the path
 * is drawn with the blinking child lines, and while firing with the main ones. Each stretch object
 * grows and shrinks its own width, so the beam can fade after tracing has stopped.
 */
namespace Quorvel.Game.Combat;

/// <summary>A beam along its object's right side that bounces off the screen's sides. It warns for a second, grows, burns, and shrinks.</summary>
public sealed partial class EnemyLaserReflect : EnemyTrick
{
    /// <summary>One for each stretch that the beam can have.</summary>
    public EnemyLaserReflectLineLaser[] enemyLaserReflectLineLaser = [];
    public Particles fx_Start = null!;
    public Particles? hitFx;
    public uint layerMask;
    public TweenRotation tweenRotation = null!;
    public EnemyDamage enemyDamage = null!;

    private const float SecondsOfWarning = 1, SecondsOfHiding = 0.9f, NearTopOrBottom = 0.1f;

    /// <summary>
    /// Holds one point more than there are stretches; only the entries from 0 to _now.Stretches
    /// belong to the latest trace.
    /// </summary>
    private Vector2[] _positions = [];
    private Life _now;

    private enum Phase { Hidden, WindUp, Firing, Hiding }

    public readonly record struct LaserHitInfo(float deltaTime, Vector2 point, Shape collider);

    /// <summary>In every step but the first in which the beam rests on a thing.</summary>
    public event Action<LaserHitInfo>? onHit;

    /// <summary>Where it points when it is shown.</summary>
    public float angleStartLaser { get; set; }

    public bool IsShowLaser
    {
        get => _now.IsWanted;
        // This only records the wish, and Advance acts on it in a later update. Showing also stops
        // a running turn and applies angleStartLaser, so set that angle before and call
        // StartRotateLaser after.
        set
        {
            _now.IsWanted = value;
            if (!value) return;
            tweenRotation.Pause();
            Object.LocalRotation = angleStartLaser;
        }
    }

    public bool isStartShootLaser => _now.Phase == Phase.Firing;

    protected override void OnWake()
    {
        _positions = new Vector2[enemyLaserReflectLineLaser.Length + 1];
        onHit += OnHit;
        if (enemyLaserReflectLineLaser.Length == 0) Log.Error($"{Object} has no lines to draw its beam with");
    }

    protected override void OnEnable()
    {
        _now = default;
        fx_Start.Shine(false);
        hitFx?.Shine(false);
    }

    protected override void OnUpdate()
    {
        _now.Seconds += Time.Delta;
        Advance();
        if (_now.Phase is not (Phase.WindUp or Phase.Firing)) return;
        var hit = Trace();
        // A contact counts only if the previous trace ended on the same shape, so LastHit must be
        // updated after this test. A miss or another shape starts the count afresh.
        if (hit is { } found && found.Shape == _now.LastHit) onHit?.Invoke(new LaserHitInfo(Time.Delta, found.Point, found.Shape));
        _now.LastHit = hit?.Shape;
        Lay();
    }

    public void StartRotateLaser(float angleOld, float angle, float timeDuration)
    {
        (tweenRotation.From, tweenRotation.To, tweenRotation.Duration) = (angleOld, angle, timeDuration);
        tweenRotation.Restart();
    }

    /// <summary>
    /// Moves at most one phase per step. Losing the wish is tested before the warning time, so a
    /// beam cancelled during its wind-up never fires. Firing has no time limit of its own, and a
    /// wish renewed during Hiding waits until Hidden is reached.
    /// </summary>
    private void Advance()
    {
        var next = _now.Phase switch
        {
            Phase.Hidden when IsShowLaser => Phase.WindUp,
            Phase.WindUp or Phase.Firing when !IsShowLaser => Phase.Hiding,
            Phase.WindUp when _now.Seconds >= SecondsOfWarning => Phase.Firing,
            Phase.Hiding when _now.Seconds >= SecondsOfHiding => Phase.Hidden,
            _ => _now.Phase,
        };
        if (next == _now.Phase) return;
        (_now.Phase, _now.Seconds) = (next, 0);
        hitFx?.Shine(next is Phase.WindUp or Phase.Firing);
        foreach (var stretch in enemyLaserReflectLineLaser)
        {
            if (next == Phase.WindUp) stretch.lineChild.EffectLine();
            else stretch.lineChild.line.Clear();
            if (next == Phase.Firing) stretch.StartScaleLine(1);
            else if (next == Phase.Hiding) stretch.StartHideLine();
        }

        if (next == Phase.Firing) SoundManager.SoundLaser();
        if (next == Phase.Hidden) Enemy.ReturnToPath();
    }

    /// <summary>
    /// Fills _positions and returns what stopped the beam, or null. With a corner of (4, 8), a
    /// start at (0, 0) and a way of (0.8, 0.6), the first stretch is 5 long and ends at (4, 3). X
    /// is then mirrored, and the second ends near (-2.67, 8), where the top stops it.
    /// </summary>
    private RayHit? Trace()
    {
        var (at, way, edge) = (Object.Position, Object.Right, Aiming.Corner);
        _positions[0] = at;
        for (_now.Stretches = 0; _now.Stretches < enemyLaserReflectLineLaser.Length; way.X = -way.X)
        {
            // The nearer edge ends the stretch. A start already beyond an edge would give a
            // negative length, hence the floor of zero.
            var length = MathF.Max(0, MathF.Min(ToEdge(at.X, way.X, edge.X), ToEdge(at.Y, way.Y, edge.Y)));
            var hit = Contacts.Ray(at, way, length, layerMask);
            _positions[++_now.Stretches] = at = hit?.Point ?? at + way * length;
            if (hit != null || MathF.Abs(at.Y) > edge.Y - NearTopOrBottom) return hit;
        }

        return null;

        // Distance along the way to the edge it heads for: from 4 at a pace of -0.8 with an edge
        // of 4, (-4 - 4) / -0.8 = 10. A pace of zero never reaches one, so the other axis decides.
        static float ToEdge(float place, float pace, float edge) => pace == 0 ? float.MaxValue : (MathF.CopySign(edge, pace) - place) / pace;
    }

    private void Lay()
    {
        for (var i = 0; i < enemyLaserReflectLineLaser.Length; i++)
        {
            var line = isStartShootLaser ? enemyLaserReflectLineLaser[i].line : enemyLaserReflectLineLaser[i].lineChild.line;
            if (i < _now.Stretches) line.Span(_positions[i], _positions[i + 1]);
            else line.Clear();
        }

        hitFx?.Object.Position = _positions[_now.Stretches];
    }

    private void OnHit(LaserHitInfo hit)
    {
        // Contacts are reported during the warning too, but only a firing beam hurts.
        if (isStartShootLaser) Aiming.HurtUnlessUltimateShield(hit.collider.Object, enemyDamage);
    }

    private struct Life
    {
        public Phase Phase;
        public float Seconds;
        public bool IsWanted;
        public int Stretches;
        public Shape? LastHit;
    }
}

/// <summary>One stretch of a reflected beam.</summary>
public sealed class EnemyLaserReflectLineLaser : Behaviour
{
    public EnemyLaserReflectLineChild lineChild = null!;

    /// <summary>
    /// This is 1.25 a second, so growing to a width of 1 or shrinking from it takes 0.8 seconds,
    /// which fits within SecondsOfHiding.
    /// </summary>
    private const float WidthPerSecond = 0.1f / 0.08f;

    private float _goal;

    public LineDrawer line => field ??= Object.Need<LineDrawer>();

    protected override void OnEnable() => line.SetWidth(_goal = 0);

    protected override void OnUpdate()
    {
        // The change is clamped to one step's worth in either direction, so the width lands
        // exactly on _goal without overshooting.
        line.SetWidth(line.StartWidth + Math.Clamp(_goal - line.StartWidth, -WidthPerSecond * Time.Delta, WidthPerSecond * Time.Delta));
        if (_goal == 0 && line.StartWidth <= 0) line.Clear();
    }

    public void StartScaleLine(float width) => _goal = width;

    public void StartHideLine() => _goal = 0;
}

/// <summary>The blinking line that comes before a stretch of the beam.</summary>
public sealed class EnemyLaserReflectLineChild : Behaviour
{
    private const float SecondsOfBlink = 0.2f, ShareOfThin = 0.75f, Thin = 0.1f, Wide = 1;

    private float _time;

    public LineDrawer line => field ??= Object.Need<LineDrawer>();

    protected override void OnEnable() => line.Clear();

    protected override void OnUpdate()
    {
        _time += Time.Delta;
        // Each blink is thin for 0.2 * 0.75 = 0.15 seconds and wide for the remaining 0.05.
        line.SetWidth(_time % SecondsOfBlink < SecondsOfBlink * ShareOfThin ? Thin : Wide);
    }

    public void EffectLine() => _time = 0;
}
