using System.Numerics;

namespace Quorvel.Engine;

public sealed partial class Particles
{
    private struct Particle
    {
        public Vector2 Place;
        public Vector2 Speed;
        public float Born;
        public float End;
        public float Size;
        public float StartTurn;
        public float Turn;
        public int Picture;
    }

    protected internal override void Draw(DrawList list)
    {
        var at = IsLocal ? (Placement)Object : new Placement(default, 0, Vector2.One);
        for (var i = 0; i < _count; i++)
        {
            var quads = list.QuadCount;
            Draw(list, at, _particles[(_first + i) % _particles.Length]);
            if (list.QuadCount > quads) list.NamePart(_added - _count + i);
        }
    }

    private void Draw(DrawList list, in Placement at, in Particle particle)
    {
        var age = _now - particle.Born;
        var share = age / (particle.End - particle.Born);
        if (share is < 0 or >= 1) return;
        // With drag the speed dies away, so the way is the integral of e^-kt.
        var slowed = Drag > 0 ? (1 - MathF.Exp(-Drag * age)) / Drag : age;
        var place = particle.Place + particle.Speed * slowed + Gravity * (age * age / 2);
        var size = new Vector2(particle.Size * Between(Sizes, share));
        var turn = particle.StartTurn + particle.Turn * age;
        if (FacesFlight)
        {
            var speed = particle.Speed * (Drag > 0 ? MathF.Exp(-Drag * age) : 1) + Gravity * age;
            turn = Angles.Of(speed) - 90;
            size.Y *= 1 + speed.Length() * Stretch;
        }
        var own = new Placement(at.At(place), turn + (IsLocal ? Object.Rotation : 0), IsLocal ? Object.Scale : Vector2.One);
        list.Quad(_pictures[particle.Picture], own, size, new(0.5f, 0.5f), new Paint(Between(Colours, share) * Tint, Blend));
    }

    private void Add(float born)
    {
        if (_count == _particles.Length)
        {
            // Full: the oldest makes room.
            _first = (_first + 1) % _particles.Length;
            _count--;
        }
        _added++;
        var rng = Rng.Looks;
        var (away, wide) = (Radius > 0 ? Angles.Direction(rng.Range(0f, 360f)) * (Radius * MathF.Sqrt(rng.Range(0f, 1f))) : default, Box / 2);
        if (Box != default) away += new Vector2(rng.Range(-wide.X, wide.X), rng.Range(-wide.Y, wide.Y));
        var scale = IsLocal ? 1 : MathF.Abs(Object.Scale.X);
        var speed = Angles.Direction(Direction.Pick(rng) + (IsLocal ? 0 : Object.Rotation)) * (Speed.Pick(rng) * scale);
        _particles[(_first + _count++) % _particles.Length] = new Particle
        {
            Place = IsLocal ? away : Object.ToWorld(away), Speed = speed, Born = born, End = born + MathF.Max(0.01f, Life.Pick(rng)),
            Size = Size.Pick(rng) * scale, StartTurn = StartTurn.Pick(rng), Turn = Turn.Pick(rng), Picture = rng.Range(0, _pictures.Length),
        };
    }

    private static float Between(float[] values, float share)
    {
        if (values.Length == 1) return values[0];
        var at = share * (values.Length - 1);
        return Maths.Lerp(values[(int)at], values[(int)at + 1], at - (int)at);
    }

    private static Colour Between(Colour[] values, float share)
    {
        if (values.Length == 1) return values[0];
        var at = share * (values.Length - 1);
        return Colour.Between(values[(int)at], values[(int)at + 1], at - (int)at);
    }
}
