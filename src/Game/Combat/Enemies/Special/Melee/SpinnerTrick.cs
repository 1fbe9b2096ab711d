using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Charges up by time and by the hits it takes, rushes at the ship, and runs once around the whole border: two or three times in a row.</summary>
public class SpinnerTrick : EnemyTrick, IWeapon
{
    /// <summary>A rush flies so many times the distance to the ship in a second, and gains speedAdd in each step.</summary>
    public float speed = 2, speedAdd = 0.5f;

    /// <summary>The limit of that, and the units a second of a lap.</summary>
    public float speedMax = 10;
    public float numBarMax = 100, numBarAddEachTime = 20;

    /// <summary>Its resting look.</summary>
    public SceneObject? spriteChange;
    public LineDrawer? lineWarning;

    private const float NearEdge = 0.75f, SecondsBeforeEdges = 0.25f;
    private static readonly Vector2[] Clockwise = [Aiming.Corner, Aiming.Corner * new Vector2(1, -1), -Aiming.Corner, Aiming.Corner * new Vector2(-1, 1)];

    private Life _now;

    public float NumBarCurrent
    {
        get => _now.Bar;
        set
        {
            if (IsForm2) return;
            _now.Bar = value;
            if (value <= numBarMax) return;
            IsForm2 = true;
            _ = Delay(0.25f, Rush);
        }
    }

    /// <summary>The bar is full and takes no more. Clearing it lets the bar fill again.</summary>
    public bool IsForm2
    {
        get => _now.IsFull;
        set
        {
            _now.IsFull = value;
            _now.Charging?.Stop();
            if (value || !InPlay) return;
            _now.Charging = Repeat(1, Charge);
            Charge();
        }
    }

    public bool isAttackPlayer => _now.Attack is { Finished: false };

    public float LenghtPath { get; private set; }

    protected override void OnEnable()
    {
        _now = default;
        spriteChange.Show(true);
        lineWarning?.Clear();
        IsForm2 = false;
    }

    public void AttPlayerStep1(float timeLoop) => Enemy.LoopOnce(nameof(AttPlayerStep1), timeLoop, Rush);

    /// <summary>One attack, unless one is under way.</summary>
    public void Rush()
    {
        if (!isAttackPlayer && Enemy.State == EnemyState.Started) _now.Attack = Run(Attack());
    }

    public void CeaseFire()
    {
        StopAll();
        Enemy.Pose("isAttack", false);
        spriteChange.Show(true);
        lineWarning?.Clear();
    }

    /// <summary>From a place on the border through all four corners and back to it. A corner belongs to its upright side.</summary>
    public static Vector2[] Lap(Vector2 from, bool isClockwise)
    {
        var ahead = from.X >= Aiming.Corner.X ? 1 : from.X <= -Aiming.Corner.X ? 3 : from.Y > 0 ? 0 : 2;
        var (first, step) = isClockwise ? (ahead, 1) : (ahead + 3, 3);
        return [from, .. Enumerable.Range(0, 4).Select(corner => Clockwise[(first + corner * step) % 4]), from];
    }

    private void Charge() => NumBarCurrent += numBarAddEachTime;

    private IEnumerator Attack()
    {
        Enemy.StepOut();
        spriteChange.Show(false);
        Enemy.Pose("isAttack", true);
        Enemy.Body?.WindUp(1);
        yield return Wait.Seconds(1);
        var (isClockwise, rushes) = (Rng.Play.Chance(0.5f), Rng.Play.Range(2, 4));
        for (var i = 0; i < rushes && Enemy.State == EnemyState.Started; i++)
        {
            while (!LungeTurn.Take(this)) yield return null;
            yield return Dash(secondsBack: i == 0 ? 0.7f : 0.35f);
            yield return RunLap(isClockwise);
        }

        Enemy.Pose("isAttack", false);
        spriteChange.Show(true);
        Enemy.ReturnToPath();
        _now.Bar = 0;
        _ = Delay(1, () => IsForm2 = false);
    }

    private IEnumerator Dash(float secondsBack)
    {
        var way = Aiming.Way(Object.Position, Aiming.Ship);
        var dir = way * MathF.Max(1, Vector2.Distance(Object.Position, Aiming.Ship));
        lineWarning?.Span(Object.Position, Object.Position + way * View.Height);
        yield return Object.MoveTo(Object.Position - way, secondsBack).Ease(Ease.InBack);
        var pace = speed;
        for (var flown = 0f; flown < SecondsBeforeEdges || !SnapToEdge(way); flown += Time.Delta)
        {
            pace = MathF.Min(speedMax, pace + speedAdd * Time.Delta / Time.StepSeconds);
            Object.Position = Vector2.Clamp(Object.Position + dir * pace * Time.Delta, -Aiming.Corner, Aiming.Corner);
            yield return null;
        }

        // Not sooner: who sees the line go takes the way for free again.
        lineWarning?.Clear();
    }

    // Only an edge that it flies at: a slow start would stick to the one it sets out from.
    private bool SnapToEdge(Vector2 way)
    {
        var (place, edge) = (Object.Position, Aiming.Corner * new Vector2(MathF.Sign(way.X), MathF.Sign(way.Y)));
        if (way.X != 0 && MathF.Abs(edge.X - place.X) < NearEdge) place.X = edge.X;
        else if (way.Y != 0 && MathF.Abs(edge.Y - place.Y) < NearEdge) place.Y = edge.Y;
        else return false;
        Object.Position = place;
        return true;
    }

    private IEnumerator RunLap(bool isClockwise)
    {
        var lap = Lap(Object.Position, isClockwise);
        LenghtPath = lap.Zip(lap.Skip(1), Vector2.Distance).Sum();
        var toLastCorner = LenghtPath - Vector2.Distance(lap[4], lap[5]);
        var run = Object.MoveThrough(lap, LenghtPath / speedMax, PathKind.Straight).Ease(Ease.Linear);
        yield return Wait.Seconds(toLastCorner / speedMax + Rng.Play.Range(0.35f, 0.75f));
        run.Kill();
    }

    private struct Life
    {
        public float Bar;
        public bool IsFull;
        public Routine? Charging, Attack;
    }
}

public sealed class EnemySpinnerController : SpinnerTrick;

public sealed class EnemySpinnerNewTool : NewTool<SpinnerTrick>
{
    [EnemyAction] public void AttPlayerStep1(float timeLoop) => Trick.AttPlayerStep1(timeLoop);
}

/// <summary>Each hit winds the spinner up a little more.</summary>
public class EnemySpinnerCollision : SpecialCollision
{
    private SpinnerTrick Spinner => field ??= Object.Need<SpinnerTrick>();

    protected override void ShowHit()
    {
        Spinner.NumBarCurrent++;
        base.ShowHit();
    }
}

public sealed class EnemySpinnerCollisionNewTool : EnemySpinnerCollision;

/// <summary>Shows how far a spinner is charged.</summary>
public sealed class EnemySpinnerChargeState : Behaviour
{
    public Sprite gauge = null!;
    public Poses anim = null!;

    private SpinnerTrick Spinner => field ??= Object.GetInParent<SpinnerTrick>()!;

    protected override void OnUpdate()
    {
        var charge = Spinner.NumBarCurrent / Spinner.numBarMax;
        gauge.FillAmount = MathF.Min(1, charge);
        anim.SetNumber("ChargeState", charge);
    }
}
