/*
 * Warns along a bouncing path for timeWarning seconds, then burns for timeActiveLaser. The
 * DivineLight steps set the stage, the first two also timing their successor, and OnUpdate reads
 * it to trace the path afresh. Only a burning trace that ends on something raises onHit, which
 * deals the damage.
 */
namespace Quorvel.Game.Combat;

/// <summary>A boss's beam that bounces off the walls: first its way is shown, then it burns and creeps after the ship.</summary>
public sealed class RayCastReflection : Behaviour, IWeapon
{
    /// <summary>How many straight pieces it has at most.</summary>
    public int reflections = 2;
    public float timeActiveLaser = 3;
    public float timeWarning = 1;
    public float speedRotate = 1;
    public LineDrawer lineSign = null!;
    public Vector2 direction = -Vector2.UnitY;
    public uint layerMaskReflect = 1u << BattleLayers.Wall;
    public uint layerMaskHit = 1u << BattleLayers.Player;
    public SceneObject? fx_Hit;
    public float maxLength = 10000;

    private const float Damage = 100;

    private LineDrawer _beam = null!;
    private Stage _stage;

    private enum Stage { Off, Warns, Burns }

    /// <summary>In every step in which the beam ends on something.</summary>
    public event Action<RayHit>? onHit;

    protected override void OnWake()
    {
        Object.GetOrAdd<ShownDanger>();
        _beam = Object.Need<LineDrawer>();
        // Trace adds world positions, so neither line may read them as local.
        _beam.IsLocal = lineSign.IsLocal = false;
        onHit += OnHit;
    }

    protected override void OnEnable()
    {
        _stage = Stage.Off;
        ReflectWalls.Raise();
    }

    protected override void OnUpdate()
    {
        if (Time.Delta == 0) return;
        // Closes part of the gap to the ship: 2 percent in a step of 0.02 seconds at speedRotate
        // 1. The clamp keeps a long step from overshooting.
        if (_stage == Stage.Burns && BattleTargets.Player is { } ship)
            direction = Vector2.Lerp(direction, ship.Position - Object.Position, Math.Clamp(Time.Delta * speedRotate, 0, 1));
        lineSign.Clear();
        _beam.Clear();
        fx_Hit.Show(_stage == Stage.Burns);
        if (_stage == Stage.Warns) _ = Trace(lineSign);
        else if (_stage == Stage.Burns && Trace(_beam) is { } hit) onHit?.Invoke(hit);
    }

    public void DivineLight_Step1()
    {
        if (BattleTargets.Player is { } ship) direction = ship.Position - Object.Position;
        Enter(Stage.Warns, timeWarning, DivineLight_Step2);
    }

    public void DivineLight_Step2() => Enter(Stage.Burns, timeActiveLaser, DivineLight_Step3);

    public void DivineLight_Step3() => Enter(Stage.Off, 0, null);

    public void CeaseFire() => DivineLight_Step3();

    private static void OnHit(RayHit hit) => Aircraft.Of(hit.Object)?.Hurt(Damage);

    /// <summary>
    /// Drops the previous stage's timer first, so an old wait cannot move a stopped or restarted
    /// shot onward.
    /// </summary>
    private void Enter(Stage stage, float seconds, Action? next)
    {
        StopAll();
        _stage = stage;
        _ = Delay(seconds, next);
    }

    private RayHit? Trace(LineDrawer line)
    {
        var (from, way) = (Object.Position, WeaponParts.Unit(direction));
        line.Points.Add(from);
        for (var piece = 0; piece < reflections; piece++)
        {
            if (Contacts.Ray(from, way, maxLength, layerMaskHit) is { } end)
            {
                line.Points.Add(end.Point);
                return end;
            }
            if (Contacts.Ray(from, way, maxLength, layerMaskReflect) is not { } wall) break;
            // Only the drawn corner is rounded. The next ray starts from the exact point, 0.01
            // back, so as not to begin in the wall just met; way (0.6, -0.8) on normal (0, 1)
            // leaves as (0.6, 0.8).
            line.Points.Add(new Vector2(MathF.Round(wall.Point.X, 2), MathF.Round(wall.Point.Y, 2)));
            (from, way) = (wall.Point - way * 0.01f, Vector2.Reflect(way, wall.Normal));
        }
        return null;
    }
}
