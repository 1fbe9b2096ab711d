namespace Quorvel.Desktop;

/// <summary>All things of one name in a fight, with their parts: how many came and when, where they were, how they flew and looked, what they did.</summary>
internal sealed class ThingLine(string name, double from)
{
    private const int MostFigures = 997;

    private static readonly Dictionary<string, double> Figures = [];

    private readonly Dictionary<SceneObject, (int Life, Vector2 Place, long Health)> _last = [];
    private readonly SortedDictionary<string, int> _poses = new(StringComparer.Ordinal);
    private int _lives, _looks, _parts, _shown, _shapes;
    private double _x, _y, _squares, _leanX, _leanY, _flown, _light, _drawn;
    private long _lost, _damage;
    private Vector2 _harm;

    private bool _flies;

    /// <summary>What only stands there is the stage.</summary>
    public bool IsAlive => _parts > 0 && (_flies || _lives > 1 || _flown > 0);

    /// <summary>What of it decides the fight.</summary>
    public string Course => _lost == 0 && _damage == 0 ? ""
        : FightLines.Write($"{name} {_lives}, lost {_lost}, hurts {_damage} at {_harm.X:0.00} {_harm.Y:0.00}");

    /// <summary>At each look, before its parts.</summary>
    public void Meet(SceneObject thing, bool flies)
    {
        _looks++;
        var (place, health) = (thing.Position, HealthOf(thing));
        if (_last.TryGetValue(thing, out var last) && last.Life == thing.LifeNumber)
        {
            _flown += Vector2.Distance(last.Place, place);
            _lost += Math.Max(0, last.Health - health);
        }
        else _lives++;
        _last[thing] = (thing.LifeNumber, place, health);
        _flies |= flies;
    }

    public void Add(SceneObject part)
    {
        if (part.Behaviours.Count == 0) return;
        _parts++;
        var (place, tip) = (part.Position, part.ToWorld(new(1, 0.5f)));
        (_x, _y, _squares) = (_x + place.X, _y + place.Y, _squares + place.LengthSquared());
        (_leanX, _leanY) = (_leanX + tip.X - place.X, _leanY + tip.Y - place.Y);
        foreach (var behaviour in part.Behaviours)
            if (behaviour.InPlay) Add(behaviour, place);
    }

    public override string ToString()
    {
        var (x, y) = (_x / _parts, _y / _parts);
        var spread = Math.Sqrt(Math.Max(0, _squares / _parts - x * x - y * y));
        return FightLines.Write($"{name} {_lives} from {from:0.0} s, seen {_looks} {_parts} {_shown} {_shapes}, at {x:0.000} {y:0.000} ±{spread:0.000}")
            + FightLines.Write($", lean {_leanX / _parts:0.000} {_leanY / _parts:0.000}, flown {_flown:0.00}")
            + (_shown > 0 ? FightLines.Write($", light {_light / _shown:0.000}, drawn {_drawn / _shown:0.0000}") : "")
            + (_lost > 0 ? FightLines.Write($", lost {_lost:0.0000e0}") : "") + (_damage != 0 ? $", hurts {_damage / _looks}" : "")
            + string.Concat(_poses.Select(pose => $", {pose.Key} {pose.Value}"));
    }

    /// <summary>The range's targets never fall, but count.</summary>
    private static long HealthOf(SceneObject thing) => thing.Get<LogDamageTest>() is { } target ? -target.damageLog
        : thing.Get<BaseEnemy>()?.currentHP ?? (long)(thing.Get<Aircraft>()?.CurrentHP ?? 0);

    private void Add(Behaviour behaviour, Vector2 place)
    {
        if (behaviour is Rig rig)
            for (var track = 0; rig.Current(track) is { } play; track++) Note(play.Name);
        else if (behaviour is Poses { Current.Name: { } pose }) Note(pose);
        else if (behaviour is EnemyDamage damage) (_damage, _harm) = (_damage + damage.Damage, _harm + place);
        else if (behaviour is Shape) _shapes++;
        if (behaviour is not Drawable or not ITinted) return;
        if (behaviour is Sprite { IsHidden: true } or Beam { IsOn: false } or LineDrawer { Points.Count: 0 } or Particles { IsAlive: false }) return;
        _shown++;
        var tint = ((ITinted)behaviour).Tint;
        _light += tint.A * (tint.R + tint.G / 2 + tint.B / 4);
        _drawn += behaviour switch
        {
            Label label => FigureOf(label.Text),
            ProgressBar bar => bar.Value,
            Picture picture => FigureOf(picture.Sprite),
            Sprite sprite => FigureOf(sprite.Name) + sprite.Size.X,
            _ => 0,
        };
    }

    /// <summary>From 0 to 1, another one for nearly every text.</summary>
    private static double FigureOf(string text)
    {
        if (Figures.TryGetValue(text, out var known)) return known;
        return Figures[text] = text.Aggregate(0, static (sum, letter) => (sum * 31 + letter) % MostFigures) / (double)MostFigures;
    }

    private void Note(string pose) => _poses[pose] = _poses.GetValueOrDefault(pose) + 1;
}
