using System.Globalization;
using System.Text.RegularExpressions;

namespace Quorvel.Desktop;

/// <summary>What a fight shows, as lines to compare: one for each kind of thing in it, then what was dangerous, hit the ship or was heard.</summary>
internal sealed partial class FightLines : IDisposable
{
    private const int StepsBetweenLooks = 6;

    private readonly Dictionary<string, ThingLine> _things = [];
    private readonly SortedDictionary<string, int> _heard = new(StringComparer.Ordinal), _errors = new(StringComparer.Ordinal);
    private readonly List<DangerZone> _zones = [];
    private (int Count, double X, double Y, double Length, double Reach) _dangers;
    private int _steps;

    public FightLines()
    {
        Engine.Sound.Wanted += Hear;
        Log.Written += NoteError;
    }

    public IEnumerable<string> All
    {
        get
        {
            foreach (var thing in _things.Values.Where(thing => thing.IsAlive)) yield return thing.ToString();
            if (_dangers is (> 0 and var count, var x, var y, var length, var reach))
                yield return Write($"dangers {count}, at {x / count:0.000} {y / count:0.000}, {length / count:0.000} by {reach / count:0.000}");
            if (BattleState.HitsTaken > 0) yield return Write($"hits {BattleState.HitsTaken}, {BattleState.HullsLost:0.000} hulls");
            var loot = BattleLoot.Current.GoldAndFinds.OfType<RewardInfo>().Select(find => $"{find.rs} {find.ra}").ToList();
            if (loot.Count > 0) yield return $"taken {string.Join(", ", loot)}";
            if (_heard.Count > 0) yield return $"heard {string.Join(", ", _heard.Select(sound => $"{sound.Key} {sound.Value}"))}";
            foreach (var (error, times) in _errors) yield return $"error {error} {times}";
        }
    }

    /// <summary>Only what decides the fight: what was hurt, where that flew which hurts, and the dice. Sparks and poses have no say in it.</summary>
    public IEnumerable<string> Course =>
    [
        .. _things.Values.Select(thing => thing.Course).Where(course => course.Length > 0),
        Write($"hits {BattleState.HitsTaken}, {BattleState.HullsLost:0.000} hulls, dice {Rng.Play.Range(0, int.MaxValue)}"),
    ];

    /// <summary>The same but for a last digit that another processor rounds the other way.</summary>
    public static bool AreAlike(string[] before, string[] now) =>
        before.Length == now.Length && before.Zip(now).All(pair => pair.First == pair.Second || AreAlike(pair.First, pair.Second));

    public void Dispose()
    {
        Engine.Sound.Wanted -= Hear;
        Log.Written -= NoteError;
    }

    /// <summary>After every step.</summary>
    public void Look()
    {
        if (_steps++ % StepsBetweenLooks != 0) return;
        foreach (var root in Scenes.All.SelectMany(scene => scene.Roots))
            if (root.Active) Follow(root, null);
        Dangers.Gather(_zones);
        foreach (var zone in _zones)
        {
            var middle = (zone.From + zone.To) / 2;
            _dangers = (_dangers.Count + 1, _dangers.X + middle.X, _dangers.Y + middle.Y, _dangers.Length + Vector2.Distance(zone.From, zone.To),
                _dangers.Reach + zone.Reach);
        }
    }

    internal static string Write(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);

    private static bool AreAlike(string before, string now) => Fraction().Replace(before, "") == Fraction().Replace(now, "")
        && Fraction().Matches(before).Zip(Fraction().Matches(now)).All(pair => IsNext(pair.First.Value, pair.Second.Value));

    /// <summary>Both have as many digits, so without the point they are whole numbers of the last one.</summary>
    private static bool IsNext(string before, string now) => Math.Abs(Whole(before) - Whole(now)) <= 1;

    private static long Whole(string number) => long.Parse(number.Replace(".", ""), CultureInfo.InvariantCulture);

    [GeneratedRegex(@"-?\d+\.\d+")]
    private static partial Regex Fraction();

    private void Follow(SceneObject thing, ThingLine? line)
    {
        // What enemies fly along only stands there.
        if (BattlePools.PathPool.Holds(thing)) return;
        var flies = Pools.IsOut(thing);
        foreach (var part in thing.Behaviours)
        {
            // The sky goes its own way.
            if (part is ChangeBackground) return;
            flies |= part is BaseEnemy or Aircraft or Wingman or Wing or Canvas;
        }
        if (flies || line == null) line = Of(thing, flies);
        line.Add(thing);
        foreach (var child in thing.Children)
            if (child.Active) Follow(child, line);
    }

    private ThingLine Of(SceneObject thing, bool flies)
    {
        var name = BattlePools.ExplosionPool.Holds(thing) || BattlePools.EffectPool.Holds(thing) ? "effects"
            : thing.Get<LogDamageTest>() != null ? "targets" : thing.Name;
        if (!_things.TryGetValue(name, out var line)) _things[name] = line = new ThingLine(name, FightScene.Now);
        line.Meet(thing, flies);
        return line;
    }

    private void Hear(string sound) => _heard[sound] = _heard.GetValueOrDefault(sound) + 1;

    private void NoteError(LogKind kind, string line)
    {
        if (kind != LogKind.Error) return;
        var first = line.Split('\n')[0].TrimEnd('\r');
        _errors[first] = _errors.GetValueOrDefault(first) + 1;
    }
}
