using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A boss that counts its arrow's passes and comes back after the last.</summary>
public interface IArrowBoss
{
    int dem { get; set; }

    void CheckEndOverride(int passes);

    IEnumerator EndOverride();
}

/// <summary>A boss's arrow: draws a line across the ship, flies along it and sows bullets; at last it sweeps up the middle.</summary>
public sealed class ArrowBullet : Behaviour
{
    public BrxShotCtrl? gun;
    public BrxShotCtrl? gunEndAction;

    /// <summary>From the end of the sweep until the boss comes back.</summary>
    public float timeActive;
    public Particles? effect;

    /// <summary>A thin trace of the line, which itself is gone before the arrow comes.</summary>
    public LineDrawer? Lane;

    private const float LineWidth = 0.5f;
    private const int Points = 15;
    private const int PointOfEntry = 2;
    private const int StepsToShip = 5;

    private static readonly Vector2[] Sweep = [new(0, -10), new(0, 0), new(0, 10)];

    private readonly Vector2[] _points = new Vector2[Points];
    private Vector2[] _entries = [];
    private Vector2 _size;
    private LineDrawer _line = null!;

    /// <summary>Who hears of its passes; unless set, the boss tagged "Boss8".</summary>
    public IArrowBoss? bossObj { get; set; }

    protected override void OnWake()
    {
        static float Any(float from, float to) => Rng.Play.Range(from, to);
        (_size, _line) = (Object.LocalScale, Object.Need<LineDrawer>());
        _entries =
        [
            new(Any(-3.5f, 0), 5), new(-3.5f, Any(2, 5)), new(3.5f, Any(2, 5)), new(Any(0, 3.5f), 5),
            new(Any(-3.5f, 0), -5), new(-3.5f, Any(-5, -2)), new(Any(0, 3.5f), -5), new(3.5f, Any(-5, -2)),
        ];
    }

    // One that was called off in the midst of its warning must not bring that along.
    protected override void OnDisable()
    {
        _line.Clear();
        Lane?.Clear();
    }

    protected override void OnStart() => bossObj ??= Scenes.FindTag("Boss8")?.Get<IArrowBoss>();

    public void StartAttackFollowPlayer(float moveDuration) => Run(AttackFlowPlayer(moveDuration));

    public void ActionEnd() => Run(ScaleLine1(LineWidth));

    public void TurnBackPosition(Vector2 position)
    {
        effect?.Stop();
        Object.Position = position;
    }

    private IEnumerator AttackFlowPlayer(float moveDuration)
    {
        // Between two ships it takes the place where the next one comes in, or its boss would wait for ever.
        var ship = BattleTargets.Player?.Position ?? new Vector2(0, -5.5f);
        var entry = _entries[(ship.Y > 0 ? 4 : 0) + (ship.X > 0 ? 0 : 2) + Rng.Play.Range(0, 2)];
        for (var i = 0; i < Points; i++) _points[i] = entry + (ship - entry) / StepsToShip * (i - PointOfEntry);
        yield return DrawLine(_points, LineWidth, 0.01f);
        _ = Run(ShrinkLine(LineWidth));
        yield return Wait.Seconds(0.7f);
        yield return Fly(_points, moveDuration, gun, PointOfEntry, Points - 1);
        yield return Wait.Seconds(0.15f);
        Object.LocalScale = default;
        bossObj?.CheckEndOverride(++bossObj.dem);
    }

    private IEnumerator ScaleLine1(float width)
    {
        yield return DrawLine(Sweep, width, 0.02f);
        yield return ShrinkLine(width);
        yield return Fly(Sweep, 1, gunEndAction, 1, 1);
        effect?.Stop();
        Object.LocalScale = default;
        if (bossObj != null) yield return ResumeActionBoss(bossObj, timeActive);
    }

    private static IEnumerator ResumeActionBoss(IArrowBoss boss, float seconds)
    {
        yield return Wait.Seconds(seconds);
        yield return boss.EndOverride();
    }

    private IEnumerator DrawLine(Vector2[] points, float width, float secondsPerPoint)
    {
        _line.Clear();
        _line.SetWidth(width);
        foreach (var point in points)
        {
            yield return Wait.Seconds(secondsPerPoint);
            _line.Points.Add(point);
        }
        Lane?.Clear();
        Lane?.Points.AddRange(points);
    }

    private IEnumerator ShrinkLine(float width)
    {
        for (var rest = Wait.Seconds(0.02f); width > 0.001f; _line.SetWidth(width -= 0.02f)) yield return rest;
        _line.Clear();
    }

    // The points lie evenly on a straight line.
    private IEnumerator Fly(Vector2[] points, float seconds, BrxShotCtrl? sower, int nextShot, int lastShot)
    {
        (Object.Position, Object.LocalScale) = (points[0], _size);
        Object.Rotation = HelperWexopp.RotateLookAt(points[^1] - points[0]);
        effect?.Play();
        for (var share = 0f; share < 1;)
        {
            yield return null;
            share = seconds > 0 ? MathF.Min(1, share + Time.Delta / seconds) : 1;
            var way = Ease.OutQuad.At(share);
            for (; nextShot <= lastShot && way * (points.Length - 1) >= nextShot; nextShot++)
            {
                Object.Position = points[nextShot];
                sower?.StartIfIdle();
            }
            Object.Position = Maths.Lerp(points[0], points[^1], way);
        }
        Lane?.Clear();
    }
}
