using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Lightning from its object to another; keeps the last place of an end that left play.</summary>
public sealed class Bolt : Drawable, ITinted
{
    private const int Joints = 12;

    [PictureName] public string Picture = "bolt";

    /// <summary>Where it comes from; none: its own object.</summary>
    public SceneObject? From;
    public SceneObject? To;
    public float Width = 0.35f;

    /// <summary>How far it strays, in shares of its length.</summary>
    public float Wildness = 0.09f;

    /// <summary>Goes back to its pool after so long; 0 stays.</summary>
    public float Seconds = 0.3f;

    [Setting] public Colour Tint { get; set; } = Colour.White;

    private readonly Vector2[] _points = new Vector2[Joints];
    private readonly float[] _strays = new float[Joints];
    private Life _life;

    /// <summary>Sets both ends and begins anew. One that has left play already is struck where it was.</summary>
    public void Strike(SceneObject? from, SceneObject? to)
    {
        (From, To) = (from, to);
        _life = NewLife() with { Start = (from ?? Object).Position, End = (to ?? Object).Position };
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        _life = NewLife();
    }

    protected override void OnUpdate()
    {
        const float secondsPerShape = 0.04f;
        Follow();
        _life.Age += Time.Delta;
        _life.ShapeAge -= Time.Delta;
        if (_life.ShapeAge <= 0)
        {
            _life.ShapeAge = secondsPerShape;
            for (var i = 1; i < Joints - 1; i++) _strays[i] = Rng.Looks.Range(-1f, 1f);
        }
        if (Seconds > 0 && _life.Age >= Seconds) Pools.Return(Object);
    }

    protected internal override void Draw(DrawList list)
    {
        var way = _life.End - _life.Start;
        if (way.LengthSquared() < 1e-4f) return;
        var side = new Vector2(-way.Y, way.X) * Wildness;
        for (var i = 0; i < Joints; i++) _points[i] = _life.Start + way * (i / (Joints - 1f)) + side * _strays[i];
        var fade = Seconds > 0 ? MathF.Min(1, (Seconds - _life.Age) / Seconds * 2) : 1;
        var colour = Tint.WithAlpha(Tint.A * MathF.Max(0, fade));
        list.Band(Sprites.Find(Picture), _points, new BandLook(Width, Width, colour, colour, Blend.Add));
        list.Quad(Sprites.Find("glow"), new Placement(_life.End, 0, Vector2.One), new Vector2(Width * 3), new(0.5f, 0.5f), new Paint(colour, Blend.Add));
    }

    private void Follow()
    {
        var from = From ?? Object;
        if (IsSame(from, _life.NumberOfFrom)) _life.Start = from.Position;
        if (To != null && IsSame(To, _life.NumberOfTo)) _life.End = To.Position;
    }

    private Life NewLife() =>
        new() { Start = Object.Position, End = Object.Position, NumberOfFrom = (From ?? Object).LifeNumber, NumberOfTo = To?.LifeNumber ?? 0 };

    // An enemy that the bolt kills may come back elsewhere while it is still seen.
    private static bool IsSame(SceneObject end, int life) => end is { Destroyed: false, ActiveInTree: true } && end.LifeNumber == life;

    private struct Life
    {
        public Vector2 Start;
        public Vector2 End;
        public float Age;
        public float ShapeAge;
        public int NumberOfFrom;
        public int NumberOfTo;
    }
}
