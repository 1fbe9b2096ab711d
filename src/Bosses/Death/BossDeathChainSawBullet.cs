using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Flies to an edge, laps the screen once while its gun fires, and leaves where the lap began.</summary>
public sealed class BossDeathChainSawBullet : Behaviour
{
    /// <summary>Times its distance from the point that it flies away from.</summary>
    public float speed = 2;

    /// <summary>It flies away from one of the first two; without any, from a point at the top.</summary>
    public Vector2[] listPointStart = [];
    public BrxShotCtrl? gun;
    public float timeRun = 7;

    private const float NearEdge = 0.5f, Outside = 5;

    private Body rigid = null!;
    private readonly Vector2[] _lap = new Vector2[6];
    private bool isAttackPlayer;

    private enum Edge { Right, Bottom, Left, Top }

    protected override void OnWake() => rigid = Object.Need<Body>();

    protected override void OnEnable()
    {
        isAttackPlayer = false;
        AttackPlayer();
    }

    public void AttackPlayer()
    {
        if (isAttackPlayer) return;
        isAttackPlayer = true;
        var side = Rng.Play.Range(0, 10) % 2;
        _ = Run(Attack(listPointStart.Length >= 2 ? listPointStart[side] : new Vector2(side == 0 ? -2 : 2, ScreenAnchors.TopRight.Y)));
    }

    /// <summary>Its own place, the four corners one way round or the other, and its own place again. The next call writes over it.</summary>
    public Vector2[] GetPointPath()
    {
        // Clockwise; each edge lies between the corner of its number and the next.
        ReadOnlySpan<Vector2> corners = [ScreenAnchors.TopRight, ScreenAnchors.BottomRight, ScreenAnchors.BottomRight * new Vector2(-1, 1),
            ScreenAnchors.TopLeft];
        var place = Object.Position;
        var isBetween = place.Y > corners[2].Y && place.Y < corners[0].Y;
        var edge = isBetween && place.X > 0 ? Edge.Right : isBetween && place.X < 0 ? Edge.Left
            : place.Y < 0 && place.X > corners[2].X && place.X < corners[0].X ? Edge.Bottom : Edge.Top;
        var isClockwise = (Rng.Play.Range(0, 6) % 2 == 1) != (edge == Edge.Left);
        for (var i = 0; i < 4; i++) _lap[1 + i] = corners[((int)edge + (isClockwise ? 1 + i : 4 - i)) % 4];
        _lap[0] = _lap[^1] = place;
        return _lap;
    }

    public void ShootBullet(int index)
    {
        if (index == 0 && InPlay) gun?.StartIfIdle();
    }

    private static (Vector2 OnEdge, Vector2 Exit)? EdgeAt(Vector2 place)
    {
        var (right, bottom, top) = (ScreenAnchors.BottomRight.X, ScreenAnchors.BottomRight.Y, ScreenAnchors.TopLeft.Y);
        return place.X > right - NearEdge ? (place with { X = right }, new Vector2(right + Outside, 0))
            : place.X < NearEdge - right ? (place with { X = -right }, new Vector2(-right - Outside, 0))
            : place.Y < bottom + NearEdge ? (place with { Y = bottom }, new Vector2(0, bottom - Outside))
            : place.Y > top - NearEdge ? (place with { Y = top }, new Vector2(0, top + Outside))
            : null;
    }

    private IEnumerator Attack(Vector2 pointStart)
    {
        var (away, distance) = (BossAim.Way(pointStart, Object.Position), Vector2.Distance(pointStart, Object.Position));
        yield return Object.MoveTo(Object.Position + away, 0.5f);
        rigid.Velocity = away * (distance * speed);
        yield return Wait.Seconds(0.25f);
        while (EdgeAt(Object.Position) == null) yield return null;
        var (onEdge, exit) = EdgeAt(Object.Position)!.Value;
        (rigid.Velocity, Object.Position) = (Vector2.Zero, onEdge);
        ShootBullet(0);
        yield return Object.MoveThrough(GetPointPath(), timeRun, PathKind.Straight).Ease(Ease.Linear);
        gun?.CeaseFire();
        yield return Object.MoveTo(exit, 0.75f);
        Object.PutAway();
    }
}
