/*
 * Casts a ray each frame and builds a visible beam to fit what it finds. OnUpdate runs in a fixed
 * order: make the pieces, turn, cast, set Length, then place the pieces and the arc by that
 * Length, and last report the hit. Listeners get the hit through OnLaserHitTriggered;
 * LaserHurtsShip uses it to pass damage on to the ship. RandomPositionMover supplies the heights
 * the beam trembles to, and Laser_HealthEnemy listens to a Beam instead.
 */
namespace Quorvel.Game.Combat.Lumeray;

public delegate void LaserHitTriggerHandler(RayHit hit);

/// <summary>A beam of three pieces and a wavy arc, along its object's right side. It hurts nobody; it tells what it meets.</summary>
public sealed class LaserController : Behaviour
{
    /// <summary>Templates. The middle piece is one unit long, and is stretched.</summary>
    public SceneObject laserStartPiece = null!;
    public SceneObject laserMiddlePiece = null!;
    public SceneObject laserEndPiece = null!;
    public LineDrawer? laserLineRendererArc;
    public bool useArc;
    /// <summary>
    /// Holds its set value only until the first active update, which overwrites it from Length.
    /// </summary>
    public int laserArcSegments = 20;
    public float laserArcMaxYDown;
    public float laserArcMaxYUp;
    public RandomPositionMover? laserOscillationPositionerScript;
    public bool oscillateLaser;
    public float oscillationSpeed = 1;
    public float oscillationThreshold = 0.2f;

    /// <summary>Its length while it meets nothing.</summary>
    public float maxLaserLength = 20;
    public float maxLaserRaycastDistance = 20;
    public uint mask = Contacts.AllLayers;
    public bool laserActive;
    /// <summary>
    /// No ray is cast then: the beam keeps its full length and reports no hits.
    /// </summary>
    public bool ignoreCollisions;
    public float collisionTriggerInterval = 0.25f;
    public SceneObject? targetGo;
    public bool laserRotationEnabled;

    /// <summary>Turns after the target instead of pointing at it at once.</summary>
    public bool lerpLaserRotation;
    public float turningRate = 3;
    public Particles? hitSparkParticleSystem;

    private const float ArcStep = 1.2f;

    /// <summary>
    /// Copied from the templates when first needed, and again if a copy has been destroyed. The end
    /// piece stays null until the beam first meets something.
    /// </summary>
    private SceneObject? _start, _middle, _end;
    private float _startWidth;
    private float _height;
    private double _nextHit, _since;

    /// <summary>At once, and then at every interval while it meets something.</summary>
    public event LaserHitTriggerHandler? OnLaserHitTriggered;

    /// <summary>As far as it reaches now.</summary>
    public float Length { get; private set; }

    protected override void OnWake()
    {
        _startWidth = laserStartPiece.Get<Sprite>()?.ShownSize.X ?? 0;
        // Handed over once, on waking; a later change of oscillationThreshold does not reach the
        // mover.
        if (laserOscillationPositionerScript != null) laserOscillationPositionerScript.radius = oscillationThreshold;
    }

    protected override void OnEnable()
    {
        (_nextHit, _since) = (0, Time.Now);
        SetLaserState(laserActive);
    }

    protected override void OnUpdate()
    {
        if (!laserActive || Time.Delta == 0) return;
        InstantiateLaserPart(ref _start, laserStartPiece);
        InstantiateLaserPart(ref _middle, laserMiddlePiece);
        // Turning comes before the ray, so that the hit belongs to the direction shown in this
        // frame.
        if (laserRotationEnabled && targetGo.IsInPlay()) Object.SteerTo(targetGo.Position, lerpLaserRotation ? Time.Delta * turningRate : 1);
        var met = ignoreCollisions ? null : Contacts.Ray(Object.Position, Object.Right, maxLaserRaycastDistance, mask);
        if (met is { } end) EndAt(end);
        else SetLaserBackToDefaults();
        if (oscillateLaser) OscillateLaserParts();
        PlacePieces();
        SetLaserArcSegmentLength();
        SetLaserArcVertices(Length, useHitPoint: met != null);
        if (met is { } hit) HitTrigger(collisionTriggerInterval, hit);
    }

    /// <summary>
    /// Also drops the last hit: the length returns to its maximum and the end piece and sparks go,
    /// until an update meets something again.
    /// </summary>
    public void SetLaserState(bool enabledStatus)
    {
        laserActive = enabledStatus;
        _start.Show(enabledStatus);
        _middle.Show(enabledStatus);
        if (laserLineRendererArc != null) laserLineRendererArc.Enabled = enabledStatus && useArc;
        SetLaserBackToDefaults();
    }

    private void InstantiateLaserPart(ref SceneObject? slot, SceneObject template)
    {
        if (!slot.Alive()) slot = template.Copy(Object);
    }

    private void EndAt(RayHit hit)
    {
        // Reaches a quarter of the start piece's width past the hit: a distance of 8 and a width
        // of 2 give 8.5.
        Length = hit.Distance + _startWidth / 4;
        InstantiateLaserPart(ref _end, laserEndPiece);
        _end.Show(true);
        if (hitSparkParticleSystem is not { } sparks) return;
        sparks.Object.Position = hit.Point;
        // Started only when idle, or the sparks would begin anew in each frame of a lasting hit.
        if (!sparks.IsPlaying) sparks.Play();
    }

    private void SetLaserBackToDefaults()
    {
        Length = maxLaserLength;
        _end.Show(false);
        hitSparkParticleSystem?.Stop();
    }

    private void OscillateLaserParts()
    {
        if (laserOscillationPositionerScript is not { } mover) return;
        // Covers a part of the remaining way each frame, 2% at speed 1 and a frame of 0.02
        // seconds. The cap at 1 keeps a long frame from overshooting.
        _height = Maths.Lerp(_height, mover.randomPointInCircle.Y, MathF.Min(1, Time.Delta * oscillationSpeed));
        _start!.SetLocalPositionY(_height);
    }

    private void PlacePieces()
    {
        // With a Length of 20 and a start width of 2, the middle is stretched to 18.2 and placed
        // at 10.5, and the end piece at 21. The start piece and middle must exist by now; OnUpdate
        // makes them first.
        _middle!.SetLocalScaleX(Length - _startWidth + 0.2f);
        _middle!.SetLocalPosition(Length / 2 + _startWidth / 4, _height);
        _end.OrNull()?.SetLocalPosition(Length + _startWidth / 2, _height);
    }

    /// <summary>
    /// The fraction is cut off: a Length of 8.5 gives 8 segments.
    /// </summary>
    private void SetLaserArcSegmentLength() => laserArcSegments = (int)MathF.Abs(Length);

    private void SetLaserArcVertices(float distancePoint, bool useHitPoint)
    {
        // The condition also assigns: it switches the arc on or off by useArc, and goes on only if
        // it is on.
        if (laserLineRendererArc is not { } arc || !(arc.Enabled = useArc)) return;
        arc.Clear();
        arc.Points.Add(default);
        // The origin is already in, so 8 segments add seven points. At a Length of 8.5 they stand
        // 1.2 apart up to 7.2, and on a hit the seventh is put at 8.5 with height 0, so the arc
        // ends on the beam's axis.
        for (var i = 1; i < laserArcSegments; i++)
        {
            // Adding i shifts the wave from point to point, and the random factor makes it
            // flicker. The height is then held between laserArcMaxYDown and laserArcMaxYUp; while
            // both are 0 the arc is flat.
            var swing = (float)Math.Sin((Time.Now - _since) * Rng.Looks.Range(0.5f, 1.3f) + i);
            arc.Points.Add(useHitPoint && i == laserArcSegments - 1
                ? new Vector2(distancePoint, 0)
                : new Vector2(MathF.Min(i * ArcStep, distancePoint), MathF.Max(laserArcMaxYDown, MathF.Min(swing, laserArcMaxYUp))));
        }
    }

    private void HitTrigger(float triggerInterval, RayHit hit)
    {
        // The tiny margin keeps rounding from delaying a hit that is due by a frame. After a
        // report at 10 seconds, an interval of 0.25 allows the next from 10.25.
        if (Time.Now < _nextHit - 1e-6) return;
        _nextHit = Time.Now + triggerInterval;
        Log.Info("laser va cham");
        OnLaserHitTriggered?.Invoke(hit);
    }
}

/// <summary>A point that jumps about in a circle; a beam trembles after it.</summary>
public sealed class RandomPositionMover : Behaviour
{
    public float radius;
    public float SecondsBetweenJumps = 0.08f;

    public Vector2 randomPointInCircle { get; private set; }

    protected override void OnEnable() => Repeat(SecondsBetweenJumps, Jump);

    /// <summary>
    /// The square root spreads the points evenly over the circle's area; a plain draw would crowd
    /// them in the middle. A draw of 0.25 lands at half the radius.
    /// </summary>
    private void Jump() => randomPointInCircle = Angles.Direction(Rng.Looks.Range(0f, 360f)) * (radius * MathF.Sqrt(Rng.Looks.Range(0f, 1f)));
}

/// <summary>Lets the beam of its object hurt the ship.</summary>
public sealed class LaserHurtsShip : Behaviour, IWeapon
{
    public void CeaseFire() => Object.Need<LaserController>().SetLaserState(false);

    protected override void OnWake()
    {
        Object.GetOrAdd<ShownDanger>();
        var damage = Object.Need<EnemyDamage>();
        // Whatever the beam meets arrives here, and anything without an aircraft is passed over.
        // The beam's collisionTriggerInterval sets how often the ship can be hurt.
        Object.Need<LaserController>().OnLaserHitTriggered += hit => Aircraft.Of(hit.Object)?.Hurt(damage);
    }
}

/// <summary>A target to try beams on: it switches the scene's first beam on, and bleeds at each of its hits.</summary>
public sealed class Laser_HealthEnemy : Behaviour
{
    public SceneObject? bloodSplat;
    public Particles? bloodParticleSystem;

    public int HealthPoints
    {
        get;
        set
        {
            field = value;
            // Runs for each value set below 1, not just the first.
            if (value < 1) _ = bloodSplat?.Copy(localPosition: Object.Position);
        }
    }

    protected override void OnStart()
    {
        HealthPoints = 10;
        if (Scenes.Find<Beam>() is not { } laser) return;
        // Listens before switching the beam on, so that its first hit counts too.
        laser.Hit += Bleed;
        laser.TurnOn();
    }

    private void Bleed(RayHit hit)
    {
        // The beam reports hits on other objects as well. Without a particle system no health is
        // lost either.
        if (hit.Object != Object || bloodParticleSystem == null) return;
        bloodParticleSystem.Play();
        HealthPoints--;
    }
}
