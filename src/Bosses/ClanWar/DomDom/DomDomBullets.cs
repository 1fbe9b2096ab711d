using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A bullet that bursts into one of two patterns, either as likely.</summary>
public sealed class BossDomDomBulletMiniGun : SplittingBullet;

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
public sealed class BossDomDomLaserBullet : StreakBullet, IDanger
{
    public LineDrawer line = null!, lineStep2 = null!;
    public EdgeShape collider = null!, colliderStep2 = null!;

    /// <summary>On the head of the first leg, at the corner, and on the head of the second.</summary>
    public Particles? effectHeadStep1, effect, effectHead;
    public float timeDuration = 0.04f, timeHide = 0.04f;

    private const int PointsBeforeTail = 10;
    private const float SecondsPerPointOfStep2 = 0.04f, SecondsToEnd = 0.5f, HighestTarget = 2, HeightWithoutTarget = -4, WidthToAvoid = 0.9f;

    private readonly List<Vector2> arrPoint = new(PointCount), arrPointStep2 = new(PointCount);
    private SceneObject? player;

    /// <summary>The corner, from where the beam begins.</summary>
    private Vector2 endPos;

    protected override void OnWake() => Dangers.Join(this);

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
        effectHeadStep1.ShowAndPlay();
        yield return Draw(arrPoint, line, collider, timeDuration, PointsBeforeTail, effectHeadStep1?.Object);
        effectHeadStep1.StopAndHide();
        effect.ShowAndPlay();
        yield return DrawStep2();
    }

    private IEnumerator DrawStep2()
    {
        effectHead.ShowAndPlay();
        yield return Wait.Seconds(timeDuration);
        FindTarget();
        var way = player?.Position ?? new Vector2(0, HeightWithoutTarget);
        Trace(arrPointStep2, -way * 2 / 10);
        yield return Draw(arrPointStep2, lineStep2, colliderStep2, SecondsPerPointOfStep2, PointsBeforeTail, effectHead?.Object);
    }

    protected override IEnumerator Hide(List<Vector2> points) => points == arrPoint ? HideStep1() : HideStep2();

    private IEnumerator HideStep1()
    {
        yield return Eat(arrPoint, line, collider, timeHide);
        effect.StopAndHide();
    }

    private IEnumerator HideStep2()
    {
        yield return Eat(arrPointStep2, lineStep2, colliderStep2, timeHide);
        effectHead.StopAndHide();
        endPos = default;
        yield return Wait.Seconds(SecondsToEnd);
        this.ReleaseOwnBullet();
    }

    private void Vanish()
    {
        (endPos, player) = (default, null);
        arrPoint.Clear();
        arrPointStep2.Clear();
        Vanish(line, collider);
        Vanish(lineStep2, colliderStep2);
        effectHeadStep1.StopAndHide();
        effect.StopAndHide();
        effectHead.StopAndHide();
    }
}
