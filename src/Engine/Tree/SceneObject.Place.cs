/*
 * Keeps an object's place relative to its parent and works out the world place only when asked.
 * Setters store local values and call Soil, which marks this object and those below as outdated.
 * The world getters, ToWorld and ToLocal call Clean first if needed, and Clean pulls fresh values
 * from the parent, up to the root if necessary. World setters convert to local values through the
 * parent and so end in the same path.
 */
using System.Numerics;

namespace Quorvel.Engine;

public sealed partial class SceneObject
{
    private Vector2 _position;
    private Vector2 _scale = Vector2.One;
    private float _rotation;
    private Vector2 _worldPosition;
    private Vector2 _worldScale = Vector2.One;
    private float _worldRotation;
    private bool _soiled = true;

    /// <summary>Orders drawing among things of the same sorting order; it moves nothing.</summary>
    public float Z;

    public Vector2 LocalPosition
    {
        get => _position;
        set
        {
            _position = value;
            Soil();
        }
    }

    /// <summary>Degrees, counter-clockwise; may run past 360.</summary>
    public float LocalRotation
    {
        get => _rotation;
        set
        {
            _rotation = value;
            Soil();
        }
    }

    public Vector2 LocalScale
    {
        get => _scale;
        set
        {
            _scale = value;
            Soil();
        }
    }

    public Vector2 Position
    {
        get
        {
            if (_soiled) Clean();
            return _worldPosition;
        }
        set => LocalPosition = Parent == null ? value : Parent.ToLocal(value);
    }

    public float Rotation
    {
        get
        {
            if (_soiled) Clean();
            return _worldRotation;
        }
        // Undoes what Clean does. Under a mirrored parent at 30 degrees, a local 10 gives 30 - 10
        // = 20 in the world, and setting 20 gives back 30 - 20 = 10.
        set => LocalRotation = Parent == null ? value : Parent.Mirrored ? Parent.Rotation - value : value - Parent.Rotation;
    }

    public Vector2 Scale
    {
        get
        {
            if (_soiled) Clean();
            return _worldScale;
        }
        set => LocalScale = Parent == null ? value : Divide(value, Parent.Scale);
    }

    /// <summary>The direction its top points to.</summary>
    public Vector2 Up => Angles.Direction(Rotation + 90);

    /// <summary>The direction its right side points to.</summary>
    public Vector2 Right => Angles.Direction(Rotation);

    /// <summary>
    /// Only one negative axis mirrors: (-2, 3) gives -6, while (-2, -3) gives 6 and amounts to a
    /// half turn.
    /// </summary>
    private bool Mirrored => Scale.X * Scale.Y < 0;

    /// <summary>A place given in this object's own space, in the world.</summary>
    public Vector2 ToWorld(Vector2 local)
    {
        if (_soiled) Clean();
        var scaled = local * _worldScale;
        return _worldPosition + (_worldRotation == 0 ? scaled : Angles.Turn(scaled, _worldRotation));
    }

    /// <summary>A place in the world, in this object's own space.</summary>
    public Vector2 ToLocal(Vector2 world)
    {
        if (_soiled) Clean();
        var moved = world - _worldPosition;
        // The steps of ToWorld undone in reverse order: move, turn, then scale.
        return Divide(_worldRotation == 0 ? moved : Angles.Turn(moved, -_worldRotation), _worldScale);
    }

    private void Soil()
    {
        // Stopping here relies on a rule: below an outdated object everything is outdated too. It
        // holds because cleaning a child cleans its parents first.
        if (_soiled) return;
        _soiled = true;
        for (var i = 0; i < _children.Count; i++) _children[i].Soil();
    }

    private void Clean()
    {
        _soiled = false;
        if (Parent == null)
        {
            (_worldPosition, _worldRotation, _worldScale) = (_position, _rotation, _scale);
            return;
        }
        // Must come first: ToWorld cleans the parent, so its world fields can be read directly
        // below.
        _worldPosition = Parent.ToWorld(_position);
        _worldRotation = Parent.Mirrored ? Parent._worldRotation - _rotation : Parent._worldRotation + _rotation;
        _worldScale = Parent._worldScale * _scale;
    }

    /// <summary>
    /// An axis scaled to zero has no inverse; it yields 0 here instead of infinity or NaN, which
    /// would spread to the children.
    /// </summary>
    private static Vector2 Divide(Vector2 a, Vector2 b) => new(b.X == 0 ? 0 : a.X / b.X, b.Y == 0 ? 0 : a.Y / b.Y);
}
