/*
 * Traces, draws and applies one reflecting laser. ShowAt and Hide set IsShowLaser, whose setter
 * stops the running routines and starts the charge or the fade. While it is shown, OnUpdate traces
 * the way into positions and endPointIndex, and the beams and guides are laid from these.
 * ResetDataLineLaser restores the hidden state on enabling, after a fade and on CeaseFire.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A laser that zigzags between the screen's sides: thin guides for a second, then beams that widen.</summary>
public partial class BossDevilOctopusLaserReflect : Behaviour, IWeapon
{
    /// <summary>One for each leg of its way; there are no more legs than these.</summary>
    public LineDrawer[] lines = [];
    public BossDevilOctopusLineLaser[] bossDevilOctopusLineLasers = [];
    public Particles? fx_Start;
    public Particles? hitFx;
    public uint layerMask = 1u << BattleLayers.Player;
    public float angleStartLaser;

    private const float SecondsToCharge = 1, SecondsToFade = 0.9f, EdgeMargin = 0.1f;

    /// <summary>
    /// Shared by all lasers, with the screen's centre at (0, 0): a view of 10 by 16 gives (-5, -8)
    /// and (5, 8). A change of the view's size needs a new call of CalculateCamera.
    /// </summary>
    private static Vector2 bottomLeft, topRight;

    /// <summary>
    /// The origin and then the end of each leg, so one longer than lines. It is sized in OnWake,
    /// and lines must not grow after that or Trace would write past its end.
    /// </summary>
    private Vector2[] positions = [];
    private EnemyDamage? enemyDamage;
    private Shape? lastCollider;
    private bool isShowLaser;

    public BossDevilOctopusLaserReflect() => CalculateCamera();

    /// <summary>From the second step on in which its way ends on the same shape.</summary>
    public event Action<LaserHitInfo>? onHit;

    /// <summary>The beams are out, or still fading.</summary>
    public bool isStartShootLaser { get; private set; }

    public int endPointIndex { get; private set; }

    public bool IsShowLaser
    {
        get => isShowLaser;
        set
        {
            // Comes before the test for a change, so ShowAt on a laser already shown turns it
            // without charging again.
            if (value) Object.Rotation = angleStartLaser;
            if (value == isShowLaser) return;
            isShowLaser = value;
            if (!InPlay) return;
            // Ends the opposite routine first; otherwise a beam could be widened and narrowed at
            // the same time.
            StopAll();
            _ = Run(value ? StartShootLaser() : StopShootLaser());
        }
    }

    public static void CalculateCamera() => (bottomLeft, topRight) = (new Vector2(View.Width, View.Height) / -2, new Vector2(View.Width, View.Height) / 2);

    /// <summary>
    /// The % of C# keeps the sign, hence the added turn: -120 stays -120, becomes 240 and remains
    /// 240.
    /// </summary>
    public static float Clamp0360(float angle) => (angle % 360 + 360) % 360;

    /// <summary>From a point along an angle to the first edge of the screen.</summary>
    public static Vector2 CalculateDirect(Vector2 current, float angle)
    {
        var way = Angles.Direction(angle);
        // An axis along which the way hardly moves gets MaxValue, which avoids a division by
        // almost zero and leaves the choice to the other axis. With corners at (5, 8), a start at
        // the origin and 45 degrees, the side is 7.07 away and the end 11.3, so the side wins.
        var toSide = MathF.Abs(way.X) < 1e-6f ? float.MaxValue : ((way.X > 0 ? topRight.X : bottomLeft.X) - current.X) / way.X;
        var toEnd = MathF.Abs(way.Y) < 1e-6f ? float.MaxValue : ((way.Y > 0 ? topRight.Y : bottomLeft.Y) - current.Y) / way.Y;
        // The result is an offset from current and not a place; a point already beyond the edge
        // gets length zero instead of a step backwards.
        return way * MathF.Max(0, MathF.Min(toSide, toEnd));
    }

    protected override void OnWake()
    {
        (positions, enemyDamage) = (new Vector2[lines.Length + 1], Get<EnemyDamage>());
        onHit += OnHit;
    }

    protected override void OnEnable()
    {
        if (lines.Length == 0) Log.Error($"No line renderer is set on {Object.Name}");
        ResetDataLineLaser();
    }

    protected override void OnUpdate()
    {
        if (!isShowLaser || lines.Length == 0) return;
        var hit = Trace();
        if (hit is { } met && met.Shape == lastCollider) onHit?.Invoke(new LaserHitInfo(Time.Delta, met.Point, met.Shape));
        lastCollider = hit?.Shape;
        // The beam lines stay empty during the charge, while the guides are laid and renewed from
        // the first step.
        SetPositonForLine(clear: !isStartShootLaser);
        SetPositonForLineChild(clear: false);
        ShowImpact();
    }

    public void ShowAt(float angle)
    {
        fx_Start?.Play();
        angleStartLaser = angle;
        IsShowLaser = true;
    }

    public void Hide()
    {
        fx_Start?.Stop();
        IsShowLaser = false;
    }

    public void CeaseFire()
    {
        // Unlike Hide this skips the fade. The routines must end before the reset, or they would
        // go on changing the widths.
        StopAll();
        fx_Start?.Stop();
        ResetDataLineLaser();
    }

    private void ResetDataLineLaser()
    {
        (isShowLaser, isStartShootLaser, lastCollider) = (false, false, null);
        foreach (var line in lines) line.SetWidth(0);
        SetPositonForLine(clear: true);
        SetPositonForLineChild(clear: true);
        hitFx?.Stop();
    }

    private RayHit? Trace()
    {
        var (current, angle) = (positions[0] = Object.Position, Clamp0360(Object.Rotation));
        // Counts in the property itself, so after the return endPointIndex marks the last valid
        // point. Points beyond it are left over from earlier traces and must not be drawn.
        for (endPointIndex = 1; ; endPointIndex++)
        {
            var direct = CalculateDirect(current, angle);
            var hit = Contacts.Ray(current, Angles.Direction(angle), direct.Length(), layerMask);
            positions[endPointIndex] = current = hit?.Point ?? current + direct;
            // Only the sides reflect: the way ends at a hit, at the last line, or within
            // EdgeMargin of the top or bottom.
            if (hit != null || endPointIndex == lines.Length || current.Y < bottomLeft.Y + EdgeMargin || current.Y > topRight.Y - EdgeMargin) return hit;
            // Turns the horizontal direction round and keeps the vertical one: 240 becomes -60 and
            // then 300.
            angle = Clamp0360(180 - angle);
        }
    }

    private void SetPositonForLine(bool clear)
    {
        for (var leg = 0; leg < lines.Length; leg++) Lay(lines[leg], leg, clear);
    }

    /// <summary>Where its way ends, from the first guide on.</summary>
    private void ShowImpact()
    {
        if (hitFx == null) return;
        hitFx.Object.Position = positions[endPointIndex];
        if (!hitFx.IsPlaying) hitFx.Play();
    }

    private void SetPositonForLineChild(bool clear)
    {
        for (var leg = 0; leg < bossDevilOctopusLineLasers.Length; leg++)
        {
            if (bossDevilOctopusLineLasers[leg].lineChild is not { } guide) continue;
            Lay(guide.line, leg, clear);
            if (!clear) guide.EffectLine();
        }
    }

    private int Legs => Math.Min(bossDevilOctopusLineLasers.Length, lines.Length);

    private void Lay(LineDrawer line, int leg, bool clear)
    {
        line.Clear();
        // A leg joins two neighbouring points: with endPointIndex 2, legs 0 and 1 are drawn and
        // the others stay empty.
        if (!clear && leg < endPointIndex) line.Points.AddRange(positions.AsSpan(leg, 2));
    }

    private IEnumerator StartShootLaser()
    {
        // Still true when the laser is shown again during a fade, and then the new charge would
        // already do harm.
        isStartShootLaser = false;
        SoundManager.Play("LaserCharge");
        yield return Wait.Seconds(SecondsToCharge);
        SoundManager.SoundLaser();
        isStartShootLaser = true;
        for (var leg = 0; leg < Legs; leg++) _ = Run(bossDevilOctopusLineLasers[leg].StartScaleLine(lines[leg], 1));
    }

    private IEnumerator StopShootLaser()
    {
        for (var leg = 0; leg < Legs; leg++) _ = Run(bossDevilOctopusLineLasers[leg].StartHideLine(lines[leg]));
        SetPositonForLineChild(clear: true);
        hitFx?.Stop();
        // A beam of width 1 needs ten steps of 0.08 s to vanish, about 0.8 s, so the reset comes
        // after it.
        yield return Wait.Seconds(SecondsToFade);
        ResetDataLineLaser();
    }

    private void OnHit(LaserHitInfo hit)
    {
        // Hits are reported during the charge too; this test holds back the damage until the beams
        // are out.
        if (isShowLaser && isStartShootLaser) BossParts.HurtShip(hit.collider.Object, enemyDamage, 1000);
    }

    public readonly record struct LaserHitInfo(float deltaTime, Vector2 point, Shape collider);
}
