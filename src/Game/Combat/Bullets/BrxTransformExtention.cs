namespace Quorvel.Game.Combat;

/// <summary>Changes one part of an object's place and keeps the rest. Depth only orders drawing; things turn about it alone, and have no size in it.</summary>
public static partial class BrxTransformExtention
{
    public static void SetPositionX(this SceneObject thing, float x) => thing.Position = thing.Position with { X = x };

    public static void AddPosition(this SceneObject thing, float x, float y, float z = 0) =>
        (thing.Position, thing.Z) = (thing.Position + new Vector2(x, y), thing.Z + z);

    public static void ClampPositionX(this SceneObject thing, float least, float most) => thing.SetPositionX(Math.Clamp(thing.Position.X, least, most));

    public static void SetLocalPosition(this SceneObject thing, float x, float y, float z) => (thing.LocalPosition, thing.Z) = (new Vector2(x, y), z);

    public static void SetLocalScale(this SceneObject thing, float x, float y) => thing.LocalScale = new Vector2(x, y);

    public static void ResetLocalScale(this SceneObject thing) => thing.LocalScale = Vector2.One;

    public static float DistanceXY(this SceneObject thing, SceneObject other) => Vector2.Distance(thing.Position, other.Position);

    public static Vector2 GetVector2PositionXZ(this SceneObject thing) => new(thing.Position.X, thing.Z);
}
