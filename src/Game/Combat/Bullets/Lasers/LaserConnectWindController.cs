/*
 * Stretches a line and its edge collider between the two objects in transWind. ShotLaser opens it
 * and sets a timer for EndLaser, which only switches the collider off. OnLateUpdate reads that
 * switch as the direction of the width, follows the ends while anything is open, and hides the
 * line once the width is 0.
 */
namespace Quorvel.Game.Combat;

/// <summary>A deadly line between two things that move.</summary>
public sealed class LaserConnectWindController : Behaviour, IWeapon
{
    public LineDrawer lineRenderer = null!;
    public EdgeShape colliderLaser = null!;
    public Poses? anim;
    public SceneObject[] transWind = [];

    private Routine? _end;
    private float _width;
    private float _opening;

    protected override void OnWake()
    {
        Object.GetOrAdd<ShownDanger>();
        // Both point lists get their two entries here because Follow writes them by index.
        colliderLaser.Points = new Vector2[2];
        lineRenderer.Points = [default, default];
        _width = lineRenderer.StartWidth;
    }

    protected override void OnEnable()
    {
        Show(false);
        _opening = 0;
    }

    public void ShotLaser(float timeDuration)
    {
        if (transWind.Length != 2) return;
        StartLaser();
        // Without this, the timer of an earlier shot would end the new one too soon.
        _end?.Stop();
        _end = Delay(timeDuration, EndLaser);
    }

    public void StartLaser()
    {
        // Comes before Widen, which opens or closes according to whether the collider is enabled.
        Show(true);
        Widen();
        Follow();
    }

    /// <summary>Harmless at once; what is seen of it takes a moment to close.</summary>
    public void EndLaser() => colliderLaser.Enabled = false;

    public void CeaseFire() => EndLaser();

    protected override void OnLateUpdate()
    {
        if (!lineRenderer.Enabled) return;
        Widen();
        if (_opening > 0) Follow();
        else Show(false);
    }

    private void Widen()
    {
        _opening = WeaponParts.Opening(_opening, colliderLaser.Enabled);
        lineRenderer.SetWidth(_width * _opening);
    }

    private void Follow()
    {
        // The ends are stored in this object's own space, so they must be worked out anew whenever
        // it or either end moves.
        for (var end = 0; end < 2; end++)
            colliderLaser.Points[end] = lineRenderer.Points[end] = Object.ToLocal(transWind[end].Position);
    }

    private void Show(bool shown)
    {
        (lineRenderer.Enabled, colliderLaser.Enabled) = (shown, shown);
        if (anim != null) anim.Enabled = shown;
    }
}
