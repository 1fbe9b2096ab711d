namespace Quorvel.Game.Kit;

/// <summary>Plays like a decent player, with a finger on the screen: dodges, keeps below enemies to hit them, fetches what they drop.</summary>
public sealed class Pilot : Behaviour
{
    /// <summary>Units a second that a hand moves at ease.</summary>
    public float Speed = 9;

    /// <summary>A look takes this many steps: nobody sees a bullet in the step it is fired.</summary>
    public int StepsBetweenLooks = 4;

    /// <summary>A person's eyes: he answers late to what is new, follows only what is nearest, and looks up at his target now and then.</summary>
    public bool IsHuman;

    /// <summary>He sees no danger, and flies right into what he shoots at.</summary>
    public bool IsClumsy;

    /// <summary>Not the mouse's number: a window lifts that finger in every frame.</summary>
    private const int Finger = 99;
    private const float Sight = 3.6f;
    private const float HomeHeight = -4.8f;

    /// <summary>About how fast the ship's shots fly.</summary>
    private const float ShotSpeed = 15;

    private static readonly uint Harmful = 1u << BattleLayers.EnemyBullet | 1u << BattleLayers.ShootableBullet | 1u << BattleLayers.Enemy;

    private readonly DodgePlanner _planner = new();
    private readonly HumanEyes _eyes = new();
    private readonly List<Shape> _seen = [];
    private readonly Dictionary<Shape, Vector2> _before = [];
    private readonly Dictionary<Shape, Vector2> _now = [];
    private Vector2 _goal;
    private Vector2 _finger;
    private Vector2 _asked;
    private Vector2 _shipBefore;
    private float _gain = 1;
    private SceneObject? _target;
    private Vector2 _targetWas;

    protected override void OnUpdate()
    {
        if (Time.Delta == 0 || Scenes.FindTag(BattleTags.Ship) is not { } ship) return;
        if (Time.Frame % StepsBetweenLooks == 0) Look(ship);
        Steer(ship.Position);
    }

    protected override void OnDisable() => Input.FeedTouch(Finger, false, _finger);

    private void Look(SceneObject ship)
    {
        if (IsClumsy)
        {
            var below = Aim(ship.Position);
            _goal = _target is { Destroyed: false, ActiveInTree: true } target ? target.Position : below;
            return;
        }

        _planner.Speed = Speed;
        if (ship.GetInChildren<CircleShape>() is { } hull) _planner.ShipRadius = hull.Radius * ship.Scale.X;
        Contacts.Box(ship.Position, new Vector2(Sight * 2), _seen, Harmful);
        _planner.Threats.Clear();
        _now.Clear();
        var seconds = StepsBetweenLooks * Time.StepSeconds;
        foreach (var shape in _seen)
        {
            var place = shape.Middle;
            _now[shape] = place;
            var velocity = _before.TryGetValue(shape, out var was) ? (place - was) / seconds : Vector2.Zero;
            // Of a line, a beam or a big body only the side that faces the ship counts: a circle around a beam's middle would fill the screen.
            _planner.Threats.Add(shape is CircleShape circle
                ? new Threat(place, velocity, circle.Radius * circle.Object.Scale.X)
                : new Threat(shape.ClosestPoint(ship.Position), velocity, (shape as EdgeShape)?.Radius ?? 0));
        }
        Dangers.Gather(_planner.Zones);
        if (IsHuman) _eyes.See(_planner.Threats, ship.Position);
        _before.Clear();
        foreach (var (shape, place) in _now) _before[shape] = place;
        _goal = _planner.Choose(ship.Position, Wish(ship.Position));
    }

    /// <summary>Below the nearest enemy, or at something close to pick up or to save.</summary>
    private Vector2 Wish(Vector2 ship)
    {
        var best = Aim(ship);
        var closest = 3.2f;
        foreach (var enemy in (LevelManager.Instance?.AliveEnemy).Each())
            if (enemy.Object.Position.Y < 4 && IStray.Of(enemy) is { isSaved: false }) best = enemy.Object.Position;
        if (PlaceToJuggle(ship) is { } below) return below;
        foreach (var item in BattlePools.ItemPool.Holder.Children.Each())
        {
            if (!item.ActiveInTree || item.Layer == BattleLayers.EnemyBullet || item.Position.Y > 1
                || Vector2.Distance(item.Position, ship) is var distance && distance >= closest) continue;
            (best, closest) = (item.Position, distance);
        }
        return best;
    }

    /// <summary>Of all that needs a push, what is quickest to reach.</summary>
    private static Vector2? PlaceToJuggle(Vector2 ship)
    {
        Vector2? best = null;
        foreach (var thing in BattlePools.ExplosionPool.Holder.Children.Each())
        {
            if (IJuggled.Of(thing)?.PlaceToShootFrom is not { } place) continue;
            if (best == null || MathF.Abs(place.X - ship.X) < MathF.Abs(best.Value.X - ship.X)) best = place;
        }
        return best;
    }

    /// <summary>Where the shots fired now will meet the nearest target. Shields, cores and limbs come before whom they guard.</summary>
    private Vector2 Aim(Vector2 ship)
    {
        SceneObject? target = null;
        var nearest = float.MaxValue;
        foreach (var side in EnemyCollisionBase.enemyCollisionBases)
            if (side is { IsPart: true, IsOpen: true }) Consider(side.Object, start: 3);
        foreach (var enemy in (LevelManager.Instance?.AliveEnemy).Each())
            if (enemy.Object.Layer != BattleLayers.Item && enemy.Object.Tag != BattleTags.Hazard) Consider(enemy.Object, start: 0);
        if (target == null) return new Vector2(0, HomeHeight);
        var now = target.Position;
        var velocity = target == _target ? (now - _targetWas) / (StepsBetweenLooks * Time.StepSeconds) : Vector2.Zero;
        (_target, _targetWas) = (target, now);
        var edge = View.Width / 2 - 0.5f;
        return new Vector2(Math.Clamp(now.X + velocity.X * (now.Y - ship.Y) / ShotSpeed, -edge, edge), HomeHeight);

        void Consider(SceneObject thing, float start)
        {
            var place = thing.Position;
            // Changing the target costs time, so the old one has a start.
            var away = MathF.Abs(place.X - ship.X) + MathF.Abs(place.Y) * 0.2f - start - (thing == _target ? 1.5f : 0);
            if (place.Y > ship.Y + 1 && View.Holds(place) && away < nearest) (target, nearest) = (thing, away);
        }
    }

    /// <summary>How far the ship goes for the finger's way is a setting: the pilot feels it out.</summary>
    private void Steer(Vector2 ship)
    {
        if (_asked.Length() > 0.05f) _gain = Maths.Lerp(_gain, Math.Clamp((ship - _shipBefore).Length() / _asked.Length(), 0.5f, 3), 0.1f);
        var way = _goal - ship;
        var most = Speed * Time.RealDelta;
        if (way.Length() > most) way = Vector2.Normalize(way) * most;
        (_asked, _shipBefore) = (way / _gain, ship);
        _finger += _asked * View.CanvasPerUnit;
        Input.FeedTouch(Finger, true, _finger);
    }
}
