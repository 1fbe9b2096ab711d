/*
 * Identifies events by name instead of by a closed enum, so that a class marked with
 * RulesOfAttribute adds one without a change here. Values compare by Name, case included.
 * Conversion from a string accepts anything, while TryParse and Parse check it against the known
 * names.
 */
using System.Reflection;

namespace Quorvel.Game.Flow;

/// <summary>A live event with levels, by its name. The oldest stand here; every other is known by the rules of its levels.</summary>
public readonly record struct TypeEvent(string Name)
{
    public static readonly TypeEvent Summer = new(nameof(Summer));
    public static readonly TypeEvent Halloween = new(nameof(Halloween));
    public static readonly TypeEvent Christmas = new(nameof(Christmas));
    public static readonly TypeEvent Lunar = new(nameof(Lunar));
    public static readonly TypeEvent MidAutumn = new(nameof(MidAutumn));
    public static readonly TypeEvent DuckRace = new(nameof(DuckRace));
    public static readonly TypeEvent Thanksgiving = new(nameof(Thanksgiving));
    public static readonly TypeEvent ClimbTower = new(nameof(ClimbTower));

    /// <summary>None in particular.</summary>
    public static readonly TypeEvent All = new(nameof(All));

    /// <summary>
    /// Gathered by reflection at the first lookup, then kept; an event named by several marks
    /// counts once.
    /// </summary>
    private static readonly Lazy<HashSet<string>> Names = new(() =>
    [
        Summer.Name, Halloween.Name, Christmas.Name, Lunar.Name, MidAutumn.Name, DuckRace.Name, Thanksgiving.Name, ClimbTower.Name, All.Name,
        .. Classes.Marked<RulesOfAttribute>().SelectMany(rules => rules.GetCustomAttributes<RulesOfAttribute>()).Select(mark => mark.Event.Name),
    ]);

    public static implicit operator TypeEvent(string name) => new(name);

    public static bool TryParse(string name, out TypeEvent found)
    {
        // Set even when the answer is false, so callers must heed the result: "summer" comes back
        // as a value but is not known.
        found = name;
        return Names.Value.Contains(name);
    }

    /// <summary>As templates write it.</summary>
    public static TypeEvent Parse(string name) =>
        TryParse(name, out var found) ? found : throw new FormatException($"there is no event {name}.{Spelling.Hint(name, Names.Value)}");

    /// <summary>
    /// Replaces the record's own text, which would read "TypeEvent { Name = Summer }".
    /// </summary>
    public override string ToString() => Name;
}
