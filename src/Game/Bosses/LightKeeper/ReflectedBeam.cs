/*
 * Drives a beam by two flags, one for the warning line and one for the burning light, and a
 * direction. Warn and Burn set the flags and after a delay call the step they were given, so a
 * subclass chains warning, burning and silence. OnUpdate draws the path anew each frame from the
 * flags and the direction, and only the burning beam reports hits, through onHit to the subclass's
 * OnHit. One kind aims at the ship and may creep after it; the other picks a random direction and
 * tells its controller when it is done.
 */
namespace Quorvel.Game.Bosses;

/// <summary>A beam that bounces off the walls and ends on the ship: first a thin line, then the light.</summary>
public abstract class ReflectedBeam : Behaviour, IWeapon
{
    /// <summary>How many legs it has at most.</summary>
    public int reflections = 2;
    public float timeActiveLaser = 3, timeWarning = 1;
    public LineDrawer lineSign = null!;
    public uint layerMaskReflect = 1u << BattleLayers.Wall, layerMaskHit = 1u << BattleLayers.Player;
    public SceneObject? fx_hitPrefab;

    /// <summary>
    /// The next leg starts this far back from the wall; from the very point of contact its ray
    /// could meet the same wall again.
    /// </summary>
    private const float maxLength = 10000, StepBack = 0.01f;

    private LineDrawer lineRenderer = null!;
    private SceneObject? fx_Hit;

    public event Action<RayHit>? onHit;

    public bool isStart { get; private set; }

    public bool isStartSign { get; private set; }

    protected Vector2 direction { get; set; }

    protected override void OnWake()
    {
        (lineRenderer, fx_Hit) = (Object.Need<LineDrawer>(), fx_hitPrefab?.Copy(Object));
        // An override of OnWake must call this one, or OnHit hears of no hit and there is no line
        // to draw on.
        onHit += OnHit;
    }

    protected override void OnEnable() => Silence();

    protected override void OnUpdate()
    {
        // Trace only adds points, so without clearing, the paths of earlier frames would pile up.
        lineSign.Clear();
        lineRenderer.Clear();
        if (isStartSign) Trace(lineSign, burns: false);
        if (isStart) Trace(lineRenderer, burns: true);
        fx_Hit.Show(isStart);
    }

    public void CeaseFire()
    {
        // Clearing the flags alone would not hold back a step still waiting in its delay, which
        // could light the beam again.
        StopAll();
        Silence();
    }

    protected abstract void OnHit(RayHit hit);

    protected void Warn(Vector2 way, Action then)
    {
        (direction, isStartSign) = (way, true);
        SoundManager.Play("LaserCharge");
        _ = Delay(timeWarning, then);
    }

    /// <summary>
    /// Both flags change together, so the thin line goes in the same frame as the light comes.
    /// </summary>
    protected void Burn(Action then)
    {
        (isStart, isStartSign) = (true, false);
        SoundManager.SoundLaser();
        _ = Delay(timeActiveLaser, then);
    }

    protected void Silence() => (isStart, isStartSign) = (false, false);

    /// <summary>
    /// Each leg looks for the ship first, and a hit there ends the path; otherwise the wall turns
    /// it. A way of (0.6, -0.8) on a wall with normal (0, 1) goes on as (0.6, 0.8). With two
    /// reflections the line has at most three points, its start included. A burning beam reports
    /// its hit in every frame that it touches the ship.
    /// </summary>
    private void Trace(LineDrawer line, bool burns)
    {
        var (from, way) = (Object.Position, WeaponParts.Unit(direction));
        line.Points.Add(from);
        for (var pass = 0; pass < reflections; pass++)
        {
            if (Contacts.Ray(from, way, maxLength, layerMaskHit) is { } hit)
            {
                line.Points.Add(hit.Point);
                if (burns) onHit?.Invoke(hit);
                break;
            }
            if (Contacts.Ray(from, way, maxLength, layerMaskReflect) is not { } wall) break;
            line.Points.Add(wall.Point);
            (from, way) = (wall.Point - way * StepBack, Vector2.Reflect(way, wall.Normal));
        }
        // The start is always in the list, so there is a last point even when the beam meets
        // nothing.
        if (burns) fx_Hit?.Position = line.Points[^1];
    }
}

/// <summary>A beam aimed at the ship, which may creep after it while it burns.</summary>
public class BossLightKeeperDivineLight : ReflectedBeam, IDanger
{
    public bool isRotate;

    /// <summary>The share of the gap that it closes in a second.</summary>
    public float speedRotate = 0.3f;

    protected override void OnWake()
    {
        base.OnWake();
        Dangers.Join(this);
    }

    protected override void OnUpdate()
    {
        // Turns before the base draws, so this frame's path has the new direction. At 60 frames a
        // second and a speed of 0.3 it closes 0.005 of the gap each frame; during the warning it
        // keeps still.
        if (isStart && isRotate && BattleTargets.Player is { } playerTrans)
            direction = Vector2.Lerp(direction, playerTrans.Position - Object.Position, Math.Clamp(Time.Delta * speedRotate, 0, 1));
        base.OnUpdate();
    }

    /// <summary>
    /// Without a ship it aims along (0, -1).
    /// </summary>
    public void DivineLight_Step1() => Warn(BattleTargets.Player is { } ship ? ship.Position - Object.Position : -Vector2.UnitY, DivineLight_Step2);

    public void DivineLight_Step2() => Burn(DivineLight_Step3);

    public void DivineLight_Step3() => Silence();

    public void MarkDanger(List<DangerZone> zones)
    {
        if (isRotate && (isStart || isStartSign)) zones.Add(DangerZone.Beam(Object.Position, WeaponParts.Unit(direction), BossParts.WidthOfCreepingBeam));
    }

    protected override void OnHit(RayHit hit) => BossParts.HurtShip(hit.Object, Get<EnemyDamage>(), 100);
}

/// <summary>A beam of the ring that goes anywhere.</summary>
public class BossLightKeeperElimination : ReflectedBeam
{
    public BossLightKeeperSurpriseAttackController? bossLightKeeperSurpriseAttackController { get; set; }

    /// <summary>
    /// Each time is read when its step begins, so call this before the warning; a change during it
    /// still reaches the burning.
    /// </summary>
    public void SetData(float warning, float beam) => (timeWarning, timeActiveLaser) = (warning, beam);

    /// <summary>
    /// The random pair is a direction from the beam's own place, not a point to hit: (3, -4)
    /// becomes the way (0.6, -0.8).
    /// </summary>
    public void Elimination_Step1() => Warn(new Vector2(Rng.Play.Range(BossArena.Left, -BossArena.Left), Rng.Play.Range(BossArena.Bottom, -BossArena.Bottom)), Elimination_Step2);

    public void Elimination_Step2() => Burn(Elimination_Step3);

    public void Elimination_Step3()
    {
        Silence();
        bossLightKeeperSurpriseAttackController?.bossLightKeeperAnimController?.HandYChangeAttack3();
        bossLightKeeperSurpriseAttackController?.tweenRotation.PlayForward();
    }

    protected override void OnHit(RayHit hit) => BossParts.HurtShip(hit.Object, null, 1000);
}

public sealed class BossW18DivineLight : BossLightKeeperDivineLight;

public sealed class BossW18Elimination : BossLightKeeperElimination;
