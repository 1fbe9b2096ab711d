/*
 * Attacks in two passes over one table of lines: Act draws the table with DrawLines, Rows goes
 * through it once to flash the signs and once more to send the blades, so a blade flies exactly
 * where its sign was. Line j of a row belongs to element j, which holds both blade and sign. The
 * controller lists the announced lines for MarkDanger, while blades and signs time and clear
 * themselves.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Draws rows of lines across the screen, two of each row through the ship, and then sends its blades along them.</summary>
public sealed class EnemySlashingEyeController : EnemyTrick, IDanger
{
    /// <summary>Seconds between two rows.</summary>
    public float timeDelay = 0.5f;
    public int numberSlashing = 2, numberAction = 1;

    /// <summary>One for each line of a row.</summary>
    public EnemySlashingElement[] enemySlashingElements = [];
    public Particles effectEye = null!;
    public TweenScale[] tweenScaleChild = [];

    private const float RightmostUpright = 6, ReachOfBlade = 0.25f;

    /// <summary>
    /// A line enters when its sign flashes and leaves when its slash ends, so the wait between the
    /// two passes counts as dangerous too.
    /// </summary>
    private readonly List<Point> _announced = [];
    /// <summary>
    /// Runs on over rows and actions and counts the aimed lines too; its parity makes the other
    /// lines level or upright.
    /// </summary>
    private int _count;

    public readonly record struct Point(Vector2 startPoint, Vector2 endPoint);

    protected override void OnWake() => Dangers.Join(this);

    protected override void OnEnable()
    {
        _count = 0;
        _announced.Clear();
        foreach (var part in tweenScaleChild) part.ResetToBeginning();
    }

    /// <summary>It stays where it is from now on. Each call starts a loop of its own.</summary>
    public void StartActionLoop(float timeLoop)
    {
        _ = Run(Act());
        _ = Enemy.Every(timeLoop, () => Run(Act()));
    }

    /// <summary>It shrinks to nothing, as if the player had killed it.</summary>
    public void Dead()
    {
        foreach (var part in tweenScaleChild) part.Restart();
        _ = Delay(0.5f, () => Enemy.Die(EnemyKilledBy.Player));
    }

    public void ScaleEnemy() => effectEye.Play();

    public void MarkDanger(List<DangerZone> zones)
    {
        foreach (var line in _announced) zones.Add(new DangerZone(line.startPoint, line.endPoint, ReachOfBlade));
    }

    /// <summary>The lines of one action, by row.</summary>
    public Point[,] DrawLines()
    {
        var listPoint = new Point[numberAction, numberSlashing];
        // One pick serves all rows. The bound keeps aimed + 1 inside the row: with 5 lines aimed
        // is 0 to 3, with 2 it is 0 and both go through the ship.
        var aimed = Rng.Play.Range(0, Math.Max(1, numberSlashing - 1));
        for (var row = 0; row < numberAction; row++)
            for (var j = 0; j < numberSlashing; j++)
            {
                _count++;
                listPoint[row, j] = j == aimed || j == aimed + 1 ? Through(Aiming.Ship, isFirst: j == aimed) : Across(isLevel: _count % 2 == 0);
            }

        return listPoint;
    }

    /// <summary>
    /// Starts on the border and mirrors that point in the ship, which so lies midway. The two lines
    /// start from different sides and cross at the ship: left and right, or bottom and left if the
    /// ship is right of the centre. With the ship at (1, 2), a corner of (4, 7) and half 0.5, the
    /// first runs from (-2, -7) to (4, 11), the second from (-4, 3.5) to (6, 0.5).
    /// </summary>
    private static Point Through(Vector2 ship, bool isFirst)
    {
        var (edge, half) = (Aiming.Corner, Rng.Play.Range(0f, 1f) * (ship.Y > 0 ? 1 : -1));
        var start = isFirst && ship.X > 0 ? new Vector2(-half * edge.X, -edge.Y) : new Vector2(isFirst || ship.X > 0 ? -edge.X : edge.X, half * edge.Y);
        return new Point(start, 2 * ship - start);
    }

    private static Point Across(bool isLevel)
    {
        var (x, y) = (Aiming.Corner.X, Aiming.Corner.Y);
        return isLevel
            ? new Point(new(-x, Rng.Play.Range(-y, y)), new(x, Rng.Play.Range(-y, y)))
            : new Point(new(Rng.Play.Range(-x, RightmostUpright), y), new(Rng.Play.Range(-x, RightmostUpright), -y));
    }

    /// <summary>
    /// Takes about 2 + 2 * numberAction * timeDelay seconds, 3 with the defaults.
    /// </summary>
    private IEnumerator Act()
    {
        Enemy.M_SplineMove.Pause();
        var lines = DrawLines();
        ScaleEnemy();
        yield return Wait.Seconds(1);
        yield return Rows("isAttack1", lines, "Dangerous", (blade, line) =>
        {
            blade.sign.Show(line.startPoint, line.endPoint);
            _announced.Add(line);
        });
        yield return Rows("isAttack2", lines, "BossHadesBlade", (blade, line) =>
        {
            (blade.startPoint, blade.endPoint) = line;
            blade.SlashingBlade();
            _ = Delay(EnemySlashingElement.SecondsOfSlash, () => _announced.Remove(line));
        });
    }

    private IEnumerator Rows(string pose, Point[,] lines, string sound, Action<EnemySlashingElement, Point> each)
    {
        Enemy.Announce(0.5f, pose);
        yield return Wait.Seconds(0.5f);
        for (var row = 0; row < numberAction; row++)
        {
            Sound.Play(sound);
            // Each row uses the same elements again, so enemySlashingElements needs at least
            // numberSlashing entries.
            for (var j = 0; j < numberSlashing; j++) each(enemySlashingElements[j], lines[row, j]);
            yield return Wait.Seconds(timeDelay);
        }
    }
}

/// <summary>One blade of the eye. Its whole line hurts while it flies along it.</summary>
public sealed class EnemySlashingElement : Behaviour
{
    public EnemySlashingSignElement sign = null!;
    public EdgeShape edgeCollider = null!;
    public Trail trail = null!;

    /// <summary>The cut that it leaves while the line hurts.</summary>
    public LineDrawer cut = null!;

    internal const float SecondsOfSlash = 0.55f;
    private const float SecondsOfFlight = 0.3f, SecondsHarmless = 0.1f;

    public Vector2 startPoint { get; set; }
    public Vector2 endPoint { get; set; }

    protected override void OnEnable() => Sheathe();

    public void SlashingBlade()
    {
        // A blade still busy with the row before drops that slash, so two never move one trail and
        // collider.
        StopAll();
        _ = Run(Slash());
    }

    private IEnumerator Slash()
    {
        var line = endPoint - startPoint;
        trail.Object.Position = startPoint - line;
        trail.Object.Active = true;
        // Cleared only after the jump to the new start, or the trail would streak across from its
        // last place.
        trail.Clear();
        edgeCollider.Points = new Vector2[2];
        for (var passed = 0f; passed < SecondsOfSlash; passed += Time.Delta)
        {
            // The factor goes from -1 to 1.5: the trail enters one length before the line and ends
            // half a length past it after 0.3 seconds, then waits there while the line still
            // hurts.
            trail.Object.Position = startPoint + line * (2.5f * Ease.OutQuad.At(MathF.Min(1, passed / SecondsOfFlight)) - 1);
            (edgeCollider.Points[0], edgeCollider.Points[1]) = (Object.ToLocal(startPoint), Object.ToLocal(endPoint));
            edgeCollider.Enabled = passed >= SecondsHarmless;
            if (edgeCollider.Enabled) cut.Span(startPoint, endPoint);
            cut.SetWidth(1 - passed / SecondsOfSlash * 0.7f);
            yield return null;
        }

        Sheathe();
    }

    private void Sheathe()
    {
        (edgeCollider.Enabled, trail.Object.Active) = (false, false);
        cut.Clear();
    }
}

/// <summary>Flashes where a blade will fly.</summary>
public sealed class EnemySlashingSignElement : Behaviour
{
    private const float SecondsShown = 0.3f;

    private LineDrawer Line => field ??= Object.Need<LineDrawer>();

    protected override void OnEnable() => Line.Clear();

    public void Show(Vector2 from, Vector2 to)
    {
        // Drops the clearing still due from an earlier flash, which would cut this one short.
        StopAll();
        Line.Span(from, to);
        _ = Delay(SecondsShown, Line.Clear);
    }
}
