using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A laser along the object's own right side: ends at the first thing it meets and reports it, at once and then at every interval.</summary>
public sealed class Beam : Drawable, ITinted
{
    [PictureName] public string Start = "beam_start_red";
    [PictureName] public string Middle = "beam_middle_red";
    [PictureName] public string End = "beam_end_red";

    /// <summary>On from the start; else it waits for <see cref="TurnOn"/>.</summary>
    public bool StartsOn = true;
    public float Length = 20;
    public float Width = 0.6f;

    /// <summary>The layers it meets.</summary>
    public uint Hits = Contacts.AllLayers;
    public float Interval = 0.25f;
    public Clock Clock = Clock.Game;

    /// <summary>Goes through everything and reports all of it, nearest first.</summary>
    public bool GoesThrough;

    /// <summary>Keeps pointing there; none: it follows the object's own angle.</summary>
    public SceneObject? Aim;
    public EventCalls HitSomething = new();

    [Setting] public Colour Tint { get; set; } = Colour.White;

    private readonly List<RayHit> _all = new(8);
    private float _untilReport;
    private float _opening;
    private (Vector2 From, Vector2 Way) _closes;

    /// <summary>Tells what was hit, and where. Several beams may share one handler.</summary>
    public event Action<RayHit>? Hit;

    public bool IsOn { get; private set; }

    /// <summary>Up to what it meets.</summary>
    public float ShownLength { get; private set; }

    protected internal override float Reach => Length;

    private Vector2 Way => Aim.Alive() ? Unit(Aim.Position - Object.Position) : Object.Right;

    public void TurnOn()
    {
        if (IsOn) return;
        (IsOn, _untilReport, _opening, ShownLength) = (true, 0, 0, Length);
    }

    /// <summary>Harmless at once; what is seen of it takes a moment to close, and stays where it burnt even if its gun is put back meanwhile.</summary>
    public void TurnOff()
    {
        if (IsOn) (IsOn, _closes) = (false, (Object.Position, Way));
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        (IsOn, _opening) = (false, 0);
        if (StartsOn) TurnOn();
    }

    protected override void OnUpdate()
    {
        const float secondsToOpen = 0.08f, secondsToClose = 0.12f;
        var passed = Clock.Delta;
        if (passed == 0) return;
        _opening = Math.Clamp(_opening + (IsOn ? passed / secondsToOpen : -passed / secondsToClose), 0, 1);
        if (!IsOn) return;
        var first = GoesThrough ? null : Contacts.Ray(Object.Position, Way, Length, Hits);
        ShownLength = first?.Distance ?? Length;
        _untilReport -= passed;
        if (_untilReport > 1e-4f) return;
        if (GoesThrough) ReportAll();
        else if (first is { } hit) Report(hit);
    }

    protected internal override void Draw(DrawList list)
    {
        if (_opening <= 0) return;
        var flicker = 1 + 0.08f * MathF.Sin((float)(Time.Now * 55 % MathF.Tau));
        var ((from, way), width) = (IsOn ? (Object.Position, Way) : _closes, Width * _opening * flicker * MathF.Abs(Object.Scale.X));
        Span<Vector2> ends = [from, from + way * ShownLength];
        list.Band(Sprites.Find(Middle), ends, new BandLook(width, width, Tint, Tint, Blend.Add));
        list.Quad(Sprites.Find(Start), new Placement(from, 0, Vector2.One), new Vector2(width * 1.7f), new(0.5f, 0.5f), new Paint(Tint, Blend.Add));
        if (ShownLength < Length || !GoesThrough)
            list.Quad(Sprites.Find(End), new Placement(ends[1], (float)(Time.Now * 240 % 360), Vector2.One), new Vector2(width * 2.2f), new(0.5f, 0.5f),
                new Paint(Tint, Blend.Add));
    }

    private void ReportAll()
    {
        Contacts.RayAll(Object.Position, Way, Length, _all, Hits);
        for (var i = 0; i < _all.Count; i++)
            if (IsOn && InPlay && _all[i].Shape.InPlay) Report(_all[i]);
    }

    private void Report(RayHit hit)
    {
        _untilReport = Interval;
        Hit?.Invoke(hit);
        HitSomething.Invoke();
    }

    private static Vector2 Unit(Vector2 way) => way == default ? Vector2.UnitY : Vector2.Normalize(way);
}
