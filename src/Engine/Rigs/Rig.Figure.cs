using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Where the bones are now, and the pictures on them.</summary>
public sealed partial class Rig
{
    /// <summary>In square units; a quarter of a field of sight is half as much again.</summary>
    private const float LargeArea = 6;

    private const float SecondsBetweenLargeFlashes = 0.4f;

    private BonePose[] _pose = [];
    private Matrix3x2[] _places = [];
    private Colour[] _tints = [];
    private string[] _pictures = [];
    private SpriteInfo?[] _infos = [];
    private long _posedAt = -1;
    private double _flashEnd, _nextFlash;
    private float _flashWhiteness;

    private struct BonePose
    {
        public Vector2 Move;
        public float Turn;
        public Vector2 Scale;
    }

    /// <summary>Draws the figure once in each of these instead of plainly: holograms, ghosts.</summary>
    public Paint[] Coats { get; set; } = [];

    protected internal override float Reach => Figure.Reach * MathF.Max(MathF.Abs(Object.Scale.X), MathF.Abs(Object.Scale.Y));

    /// <summary>Turns white for a moment, as things do that were hit. Large ones do so less often: quick flashes harm.</summary>
    public void Flash(float seconds = 0.05f, float whiteness = Paint.HitWhite)
    {
        if (Time.RealNow < _nextFlash) return;
        (_flashEnd, _flashWhiteness) = (Time.RealNow + seconds, whiteness);
        if (Figure.Area * MathF.Abs(Object.Scale.X * Object.Scale.Y) > LargeArea) _nextFlash = Time.RealNow + SecondsBetweenLargeFlashes;
    }

    /// <summary>Where a bone stands in the world and how it is turned; the rig's own place when there is no such bone.</summary>
    public Vector2 PlaceOf(string bone, out float rotation)
    {
        Bend();
        for (var i = 0; i < Figure.Bones.Count; i++)
        {
            if (Figure.Bones[i].Name != bone) continue;
            var place = _places[i];
            var side = Object.ToWorld(place.Translation + new Vector2(place.M11, place.M12)) - Object.ToWorld(place.Translation);
            // The right side of what is mirrored points left.
            rotation = Angles.Of(Object.Scale.X < 0 ? -side : side);
            return Object.ToWorld(place.Translation);
        }
        rotation = Object.Rotation;
        return Object.Position;
    }

    protected internal override void Draw(DrawList list)
    {
        Bend();
        if (Coats.Length == 0) DrawParts(list, Colour.White);
        foreach (var coat in Coats) DrawParts(list, coat);
    }

    private void DrawParts(DrawList list, Paint coat)
    {
        var at = Matrix(Object.Position, Object.Rotation, Object.Scale);
        var flash = _flashEnd > Time.RealNow ? _flashWhiteness : coat.Flash;
        foreach (var index in Figure.DrawOrder)
        {
            var part = Figure.Parts[index];
            if (_pictures[index].Length == 0) continue;
            if (_infos[index] is not { } info || info.Name != _pictures[index]) _infos[index] = info = Sprites.Find(_pictures[index]);
            var size = part.Size == default ? info.Size / SpriteInfo.PixelsPerUnit : part.Size;
            var place = Matrix(part.Place, part.Turn, part.Scale) * _places[part.Bone] * at;
            var blend = coat.Blend == Blend.Add ? Blend.Add : part.Blend;
            list.Quad(info, new Placement(place), size, new(0.5f), new Paint(_tints[index] * Tint * coat.Tint, blend, flash, Hue: Hue));
        }
    }

    protected internal override void MakeRoom()
    {
        var (bones, parts) = (Figure.Bones.Count, Figure.Parts.Count);
        if (_pose.Length != bones) (_pose, _places) = (new BonePose[bones], new Matrix3x2[bones]);
        if (_tints.Length != parts) (_tints, _pictures, _infos) = (new Colour[parts], new string[parts], new SpriteInfo?[parts]);
    }

    private void Bend()
    {
        if (_posedAt == Time.Frame) return;
        _posedAt = Time.Frame;
        MakeRoom();
        var (figure, bones) = (Figure, Figure.Bones);
        Array.Fill(_pose, new BonePose { Scale = Vector2.One });
        for (var i = 0; i < _tints.Length; i++) (_tints[i], _pictures[i]) = (figure.Parts[i].Tint, figure.Parts[i].Picture);
        if (Skin.Length > 0 && figure.SkinParts.TryGetValue(Skin, out var skin))
            foreach (var (part, picture) in skin) _pictures[part] = picture;

        foreach (var play in _tracks)
        {
            if (play == null) continue;
            if (play.Before is { Clip: { } earlier } before) Apply(earlier, before.Time, 1 - play.MixShare, play.Clip);
            if (play.Clip is { } clip) Apply(clip, play.Time, play.MixShare);
        }
        for (var i = 0; i < bones.Count; i++)
        {
            var (bone, pose) = (bones[i], _pose[i]);
            var own = Matrix(bone.Place + pose.Move, bone.Turn + pose.Turn, bone.Scale * pose.Scale);
            if (i == 0 && FlipX) own *= Matrix3x2.CreateScale(-1, 1);
            _places[i] = bone.Parent < 0 ? own : own * _places[bone.Parent];
        }
    }

    /// <summary>What the next animation moves too counts in full: that one is mixed in over it. The rest would stand still and then jump home.</summary>
    private void Apply(RigClip clip, float time, float share, RigClip? next = null)
    {
        time = MathF.Min(time, clip.Seconds);
        foreach (var keys in clip.Bones)
        {
            ref var pose = ref _pose[keys.Bone];
            var after = next?.OfBone(keys.Bone) ?? default;
            if (keys.Move != null) pose.Move = Maths.Lerp(pose.Move, keys.Move.At(time), after.Move ? 1 : share);
            // The shorter way, or a bone that has spun round spins back while its animation fades.
            if (keys.Turn != null) pose.Turn += Angles.Difference(pose.Turn, keys.Turn.At(time)) * (after.Turn ? 1 : share);
            if (keys.Scale != null) pose.Scale = Maths.Lerp(pose.Scale, keys.Scale.At(time), after.Scale ? 1 : share);
        }
        foreach (var keys in clip.Parts)
        {
            var after = next?.OfPart(keys.Part) ?? default;
            if (keys.Tint != null) _tints[keys.Part] = Colour.Between(_tints[keys.Part], keys.Tint.At(time), after.Tint ? 1 : share);
            if (keys.Picture != null && (after.Picture || share > 0.5f)) _pictures[keys.Part] = keys.Picture.At(time);
        }
    }

    private static Matrix3x2 Matrix(Vector2 place, float turn, Vector2 scale)
    {
        var (sin, cos) = MathF.SinCos(turn * (MathF.PI / 180));
        return new Matrix3x2(cos * scale.X, sin * scale.X, -sin * scale.Y, cos * scale.Y, place.X, place.Y);
    }
}
