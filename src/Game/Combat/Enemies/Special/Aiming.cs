namespace Quorvel.Game.Combat;

/// <summary>How special enemies find the ship, and show where they will strike.</summary>
public static class Aiming
{
    public static readonly Vector2 Corner = new(View.Width / 2, View.Height / 2);

    private static readonly Vector2 Entry = new(0, -6);

    private static Vector2 _lastSeen = Entry;

    /// <summary>Where the ship is; while none flies, where the last one was.</summary>
    public static Vector2 Ship => _lastSeen = BattleTargets.Player?.Position ?? _lastSeen;

    public static Aircraft? Aircraft => BattleTargets.Player is { } ship ? Combat.Aircraft.Of(ship) : null;

    /// <summary>Until the first ship comes, where it will.</summary>
    public static void Begin() => _lastSeen = Entry;

    /// <summary>Of length 1; down when the two places are one.</summary>
    public static Vector2 Way(Vector2 from, Vector2 to) => from == to ? -Vector2.UnitY : Vector2.Normalize(to - from);

    public static void TurnToShip(this SceneObject thing, float speed) => HelperWexo.LookAtToDirection(Way(thing.Position, Ship), thing, speed);

    /// <summary>Its lower side points there at once.</summary>
    public static void Face(this SceneObject thing, Vector2 place) => thing.Rotation = Angles.Of(Way(thing.Position, place)) + 90;

    public static void FlyTowards(this SceneObject thing, Vector2 place, float speed) =>
        thing.Position = Fu.MoveTowards(thing.Position, place, speed * Time.Delta);

    /// <summary>Draws it between two places of the world.</summary>
    public static void Span(this LineDrawer line, Vector2 from, Vector2 to)
    {
        line.IsLocal = false;
        line.Points.Clear();
        line.Points.Add(from);
        line.Points.Add(to);
    }

    /// <summary>An effect begins anew, or is gone at once.</summary>
    public static void Shine(this Particles effect, bool isOn)
    {
        effect.Object.Active = isOn;
        if (isOn) effect.Play();
        else effect.Clear();
    }

    /// <summary>For beams that the ultimate shield stands without breaking.</summary>
    public static void HurtUnlessUltimateShield(SceneObject touched, EnemyDamage damage)
    {
        if (Combat.Aircraft.Of(touched) is { aircraftUsingUltimateShield: false } ship) _ = ship.Hurt(damage);
    }

    /// <summary>The small explosion of a piece that breaks.</summary>
    public static void Pop(Vector2 place) => Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, place);
}
