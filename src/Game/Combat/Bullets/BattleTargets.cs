namespace Quorvel.Game.Combat;

/// <summary>Who can be aimed at now: the ship, and the enemies on screen.</summary>
public static class BattleTargets
{
    private static Held _player;
    private static SceneObject? _ship;

    /// <summary>The hit shapes of the enemies in view, in the order in which they came; the enemies keep it.</summary>
    public static List<Shape> Enemies { get; } = new(64);

    /// <summary>The player's ship while it is in play.</summary>
    public static SceneObject? Player
    {
        get => _player.Object;
        set
        {
            _ship = value;
            _player = _ship == null ? default : new Held(_ship);
        }
    }

    /// <summary>An enemy can be hit now.</summary>
    public static bool IsOpen(Shape enemy) => enemy.Alive() && enemy.InPlay;

    /// <summary>Fills the list with those that can be hit now.</summary>
    public static void ListEnemies(List<SceneObject> into)
    {
        into.Clear();
        foreach (var enemy in Enemies)
            if (IsOpen(enemy)) into.Add(enemy.Object);
    }

    /// <summary>Somebody is further up than this, where the ship's guns reach.</summary>
    public static bool IsAnyAbove(float height)
    {
        foreach (var enemy in Enemies)
            if (IsOpen(enemy) && enemy.Object.Position.Y > height) return true;
        return false;
    }

    public static SceneObject? AnyEnemy()
    {
        for (var tries = Enemies.Count; tries > 0; tries--)
        {
            var enemy = Enemies[Rng.Play.Range(0, Enemies.Count)];
            if (IsOpen(enemy)) return enemy.Object;
        }
        return null;
    }

    public static SceneObject? NearestEnemy(Vector2 place, ReadOnlySpan<string> tags = default)
    {
        var (best, distance) = (default(SceneObject), float.MaxValue);
        foreach (var enemy in Enemies)
        {
            if (!IsOpen(enemy) || (tags.Length > 0 && !tags.Contains(enemy.Object.Tag))) continue;
            var away = Vector2.DistanceSquared(enemy.Object.Position, place);
            if (away < distance) (best, distance) = (enemy.Object, away);
        }
        return best;
    }

    /// <summary>Whom a homing shot takes: not always the nearest, but the last to come of those nearer than the first.</summary>
    public static SceneObject? EnemyToHomeOn(Vector2 place)
    {
        var (chosen, distanceOfFirst) = (default(SceneObject), 0f);
        foreach (var enemy in Enemies)
        {
            if (!IsOpen(enemy)) continue;
            var away = Vector2.DistanceSquared(enemy.Object.Position, place);
            if (chosen == null) (chosen, distanceOfFirst) = (enemy.Object, away);
            else if (away < distanceOfFirst) chosen = enemy.Object;
        }
        return chosen;
    }
}
