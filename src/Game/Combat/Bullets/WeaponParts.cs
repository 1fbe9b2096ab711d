namespace Quorvel.Game.Combat;

/// <summary>What weapons of all kinds do with their parts.</summary>
public static class WeaponParts
{
    /// <summary>A beam's share of its width in its first step.</summary>
    public const float LeastOpening = 0.2f;

    /// <summary>Its object's time runs at a pace of its own.</summary>
    public static bool CheckTimelineEnable(this Behaviour part) => part.Object.TimeScale is not (0 or 1);

    /// <summary>What a time sphere does to it: multiplies steps, divides waits, and is never 0.</summary>
    public static float GetTimeSphereOfObj(this Behaviour part) => part.CheckTimelineEnable() ? part.Object.TimeScale : 1;

    public static bool IsInPlay([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this SceneObject? thing) =>
        thing is { Destroyed: false, ActiveInTree: true };

    /// <summary>A part that the template left out is skipped.</summary>
    public static void Show(this SceneObject? part, bool shown)
    {
        if (part.Alive()) part.Active = shown;
    }

    /// <summary>Shows an effect from its beginning.</summary>
    public static void Light(this SceneObject? effect)
    {
        effect.Show(false);
        effect.Show(true);
    }

    /// <summary>How wide a beam is a step later, as a share: it takes a moment to open and to close.</summary>
    public static float Opening(float share, bool burns) => Math.Clamp(share + (burns ? Time.Delta / 0.08f : -Time.Delta / 0.12f), 0, 1);

    /// <summary>Sends home the bullet that this is a part of.</summary>
    public static void ReleaseOwnBullet(this Behaviour part) => part.Object.GetInParent<BrxBullet>()?.Release();

    /// <summary>Its blast hurts as much as the thing itself would have.</summary>
    public static void BurstInto(this Behaviour part, SceneObject? blast, Vector2 place)
    {
        if (Fu.SpawnExplosion(blast, place)?.Get<EnemyDamage>() is { } area && part.Get<EnemyDamage>() is { } own) area.Damage = own.Damage;
    }

    /// <summary>The way to the ship, of length 1; straight down when there is none.</summary>
    public static Vector2 WayToShip(this SceneObject from) => from.WayTo(BattleTargets.Player);

    public static Vector2 WayTo(this SceneObject from, SceneObject? target) => target.Alive() ? Unit(target.Position - from.Position) : -Vector2.UnitY;

    public static Vector2 Unit(Vector2 way) => way == default ? -Vector2.UnitY : Vector2.Normalize(way);

    /// <summary>Turns its right side a share of the way to a place, as missiles do.</summary>
    public static void SteerTo(this SceneObject thing, Vector2 place, float share) =>
        thing.Rotation += Angles.Difference(thing.Rotation, Angles.Of(place - thing.Position)) * MathF.Min(1, share);

    /// <summary>Lets a hit line cover these points and no more. Its spare corners rest on the last point, so that nothing is allocated.</summary>
    public static void Cover(this EdgeShape edge, List<Vector2> points)
    {
        if (points.Count == 0) return;
        if (edge.Points.Length < points.Count) edge.Points = new Vector2[points.Capacity];
        for (var i = 0; i < edge.Points.Length; i++) edge.Points[i] = points[Math.Min(i, points.Count - 1)];
    }

    public static void SetWidth(this LineDrawer line, float width) => line.StartWidth = line.EndWidth = MathF.Max(0, width);
}
