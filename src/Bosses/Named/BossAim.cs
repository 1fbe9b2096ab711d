namespace Quorvel.Game.Bosses;

/// <summary>The middles and corners of the screen's edges.</summary>
public static class ScreenAnchors
{
    public static Vector2 Left => new(BossArena.Left, 0);

    public static Vector2 Right => new(BossArena.Right, 0);

    public static Vector2 Top => new(0, BossArena.Top);

    public static Vector2 Bottom => new(0, BossArena.Bottom);

    public static Vector2 TopLeft => Top + Left;

    public static Vector2 TopRight => Top + Right;

    public static Vector2 BottomRight => Bottom + Right;
}

/// <summary>How weapons find the ship, and show and switch what they aim at it.</summary>
public static class BossAim
{
    /// <summary>Where the ship is; none while there is no ship.</summary>
    public static Vector2? Ship => BattleTargets.Player is { ActiveInTree: true } ship ? ship.Position : null;

    /// <summary>Of length 1; down between two places that are the same.</summary>
    public static Vector2 Way(Vector2 from, Vector2 to) => from == to ? -Vector2.UnitY : Vector2.Normalize(to - from);

    public static Vector2 Approach(Vector2 from, Vector2 to, float most) => Vector2.Distance(from, to) <= most ? to : from + Way(from, to) * most;

    /// <summary>The beam deals the carrier's damage; without one, what the given damage of the first world comes to here.</summary>
    public static void Arm(this Beam beam, EnemyDamage? carrier, long otherwise) => beam.Hit += hit => BossParts.HurtShip(hit.Object, carrier, otherwise);

    public static void Switch(this Beam beam, bool isOn)
    {
        if (isOn) beam.TurnOn();
        else beam.TurnOff();
    }

    public static void Play(this TweenScale tween, Vector2 from, Vector2 to)
    {
        (tween.From, tween.To) = (from, to);
        tween.Restart();
    }

    public static void Play(this TweenRotation tween, float from, float to)
    {
        (tween.From, tween.To) = (from, to);
        tween.Restart();
    }

    public static void Show(this LineDrawer line, Vector2 from, Vector2 to)
    {
        line.Clear();
        line.Points.Add(from);
        line.Points.Add(to);
        line.Enabled = true;
    }
}

/// <summary>Poses a boss whose pieces move each by itself.</summary>
public abstract class BossFigure : Behaviour
{
    protected static void Trigger(string trigger, params ReadOnlySpan<Poses?> pieces) => BossParts.Trigger(trigger, pieces);

    protected static void Rest(string pose, params ReadOnlySpan<Poses> pieces)
    {
        foreach (var piece in pieces)
        {
            piece.Reset();
            piece.Play(pose);
        }
    }
}
