/*
 * Takes bullets out of play by template or all at once, moves, turns, sizes and compares scene
 * objects, and stops or restarts the bullets' clock. The helpers for place treat depth as a single
 * Z beside a flat Position or LocalPosition, so world and local forms write the same Z. The
 * direction checks end in LiesToward, which, like Distance and HasChanged, joins place and depth
 * through InSpace. The change checks share the memory in LastSeen, so asking is also a write: one
 * caller's question resets the answer for the next.
 */
using System.Runtime.CompilerServices;

namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BrxObjectPool
{
    /// <summary>Destroys every bullet of a template, in flight or at rest.</summary>
    public void RemovePool(SceneObject? template)
    {
        if (template == null) return;
        // Bullets in flight must be released first, so that they are at rest when the resting ones
        // are destroyed. The list is a copy made by ToList, so releasing bullets does not disturb
        // the loop over it.
        GetActiveBulletsList(template)?.ForEach(bullet => bullet.Release());
        Bullets.DestroyResting(template);
    }

    /// <summary>None when no bullet of that template is in play.</summary>
    public List<BrxBullet>? GetActiveBulletsList(SceneObject? template)
    {
        // The answer is null, not an empty list, when the manager or the template is missing or
        // nothing matches, so callers test for null. The result is a snapshot: bullets fired later
        // do not join it.
        var found = BrxBulletManager.instance?.Bullets.Where(bullet => bullet.Template == template && bullet.isActive).ToList();
        return template != null && found is { Count: > 0 } ? found : null;
    }

    /// <summary>
    /// Needs a living BrxBulletManager, as the instance is used without a null check.
    /// </summary>
    public void ReleaseAllBullet(bool destroy = false)
    {
        var flying = BrxBulletManager.instance!.Bullets;
        // Walks from the end, so that a bullet leaving the list does not shift those still to be
        // visited. One release may shorten the list by more than one, hence the second test of the
        // index before it is used.
        for (var i = flying.Count - 1; i >= 0; i--)
            if (i < flying.Count) ReleaseBullet(flying[i], destroy);
    }

    /// <summary>The one way out of play. Missing, resting and destroyed bullets are ignored.</summary>
    public void ReleaseBullet(BrxBullet? bullet, bool destroy = false) => PutAway(bullet, destroy);
}

public static partial class BrxTransformExtention
{
    /// <summary>
    /// The vector is a value, so a copy with the new Y is put back whole; X and depth stay as they
    /// were.
    /// </summary>
    public static void SetPositionY(this SceneObject thing, float y) => thing.Position = thing.Position with { Y = y };

    public static void SetPositionZ(this SceneObject thing, float z) => thing.Z = z;

    public static void AddPositionX(this SceneObject thing, float x) => thing.AddPosition(x, 0);

    public static void AddPositionY(this SceneObject thing, float y) => thing.AddPosition(0, y);

    public static void AddPositionZ(this SceneObject thing, float z) => thing.Z += z;

    /// <summary>
    /// Each axis is limited on its own and depth is left alone.
    /// </summary>
    public static void ClampPosition(this SceneObject thing, Vector2 least, Vector2 most) => thing.Position = Vector2.Clamp(thing.Position, least, most);

    public static void ClampPositionY(this SceneObject thing, float least, float most) => thing.SetPositionY(Math.Clamp(thing.Position.Y, least, most));

    public static void ClampPositionZ(this SceneObject thing, float least, float most) => thing.Z = Math.Clamp(thing.Z, least, most);

    public static void SetLocalPositionX(this SceneObject thing, float x) => thing.LocalPosition = thing.LocalPosition with { X = x };

    /// <summary>
    /// Depth is not kept relative to a parent here: this writes the same value as SetPositionZ.
    /// </summary>
    public static void SetLocalPositionZ(this SceneObject thing, float z) => thing.Z = z;

    public static void AddLocalPosition(this SceneObject thing, float x, float y, float z = 0) =>
        (thing.LocalPosition, thing.Z) = (thing.LocalPosition + new Vector2(x, y), thing.Z + z);

    public static void AddLocalPositionX(this SceneObject thing, float x) => thing.AddLocalPosition(x, 0);

    public static void AddLocalPositionY(this SceneObject thing, float y) => thing.AddLocalPosition(0, y);

    public static void AddLocalPositionZ(this SceneObject thing, float z) => thing.Z += z;

    public static void ClampLocalPosition(this SceneObject thing, Vector2 least, Vector2 most) =>
        thing.LocalPosition = Vector2.Clamp(thing.LocalPosition, least, most);

    public static void ClampLocalPositionX(this SceneObject thing, float least, float most) =>
        thing.SetLocalPositionX(Math.Clamp(thing.LocalPosition.X, least, most));

    public static void ClampLocalPositionY(this SceneObject thing, float least, float most) =>
        thing.SetLocalPositionY(Math.Clamp(thing.LocalPosition.Y, least, most));

    public static void ClampLocalPositionZ(this SceneObject thing, float least, float most) => thing.Z = Math.Clamp(thing.Z, least, most);

    public static void SetLocalScaleY(this SceneObject thing, float y) => thing.LocalScale = thing.LocalScale with { Y = y };

    public static void AddLocalScale(this SceneObject thing, float x, float y) => thing.LocalScale += new Vector2(x, y);

    public static void AddLocalScaleX(this SceneObject thing, float x) => thing.AddLocalScale(x, 0);

    public static void AddLocalScaleY(this SceneObject thing, float y) => thing.AddLocalScale(0, y);

    public static void ClampLocalScale(this SceneObject thing, Vector2 least, Vector2 most) => thing.LocalScale = Vector2.Clamp(thing.LocalScale, least, most);

    public static void ClampLocalScaleX(this SceneObject thing, float least, float most) => thing.SetLocalScaleX(Math.Clamp(thing.LocalScale.X, least, most));

    public static void ClampLocalScaleY(this SceneObject thing, float least, float most) => thing.SetLocalScaleY(Math.Clamp(thing.LocalScale.Y, least, most));

    /// <summary>
    /// Things turn about the depth axis alone, so the plain and the Z forms mean the same.
    /// </summary>
    public static void SetEulerAngles(this SceneObject thing, float degrees) => thing.SetEulerAnglesZ(degrees);

    public static void SetEulerAnglesZ(this SceneObject thing, float degrees) => thing.Rotation = degrees;

    public static void AddEulerAngles(this SceneObject thing, float degrees) => thing.AddEulerAnglesZ(degrees);

    public static void AddEulerAnglesZ(this SceneObject thing, float degrees) => thing.Rotation += degrees;

    public static void ClampEulerAngles(this SceneObject thing, float least, float most) => thing.ClampEulerAnglesZ(least, most);

    /// <summary>
    /// The angle is brought into 0 to 360 before it is limited, so the limits must be given in that
    /// range, with least not above most or Math.Clamp throws. With limits 300 and 340, a rotation
    /// of -30 reads as 330 and is stored as 330.
    /// </summary>
    public static void ClampEulerAnglesZ(this SceneObject thing, float least, float most) =>
        thing.Rotation = Math.Clamp(BrxUtil.GetNormalizedAngle(thing.Rotation), least, most);

    public static void SetLocalEulerAngles(this SceneObject thing, float degrees) => thing.SetLocalEulerAnglesZ(degrees);

    public static void SetLocalEulerAnglesZ(this SceneObject thing, float degrees) => thing.LocalRotation = degrees;

    public static void AddLocalEulerAngles(this SceneObject thing, float degrees) => thing.AddLocalEulerAnglesZ(degrees);

    public static void AddLocalEulerAnglesZ(this SceneObject thing, float degrees) => thing.LocalRotation += degrees;

    public static void ClampLocalEulerAngles(this SceneObject thing, float least, float most) => thing.ClampLocalEulerAnglesZ(least, most);

    /// <summary>
    /// Same range rule as ClampEulerAnglesZ, applied to the turn relative to the parent.
    /// </summary>
    public static void ClampLocalEulerAnglesZ(this SceneObject thing, float least, float most) =>
        thing.LocalRotation = Math.Clamp(BrxUtil.GetNormalizedAngle(thing.LocalRotation), least, most);

    public static void ResetRotation(this SceneObject thing, bool inWorld = false)
    {
        if (inWorld) thing.Rotation = 0;
        else thing.LocalRotation = 0;
    }

    /// <summary>
    /// The flag chooses world or local for place and turn only; the scale reset is local in both
    /// cases.
    /// </summary>
    public static void ResetTransform(this SceneObject thing, bool inWorld = false)
    {
        thing.ResetPosition(inWorld);
        thing.ResetRotation(inWorld);
        thing.ResetLocalScale();
    }

    public static float DistanceXZ(this SceneObject thing, SceneObject other) => Vector2.Distance(thing.GetVector2PositionXZ(), other.GetVector2PositionXZ());

    public static Vector2 GetVector2PositionXY(this SceneObject thing) => thing.Position;

    public static Vector2 GetVector2LocalPositionXY(this SceneObject thing) => thing.LocalPosition;

    /// <summary>
    /// The Y of the result holds depth, which is the same number for local and world.
    /// </summary>
    public static Vector2 GetVector2LocalPositionXZ(this SceneObject thing) => new(thing.LocalPosition.X, thing.Z);

    /// <summary>Moved, turned or sized since it was last asked; true the first time.</summary>
    public static bool HasChanged(this SceneObject thing)
    {
        // A thing not seen before gets a box of zeros to compare with, so one at the origin with
        // scale 1 still counts as changed. The comparison is exact, with no tolerance for tiny
        // moves.
        var (seen, now) = (LastSeen.GetOrCreateValue(thing), (InSpace(thing), thing.Rotation, thing.Scale));
        var changed = seen.Value != now;
        seen.Value = now;
        return changed;
    }

    /// <summary>
    /// Asks the thing itself and its whole subtree. The child is asked on the left of a
    /// non-short-circuit |, so every one refreshes its memory even after a change was found; with
    /// || in the other order, later children would report an old change next time.
    /// </summary>
    public static bool HasChangedInChildren(this SceneObject thing) =>
        thing.Children.Aggregate(thing.HasChanged(), (any, child) => child.HasChangedInChildren() | any);

    /// <summary>
    /// Climbs to the root, again with | so that no ancestor is skipped and left with a stale
    /// memory.
    /// </summary>
    public static bool HasChangedInParent(this SceneObject thing) => thing.HasChanged() | (thing.Parent?.HasChangedInParent() ?? false);

    public static SceneObject? FindInChildren(this SceneObject thing, string name) => thing.Find(name);

    /// <summary>The other lies within so many degrees of straight ahead, which is into the depth.</summary>
    public static bool IsFrontAngle(this SceneObject thing, SceneObject other, float degrees) => LiesToward(thing, other, Vector3.UnitZ, degrees);

    public static bool IsBackAngle(this SceneObject thing, SceneObject other, float degrees) => LiesToward(thing, other, -Vector3.UnitZ, degrees);

    /// <summary>
    /// Left, right, up and down follow the thing's own axes, while front and back stay fixed along
    /// depth.
    /// </summary>
    public static bool IsLeftAngle(this SceneObject thing, SceneObject other, float degrees) =>
        LiesToward(thing, other, new Vector3(-thing.Right, 0), degrees);

    public static bool IsRightAngle(this SceneObject thing, SceneObject other, float degrees) =>
        LiesToward(thing, other, new Vector3(thing.Right, 0), degrees);

    public static bool IsUpAngle(this SceneObject thing, SceneObject other, float degrees) => LiesToward(thing, other, new Vector3(thing.Up, 0), degrees);

    public static bool IsDownAngle(this SceneObject thing, SceneObject other, float degrees) => LiesToward(thing, other, new Vector3(-thing.Up, 0), degrees);

    /// <summary>
    /// Compares cosines: the dot product of two unit vectors grows as the angle between them
    /// shrinks, so 60 degrees asks for at least 0.5. The limit counts to each side, making that
    /// cone 120 degrees wide. Two things at the same place give NaN, which fails the comparison, so
    /// the answer is false for each direction.
    /// </summary>
    private static bool LiesToward(SceneObject thing, SceneObject other, Vector3 side, float degrees) =>
        Vector3.Dot(Vector3.Normalize(InSpace(other) - InSpace(thing)), side) >= Angles.Direction(degrees).X;

    public static void SetPosition(this SceneObject thing, float x, float y) => thing.Position = new Vector2(x, y);

    /// <summary>
    /// Counts depth as well, unlike DistanceXY: 3 across and 4 deep is 5 here and 3 there.
    /// </summary>
    public static float Distance(this SceneObject thing, SceneObject other) => Vector3.Distance(InSpace(thing), InSpace(other));

    /// <summary>
    /// Depth becomes 0 in both cases, since the three-number overloads are called.
    /// </summary>
    public static void ResetPosition(this SceneObject thing, bool inWorld = false)
    {
        if (inWorld) thing.SetPosition(0, 0, 0);
        else thing.SetLocalPosition(0, 0, 0);
    }

    public static void SetPosition(this SceneObject thing, float x, float y, float z) => (thing.Position, thing.Z) = (new Vector2(x, y), z);

    private static Vector3 InSpace(SceneObject thing) => new(thing.Position, thing.Z);

    public static void SetLocalPosition(this SceneObject thing, float x, float y) => thing.LocalPosition = new Vector2(x, y);

    public static void SetLocalPositionY(this SceneObject thing, float y) => thing.LocalPosition = thing.LocalPosition with { Y = y };

    public static void SetLocalScaleX(this SceneObject thing, float x) => thing.LocalScale = thing.LocalScale with { X = x };

    /// <summary>
    /// Keys are held weakly, so remembering a thing does not keep it alive. The table takes only
    /// reference types as values, hence the box, which is also updated in place.
    /// </summary>
    private static readonly ConditionalWeakTable<SceneObject, StrongBox<(Vector3, float, Vector2)>> LastSeen = [];
}

public sealed partial class BrxBulletManager
{
    public int activeBulletCount => _bullets.Count;
}

public static partial class BrxUtil
{
    public static bool IsMobilePlatform() => OperatingSystem.IsAndroid() || OperatingSystem.IsIOS();
}

public abstract partial class BrxBaseShot
{
    /// <summary>
    /// Only speed, angle and FindsTargets are set; the rest of the aim stays at its defaults, so
    /// the bullet starts without offset, homing or waves.
    /// </summary>
    protected void ShotBullet(BrxBullet bullet, float speed, float angle) =>
        ShotBullet(bullet, new BulletAim { Speed = speed, Angle = angle, Steering = { FindsTargets = true } });
}

public sealed partial class BrxTimer
{
    public void Resume() => pausing = false;

    /// <summary>
    /// A plain flag, not a count: one Resume ends several Pauses. Guns and patterns are still
    /// called while it is set, but with a step of 0, so waits on this clock stand still.
    /// </summary>
    public void Pause() => pausing = true;
}
