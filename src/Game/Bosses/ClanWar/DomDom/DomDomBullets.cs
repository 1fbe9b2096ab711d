using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A bullet that bursts into one of two patterns, either as likely.</summary>
public sealed class BossDomDomBulletMiniGun : SplittingBullet
{
    protected override int Choose() => Rng.Play.Range(0, 2);
}

/// <summary>A ball of plasma that begins to fire on its way, again and again.</summary>
public sealed class BossDomDomChuaGunPlasma : Behaviour
{
    public BrxShotCtrl? gun;

    private const float SecondsToFire = 2.5f;

    protected override void OnEnable()
    {
        gun?.m_loop = true;
        this.After(SecondsToFire, plasma =>
        {
            if (plasma.gun is { InPlay: true }) plasma.gun.StartIfIdle();
        });
    }
}

/// <summary>
/// A beam that runs down to a corner, and from there after the ship. Each leg is a streak: it grows at its head while its tail is eaten.
/// The gun turns it, so what is up for its points is down on the screen.
/// </summary>
public sealed class BossDomDomLaserBullet : Behaviour, IDanger
{
    public LineDrawer line = null!, lineStep2 = null!;
    public EdgeShape collider = null!, colliderStep2 = null!;

    /// <summary>On the head of the first leg, at the corner, and on the head of the second.</summary>
    public Particles? effectHeadStep1, effect, effectHead;
    public float timeDuration = 0.04f, timeHide = 0.04f;

    private const int PointCount = 16, PointsBeforeTail = 10;
    private const float SecondsPerPointOfStep2 = 0.04f, SecondsToEnd = 0.5f, Radius = 0.2f, HighestTarget = 2, HeightWithoutTarget = -4, WidthToAvoid = 0.9f;

    private readonly List<Vector2> arrPoint = new(PointCount), arrPointStep2 = new(PointCount);
    private SceneObject? player;

    /// <summary>The corner, from where the beam begins.</summary>
    private Vector2 endPos;

    protected override void OnWake()
    {
        (collider.Radius, colliderStep2.Radius) = (Radius, Radius);
        Dangers.Join(this);
    }

    protected override void OnEnable()
    {
        Vanish();
        _ = Run(DrawStep1());
    }

    protected override void OnDisable() => Vanish();

    public void MarkDanger(List<DangerZone> zones)
    {
        if (endPos == default) return;
        var corner = lineStep2.Object.Position;
        zones.Add(DangerZone.Beam(Object.Position, -Vector2.UnitY, WidthToAvoid, -endPos.Y));
        if (BattleTargets.Player is { } ship) zones.Add(DangerZone.Beam(corner, Vector2.Normalize(ship.Position + new Vector2(0, -0.01f)), WidthToAvoid));
    }

    private void FindTarget() => player = player.IsInPlay() ? player : BattleTargets.Player;

    private IEnumerator DrawStep1()
    {
        // The gun turns and places it in this same step.
        yield return null;
        FindTarget();
        var height = player?.Position.Y ?? HeightWithoutTarget;
        endPos = new Vector2(0, height > HighestTarget ? HeightWithoutTarget : height);
        lineStep2.Object.Position = Object.Position + endPos;
        Trace(arrPoint, -endPos / PointCount);
        yield return Draw(arrPoint, line, collider, effectHeadStep1, timeDuration, isStep1: true);
        effectHeadStep1.StopAndHide();
        effect.ShowAndPlay();
        yield return DrawStep2();
    }

    private IEnumerator DrawStep2()
    {
        yield return Wait.Seconds(timeDuration);
        FindTarget();
        var way = player?.Position ?? new Vector2(0, HeightWithoutTarget);
        Trace(arrPointStep2, -way * 2 / 10);
        yield return Draw(arrPointStep2, lineStep2, colliderStep2, effectHead, SecondsPerPointOfStep2, isStep1: false);
    }

    private IEnumerator HideStep1()
    {
        yield return Eat(arrPoint, line, collider);
        effect.StopAndHide();
    }

    private IEnumerator HideStep2()
    {
        yield return Eat(arrPointStep2, lineStep2, colliderStep2);
        effectHead.StopAndHide();
        endPos = default;
        yield return Wait.Seconds(SecondsToEnd);
        this.ReleaseOwnBullet();
    }

    private static void Trace(List<Vector2> points, Vector2 step)
    {
        points.Clear();
        for (var i = 0; i < PointCount; i++) points.Add(step * i);
    }

    // The tail eats the same points, so the head stops before the end.
    private IEnumerator Draw(List<Vector2> points, LineDrawer shown, EdgeShape shape, Particles? head, float seconds, bool isStep1)
    {
        shown.Clear();
        shown.Points.Add(points[0]);
        head.ShowAndPlay();
        for (var i = 1; i < points.Count - 1; i++)
        {
            yield return Wait.Seconds(seconds);
            if (i >= points.Count) break;
            shown.Points.Add(points[i]);
            head?.Object.LocalPosition = points[i];
            shape.Cover(shown.Points);
            shape.Enabled = true;
            if (i == PointsBeforeTail) _ = Run(isStep1 ? HideStep1() : HideStep2());
        }
    }

    private IEnumerator Eat(List<Vector2> points, LineDrawer shown, EdgeShape shape)
    {
        while (points.Count > 0)
        {
            yield return Wait.Seconds(timeHide);
            points.RemoveAt(0);
            shown.Clear();
            shown.Points.AddRange(points);
            shape.Cover(shown.Points);
        }
        shape.Enabled = false;
    }

    private void Vanish()
    {
        (endPos, player) = (default, null);
        arrPoint.Clear();
        arrPointStep2.Clear();
        line.Clear();
        lineStep2.Clear();
        (collider.Enabled, colliderStep2.Enabled) = (false, false);
        effectHeadStep1.StopAndHide();
        effect.StopAndHide();
        effectHead.StopAndHide();
    }
}
