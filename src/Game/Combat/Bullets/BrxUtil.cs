using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Angles and look-ups that patterns and homing bullets share. 0 flies up the screen, 180 down.</summary>
public static partial class BrxUtil
{
    /// <summary>The plane of flight: the screen's, or across it and into its depth.</summary>
    public enum AXIS { X_AND_Y, X_AND_Z }

    public enum TIME { DELTA_TIME, UNSCALED_DELTA_TIME, FIXED_DELTA_TIME }

    /// <summary>Way 0 lies on the base, the others alternate one step further to each side.</summary>
    public static float GetShiftedAngle(int wayIndex, float baseAngle, float betweenAngle) =>
        wayIndex % 2 == 0 ? baseAngle - betweenAngle * (wayIndex / 2) : baseAngle + betweenAngle * ((wayIndex + 1) / 2);

    /// <summary>The angle of a way in a fan that lies evenly around its centre.</summary>
    public static float GetFanAngle(int wayIndex, int wayCount, float centre, float between) =>
        GetShiftedAngle(wayIndex, wayCount % 2 == 0 ? centre - between / 2 : centre, between);

    /// <summary>The angle of a bullet where so many arms around the gun turn by a shift with each round.</summary>
    public static float GetArmAngle(int bullet, int arms, float start, float shift) => start + 360f / arms * (bullet % arms) + shift * (bullet / arms);

    /// <summary>0 to 360, both ends included.</summary>
    public static float GetNormalizedAngle(float angle)
    {
        if (angle is >= 0 and <= 360) return angle;
        angle %= 360;
        return angle < 0 ? angle + 360 : angle;
    }

    /// <summary>How a thing that flies up must turn to face a place.</summary>
    public static float GetZangleFromTwoPosition(Vector2 from, Vector2 to) =>
        from == to ? 0 : GetNormalizedAngle(Angles.Of(to - from) - 90);

    public static float GetYangleFromTwoPosition(SceneObject? from, SceneObject? to) =>
        from.Alive() && to.Alive() ? GetZangleFromTwoPosition(from.GetVector2PositionXZ(), to.GetVector2PositionXZ()) : 0;

    /// <summary>0 when one of the two is missing.</summary>
    public static float GetAngleFromTwoPosition(SceneObject? from, SceneObject? to, AXIS axis) => axis switch
    {
        AXIS.X_AND_Y when from.Alive() && to.Alive() => GetZangleFromTwoPosition(from.Position, to.Position),
        AXIS.X_AND_Z => GetYangleFromTwoPosition(from, to),
        _ => 0,
    };

    /// <summary>Waits on the bullets' clock, for patterns with a routine of their own.</summary>
    public static IEnumerator WaitForSeconds(float seconds)
    {
        for (var waited = 0f; waited < seconds - 1e-5f; waited += BrxTimer.instance?.deltaTime ?? 0) yield return null;
    }

    /// <summary>The ship answers to "player" in any spelling; everything else is looked up in the scenes.</summary>
    public static SceneObject? GetTransformFromTagName(string tag, bool randomSelect = false)
    {
        if (tag.Length == 0) return null;
        if (tag.Equals("player", StringComparison.OrdinalIgnoreCase) && BattleTargets.Player is { } ship) return ship;
        if (!randomSelect) return Scenes.FindTag(tag);
        var found = new List<SceneObject>();
        foreach (var scene in Scenes.All)
            foreach (var root in scene.Roots) Collect(root, tag, found);
        return found.Count == 0 ? null : found[Rng.Play.Range(0, found.Count)];
    }

    private static void Collect(SceneObject thing, string tag, List<SceneObject> into)
    {
        if (!thing.ActiveInTree) return;
        if (thing.Tag == tag) into.Add(thing);
        foreach (var child in thing.Children) Collect(child, tag, into);
    }
}
