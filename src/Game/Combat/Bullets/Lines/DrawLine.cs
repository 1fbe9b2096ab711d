using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A line that hurts: it grows along a chain of curves, is eaten from its tail, and takes its group with it.</summary>
public class DrawLine : Behaviour
{
    /// <summary>Four for the first curve, three for each further one.</summary>
    public SceneObject[] controlPoints = [];
    public LineDrawer lineRenderer = null!;
    public EdgeShape edgeCollider = null!;

    /// <summary>Rides on the tip.</summary>
    public SceneObject? effect;
    public int layerOrder;

    /// <summary>Shows the whole way for some seconds before the line grows.</summary>
    public LineDrawer? Sign;
    public float SecondsOfSign;

    /// <summary>Where the line begins; its own object stands there too.</summary>
    public SceneObject? parent;

    private const int SEGMENT_COUNT = 50;

    private readonly List<Vector2> _points = [];

    protected override void OnWake()
    {
        lineRenderer ??= Object.Need<LineDrawer>();
        (lineRenderer.Order, edgeCollider.Radius) = (layerOrder, 0.2f);
    }

    protected override void OnEnable() => Vanish();

    public virtual void StartDrawLine()
    {
        StopAll();
        Sign?.Clear();
        _ = Run(DrawCurve());
    }

    public static Vector2 CalculateCubicBezierPoint(float t, Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3)
    {
        var u = 1 - t;
        return u * u * u * p0 + 3 * u * u * t * p1 + 3 * u * t * t * p2 + t * t * t * p3;
    }

    /// <summary>The tip has arrived, and the tail begins to follow.</summary>
    protected virtual void Arrive()
    {
    }

    private IEnumerator DrawCurve()
    {
        Sample();
        lineRenderer.Clear();
        if (Sign != null)
        {
            Sign.Points.AddRange(_points);
            yield return Wait.Seconds(SecondsOfSign);
            Sign.Clear();
        }
        effect.Light();
        var rest = Wait.Seconds(0.02f);
        for (var i = 0; i < _points.Count - 1; i++)
        {
            if (i > 0) yield return rest;
            lineRenderer.Points.Add(_points[i]);
            if (effect != null) effect.LocalPosition = _points[i];
            edgeCollider.Cover(lineRenderer.Points);
            edgeCollider.Enabled = true;
        }
        Arrive();
        yield return HideLine();
    }

    private IEnumerator HideLine()
    {
        lineRenderer.Points.Add(_points[^1]);
        for (var rest = Wait.Seconds(0.005f); lineRenderer.Points.Count > 0; edgeCollider.Cover(lineRenderer.Points))
        {
            yield return rest;
            lineRenderer.Points.RemoveAt(0);
        }
        Vanish();
        Pools.Return(Object.GetInParent<BrxBullet>()?.Object ?? Object.GetInParent<DrawLineParent>()?.Object ?? Object);
    }

    // Points that make no whole curve are left out.
    private void Sample()
    {
        _points.Clear();
        _points.Add(default);
        for (var first = 0; first + 3 < controlPoints.Length; first += 3)
        {
            var curve = controlPoints.AsSpan(first, 4);
            for (var step = 2; step <= SEGMENT_COUNT; step++)
                _points.Add(
                    ConvertVector(CalculateCubicBezierPoint((float)step / SEGMENT_COUNT, curve[0].Position, curve[1].Position, curve[2].Position,
                        curve[3].Position)));
        }
    }

    private Vector2 ConvertVector(Vector2 inWorld) => (parent ?? Object).ToLocal(inWorld);

    private void Vanish()
    {
        lineRenderer.Clear();
        Sign?.Clear();
        effect.Show(false);
        edgeCollider.Enabled = false;
    }
}

/// <summary>Lines that begin together, below their boss and at the ship's height.</summary>
public sealed class DrawLineParent : Behaviour
{
    public DrawLine[] drawLines = [];

    /// <summary>What made it; how far that stands aside is added to the boss's place.</summary>
    public SceneObject? vortexParent { get; set; }

    public void StartSraw()
    {
        // What hangs under the boss has the boss's place in its own already.
        var boss = Scenes.FindTag("Boss7");
        var across = (vortexParent?.Position.X ?? 0) + (boss == null || vortexParent?.GetInParent<BaseEnemy>()?.Object == boss ? 0 : boss.Position.X);
        Object.Position = new Vector2(across, BattleTargets.Player?.Position.Y ?? 0);
        foreach (var line in drawLines) line.StartDrawLine();
    }
}
